/** The people behind a count: who likes a post or a comment, who has confirmed to have read a post. */
import type { Id, UserRecord } from "../api/records";
import { PostsClient } from "../posts/PostsClient";
import { useListByPosition } from "../state/recordQueries";
import { storeUser } from "./userRecords";

const posts = new PostsClient();

const calls = {
  likes: "getPostLikes",
  commentLikes: "getCommentLikes",
  acknowledges: "getPostAcknowledgements",
} as const;

export type ReactionType = keyof typeof calls;

export const isReactionType = (type: unknown): type is ReactionType =>
  typeof type === "string" && Object.hasOwn(calls, type);

/** `id`: of the post or the comment. An entry without user stands for an account that is gone. */
export function useReactions(type: ReactionType, id: Id) {
  return useListByPosition<{ user?: UserRecord }>({
    key: ["reactions", type, id],
    limit: 20,
    gcTime: 0,
    load: async (page, signal) => {
      const answer = await posts[calls[type]](id, { ...page }, signal);
      for (const { user } of answer.data ?? []) if (user) storeUser(user);
      return answer;
    },
  });
}
