/** Keeps the page on screen true to what changes around it: the menu, the tenant's name, the unread count. */
import type { EventEmitter } from "eventemitter3";
import { HttpError } from "../../core/api/HttpError";
import { App } from "../../core/config/App";
import { MenuClient } from "../../core/menu/MenuClient";
import { type NavigationEvents, navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import type { PageStack } from "./PageStack";
import type { Titles } from "./Titles";

const SIGN_IN_PAGES = ["login", "signin"];

export class PageWatch {
  readonly #events: EventEmitter<NavigationEvents>;
  readonly #stack: PageStack;
  readonly #titles: Titles;

  constructor(events: EventEmitter<NavigationEvents>, stack: PageStack, titles: Titles) {
    this.#events = events;
    this.#stack = stack;
    this.#titles = titles;
  }

  bindListeners(): void {
    if (!authMgr.isClient()) return;
    if (!App.isMobile && authMgr.hasUser()) {
      UnreadMgr.on("hasUnreadsChanged", () => this.#titles.updateTitle(this.#stack.page));
    }
    authMgr.on("branchConfigChanged", () => {
      if (this.#stack.mainPage) this.#titles._refreshPageTitle(this.#stack.mainPage);
    });
    authMgr.on("menuChanged", () => {
      this.#reviewMainPage();
      setTimeout(() => void this._checkPageVisibility(), 10);
    });
  }

  #reviewMainPage(): void {
    const mainPage = this.#stack.isMainPage(this.#stack.page) ? (this.#stack.page ?? null) : null;
    if (mainPage === this.#stack.mainPage) return;
    this.#stack.mainPage = mainPage;
    this.#stack.markMainPage();
    if (this.#stack.page) this.#titles._refreshPageTitle(this.#stack.page);
    this.#events.emit("onMainPageChange", mainPage);
  }

  /** Leaves a page that the user may no longer see. */
  async _checkPageVisibility(): Promise<void> {
    const { page } = this.#stack;
    // A visitor has signed in: the app is about to start anew, with the user's menu.
    const startsAnew = authMgr.hasUser() && !navigationMgr()?.isLoggedIn;
    if (!page || startsAnew) return;
    if (!authMgr.hasUser() && !App.isPublic && !SIGN_IN_PAGES.includes(page.id)) {
      this.#stack.hideAllOverlays(null, { skipTransition: true });
      this.#stack.hideAllDialogs({ noAnimations: true });
      this.#stack.hideAllTabs();
      setTimeout(() => navigationMgr()?.goTo("/login"), 10);
      return;
    }
    const { menuItemID, menuItemData } = page;
    if (!menuItemID || !menuItemData) return;
    const isVisible =
      menuItemData.level === 1
        ? Boolean(authMgr.getMenuItem(menuItemID))
        : await new MenuClient().getMenuItem(menuItemID).then(Boolean, (error) => !isRefusal(error));
    if (!isVisible && page === this.#stack.page) navigationMgr()?.goTo(getHomeLink());
  }
}

/** A lost connection or an ended session does not take the page away from its reader. */
function isRefusal(error: unknown): boolean {
  return error instanceof HttpError && [403, 404, 410].includes(error.status);
}
