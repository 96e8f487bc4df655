/** What a click on an entry of any menu does. */
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { openLink } from "../../ui-kit/links/openLink";

/** App links navigate, others open as the entry asks; a click for a new tab or window stays with the browser. */
export function openMenuLink(event: Event): void {
  const link = (event.target as Element | null)?.closest?.("a");
  if (!link || event.defaultPrevented || asksForNewTab(event)) return;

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

/** A click with a modifier key or another button than the first. */
export function asksForNewTab(event: Event): boolean {
  const { ctrlKey, metaKey, shiftKey, button } = event as MouseEvent;
  return Boolean(ctrlKey || metaKey || shiftKey || button);
}
