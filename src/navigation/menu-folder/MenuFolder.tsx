/** The content of a menu folder: its picture and its description, then its entries. */
import { type MouseEvent, type ReactNode, useLayoutEffect, useRef } from "react";
import type { MenuNode } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { sanitize } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { parseURLs } from "../../ui-kit/text/parseURLs";
import { stripTags } from "../../ui-kit/text/stripTags";
import { handleContentLinkClick } from "../links/handleContentLinkClick";
import { renderItem } from "../menu/menuEntries";
import { openMenuLink } from "../menu/openMenuLink";
import "./menu-folder.css";

/**
 * The frame is drawn by React, the entries by Entries, which fills its own element by hand. A
 * folder without children gets an empty list, so picture and description still show.
 */
export function MenuFolder({ node }: { node: MenuNode }): ReactNode {
  const { image, description } = i18n.getContent(node.config?.localization) ?? {};
  // Only a compact screen without high pixel density skips the larger picture. Other screens try
  // compact_first, then compact, then original; without any of them no figure is drawn.
  const isSmall = App.isCompact && !ImageUtil.isHighDpiMode;
  const largeURL = isSmall ? undefined : image?.compact_first?.url;
  const imageURL = largeURL ?? image?.compact?.url ?? image?.original?.url;
  return (
    <div className="ma-list">
      {imageURL && <figure style={{ backgroundImage: `url("${CSS.escape(imageURL)}")` }} />}
      {description && (
        <Html
          as="p"
          className="ma-list-descr"
          html={sanitize(parseURLs(stripTags(description)))}
          onClick={handleContentLinkClick}
        />
      )}
      <Entries nodes={node.children?.data ?? []} />
    </div>
  );
}

/** Menus draw their entries as elements. */
function Entries({ nodes }: { nodes: MenuNode[] }): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  // A layout effect runs before the browser paints, so the list does not appear empty for a
  // moment.
  useLayoutEffect(() => {
    const entries = nodes.map((node) => renderItem(node));
    for (const entry of entries) entry.classList.add("with-arrow", "with-icon");
    // A single entry gets both classes; with no entries at() gives undefined and nothing happens.
    entries.at(0)?.classList.add("first");
    entries.at(-1)?.classList.add("last");
    // Replacing instead of appending removes the entries of the former nodes, which React knows
    // nothing about.
    place.current?.replaceChildren(...entries);
  }, [nodes]);
  // One handler on the container serves all entries, since clicks bubble up to it.
  const open = ({ nativeEvent }: MouseEvent) => openMenuLink(nativeEvent);
  return <div ref={place} className="ma-list-entries" onClick={open} />;
}
