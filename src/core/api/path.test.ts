/*
 * Checks that `path` encodes separators inside a value and throws for values that encoding would
 * leave as empty or dot segments.
 */
import { expect, test } from "vitest";
import { path } from "./path";

test("a value stays one segment whatever it holds", () => {
  expect(path`/api/users/${"a/b?c#d;e"}/comments`).toBe("/api/users/a%2Fb%3Fc%23d%3Be/comments");
  expect(path`/api/posts/${7}`).toBe("/api/posts/7");
});

test.each(["", ".", ".."])("%j is refused", (value) => {
  expect(() => path`/api/users/${value}`).toThrow("Not a path segment");
});
