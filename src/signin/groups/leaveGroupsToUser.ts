import { api } from "../../core/api/api";
import type { SessionInfo } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";

/** The newcomer is about to choose groups, and is not asked to a second time. */
export async function leaveGroupsToUser({ sessionID, csrfToken, user }: SessionInfo): Promise<void> {
  if (csrfToken) authMgr.setCsrfToken(csrfToken);
  try {
    await api.updateUserConfig({ signupGroupsActive: false, sessionID, skipToken: true });
    if (user?.config) user.config.signupGroupsActive = false;
  } catch {
    // The question comes again with the next sign-in.
  }
}
