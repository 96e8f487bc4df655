/** Values that channel and entity records carry. */
export const MediaLayout = { Small: "small", Big: "big", BigFirst: "big-first" } as const;
export type MediaLayout = (typeof MediaLayout)[keyof typeof MediaLayout];

/** Also the type segment of a channel archive's address. */
export const ChannelContentType = { Articles: "articles", Pictures: "pictures", Updates: "updates" } as const;
export type ChannelContentType = (typeof ChannelContentType)[keyof typeof ChannelContentType];

export const Rights = {
  ACCESS_ADMIN: "ACCESS_ADMIN",
  ALTER_ICON: "ALTER_ICON",
  CONTRIBUTE: "CONTRIBUTE",
  MANAGE_CONTENT: "CONTENT",
  MODIFY: "MODIFY",
  CREATE: "CREATE",
  DELETE: "DELETE",
  TRANSFER_OWNERSHIP: "TRANSFER_OWNERSHIP",
  CONTENT: "CONTENT",
  CREATE_COMMENT: "CREATE",
} as const;
