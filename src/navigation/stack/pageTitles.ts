/** The texts by which a page is known: in the window's title bar and in its header. */
import type { Localized } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import type { Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { plainText } from "../../ui-kit/html/sanitize";

/** "(3) News - App": unread count, page, app. */
export function windowTitle(page: Page): string {
  const unread = UnreadMgr.getGlobalUnreadCount();
  const title = page.title?.trim() ?? "";
  const appTitle = i18n.get("app.title");
  return [
    areaPrefix(),
    unread && unread !== "0" ? `(${unread}) ` : "",
    title,
    title === appTitle ? "" : `${title && " - "}${appTitle}`,
  ].join("");
}

function areaPrefix(): string {
  if (!authMgr.isPrivilegedArea()) return "";
  return `[${authMgr.isControlPanel() ? "Quillmere Control" : i18n.get("studio.prefix")}] `;
}

/** The home page carries the tenant's name where the tenant has set one. */
export function pageTitles(
  isHome: boolean,
  localization?: Localized<{ title?: string }> | null,
  fallback = "",
): { title: string; headerTitle: string } {
  const localized = i18n.getContent(localization)?.title ?? fallback;
  const branch = isHome ? authMgr.getBranch(true) : undefined;
  const displayName = branch?.config?.displayName;
  if (typeof displayName !== "string")
    return { title: plainText(localized), headerTitle: plainText(localized) };
  return { title: plainText(displayName || branch?.name || localized), headerTitle: plainText(displayName) };
}
