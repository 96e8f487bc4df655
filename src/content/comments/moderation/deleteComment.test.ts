/*
 * Checks what a deletion does to two places that have to agree: the cached list of comments and
 * the total that the post carries. Both are filled anew before each test, with two comments listed
 * and five counted. The call to the server is replaced by one that succeeds or refuses, while the
 * store and the query cache are the real ones.
 */
import "../../../ui-kit/html/testDocument";
import { beforeEach, expect, test, vi } from "vitest";
import { HypermediaLinkStore } from "../../../core/api/HypermediaLinkStore";
import type { Comment, Post } from "../../../core/api/records";
import { isCommentReplyable } from "../../../core/comments/commentSlice";
import { NewsQueryKey } from "../../../core/posts/newsQueryKeys";
import { selectPost, updatePost } from "../../../core/posts/postSlice";
import { queryCache } from "../../../core/state/queryCache";
import { store } from "../../../core/state/store";
import { yq } from "../../../core/yq";
import { CommentModel } from "../CommentModel";
import { deleteComment } from "./deleteComment";

const listKey = [NewsQueryKey.POST_COMMENTS_LIST, "p"];
/**
 * Stands directly below the post unless the fields say otherwise: "p" is both its parent and its
 * root.
 */
const comment = (fields: object = {}) =>
  new CommentModel({
    id: "k",
    parentID: "p",
    parentType: "post",
    rootID: "p",
    authorID: "me",
    ...fields,
  } as Comment);
const total = () => selectPost(store.getState(), "p")?.comments?.total;
const listed = () =>
  queryCache.getQueryData<{ pages: { data: unknown[] }[] }>(listKey)?.pages[0]?.data.length;

beforeEach(() => {
  yq._test = true;
  store.dispatch(updatePost({ id: "p", comments: { total: 5 } } as Post));
  queryCache.setQueryData(listKey, { pages: [{ data: [{ id: "k" }, { id: "l" }] }], pageParams: [null] });
});

test("replies go with their comment", async () => {
  vi.spyOn(HypermediaLinkStore, "performActionPromise").mockResolvedValue({});
  await deleteComment(comment({ comments: { total: 2 } }));
  // The list loses one entry of two. The total loses the comment and its two replies: 5 - 1 - 2 =
  // 2.
  expect([listed(), total()]).toEqual([1, 2]);
});

test("a hidden comment has left the count before", async () => {
  vi.spyOn(HypermediaLinkStore, "performActionPromise").mockResolvedValue({});
  await deleteComment(comment({ published: false }));
  // The entry leaves the list, but the total stays at 5, as a hidden comment is not counted in it.
  expect([listed(), total()]).toEqual([1, 5]);
});

test("the form below the replies stays open after the last one", async () => {
  vi.spyOn(HypermediaLinkStore, "performActionPromise").mockResolvedValue({});
  await deleteComment(comment({ parentID: "parent", parentType: "comment" }));
  // A single reply lowers the total by one, from 5 to 4, and its parent can still be answered.
  expect([total(), isCommentReplyable(store.getState(), "parent")]).toEqual([4, true]);
});

test("what the server refuses to delete stays", async () => {
  vi.spyOn(HypermediaLinkStore, "performActionPromise").mockRejectedValue("Link not found");
  await deleteComment(comment());
  // Neither number moves. The rejection is caught inside deleteComment, so awaiting it does not
  // throw here.
  expect([listed(), total()]).toEqual([2, 5]);
});
