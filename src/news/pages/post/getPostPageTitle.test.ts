/*
 * Checks which translation keys the titles of post pages are built from, and how label and title
 * are joined. The translations are replaced before each test so that a key comes back as itself
 * and the separator as ": ", which makes the chosen key readable in the result.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { Post } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { getExpectedTitle, getPostPageTitle } from "./getPostPageTitle";

/**
 * Stored titles may hold HTML entities; the rows below expect them decoded.
 */
const contents = { en_US: { title: "A &amp; B" } };

beforeEach(() => {
  vi.spyOn(i18n, "get").mockImplementation((key: string) => (key.endsWith("separator") ? ": " : key));
});

// The third row takes its kind from the channel, as the post has none. An update shows its label
// without the title.
test.each([
  [{ contentType: "articles", contents }, "post.title.article: A & B"],
  [{ contentType: "updates", contents }, "post.title.update"],
  [{ channel: { contentType: "pictures" }, contents }, "post.title.picture: A & B"],
  [{ contents }, "A & B"],
  [{ deleted: true }, ""],
])("the page of %j is called %s", (fields, title) => {
  expect(getPostPageTitle({ id: "1", ...fields } as unknown as Post)).toBe(title);
});

test("a post that is still on its way is called by its address", () => {
  expect(["update", "post", "collection"].map((type) => getExpectedTitle(type))).toEqual([
    "post.title.update",
    "post.title.post",
    "post.title.post",
  ]);
});
