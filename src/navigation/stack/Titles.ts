/** The names of pages: in the window's title, and in the headers. */
import type { NavigationManager } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { usesHistory } from "../history/usesHistory";
import type { HeaderBar } from "./HeaderBar";
import type { PageStack } from "./PageStack";
import { pageTitles, windowTitle } from "./pageTitles";

type TitleArguments = Parameters<NavigationManager["getPageTitles"]>;

export class Titles {
  readonly #stack: PageStack;
  readonly #headerBar: HeaderBar;

  constructor(stack: PageStack, headerBar: HeaderBar) {
    this.#stack = stack;
    this.#headerBar = headerBar;
  }

  getTitle(page: Page): string {
    return windowTitle(page);
  }

  /**
   * Without a page, or while `usesHistory()` is false, the window keeps the title it has.
   */
  updateTitle(page?: Page | null): void {
    if (page && usesHistory()) document.title = windowTitle(page);
  }

  /**
   * The header is refreshed wherever the page lies in the stack. The window's title follows only
   * for the page that `getPage()` names, so a page below an overlay cannot overwrite the overlay's
   * title.
   */
  _refreshPageTitle(page: Page): void {
    page.refreshHeader?.();
    if (page === this.#stack.getPage()) this.updateTitle(page);
  }

  getPageTitles(
    page: TitleArguments[0] = this.#stack.page,
    localization?: TitleArguments[1],
    fallback?: string,
    forceBranchName = false,
  ): { title: string; headerTitle: string } {
    // Only an omitted page falls back to the current one; null stays null and does not count as
    // main page.
    return pageTitles(forceBranchName || this.#stack.isMainPage(page), localization, fallback);
  }

  /**
   * `force` is for a page that is not the stack's current one, such as an overlay.
   */
  updatePageHeader(page: Page, force = false): void {
    if (force || page === this.#stack.page) this.#headerBar.place(page);
  }
}
