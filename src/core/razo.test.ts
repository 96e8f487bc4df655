/*
 * Runs `razo` against the real global object tree and real timers: how `deploy` treats ids, and
 * how `loadJS` waits for initialisation and passes failures on. The growl adapter and `fetch` are
 * replaced for the failing loads, so that notices can be counted without a network.
 */
import { expect, test, vi } from "vitest";
import { setGrowlAdapter } from "./adapters/growl";
import { Deferred } from "./deferred";
import { razo } from "./razo";

const tree = globalThis as unknown as { legacy: Record<string, Record<string, unknown>> };

test("the first value of an id stays, later ones reach only their caller", () => {
  const first = razo.deploy("legacy.ui.login", () => ({ version: 1 }));
  const second = razo.deploy("legacy.ui.login", () => ({ version: 2 }));
  expect(second.version).toBe(2);
  expect(tree.legacy["ui"]?.["login"]).toBe(first);
});

test("an id that is no text is refused", () => {
  expect(() => razo.deploy(7 as never, () => ({}))).toThrow(
    new TypeError("The first argument of razo.deploy must be a string."),
  );
});

test("loading waits for a module's own initialisation, even a failing one", async () => {
  const work = new Deferred();
  // `deploy` runs the announced initializer after the factory and keeps its work on `page` as
  // `_dfd`, where `loadJS` finds it through `default`.
  const page = razo.deploy("legacy.ui.page", () => {
    razo.initialize(() => work);
    return {};
  });
  const done = vi.fn();
  const loaded = razo.loadJS(Promise.resolve({ default: page }), Promise.resolve({ other: 1 })).done(done);
  // Long enough for a `loadJS` that did not wait to have resolved, as it does so through a
  // `setTimeout` without delay.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(done).not.toHaveBeenCalled();
  work.reject("broken");
  expect(await loaded).toEqual([{ default: page }, { other: 1 }]);
});

test.each([
  ["Loading chunk 7 failed.", 1],
  ["x is not defined", 0],
])("a load that fails with '%s' shows %d notice", async (message, notices) => {
  // Made anew for each row, so that the counts do not add up.
  const show = vi.fn();
  setGrowlAdapter({ show });
  vi.stubGlobal("fetch", vi.fn().mockRejectedValue(new TypeError("offline")));
  await expect(Promise.resolve(razo.loadJS(Promise.reject(new Error(message))))).rejects.toThrow(message);
  await vi.waitFor(() => expect(show).toHaveBeenCalledTimes(notices));
});
