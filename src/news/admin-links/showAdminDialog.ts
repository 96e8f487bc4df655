/** Shows an admin page in a dialog of large screens. */
import { i18n } from "../../core/i18n/i18n";
import { yq } from "../../core/yq";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import type { AdminLinkOptions } from "./AdminLinkOptions";
import { StudioLink } from "../../ui-kit/studio-link/StudioLink";

export function showAdminDialog(options: AdminLinkOptions): void {
  // A dialog that is closing has to leave the browser's history first.
  if (Object.keys(yq._dialogs).length > 0) setTimeout(() => show(options), 150);
  else show(options);
}

function show({ link, fullEditorLink, headerText, textLong, text }: AdminLinkOptions): void {
  const frame = document.createElement("iframe");
  frame.src = sanitizeURL(link) ?? "about:blank";
  frame.width = "100%";
  frame.style.border = "0";
  frame.height = String(Math.max(500, window.innerHeight - 300));
  // The page listens once it has loaded.
  frame.addEventListener("load", () => frame.contentWindow?.postMessage("init", window.location.origin));
  frame.title = headerText ?? textLong ?? text ?? "";
  const dialog = new Dialog({
    type: "alert",
    headline: frame.title,
    cssClass: "wide edit-plugin",
    content: frame,
    cancelButtonText: i18n.get("cancel"),
    okButtonText: i18n.get("close"),
  });
  if (fullEditorLink) dialog.widget.querySelector(".dialog-inner")?.append(StudioLink.create(fullEditorLink));
}
