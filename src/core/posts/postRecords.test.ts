/*
 * Checks what `storePosts` leaves in the store when an answer meets a translated or a deleted
 * post. The store is shared, so it is emptied before each test and filled with an original and
 * then its translation. The tests read the result back through `selectPost`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { api } from "../api/api";
import type { Post } from "../api/records";
import { startOfRead } from "../state/RecordWrites";
import { store } from "../state/store";
import { storePosts } from "./postRecords";
import { clearPostCache, selectPost } from "./postSlice";
import { deletePost, endTranslation, replacePost } from "./postWrites";

const link = { href: "https://api.example/api/posts/p1" };
const original = {
  id: "p1",
  updated: "1",
  contents: { de_DE: { title: "Neu" } },
  links: { translate: link },
} as unknown as Post;
const translated = {
  ...original,
  contents: { ...original.contents, en_US: { title: "New", translated: true } },
  links: { translate: link, original: link },
};
const shown = () => selectPost(store.getState(), "p1");

beforeEach(() => {
  store.dispatch(clearPostCache());
  storePosts([original]);
  replacePost(translated);
});

test("a refresh leaves the reader with the translation, and closing the post ends it", () => {
  // `updated` is still "1", so the `en_US` text and the `original` link are carried over, while
  // the new `bookmark` link comes from the answer.
  storePosts([{ ...original, links: { translate: link, bookmark: link } }]);
  expect(shown()).toEqual({ ...translated, links: { ...translated.links, bookmark: link } });
  endTranslation("p1");
  expect(shown()).toEqual({ ...original, links: { translate: link, bookmark: link } });
});

test("a refresh that brings nothing new is no new record", () => {
  const before = shown();
  // The clone is equal but another object, so `toBe` passes only if the held record is kept by
  // reference.
  storePosts([structuredClone(original)]);
  expect(shown()).toBe(before);
});

test("a text that has changed is shown as it is", () => {
  const changed = { ...original, updated: "2" };
  // "2" differs from the held "1", so the translation is dropped.
  storePosts([changed]);
  expect(shown()).toEqual(changed);
});

test("a feed that was on its way does not bring a deleted post back", async () => {
  vi.spyOn(api, "deleteArticle").mockReturnValue(Promise.resolve() as never);
  // Asked for before the deletion, answered after it.
  const start = startOfRead();
  await deletePost("p1");
  storePosts([original], start);
  expect(shown()?.deleted).toBe(true);
});
