/*
 * Plays the part of a plugin's page and checks what it may ask for, what it hears back and when it
 * hears nothing. Requests go straight to PluginMessageDispatcher and PluginUtil or arrive through
 * one of three channels: a frame, a tab that reports messages itself, and a native tab that the
 * app asks by script. Pages, tabs and navigation are plain objects with just the methods a test
 * needs. As the channels answer asynchronously, those tests wait for a reply before they count
 * calls, and silence is proved by the count staying as it was.
 */
import { runInNewContext } from "node:vm";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type RuntimeAdapter, setRuntimeAdapter, type TabHandle } from "../../core/adapters/runtime";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { EmbeddedContentResponder } from "./EmbeddedContentResponder";
import { NativeMessage } from "./NativeMessage";
import { PluginMessageDispatcher } from "./PluginMessageDispatcher";
import { PluginUtil } from "./PluginUtil";
import { ShellMessage } from "./ShellMessage";

const navigation = { goTo: vi.fn(), hideAllTabs: vi.fn() };

beforeEach(() => {
  // The navigation fakes are one object for all the tests, so calls of an earlier test would count
  // in the next. Only recorded calls are forgotten: a value given with mockReturnValue stays until
  // it is replaced.
  vi.clearAllMocks();
  yq._test = true;
  provideNavigationMgr(navigation as unknown as NavigationManager);
});
// The tests of NativeMessage stop the clock. It is given back here, so that it happens even when
// one of them fails halfway.
afterEach(() => vi.useRealTimers());

// A request is the type, an id, the procedure and its arguments. The id, 7 or "ab", returns in
// second place so that a page can match the answer to its question. Failures are replies of the
// type ERROR, not rejections. Some rows look harmless to a loose check: [["/content/page/1"]]
// turns into a usable address when converted to a string, { toString: "a" } throws when converted,
// and "constructor" is found on plain objects by inheritance.
test.each([
  [
    ["INVOCATION", 7, "openLink", ["/content/page/1"]],
    ["SUCCESS", 7, undefined],
  ],
  [
    ["INVOCATION", 7, "openLink", []],
    ["ERROR", 7, "No url set."],
  ],
  [
    ["INVOCATION", 7, "openLink", ["javascript://plugin.example/%0aalert(1)"]],
    ["ERROR", 7, "No valid url."],
  ],
  [
    ["INVOCATION", 7, "openLink", [["/content/page/1"]]],
    ["ERROR", 7, "No valid url."],
  ],
  [
    ["INVOCATION", 7, "nativeShareDialog", [{ url: { toString: "a" } }]],
    ["ERROR", 7, "No sharing infos available"],
  ],
  [
    ["INVOCATION", 7, "nativeFileUpload", []],
    ["ERROR", 7, "Procedure not available: nativeFileUpload"],
  ],
  [
    ["INVOCATION", 7, "constructor", []],
    ["ERROR", 7, "Procedure not available: constructor"],
  ],
  [
    ["INVOCATION", 7, "openLink"],
    ["ERROR", 7, "No valid message type."],
  ],
  [
    ["BYE", 7, []],
    ["ERROR", 7, "No valid message type."],
  ],
  [
    ["HELLO", "ab"],
    ["ERROR", "ab", "The arguments are missing."],
  ],
  [
    ["HELLO", 7, []],
    ["SUCCESS", 7, { platform: { native: false }, language: {} }],
  ],
])("%j", async (request, reply) => {
  // Objects inside a reply may hold more than the row names, as in the answer to HELLO, but the
  // reply itself must have just as many entries.
  expect(await PluginMessageDispatcher.createReply(request)).toMatchObject(reply);
});

// Both calls pass the tab in which the plugin runs. A path of the app must first hide the tabs and
// then navigate; a foreign address goes to the open method of that same tab and leaves navigation
// alone.
test("links of a plugin lead through the app, others open where the plugin runs", async () => {
  vi.spyOn(yq, "native", "get").mockReturnValue("ios");
  const open = vi.fn();
  const nativeTab = { open } as unknown as TabHandle;
  await PluginUtil.openLink("/profile/1", { nativeTab });
  expect(navigation.hideAllTabs).toHaveBeenCalledBefore(navigation.goTo);
  expect(navigation.goTo).toHaveBeenCalledWith("/profile/1");
  await PluginUtil.openLink("https://other.example/a", { nativeTab });
  expect(open).toHaveBeenCalledWith({ url: "https://other.example/a" });
});

// Without a tab of its own, the link goes to openTab of the runtime. The second call follows at
// once with another address, /b after /a, and is still refused, so the limit holds across
// addresses and not for each one.
test("a plugin cannot cover a phone with tabs", async () => {
  vi.spyOn(yq, "native", "get").mockReturnValue("ios");
  const runtime = { openTab: vi.fn(async () => ({})) };
  setRuntimeAdapter(runtime as unknown as RuntimeAdapter);
  await PluginUtil.openLink("https://other.example/a");
  await expect(PluginUtil.openLink("https://other.example/b")).rejects.toThrow("just been opened");
  expect(runtime.openTab).toHaveBeenCalledOnce();
});

/**
 * Both sandboxed rows below share these three. The row outside a native app adds downloads,
 * storage access and popups.
 */
const frameTokens = ["allow-same-origin", "allow-scripts", "allow-forms"];

