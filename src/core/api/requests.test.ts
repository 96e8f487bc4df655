/*
 * Pins down how a call turns into a request and how an answer turns into a result. The first three
 * blocks use the builders directly and read URL, headers and body off the built request, so
 * nothing is sent. The last block goes through ApiClient: testServer is first given the answers,
 * in the order in which the calls will use them, and then the call is made. An Error in that list
 * stands for a call that got no answer.
 */
import { describe, expect, test, vi } from "vitest";
import { BrowserFileHandle } from "../adapters/BrowserFileHandle";
import { ApiClient } from "./ApiClient";
import { HttpError } from "./HttpError";
import { NetworkError } from "./NetworkError";
import { RequestBuilder } from "./RequestBuilder";
import { SessionRequestBuilder } from "./SessionRequestBuilder";
import { sessionOptions, testServer } from "./testServer";

const builder = new RequestBuilder({ baseUrl: "https://server.example" });

describe("the address of a request", () => {
  // A base that is only a path is put on the builder's own server, while a full address replaces
  // that server. One that starts with two slashes names a host without a scheme and has to throw.
  test.each([
    ["/api/users", "/me", "https://server.example/api/users/me"],
    ["", "/api/menu", "https://server.example/api/menu"],
    ["https://other.example", "/x", "https://other.example/x"],
    ["//other.example", "/x", undefined],
  ])("%s and %s give %s", (baseUrl, endpoint, expected) => {
    if (expected) expect(builder.buildUrl({ baseUrl, endpoint }).href).toBe(expected);
    else expect(() => builder.buildUrl({ baseUrl, endpoint })).toThrow();
  });

  // Sorting goes by character code, so `Z` comes before `ids`. `offset` is 0 and must stay, which
  // a plain truthiness check would break; `x` is null and drops out.
  test("has a sorted query without empty values, lists repeated", () => {
    const queryParams = {
      offset: 0,
      limit: 15,
      query: "",
      Z: "a b",
      platform: "web",
      ids: ["a", "b"],
      x: null,
    };
    const url = builder.buildUrl({ endpoint: "/api", queryParams });
    expect(url.search).toBe("?Z=a+b&ids=a&ids=b&limit=15&offset=0&platform=web");
  });

  // Passing the link through URLSearchParams would rewrite it: `%20` would become `+` and `!`
  // would become `%21`. Its query therefore has to stay as text, with further parameters appended
  // after `&`.
  test("keeps the query of a given link letter by letter", () => {
    const url = builder.buildUrl({ endpoint: "/api?mark=a%20b%2C!", queryParams: { limit: 1 } });
    expect(url.search).toBe("?mark=a%20b%2C!&limit=1");
  });
});

describe("the session of a request", () => {
  // `options` go to the builder and `call` to the single request; either overrides the defaults
  // here. `zone` is there to show on which side of the query the session ends up.
  const build = (options: object, call: object = {}) =>
    new SessionRequestBuilder({ ...sessionOptions, ...options }).buildRequest({
      method: "GET",
      endpoint: "/api/menu",
      queryParams: { zone: 1 },
      ...call,
    });

  test("ends the path, or stands in a header", () => {
    expect(build({ sessionId: "S1" }).url.href).toBe("https://server.example/api/menu;yqsessid=S1?zone=1");
    const request = build({ sessionId: "S1", sessionHeader: true });
    expect(request.url.href).toBe("https://server.example/api/menu?zone=1");
    expect(request.headers.get("Quillmere-Session")).toBe("S1");
  });

  // Both sources are filled on purpose: S2 has to replace S1, and T must not show up in the query.
  // Mind the spelling, `sessionId` for the builder and `sessionID` for the call.
  test("gives way to the one that a call chooses", () => {
    const call = { sessionID: "S2", skipToken: true };
    const { url } = build({ sessionId: "S1", publicAreaToken: "T" }, call);
    expect(url.href).toBe("https://server.example/api/menu;yqsessid=S2?zone=1");
  });

  // Sorted in with the others, `token` would come before `zone`. The expected order shows that it
  // is appended after sorting.
  test("is the public area's token, last in the query, while nobody is signed in", () => {
    expect(build({ publicAreaToken: "T" }).url.search).toBe("?zone=1&token=T");
  });

  // `Headers.get` answers null for a header that is not set, hence the null for GET. The
  // lower-case `delete` shows that the spelling of the method does not matter.
  test.each([
    ["GET", null],
    ["POST", "C"],
    ["delete", "C"],
  ])("%s carries the CSRF token %s", (method, expected) => {
    expect(build({ csrfToken: "C" }, { method }).headers.get("X-Csrf-Token")).toBe(expected);
  });
});

