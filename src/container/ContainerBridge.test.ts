/*
 * Runs the bridge against a made-up native shell and checks what it sends and what it makes of the
 * answers. Before each test a new shell is put on the window: its modules record every call and
 * look up their answer by module and method name, and its event part keeps the listeners so that a
 * test can fire an event by hand. A test therefore lays down its answers and the connection before
 * the step that reads them. Fake timers let the network test step through the waiting time of the
 * bridge.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ContainerBridge } from "./ContainerBridge";
import type { NativeContainer, NativeModule } from "./nativeContainer";

const calls = vi.fn();
const answers: Record<string, unknown> = {};
let bridge: ContainerBridge;
let connection: { connected: boolean; wifi: boolean };
const listeners: Record<string, (...payload: never[]) => void> = {};

/** Every function answers what the test has laid down for it, and fails without an answer. */
function fakeModule(name: string): NativeModule {
  return new Proxy({} as NativeModule, {
    get:
      (_module, method: string) =>
      (parameters: object, succeeded?: (answer: never) => void, failed?: (failure: never) => void) => {
        const call = `${name}.${method}`;
        calls(call, parameters);
        // The presence of the key decides, not its value: an answer laid down as undefined still
        // counts as success, which is how the passcode test gets from false to true.
        if (call in answers) succeeded?.(answers[call] as never);
        else failed?.({ message: "refused" } as never);
      },
  });
}

beforeEach(() => {
  vi.useFakeTimers();
  calls.mockClear();
  for (const call of Object.keys(answers)) delete answers[call];
  // The shell's functions read this variable at each call, so a test changes the network by
  // assigning a new object.
  connection = { connected: true, wifi: false };
  // The module contact is left out, which makes pickContact fail with the TypeError that the first
  // test expects.
  const modules = ["platform", "qx_passcode", "prefs", "display", "utils", "parse", "urlhandler"];
  window.nativeContainer = {
    is: { ios: true, connection: { connected: () => connection.connected, wifi: () => connection.wifi } },
    ...Object.fromEntries(modules.map((name) => [name, fakeModule(name)])),
    event: {
      backPressed_preventDefault: (parameters: object) =>
        calls("event.backPressed_preventDefault", parameters),
      addListener: (name: string, listener: (...payload: never[]) => void) =>
        void (listeners[name] = listener),
    },
  } as NativeContainer;
  bridge = new ContainerBridge();
});
afterEach(() => {
  vi.useRealTimers();
  delete window.nativeContainer;
});

test("a device without a screen lock is an answer, a missing module a failure", async () => {
  expect(await bridge.deviceHasPasscode()).toBe(false);
  answers["qx_passcode.deviceHasPasscodeFixed"] = undefined;
  expect(await bridge.deviceHasPasscode()).toBe(true);
  await expect(bridge.pickContact()).rejects.toThrow(new TypeError("nativeContainer.contact is not defined"));
});

test("device information", async () => {
  Object.assign(answers, { "platform.getVersion": "17.4", "platform.getModel": "iPhone" });
  expect(await bridge.getDeviceInfo()).toEqual({ osVersion: "17.4", model: "iPhone" });
});

test("a preference that cannot be read fails with an error", async () => {
  await expect(bridge.getState("x")).rejects.toThrow("refused");
});

test.each([
  ["light", "dark_content"],
  ["default", "dark_content"],
  ["dark", "light_content"],
  ["light_content", "light_content"],
] as const)("a status bar of the style %s asks for %s", async (style, sent) => {
  await bridge.setStatusBarStyle(style);
  expect(calls).toHaveBeenCalledWith("display.setStatusBarStyle", { style: sent });
});

test("the network state follows the device, once for a burst of changes", async () => {
  await bridge.initConnectionStateDetection();
  const first = bridge.getNetworkStatus();
  expect(first).toEqual({ connected: true, connectionType: "cellular" });
  listeners.connectionStateChange?.();
  vi.advanceTimersByTime(50);
  // Compares identity, not content: an event that changes neither field must leave the held object
  // in place.
  expect(bridge.getNetworkStatus()).toBe(first);

  // This state is replaced before the 50 ms are over, so the reading at their end finds only the
  // next one: cellular has become wifi, and connected is still true.
  connection = { connected: false, wifi: true };
  listeners.connectionStateChange?.();
  connection = { connected: true, wifi: true };
  listeners.connectionStateChange?.();
  vi.advanceTimersByTime(50);
  expect(bridge.getNetworkStatus()).toEqual({ connected: true, connectionType: "wifi" });
});

test("who listens to the back button takes it over from the shell", () => {
  const pressed = vi.fn();
  bridge.addListener("backButtonPressed", pressed);
  listeners.backPressed?.();
  expect(pressed).toHaveBeenCalled();
  expect(calls).toHaveBeenCalledWith("event.backPressed_preventDefault", {});
});

test("files that change without a new build lie in one folder", () => {
  expect([bridge.getMutableStaticFilePath("app.json"), bridge.getMutableStaticFilePath("/app.json")]).toEqual(
    ["/src/app.json", "/src/app.json"],
  );
});
