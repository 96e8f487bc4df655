// @vitest-environment node
import { beforeEach, expect, test } from "vitest";
import type { SearchRequest, SearchResult, SessionInfo } from "../../../src/core/api/records";
import { scoreOf, snippet, wordsOf } from "./matching";
import { createTestPlatform, idOf, type TestPlatform } from "../testPlatform";

/**
 * Bound anew before each test, so what one test changes in the platform does not reach the next.
 * The helpers below read these variables when called and so get the current ones.
 */
let { platform, call, signIn }: TestPlatform = createTestPlatform();
let session: SessionInfo;

beforeEach(async () => {
  // The parentheses are needed: a statement that starts with a brace would be read as a block.
  ({ platform, call, signIn } = createTestPlatform());
  session = await signIn("emma");
  const [first, second, third] = platform.state.posts;
  // Umlauts, markup in a title and a hashtag in one post. The other two have a word in the text
  // alone, and a title in a language other than the one shown.
  first!.contents = {
    en_US: { title: "Gärten & <b>Bänke</b>", content: "<p>Ein Ort im Grünen #garten</p>" },
  };
  third!.contents = { en_US: { title: "Three", content: "<p>Text</p>" }, de_DE: { title: "Draußen" } };
  second!.contents = { en_US: { title: "Two", content: "<p>Der Garten schließt</p>" } };
});

/**
 * Searches posts unless the request says otherwise; its fields come last and win.
 */
const search = async (request: Partial<SearchRequest>) =>
  (
    await call<SearchResult>("POST /api/search", {
      session,
      body: { types: ["post"], limit: 10, ...request },
    })
  ).data;
const ids = ({ entries }: SearchResult) => entries.map(({ id }) => id);

test("finds words from their beginning, titles first, and hands out text as markup", async () => {
  const result = await search({ q: "GART" });
  // The first post has the word in its title and ranks above the second, which has it in its text.
  expect(ids(result)).toEqual([idOf(30), idOf(31)]);
  const [byTitle] = (await search({ q: "garten bank" })).entries;
  // Both words must be found, which leaves the first post. The title is stored as text, so its <b>
  // comes back escaped.
  expect(byTitle?.title).toBe("Gärten &#38; &#60;b&#62;Bänke&#60;/b&#62;");
  // Found by the German title, yet shown under the English one.
  expect((await search({ q: "draussen" })).entries[0]?.title).toBe("Three");
  // Part of a word counts from its beginning only: "arten" does not find "Garten".
  expect(ids(await search({ q: "arten" }))).toEqual([]);
  expect(ids(await search({ q: "draft" }))).toEqual([]);
});

test("pages keep total, request, filters and order", async () => {
  const sort = [{ type: "alphabetical" as const }];
  const first = await search({ q: "text", limit: 2, sort });
  expect([first.total, first.request.sort, first.request.types]).toEqual([4, sort, ["post"]]);
  // The request that came back, plus the cursor, is all that the next page needs.
  const second = await search({ ...first.request, cursor: first.cursor });
  expect(second).toMatchObject({ total: 4, request: first.request });
  expect([...first.entries, ...second.entries].map(({ title }) => title)).toEqual([
    "Five",
    "Four",
    "Inside",
    "Three",
  ]);
});

// Filters, the posts that pass, and the hits counted for the author. The second row chooses an
// author without hits: the result is empty, but the suggestion still says 2, since a filter does
// not narrow its own offer.
test.each([
  [{ hashtag: ["garten"] }, [idOf(30)], 1],
  [{ author: [idOf(9)] }, [], 2],
  [{ newsChannel: [idOf(20)], updatedAt: { from: "2026-02-02T00:00:00.000Z" } }, [idOf(31)], 1],
  [{ updatedAt: { to: "2026-02-01T00:00:00.000Z" } }, [idOf(30)], 1],
])("filters by %j, and says what an author would leave", async (filters, expected, count) => {
  const include = { filterSuggestions: true, filterDescriptions: true };
  const result = await search({ q: "garten", filters, include });
  expect(ids(result)).toEqual(expected);
  expect(result.filterSuggestions?.author).toEqual([{ id: idOf(2), title: `Edgar Berg (${count})` }]);
});

test.each([
  ["stores", "The new store"],
  ["opening", "We opened in Graz"],
  ["party", "Two parties"],
  ["Markt", "43 Märkte"],
  ["filialen", "Jede Filiale"],
  ["Mueller", "Petra Müller"],
  ["horvathova", "Eva Horváthová"],
  ["gras strasse", "Die Straße ist voller Gras"],
])("%s is found in: %s", (query, text) => {
  // The title is empty, so the text alone must score. "stores" and "store" share five letters and
  // differ by the ending "s", which gives 2.
  expect(scoreOf(wordsOf(query), "", text)).toBeGreaterThan(0);
});

test("a word in the title counts more than in the text, and a whole word more than a beginning", () => {
  const score = (title: string, text: string) => scoreOf(wordsOf("store"), title, text);
  // Comes to 30, 20, 3 and 2: ten times the likeness in a title, once in the text.
  const scores = [score("Store", ""), score("Storey", ""), score("", "store"), score("", "storey")];
  expect(scores).toEqual(scores.toSorted((a, b) => b - a));
  // Sorting alone would let equal scores pass.
  expect(new Set(scores).size).toBe(4);
  expect(score("Restore", "history")).toBe(0);
});

test("a snippet marks what was found, and stays text", () => {
  // 170 characters come before "Our", enough for the snippet to start later and open with an
  // ellipsis. What follows fits in, so there is none at the end.
  const text = `${"Words before it. ".repeat(10)}Our <b>stores</b> & the store.`;
  expect(snippet(wordsOf("store"), text)).toMatch(
    /^… .*&#60;b&#62;<mark>stores<\/mark>.*<mark>store<\/mark>\.$/,
  );
});
