/*
 * Checks how a single sign-on starts and how it comes back: the start address, the popup with its
 * messages, the terms asked beforehand, and the tab of a native shell. The tests steer SSOForm and
 * startAddress through global state, namely yq, the deployed flags and App.appConfig, which is set
 * before each test and partly reset after it. Leaving the page is replaced by one shared mock,
 * whose calls show whether and where the sign-on went.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getRuntimeAdapter, setRuntimeAdapter, type TabHandle } from "../../core/adapters/runtime";
import { testServer } from "../../core/api/testServer";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { SSOForm } from "./SSOForm";
import { type SSOProvider, startAddress } from "./startAddress";

const returnPage = "https://files.example/sso/loggedin.html";
const assign = vi.fn();

beforeEach(() => {
  yq._test = true;
  Object.assign(yq, { version: "4.9", platform: "web", native: false, urlParameters: {} });
  // Read before the getter is replaced, so that the remaining settings carry over into the mocked
  // value.
  const { appConfig } = App;
  const settings = { integrationLoginReturnURL: returnPage };
  vi.spyOn(App, "appConfig", "get").mockReturnValue({ ...appConfig, branchSlug: "zavik", settings });
  vi.spyOn(location, "assign").mockImplementation(assign);
  // One mock serves all tests, and some count its calls, so earlier ones must not remain.
  assign.mockClear();
});

afterEach(() => {
  FlagMgr.setDeployedFlags([]);
  document.body.replaceChildren();
  yq.native = false;
});

const home = "http%3A%2F%2Flocalhost%3A3000";
const inPopup = FeatureFlag.START_EMBEDDED_SSO_FLOW_IN_POPUP;

interface Case {
  name: string;
  provider?: SSOProvider;
  parameters?: Record<string, string>;
  flags?: string[];
  native?: "ios";
  /**
   * A part that the address must contain, not necessarily its beginning. A closing "&" proves that
   * the value ends there.
   */
  starts: string;
}

test.each<Case>([
  { name: "provider", starts: `/auth/openid/p1?deployedSlug=zavik&returnURL=${home}&` },
  {
    name: "address with a query",
    provider: { baseURL: "https://id.example/start?a=b" },
    starts: "https://id.example/start?a=b&deployedSlug=zavik&",
  },
  {
    name: "address that is a script",
    provider: { baseURL: "javascript:alert(1)" },
    starts: "/auth/openid/p1?",
  },
  {
    name: "embedded app",
    parameters: { embedMode: "sharepoint" },
    flags: [inPopup],
    starts: `returnURL=${home}%3FembedMode%3Dsharepoint%26SSOFlowInPopup%3Dtrue&`,
  },
  {
    name: "popup that the address asks for",
    parameters: { openSSOFlowInPopup: "true" },
    starts: `returnURL=${home}%3FSSOFlowInPopup%3Dtrue&`,
  },
  { name: "native shell", native: "ios", starts: `returnURL=${encodeURIComponent(returnPage)}&` },
])("start address: $name", ({ provider, parameters = {}, flags, native, starts }) => {
  yq.urlParameters = parameters;
  yq.native = native ?? false;
  FlagMgr.setDeployedFlags(flags);
  // The case's provider is spread last, so its baseURL joins the default type and id.
  const address = startAddress({ type: "OpenID", id: "p1", ...provider });
  expect(address).toContain(starts);
  expect(address.endsWith("&clientVersion=4.9&platform=web")).toBe(true);
});

test("the popup's messages count only from the app itself, and bring the session", () => {
  yq.urlParameters = { openSSOFlowInPopup: "true" };
  // An object that says it is not closed is enough: the form takes the popup for open and goes on
  // listening.
  vi.spyOn(window, "open").mockReturnValue({ closed: false } as Window);
  new SSOForm({ type: "OpenID", id: "p1" }).submit();
  // Sends the two messages in the order the form needs: the session first, then the finish, which
  // ends the listening.
  const say = (origin: string, sessionID: string) => {
    for (const data of [{ sessionID }, "embeddedSSOFinished"]) {
      window.dispatchEvent(new MessageEvent("message", { data, origin }));
    }
  };
  say("https://evil.example", "evil");
  expect(assign).not.toHaveBeenCalled();
  expect(authMgr.getSessionID()).toBeUndefined();
  say(location.origin, "S1");
  // Arrives after the first finish has removed the listener, so neither a second departure nor S2
  // may show below.
  say(location.origin, "S2");
  expect(assign.mock.calls).toEqual([[`${location.origin}?openSSOFlowInPopup=true`]]);
  expect(authMgr.getSessionID()).toBe("S1");
  // The session lives in the shared authMgr and would otherwise reach later tests.
  authMgr.resetTemporarySessionInfo();
});

test("a blocked popup leaves the sign-on to this window", () => {
  yq.urlParameters = { openSSOFlowInPopup: "true" };
  vi.spyOn(window, "open").mockReturnValue(null);
  const form = new SSOForm({ type: "OpenID", id: "p1" });
  form.submit();
  expect(assign).toHaveBeenCalledWith(form.link);
});

test.each([
  { flag: "", starts: false },
  { flag: "no_pre_sso_legal_confirm", starts: true },
])("the terms come first, unless $flag", ({ flag, starts }) => {
  FlagMgr.setDeployedFlags([flag]);
  const askForTerms = vi.fn();
  new SSOForm({ type: "OpenID", id: "p1" }, askForTerms).submit();
  // The mock never calls back, so asking for the terms means no start. Without the flag both
  // entries are false, with it both are true.
  expect([assign.mock.calls.length === 1, askForTerms.mock.calls.length === 0]).toEqual([starts, starts]);
});

// The form cuts the return page and the "?" off the url, which leaves "sessionID=S1" to parse. A
// cancelled tab yields neither session nor error, and so ends in the general failure.
test.each([
  { closed: { url: `${returnPage}?sessionID=S1` }, goesOn: true },
  { closed: { url: `${returnPage}?error=%7B%22type%22%3A%22AccessDeniedException%22%7D` }, goesOn: false },
  { closed: { userCancelled: true }, goesOn: false },
])("inside a native shell, after a tab closed with $closed", async ({ closed, goesOn }) => {
  yq.native = "ios";
  const server = testServer([{ body: {} }]);
  let close: (info: { userCancelled?: boolean; url?: string }) => void = () => {};
  const tab = { addListener: (_: string, listener: typeof close) => (close = listener) };
  // Inherits from the real adapter, so that only openTab is replaced.
  const runtime = Object.create(getRuntimeAdapter()) as ReturnType<typeof getRuntimeAdapter>;
  runtime.openTab = async () => tab as unknown as TabHandle;
  setRuntimeAdapter(runtime);

  const form = new SSOForm({ type: "OpenID", id: "p1", name: "Zavik" });
  document.body.append(form.getWidget());
  const button = document.querySelector("button");
  button?.click();
  // The tab opens asynchronously. The form sets nativeTab and adds its listener in one go, so from
  // here on close is the form's own handler.
  await vi.waitFor(() => expect(form.nativeTab).toBeDefined());
  expect(button?.disabled).toBe(true);
  close(closed);
  expect(button?.disabled).toBe(false);
  // Only a session leads to a request to the server; the other endings show a message instead.
  expect(server.requests).toHaveLength(goesOn ? 1 : 0);
  expect(document.querySelector(".growl") === null).toBe(goesOn);
});
