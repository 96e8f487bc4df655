/** Puts each table into an element that scrolls sideways, so that a wide one doesn't stretch the page. */
import { changeHtml } from "../html/inertDocument";

export const renderTableWrapper = <Html extends string>(html: Html): Html =>
  /<table\b/i.test(html) ? changeHtml(html, wrapTables) : html;

/** A table within a table scrolls with it, and one that has its element keeps it. */
function wrapTables(root: HTMLElement): void {
  for (const table of root.querySelectorAll("table")) {
    if (table.parentElement?.closest("table, .table-wrap")) continue;
    const wrapper = root.ownerDocument.createElement("div");
    wrapper.className = "table-wrap";
    // It scrolls from where the first column stands.
    if (table.dir) wrapper.dir = table.dir;
    table.replaceWith(wrapper);
    wrapper.append(table);
  }
}
