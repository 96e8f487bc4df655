/** Whether a plugin must be shown by a native view of the container that the app runs in. */
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";

export function requiresNativeView(pluginId: string): boolean {
  const targets = authMgr.getPlugin(pluginId)?.nativeViewTargets;
  return yq.native !== false && Array.isArray(targets) && targets.includes(yq.native);
}