describe("the body of a request", () => {
  test("is JSON with POST, and missing with DELETE", () => {
    const post = builder.buildRequest({ method: "POST", body: { a: 1 } });
    expect(post.body).toBe('{"a":1}');
    expect(post.headers.get("Content-Type")).toBe("application/json");
    const removal = builder.buildRequest({ method: "DELETE", body: { a: 1 } });
    expect(removal.body).toBeUndefined();
    expect(removal.headers.has("Content-Type")).toBe(false);
  });

  // `toBe` asks for the same object, so the file may be neither copied nor turned into JSON. A
  // Content-Type set here would stand in the way of the file's own.
  test("is a picked file itself, which brings its own type", () => {
    const file = new BrowserFileHandle(new Blob(["x"]), "x.txt");
    const request = builder.buildRequest({ method: "POST", body: file });
    expect(request.body).toBe(file);
    expect(request.headers.has("Content-Type")).toBe(false);
  });
});

describe("answers", () => {
  const client = new ApiClient({ baseUrl: "/api" });

  // The content type decides, not the look of the body: the same characters are parsed as JSON in
  // one row and stay a string in the other.
  test.each([
    ["an empty body", { status: 204, body: "" }, null],
    ["JSON", { body: { a: 1 } }, { a: 1 }],
    ["text", { body: '{"a":1}', contentType: "text/plain" }, '{"a":1}'],
  ])("%s", async (_, answer, expected) => {
    testServer([answer]);
    expect(await client.get()).toEqual(expected);
  });

  // Status 200 is no guarantee of success: a body that cannot be parsed, or HTML where data was
  // due, also ends in an HttpError. The error keeps the body as raw text, not as a parsed object.
  test.each([
    [
      "a status that is no success",
      { status: 500, body: { type: "X" } },
      { status: 500, body: '{"type":"X"}' },
    ],
    ["JSON that is none", { body: "{" }, { status: 200 }],
    ["a page in the server's place", { body: "<!DOCTYPE html>", contentType: "text/html" }, { status: 200 }],
  ])("%s fails", async (_, answer, expected) => {
    testServer([answer]);
    // The promise is kept and checked twice, because a second `get` would need a second answer.
    const failure = client.get({ endpoint: "/menu" });
    await expect(failure).rejects.toBeInstanceOf(HttpError);
    await expect(failure).rejects.toMatchObject({ method: "GET", endpoint: "/menu", ...expected });
  });

  // With `needsAnswer`, an empty answer counts as done if its status is 204 or 201 or if it is
  // declared as JSON. Failing these, nothing shows that the server itself has answered, and the
  // write is reported as a NetworkError.
  test.each([
    ["without content", { status: 204, body: "", contentType: "" }, true],
    ["created without a word", { status: 201, body: "", contentType: "" }, true],
    ["as empty JSON", { body: "" }, true],
    ["by something on the way, which knows no type", { body: "", contentType: "" }, false],
  ])("a write that is answered %s", async (_, answer, isDone) => {
    // Two answers, for each row writes twice: the second post does without `needsAnswer` and
    // accepts the same answer as null.
    testServer([answer, answer]);
    const write = client.post({ needsAnswer: true });
    if (isDone) expect(await write).toBeNull();
    else await expect(write).rejects.toBeInstanceOf(NetworkError);
    expect(await client.post()).toBeNull();
  });

  test("without an answer the call fails with the cause", async () => {
    const cause = new TypeError("Failed to fetch");
    testServer([cause]);
    const failure = client.get();
    await expect(failure).rejects.toBeInstanceOf(NetworkError);
    await expect(failure).rejects.toMatchObject({ cause });
  });

  // Code that waits for an aborted call runs neither its `then` nor its `catch` or `finally`, so
  // cleanup must not depend on them.
  test("an aborted call never settles", async () => {
    const settled = vi.fn();
    testServer([new DOMException("", "AbortError")]);
    void client.get().then(settled, settled);
    // A timer fires only after the pending promise callbacks have run, so a call that was going to
    // settle would have done so by now.
    await new Promise((resolve) => setTimeout(resolve));
    expect(settled).not.toHaveBeenCalled();
  });
});
