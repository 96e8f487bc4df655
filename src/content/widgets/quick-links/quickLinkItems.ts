/** The links of a quick-links widget: a stored list, and the rows of its form. */
import { nanoid } from "nanoid";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { parseInert } from "../../../ui-kit/html/inertDocument";

export interface QuickLinkItem {
  id: string;
  title?: string;
  link?: string;
  /** A character of the icon font. */
  icon?: string;
  /** The list item from which it comes, with all that the form does not know. */
  originalLinkCode?: string;
}

const migrates = () => FlagMgr.has(FeatureFlag.ENABLE_WIDGET_MIGRATION);

/** The attribute is missing or old where the links were saved during a migration. */
function titleOf(link: Element | null): string | undefined {
  const text = link?.textContent ?? undefined;
  return migrates() ? text : link?.getAttribute("title") || text;
}

function readLinks(storedHtml: string): QuickLinkItem[] {
  const list = parseInert(storedHtml).querySelector("ul");
  return Array.from(list?.querySelectorAll(":scope > li") ?? [], (item) => {
    const link = item.querySelector("a");
    return {
      id: nanoid(),
      title: titleOf(link),
      icon: item.querySelector("span.icon")?.textContent?.trim() || undefined,
      link: link?.getAttribute("href") ?? undefined,
      originalLinkCode: item.outerHTML,
    };
  });
}

/** The links of a widget as it stands in the editor. */
export function readEditedLinks(wrapperHTML = ""): QuickLinkItem[] {
  const copy = parseInert(wrapperHTML).querySelector('[data-widget-type="QuickLinks"]');
  return copy ? readLinks(copy.innerHTML) : [];
}

export function writeLinks(links: QuickLinkItem[]): string {
  const root = parseInert("<ul></ul>");
  root.firstElementChild?.append(...links.map((link) => writeItem(root.ownerDocument, link)));
  return root.innerHTML;
}

function writeItem(document: Document, { title = "", link, icon, originalLinkCode }: QuickLinkItem): Element {
  const stored = originalLinkCode ? parseInert(originalLinkCode).firstElementChild : null;
  const item = stored ?? document.createElement("li");
  const anchor = item.querySelector("a") ?? (stored ? null : item.appendChild(document.createElement("a")));
  writeIcon(item, anchor, icon);
  if (!anchor) return item;
  // What readers see, and the markup in it, stays until somebody writes another title.
  if (titleOf(anchor) !== title) anchor.textContent = title;
  if (link) anchor.setAttribute("href", link);
  anchor.removeAttribute("data-mce-href");
  if (title && (!migrates() || !stored || anchor.hasAttribute("title"))) anchor.setAttribute("title", title);
  return item;
}

function writeIcon(item: Element, anchor: Element | null, icon?: string): void {
  const place = item.querySelector("span.icon");
  if (place && icon) place.textContent = icon;
  else if (place) place.remove();
  else if (icon) {
    const added = item.ownerDocument.createElement("span");
    added.className = "icon yq-icon";
    added.setAttribute("aria-hidden", "true");
    added.textContent = icon;
    item.insertBefore(added, anchor?.parentElement === item ? anchor : null);
  }
}
