/*
 * Combines the kind of user with a feature flag, both asked anew at each call.
 */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";

/** Temporary users have no inbox. */
export function isNotificationCenterEnabled(): boolean {
  return !authMgr.isTemporaryUser() && FlagMgr.has(FeatureFlag.NOTIFICATION_CENTER);
}
