/*
 * Checks which date-fns locale a language tag resolves to: with its region, without it, or none.
 */
import { expect, test } from "vitest";
import { loadDateLocale } from "./loadDateLocale";

test.each([
  ["de_AT", "de-AT"],
  ["de_DE", "de"],
  ["no_NO", "nb"],
  ["zh-HK", "zh-HK"],
  ["mh_MH", undefined],
])("dates in %s are written as in %s", async (language, code) => {
  expect((await loadDateLocale(language))?.code).toBe(code);
});
