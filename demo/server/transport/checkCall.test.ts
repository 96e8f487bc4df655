// @vitest-environment node
import { beforeEach, describe, expect, test } from "vitest";
import type { SessionInfo } from "../../../src/core/api/records";
import { createTestPlatform, idOf, type TestPlatform } from "../testPlatform";

/**
 * Every test gets a platform of its own from `beforeEach`, so changed options, accounts and proven
 * sessions do not reach the next test.
 */
let { platform, call, signIn }: TestPlatform = createTestPlatform();
let session: SessionInfo;

beforeEach(async () => {
  // The parentheses are needed: a statement that starts with a brace would be read as a block, not
  // as an assignment.
  ({ platform, call, signIn } = createTestPlatform());
  session = await signIn("emma");
});

describe("the session", () => {
  test("travels in a header, at the end of the path or in a cookie; the first one counts", async () => {
    const id = session.sessionID!;
    const other = (await signIn("ada")).sessionID!;
    const whoAmI = async (path: string, headers: Record<string, string> = {}) =>
      (await call<{ firstName?: string }>(`GET ${path}`, { headers })).data.firstName;

    // The id stands before the query, as a suffix of the last path segment. Where two ids travel
    // together, the place that should lose carries Ada's, so the answer "Emma" tells which one
    // won.
    expect(await whoAmI(`/api/users/me;yqsessid=${id}?platform=web`)).toBe("Emma");
    expect(await whoAmI("/api/users/me", { Cookie: `a=b; yqsession=${id}` })).toBe("Emma");
    expect(await whoAmI(`/api/users/me;yqsessid=${other}`, { "Quillmere-Session": id })).toBe("Emma");
    expect(await whoAmI(`/api/users/me;yqsessid=${id}`, { Cookie: `yqsession=${other}` })).toBe("Emma");
    // A wrong id in the path still counts as the first one found. The valid cookie is not tried
    // instead, and the refusal record has no `firstName`.
    expect(await whoAmI(`/api/users/me;yqsessid=wrong`, { Cookie: `yqsession=${other}` })).toBeUndefined();
  });

  test("ends with the account", async () => {
    // Only the stored account changes here. The session is not signed out, so the 401 comes from
    // the account behind it.
    platform.user(session.user!.id)!.deactivatedAt = platform.now();
    expect((await call("GET /api/menu", { session })).status).toBe(401);
  });

  test("is unknown after it expired: a refusal everywhere but at discovery", async () => {
    // The lifetime is read anew on every call, so the change also hits the session that
    // `beforeEach` opened.
    platform.state.options.sessionLifetime = -1;
    expect((await call("GET /api/menu", { session })).data).toMatchObject({
      type: "NotAuthenticatedException",
      identifier: 401,
    });
    // Discovery belongs to the calls open to everybody, so an unknown session is answered with 200
    // and no user.
    const discovery = await call("GET /auth/discover", { session });
    expect([discovery.status, discovery.data.user]).toEqual([200, undefined]);
  });
});

describe("writes", () => {
  const like = `POST /api/posts/${idOf(30)}/likes`;

  test("need the session's own CSRF token once it has come back", async () => {
    const withoutToken = { ...session, csrfToken: undefined };
    // The order of these two calls matters. A missing token passes while the session has never
    // sent its own; the second call sends it and sets `csrfProven`, and from then on a missing or
    // different token is refused.
    expect((await call(like, { session: withoutToken })).status).toBe(200);
    expect((await call(like, { session })).status).toBe(200);
    // The first round sends no token at all, the second a wrong one.
    for (const headers of [undefined, { "X-Csrf-Token": "another" }]) {
      const refused = await call(like, { session: withoutToken, headers });
      expect(refused.data.type).toBe("InvalidCsrfTokenException");
    }
    // Reading needs no token even now, because GET and HEAD skip the check.
    expect((await call("GET /api/menu", { session: withoutToken })).status).toBe(200);
  });

  test("are not taken from forms of other sites, which bring a cookie but no token", async () => {
    // Proves the token first. Without this call the form below would pass as a write of a session
    // that has not yet shown its token.
    await call(like, { session });
    const headers = {
      Cookie: `yqsession=${session.sessionID}`,
      "Content-Type": "application/x-www-form-urlencoded",
    };
    // A form is excused from the headers of the app, and the cookie does identify Emma, so the
    // CSRF check is what answers 403.
    expect((await call(like, { bare: true, headers, body: "a=b" })).status).toBe(403);
  });
});

test("a call without the headers of the app is refused by name", async () => {
  // The session is valid, so only the headers are missing. They are checked in a fixed order that
  // starts with `Quillmere-App`, hence this name although others are absent, too.
  expect((await call("GET /api/menu", { session, bare: true })).data).toMatchObject({
    type: "MissingParameterException",
    extended: { parameterName: "Quillmere-App" },
  });
});

describe("the public token", () => {
  test("reads what is public and writes nothing", async () => {
    const titles = await call<{ data: { contents: Record<string, { title: string }> }[] }>(
      "GET /api/posts?token=public",
    );
    // The outer `data` is the answer's body, the inner one the list on the page. The order is part
    // of the expectation.
    expect(titles.data.data.map(({ contents }) => contents.en_US?.title)).toEqual([
      "Five",
      "Four",
      "Three",
      "Two",
      "One",
    ]);
    // Reading a post is allowed to visitors, so this refusal concerns the record: 404 instead of
    // the 401 for calls that are closed to them.
    expect((await call(`GET /api/posts/${idOf(36)}?token=public`)).status).toBe(404);
    expect((await call(`POST /api/posts/${idOf(30)}/likes?token=public`)).status).toBe(401);
    expect((await call("GET /api/posts?token=wrong")).status).toBe(401);
    for (const inside of ["/api/users", `/api/installations/${idOf(20)}/users`, "/api/media/token"]) {
      expect((await call(`GET ${inside}?token=public`)).status).toBe(401);
    }
  });

  test("brings menu and tenant at discovery", async () => {
    const { data } = await call<SessionInfo>("GET /auth/discover?token=public");
    expect(data.token?.menuNodes?.data.map(({ id }) => id)).toEqual([idOf(40)]);
    expect(data.token?.branch.slug).toBe("test");
  });
});

test("only the platform's own origins may read answers across origins", async () => {
  // Sent bare, because a browser's preflight does not bring the headers of the app either.
  const preflight = (origin: string) =>
    call("OPTIONS /api/menu", { bare: true, headers: { Origin: origin } });
  const own = await preflight("http://media.test");
  expect(own.headers.get("Access-Control-Allow-Origin")).toBe("http://media.test");
  expect(own.headers.get("Access-Control-Allow-Headers")).toContain("Quillmere-Media-Meta");
  expect((await preflight("http://stranger.test")).headers.get("Access-Control-Allow-Origin")).toBeNull();
  // Refusals are readable, too: the app has to learn why.
  const refused = await call("GET /api/menu", { headers: { Origin: "http://media.test" } });
  expect([refused.status, refused.headers.get("Access-Control-Allow-Credentials")]).toEqual([401, "true"]);
});
