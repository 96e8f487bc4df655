/*
 * Pins down how `Deferred` and `when` behave: callbacks run synchronously while a chain can also
 * be awaited, failures travel along a chain, and errors thrown in callbacks reach `reportError`.
 * Several tests collect calls in arrays, so the order of events is checked together with the
 * values.
 */
import { expect, test, vi } from "vitest";
import { Deferred, when } from "./deferred";

test("callbacks run at once, in order, with every value", () => {
  const deferred = new Deferred<number>();
  const calls: unknown[] = [];
  deferred.done((value, second: string) => calls.push(value, second)).always(() => calls.push("always"));
  deferred.resolve(1, "a");
  deferred.done((value) => calls.push(value)).fail(() => calls.push("never"));
  // The last 1 comes from the callback added after `resolve`, which runs at once.
  expect(calls).toEqual([1, "a", "always", 1]);
  expect(deferred.state()).toBe("resolved");
  deferred.reject(new Error("too late"));
  expect(deferred.state()).toBe("resolved");
});

test("it can be awaited", async () => {
  expect(await new Deferred<number>().resolve(5).promise()).toBe(5);
  await expect(Promise.resolve(new Deferred().reject("no"))).rejects.toBe("no");
});

test("a chain waits for what a continuation answers", async () => {
  const later = new Deferred<string>();
  const chain = new Deferred<number>().resolve(1).then(() => later);
  expect(chain.state()).toBe("pending");
  later.resolve("two");
  // No await stands between, so the chain has to follow `later` within the `resolve` call itself.
  expect(chain.state()).toBe("resolved");
  expect(await chain.then((text) => text.length)).toBe(3);
});

test("a failed chain stays failed unless its continuation answers a success", () => {
  const failed = new Deferred<string, string>().reject("down", { call: 1 });
  const seen: unknown[] = [];
  failed.then(null, (error) => `${error}!`).fail((error) => seen.push(error));
  failed.then().fail((error, call: { call: number }) => seen.push(error, call));
  failed.then(null, () => undefined).fail((error) => seen.push(error));
  failed.then(null, () => new Deferred<string>().resolve("again")).done((value) => seen.push(value));
  // A plain text from the failure handler replaces the error but the chain stays failed; undefined
  // keeps "down", and the resolved Deferred turns it into a success. `then()` without handlers
  // passes both arguments on.
  expect(seen).toEqual(["down!", "down", { call: 1 }, "down", "again"]);
});

test("a callback that throws is reported and stops nobody", () => {
  const report = vi.fn();
  vi.stubGlobal("reportError", report);
  const other = vi.fn();
  const error = new Error("in a callback");
  new Deferred()
    .done(() => {
      throw error;
    })
    .done(other)
    .resolve();
  expect(report).toHaveBeenCalledWith(error);
  expect(other).toHaveBeenCalled();
});

test("a continuation that throws fails the chain, and is reported when nobody listens", () => {
  vi.useFakeTimers();
  const report = vi.fn();
  vi.stubGlobal("reportError", report);
  const fail = (text: string) => () => {
    throw new Error(text);
  };
  const heard = vi.fn();
  new Deferred().resolve().then(fail("heard")).fail(heard);
  // A `done` callback does not count as listening for the failure, so this error is the one
  // reported. `heard` is called by the other two chains.
  new Deferred().resolve().then(fail("unheard")).done(heard);
  new Deferred().resolve().then(fail("continued")).then(null, heard);
  vi.runAllTimers();
  vi.useRealTimers();
  expect(heard).toHaveBeenCalledTimes(2);
  expect(report.mock.calls.map(([error]) => (error as Error).message)).toEqual(["unheard"]);
});

test("joined results arrive together, or fail with the first failure", async () => {
  const slow = new Deferred<string>();
  const seen: unknown[] = [];
  when(slow, 2, Promise.resolve(3)).done((first, second: number, third: number) =>
    seen.push(first, second, third),
  );
  // `slow` is still pending here, so the failure has to arrive without waiting for it.
  when(slow, new Deferred().reject("no")).fail((error) => seen.push(error));
  when().done(() => seen.push("nothing to wait for"));
  slow.resolve("one");
  // A native promise hands over its value asynchronously, hence the waiting.
  await vi.waitFor(() => expect(seen).toEqual(["no", "nothing to wait for", "one", 2, 3]));
});
