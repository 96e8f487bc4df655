/**
 * The way to the session for server calls, which lie below the session holder. The holder enters itself when
 * it is loaded; calls ask for it at the moment of use.
 */
import type { LegalConfig, SessionInfo, UserConfig, UserRecord } from "./records";

export interface SessionHolder {
  /** Makes the answer of a discovery or a sign-in the session of this device; without user: signed out. */
  takeSession(session: SessionInfo): void;
  /** The server does not know the session any more: whichever call finds out tells it here. */
  noticeEnd(): void;
  /** This device still keeps a session of the same user: nobody has signed out, or somebody else in, in another tab. */
  isOnDevice(): boolean;
  updateUser(user: UserRecord): void;
  updateUserConfig(config: UserConfig): void;
  updateBranchLegalConfig(config: LegalConfig): void;
  /** The user does not want to be observed. */
  hasPreventTracking(): boolean;
}

let holder: SessionHolder | undefined;

export function provideSessionHolder(sessionHolder: SessionHolder): void {
  holder = sessionHolder;
}

/** Undefined until the session holder's code is loaded. */
export function sessionHolder(): SessionHolder | undefined {
  return holder;
}
