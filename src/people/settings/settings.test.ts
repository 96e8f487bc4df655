/*
 * Checks the rules behind the settings: which notification sections are offered, how choices are
 * saved, what the app link offers, how languages are grouped, where closing leads and when the
 * settings lie above the page. The session, `yq` and the navigation are shared state, so tests set
 * them before calling the code. Most cases are tables whose last column is the expected result.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { BranchConfig, UserConfig, UserRecord } from "../../core/api/records";
import type { ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { Deferred } from "../../core/deferred";
import { createLanguages } from "../../core/i18n/languages";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { appLinkMode } from "./AppLinkRows";
import { chatOptOutCheck } from "./chatOptOutCheck";
import { groupLanguages } from "./language/LanguageForm";
import { getSections } from "./notifications/getSections";
import { sendChoices } from "./notifications/useNotificationSettings";
import { settingsPage } from "./SettingsPage";

/**
 * Puts a session in place without a server. Plugins and flags belong to the branch, which comes
 * after the user's fields and so wins over a branch given there.
 */
function signIn(user: Partial<UserRecord>, plugins: string[] = [], flags: string[] = []): void {
  const config = { flags } as BranchConfig;
  const branch = { id: "b", name: "", slug: "", config, plugins: { data: plugins.map((id) => ({ id })) } };
  authMgr._applySessionInfo({
    sessionID: "s",
    user: { id: "u", profile: {}, ...user, branch } as UserRecord,
  });
}

// Later tests write to `yq`, so each one starts again as a plain web browser.
beforeEach(() => {
  yq._test = true;
  Object.assign(yq, { native: false, platform: "web", mobile: false });
});

describe("notifications", () => {
  const emails = { primary: "lena@zavik.example" };
  // The expected text lists the sections in order, each with its channels: "posts:push,email"
  // means that posts offer both push and mail.
  test.each<[string, Partial<UserRecord>, string[], string[], string]>([
    [
      "everything",
      { emails },
      ["news", "chat"],
      ["legendary_mentions_poc"],
      "posts:push,email comments:push mentions:push chat:push",
    ],
    ["nothing", { emails }, [], [], ""],
    ["no mails without an address", {}, ["news"], ["no_comment_notifications"], "posts:push"],
    [
      "no mails for who has a code",
      { emails, signInKind: "simpleCode" },
      ["news"],
      [],
      "posts:push comments:push",
    ],
    ["no chat for who has left it", { config: { chatOptOut: true } }, ["chat"], [], ""],
  ])("can be about %s", (_what, user, plugins, flags, expected) => {
    signIn(user, plugins, flags);
    expect(
      getSections()
        .map(({ id, toggles }) => `${id}:${toggles.join()}`)
        .join(" "),
    ).toBe(expected);
  });

  test("are saved one after the other, with those that nobody has touched", async () => {
    // `other` is a section the page does not know. It must still be in what is sent, because the
    // settings are saved as a whole.
    const stored = { posts: { push: true, email: false }, other: { push: true } };
    signIn({ config: { notificationSettings: stored } });
    // Stays open until the test resolves it, which holds the first save in the air while the
    // second waits.
    const first = new Deferred<UserConfig, ServerException>();
    const save = vi.spyOn(api, "updateUserConfig").mockReturnValue(first.promise());
    const saved = [sendChoices({ "posts.email": true }), sendChoices({ "chat.push": false })];
    // Both calls were made, yet one request has gone out: the second must not start before the
    // first is answered.
    await vi.waitFor(() => expect(save).toHaveBeenCalledOnce());

    const answer = { notificationSettings: { ...stored, posts: { push: true, email: true } } };
    // The mocked request does not touch the session, so the test stores the answer itself. This
    // has to happen before resolving, since the second save reads the stored record as soon as the
    // first is done.
    authMgr.updateUserConfig(answer);
    first.resolve(answer);
    await Promise.all(saved);
    // The second request carries the first choice (`posts.email` now true), its own `chat.push:
    // false` and the untouched `other`.
    expect(save.mock.lastCall?.[0]).toEqual({
      notificationSettings: { ...answer.notificationSettings, chat: { push: false } },
    });
  });
});

