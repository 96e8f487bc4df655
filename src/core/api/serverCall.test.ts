/*
 * Runs the calls of `api` against a scripted transport and a mocked session holder. `testServer`
 * gives its answers in the order of the requests and records what was sent, so a test checks both
 * the request and what becomes of the answer: the caller's result, the calls to the holder, or the
 * error manager's reaction. The order of calls within a test therefore decides which answer each
 * one gets. Holder and error manager are shared by the tests and are set anew around each one.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { Deferred } from "../deferred";
import { ownDeviceStorage } from "../storage/ownDeviceStorage";
import { ownTabStorage } from "../storage/ownTabStorage";
import { yq } from "../yq";
import { api } from "./api";
import { askAhead } from "./askedAhead";
import { type ErrorManager, provideErrorManager } from "./interruptions";
import type { SessionInfo } from "./records";
import { RestClient } from "./RestClient";
import type { ApiCallInfo } from "./serverCall";
import { provideSessionHolder } from "./sessionHolder";
import { testServer } from "./testServer";

yq._test = true;

/**
 * Turns a rejection into a value, `{ failure }`, so that one `expect` can match success and
 * failure alike. Only the first argument of a rejection is kept; the call info that deferreds pass
 * along is dropped.
 */
const outcome = (call: PromiseLike<unknown>) =>
  new Promise<unknown>((resolve) => call.then(resolve, (error: unknown) => resolve({ failure: error })));

/**
 * Mocks without an implementation return undefined. For `hasEnded` this means that the holder
 * cannot tell, which is the default case for the tests below.
 */
const holder = {
  takeSession: vi.fn(),
  updateUser: vi.fn(),
  updateUserConfig: vi.fn(),
  updateBranchLegalConfig: vi.fn(),
  noticeEnd: vi.fn(),
  isOnDevice: vi.fn(),
  hasEnded: vi.fn(),
  isUncertain: vi.fn(),
  givesWay: vi.fn(),
  getUserId: vi.fn((): string | undefined => undefined),
  hasPreventTracking: vi.fn(() => false),
};

beforeEach(() => {
  // Forgets the recorded calls but keeps the implementations, so `getUserId` and
  // `hasPreventTracking` go on answering as declared above.
  vi.clearAllMocks();
  provideSessionHolder(holder);
});
// The manager would otherwise see the failures of later tests first and could change their
// outcome.
afterEach(() => provideErrorManager(undefined));

describe("what a call sends", () => {
  test("parameters in the query of a GET, else in the body, the one of DELETE included", async () => {
    const { requests, targets } = testServer();
    await api.getChannelArticles("c1", { limit: 10, offset: 0 });
    await api.updateComment("k1", { text: "a", image: null });
    await api.logout("settings: normal logout");
    await api.unlikeComment("k1");
    expect(targets()).toEqual([
      "GET /api/channels/c1/articles?limit=10&offset=0",
      "POST /api/comments/k1",
      "DELETE /api/sessions",
      "DELETE /api/comments/k1/likes",
    ]);
    // A DELETE has a body only when parameters are left for it: the reason of the logout is sent,
    // while `unlikeComment` sends nothing. Null is a value to send and stays in the JSON.
    expect(requests.map(({ body }) => body)).toEqual([
      undefined,
      '{"text":"a","image":null}',
      '{"reason":"settings: normal logout"}',
      undefined,
    ]);
  });

  test("the chosen session instead of parameters", async () => {
    const { requests } = testServer([], { sessionId: "S1", publicAreaToken: "T" });
    await api.updateUserConfig({ preventTracking: true, sessionID: "S2", skipToken: true });
    // The session of the call, S2, wins over the configured S1. Both `sessionID` and `skipToken`
    // are taken out before the body is written, so the server sees only the setting itself.
    expect(requests[0]?.url.href).toBe("https://server.example/api/users/me/config;yqsessid=S2");
    expect(requests[0]?.body).toBe('{"preventTracking":true}');
  });

  test("a file in place of parameters, with its name", async () => {
    const { requests } = testServer();
    const form = new FormData();
    form.append("file", new File(["x"], "Bär.png"));
    await api.uploadMedia(form, null, { type: "image" });
    expect(requests[0]?.body).toBe(form);
    // The name travels in a header, which cannot hold every character, and is therefore
    // percent-encoded as UTF-8: "ä" becomes %C3%A4.
    expect(requests[0]?.headers?.get("Quillmere-Media-Meta")).toBe(
      '{"type":"image","fileName":"B%C3%A4r.png"}',
    );
  });

  test("nothing for an id that would change the address", async () => {
    const { requests } = testServer();
    // Encoding leaves dots as they are, and a URL parser would take ".." as a step up to the
    // parent path. Such an id has to fail before anything is sent, which is why the next call is
    // found at `requests[0]`.
    expect(await outcome(api.getUser(".."))).toMatchObject({
      failure: { type: "InvalidParameterException" },
    });
    await api.getUser("../menu?x");
    expect(requests[0]?.url.href).toBe("https://server.example/api/users/..%2Fmenu%3Fx");
  });
});

