/*
 * Runs the configuration's start against a faked `fetch` and checks what the getters answer
 * afterwards. Each test gets its own instance, and `initialized` loads the built-in test
 * configuration with the given changes into it. The `yq` namespace and the local storage are
 * shared between tests, so the hooks reset the test flag and the storage.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AppConfig } from "../api/records";
import { yq } from "../yq";
import { App as SharedApp } from "./App";
import { builtInTestConfig } from "./builtInTestConfig";

let App: typeof SharedApp;

beforeEach(() => {
  // With the flag set, `appConfig` would answer the built-in configuration instead of failing.
  yq._test = false;
  // The class is not exported, so it is reached through the shared instance. A fresh one is needed
  // because nothing turns the public area on again once it is disabled.
  App = new (SharedApp.constructor as new () => typeof SharedApp)();
});

afterEach(() => {
  localStorage.clear();
  vi.useRealTimers();
});

const answer =
  (body: unknown, status = 200) =>
  async () =>
    new Response(JSON.stringify(body), { status });

async function initialized(changes: Partial<AppConfig> = {}): Promise<typeof SharedApp> {
  vi.stubGlobal("fetch", answer({ ...builtInTestConfig, appSlug: "tenant", ...changes }));
  await App.initialize();
  return App;
}

test("reading the configuration too early fails, except in tests", () => {
  expect(() => App.system).toThrow("App config accessed without prior initialization!");
  yq._test = true;
  expect(App.system.systemSlug).toBe("testDE");
});

test.each([
  ["an error page", async () => new Response("<html>", { status: 404 }), "App config could not be loaded."],
  ["a server error in JSON", answer({ type: "Exception" }, 500), "App config could not be loaded."],
  ["no JSON", async () => new Response("{"), "App config could not be loaded."],
  ["nothing", answer(null), "App config is empty."],
])("%s is no configuration, and is not asked for again", async (_name, respond, message) => {
  const fetch = vi.fn(respond);
  vi.stubGlobal("fetch", fetch);
  await expect(App.initialize()).rejects.toThrow(message);
  // An answer of any status ends the attempts; a rejected `fetch` alone leads to another one.
  expect(fetch).toHaveBeenCalledTimes(1);
});

test("a request that does not get through is tried three times", async () => {
  vi.useFakeTimers();
  const times: number[] = [];
  const start = Date.now();
  let failures = 2;
  vi.stubGlobal("fetch", async () => {
    times.push(Date.now() - start);
    if (failures-- > 0) throw new TypeError("Failed to fetch");
    return new Response(JSON.stringify(builtInTestConfig));
  });
  const loaded = App.initialize();
  await vi.runAllTimersAsync();
  expect((await loaded).appSlug).toBe("quillmeretest");
  // The waits are 100 * 2 ** 0 = 100 and 100 * 2 ** 1 = 200 ms, so the third request leaves at
  // 300.
  expect(times).toEqual([0, 100, 300]);

  // Now all three attempts fail, which brings the recorded times to 3 + 3 = 6.
  failures = 3;
  const failed = expect(App.initialize()).rejects.toThrow("App config could not be loaded.");
  await vi.runAllTimersAsync();
  await failed;
  expect(times).toHaveLength(6);
});

test("a tester may replace the configuration of a test tenant only", async () => {
  localStorage.setItem("testBranchConfig", JSON.stringify({ ...builtInTestConfig, branchSlug: "mine" }));
  expect((await initialized({ appSlug: "quillmeretest" })).branchSlug).toBe("mine");
  // The slug is "tenant" here, which is no test tenant, so the stored entry is ignored although
  // the system type is "test".
  expect((await initialized()).branchSlug).toBeUndefined();
  localStorage.setItem("testBranchConfig", "{broken");
  expect((await initialized({ appSlug: "quillmeretest" })).branchSlug).toBeUndefined();
});

test("the public area ends for the whole run", async () => {
  await initialized({ publicArea: { apiToken: "T", restrictedPlatforms: ["ios"] } });
  expect(App.hasPublicArea).toBe(true);
  App.disablePublicArea();
  expect(App.hasPublicArea).toBe(false);
  expect(App.publicAreaRestrictedPlatforms).toBeUndefined();
});

test("automatic sign-in needs name and password", async () => {
  await initialized({ options: { autoLogin_user: "a" } });
  expect(App.autoLoginEnabled).toBe(false);
  await initialized({ options: { autoLogin_user: "a", autoLogin_password: "b" } });
  expect(App.autoLoginData).toEqual({ user: "a", password: "b" });
});

test("an unknown platform is none", () => {
  const { platform } = yq;
  // `Platform` has no such key, so the getter answers undefined and each comparison is false.
  yq.platform = "toaster" as never;
  expect([App.platform, App.isAndroid, App.isIOS, App.isWeb]).toEqual([undefined, false, false, false]);
  yq.platform = platform;
});
