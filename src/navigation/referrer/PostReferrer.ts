/** The places from which people open a post, as the usage reports name them. */
export const PostReferrer = {
  ARCHIVE: "archive",
  BOOKMARKS: "bookmark",
  COMMENTS: "comments",
  CONTENT_WIDGET: "contentWidget",
  DEFAULT: "initial",
  EMAIL: "email",
  QUORAVEL: "quoravel",
  FEED: "feed",
  FEED_WIDGET: "feedWidget",
  NEWSLETTER: "newsletter",
  NC: "notificationCenter",
  POST: "post",
  PROFILE: "profile",
  PUSH: "push",
  RELATED: "post-related",
  SEARCH: "search",
  STAGE_WIDGET: "stageWidget",
  VIDEO: "videoPreview",
} as const;
export type PostReferrer = (typeof PostReferrer)[keyof typeof PostReferrer];
