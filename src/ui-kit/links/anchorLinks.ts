/** Links to a place on the page that is shown. */
import { App } from "../../core/config/App";
import { scrollToElementByHash } from "../dom/scrolling";

export function splitAnchorLink(link: string): { link: string; hash: string } {
  const start = link.indexOf("#");
  return start < 0 ? { link, hash: "" } : { link: link.slice(0, start), hash: link.slice(start + 1) };
}

/** `pageLink` is the shown page's id: on phones an address may not name the page that lies on top. */
export function isLocalAnchorLink(link: string, pageLink?: string | null): boolean {
  const { link: page, hash } = splitAnchorLink(link);
  if (!hash) return false;
  if (["", location.pathname, location.origin + location.pathname].includes(page)) return true;
  return App.isMobile && Boolean(pageLink) && page.endsWith(pageLink ?? "");
}

export function handleLocalAnchorLink(link: string): void {
  void scrollToElementByHash(splitAnchorLink(link).hash);
}
