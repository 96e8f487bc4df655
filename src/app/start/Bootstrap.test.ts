import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { Deferred } from "../../core/deferred";
import { provideTestTexts } from "../../core/i18n/testTexts";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { Bootstrap } from "./Bootstrap";

vi.mock("../../navigation/NavigationMgr", () => ({}));
vi.mock("../routes/contentRoutes", () => ({}));
// Throwing in the factory makes the dynamic import in Bootstrap reject, as it does when a chunk
// cannot be fetched.
vi.mock("./PreviewBanner", () => {
  throw new Error("Loading chunk failed.");
});

const session = { sessionID: "S1", user: { id: "u1", profile: {} } as UserRecord };
/**
 * The init of this object does not call the callback it gets, so tests that go through
 * initializeApp end before afterLoad. With getPage returning null, putHomeBelow returns without
 * going anywhere.
 */
const navigation = {
  goTo: vi.fn(),
  init: vi.fn(),
  initMenuAndSidebar: vi.fn(),
  getPage: () => null,
  history: [],
  // Matches the pattern for legal pages in afterLoad, which the case of the terms being read
  // depends on.
  getCurrentURL: () => "legal/terms",
};
let assign: ReturnType<typeof vi.spyOn>;

beforeAll(provideTestTexts);
beforeEach(() => {
  yq._test = true;
  App.urlParameters = {};
  vi.clearAllMocks();
  provideNavigationMgr(navigation as unknown as NavigationManager);
  // The answer stays open, so no request settles during a test.
  vi.spyOn(api, "call").mockReturnValue(new Deferred<never, never>());
  assign = vi.spyOn(location, "assign").mockImplementation(() => undefined);
  authMgr._applySessionInfo(session);
});
afterEach(() => {
  // A value left here would end the next afterLoad before it builds the menu.
  App.haltLoadErrorOrUpdate = undefined;
  localStorage.clear();
});

const loadFirstPage = async (target: string) => {
  PrefixedStorage.setItem("after-signin-url", target);
  await new Bootstrap().afterLoad(session);
};

// The path goes from followSignInTarget to goTo, which leaves it in storage. It is welcomeUser,
// later in the same afterLoad, that forgets it.
test("after the sign-in the remembered path opens, once", async () => {
  await loadFirstPage("/content/news/1");
  expect(navigation.goTo).toHaveBeenCalledWith("/content/news/1");
  expect(PrefixedStorage.getItem("after-signin-url")).toBeNull();
});

test("a page of the server opens in place of the app, with the session it needs", async () => {
  await loadFirstPage("http://localhost/auth/oauth");
  expect(assign).toHaveBeenCalledWith("http://localhost/auth/oauth;yqsessid=S1");
});

// An address that isTrusted refuses counts as not pending, so the start goes on as if there were
// no target.
test("no other site is opened", async () => {
  await loadFirstPage("https://evil.example/auth");
  expect(assign).not.toHaveBeenCalled();
  expect(navigation.goTo).not.toHaveBeenCalled();
});

test("the control panel takes over before anything is shown, and only once", async () => {
  PrefixedStorage.setItem("after-signin-url", "/admin/users");
  await new Bootstrap().initializeApp(session);
  expect(assign).toHaveBeenCalledWith("/admin/users");
  expect(navigation.init).not.toHaveBeenCalled();
  // The first start forgot the target before it left, so this one finds none and reaches the
  // navigation. Without that, each return to the app would lead to the control panel again.
  await new Bootstrap().initializeApp(session);
  expect(navigation.init).toHaveBeenCalledTimes(1);
});

test("the app starts without the banner of a preview that could not be fetched", async () => {
  document.cookie = "quillmere-preview=5.0";
  await new Bootstrap().initializeApp(session);
  // An age of zero removes the cookie, which would otherwise make later starts ask for the banner
  // too.
  document.cookie = "quillmere-preview=; max-age=0";
  expect(navigation.init).toHaveBeenCalled();
});

// Each row meets a different condition of the same early return in afterLoad: the halt flag, a
// breaking exception as the result, and a stored confirmation together with a legal page.
test.each([
  ["halted", () => (App.haltLoadErrorOrUpdate = {}), session],
  ["to be gone on with later", () => undefined, { type: "PasswordRequiredException" }],
  [
    "interrupted by terms that are being read",
    () => PrefixedStorage.setItem("ongoing-confirmation", true),
    session,
  ],
])("a start that is %s shows its first page and nothing around it", async (_case, prepare, result) => {
  prepare();
  await new Bootstrap().afterLoad(result);
  expect(navigation.initMenuAndSidebar).not.toHaveBeenCalled();
});
