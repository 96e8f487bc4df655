/**
 * Attached files are stored as links that stand like blocks. The component would put a paragraph around such a link,
 * so it is a block while the text is edited.
 */
import { renameElement } from "../../../ui-kit/html/renameElement";
import type { MarkupConversion } from "../component/convertMarkup";

export const attachmentMarkup: MarkupConversion = {
  toEditor(root) {
    for (const link of root.querySelectorAll("a.attachment")) {
      if (!link.closest("p, h1, h2, h3, span")) renameElement(link, "div");
    }
  },
  toStored(root) {
    for (const block of root.querySelectorAll("div.attachment[href]"))
      renameElement(block, "a").setAttribute("target", "_blank");
  },
};
