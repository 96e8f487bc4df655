/** Addresses as texts: what is one, and what its parts are called. */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { UrlPatterns } from "../links/UrlPatterns";

/** A host with any ending. Running text needs a stricter rule, see `urlPattern`. */
const bareAddress = /^(?:[\p{L}\p{N}-]+\.)+\p{L}{2,}(?::\d+)?(?:[/?#]\S*)?$/u;

/** Whether the text is one whole address, with or without scheme. */
export function isURL(text?: string | null): boolean {
  const trimmed = (text ?? "").trim();
  return trimmed.match(UrlPatterns.urlPattern)?.[0] === trimmed || bareAddress.test(trimmed);
}

export const hasProtocol = (text?: string | null): boolean => UrlPatterns.protocolPattern.test(text ?? "");

export const stripProtocol = (text?: string | null): string =>
  (text ?? "").replace(UrlPatterns.protocolPrefixPattern, "");

/** Name or extension of the file that an address ends with; the address itself when there is no file. */
export function getUrlFileParts(url: string = "", part?: "name" | "extension"): string {
  if (typeof url !== "string") return "";
  const name = url.split("/").at(-1)?.split("?")[0];
  if (!name || !part) return url;
  return part === "name" ? name : name.split(".").at(-1) || i18n.get("rendering.attachment");
}

/** A path, or a link by the app's own scheme, as an address on the tenant's web host. */
export function prependDomain(url: string): string {
  const host = authMgr.getWebURL();
  return (url.startsWith("/") ? host + url : url).replace(UrlPatterns.appUrlScheme, `${host}/`);
}
