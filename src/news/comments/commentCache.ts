/** Writes what the server has accepted to where lists and comments read it, so that it shows at once. */
import type { InfiniteData } from "@tanstack/react-query";
import type { Comment, Id, ResultPage } from "../../core/api/records";
import { NewsQueryKey, singleCommentKey } from "../../core/state/newsQueryKeys";
import { queryCache } from "../../core/state/queryCache";
import { CommentParentType } from "../models/commentActions";

type Page = ResultPage<Comment>;
type Parent = Pick<Comment, "parentType" | "parentID">;

const listKey = ({ parentType, parentID }: Parent) => [
  parentType === CommentParentType.Post ? NewsQueryKey.POST_COMMENTS_LIST : NewsQueryKey.SUB_COMMENTS_LIST,
  parentID,
];

export function storeComment(comment: Comment): void {
  queryCache.setQueryData(singleCommentKey(comment.id), comment);
}

/** Changes a comment that is there already. */
export function changeComment(id: Id, change: (comment: Comment) => Partial<Comment>): void {
  queryCache.setQueryData(
    singleCommentKey(id),
    (comment?: Comment) => comment && { ...comment, ...change(comment) },
  );
}

/** Lists begin with their newest comment. */
export function addToList(comment: Comment): void {
  storeComment(comment);
  changeList(comment, 1, (comments, pageNumber) => (pageNumber === 0 ? [comment, ...comments] : comments));
}

export function removeFromList(comment: Comment): void {
  changeList(comment, -1, (comments) => comments.filter(({ id }) => id !== comment.id));
}

/** Settles when the list is up to date, or could not be loaded. */
export async function refetchList(parent: Parent): Promise<void> {
  await queryCache.refetchQueries({ queryKey: listKey(parent) });
  // What may be done with a comment depends on whether it has replies.
  if (parent.parentType === CommentParentType.Comment) {
    await queryCache.refetchQueries({ queryKey: singleCommentKey(parent.parentID) });
  }
}

/** A comment brings its first replies along: they show until the list of them has come. */
export function showFirstReplies({ id, comments }: Comment): void {
  const key = listKey({ parentType: CommentParentType.Comment, parentID: id });
  if (!comments?.data?.length || queryCache.getQueryData(key)) return;
  for (const reply of comments.data) {
    if (!queryCache.getQueryData(singleCommentKey(reply.id))) storeComment(reply);
  }
  queryCache.setQueryData<InfiniteData<Page>>(
    key,
    { pages: [comments], pageParams: [null] },
    { updatedAt: 1 },
  );
}

function changeList(
  parent: Parent,
  difference: number,
  change: (comments: Comment[], pageNumber: number) => Comment[],
): void {
  const count = (total = 0) => Math.max(0, total + difference);
  queryCache.setQueryData(listKey(parent), (list?: InfiniteData<Page>) => {
    const pages = list?.pages.map((page, pageNumber) => ({
      ...page,
      total: count(page.total),
      data: change(page.data ?? [], pageNumber),
    }));
    return list && pages && { ...list, pages };
  });
  if (parent.parentType === CommentParentType.Comment) {
    changeComment(parent.parentID, ({ comments }) => ({
      comments: { ...comments, total: count(comments?.total) },
    }));
  }
}
