/** The people behind a count: who likes a post or a comment, who has confirmed to have read a post. */
import { useQuery } from "@tanstack/react-query";
import type { Id, ResultPage, UserRecord } from "../api/records";
import type { Query } from "../api/RequestBuilder";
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
  return useListByPosition({
    key: ["reactions", type, id],
    limit: 20,
    gcTime: 0,
    load: (page, signal) => loadReactions(type, id, { ...page }, signal),
  });
}

/** How many there are, and the latest of them. */
export const useFirstReactions = (type: ReactionType, id: Id) =>
  useQuery({
    queryKey: ["reactions", type, id, "first"],
    gcTime: 0,
    queryFn: ({ signal }) => loadReactions(type, id, { limit: 3 }, signal),
  });

async function loadReactions(
  type: ReactionType,
  id: Id,
  query: Query,
  signal: AbortSignal,
): Promise<ResultPage<{ user?: UserRecord }>> {
  const page = await posts[calls[type]](id, query, signal);
  if (!Array.isArray(page.data)) throw new TypeError("The answer holds no list");
  for (const { user } of page.data) if (user) storeUser(user);
  return page;
}
