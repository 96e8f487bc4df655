/** The content of a menu folder: its picture and its description, then its entries. */
import type { MenuNode } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { sanitize } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { parseURLs } from "../../ui-kit/text/parseURLs";
import { stripTags } from "../../ui-kit/text/stripTags";
import { renderItem } from "../menu/menuEntries";

/**
 * Builds the list outside the document and returns it, so the caller decides where it goes.
 * Picture and description are appended first and thus stand above the entries.
 */
export function createFolderList({ config, children }: MenuNode): HTMLElement {
  const list = document.createElement("div");
  list.className = "ma-list";
  const { image, description } = i18n.getContent(config?.localization) ?? {};
  // Compact screens begin with the compact picture; others prefer compact_first and fall back to
  // it.
  const wideURL = App.isCompact ? undefined : image?.compact_first?.url;
  const imageURL = wideURL ?? image?.compact?.url ?? image?.original?.url;
  if (imageURL) {
    const figure = document.createElement("figure");
    figure.style.backgroundImage = `url("${CSS.escape(imageURL)}")`;
    list.append(figure);
  }
  if (description) {
    const text = document.createElement("p");
    text.className = "ma-list-descr";
    // Tags are stripped before parseURLs() adds markup of its own, and sanitize() comes last so
    // that it covers the result.
    setHtml(text, sanitize(parseURLs(stripTags(description))));
    list.append(text);
  }
  // Nothing here appends the entries: placing them is left to renderItem(), which gets the list as
  // parent.
  const entries = (children?.data ?? []).map((node) => renderItem(node, { parent: list }));
  for (const entry of entries) entry.classList.add("with-arrow", "with-icon");
  entries.at(0)?.classList.add("first");
  entries.at(-1)?.classList.add("last");
  return list;
}
