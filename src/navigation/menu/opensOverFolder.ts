import type { Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { isInFolder } from "./isInFolder";

/** On phones, what stands in a folder, or not in the menu at all, lies over the page that led to it. */
export function opensOverFolder(menuItemID: Id | undefined): boolean {
  if (!App.isMobile) return false;
  const item = authMgr.getMenuItem(menuItemID ?? "");
  return !item || isInFolder(item) || Boolean(navigationMgr()?.hasSearchOverlay());
}
