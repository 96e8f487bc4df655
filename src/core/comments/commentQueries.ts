/** Cached reading of comments and their replies. */
import { useQuery } from "@tanstack/react-query";
import type { Comment } from "../api/records";
import { NEWS_STALE_TIME, NewsQueryKey, singleCommentKey } from "../posts/newsQueryKeys";
import { readPost } from "../posts/postQueries";
import { PostsClient } from "../posts/PostsClient";
import { timed, usePages } from "../state/recordQueries";
import { startOfRead } from "../state/RecordWrites";
import { readComment, storeComments, storeReplies, tellsOfOthers } from "./commentRecords";

const posts = new PostsClient();

/** `isClassic`: on phones with the older navigation, further comments come ten at a time. */
export function usePostComments(postId: string, enabled = true, isClassic = false) {
  return usePages<Comment>({
    key: [NewsQueryKey.POST_COMMENTS_LIST, postId],
    timing: "fetch_post_comments",
    lasts: "opening",
    // `usePages` hands over the signal, so that a request nobody needs any more can be aborted.
    firstPage: (signal) => posts.getPostComments(postId, { limit: 5, signal }),
    nextPage: isClassic
      ? (offset, signal) => posts.getPostComments(postId, { limit: 10, offset, signal })
      : undefined,
    // The comparison has to come before storing, because it counts the former page with the
    // comments known now. With 7 comments and 2 replies before, and 7 and 3 now, 9 differs from 10
    // and the post is read again. Stored first, both sides would give 10. A failed read of the
    // post leaves the comments unaffected.
    onPage: (page, start, isFirst) => {
      // The post counts them, too.
      if (isFirst && tellsOfOthers(postId, page)) readPost(postId).catch(() => undefined);
      storeComments(page, start);
    },
    enabled,
  });
}

export function useCommentReplies(commentId: string) {
  return usePages<Comment>({
    key: [NewsQueryKey.SUB_COMMENTS_LIST, commentId],
    timing: "fetch_comment_comments",
    lasts: "opening",
    firstPage: (signal) => posts.getCommentReplies(commentId, { limit: 5, signal }),
    // Also puts the page into the parent comment, so that its count of replies follows the list.
    onPage: (page, start) => storeReplies(commentId, page, start),
  });
}

/**
 * Without a user nothing is requested: the empty id turns the query off.
 */
export function useUserComments(userId = "") {
  return usePages<Comment>({
    key: [NewsQueryKey.USER_COMMENTS_LIST, userId],
    timing: "fetch_user_comments",
    lasts: "opening",
    firstPage: (signal) => posts.getUserComments(userId, undefined, signal),
    onPage: storeComments,
    enabled: userId !== "",
  });
}

/**
 * Shares its cache entry with the comments that lists store, so one that came with a list is
 * already there.
 */
export function useNewsComment(commentId = "") {
  return useQuery({
    queryKey: singleCommentKey(commentId),
    enabled: commentId !== "",
    staleTime: NEWS_STALE_TIME,
    queryFn: async ({ signal }) => {
      // Taken before the request leaves, so that changes made here while it travels are recognised
      // as newer than the answer.
      const start = startOfRead();
      return readComment(await timed("fetch_comment", posts.getComment(commentId, signal)), start);
    },
  });
}
