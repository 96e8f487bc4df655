/** Loads the unread posts that a feed lacks, and marks them as read once the reader has its beginning before their eyes. */
import { useEffect, useEffectEvent, useReducer, useState } from "react";
import type { UnreadMarker } from "../../../core/api/records";
import { UnreadMgr } from "../../../core/state/UnreadMgr";
import { scrollToPageTop } from "../../../ui-kit/dom/scrolling";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import type { FeedQuery } from "./useFeedQuery";
import { whenSeen } from "./whenSeen";

/** In ms, for posts above somebody who reads further down, or in another tab. */
const longWait = 10_000;

export function useUnreadPosts({ askedAt, refetch }: FeedQuery, unreadMarker?: UnreadMarker) {
  const findUnread = () =>
    unreadMarker && askedAt !== undefined ? UnreadMgr.lookFor(unreadMarker, askedAt) : "read";
  const loadUnread = () => refetch({ cancelRefetch: false });

  const takeAnswer = useEffectEvent(() => {
    if (findUnread() === "missing") void loadUnread();
  });
  useEffect(() => takeAnswer(), [askedAt]);

  const [timesCalled, callAgain] = useReducer((times: number) => times + 1, 0);
  const takePress = useEffectEvent(() => {
    const unread = findUnread();
    if (unread === "read") return;
    if (unread === "missing") void loadUnread().then(({ error }) => error && defaultOnError(error));
    // The new ones come first.
    scrollToPageTop();
  });
  useEffect(() => {
    if (timesCalled > 0) takePress();
  }, [timesCalled]);

  const [beginning, setBeginning] = useState<HTMLElement | null>(null);
  const takeAsRead = useEffectEvent((waitingSince: number) => {
    if (!unreadMarker || askedAt === undefined || findUnread() !== "there") return;
    // By now, the marker may also speak of posts that are not there yet.
    if (Date.now() - waitingSince > longWait) void loadUnread();
    else UnreadMgr.markShown(unreadMarker, askedAt);
  });
  useEffect(() => {
    if (!beginning || !unreadMarker) return undefined;
    const start = Date.now();
    return whenSeen(beginning, () => takeAsRead(start));
  }, [beginning, unreadMarker, askedAt]);
  return { beginningRef: setBeginning, callAgain };
}
