/** A page that the list of settings leads to. Phones show it above the list, large screens with the way back. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import { Icon } from "../../ui-kit/icons/Icon";
import { openInApp } from "../links/openInApp";
import { FramedPage } from "./FramedPage";
import "./settings-sub-page.css";

export abstract class SettingsSubPage extends FramedPage {
  protected override classNames = "settings user-settings";
  protected override contentClassNames = "page-column";

  protected abstract renderSettings(): ReactNode;

  protected render(): ReactNode {
    return (
      <>
        {!App.isMobile && !this.isOverlay && <WayBack />}
        {this.renderSettings()}
      </>
    );
  }
}

function WayBack(): ReactNode {
  const t = useTranslate();
  const list = authMgr.getUser() ? "settings" : "about";
  return (
    <a className="back-to-settings" href={`/${list}`} onClick={openInApp}>
      <Icon name="back" />
      {t(`${list}.title`)}
    </a>
  );
}
