/** The signed-in user, as the session holds the record. */
import { useSyncExternalStore } from "react";
import type { UserRecord } from "../api/records";
import { authMgr } from "../session/authMgr";

const read = () => authMgr.getUser();

function subscribe(onChange: () => void): () => void {
  authMgr.on("userSystemProfileFieldChanged", onChange);
  return () => void authMgr.off("userSystemProfileFieldChanged", onChange);
}

export const useOwnUser = (): UserRecord | undefined => useSyncExternalStore(subscribe, read);
