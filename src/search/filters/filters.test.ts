/*
 * Checks the path of a filter from the address or a click to the choices on offer. The helpers
 * return new values and are tested by chaining their results, while the feature flags and the time
 * zone are shared state that single tests change. Flags decide whether an address may filter at
 * all, so the order of the steps in the last test matters.
 */
import { afterEach, expect, test, vi } from "vitest";
import { FlagMgr } from "../../core/config/FlagMgr";
import { SearchQuery } from "../query/SearchQuery";
import { countChoices, mergeDateFilter, toggleListFilter } from "./changeFilters";
import { dayOfText, textOfDay } from "./days";
import { chosenFilters, filtersOf } from "./filterDefinitions";
import { mergeFilterSuggestions } from "./filterOptions";

// Flags and the time zone outlive a test. Without this, a flag set in one test would let filters
// through in the next.
afterEach(() => {
  vi.unstubAllEnvs();
  FlagMgr.setDeployedFlags([]);
});

test("a filter exists while it holds a value", () => {
  let filters = toggleListFilter({}, "hashtag", "a");
  filters = toggleListFilter(filters, "hashtag", "b");
  filters = mergeDateFilter(filters, "from", "2026-03-05T00:00:00.000Z");
  // Two hashtags count as two, a range of dates as one, however many sides it has.
  expect(countChoices(filters)).toEqual({ hashtag: 2, updatedAt: 1 });
  filters = toggleListFilter(toggleListFilter(filters, "hashtag", "a"), "hashtag", "b");
  expect(filters).toEqual({ updatedAt: { from: "2026-03-05T00:00:00.000Z" } });
  // Clearing a side that was never set changes nothing; clearing the only one that is set removes
  // `updatedAt` altogether.
  expect(mergeDateFilter(filters, "to", "")).toEqual(filters);
  expect(mergeDateFilter(filters, "from", "")).toEqual({});
});

test("chosen values are on offer although the service does not suggest them", () => {
  const [anna, ben] = [
    { id: "1", title: "Anna" },
    { id: "2", title: "Ben" },
  ];
  // Ben is both described and suggested. Suggestions come later in the merge and the last one with
  // the same id wins, so his title is "Ben". The empty `hashtag` is dropped, because the
  // suggestions' keys decide when there are any suggestions.
  const filterDescriptions = { author: { 1: anna, 2: { id: "2", title: "Ben, chosen" } }, hashtag: {} };
  expect(mergeFilterSuggestions({ filterSuggestions: { author: [ben] }, filterDescriptions })).toEqual({
    author: [anna, ben],
  });
  expect(Object.keys(mergeFilterSuggestions({ filterDescriptions }))).toEqual(["author", "hashtag"]);
  expect(mergeFilterSuggestions({})).toEqual({});
});

// Midnight of 5 March in Auckland is still 4 March in UTC, and midnight UTC is still 4 March in
// Los Angeles. Converting the moment instead of the written date would lose a day in one direction
// or the other.
test.each(["America/Los_Angeles", "UTC", "Pacific/Auckland"])("a day stays the same day in %s", (zone) => {
  vi.stubEnv("TZ", zone);
  const text = textOfDay(new Date(2026, 2, 5));
  expect(text).toBe("2026-03-05T00:00:00.000Z");
  expect(dayOfText(text)).toEqual(new Date(2026, 2, 5));
  expect(dayOfText("soon")).toBeUndefined();
});

test("an address can choose what the page offers, and nothing else", () => {
  const query = (type: string) =>
    new SearchQuery("a", type, {
      author: ["1"],
      updatedAt: { from: "x" },
      hashtag: { a: "b" },
      utm_source: ["c"],
    });
  const discovery = { types: [{ id: "post" as const, filters: ["hashtag" as const, "place" as "author"] }] };
  expect(chosenFilters(query("post"))).toEqual({});
  expect(filtersOf("post", discovery)).toEqual([]);
  FlagMgr.setDeployedFlags(["search_results_filtering"]);
  // `hashtag` is dropped for not being a list, `utm_source` for not being a filter of posts.
  expect(chosenFilters(query("post"))).toEqual({ author: ["1"], updatedAt: { from: "x" } });
  // Installations need the flag for dates as well, so even their valid `updatedAt` is refused.
  expect(chosenFilters(query("installation"))).toEqual({});
  expect(chosenFilters(query("user"))).toEqual({});
  expect(filtersOf("post", discovery)).toEqual(["hashtag"]);
});
