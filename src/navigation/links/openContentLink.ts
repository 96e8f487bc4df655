/** Follows a link inside rich text: within the app, to a place on the page, or out of it after a warning. */
import { navigationMgr } from "../../core/page/navigationMgr";
import { handleLocalAnchorLink, isLocalAnchorLink } from "../../ui-kit/links/anchorLinks";
import { openLink, parseInternalLink } from "../../ui-kit/links/openLink";
import { type LinkActivation, opensNewTab } from "../../ui-kit/links/opensNewTab";
import { goToWithReferrer } from "../referrer/goToWithReferrer";
import { confirmExternalLink, leavesApp } from "./confirmExternalLink";

export interface ContentLinkEvent extends LinkActivation {
  target: EventTarget | null;
  preventDefault(): void;
  stopPropagation(): void;
}

/** false: handled here, or left to the widget that holds the link. */
export function openContentLink(link: HTMLAnchorElement, event: ContentLinkEvent): boolean {
  if (link.closest(".content-widget-wrapper") && !link.closest(".news-feed-wrapper")) return false;
  if (opensNewTab(event)) return true;
  const path = parseInternalLink(link);
  if (path) {
    cancel(event);
    if (isLocalAnchorLink(path, navigationMgr()?.getPage()?.menuItemID)) handleLocalAnchorLink(path);
    else goToWithReferrer(path, event);
    return false;
  }
  if (confirmExternalLink(link)) {
    cancel(event);
    return false;
  }
  return openLink({ useDefault: leavesApp() }, event);
}

export function cancel(event: ContentLinkEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
