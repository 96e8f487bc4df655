/*
 * Runs the write queue against a holder with a single record, `held`, which each `put` replaces,
 * so a test can read from it what a view would show. Two tests send writes that overlap on one
 * field, while the third mixes a write with reads. The order of calls matters there, because
 * `startOfRead` hands out rising step numbers.
 */
import { beforeEach, expect, test } from "vitest";
import { RecordWrites, startOfRead } from "./RecordWrites";

interface Item {
  id: string;
  title: string;
  liked?: boolean;
}

let held: Item;
let writes: RecordWrites<Item>;

beforeEach(() => {
  held = { id: "a", title: "Old", liked: false };
  writes = new RecordWrites<Item>({ get: () => held, put: (item) => void (held = item) });
});

test("fast toggles go out in their order, and the last one shows", async () => {
  const sent: boolean[] = [];
  const shown: (boolean | undefined)[] = [];
  const toggle = (liked: boolean) =>
    writes.send("a", "liked", liked, async () => {
      shown.push(held.liked);
      // The first request takes longest.
      await new Promise((resolve) => setTimeout(resolve, liked ? 5 : 0));
      sent.push(liked);
      return liked;
    });
  // All four calls show their expected value before the first request starts, so each request
  // already finds the last one, false.
  await Promise.all([toggle(true), toggle(false), toggle(true), toggle(false)]);
  expect(sent).toEqual([true, false, true, false]);
  expect(shown).toEqual([false, false, false, false]);
  expect(held.liked).toBe(false);
});

test("after failures a field is as the server has said last", async () => {
  const fail = () => Promise.reject(new Error("No connection"));
  const results = await Promise.allSettled([
    writes.send("a", "liked", true, () => Promise.resolve(true)),
    writes.send("a", "liked", false, fail),
  ]);
  expect(results.map(({ status }) => status)).toEqual(["fulfilled", "rejected"]);
  // The failed write leaves the confirmed value at true, and the end of the queue shows that.
  expect(held.liked).toBe(true);
});

test("an answer that was asked for before a write changes only what was not written", async () => {
  const start = startOfRead();
  const writing = writes.send("a", "liked", true, () => Promise.resolve(true));
  const stale = { id: "a", title: "New", liked: false };
  expect(writes.afterRead(stale, start)).toEqual({ id: "a", title: "New", liked: true });
  expect(writes.afterRead(stale, startOfRead()).liked).toBe(true);
  await writing;
  expect(writes.afterRead(stale, start).liked).toBe(true);
  // With nothing newer than the read, the very same object comes back.
  expect(writes.afterRead(stale, startOfRead())).toBe(stale);
});
