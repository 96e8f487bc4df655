/** Follows a link inside a widget. */
import { App } from "../../../core/config/App";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { AccessibilityHelper } from "../../../ui-kit/focus/AccessibilityHelper";
import { handleLocalAnchorLink, isLocalAnchorLink } from "../../../ui-kit/links/anchorLinks";
import { openLink, parseInternalLink } from "../../../ui-kit/links/openLink";
import { opensNewTab } from "../../../ui-kit/links/opensNewTab";
import { goToWithReferrer } from "../../../navigation/referrer/goToWithReferrer";
import { PostReferrerMgr } from "../../../navigation/referrer/PostReferrerMgr";
import { appendPathSegment } from "../../../navigation/urls/UrlPathUtil";
import { leavesApp } from "../../../navigation/links/confirmExternalLink";

/** They handle their own clicks. */
const handledElsewhere = ".media figure, .media .video, .news-feed-post-link.likes, .grid-gallery";

export function followWidgetLink(event: Event): void {
  const { target } = event;
  if (!(target instanceof Element) || !target.closest(".content-widget-wrapper")) return;
  if (AccessibilityHelper.cancelEventIfPrevented(event) || event.defaultPrevented) return;
  // This comes before the returns below, so the referrer is also derived for clicks that are then
  // left to the browser or to other code.
  PostReferrerMgr.derivePostReferrerFromEvent(event);
  // Within a news feed only the internal "read more" link is followed here; other clicks keep
  // their default action.
  if (target.closest(".news-feed-wrapper") && !target.matches("a.read-more.internal-link")) return;
  if (target.closest(handledElsewhere)) {
    event.preventDefault();
    return;
  }
  // The default action stays, as the browser itself opens the new tab.
  if (opensNewTab(event as MouseEvent)) return;
  const link = target.closest("a");
  const path = parseInternalLink(link);
  if (!path) {
    openLink({ useDefault: leavesApp() }, event);
    return;
  }
  // From here on the code navigates, so the browser must not follow the link as well. A link to an
  // anchor on the shown page never gets the "overlay" segment.
  event.preventDefault();
  if (isLocalAnchorLink(path, navigationMgr()?.getPage()?.menuItemID)) handleLocalAnchorLink(path);
  else goToWithReferrer(App.isMobile ? appendPathSegment(path, "overlay") : path, event);
}
