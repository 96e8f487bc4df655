/*
 * Follows what one person leaves in a tab through reloads, sign-outs and changes of user. Each
 * `load` imports a new instance of the module that shares only the browser's storage with earlier
 * ones, so it can stand for a reload or for another frame. The `ownDeviceStorage` imported here is
 * likewise a separate instance, and reaches the one under test through `localStorage`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { yq } from "../yq";
import { ownDeviceStorage } from "./ownDeviceStorage";

beforeEach(() => {
  yq._test = true;
  sessionStorage.clear();
  localStorage.clear();
});

/** As after a reload of the app, for whoever is signed in then. */
async function load(userID?: string) {
  vi.resetModules();
  const { ownTabStorage } = await import("./ownTabStorage");
  // Without a user there is no hand-over, and the page belongs to the owner last stored in the
  // tab.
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
  // Anna was not opened in `ownDeviceStorage`, so the hand-over drops her entries at once.
  storage.handTo(next);
  if (!next) storage.set("text", "Hello again");
  expect(storage.get("text")).toBeUndefined();
  expect(sessionStorage.getItem("own")).not.toContain("Hello");
});

test("what somebody leaves waits while others sign in, until its owner signs out", async () => {
  ownDeviceStorage.open("anna");
  const storage = await load("anna");
  storage.set("text", "Hello");
  storage.handTo("ben");
  expect(storage.get("text")).toBeUndefined();
  storage.handTo(undefined);
  storage.handTo("anna");
  expect(storage.get("text")).toBe("Hello");
  storage.handTo("ben");
  // Closing changes only the device's list. Her texts leave the tab with the next hand-over, here
  // the one in `load`.
  ownDeviceStorage.close("anna");
  expect((await load("ben")).get("text")).toBeUndefined();
  expect(sessionStorage.getItem("own")).not.toContain("Hello");
});

test("the frames of a tab leave each other's entries alone, also when they go on with different people", async () => {
  ownDeviceStorage.open("anna");
  const [one, two] = [await load("anna"), await load()];
  one.set("one", 1);
  two.set("two", 2);
  // `one` must read the shared entry again before writing; from its own memory it would overwrite
  // `two`.
  one.set("one", 3);
  expect([two.get("one"), one.get("two")]).toEqual([3, 2]);
  two.handTo("ben");
  // The stored owner is ben by now, but `one` still writes for anna, whose page it is.
  one.set("two", 4);
  expect([one.get("two"), two.get("two")]).toEqual([4, undefined]);
});

test("entries of an older version are found", async () => {
  sessionStorage.setItem("own", JSON.stringify({ owner: "anna", entries: { text: "Hello" } }));
  expect((await load("anna")).get("text")).toBe("Hello");
});

test("a damaged entry is as good as none", async () => {
  sessionStorage.setItem("own", "{");
  expect((await load("anna")).get("text")).toBeUndefined();
});
