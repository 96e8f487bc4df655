/*
 * Replaces the server with one that hands out a single title per request, whatever the limit, and
 * checks which offsets the loader asks for when pages bring no match.
 */
import { expect, test, vi } from "vitest";
import { loadNewsPageOptions, newsPagesClient } from "./newsSourceOptions";

test("a search for pages goes on where the server stopped, past pages that nobody looks for", async () => {
  const titles = ["Company News", "Renewal Plans", "Old", "Newsletter", "New"];
  const ask = vi.spyOn(newsPagesClient, "getNewsPages").mockImplementation(async (_query, page) => {
    const offset = Number(page?.offset);
    const data = titles
      .slice(offset, offset + 1)
      .map((title) => ({ id: title, config: { localization: { en_US: { title } } } }));
    return { data, total: titles.length, offset } as never;
  });
  const first = await loadNewsPageOptions("new", []);
  expect(first).toMatchObject({ options: [{ label: "Company News" }], hasMore: true });
  // This one call asks three times: "Renewal Plans" and "Old" have no word beginning with "new",
  // so it goes on until "Newsletter" at offset 3.
  const second = await loadNewsPageOptions("new", first.options, first.additional);
  expect(second).toMatchObject({ options: [{ label: "Newsletter" }], hasMore: true });
  expect(ask.mock.calls.map(([, page]) => page?.offset)).toEqual([0, 1, 2, 3]);
});
