import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";

/** Desktop layouts: every navigation is a step of the browser's history. */
export function usesHistory(): boolean {
  return (authMgr.isControlPanel() && !App.isMinimalUI) || !App.isMobile;
}
