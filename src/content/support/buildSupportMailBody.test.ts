/*
 * Compares whole mail bodies, so the blank lines at the start, the order of lines and the
 * fallbacks count as well.
 */
import { expect, test } from "vitest";
import { buildSupportMailBody } from "./buildSupportMailBody";

test("the support learns of the device in an app, of the browser on the web", () => {
  const info = { version: "4.9", osVersion: "17", device: "Pixel", userAgent: "Browser", locale: "en_US" };
  // No user gives "-", and two different languages are both named.
  expect(buildSupportMailBody({ ...info, platform: "android", slug: "zavik", clientLocale: "de_DE" })).toBe(
    "\n\n----------\nApp version: 4.9 (zavik)\nDevice OS: Android 17\nDevice model: Pixel\n" +
      "Account info: -\nLanguage: en_US/de_DE",
  );
  // The same language twice is named once.
  expect(buildSupportMailBody({ ...info, platform: "web", user: { id: "u1" }, clientLocale: "en_US" })).toBe(
    "\n\n----------\nApp version: 4.9\nBrowser info: Browser\nAccount info: u1\nLanguage: en_US",
  );
});
