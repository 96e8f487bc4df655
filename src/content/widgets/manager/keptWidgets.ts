/**
 * Widgets that could not be loaded while a page is edited. They stand as boxes in the text and become placeholders
 * again when it is saved: else a lost connection would take them out of the page for good.
 */
import { i18n } from "../../../core/i18n/i18n";
import { htmlFragment } from "../../../ui-kit/html/writeHtml";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { decodeValues, encodeValues } from "../../config/WidgetValueCodec";

const attribute = "data-kept-widget";

export function keepWidget(placeholder: Element): void {
  const box = document.createElement("div");
  box.className = "mceNonEditable content-widget-kept";
  box.setAttribute(attribute, encodeValues(placeholder.outerHTML));
  box.textContent = i18n.get("widgets.kept");
  placeholder.replaceWith(box);
}

/** For the editor, before it reads its text. */
export function restoreKeptWidgets(root: ParentNode): void {
  for (const box of root.querySelectorAll(`[${attribute}]`)) {
    // It has stood in this text before.
    box.replaceWith(htmlFragment(decodeValues(box.getAttribute(attribute) ?? "") as SafeHtml));
  }
}
