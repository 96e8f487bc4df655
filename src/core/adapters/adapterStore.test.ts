/*
 * Checks that separately loaded copies of the code share one store through the window object, and
 * that a store tells its subscribers about changes. Some tests create stores through the function
 * under test, others place one on the window beforehand. Both global names are removed after each
 * test, since a leftover store would be handed to the next one.
 */
import { afterEach, expect, test, vi } from "vitest";
import { ValueStore, createAdapterStore, withBrowser } from "./adapterStore";

const globals = window as unknown as Record<string, unknown>;

afterEach(() => {
  delete globals["adapters"];
  delete globals["featureFlagsStore"];
});

test("a second copy of the code gets the first one's store", () => {
  const first = createAdapterStore("runtime", () => new ValueStore("first"));
  const create = vi.fn();
  expect(createAdapterStore("runtime", create)).toBe(first);
  expect(create).not.toHaveBeenCalled();
});

test("the store of an earlier copy is taken over", () => {
  const earlier = new ValueStore({ has: () => true });
  // Placed under the older global name; a request for "featureFlags" must find it and ignore its
  // own factory.
  globals["featureFlagsStore"] = earlier;
  expect(createAdapterStore("featureFlags", () => new ValueStore({ has: () => false }))).toBe(earlier);
});

test("outside a browser every caller has a store of its own", () => {
  // Without a window there is nowhere to share a store, so two calls must give two objects, and
  // withBrowser must not run its function.
  vi.stubGlobal("window", undefined);
  const create = () => new ValueStore(1);
  expect(createAdapterStore("runtime", create)).not.toBe(createAdapterStore("runtime", create));
  expect(withBrowser(() => "browser")).toBeUndefined();
});

test("subscribers learn of every change until they leave", () => {
  const store = new ValueStore("a");
  const listener = vi.fn();
  const leave = store.subscribe(listener);
  store.set("b");
  leave();
  store.set("c");
  // Only "b" was heard: subscribing does not call the listener by itself, and "c" came after
  // leaving. The store still took the new value.
  expect(listener).toHaveBeenCalledTimes(1);
  expect(store.get()).toBe("c");
});
