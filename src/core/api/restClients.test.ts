/*
 * Checks what the clients for menu, posts, installations, search and others send, and how they put
 * several answers together. A test hands testServer its answers in the order of the expected
 * requests, calls a client, and compares the result, the `targets()` (method, path and query) or
 * the recorded `requests`. Comparing the whole list of targets also proves that no further request
 * went out. The last test covers the paging rule on its own, without a server.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { InstallationsClient } from "../installations/InstallationsClient";
import { PluginInstallationsClient } from "../installations/PluginInstallationsClient";
import { IntegrationsClient } from "../integrations/IntegrationsClient";
import { MenuClient } from "../menu/MenuClient";
import { PostsClient } from "../posts/PostsClient";
import { UnreadMgr } from "../state/UnreadMgr";
import { CampaignsClient } from "./CampaignsClient";
import type { Channel, ResultPage, UnreadMarker } from "./records";
import { hasMoreResults } from "./resultPage";
import { SearchClient } from "./SearchClient";
import { testServer } from "./testServer";

const posts = new PostsClient();
const marker: UnreadMarker = { ref: "m1", number: 2, present: true };

// The caller's `ios` replaces the default `web`; it is not added as a second value.
test("menu requests name the platform unless the caller does", async () => {
  const { targets } = testServer();
  await new MenuClient().getNewsPagePosts("n1", { limit: 15, offset: 0 });
  await new MenuClient().getNewsPagePosts("n1", { platform: "ios" });
  expect(targets()).toEqual([
    "GET /api/menu/n1/posts?limit=15&offset=0&platform=web",
    "GET /api/menu/n1/posts?platform=ios",
  ]);
});

// `limit=0` makes the server count without listing anyone. An answer that has no `total` counts as
// 0, not as undefined.
test("accessors are counted without being sent", async () => {
  const { targets } = testServer([{ body: { total: 7 } }, { body: {} }]);
  const installations = new InstallationsClient();
  expect(await installations.getAccessorCount("i1")).toBe(7);
  expect(await installations.getAccessorCount("i1")).toBe(0);
  expect(targets()[0]).toBe("GET /api/installations/i1/accessors?limit=0");
});

// One takes `pluginIds`, the other `pluginID` and the spaces as a single value joined by commas
// (`a%2Cb`), not as a repeated parameter. Bringing the two into line would break one of them.
test("the two lists of a plugin's installations spell their parameters differently", async () => {
  const { targets } = testServer();
  const client = new PluginInstallationsClient("news");
  await client.findInstallations(undefined, { limit: 10, cursor: "c" });
  await client.getInstallationsOfSpaces(["a", "b"], { limit: 10 });
  expect(targets()).toEqual([
    "GET /api/branch/installations?cursor=c&limit=10&pluginIds=news",
    "GET /api/installations/administrated?limit=10&pluginID=news&spaceIDs=a%2Cb",
  ]);
});

describe("feeds", () => {
  const handleUnread = vi.fn();
  // The spy keeps the real unread handling out of these tests. Without the reset, calls from one
  // row would be counted in the next.
  beforeEach(() => {
    handleUnread.mockReset();
    vi.spyOn(UnreadMgr, "handleUnread").mockImplementation(handleUnread);
  });
  // Stands here and not in the statistics test, so that the real clock returns even if that test
  // fails.
  afterEach(() => vi.useRealTimers());

  const channel = { id: "c1", unreadMarker: marker } as Channel;
  const page = { total: 1, data: [{ id: "p1" }] };

  // Only the first page marks the channel as read, and a missing query or offset counts as the
  // first page. With offset 15 the posts still get their channel, but the marker is left alone.
  test.each([
    [{ limit: 15, offset: 0 }, true],
    [undefined, true],
    [{ offset: 15 }, false],
  ])("posts know their channel; query %j marks it read: %s", async (query, read) => {
    // The posts are asked for first and the channel after them, so the answers must stand in this
    // order.
    testServer([{ body: page }, { body: channel }]);
    const answer = await posts.getChannelPosts("c1", query, { handleUnreadMarkers: true });
    expect(answer).toEqual({ total: 1, data: [{ id: "p1", channel }] });
    expect(handleUnread.mock.calls).toEqual(read ? [[marker]] : []);
  });

  // Without posts there is nothing to attach a channel to, so its request is saved. No marker is
  // handled either, although the option asks for it.
  test("an empty channel asks for nothing more", async () => {
    const { requests } = testServer([{ body: { total: 0, data: [] } }]);
    await posts.getChannelPosts("c1", undefined, { handleUnreadMarkers: true });
    expect(requests).toHaveLength(1);
    expect(handleUnread).not.toHaveBeenCalled();
  });

  // The posts of all channels are joined in channel order, and channels without articles add
  // nothing. `total` then counts the joined posts, 3 + 2 = 5, and replaces the server's 9. A page
  // without `data` comes back as it is.
  test.each([
    [
      [{ articles: { data: [1, 2, 3] } }, {}, { articles: {} }, { articles: { data: [4, 5] } }],
      { total: 5, data: [1, 2, 3, 4, 5] },
    ],
    [undefined, { total: 9, offset: 0, limit: 3 }],
  ])("a dashboard is one page of all its channels' posts", async (data, expected) => {
    testServer([{ body: { id: "n1" } }, { body: { total: 9, offset: 0, limit: 3, data } }]);
    expect(await posts.getNewsPagePosts("n1", "dashboard")).toEqual(expected);
  });

  test("statistics reach one hour ahead, and only an id enters their filter", async () => {
    // Only Date is faked; faking the timers too could leave the request waiting for a clock that
    // nobody moves. `until` is this time plus one hour, 11:30.
    vi.useFakeTimers({ now: new Date("2026-05-04T10:30:00Z"), toFake: ["Date"] });
    const { requests } = testServer();
    await posts.getStats("5f1e");
    expect(Object.fromEntries(requests[0]!.url.searchParams)).toEqual({
      filter: 'post.id eq "5f1e"',
      since: "2014-11-12T00:00:00.000Z",
      until: "2026-05-04T11:30:00.000Z",
    });
    // The id is placed between quotes in the filter. This one would close them and add a condition
    // of its own, so it is rejected before sending, and the count of requests stays at 1.
    await expect(posts.getStats('x" or post.id ne "')).rejects.toThrow(TypeError);
    expect(requests).toHaveLength(1);
  });
});

describe("search", () => {
  const search = new SearchClient();

  // The second answer has no cursor, though the request it echoes still holds `c`. That old cursor
  // must not reach `nextRequest`, or the same page would be fetched again.
  test("answers the request that continues it", async () => {
    const request = { q: "a", types: ["post" as const], limit: 5 };
    testServer([
      { body: { entries: [], total: 9, cursor: "c", request } },
      { body: { entries: [], total: 9, request: { ...request, cursor: "c" } } },
    ]);
    expect((await search.search(request)).nextRequest).toEqual({ ...request, cursor: "c" });
    expect((await search.search(request)).nextRequest).toEqual(request);
  });

  // A failed search keeps its place as an empty result with the `error` on it, so results still
  // match the requests by index: totals 1, 0, 1. `q` comes from the first argument, as the
  // requests carry none.
  test("goes on beside a search that fails", async () => {
    const found = { body: { entries: [{ id: "1" }], total: 1, request: {} } };
    testServer([found, { status: 500 }, found]);
    const request = { types: ["user" as const], limit: 5 };
    const results = await search.searchMulti("an", [request, request, request]);
    expect(results.map(({ total }) => total)).toEqual([1, 0, 1]);
    expect(results[1]).toMatchObject({ entries: [], request: { q: "an", limit: 5 }, error: { status: 500 } });
  });

  // Unescaped, `#` would begin the fragment and cut off the rest, and `/` would start another
  // segment.
  test("a hashtag stays one segment of the path", async () => {
    const { targets } = testServer();
    await search.suggestHashtags("c#/a");
    expect(targets()).toEqual(["POST /api/search/filters/hashtag/suggest/c%23%2Fa"]);
  });
});

// `sessionHeader` is on, yet the session stands in the path, because this address is opened as a
// page. The return address is encoded as a whole, so that its own `?` does not mix with the query.
test("the page that connects an account carries the session, for the browser sends no headers", () => {
  testServer([], { sessionId: "S1", sessionHeader: true });
  const url = new IntegrationsClient().createLoginUrl("ms365", "https://a.example/x?y");
  expect(url).toBe(
    "https://server.example/api/integrations/auth/ms365/login;yqsessid=S1?returnUrl=https%3A%2F%2Fa.example%2Fx%3Fy",
  );
});

// An existing campaign can be passed in as it is: its `id` must not reach the body.
test("a new campaign takes only title and goal along", async () => {
  const { requests } = testServer();
  const copied = { id: "c1", title: "T", goal: "G" };
  await new CampaignsClient().createCampaign(copied);
  expect(requests[0]?.body).toBe('{"title":"T","goal":"G"}');
});

// By numbers, 25 > 10 + 10 goes on and 20 > 20 does not; a next link or a cursor decides for more
// whatever the numbers say. In the last row null is not replaced by the defaults, which only stand
// in for undefined, and `null > 0` is false.
test.each([
  [{ data: [], total: 0 }, false],
  [{ total: 25, offset: 10, limit: 10 }, true],
  [{ total: 20, offset: 10, limit: 10 }, false],
  [{ total: 20, offset: 10, limit: 10, links: { next: { href: "https://a.example" } } }, true],
  [{ cursor: "c" }, true],
  [{ total: null, cursor: null, links: { next: null } } as unknown as ResultPage<unknown>, false],
])("more follows after %j: %s", (page, expected) => {
  expect(hasMoreResults(page)).toBe(expected);
});
