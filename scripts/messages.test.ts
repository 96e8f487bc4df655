/*
 * Checks the texts in the sources against the keys that the code uses and against each other. The
 * English and German texts are read once, when the tests load. English is the measure for the keys
 * in use, the translations and the German texts, while the informal German variant is measured
 * against German. Texts are read as a language itself holds them, so gaps stay visible; only the
 * Polish test looks at the completed texts, where English has filled the gaps.
 */
import { readdirSync } from "node:fs";
import { expect, test } from "vitest";
import { createLanguages, toLanguageTag } from "../src/core/i18n/languages";
import { supportedLocales } from "../src/core/i18n/supportedLocales";
import { completeMessages, englishKey, readMessages } from "./messages-plugin";
import { usedTexts } from "./usedTexts";

const english = readMessages("en_US");
const german = readMessages("de_DE");

/** Set while the app runs, and what types allow but no code asks for. */
const unwritten = [
  /^app\.title$/,
  /^comment\.action\.(edit|publish|unpublish|removeanddelete)\.dialog\./,
  /^editor\.toolbar\.sharing\.$/,
  /^about\.apps\.(appleBusinessManager|customerPublicStore)\./,
  /^settings\.notifications\.label\.(chat|comments|mentions)\.email$/,
];

test("every key in use has a text, also those made from the names of widgets, actions and the like", () => {
  const missing = [...usedTexts()].filter(([key]) => !(key in english));
  expect(missing.filter(([key]) => !unwritten.some((pattern) => pattern.test(key)))).toEqual([]);
});

test("the languages offered are those with texts, and the start knows each of them", () => {
  const translated = readdirSync("src/languages").map((file) => file.replace(".json", ""));
  expect([...supportedLocales].sort()).toEqual(["en_US", "de_DE", ...translated].sort());
  const known = Object.values(createLanguages()).map(({ locale }) => locale);
  expect(supportedLocales.filter((locale) => !known.includes(locale))).toEqual([]);
});

/** What a translation has to keep: the places to fill and the tags, in any order. */
const fixedParts = (text = "") => (text.match(/\{\d\}|<[^>]+>/g) ?? []).sort().join();
const isAddress = (text = "") => /^\S+(@|:\/\/)\S+$/.test(text);

test.each(supportedLocales.slice(1))(
  "%s has only texts that exist, with the same places to fill",
  (locale) => {
    const texts = readMessages(locale);
    const { pluralCategories } = new Intl.PluralRules(toLanguageTag(locale)).resolvedOptions();
    // A key is known if English has it, or if it adds a plural form of this language to a text
    // that English counts. Polish has the form "few", so "x.few" passes when English has
    // "x.single"; it has no form "two", so "x.two" fails.
    const isKnown = (key: string) => {
      const counted = englishKey(key);
      const hasForm = pluralCategories.some((form) => key === `${counted}.${form}`);
      return key in english || (hasForm && `${counted}.single` in english);
    };
    expect(Object.keys(texts).filter((key) => !isKnown(key))).toEqual([]);
    // A plural form is held against the English text for several: "x.few" must keep the places and
    // tags of "x".
    const different = Object.keys(texts).filter(
      (key) => fixedParts(texts[key]) !== fixedParts(english[englishKey(key)]),
    );
    expect(different).toEqual([]);
  },
);

test("a language without a form for one thing uses its own words for several", () => {
  const polish = completeMessages("pl_PL", "resources");
  expect(polish["network.show.single"]).toBe(polish["network.show"]);
});

test("every English text has a German one", () => {
  // An empty German text counts as missing too.
  const missing = Object.keys(english).filter((key) => !isAddress(english[key]) && !german[key]);
  expect(missing).toEqual([]);
});

test('a tenant that says "du" to its people says so in every text', () => {
  const informal = readMessages("de_DE_informal");
  // At the beginning of a sentence, "Sie" may also stand for a thing.
  const isFormal = (text = "") => /\b(Ihnen|Ihre?[mnrs]?)\b|(?<![.!?] |^)\bSie\b/.test(text);
  // The informal texts lie over the German ones, so a formal German text is reported only where no
  // informal one replaces it.
  const formal = Object.entries({ ...german, ...informal }).filter(([, text]) => isFormal(text));
  expect(formal).toEqual([]);
  expect(Object.keys(informal).filter((key) => !(key in german))).toEqual([]);
});
