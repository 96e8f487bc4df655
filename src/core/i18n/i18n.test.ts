/*
 * Feeds one shared catalogue a made-up session, message files from a stubbed `fetch` and a chosen
 * browser language, then checks the texts and content it answers. Most tests begin with
 * `initialize`, which replaces the loaded texts and reads the languages anew, while the catalogue
 * itself lives on from test to test. Saving, reloading and telling a failure are mocks that record
 * their calls.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { BranchConfig } from "../api/records";
import { yq } from "../yq";
import { i18n } from "./i18n";
import { capitalize, closestLocale } from "./languages";
import { supportedLocales } from "./supportedLocales";

/**
 * Vitest moves the mock calls above the imports, so the functions their factories hand out must
 * exist just as early.
 */
const updateUserConfig = vi.hoisted(() => vi.fn());
const reload = vi.hoisted(() => vi.fn());
const tellFailure = vi.hoisted(() => vi.fn());

vi.mock("../api/api", () => ({ api: { updateUserConfig } }));
vi.mock("../session/reload", () => ({ reload }));
vi.mock("../failures/userNotices", () => ({ tellFailure: tellFailure }));

const files: Record<string, string> = {
  "/src/resources/quz.en_US.json": JSON.stringify({
    greeting: "Hello {0}, {1} new",
    both: "own",
  }),
  "/src/shared/resources/quz.en_US.json": JSON.stringify({ both: "shared" }),
};

/** A session whose user and tenant may change while the app runs. */
function session(config: Partial<BranchConfig>, user: { locale?: string } = {}) {
  const listeners: (() => void)[] = [];
  return {
    getBranchConfig: () => config as BranchConfig,
    getUserConfig: ((key: "locale") => user[key]) as never,
    on: ((_event: string, listener: () => void) => listeners.push(listener)) as never,
    // Listeners are kept without their event's name, so those for the tenant's locales run too;
    // each reads the new record through `getUserConfig`.
    change(next: { locale?: string }) {
      user = next;
      listeners.forEach((listener) => listener());
    },
  };
}

const german = { availableLocales: ["de_DE", "en_US"], defaultLocale: "de_DE" };

beforeEach(() => {
  yq._test = true;
  vi.spyOn(navigator, "language", "get").mockReturnValue("en-GB");
  vi.stubGlobal("fetch", async (url: string) =>
    url in files ? new Response(files[url]) : new Response("Not found", { status: 404 }),
  );
});

// An alias is sought by the first two parts, then by the first: zh-Hant-TW is found as zh_hant,
// nb-NO only as nb. de-AT has none and gets its language's main form.
test.each([
  ["de-DE", "de_DE"],
  ["de-AT", "de_DE"],
  ["nb-NO", "no_NO"],
  ["pt", "pt_BR"],
  ["zh-Hant-TW", "zh_HK"],
  ["fr-CA", "fr_FR"],
  ["xx", undefined],
])("texts for a browser in %s", (language, locale) => {
  expect(closestLocale(language, supportedLocales)).toBe(locale);
});

// Greek goes by English rules here, since its own would drop the accent of the first letter.
test.each([
  ["en-US", "istanbul", "Istanbul"],
  ["tr-TR", "istanbul", "İstanbul"],
  ["el-GR", "άρθρο", "Άρθρο"],
])("the capitals of %s", (language, text, capitalized) => {
  expect(capitalize(text, language)).toBe(capitalized);
});

test("texts come from both files, with their places filled", async () => {
  await i18n.initialize(session(german));
  expect(document.documentElement.lang).toBe("en-US");
  expect(i18n.get("greeting", ["Ada", 0])).toBe("Hello Ada, 0 new");
  // As a plain replacement string, "$&" would put the place {0} itself back in. The single value
  // leaves {1} empty, hence the two spaces.
  expect(i18n.get("greeting", "$&")).toBe("Hello $&,  new");
  expect(i18n.get("both")).toBe("shared");
  expect(i18n.get("app.title")).toBe("Quillmere");
  expect(i18n.getLanguage("de_DE")).toMatchObject({ name: "Deutsch", localizedName: "German" });
  // Its own name has a bracket, so the browser is asked for pt-BR with the country; Norwegian has
  // one form and is asked for as "no".
  expect(i18n.getLanguage("pt_BR")?.localizedName).toBe("Brazilian Portuguese");
  expect(i18n.getLanguage("no_NO")?.localizedName).toBe("Norwegian");
});

