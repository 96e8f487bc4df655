/*
 * Runs the storage against the test environment's `localStorage` and `sessionStorage`, with a
 * freshly imported module for each test. That matters because the module remembers whether storage
 * is available and which entries found no room. Loading it again within a test drops this memory
 * but leaves the browser's storage, which is how a reload is played through. Tests that provoke
 * the storage warning use fake timers, so its 300 ms timer does not fire.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { yq } from "../yq";

const prefix = "http://localhost__";
let PrefixedStorage: typeof import("./PrefixedStorage").PrefixedStorage;

beforeEach(load);

/** As after a reload of the app. */
async function load(): Promise<void> {
  yq._test = true;
  vi.resetModules();
  ({ PrefixedStorage } = await import("./PrefixedStorage"));
}

afterEach(() => {
  yq.publicMode = false;
  localStorage.clear();
  sessionStorage.clear();
});

function refuseWrites(): void {
  const refusing = new Proxy(localStorage, {
    get(storage, property) {
      // `expect.fail` throws, as a full storage does. The code under test catches it, so it shows
      // up as a refused write and not as a failed test.
      if (property === "setItem") return () => expect.fail("no room");
      const member: unknown = Reflect.get(storage, property);
      // Storage methods need the real storage as `this`; called on the proxy they would throw.
      // Reading and removing therefore go on working.
      return typeof member === "function" ? (member.bind(storage) as unknown) : member;
    },
  });
  vi.stubGlobal("localStorage", refusing);
}

test("values come back as they were, null removes", () => {
  PrefixedStorage.setItem("shown", false);
  expect(localStorage.getItem(`${prefix}shown`)).toBe("false");
  // The stored false must win over the default true: only a missing or unreadable entry gives way
  // to the default.
  expect(PrefixedStorage.getItem("shown", true)).toBe(false);
  PrefixedStorage.setItem("shown", null);
  expect(PrefixedStorage.getItem("shown", true)).toBe(true);
  localStorage.setItem(`${prefix}empty`, "");
  expect(PrefixedStorage.getItem("empty", 5)).toBe(5);
  localStorage.setItem(`${prefix}damaged`, '{"sessionID":"a');
  // Cut-off JSON cannot be parsed, so the default 5 is returned instead of an error.
  expect(PrefixedStorage.getItem("damaged", 5)).toBe(5);
  PrefixedStorage.setItem("bare", 1, true);
  expect(localStorage.getItem("bare")).toBe("1");
});

test("a simulated public area writes nothing", () => {
  yq.publicMode = true;
  PrefixedStorage.setItem("a", 1);
  expect(localStorage.length).toBe(0);
});

test("a full storage keeps what was there, and the user is warned", () => {
  vi.useFakeTimers();
  localStorage.setItem(`${prefix}a`, "1");
  refuseWrites();
  expect(() => PrefixedStorage.setItem("a", 2)).not.toThrow();
  expect(localStorage.getItem(`${prefix}a`)).toBe("1");
  // The one timer is the pending warning. The trial write fails, but an entry exists, so the
  // storage counts as full and stays readable.
  expect(vi.getTimerCount()).toBe(1);
  vi.useRealTimers();
});

test("what finds no room on the device lasts as long as the tab, until it is removed", async () => {
  vi.useFakeTimers();
  localStorage.setItem(`${prefix}a`, "1");
  refuseWrites();
  PrefixedStorage.setItem("a", 2);
  PrefixedStorage.setItem("b", "new");
  await load();
  expect([PrefixedStorage.getItem("a"), PrefixedStorage.getItem("b")]).toEqual([2, "new"]);
  // Removing needs no room, so it succeeds on the device and also drops the tab's entry for `a`.
  PrefixedStorage.setItem("a");
  // `b` exists only among the tab's entries, so clearing has to go through those as well as the
  // device's keys.
  PrefixedStorage.clear();
  await load();
  expect([PrefixedStorage.getItem("a"), PrefixedStorage.getItem("b")]).toEqual([null, null]);
  expect(JSON.stringify(sessionStorage)).not.toContain("new");
  vi.useRealTimers();
});

test("what another tab stores or removes later counts here, too", () => {
  vi.useFakeTimers();
  localStorage.setItem(`${prefix}a`, "1");
  localStorage.setItem(`${prefix}b`, "1");
  refuseWrites();
  for (const key of ["a", "b", "c"]) PrefixedStorage.setItem(key, 2);
  vi.unstubAllGlobals();
  for (const key of ["a", "c"]) localStorage.setItem(prefix + key, "3");
  localStorage.removeItem(`${prefix}b`);
  // Each tab entry remembers what the device held when the write failed: "1", "1" and null. The
  // device now holds "3", null and "3", so none of them matches and the device's state counts.
  expect(["a", "b", "c"].map((key) => PrefixedStorage.getItem(key))).toEqual([3, null, 3]);
  vi.useRealTimers();
});

test("without storage, reads answer null and nothing fails", () => {
  vi.useFakeTimers();
  refuseWrites();
  // Null and not 5: nothing can be written and no entry is there, so storage counts as missing,
  // and the default does not apply to that.
  expect(PrefixedStorage.getItem("a", 5)).toBeNull();
  expect(PrefixedStorage.getKeys("a")).toEqual([]);
  PrefixedStorage.setItem("a", 1);
  PrefixedStorage.clear();
  vi.useRealTimers();
});

test("entries move with the backend's address", () => {
  localStorage.setItem("http://local__sessionInfo", '{"sessionID":"S"}');
  localStorage.setItem("http://local__seen", "false");
  localStorage.setItem("http://local__foreign", "no json");
  localStorage.setItem(`${prefix}own`, "1");
  PrefixedStorage.changePrefix("http://local");
  expect(Object.fromEntries(Object.entries(localStorage))).toEqual({
    "http://local__foreign": "no json",
    [`${prefix}sessionInfo`]: '{"sessionID":"S"}',
    [`${prefix}seen`]: "false",
    [`${prefix}own`]: "1",
  });
});

test("an entry that finds no room stays at the former address", () => {
  localStorage.setItem("http://old__a", "1");
  // The first use tries the storage and remembers the result. Doing this while writes still work
  // keeps the later refusal from setting off a warning.
  PrefixedStorage.getItem("a");
  refuseWrites();
  PrefixedStorage.changePrefix("http://old");
  expect(localStorage.getItem("http://old__a")).toBe("1");
});

test("clearing leaves the device's own entries and those of others", () => {
  for (const key of [`${prefix}a`, `${prefix}vorne_ID`, "http://other__a", "bare"])
    localStorage.setItem(key, "1");
  PrefixedStorage.clear();
  // Sorted on both sides, as the order of storage keys is not something to rely on.
  expect(PrefixedStorage.getKeys(/./).sort()).toEqual(
    ["bare", "http://other__a", `${prefix}vorne_ID`].sort(),
  );
});
