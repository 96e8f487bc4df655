/*
 * Runs the address patterns over sample texts, for what they find and for how long they take.
 */
import { expect, test } from "vitest";
import { UrlPatterns } from "./UrlPatterns";

test.each([
  ["Siehe https://zavik.example/a?b=1&amp;c=2, danke", ["https://zavik.example/a?b=1&amp;c=2"]],
  ["www.zavik.de/ernte und müller.de:8080/x!", ["www.zavik.de/ernte", "müller.de:8080/x"]],
  ["Fertig.Danke! Version 2.1.de-DE, z.B. am 3.12. an uns", []],
  [
    "http://localhost:4600/a quillmere://content/news",
    ["http://localhost:4600/a", "quillmere://content/news"],
  ],
  ["jane.doe@zavik.de", []],
  ["report.pdf index.de.html", []],
])("finds the addresses in %j", (text, addresses) => {
  // With the `g` flag `match` lists whole addresses, but answers null, not an empty list, when
  // there are none.
  expect(text.match(UrlPatterns.urlPattern) ?? []).toEqual(addresses);
});

// Repeated 20,000 times, each run would exceed the second if a pattern backtracked heavily.
test("long runs of letters, dots and dashes take no time", () => {
  const started = performance.now();
  for (const run of ["a", "a.", "a-", "www.", "a.de", "://", "/-", "/a.", "/a-"]) {
    const text = run.repeat(20_000);
    text.match(UrlPatterns.urlPattern);
    UrlPatterns.linkPattern.test(text);
  }
  expect(performance.now() - started).toBeLessThan(1000);
});
