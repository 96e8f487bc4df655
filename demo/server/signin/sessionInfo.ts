/** What the owner of a session is told about it. */
import type { SessionInfo } from "../../../src/core/api/records";
import { ownRecord } from "../people/userRecord";
import type { Platform } from "../platform/Platform";
import type { Session } from "../platform/Sessions";

/**
 * `user` stays undefined when the platform finds nobody under the session's `userID`, and the
 * answer then simply lacks it.
 */
export function sessionInfo(platform: Platform, session: Session): SessionInfo {
  const user = platform.user(session.userID);
  const total = platform.state.groups.filter(({ open }) => open).length;
  const { csrfToken } = session;
  return {
    sessionID: shownID(platform, session),
    csrfToken,
    user: user && ownRecord(platform, user),
    groups: { total },
  };
}

/**
 * Under `namelessSessions` the ID stays undefined and so drops out of the JSON answer; `enter` in
 * signIn.ts then hands it over by cookie instead.
 */
export const shownID = ({ state }: Platform, { id }: Session): string | undefined =>
  state.options.namelessSessions ? undefined : id;
