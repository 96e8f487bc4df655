/**
 * What the editor marks elements with may stand in a stored text as well, where it means nothing. While the text is
 * edited, the names of such attributes end with one more hyphen.
 */
import { isStoredMark } from "../stored/StoredMarkup";
import type { MarkupConversion } from "./convertMarkup";

const marks =
  "stored foreign carried drawn offered-line closed-widget kept-widget helper-paragraph react-src react-values react-widget-id";
const pattern = new RegExp(`^data-(?:${marks.replaceAll(" ", "|")})-*$`);

export const ownMarks: MarkupConversion = {
  toEditor: (root) => renameMarks(root, (name) => `${name}-`),
  toStored: (root) => renameMarks(root, (name) => name.replace(/-$/, "")),
};

function renameMarks(root: HTMLElement, rename: (name: string) => string): void {
  for (const element of root.querySelectorAll("*")) {
    for (const { name, value } of Array.from(element.attributes)) {
      if (!pattern.test(name) || (name === "data-stored" && isStoredMark(value))) continue;
      element.removeAttribute(name);
      element.setAttribute(rename(name), value);
    }
  }
}
