/** What the tenant shows to everybody, without a sign-in. */
import type { SessionInfo } from "../api/records";
import { App } from "../config/App";
import { navigationMgr } from "../page/navigationMgr";

export function hasPublicArea(session: SessionInfo | null | undefined): boolean {
  return Boolean(session?.token?.menuNodes?.data?.length);
}

/** False when the public area had to be switched off, because the tenant no longer offers one. */
export function checkPublicArea(session: SessionInfo | null | undefined): boolean {
  if (!App.isPublic || hasPublicArea(session)) return true;
  App.disablePublicArea();
  App.isPublic = false;
  if (App.isMobile) navigationMgr()?.removeSidebar();
  return false;
}
