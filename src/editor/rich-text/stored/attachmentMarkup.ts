/**
 * Attached files are stored as links with a line of their own. The component would put a paragraph around such a link,
 * so it is a `div` while the text is edited.
 */
import { renameElement } from "../../../ui-kit/html/renameElement";
import type { MarkupConversion } from "./convertMarkup";

export const attachmentMarkup: MarkupConversion = {
  toEditor(root) {
    for (const link of root.querySelectorAll("a.attachment")) {
      if (!link.closest("p, h1, h2, h3, span")) renameElement(link, "div");
    }
  },
  toStored(root) {
    for (const file of root.querySelectorAll("div.attachment[href]"))
      renameElement(file, "a").setAttribute("target", "_blank");
  },
};
