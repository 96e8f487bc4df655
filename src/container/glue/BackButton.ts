/** What the back button of Android phones does: closes what lies on top, and at last the app. */
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { closeTopLayer } from "../../core/page/openLayers";
import type { Page } from "../../core/page/Page";
import { photoViewer } from "../../core/page/photoViewer";
import { getTopDialog } from "../../navigation/urls/DialogHistoryUtil";
import { menu } from "../../navigation/user-menu/Menu";

/**
 * Each press goes down a fixed order, from the photo viewer through open layers, dialog, running
 * navigation and search to the top page, and deals with the first that applies. Only when none
 * does, #leave opens the sidebar once, then shows a toast, then closes the app. A click that
 * reaches the document element resets both flags, so that sequence begins anew.
 */
type Closable = Pick<Page, "_onClose" | "_isSearchOpen" | "_closeSearch">;

export class BackButton {
  allowCloseApp = false;
  /** It would otherwise open and close the sidebar for ever, and nobody could leave. */
  #hasOpenedSidebar = false;

  constructor() {
    document.documentElement.addEventListener("click", () => {
      this.allowCloseApp = this.#hasOpenedSidebar = false;
    });
  }

  /**
   * An arrow property, because native.ts hands it to addListener without its object.
   */
  press = (closeApp: () => void): void => {
    const navigation = navigationMgr();
    const dialog = getTopDialog();
    const isMenuOpen = menu.widget?.classList.contains("open");
    // An open menu takes the place of the page, so the search and _onClose branches below act on
    // the menu first.
    const top: Closable | null | undefined = isMenuOpen ? menu : navigation?.getPage();
    if (photoViewer.current) photoViewer.current.close();
    else if (closeTopLayer()) return;
    else if (dialog) dialog.leave();
    else if (navigation?.page && navigation.isUnderWay) navigation.callOff();
    else if (top?._isSearchOpen?.() && top._closeSearch) top._closeSearch();
    else if (top?._onClose && top !== navigation?.page) top._onClose();
    else this.#leave(closeApp);
  };

  #leave(closeApp: () => void): void {
    const navigation = navigationMgr();
    if (navigation?.canOpenSidebar() && !this.#hasOpenedSidebar) {
      this.#hasOpenedSidebar = true;
      void navigation.openSidebar();
    } else if (this.allowCloseApp) closeApp();
    else {
      void getRuntimeAdapter().toast(i18n.get("native.quit"));
      this.allowCloseApp = true;
    }
  }
}
