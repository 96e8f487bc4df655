// @vitest-environment node
import { beforeEach, describe, expect, test } from "vitest";
import type { MenuNode, SessionInfo } from "../../src/core/api/records";
import type { LogEntry } from "./platform/CallLog";
import { createTestPlatform, idOf, type TestPlatform } from "./testPlatform";

/**
 * These variables are filled anew before each test, so tests share no content, rules or log
 * entries.
 */
let { platform, call, signIn }: TestPlatform = createTestPlatform();
let session: SessionInfo;
const post = `/api/posts/${idOf(30)}`;

beforeEach(async () => {
  // The parentheses make this an assignment to the variables above; without them the brace would
  // open a block.
  ({ platform, call, signIn } = createTestPlatform());
  session = await signIn("emma");
});

test("a reset restores everything and lays the given records over the seed", async () => {
  // Removes a seeded post, which the reset has to bring back: it is the "One" expected below.
  await call(`DELETE ${post}`, { session: await signIn("ada") });
  // One post is given with nothing but a new title, and one option, to show that the rest of the
  // seed remains around them.
  const state = {
    posts: [{ id: idOf(31), contents: { en_US: { title: "Changed" } } }],
    options: { paging: "link" },
  };
  const { data } = await call("POST /demo/reset", { body: { state } });
  expect(data).toMatchObject({ ids: { employee: idOf(1) }, origins: { a: "http://app.test" } });
  // The session was opened before the reset and ended with it, hence 401.
  expect((await call("GET /api/menu", { session })).status).toBe(401);
  expect(platform.state.posts.slice(0, 2).map(({ contents }) => contents.en_US?.title)).toEqual([
    "One",
    "Changed",
  ]);
});

test("content changes reach readers as if somebody else had made them, unless quiet", async () => {
  const menu = async () => (await call<MenuNode>("GET /api/menu", { session })).data;
  const before = await menu();
  // Asking twice without a change must give the same answer, or the comparison of etags below
  // would prove nothing.
  expect(await menu()).toEqual(before);
  const body = {
    channelID: idOf(20),
    contents: { en_US: { title: "News" } },
    notificationChannels: ["push"],
  };

  // The post is stored but not announced, so nobody's unread posts change and the etag stays.
  await call("POST /demo/state/posts?quiet=1", { body });
  expect((await menu()).etag).toBe(before.etag);
  await call("POST /demo/state/posts", { body });
  const after = await menu();
  expect(after.etag).not.toBe(before.etag);
  // Two posts were added, but the quiet one doesn't count: 1 and not 2.
  expect(after.unreadMarker).toMatchObject({ number: 1, label: "1" });
  expect((await call("GET /api/notifications/inbox", { session })).data).toMatchObject({ unseen: 1 });
});

describe("rules", () => {
  // Reads the total through the API. The rules below name POST and a longer path, so this call
  // leaves them untouched.
  const likes = async () =>
    (await call<{ likes: { total: number } }>(`GET ${post}`, { session })).data.likes.total;

  // Each row holds a rule, the status that the caller sees and the likes stored afterwards. A
  // given answer and a drop "before" keep the call from the API, so 0 likes; a drop "after" and a
  // patch come once it has done its work, so 1. Status 0 stands for a broken connection.
  test.each([
    [{ status: 500, json: { type: "Broken" } }, 500, 0],
    [{ drop: "before" }, 0, 0],
    [{ drop: "after" }, 0, 1],
    [{ patch: { total: 7 } }, 200, 1],
  ] as const)("%j answers %i and leaves %i likes", async (rule, status, total) => {
    await call("POST /demo/rules", {
      body: { on: { method: "POST", path: "/api/posts/*/likes" }, times: 1, ...rule },
    });
    const answer = await call(`POST ${post}/likes`, { session });
    expect(answer.status).toBe(status);
    expect(platform.log.find({ path: "/api/posts/*/likes" }).at(-1)?.status).toBe(status);
    // The patch replaces the total alone; `isLiked` comes from the real answer.
    if ("patch" in rule) expect(answer.data).toEqual({ total: 7, isLiked: true });
    expect(await likes()).toBe(total);
    // `times: 1` is used up by the first call, so the same call now gets through.
    expect((await call(`POST ${post}/likes`, { session })).status).toBe(200);
  });

  test("match by query, body and person, skip the first calls, and hold until they end", async () => {
    const { data } = await call<{ id: string }>("POST /demo/rules", {
      body: { on: { path: "/api/**", userID: idOf(1), query: { limit: "1" } }, skip: 1, hold: true },
    });
    // Matches and uses up the one call to skip, so it is answered at once.
    await call("GET /api/posts?limit=1", { session });
    // Another person: this call neither waits nor counts for the rule.
    await call("GET /api/posts?limit=1", { session: await signIn("ada") });
    let answered = false;
    // Not awaited, as it is answered when the rule ends and not before.
    const held = call("GET /api/posts?limit=1", { session }).then(() => (answered = true));
    // Has a different limit and so passes. Its round trip also gives the held call time to answer
    // if the rule did not hold it.
    await call("GET /api/posts?limit=2", { session });
    expect(answered).toBe(false);
    await call(`DELETE /demo/rules/${data.id}`);
    await held;
  });
});

test("the log tells what was sent and waits for calls to come", async () => {
  // The number of the newest entry so far; with it as `since`, the query below looks at later
  // calls.
  const [{ no }] = platform.log.find({}).slice(-1) as [LogEntry];
  // Sent before the calls that it waits for and awaited after them. If they fail to come, it gives
  // up after 2000 ms.
  const waiting = call<LogEntry[]>(
    `GET /demo/log?path=/api/articles/*/comments&since=${no}&count=1&wait=2000`,
  );
  await call("GET /api/menu?platform=web", { session });
  await call(`POST /api/articles/${idOf(30)}/comments`, { session, body: { text: "Hello" } });
  // The menu call was logged as well but has another path, so one entry is left.
  const [entry, ...others] = (await waiting).data;
  expect(others).toEqual([]);
  expect(entry).toMatchObject({
    method: "POST",
    body: { text: "Hello" },
    sessionID: session.sessionID,
    status: 200,
  });
  // The address is logged as received, with the session in it; the path is cut before that part,
  // so that patterns can match it.
  expect(entry?.url).toContain(";yqsessid=");
  expect(entry?.path).not.toContain(";");
});
