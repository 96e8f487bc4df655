/** The comments that the client knows, and the lists that they stand in. The query cache holds them. */
import type { InfiniteData } from "@tanstack/react-query";
import type { Comment, Id, Iso, ResultPage } from "../api/records";
import { NewsQueryKey, singleCommentKey, singlePostKey } from "../posts/newsQueryKeys";
import { selectPost } from "../posts/postSlice";
import { queryCache } from "../state/queryCache";
import { flattenPages } from "../state/recordQueries";
import { RecordWrites } from "../state/RecordWrites";
import { store } from "../state/store";
import { CommentParentType } from "./commentActions";

type Page = ResultPage<Comment>;
export type CommentParent = Pick<Comment, "parentType" | "parentID">;

export const getKnownComment = (id: Id) => queryCache.getQueryData<Comment>(singleCommentKey(id));
const putComment = (comment: Comment) => void queryCache.setQueryData(singleCommentKey(comment.id), comment);

/** When the comments were written that are known here. */
export const getKnownTimes = (): Iso[] =>
  queryCache
    .getQueriesData<Comment>({ queryKey: [NewsQueryKey.SINGLE_COMMENT] })
    .flatMap(([, comment]) => comment?.created ?? []);

export const commentWrites = new RecordWrites<Comment>({ get: getKnownComment, put: putComment });

const listKey = ({ parentType, parentID }: CommentParent) => [
  parentType === CommentParentType.Post ? NewsQueryKey.POST_COMMENTS_LIST : NewsQueryKey.SUB_COMMENTS_LIST,
  parentID,
];

type PageChange = (comments: Comment[], pageNumber: number) => Comment[];

/** A comment as the server has answered it, with what is newer here. `start`: when it was asked for. */
export function readComment(answered: Comment, start: number): Comment {
  const comment = commentWrites.afterRead(answered, start);
  const held = getKnownComment(comment.id);
  const retranslate = held?.links?.retranslate;
  if (!retranslate || !comment.links?.translate) return comment;
  // Whoever reads a translation goes on reading it.
  const { translate: _done, ...links } = comment.links;
  return { ...comment, text: held.text, links: { ...links, retranslate } };
}

export function storeComments(page: Page, start: number): void {
  for (const comment of page.data ?? []) putComment(readComment(comment, start));
}

/** Whether the first comments of a post show that others have written or deleted some since it was read. */
export function tellsOfOthers(postId: Id, page: Page): boolean {
  const post = selectPost(store.getState(), postId);
  // Its own answer is on the way.
  if (!post || queryCache.isFetching({ queryKey: singlePostKey(postId) }) > 0) return false;
  const list = { parentType: CommentParentType.Post, parentID: postId };
  const [former] = queryCache.getQueryData<InfiniteData<Page>>(listKey(list))?.pages ?? [];
  const count = countIn(page);
  if (former) return count !== countIn(former, getKnownComment);
  return count > (post.comments?.total ?? 0);
}

/** As far as a page tells: all comments, and the replies to those that it holds. Hidden ones do not count. */
const countIn = ({ total, data }: Page, find?: (id: Id) => Comment | undefined) =>
  (data ?? []).reduce((sum, comment) => {
    const { published, comments } = find?.(comment.id) ?? comment;
    return sum + (comments?.total ?? 0) - (published === false ? 1 : 0);
  }, total ?? 0);

export function storeReplies(parentId: Id, page: Page, start: number): void {
  const parent = { ...getKnownComment(parentId), id: parentId, comments: page } as Comment;
  putComment(commentWrites.afterRead(parent, start));
  storeComments(page, start);
}

/** A comment brings its first replies along: they show until the list of them has come. */
export function showFirstReplies({ id, comments }: Comment): void {
  const key = listKey({ parentType: CommentParentType.Comment, parentID: id });
  if (!comments?.data?.length || queryCache.getQueryData(key)) return;
  for (const reply of comments.data) if (!getKnownComment(reply.id)) putComment(reply);
  queryCache.setQueryData<InfiniteData<Page>>(
    key,
    { pages: [comments], pageParams: [null] },
    { updatedAt: 1 },
  );
}

/** Lists begin with their newest comment. */
export function addToList(comment: Comment): void {
  commentWrites.replace(comment);
  changeList(comment, 1, (comments, pageNumber) => (pageNumber === 0 ? [comment, ...comments] : comments));
  // There, comments name their post, which the answer lacks.
  void queryCache.invalidateQueries({ queryKey: [NewsQueryKey.USER_COMMENTS_LIST, comment.authorID] });
}

export function removeFromList(comment: Comment): void {
  const remove: PageChange = (comments) => comments.filter(({ id }) => id !== comment.id);
  changeList(comment, -1, remove);
  queryCache.setQueriesData({ queryKey: [NewsQueryKey.USER_COMMENTS_LIST] }, changePages(remove));
}

/** Settles when the list is up to date, or could not be loaded. An answer that was on its way no longer counts. */
export async function refetchList(parent: CommentParent): Promise<void> {
  const list = { queryKey: listKey(parent) };
  await queryCache.cancelQueries(list);
  await queryCache.refetchQueries(list);
  // What may be done with a comment depends on whether it has replies.
  if (parent.parentType === CommentParentType.Comment) {
    await queryCache.refetchQueries({ queryKey: singleCommentKey(parent.parentID) });
  }
}

function changeList(parent: CommentParent, difference: number, change: PageChange): void {
  queryCache.setQueryData(listKey(parent), changePages(change));
  if (parent.parentType === CommentParentType.Comment) {
    commentWrites.change(parent.parentID, ({ comments }) => ({
      comments: { ...comments, total: Math.max(0, (comments?.total ?? 0) + difference) },
    }));
  }
}

/** Changes what the pages of a list hold, with their totals. */
export const changePages = (change: PageChange) => (list?: InfiniteData<Page>) => {
  if (!list) return undefined;
  const changed = list.pages.map(({ data }, pageNumber) => change(data ?? [], pageNumber));
  const difference = changed.flat().length - (flattenPages(list.pages)?.length ?? 0);
  const pages = list.pages.map(({ total = 0, ...page }, pageNumber) => ({
    ...page,
    total: total + difference,
    data: changed[pageNumber],
  }));
  return { ...list, pages };
};
