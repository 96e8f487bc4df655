/** Opens the link of a tool or search result: app links navigate, everything else opens outside. */
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { openLink, parseInternalLink } from "../../ui-kit/links/openLink";
import { type LinkActivation, opensNewTab } from "../../ui-kit/links/opensNewTab";

export function openResultLink(event: Event & LinkActivation, { enforceNewWindow = false } = {}): void {
  const link = (event.target as Element).closest("a");
  if (!link || opensNewTab(event)) return;
  const path = parseInternalLink(link);
  if (path) {
    event.preventDefault();
    navigationMgr()?.goTo(path);
    return;
  }
  const useDefault = enforceNewWindow || !App.isNative;
  openLink({ title: "", animation: "slide-bottom", useDefault, iosNavbar: false }, event);
}
