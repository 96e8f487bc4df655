/** Names of the cached news answers, and how long they count as fresh. */
export const NewsQueryKey = {
  SINGLE_POST: "news/posts",
  SINGLE_COMMENT: "news/comments",
  POST_COMMENTS_LIST: "news/comments/post",
  SUB_COMMENTS_LIST: "news/comments/comment",
  USER_COMMENTS_LIST: "news/comments/user",
  CHANNEL_POST_LIST: "news/posts/channel",
  DASHBOARD: "news/dashboard",
  RECENT: "news/recent",
  STATS: "news/stats",
} as const;

export const NEWS_STALE_TIME = 300_000;
export const STATS_STALE_TIME = 120_000;

export const singlePostKey = (id: string) => [NewsQueryKey.SINGLE_POST, id] as const;
export const singleCommentKey = (id: string) => [NewsQueryKey.SINGLE_COMMENT, id] as const;
