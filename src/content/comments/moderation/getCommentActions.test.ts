/*
 * Builds comments from bare links and rights and compares the ids of their menu entries, order
 * included. The user is always "me", so the author's id decides which of the two lists is used.
 */
import "../../../ui-kit/html/testDocument";
import { beforeEach, expect, test, vi } from "vitest";
import type { Comment } from "../../../core/api/records";
import { authMgr } from "../../../core/session/authMgr";
import { commentContextDefaults } from "../CommentContext";
import { CommentModel } from "../CommentModel";
import { getCommentActions } from "./getCommentActions";

beforeEach(() => {
  vi.spyOn(authMgr, "getUserId").mockReturnValue("me");
});

test("on older phones, nobody changes what is hidden", () => {
  const links = { delete: {}, unpublish: {}, publish: {} };
  const comment = { id: "k", authorID: "me", rights: ["MODIFY"], links, published: false };
  const offered = (authorID: string, options: object) =>
    getCommentActions(new CommentModel({ ...comment, authorID } as unknown as Comment), {
      ...commentContextDefaults,
      isClassic: true,
      ...options,
    }).map(({ id }) => id);
  // The author loses "edit" here, because the comment is hidden and the options are classic.
  // Deleting is not affected.
  expect(offered("me", {})).toEqual(["delete"]);
  expect(offered("other", {})).toEqual(["unpublish", "publish", "delete"]);
  // The same comment as above, but "unpublish" and "publish" are not among the offers, so only
  // "delete" is left.
  expect(offered("other", { offers: ["like", "delete"] })).toEqual(["delete"]);
});

// Two links may end in one entry: "remove" and "delete" together give an editor "removeanddelete",
// and for the author "removebyauthor" displaces "delete". Links for moderation add nothing to the
// author's own menu, and a link that belongs to no entry is passed over.
test.each([
  ["me", ["delete"], ["edit", "delete"]],
  ["me", ["delete", "removebyauthor"], ["edit", "removebyauthor"]],
  ["me", ["hideformoderation", "approve", "unpublish", "publish", "remove"], ["edit"]],
  ["other", ["hideformoderation", "remove", "delete"], ["hideformoderation", "removeanddelete"]],
  ["other", ["approve", "remove"], ["approve", "remove"]],
  ["other", ["unpublish", "delete"], ["unpublish", "delete"]],
  ["other", ["translate"], []],
])("a comment by %s with the links %j offers %j", (authorID, links, offered) => {
  const comment = {
    id: "k",
    authorID,
    rights: ["MODIFY"],
    links: Object.fromEntries(links.map((l) => [l, {}])),
  };
  const actions = getCommentActions(new CommentModel(comment as unknown as Comment));
  expect(actions.map(({ id }) => id)).toEqual(offered);
});
