/** The buttons in the header of a menu folder's page. */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import type { HeaderButton, HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { IconName } from "../../ui-kit/icons/IconName";

/** Large screens need none. Overlays close, pages of phones lead to the menus. */
export function headerButtons(onClose: Page["_onClose"]): HeaderOptions["buttons"] {
  // From here on the order of the checks matters: a page that can be closed shows just that
  // button, whatever the platform.
  if (!App.isMobile) return [];
  if (onClose) return [{ action: onClose }];
  const sidebar = {
    label: i18n.get("sidebar.title"),
    // The manager is looked up when the button is pressed, so it need not exist when the header is
    // built.
    action: (event: Event) => navigationMgr()?.openSidebar(event),
  };
  if (App.isAndroid) return [sidebar, App.isPublic ? aboutButton() : userMenuButton()];
  // On iOS the sidebar button is there even in public mode, elsewhere only outside it.
  const opensSidebar = App.isIOS || !App.isPublic;
  const type = "menu-button right yq-icon";
  // The leading null keeps the first place empty, so the sidebar button takes the second one.
  return [null, opensSidebar ? { ...sidebar, type, text: IconName.menu } : null];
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
    type: "menu-button right yq-icon",
    text: IconName.verticalEllipsis,
    label: i18n.get("menu.title"),
    action: () => navigationMgr()?.openMenu(),
  };
}
