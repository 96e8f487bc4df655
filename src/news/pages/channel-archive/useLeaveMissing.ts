/** Leads home from a channel that the server does not have. */
import { useEffect } from "react";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { getHomeLink } from "../../../core/session/homeLink";
import { toErrorRecord } from "../../../ui-kit/errors/errorText";

/** Answers whether it does so for this failure. */
export function useLeaveMissing(error: unknown): boolean {
  const isMissing = Boolean(error) && toErrorRecord(error).type === "NotFoundException";
  useEffect(() => {
    if (!isMissing) return;
    const navigation = navigationMgr();
    // An overlay that the app was opened with would stay above the home page.
    navigation?.hideAllOverlays(null, { skipTransition: true });
    navigation?.goTo(getHomeLink());
  }, [isMissing]);
  return isMissing;
}
