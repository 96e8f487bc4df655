/** Tells the platform that a post is read: for its statistics, and so that it no longer counts as new. */
import { use, useEffect, useEffectEvent, useRef } from "react";
import type { Post } from "../../../core/api/records";
import { afterPaint } from "../../../core/common/afterPaint";
import { App } from "../../../core/config/App";
import { ActivityTracker } from "../../../core/reporting/ActivityTracker";
import { UnreadMgr } from "../../../core/state/UnreadMgr";
import { PageContext } from "../../../navigation/page-host/PageContext";
import { positionInFeed } from "./positionInFeed";
import { PostReferrerMgr } from "../../../navigation/referrer/PostReferrerMgr";

interface VisitOptions {
  /** The report tells, too, which place in its feed the post had. */
  isClassic: boolean;
  preventTracking: boolean;
}

/** Counts the first record and every other one that the server sends. A comment written here is no new visit. */
export function useVisitReport(
  post: Post | undefined,
  isFetching: boolean,
  { isClassic, preventTracking }: VisitOptions,
): void {
  const { locationSearch } = use(PageContext);
  const isFromServer = useRef(true);
  const report = useEffectEvent((visited: Post) => {
    const details = isClassic && { sorting: positionInFeed(visited.id) };
    if (!preventTracking) reportVisit(visited, details, locationSearch);
  });
  useEffect(() => {
    if (post && isFromServer.current) report(post);
  }, [post]);
  useEffect(() => {
    isFromServer.current = isFetching;
  });
}

function reportVisit({ id, channelID }: Post, details: object | false, search?: string): void {
  const visit = {
    ...details,
    article: id,
    channel: channelID,
    source: PostReferrerMgr.postReferrer,
    ...PostReferrerMgr.derivePostReferrerFromURLSearchParams(new URLSearchParams(search)),
  };
  afterPaint(() => {
    ActivityTracker.trackActivity("SHOW_ARTICLE", visit);
    if (channelID && !App.isPublic) UnreadMgr.markPostAsRead(id, channelID).catch(() => undefined);
  });
}
