/*
 * Pins how pluginAddress joins a deep link to a plugin's link: in each row the result keeps the
 * host, the /app/ folder and mode=frontend.
 */
import { expect, test } from "vitest";
import { pluginAddress } from "./pluginAddress";

const link = "https://plugin.example/app/?mode=frontend";

// A mode in the deep link is dropped, while day=2 is appended. Encoded dots count as steps
// upwards, but encoded slashes stay part of the name.
test.each([
  ["", link],
  ["week/12?day=2", "https://plugin.example/app/week/12?mode=frontend&day=2"],
  ["?mode=admin&mode=x", link],
  ["../../other", "https://plugin.example/app/other?mode=frontend"],
  ["%2e%2E/a", "https://plugin.example/app/a?mode=frontend"],
  ["//evil.example/a", "https://plugin.example/app/evil.example/a?mode=frontend"],
  ["https://evil.example", "https://plugin.example/app/https%3A/evil.example?mode=frontend"],
  ["..%2F..%2Fa\\b", "https://plugin.example/app/..%2F..%2Fa%5Cb?mode=frontend"],
])("a link into a plugin stays there: %s", (deepLink, address) => {
  expect(pluginAddress(link, deepLink)).toBe(address);
});
