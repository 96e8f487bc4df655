/** The posts that the reader keeps, the latest bookmark first. */
import { useEffect, useEffectEvent } from "react";
import type { Bookmark } from "../api/records";
import { App } from "../config/App";
import { cacheMgr } from "../state/cacheMgr";
import { queryCache } from "../state/queryCache";
import { useListByPosition } from "../state/recordQueries";
import { startOfRead } from "../state/RecordWrites";
import { storePosts } from "./postRecords";
import { PostsClient } from "./PostsClient";

const client = new PostsClient();
const key = ["news/bookmarks"];

/** Stays right when a post is changed, deleted or no longer kept. */
export function useBookmarks() {
  const bookmarks = useListByPosition<Bookmark>({
    key,
    limit: App.isMobile ? 15 : 25,
    load: async (page, signal) => {
      // Taken before the request goes out, so that a post changed or deleted while the answer is
      // on its way is not overwritten by it.
      const start = startOfRead();
      const answer = await client.getBookmarks(page, signal);
      const data = answer.data ?? [];
      // A bookmark without a target adds no post here, yet stays in the list.
      storePosts(
        data.flatMap(({ target }) => target ?? []),
        start,
      );
      return { ...answer, data };
    },
  });
  // Lets the effect below subscribe once, with empty dependencies, and still call the `refetch` of
  // the latest render.
  const reload = useEffectEvent(() => void bookmarks.refetch());
  useEffect(() => {
    const onPostsChanged = () => reload();
    cacheMgr.on("postsChanged", onPostsChanged);
    return () => void cacheMgr.off("postsChanged", onPostsChanged);
  }, []);
  return bookmarks;
}

/**
 * Matches by the start of the key, and a refetch that fails does not reject this promise.
 */
export const reloadBookmarks = (): Promise<void> => queryCache.refetchQueries({ queryKey: key });
