/*
 * Runs the drafts against the real session storage, with the modules loaded afresh for a given
 * user. What survives such a load can only have come from storage, not from memory.
 */
import { afterEach, expect, test, vi } from "vitest";

afterEach(() => sessionStorage.clear());

/** As after a reload of the app. */
async function load(userID: string) {
  // Clears the module cache, so the spy must be set on the newly imported authMgr, before
  // commentDrafts is imported.
  vi.resetModules();
  const { authMgr } = await import("../../../core/session/authMgr");
  vi.spyOn(authMgr, "getUserId").mockReturnValue(userID);
  return (await import("./commentDrafts")).commentDrafts;
}

test("a draft outlives a reload, and nobody else sees it", async () => {
  (await load("anna")).keep("post/1", { text: "Hello" });
  expect((await load("anna")).get("post/1")).toEqual({ text: "Hello" });
  const others = await load("ben");
  expect(others.get("post/1")).toBeUndefined();
  others.keep("post/2", { text: "Hi" });
  // Once Ben has kept a draft, Anna's is gone for herself too.
  expect((await load("anna")).get("post/1")).toBeUndefined();
});

test("only drafts with words or a picture are kept", async () => {
  const drafts = await load("anna");
  drafts.keep("post/1", { text: "", image: { original: { url: "a.jpg" } } });
  drafts.keep("post/2", { text: "Hello" });
  // Keeping blank text removes the "Hello" stored under the same key.
  drafts.keep("post/2", { text: " \n" });
  expect([drafts.get("post/1")?.text, drafts.get("post/2")]).toEqual(["", undefined]);
});
