/**
 * What the editor and its component mark elements with may stand in a stored text as well, where it means nothing, but
 * would hide or delete words. While the text is edited, such names end with one more hyphen.
 */
import { isStoredMark } from "./StoredMarkup";
import type { MarkupConversion } from "./convertMarkup";

const marks =
  "stored foreign carried drawn offered-line closed-widget kept-widget helper-paragraph react-src react-values react-widget-id";
const own = new RegExp(`^data-(?:${marks.replaceAll(" ", "|")})-*$`);
/** Videos are stored with the one of the component that is left out. */
const all = new RegExp(`${own.source}|^data-mce-(?!contenteditable$)[\\w-]+$`);
/** Classes and ids of the component. */
const componentNames = /(?<!\S)_?mce[-_]\S*/g;

export const ownMarks: MarkupConversion = {
  toEditor(root, isWholeText) {
    const rename = (name: string) => `${name}-`;
    // The component finds by them what it inserts.
    renameMarks(root, isWholeText ? all : own, rename);
    renameParts(root, rename);
    if (isWholeText) renameValues(root, rename);
  },
  toStored(root) {
    const rename = (name: string) => name.replace(/-$/, "");
    renameMarks(root, all, rename);
    renameParts(root, rename);
    renameValues(root, rename);
  },
};

function renameMarks(root: HTMLElement, pattern: RegExp, rename: (name: string) => string): void {
  for (const element of root.querySelectorAll("*")) {
    for (const { name, value } of Array.from(element.attributes)) {
      if (!pattern.test(name) || (name === "data-stored" && isStoredMark(value))) continue;
      element.removeAttribute(name);
      element.setAttribute(rename(name), value);
    }
  }
}

/** Where the component asks a document for its body, some browsers answer with a picture of that name. */
function renameParts(root: HTMLElement, rename: (name: string) => string): void {
  for (const element of root.querySelectorAll("img, iframe, embed, object, form")) {
    for (const name of ["id", "name"]) {
      const value = element.getAttribute(name) ?? "";
      if (value.replace(/-*$/, "") in Document.prototype) element.setAttribute(name, rename(value));
    }
  }
}

function renameValues(root: HTMLElement, rename: (name: string) => string): void {
  for (const element of root.querySelectorAll('[class*="mce"], [id*="mce"]')) {
    for (const name of ["class", "id"]) {
      const value = element.getAttribute(name);
      if (value !== null) element.setAttribute(name, value.replace(componentNames, rename));
    }
  }
}
