/**
 * The way to the session for server calls, which lie below the session holder. The holder enters itself when
 * it is loaded; calls ask for it at the moment of use.
 */
import type { Id, LegalConfig, SessionInfo, UserConfig, UserRecord } from "./records";

export interface SessionHolder {
  /** Makes the answer of a discovery or a sign-in the session of this device; without user: signed out. */
  takeSession(session: SessionInfo): void;
  /** The server does not know the session any more. */
  noticeEnd(): void;
  /** The user has not signed out in another tab, nor has somebody else signed in. */
  isOnDevice(): boolean;
  /**
   * Asks the server, which may refuse calls for other reasons, too. An answer counts for all calls that were sent before
   * it was asked for. Nothing unless somebody is using the app, and when the server does not answer.
   */
  hasEnded(sentAt: number): Promise<boolean | undefined>;
  /** Only a cookie holds the session, and somebody may be signing in in another tab: it would be theirs. */
  isUncertain(): boolean;
  /** Whether somebody else has signed in on this device, also by what was `discovered`: the app starts anew for them. */
  givesWay(discovered?: SessionInfo): boolean;
  getUserId(): Id | undefined;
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
