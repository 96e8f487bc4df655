/** What a click on an entry of any menu does. */
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { openLink } from "../../ui-kit/links/openLink";
import { type LinkActivation, opensNewTab } from "../../ui-kit/links/opensNewTab";

/** App links navigate, others open as the entry asks; a click for a new tab or window stays with the browser. */
export function openMenuLink(event: Event & LinkActivation): void {
  const link = (event.target as Element | null)?.closest?.("a");
  if (!link || event.defaultPrevented || opensNewTab(event)) return;

  if (link.classList.contains("link-external")) {
    openLink(
      {
        useDefault: !App.isNative || link.classList.contains("default-link-handling"),
        iosNavbar: link.dataset.showIosNavbar !== "false",
      },
      event,
    );
    return;
  }
  event.preventDefault();
  const href = link.getAttribute("href");
  if (href) navigationMgr()?.goTo(href);
}
