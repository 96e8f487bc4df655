/*
 * Wraps plain records in CommentModel and checks what comes out: who may reply, edit or like, and
 * which markup survives in the content. The reader is fixed as "me", and the flags are emptied
 * before each test, so the mentions branch of the content runs only where a test deploys its flag.
 */
import "../../ui-kit/html/testDocument";
import { beforeEach, expect, test, vi } from "vitest";
import type { Comment } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { extendSanitizationRules } from "../../ui-kit/html/sanitize";
import { yq } from "../../core/yq";
import { CommentModel } from "./CommentModel";

/**
 * By default the reader's own comment on a post; the fields given replace these values.
 */
const comment = (fields: Partial<Comment> = {}) =>
  new CommentModel({ id: "k1", parentType: "post", authorID: "me", text: "Hi", ...fields } as Comment);

beforeEach(() => {
  yq._test = true;
  FlagMgr.reset();
  FlagMgr.setDeployedFlags([]);
  vi.spyOn(authMgr, "getUserId").mockReturnValue("me");
});

// The foreign reply carries the same rights as the first comment, so its refusals come from
// parentType and authorID alone.
test("replies are not answered again, and nobody edits what others wrote", () => {
  const open = { comments: { total: 0, rights: ["CREATE" as const] }, rights: ["MODIFY" as const] };
  expect([comment(open).allowsReplies, comment(open).allowsEditing]).toEqual([true, true]);
  const foreignReply = comment({ ...open, parentType: "comment", authorID: "other" });
  expect([foreignReply.allowsReplies, foreignReply.allowsEditing]).toEqual([false, false]);
});

test("a comment without a record of likes cannot be liked", () => {
  const likes = ({ allowsLikes, isLiked, likeCount }: CommentModel) => [allowsLikes, isLiked, likeCount];
  expect(likes(comment())).toEqual([false, false, 0]);
  expect(likes(comment({ likes: { total: 0, isLiked: false } }))).toEqual([true, false, 0]);
});

test("addresses become links, markup stays text", () => {
  const { content } = comment({ text: "See www.zavik.example <img src=x onerror=alert(1)>" });
  expect(content).toContain(`href="http://www.zavik.example"`);
  expect(content).not.toContain("<img");
  expect(comment({ text: "" }).content).toBe("&nbsp;");
});

// Once the inline block is unwrapped, the text reads like an address. It must stay text, since
// this branch never calls parseURLs.
test("with mentions, links come from the stored text only", () => {
  FlagMgr.setDeployedFlags([FeatureFlag.MENTIONS_POC]);
  const text = `<a href="/profile/u1" class="splash" id="wrapper" onclick="alert(1)">Anna</a> <button-block>www</button-block>.zavik.example`;
  extendSanitizationRules({ elements: ["button-block"] });
  expect(comment({ text }).content).toBe(`<a href="/profile/u1">Anna</a> www.zavik.example`);
});