test.each([
  ["embed", "ios", frameTokens],
  [
    "quiz",
    false,
    [...frameTokens, "allow-downloads", "allow-storage-access-by-user-activation", "allow-popups"],
  ],
  ["open", false, []],
] as const)("the frame of the plugin %s on %s", (id, native, tokens) => {
  vi.spyOn(yq, "native", "get").mockReturnValue(native);
  // The record is the same whatever id getPlugin is asked for. The later call with "saml"
  // therefore gets its permissions through the argument alone, while the row's own id gets
  // undefined although the record names the same origins.
  vi.spyOn(authMgr, "getPlugin").mockReturnValue({
    id,
    sandboxed: id !== "open",
    trustedOrigins: ["a", "b"],
  });
  // A plugin that is not sandboxed yields an empty list, not undefined.
  expect(PluginUtil.getSandboxParams(id)).toEqual(tokens);
  expect(PluginUtil.getPluginFramePermissions(id)).toBeUndefined();
  expect(PluginUtil.getPluginFramePermissions("saml")).toBe("clipboard-write a b");
});

test("only the page that the app has loaded into the frame gets an answer", async () => {
  const page = { postMessage: vi.fn() };
  const frame = { src: "https://plugin.example/a", contentWindow: page, ownerDocument: document };
  const responder = new EmbeddedContentResponder();
  // Passing undefined as the origin brings the default back, so a call can change the source
  // alone.
  const say = (data: unknown, origin = "https://plugin.example", source: unknown = page) =>
    responder.receiveMessage({ data, origin, source } as MessageEvent);
  // Nothing has been loaded into a frame yet, so this must stay without an answer.
  say("pluginLoaded");
  responder.init(frame as unknown as HTMLIFrameElement);
  // The right window with a foreign origin, then the right origin with a foreign window. That
  // second window shares the page's postMessage, so an answer sent to it by mistake would be
  // counted as well.
  say("pluginLoaded", "https://evil.example");
  say("pluginLoaded", undefined, { postMessage: page.postMessage });
  say("something else");
  say("pluginLoaded");
  await vi.waitFor(() => expect(page.postMessage).toHaveBeenCalledOnce());
  const answer = { state: "platformInfo", info: PluginUtil.getPluginPlatformInfo() };
  // The second argument limits delivery to the origin of the frame's src. Should the frame have
  // moved elsewhere by then, the browser drops the answer.
  expect(page.postMessage).toHaveBeenCalledWith(answer, "https://plugin.example");
  responder.dispose();
  say("pluginLoaded");
  await Promise.resolve();
  expect(page.postMessage).toHaveBeenCalledOnce();
});

test("a tab of the second kind of container gets its answers by messages", async () => {
  let say: (message: object) => void = () => undefined;
  // Registering the listener replaces say, so from init on the test speaks to the channel as the
  // container would.
  const tab = { addListener: (_event: string, listener: typeof say) => (say = listener) };
  new ShellMessage().init(tab as unknown as TabHandle);
  const source = { postMessage: vi.fn() };
  say({ source, data: ["INVOCATION", 1, "openLink", []] });
  say({ source, data: "startImageUploadForPlugin" });
  say({ source, data: "something else" });
  // Three messages bring two answers. The array goes to the dispatcher, which replies with an
  // error; the upload fails here and is answered with undefined; the unknown word gets no call at
  // all.
  await vi.waitFor(() => expect(source.postMessage).toHaveBeenCalledTimes(2));
  // The order of the two answers is left open, since each message is handled on its own.
  // [undefined] is a call with undefined as its argument, which differs from no call.
  expect(source.postMessage.mock.calls).toEqual(
    expect.arrayContaining([[["ERROR", 1, "No url set."]], [undefined]]),
  );
});

/** A tab whose page has this on its window. */
function openTab(page: object) {
  // The script runs in a fresh context that has window and the language's own globals, but no
  // document. The page is handed over by reference, so what a script writes to it can be read in
  // the test afterwards.
  const executeJS = vi.fn((script: string, onResult: (result: unknown) => void) =>
    onResult(runInNewContext(script, { window: page })),
  );
  return { executeJS } as unknown as TabHandle & { executeJS: typeof executeJS };
}

test("a page in a native tab is asked for its messages", async () => {
  vi.useFakeTimers();
  // The null stands for an entry that is no request: it must be passed over without stopping the
  // channel or causing a reply.
  const waiting = [["INVOCATION", 1, "getPluginPlatformInfo", []], null];
  const putMessage = vi.fn();
  // Reading empties the list, so a message is handed out once, and later rounds find nothing to
  // answer.
  const tab = openTab({ Quillmere: { plugins: { getMessages: () => waiting.splice(0), putMessage } } });
  const channel = new NativeMessage();
  channel.init(tab);
  await vi.advanceTimersByTimeAsync(1000);
  expect(putMessage).toHaveBeenCalledExactlyOnceWith([
    "SUCCESS",
    1,
    expect.objectContaining({ native: false }),
  ]);
  channel.dispose();
  // The calls made so far are dropped, so that one more second shows whether dispose has ended the
  // asking.
  tab.executeJS.mockClear();
  await vi.advanceTimersByTimeAsync(1000);
  expect(tab.executeJS).not.toHaveBeenCalled();
});

// Neither page offers getMessages, and neither channel is disposed. That the third second stays
// quiet is thus the channel's own decision to stop asking.
test("a page without messages gets what it may know, or is left alone", async () => {
  vi.useFakeTimers();
  const page = { Quillmere: {} };
  const [simple, plain] = [openTab(page), openTab({})];
  for (const tab of [simple, plain]) {
    const channel = new NativeMessage();
    channel.init(tab);
    await vi.advanceTimersByTimeAsync(2000);
    tab.executeJS.mockClear();
    await vi.advanceTimersByTimeAsync(1000);
    expect(tab.executeJS).not.toHaveBeenCalled();
  }
  // The page that has the object finds platform and language written into it.
  expect(page.Quillmere).toMatchObject({ platform: { native: false }, language: {} });
});
