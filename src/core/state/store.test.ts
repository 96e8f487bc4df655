/*
 * Dispatches slice actions to the real store and reads the outcome back through selectors, so
 * reducers and middleware are exercised together. The store is a single module-level object that
 * all tests here share; emptying the post cache before each one keeps posts from leaking between
 * them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { Post } from "../api/records";
import { isCommentEditable, setCommentEditable } from "../comments/commentSlice";
import {
  addPostComment,
  clearPostCache,
  removePostComments,
  resetPostTranslation,
  selectPost,
  updatePost,
  updatePostLikes,
} from "../posts/postSlice";
import type { QueryCache } from "./queryCache";
import { store } from "./store";

const post = (fields: Partial<Post> = {}) => ({ id: "p1", contents: {}, ...fields }) as Post;
const current = () => selectPost(store.getState(), "p1");

beforeEach(() => {
  store.dispatch(clearPostCache());
});

test.each([
  ["likes of a post that is not held", updatePostLikes("p1", { total: 1, isLiked: true })],
  ["a record without id", updatePost({ contents: {} })],
  ["a translation that is not shown", resetPostTranslation("p1")],
])("%s leaves the state as it is", (_case, action) => {
  // Compared by identity, not by content: an equal copy would fail here, and would make components
  // that select this state render again.
  const before = store.getState().post;
  store.dispatch(action);
  expect(store.getState().post).toBe(before);
});

test("the comment count follows, never below zero, and reaches the cached answer", () => {
  const cache = { setQueryData: vi.fn() } as unknown as QueryCache;
  store.dispatch(updatePost(post({ comments: { total: 1, rights: ["CREATE"] } })));
  store.dispatch(addPostComment({ id: "p1" }, cache));
  expect(current()?.comments).toEqual({ total: 2, rights: ["CREATE"] });
  // The middleware writes to the cache after the reducer has run, so the post it hands over
  // already counts 2 comments.
  expect(cache.setQueryData).toHaveBeenCalledWith(["news/posts", "p1"], current());
  // Removing 5 from 2 would give -3; the count stops at 0. No cache is passed this time, which the
  // middleware accepts.
  store.dispatch(removePostComments({ id: "p1" }, 5));
  expect(current()?.comments?.total).toBe(0);
});

test("resetting a translation drops machine-translated texts and the way back to the original", () => {
  const original = { href: "https://api.example/api/posts/p1" };
  const translated = post({
    contents: { de_DE: { title: "Neu" }, en_US: { title: "New", translated: true } },
    links: { original, like: original },
  });
  store.dispatch(updatePost(translated));
  store.dispatch(resetPostTranslation("p1"));
  expect(Object.keys(current()?.contents ?? {})).toEqual(["de_DE"]);
  expect(current()?.links).toEqual({ like: original });
  // The object that was dispatched must keep both languages. The store runs with `immutableCheck`
  // off, so a reducer that changed it in place would go unnoticed without this line.
  expect(Object.keys(translated.contents)).toHaveLength(2);
});

test("one comment at most is being edited", () => {
  store.dispatch(setCommentEditable("a", true));
  store.dispatch(setCommentEditable("b", true));
  expect([isCommentEditable(store.getState(), "a"), isCommentEditable(store.getState(), "b")]).toEqual([
    false,
    true,
  ]);
  store.dispatch(setCommentEditable("b", false));
  // With nothing being edited, a missing id must not count as a match.
  expect(isCommentEditable(store.getState(), undefined)).toBe(false);
});
