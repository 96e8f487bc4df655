/** How hits open: in the app where the app knows their address, elsewhere otherwise. */
import type { SearchResultEntry } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { openResultLink } from "../../navigation/launchpad/openResultLink";
import { goToWithReferrer } from "../../navigation/referrer/goToWithReferrer";
import { PostReferrer } from "../../navigation/referrer/PostReferrer";
import { parseUrl, toRelativeUrl } from "../../navigation/urls/UrlPathUtil";
import { openLink, parseInternalLink } from "../../ui-kit/links/openLink";

export type OpenResult = (searchTerm: string, result: SearchResultEntry, event: Event) => void;

/** With `useDefault`, the browser or the system opens an address from outside. */
export function openSearchLink(link: string, event: Event, useDefault = false): void {
  event.stopPropagation();
  const path = parseInternalLink(null, link);
  if (!path) {
    openLink({ useDefault }, event);
    return;
  }
  event.preventDefault();
  goToWithReferrer(path, PostReferrer.SEARCH);
}

/** Phones keep pages from outside in the app, unless the hit asks for a window. */
export const leavesApp = ({ enforceNewWindow }: Partial<SearchResultEntry>): boolean =>
  !App.isMobile || Boolean(enforceNewWindow);

export const openResult: OpenResult = (_searchTerm, result, event) =>
  openSearchLink(result.link, event, leavesApp(result));

/** The page shows where the word stands on it. */
export const openInstallationResult: OpenResult = (searchTerm, result, event) => {
  const path = parseInternalLink(null, result.link);
  if (!path || !FlagMgr.has(FeatureFlag.ON_PAGE_SEARCH)) {
    openResult(searchTerm, result, event);
    return;
  }
  const url = parseUrl(path);
  url.searchParams.set("search", searchTerm);
  openSearchLink(toRelativeUrl(url), event);
};

export const openApp: OpenResult = (_searchTerm, { enforceNewWindow }, event) =>
  openResultLink(event, { enforceNewWindow: Boolean(enforceNewWindow) });
