/** Where posts and comments live below "/api/": a post's comments under "articles", all else under "posts". */
import { path } from "./path";
import type { Id } from "./records";

export const newsPaths = {
  channelPosts: (channelId: Id) => path`channels/${channelId}/articles`,
  post: (id: Id) => path`posts/${id}`,
  postLikes: (id: Id) => path`posts/${id}/likes`,
  postAcknowledgements: (id: Id) => path`posts/${id}/acknowledgements`,
  postComments: (id: Id) => path`articles/${id}/comments`,
  comment: (id: Id) => path`comments/${id}`,
  commentLikes: (id: Id) => path`comments/${id}/likes`,
  commentReplies: (id: Id) => path`comments/${id}/comments`,
  userComments: (userId: Id) => path`users/${userId}/comments`,
};
