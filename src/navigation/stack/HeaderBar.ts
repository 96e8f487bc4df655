/** Large screens: the bar that takes the header of the page. */
import { App } from "../../core/config/App";
import type { Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { startParameters } from "../../core/session/startParameters";

export class HeaderBar {
  constructor(public pageHeaderContainer: HTMLElement) {}

  place({ header }: Page): void {
    // A page without a header changes nothing here, so the header of the former page stays in
    // place.
    if (App.isMobile || !header || authMgr.isPrivilegedArea() || startParameters.embedMode) return;
    const former = this.findPageHeader();
    if (former === header) return;
    if (former) former.replaceWith(header);
    else this.pageHeaderContainer.prepend(header);
  }

  findPageHeader(): Element | null {
    // Only direct children count: a header that sits deeper in the container is not taken for the
    // one placed here.
    return this.pageHeaderContainer.querySelector(":scope > :is(.page-header-wrapper, .page-header)");
  }
}
