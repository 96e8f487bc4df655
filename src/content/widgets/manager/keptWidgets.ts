/**
 * Elements that stand for stored markup. In the editor, widgets that could not be loaded stand as boxes in the text and
 * become placeholders again when it is saved: else a lost connection would take them out of the page for good. On the
 * clipboard, all that somebody has copied on a page is there as it looks.
 */
import { i18n } from "../../../core/i18n/i18n";
import { createElement } from "../../../ui-kit/dom/createElement";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { decodeValues, encodeValues } from "../../config/WidgetValueCodec";

const attribute = "data-kept-widget";

export const standingForStored = `[${attribute}]`;

export const standFor = (element: Element, stored: string): void =>
  element.setAttribute(attribute, encodeValues(stored));

export function keepWidget(placeholder: Element): void {
  const box = createElement("div", "mceNonEditable content-widget-kept");
  standFor(box, placeholder.outerHTML);
  box.textContent = i18n.get("widgets.kept");
  placeholder.replaceWith(box);
}

/** For the editor, in the copy of its text that is stored. Nothing comes alive: an author may have written the box. */
export function restoreKeptWidgets(root: ParentNode): void {
  for (const box of root.querySelectorAll(standingForStored)) {
    const placeholder = decodeValues(box.getAttribute(attribute) ?? "");
    if (typeof placeholder === "string") box.replaceWith(...parseInert(placeholder).childNodes);
  }
}
