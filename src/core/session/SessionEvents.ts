import type { EventEmitter } from "eventemitter3";
import type { BranchConfig, MenuNode, NotificationSettings, SessionInfo, UserRecord } from "../api/records";
import type { HeldMenuNode } from "./HeldMenu";

/** What `authMgr` tells about. */
export interface SessionEvents {
  menuChanged: (menu: HeldMenuNode[]) => void;
  /** The root of the menu, after every refresh, and when it was asked for. */
  menuRefreshed: (root: MenuNode, askedAt: number) => void;
  branchChanged: () => void;
  branchConfigChanged: () => void;
  branchLocalesChanged: (config: BranchConfig) => void;
  userLocaleChanged: () => void;
  notificationSettingsChanged: (settings: NotificationSettings) => void;
  userSystemProfileFieldChanged: (user: UserRecord) => void;
  userGroupsChanged: () => void;
  /** The server no longer knows the session of somebody who is signed in. Told again with each call that finds out. */
  sessionEnded: () => void;
  /** The user has a session in another tab, and goes on with it. */
  sessionRenewed: () => void;
  /** Somebody else has signed in on this device. Told again with each call that finds out. */
  sessionReplaced: () => void;

  /** An answer of the server has become the session, or nobody is there. */
  sessionApplied: (session?: SessionInfo) => void;
  /** Somebody else is there. */
  sessionChanged: () => void;
}

export type SessionEmitter = EventEmitter<SessionEvents>;