describe("failures", () => {
  // A record with a `type` keeps its own word whatever the status. Without one the status decides:
  // 502 to 504 count as a server that is down, 500 as unknown. An `Error` in place of an answer
  // makes the transport itself fail.
  test.each([
    [
      "the server's record",
      { status: 404, body: { type: "NotFoundException", identifier: 404 } },
      "NotFoundException",
    ],
    ["a gateway without server", { status: 502, body: "<html>" }, "req-abort-server-down"],
    ["an answer nobody expects", { status: 500, body: "oops" }, "unknown-error"],
    ["no answer", new TypeError("Failed to fetch"), "req-abort-server-down"],
  ])("%s", async (_, answer, type) => {
    testServer([answer]);
    expect(await outcome(api.getArticle("p1"))).toMatchObject({ failure: { type } });
  });

  test("no answer while the device is offline", async () => {
    vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
    testServer([new TypeError("Failed to fetch")]);
    const failure = await outcome(api.getArticle("p1"));
    expect(failure).toMatchObject({ failure: { type: "req-abort-bad-connection" } });
  });

  test("of our own making are reported, but not those of reports", async () => {
    const report = vi.fn();
    vi.stubGlobal("reportError", report);
    // No URL can be built from this base, so the call fails before it is sent, with an error that
    // is neither an `HttpError` nor a `NetworkError`. Only such errors are passed to
    // `reportError`; calls below `tracking/` are excepted, as reporting their failures could go on
    // without end.
    testServer([], { baseUrl: "no address" });
    const failure = { failure: { type: "unknown-error" } };
    expect(await outcome(api.trackFileUpload("click", 1, "comment-image"))).toMatchObject(failure);
    expect(report).not.toHaveBeenCalled();
    expect(await outcome(api.getArticle("p1"))).toMatchObject(failure);
    expect(report).toHaveBeenCalledTimes(1);
  });

  test("may tell the end of the session, but not that of one which only the call had", async () => {
    const ended = { status: 401, body: { type: "NotAuthenticatedException" } };
    // All five calls are refused alike, but only the first two make the holder check the session.
    // A call with a session of its own, a discovery and a sign-in say nothing about the session in
    // use, so the count stays at 2.
    testServer([ended, ended, ended, ended, ended]);
    await outcome(api.getArticle("p1"));
    await outcome(new RestClient().get());
    expect(holder.hasEnded).toHaveBeenCalledTimes(2);
    await outcome(api.discover({ sessionID: "S2" }));
    await outcome(api.discover());
    await outcome(api.signin("anna", "wrong"));
    expect(holder.hasEnded).toHaveBeenCalledTimes(2);
  });

  // The holder's finding overrules the name the server gave. Once the session is known to have
  // ended, "Unauthorized" is renamed; if it is known to live, "NotAuthenticatedException" must not
  // reach the caller and becomes "unknown-error". Without a finding the name stays.
  test.each([
    ["NotAuthenticatedException", true, "NotAuthenticatedException"],
    ["Unauthorized", true, "NotAuthenticatedException"],
    ["Unauthorized", false, "Unauthorized"],
    ["NotAuthenticatedException", false, "unknown-error"],
    ["NotAuthenticatedException", undefined, "NotAuthenticatedException"],
  ])("named %s, with an ended session: %s, reach the caller as %s", async (type, hasEnded, named) => {
    holder.hasEnded.mockResolvedValueOnce(hasEnded);
    testServer([{ status: 401, body: { type } }]);
    expect(await outcome(api.getArticle("p1"))).toMatchObject({ failure: { type: named, status: 401 } });
  });

  // `noticeEnd` is expected only where the holder has no finding of its own. With true or false
  // from `hasEnded`, the call leaves the matter to the holder.
  test.each([
    [401, undefined, 1],
    [401, true, 0],
    [401, false, 0],
    [403, undefined, 1],
  ])("tell the end themselves where no discovery does: %i, ended: %s", async (status, hasEnded, times) => {
    if (hasEnded !== undefined) holder.hasEnded.mockResolvedValueOnce(hasEnded);
    testServer([{ status, body: { type: "NotAuthenticatedException" } }]);
    await outcome(api.likeComment("k1"));
    expect(holder.noticeEnd).toHaveBeenCalledTimes(times);
  });

  test("of a session that had ended before they were sent have its name, too", async () => {
    holder.isUncertain.mockReturnValueOnce(true);
    holder.hasEnded.mockResolvedValueOnce(true);
    testServer([{ status: 401, body: { type: "Unauthorized" } }]);
    expect(await outcome(api.likeComment("k1"))).toMatchObject({
      failure: { type: "NotAuthenticatedException" },
    });
  });

  test("pass the error manager, whose answer is the outcome", async () => {
    const seen: ApiCallInfo[] = [];
    const manager: ErrorManager = {
      handleError(exception, call) {
        seen.push(call!);
        if (exception.type !== "Blocked") return new Deferred().reject(exception, call).promise();
        const { callParams, callOpts } = call!;
        // Passing the same `callParams` on keeps the method, the path and `onAnswer`. The repeated
        // PUT is thus handled like the first, and its answer still reaches `holder.updateUser`,
        // exactly once because the blocked attempt had no answer to process.
        return api.call(callParams.apiMethodName!, callOpts, callParams);
      },
    };
    provideErrorManager(manager);
    const blocked = { status: 403, body: { type: "Blocked" } };
    const { targets } = testServer([
      blocked,
      { body: { id: "me" } },
      { status: 403, body: { type: "Other" } },
    ]);

    expect(await api.updateUser("me", { profile: {} })).toEqual({ id: "me" });
    expect(targets()).toEqual(["PUT /api/users/me", "PUT /api/users/me"]);
    expect(holder.updateUser).toHaveBeenCalledExactlyOnceWith({ id: "me" });
    expect(await outcome(api.getArticle("p1"))).toMatchObject({ failure: { type: "Other" } });
    expect(seen[0]?.callParams).toMatchObject({ type: "PUT", apiPath: "api/", apiMethodName: "users/me" });
  });
});

