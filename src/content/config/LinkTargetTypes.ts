/** What a typed target becomes as a stored link: a page, an e-mail address or a phone number. */
import { authMgr } from "../../core/session/authMgr";
import { getAbsoluteURL, parseInternalLink } from "../../ui-kit/links/openLink";

export type LinkTargetType = "link" | "email" | "phone";

const schemes = { email: "mailto:", phone: "tel:" };

/** A browser would take the name before the "@" for that of an account on the website. */
const wholeEmailAddress = /^[^\s@:/?#]+@[^\s@:/?#]+\.[^\s@:/?#]+$/;

export function getLinkTargetType(url: string): LinkTargetType {
  if (url.startsWith(schemes.email)) return "email";
  return url.startsWith(schemes.phone) ? "phone" : "link";
}

/** Pages of the app are stored with the tenant's web address, whatever the type. */
export function buildLinkTarget(chosenType: LinkTargetType, text: string): string {
  const type = chosenType === "link" && wholeEmailAddress.test(text) ? "email" : chosenType;
  const appURL = authMgr.getWebURL();
  // Behind an address may be a file whose name has capitals, which paths of the app lose.
  if (text.startsWith(`${appURL}/`)) return text;
  const path = parseInternalLink(null, text, true);
  if (path) return getAbsoluteURL(appURL + path);
  const isWhole = text.includes("://") || getLinkTargetType(text) !== "link";
  if (type === "link") return isWhole ? text : `https://${text}`;
  return text.startsWith(schemes[type]) ? text : schemes[type] + text;
}

export function splitLinkTarget(url: string): { targetType: LinkTargetType; targetUrl: string } {
  const targetType = getLinkTargetType(url);
  return { targetType, targetUrl: targetType === "link" ? url : url.slice(schemes[targetType].length) };
}