test.each([
  [false, false, {}, "download"],
  [false, true, { disableNativeGetLinks: true }, undefined],
  [true, false, {}, "rate"],
  [true, false, { disableNativeRateLinks: true }, undefined],
  [true, true, { disableNativeRateLinks: true }, "update"],
] as const)("native %s, update %s, %o: the app link offers %s", (isNative, hasUpdate, options, mode) => {
  // Gives `"ios"` or `false`.
  yq.native = isNative && "ios";
  vi.spyOn(authMgr, "isUpdateAvailable").mockReturnValue(hasUpdate);
  vi.spyOn(App, "getWhitelabelOption").mockImplementation((key) => (options as Record<string, unknown>)[key]);
  expect(appLinkMode("directDownloadPage")).toBe(mode);
  // With an update at hand the kind of link matters: the direct download page offers it, the
  // customer's public store does not. As rating is disabled in this row, nothing else is left to
  // offer.
  if (mode === "update") expect(appLinkMode("customerPublicStore")).toBeUndefined();
});

test("the company's languages stand apart, all of them by their names in the reader's language", () => {
  const languages = ["de", "en", "fr", "cs"].map((key) => createLanguages()[key]).filter((found) => !!found);
  const names: Record<string, string> = { de: "German", en: "English", fr: "French", cs: "Czech" };
  // Overwrites the localized names to play an English reader. English comes before German and
  // Czech before French, hence "en,de" and "cs,fr", although the input order was de, en, fr, cs.
  for (const language of languages) language.localizedName = names[language.key] ?? "";
  const { branch, misc } = groupLanguages(languages, ["de_DE", "en_US"]);
  expect([branch, misc].map((group) => group.map(({ key }) => key).join())).toEqual(["en,de", "cs,fr"]);
});

/**
 * Has just what the tested code calls. The functions are shared between the tests, the history is
 * replaced where it matters.
 */
const navigation = {
  history: [] as { id: string; menuItemID?: string }[],
  goTo: vi.fn(),
  show: vi.fn(),
  hideAllOverlays: vi.fn(),
  updatePageHeader: vi.fn(),
  isMainPage: () => false,
  hasSearchOverlay: () => false,
};

test.each([
  [[{ id: "chat", menuItemID: "m" }, { id: "settings" }], "/content/chat/m"],
  [[{ id: "feed", menuItemID: "m" }, { id: "settings" }], undefined],
  [[{ id: "chat" }, { id: "settings" }], undefined],
])("who closes the settings above %j goes to %s", (history, target) => {
  provideNavigationMgr({ ...navigation, history } as unknown as NavigationManager);
  // The rows share one `goTo`, so a call from the row before would otherwise be taken for one of
  // this row.
  navigation.goTo.mockClear();
  // Looks at the last entry but one, the page beneath the settings. It goes back if that is the
  // chat and has a menu item; in the other two rows `goTo` is not called and the target is
  // undefined.
  chatOptOutCheck();
  expect(navigation.goTo.mock.lastCall?.[0]).toBe(target);
});

test.each([
  ["android", { asPage: true }, true],
  ["ios", { asPage: true }, false],
  ["ios", {}, true],
  ["web", {}, false],
] as const)("on %s with %o, the settings lie above the page: %s", (platform, data, isOverlay) => {
  // Android and iOS count as mobile here, the web does not. Only iOS shown as a page and the web
  // are expected not to lie above it.
  Object.assign(yq, { platform, mobile: platform !== "web" });
  provideNavigationMgr(navigation as unknown as NavigationManager);
  // The content is of no interest here, so showing the page renders nothing.
  vi.spyOn(settingsPage as unknown as { render(): null }, "render").mockReturnValue(null);
  settingsPage.show(data);
  expect(settingsPage.isOverlay).toBe(isOverlay);
  // The page is a single shared object, so it is cleared away before the next row shows it again.
  settingsPage.dispose();
});
