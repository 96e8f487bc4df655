import { beforeEach, expect, test, vi } from "vitest";

beforeEach(() => sessionStorage.clear());

/** As after a reload of the app, for whoever is signed in then. */
async function load(userID?: string) {
  vi.resetModules();
  const { ownTabStorage } = await import("./ownTabStorage");
  if (userID) ownTabStorage.handTo(userID);
  return ownTabStorage;
}

test("what somebody leaves outlives a reload and the end of the session", async () => {
  (await load("anna")).set("text", "Hello");
  expect((await load()).get("text")).toBe("Hello");
  expect((await load("anna")).get("text")).toBe("Hello");
});

test.each([
  ["somebody else signs in", "ben"],
  ["its owner signs out", undefined],
])("nothing stays in the tab when %s", async (_when, next) => {
  const storage = await load("anna");
  storage.set("text", "Hello");
  storage.handTo(next);
  if (!next) storage.set("text", "Hello again");
  expect(storage.get("text")).toBeUndefined();
  expect(sessionStorage.getItem("own")).not.toContain("Hello");
});

test("a damaged entry is as good as none", async () => {
  sessionStorage.setItem("own", "{");
  expect((await load("anna")).get("text")).toBeUndefined();
});
