/*
 * Runs the same two-page scenario against four option loaders. The test server answers with two
 * entries and then one, out of a total of three, and the offsets in the requests show where each
 * loader went on.
 */
import { expect, test } from "vitest";
import { testServer } from "../../core/api/testServer";
import { loadInstallationOptions } from "../blocks/plugin/pluginConfig";
import { loadUserOptions } from "../widgets/user-profile/userOptions";
import { loadNewsChannelOptions } from "./newsSourceOptions";
import { loadGroupOptions } from "./WidgetVisibilityValues";

/**
 * Evens out the loaders' signatures. `additional` is what the first answer returned for the next
 * call; loaders that go by the loaded entries ignore it.
 */
type Load = (loaded: unknown[], additional: unknown) => Promise<{ hasMore: boolean; additional?: unknown }>;

test.each<[string, Load]>([
  ["groups", (loaded) => loadGroupOptions("", loaded)],
  ["colleagues", (loaded) => loadUserOptions("", loaded)],
  ["channels", (loaded, received) => loadNewsChannelOptions("", loaded, received)],
  ["plugin pages", (loaded, page) => loadInstallationOptions("p", "", loaded, page as { offset: number })],
])("%s go on behind what has come, however short the pages are", async (_, load) => {
  const entries = ["a", "b", "c"].map((id) => ({ id, published: true, profile: {} }));
  const page = (...data: object[]) => ({ body: { data, total: 3, offset: null } });
  const { requests } = testServer([page(...entries.slice(0, 2)), page(...entries.slice(2))]);
  const first = await load([], undefined);
  const second = await load(entries.slice(0, 2), first.additional);
  expect([first.hasMore, second.hasMore]).toEqual([true, false]);
  // The second request must start at 2, the number received, and not at the page size that was
  // asked for.
  expect(requests.map(({ url }) => url.searchParams.get("offset"))).toEqual(["0", "2"]);
});
