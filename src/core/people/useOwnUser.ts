/** The signed-in user, as the session holds the record. */
import { useSyncExternalStore } from "react";
import type { UserRecord } from "../api/records";
import { authMgr } from "../session/authMgr";

const listenTo =
  (event: "userSystemProfileFieldChanged" | "userGroupsChanged") =>
  (onChange: () => void): (() => void) => {
    authMgr.on(event, onChange);
    return () => void authMgr.off(event, onChange);
  };

/**
 * Made once, outside the hooks: React subscribes anew whenever it is given another subscribe
 * function, which one built during rendering would cause each time.
 */
const toProfile = listenTo("userSystemProfileFieldChanged");
const toGroups = listenTo("userGroupsChanged");
/**
 * React compares snapshots by identity, so an event leads to a new render only if another object
 * is answered.
 */
const readUser = () => authMgr.getUser();
const readGroups = () => authMgr.getGroupIDsKey();

export const useOwnUser = (): UserRecord | undefined => useSyncExternalStore(toProfile, readUser);

/** Differs whenever the user's groups differ. */
export const useOwnGroupsKey = (): string => useSyncExternalStore(toGroups, readGroups);
