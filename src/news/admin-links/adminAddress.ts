/** The address of an admin page. Inside a native shell it lies on the tenant's web address. */
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";

export function adminAddress(path: string): string {
  return App.isNative ? authMgr.getWebURL().replace(/\/$/, "") + path : path;
}
