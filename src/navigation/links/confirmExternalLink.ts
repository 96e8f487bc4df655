/** Asks before a link leaves the app, where the tenant wants that. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { openLate } from "../../ui-kit/lazy/openLate";
import { openLink } from "../../ui-kit/links/openLink";

const opensAtOnce = ".default-link-handling";

/** true: the question is asked, and the caller cancels the event. */
export function confirmExternalLink(link: HTMLAnchorElement): boolean {
  const url = link.getAttribute("href") ?? "";
  if (!App.getWhitelabelOption("showExternalLinkWarning") || /^mailto:/i.test(url)) return false;
  if (link.matches(opensAtOnce) || link.parentElement?.matches(opensAtOnce)) return false;
  void openLate(
    () => import("../../ui-kit/dialog/Dialog"),
    ({ Dialog }) => ask(url, Dialog),
  );
  return true;
}

function ask(url: string, Dialog: typeof import("../../ui-kit/dialog/Dialog").Dialog): void {
  const text = (name: string) => i18n.get(`post.link.external.warning.${name}`);
  new Dialog(
    {
      type: "confirm",
      headline: text("headline"),
      content: text("text"),
      cancelButtonText: text("cancel"),
      okButtonText: text("ok"),
      okButtonLink: url,
    },
    (event) => openLink({ useDefault: leavesApp() }, containerBridge().isContainer ? url : event),
  );
}

/** Links open where the system puts them; only iOS containers have a tab of their own for them. */
export const leavesApp = (): boolean => !(containerBridge().isContainer && App.isIOS);
