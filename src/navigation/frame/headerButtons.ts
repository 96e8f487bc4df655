/** The buttons that lead away from a page of phones. Large screens have the browser's own and the app's header. */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { startParameters } from "../../core/session/startParameters";
import type { HeaderButton, HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { IconName } from "../../ui-kit/icons/IconName";

const iconAtRight = "menu-button right yq-icon";

/**
 * Android opens the navigation at the left and the user's own menu at the right, iOS the navigation at the right.
 * Visitors of the public area find there who runs the app.
 */
export function navigationButtons(withUserMenu = true): HeaderOptions["buttons"] {
  if (!App.isMobile || startParameters.embedMode) return [null];
  const sidebar: HeaderButton = {
    label: i18n.get("sidebar.title"),
    action: (event) => navigationMgr()?.openSidebar(event),
  };
  if (!App.isAndroid) {
    const isOffered = App.isIOS || !App.isPublic;
    return [null, isOffered ? { ...sidebar, type: iconAtRight, text: IconName.menu } : null];
  }
  if (App.isPublic) return [sidebar, aboutButton()];
  return withUserMenu && authMgr.hasUser() ? [sidebar, userMenuButton()] : [sidebar];
}

function aboutButton(): HeaderButton {
  return {
    type: "public-info-button right yq-icon",
    text: IconName.info,
    label: i18n.get("menu.about"),
    action: () => navigationMgr()?.goTo("/about"),
  };
}

function userMenuButton(): HeaderButton {
  return {
    type: iconAtRight,
    text: IconName.verticalEllipsis,
    label: i18n.get("menu.title"),
    action: () => navigationMgr()?.openMenu(),
  };
}

/** An arrow back, or on iOS the word "Close" for what has come up from below. */
export function closeButtons(page: Page, isClosed = false): HeaderOptions["buttons"] {
  const action = (event: Event) => page._onClose?.(event);
  if (!isClosed || !App.isIOS) return [{ action }];
  const text = i18n.get("close");
  return [null, { type: "close-button left", text, label: text, action }];
}
