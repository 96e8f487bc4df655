/** Runs something whenever the user puts the app away, or comes back to it. */
import { useEffect, useEffectEvent } from "react";
import { PauseResumeMgr } from "./PauseResumeMgr";

export function usePauseResumeSubscription(kind: "pause" | "resume", callback: () => unknown): void {
  const run = useEffectEvent(callback);
  useEffect(() => {
    const id = PauseResumeMgr.subscribe(kind, () => run());
    return () => void PauseResumeMgr.unsubscribe(id);
  }, [kind]);
}
