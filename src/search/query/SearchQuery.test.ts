/*
 * Checks that a SearchQuery and its address translate into each other, and that queries behave as
 * unchangeable values. The helpers read and pathOf go the two ways, from a path to a query and
 * back, against one fixed origin. The tables cover escaping and malformed addresses. The later
 * tests cover doubly encoded markup, filter names and the identity of unchanged queries.
 */
import { expect, test } from "vitest";
import { type SearchFilters, SearchQuery } from "./SearchQuery";

const base = "https://app.example/anywhere?a=1";
const read = (path: string) => SearchQuery.fromUrl(new URL(path, base).href);
const pathOf = (query: SearchQuery) => query.toUrl(base).slice("https://app.example".length);

test.each<[string, string | undefined, SearchFilters, string]>([
  [
    "Summer party, team A",
    "post",
    { author: ["a1", "a2"], updatedAt: { from: "2024-05-01T00:00:00.000Z" } },
    "/search/Summer%20party,%20team%20A?type=post&author=a1,a2&updatedAt.from=2024-05-01T00%3A00%3A00.000Z",
  ],
  ["50%2C off", undefined, {}, "/search/50%252C%20off"],
  ["a/b?c#d&e", undefined, {}, "/search/a%2Fb%3Fc%23d%26e"],
  [`"O'Neil" < R&D`, "user", { hashtag: [""] }, "/search/%22O'Neil%22%20%3C%20R%26D?type=user&hashtag="],
  ["..", undefined, {}, "/search/%26%2346%3B."],
  ["photo-view", undefined, {}, "/search/%70hoto-view"],
  ["", undefined, {}, "/search"],
])("%j has an address from which it can be read again", (term, type, filters, path) => {
  // The path is compared in both directions. A bare ".." would be resolved away as a path segment,
  // so its first dot is written as an entity.
  const query = new SearchQuery(term, type, filters);
  expect(pathOf(query)).toBe(path);
  expect(read(path)).toEqual(query);
});

test.each([
  ["/search", ""],
  ["/search/", ""],
  ["/search/abc/", ""],
  ["/news/abc", ""],
  ["/search/a+b", "a+b"],
  ["/search/100%", "100%"],
  ["/search/R%26amp%3BD", "R&D"],
  ["/search/%3Cb%3Ebold%3C%2Fb%3E", "bold"],
])("the address %s asks for %j", (path, term) => {
  // Only the last two segments count: "/search/abc/" ends in "abc" and "", so its area is not
  // "search" and the term is empty.
  expect(read(path).searchTerm).toBe(term);
});

test("markup that was encoded twice stays text", () => {
  const { searchTerm } = read("/search/%26amp%3Blt%3Bimg%20src%3Dx%20onerror%3Dalert(1)%26amp%3Bgt%3B");
  // After URL decoding the term begins with "&amp;lt;img", a "<" encoded twice. It must come out
  // as characters, not be removed as a tag.
  expect(searchTerm).toBe("<img src=x onerror=alert(1)>");
});

test("filters are lists or groups, whatever their names", () => {
  const { type, filters } = read("/x?type=&author=a,,b&author=%3Ci%3Ec%3C%2Fi%3E,d&d.from=1&d.to=2&a.b.c=1");
  expect(type).toBeUndefined();
  // A repeated list replaces the earlier one, parts of a group are merged, and a third name part
  // is dropped: "a.b.c" sets only b.
  expect(filters).toEqual({ author: ["c", "d"], d: { from: "1", to: "2" }, a: { b: "1" } });
  read("/x?__proto__.polluted=1&__proto__=2");
  expect({}).not.toHaveProperty("polluted");
});

test("changes are new queries, no change is the same one", () => {
  const query = new SearchQuery("a", "post", { author: ["x"] });
  // toBe compares identity here, since callers may take the same object as a sign that nothing
  // changed.
  expect(query.replaceType("post")).toBe(query);
  expect(query.replaceType("user")).toEqual(new SearchQuery("a", "user"));
  const all = new SearchQuery("a");
  expect(all.replaceType(null)).toBe(all);
  expect(query.replaceSearchTerm("b").filters).toBe(query.filters);
  expect(query.replaceFilters("post", {})).toEqual(new SearchQuery("a", "post"));
});
