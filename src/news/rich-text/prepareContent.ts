/** Stored markup as it enters the page: images held back until their size is settled, tables ready to scroll. */
import { changeHtml } from "../../ui-kit/html/inertDocument";
import type { SafeHtml } from "../../ui-kit/html/sanitize";
import { optimizeImages } from "../../ui-kit/images/contentImages";
import { cleanString } from "../../ui-kit/text/trim";

export function prepareContent(content: SafeHtml, contentType?: string): SafeHtml {
  // A line break separates words as a blank does.
  const html = cleanString(optimizeImages(content, contentType).replace(/[\r\n]+/g, " ") as SafeHtml);
  return /<table\b/i.test(html) ? changeHtml(html, wrapTables) : html;
}

/** A table within a table scrolls with it. */
function wrapTables(root: HTMLElement): void {
  for (const table of root.querySelectorAll("table")) {
    if (table.parentElement?.closest("table")) continue;
    const wrapper = root.ownerDocument.createElement("div");
    wrapper.className = "table-wrap";
    table.replaceWith(wrapper);
    wrapper.append(table);
  }
}
