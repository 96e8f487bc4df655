/*
 * Checks detectPlatform with made-up surroundings, so no real browser is asked. `detect` lays a
 * test's changes over one Windows desktop, and a case names only what differs from it.
 */
import { expect, test } from "vitest";
import { detectPlatform, type Surroundings } from "./platform";

const mac =
  "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 Version/17.4 Safari/605.1.15";
/**
 * Names both Chrome and Safari. The safari pattern refuses a text with Chrome in it, so the
 * browser comes out as chrome.
 */
const windows = "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 Chrome/130.0 Safari/537.36";
const iPhone =
  "Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) AppleWebKit/605.1.15 Version/17.4 Mobile/15E148 Safari/604.1";

const desktop: Surroundings = {
  userAgent: windows,
  hash: "",
  search: "",
  hasTouch: false,
  screenWidth: 1440,
  pixelRatio: 1,
  isStandalone: false,
};

const detect = (changes: Partial<Surroundings>) => detectPlatform({ ...desktop, ...changes });

test("a desktop browser", () => {
  expect(detect({})).toMatchObject({
    native: false,
    platform: "web",
    mobile: false,
    browser: "chrome",
    os: "win",
    simulated: undefined,
    _classes: [
      "not-android",
      "web",
      "mouse",
      "desktop",
      "wide",
      "non-retina",
      "browser",
      "chrome",
      "design-v2",
    ],
  });
});

// A Mac with touch counts as a tablet, and a tablet is not mobile. For an unknown desktop the
// width decides: 599 is mobile, 600 is not.
test.each([
  ["an iPhone", { userAgent: iPhone, hasTouch: true, screenWidth: 390 }, "ios", true],
  ["a tablet that calls itself a Mac", { userAgent: mac, hasTouch: true }, "ios", false],
  ["a Mac", { userAgent: mac }, "web", false],
  ["a narrow screen of unknown kind", { screenWidth: 599 }, "web", true],
  ["a screen that is just wide enough", { screenWidth: 600 }, "web", false],
])("%s", (_name, changes, platform, mobile) => {
  expect(detect(changes)).toMatchObject({ platform, mobile });
});

// The text after `#__simulate` is looked up in a table that knows spellings with and without
// underscores. Nothing after it adds no device, so the Windows desktop stays web but still counts
// as simulated.
test.each([
  ["#__simulate_ios_phone", "ios", true],
  ["#__simulateios", "ios", true],
  ["#__simulate_ios_tablet", "ios", false],
  ["#__simulate_android_phone", "android", true],
  ["#__simulateandroidtablet", "android", false],
  ["#__simulate", "web", false],
])("%s simulates a device", (hash, platform, mobile) => {
  const flags = detect({ hash });
  expect(flags).toMatchObject({ platform, mobile, simulated: hash, publicMode: false });
  expect(flags._classes?.[0]).toBe("simulated");
});

test("the simulated device counts on a real one, too", () => {
  // Only the simulated part is given to deviceOf. With the whole text the iPhone would match first
  // and the tablet would be lost.
  const flags = detect({ userAgent: iPhone, hasTouch: true, hash: "#__simulate_android_tablet" });
  expect(flags).toMatchObject({ platform: "android", mobile: false });
});

test("the public area can be simulated with a device", () => {
  // `_public` is cut out before the lookup, which leaves `_ios_phone`.
  const hash = "#__simulate_ios_phone_public";
  expect(detect({ hash })).toMatchObject({
    platform: "ios",
    mobile: true,
    simulated: hash,
    publicMode: true,
  });
});

test("a fragment that only contains the word is no simulation", () => {
  expect(detect({ hash: "#top#__simulate_ios_phone" })).toMatchObject({
    platform: "web",
    simulated: undefined,
  });
});

test("a native shell has no browser, however it was started", () => {
  // The container decides the platform, and the classes for browsers, standalone among them, are
  // left out even though isStandalone is true.
  const flags = detect({ container: "ios", userAgent: iPhone, isStandalone: true });
  expect(flags).toMatchObject({ native: "ios", platform: "ios", browser: undefined });
  expect(flags._classes).toContain("native");
  expect(flags._classes).not.toContain("browser");
  expect(flags._classes).not.toContain("standalone");
});