describe("aborting", () => {
  test("fails the call at once, whatever arrives later", async () => {
    const { requests } = testServer();
    const call = api.getUsers();
    const failed = vi.fn();
    const done = vi.fn();
    call.done(done).fail(failed);
    expect(api.abortCall(call)).toBeUndefined();
    // Checked without awaiting anything: the deferred is rejected before the request is aborted,
    // so the caller gets this reason and not the error of the broken transport.
    expect(failed.mock.calls[0]?.[0]).toEqual({ type: "req-abort-by-user" });
    // Gives the answer time to arrive, to show that a deferred which has been rejected cannot be
    // resolved any more.
    await new Promise((resolve) => setTimeout(resolve));
    expect(done).not.toHaveBeenCalled();
    expect(requests[0]?.signal?.aborted).toBe(true);
  });

  test("leaves ended calls and missing ones alone", async () => {
    testServer([{ body: { id: "u1" } }]);
    const call = api.getUser("u1");
    await call;
    api.abortCall(call);
    api.abortCall(undefined);
    expect(call.state()).toBe("resolved");
  });
});

describe("sessions", () => {
  const session: SessionInfo = { sessionID: "S1" };

  test("a discovery is taken over unless the caller wants only the answer", async () => {
    // `sessionProcessing: false` makes `send` return before `onAnswer` is asked, so the first
    // discovery must leave the holder untouched, and the second must not.
    testServer([{ body: session }, { body: session }]);
    expect(await api.discover({ sessionID: "S1", skipToken: true }, { sessionProcessing: false })).toEqual(
      session,
    );
    expect(holder.takeSession).not.toHaveBeenCalled();
    await api.discover();
    expect(holder.takeSession).toHaveBeenCalledExactlyOnceWith(session);
  });

  test("a discovery that was asked for before the user changed something is made again", async () => {
    const change = new Deferred<unknown>();
    const [old, current] = [true, false].map((chatOptOut) => ({
      user: { id: "u1", config: { chatOptOut } },
    }));
    // The first discovery gets its response but cannot read the body until `change` is resolved,
    // which happens after the setting was saved. Its `chatOptOut: true` is outdated by then, so a
    // third request fetches the current value, and only that one may reach the holder.
    const { targets } = testServer([{ body: old, after: Promise.resolve(change) }, {}, { body: current }]);
    const discovery = api.discover();
    await api.updateUserConfig({ chatOptOut: false });
    change.resolve();
    expect(await discovery).toEqual(current);
    expect(holder.takeSession).toHaveBeenCalledExactlyOnceWith(current);
    expect(targets()).toHaveLength(3);
  });

  const config = { locale: "de_DE", chatOptOut: true };
  // The last column is what the answer adds to the `chatOptOut: true` that was sent. Fields of the
  // user such as `firstName` stay out, and a null does not erase the value that was sent. Neither
  // `sessionID` nor `acceptedLegalNotification` is handed to the holder.
  test.each([
    ["nothing", { status: 204, body: "" }, {}],
    ["an empty record", {}, {}],
    ["the configuration", { body: config }, config],
    ["the user", { body: { id: "u1", firstName: "Ada", config } }, config],
    ["the user without the configuration", { body: { id: "u1", config: null } }, {}],
    ["null for what it leaves out", { body: { locale: "de_DE", chatOptOut: null } }, { locale: "de_DE" }],
    ["a word", { body: "OK", contentType: "text/plain" }, {}],
  ])("know a changed setting when the server answers %s", async (_, answer, added) => {
    testServer([answer]);
    await api.updateUserConfig({ chatOptOut: true, acceptedLegalNotification: true, sessionID: "S1" });
    expect(holder.updateUserConfig).toHaveBeenCalledExactlyOnceWith({ chatOptOut: true, ...added });
  });

  test("keep their user when a change is answered without the record", async () => {
    testServer([{ status: 204, body: "" }, {}, { body: { id: "u1" } }]);
    // The variable only names the three answers, which are used up in this order. The first two
    // contain no user, and passing them on would replace the known one with an empty record.
    for (const _answer of ["nothing", "an empty record", "the user"]) await api.updateUser("me", {});
    expect(holder.updateUser).toHaveBeenCalledExactlyOnceWith({ id: "u1" });
  });

  test("asked for ahead answer one call, which is of the same session", async () => {
    const session = { user: { id: "u1" } };
    const { requests } = testServer([{ body: session }], { sessionId: "S1" });
    askAhead({ endpoint: "/auth/discover" });
    // Another session must not get the answer prepared for S1, so this makes a second request. The
    // next discovery uses the prepared answer and sends nothing; the one after finds it used up
    // and makes the third.
    expect(await api.discover({ sessionID: "S2" }, { sessionProcessing: false })).toEqual({});
    expect(await api.discover()).toEqual(session);
    expect(requests).toHaveLength(2);
    expect(await api.discover()).toEqual({});
    expect(requests).toHaveLength(3);

    vi.useFakeTimers();
    askAhead({ endpoint: "/auth/discover" });
    // After ten seconds a prepared answer is no longer used: asking ahead was the fourth request,
    // and the discovery makes a fifth.
    vi.advanceTimersByTime(10_000);
    vi.useRealTimers();
    await api.discover();
    expect(requests).toHaveLength(5);
  });

  test("that end while the app is in use are told, unless they were left in another tab", async () => {
    document.documentElement.classList.add("loggedin");
    // Both discoveries come back without a user while the page is marked as logged in. The first
    // is an unexpected end and is told; for the second the user has already left the device's
    // session, so the empty session is simply taken over.
    holder.isOnDevice.mockReturnValueOnce(true).mockReturnValueOnce(false);
    testServer([{ body: {} }, { body: {} }]);
    await api.discover();
    expect(holder.noticeEnd).toHaveBeenCalledOnce();
    expect(holder.takeSession).not.toHaveBeenCalled();
    await api.discover();
    document.documentElement.classList.remove("loggedin");
    expect(holder.takeSession).toHaveBeenCalledExactlyOnceWith({});
  });

  test("a discovery follows another operation in a chain", async () => {
    const { targets } = testServer([{ body: { id: "u1", locale: "de_DE" } }, { body: session }]);
    // Passed on like this, `discover` receives the user record as its first argument. None of its
    // fields, such as `locale`, may turn up in the query.
    await api.getUser("u1").then(api.discover as () => unknown);
    expect(targets()[1]).toBe("GET /auth/discover");
  });

  test("a sign-in without user asks for the user before it enters the app", async () => {
    const { requests } = testServer([{ body: session }, { body: { user: { id: "u1" } } }]);
    await api.login("anna", "secret");
    // The second request already uses the session of the first answer. The holder is told once,
    // with both answers merged, and never sees a session without a user, which would mean signed
    // out.
    expect(requests[1]?.url.pathname).toBe("/auth/discover;yqsessid=S1");
    expect(holder.takeSession).toHaveBeenCalledExactlyOnceWith({ sessionID: "S1", user: { id: "u1" } });
  });

  test("a page in place of a session signs nobody out", async () => {
    vi.stubGlobal("reportError", vi.fn());
    // The status is 200, so only the content shows that this is no session. Taken over, it would
    // count as a session without user.
    testServer([{ body: "<html>", contentType: "text/html" }]);
    expect(await outcome(api.discover())).toMatchObject({ failure: { type: "unknown-error" } });
    expect(holder.takeSession).not.toHaveBeenCalled();
  });

  // Either a `type` or an `identifier` can mark an interruption, but a `type` alone does not
  // settle it: the last row has one and is still an ordinary record. Null has to be bearable, too.
  test.each([
    [{ type: "InputRequiredException" }, true],
    [{ identifier: 40325 }, true],
    [{}, false],
    [null, false],
    [{ user: { id: "u1" } }, false],
    [{ type: "NotFoundException", links: {} }, false],
  ])("%j interrupts the session: %s", (value, expected) => {
    expect(api.isBreakingException(value)).toBe(expected);
  });

  test("that ended by themselves can be left", async () => {
    testServer([
      { status: 401, body: { type: "Unauthorized" } },
      { status: 500, body: { type: "Other" } },
    ]);
    // A 401 means that there is nothing left to sign out of, so the logout succeeds and the empty
    // session is taken over. After the 500 the session may still exist: the call fails and the
    // holder is not told again.
    await api.logout("settings: normal logout");
    expect(holder.takeSession).toHaveBeenCalledExactlyOnceWith({});
    expect(await outcome(api.logout("again"))).toMatchObject({ failure: { type: "Other" } });
    expect(holder.takeSession).toHaveBeenCalledTimes(1);
  });

  test("take along what only their own user has written", async () => {
    testServer();
    ownDeviceStorage.open("anna");
    ownDeviceStorage.open("ben");
    ownTabStorage.handTo("anna");
    // Has come back from a single sign-on, and declines the terms.
    holder.getUserId.mockReturnValueOnce("ben");
    await api.logout("declined legal terms");
    // The user comes from the session holder, not from the tab, whose storage was handed to anna.
    // Only ben's storage is closed.
    expect(["anna", "ben"].filter(ownDeviceStorage.isOpenTo)).toEqual(["anna"]);
  });

  test("an address takes a session before its query", () => {
    // The session is a parameter of the path, so it has to stand before "?" and "#", and its blank
    // is encoded.
    expect(api.addSessionID("https://a.example/auth/x?b=1#c", "S 1")).toBe(
      "https://a.example/auth/x;yqsessid=S%201?b=1#c",
    );
  });
});

test("member search asks nothing without a query", async () => {
  const { targets } = testServer();
  expect(await api.search.spaces({ limit: 10 })).toBeNull();
  expect(await api.search.installationUsers("i1", { limit: 10 })).toBeNull();
  // An offset of 0 is left out here, `extended=false` is added, and the parameters are sorted by
  // name. It is the only request in the list, as the two searches above answered null without
  // asking.
  await api.search.installationUsers("i1", { query: "an", offset: 0, limit: 10, pending: true });
  expect(targets()).toEqual([
    "GET /api/installations/i1/users?extended=false&limit=10&pending=true&query=an",
  ]);
});
