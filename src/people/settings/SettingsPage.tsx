/** What people can change for themselves, and what there is to know about the app. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import type { NavigationData } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { closeButtons, navigationButtons } from "../../navigation/frame/headerButtons";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { chatOptOutCheck } from "./chatOptOutCheck";
import { Settings } from "./Settings";

class SettingsPage extends FramedPage {
  protected override contentClassNames = "page-column";
  override overlayOpenMode = "slide-bottom";

  constructor() {
    // Decided once, when the module creates the page below. authMgr must know the user by then; a
    // later change of user alters neither the id nor the title.
    const id = authMgr.getUser() ? "settings" : "about";
    super(id, `${id}.title`);
  }

  protected override opensAsOverlay(data: NavigationData): boolean {
    // On Android asPage is overridden with false before the base class decides. The data is
    // copied, so the caller's object stays as it was.
    return super.opensAsOverlay(App.isAndroid ? { ...data, asPage: false } : data);
  }

  protected override get headerOptions(): HeaderOptions {
    // A getter, so the buttons follow the value isOverlay has at each reading.
    return { buttons: this.isOverlay ? closeButtons(this, true) : navigationButtons() };
  }

  protected render(): ReactNode {
    return <Settings />;
  }

  afterClose(): void {
    chatOptOutCheck();
  }
}

export const settingsPage = new SettingsPage();