test("a key without a text answers the fallback, null included, else itself", async () => {
  await i18n.initialize(session(german));
  expect(i18n.get("no.such", null, "instead")).toBe("instead");
  expect(i18n.get("no.such", null, null)).toBeNull();
  expect(i18n.get("no.such")).toBe("no.such");
});

test("the app goes on without message files", async () => {
  vi.stubGlobal("fetch", async () => new Response("<html>", { status: 200 }));
  await i18n.initialize(session(german));
  // The status is 200 but the body is no JSON. The key answers itself, although earlier tests had
  // loaded a text for it.
  expect(i18n.get("greeting")).toBe("greeting");
});

test("texts that do not arrive are shown in English", async () => {
  vi.spyOn(navigator, "language", "get").mockReturnValue("de-DE");
  await i18n.initialize(session(german));
  // Only the texts fall back to English; the client's language stays German.
  expect(i18n.getClientLanguage().locale).toBe("de_DE");
  expect(i18n.get("both")).toBe("shared");
});

test("a German tenant may speak informally", async () => {
  vi.spyOn(navigator, "language", "get").mockReturnValue("de");
  const { App } = await import("../config/App");
  vi.spyOn(App, "getWhitelabelOption").mockReturnValue(true);
  const asked = vi.fn(async (_url: string) => new Response("{}"));
  vi.stubGlobal("fetch", asked);
  await i18n.initialize(session(german));
  expect(asked.mock.calls.map(([url]) => url)).toEqual([
    "/src/resources/quz.de_DE_informal.json",
    "/src/shared/resources/quz.de_DE_informal.json",
  ]);
});

// With fr_FR chosen, a tenant of German and English has no match, so the browser's en-GB decides
// and finds en_US. Where only German is offered, that fails as well and the tenant's default is
// left.
test.each([
  ["the user's choice", german, "de_DE", "de_DE"],
  ["the user's choice, however it is written", german, "de-at", "de_DE"],
  ["the browser's language, when the tenant lacks the user's", german, "fr_FR", "en_US"],
  [
    "the tenant's default otherwise",
    { availableLocales: ["de_DE"], defaultLocale: "de_DE" },
    "fr_FR",
    "de_DE",
  ],
  ["English without any", {}, undefined, "en_US"],
])("content comes in %s", async (_name, config, locale, expected) => {
  await i18n.initialize(session(config, { locale }));
  expect(i18n.getLanguage()?.locale).toBe(expected);
});

test("content follows the user's choice while the app runs", async () => {
  const current = session(german);
  await i18n.initialize(current);
  const title = { de_DE: "Neuigkeiten", en_US: "News" };
  expect(i18n.getContent(title)).toBe("News");
  current.change({ locale: "de_DE" });
  expect(i18n.getContent(title)).toBe("Neuigkeiten");
  expect(i18n.getContentTag(title)).toBe("de-DE");
  expect(i18n.getClientContent(title)).toBe("News");
  // None of the wanted languages is in the map, so its first entry is taken.
  expect(i18n.getContent({ fr_FR: "Actualités" })).toBe("Actualités");
  expect(i18n.getContent(null)).toBeUndefined();
});

test("a plugin's offer is matched with the user's language", async () => {
  await i18n.initialize(session(german, { locale: "de_DE" }));
  expect(i18n.getPreferredContentLocale(["fr_FR", "de_DE"])).toBe("de_DE");
  expect(i18n.getPreferredContentLocale()).toBe("de_DE");
  expect(i18n.convertJavaLocaleToISO("in_ID")).toBe("id-ID");
});

test("a new content language starts the app anew, once it is saved", async () => {
  // Only the first call fails; the second one saves and reaches the reload.
  updateUserConfig.mockRejectedValueOnce({ type: "req-abort-server-down" });
  await i18n.updateLanguage("de");
  expect(tellFailure).toHaveBeenCalledWith({ type: "req-abort-server-down" });
  expect(reload).not.toHaveBeenCalled();
  await i18n.updateLanguage("de");
  expect(updateUserConfig).toHaveBeenLastCalledWith({ locale: "de_DE" }, { needsAnswer: true });
  expect(reload).toHaveBeenCalledTimes(1);
});
