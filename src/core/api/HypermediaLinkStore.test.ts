/*
 * Checks how links that come with an entity are turned into requests, kept for later and
 * multiplied into one call per choice. Each test that sends something first sets up a test server,
 * then reads the recorded requests or targets. The link store is one object shared by all tests
 * and is not emptied between them, so links added by one test are still there for the next.
 */
import { describe, expect, test } from "vitest";
import { HypermediaLinkStore } from "./HypermediaLinkStore";
import type { Link } from "./records";
import { testServer } from "./testServer";

const link = (href: string, more: Partial<Link> = {}): Link => ({ href, ...more });
/**
 * Every entity has the ref "e1" unless more overrides it, so links added from two such entities
 * share one key.
 */
const entity = <More extends object>(links: Record<string, Link>, more?: More) =>
  ({ ref: "e1", links, ...more }) as { ref: string; links: Record<string, Link> } & More;

describe("performing a link", () => {
  test("sends exactly its request", async () => {
    const { requests, targets } = testServer([{ body: { id: "42" } }]);
    const comment = entity({
      remove: link("https://h.example:81/api/comments/42?x=1#top", { method: "DELETE" }),
    });
    expect(await HypermediaLinkStore.performActionPromise(comment, "remove")).toEqual({ id: "42" });
    // The fragment #top is not part of the request, while the query is kept; the host is checked
    // on its own, with its port.
    expect(targets()).toEqual(["DELETE /api/comments/42?x=1"]);
    expect(requests[0]?.url.host).toBe("h.example:81");
  });

  test.each([
    ["a record", { mode: { value: "all" }, size: { value: 1 } }],
    [
      "a list",
      [
        { id: "mode", value: "all" },
        { id: "size", value: 1 },
      ],
    ],
  ])("fills in the defaults of %s where the caller has no entry", async (_, parameters) => {
    const { requests } = testServer();
    // A null counts as an entry: mode stays null although its default is "all", and only the
    // absent size is filled in with 1.
    const given = { mode: null };
    const links = { go: link("https://h.example/a", { method: "POST", parameters }) };
    await HypermediaLinkStore.performAction(entity(links), "go", given);
    expect(requests[0]?.body).toBe('{"mode":null,"size":1}');
    // The defaults are written into the caller's own object, not into a copy.
    expect(given).toEqual({ mode: null, size: 1 });
  });

  test("from an exception runs under the exception's session", async () => {
    const { requests } = testServer([], { sessionId: "S1" });
    const links = { update: link("https://h.example/api/users/me", { method: "POST" }) };
    HypermediaLinkStore.addLinksFromEntity(entity(links, { sessionID: "S2" }));
    // Three sessions compete: S1 of the server setup, S2 of the entity and S3 of the argument. S2
    // wins, and sessionID is left out of the body.
    await HypermediaLinkStore.getLink("e1", "update")?.perform({ firstName: "A", sessionID: "S3" });
    expect(requests[0]?.url.pathname).toBe("/api/users/me;yqsessid=S2");
    expect(requests[0]?.body).toBe('{"firstName":"A"}');
  });

  test("without an absolute address fails and sends nothing", async () => {
    const { requests } = testServer();
    const call = HypermediaLinkStore.performAction(entity({ go: link("/api/x") }), "go");
    // The state is read without awaiting, so the call must already be rejected when performAction
    // returns.
    expect(call?.state()).toBe("rejected");
    expect(requests).toEqual([]);
  });

  test("fails when something on the way answers nothing in the server's place", async () => {
    // Neither text nor a JSON type, which sets this apart from a server that has nothing to tell.
    testServer([{ body: "", contentType: "" }]);
    const links = { like: link("https://h.example/api/posts/1/likes", { method: "POST" }) };
    const call = HypermediaLinkStore.performActionPromise(entity(links), "like");
    await expect(call).rejects.toMatchObject({ type: "req-abort-server-down" });
  });

  test("that is not offered answers null or rejects", async () => {
    expect(HypermediaLinkStore.performAction(entity({}), "go")).toBeNull();
    // The promise form rejects with a plain string, not an Error.
    await expect(HypermediaLinkStore.performActionPromise(entity({}), "go")).rejects.toBe("Link not found");
  });
});

test("links are kept by reference and action; later ones replace earlier ones", () => {
  const first = entity({ b: link("https://h.example/1"), a: link("https://h.example/1") }, { id: "x9" });
  // The second argument names the property that serves as key, here "x9" from id. The links were
  // written b, a but come back sorted by action.
  expect(HypermediaLinkStore.addLinksFromEntity(first, "id").map(({ action }) => action)).toEqual(["a", "b"]);
  // Only a is given again, so b must keep its first address.
  HypermediaLinkStore.addLinksFromEntity({ ...first, links: { a: link("https://h.example/2") } }, "id");
  expect(HypermediaLinkStore.getLink("x9", "a")?.data.href).toBe("https://h.example/2");
  expect(HypermediaLinkStore.getLink("x9", "b")?.data.href).toBe("https://h.example/1");
  // With neither a key name nor a ref there is nothing to file the links under, so none are added.
  expect(HypermediaLinkStore.addLinksFromEntity({ links: first.links })).toEqual([]);
});

// Two names with two values each make 2 x 2 = 4 sets; a changes at every step, b only after a has
// run through its values.
test("choices become one call each, the first name varying fastest", async () => {
  expect(HypermediaLinkStore.getEnumPermutations({ a: [1, 2], b: ["x", "y"] })).toEqual([
    [{ a: 1 }, { b: "x" }],
    [{ a: 2 }, { b: "x" }],
    [{ a: 1 }, { b: "y" }],
    [{ a: 2 }, { b: "y" }],
  ]);
  const { targets } = testServer();
  const parameters = { type: { enum: ["a", "b"] }, other: { value: 1 } };
  // Only type has an enum, so there are two calls; other keeps its default 1 until a call's
  // argument replaces it, as the second does with 2.
  const calls = HypermediaLinkStore.getEnumCalls(
    entity({ go: link("https://h.example/x", { parameters }) }),
    "go",
  );
  await calls[0]?.();
  await calls[1]?.({ other: 2 });
  expect(targets()).toEqual(["GET /x?other=1&type=a", "GET /x?other=2&type=b"]);
});
