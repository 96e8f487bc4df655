/** Follows the links of content screens that stand outside rich text. For their `onClick` and `onKeyDown`. */
import type { KeyboardEvent, MouseEvent } from "react";
import { containerBridge } from "../../core/adapters/containerBridge";
import { App } from "../../core/config/App";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { openLink, parseInternalLink } from "../../ui-kit/links/openLink";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import { goToWithReferrer } from "../referrer/goToWithReferrer";
import { confirmExternalLink } from "./confirmExternalLink";
import { cancel } from "./openContentLink";

/** A place on the same page is found by the browser. */
const leadsAway = "a[href]:not([href^='#'])";

/** Their links have handlers of their own. */
const handledElsewhere = ".rich-text, .news-feed-post-link";

export function handleContentLinkClick(event: MouseEvent | KeyboardEvent): unknown {
  if (!AccessibilityHelper.isTriggerEvent(event) || AccessibilityHelper.cancelEventIfPrevented(event)) return;
  if (event.defaultPrevented) return;
  const link = event.target instanceof Element ? event.target.closest<HTMLAnchorElement>(leadsAway) : null;
  if (!link || link.closest(handledElsewhere) || opensNewTab(event)) return;

  const useDefault = !containerBridge().isContainer;
  if (link.matches(".legal-link")) {
    return openLink({ animation: "slide-bottom", useDefault, iosNavbar: false }, event);
  }
  const path = parseInternalLink(null, link.getAttribute("href"));
  if (path) {
    cancel(event);
    goToWithReferrer(path, event, { forceOverlay: App.isMobile });
  } else if (confirmExternalLink(link)) cancel(event);
  else return openLink({ useDefault }, event);
}
