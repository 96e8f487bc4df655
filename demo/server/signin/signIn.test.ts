// @vitest-environment node
import { beforeEach, describe, expect, test } from "vitest";
import type { ErrorRecord, SessionInfo } from "../../../src/core/api/records";
import { createTestPlatform, type TestPlatform } from "../testPlatform";

let { platform, call }: TestPlatform = createTestPlatform();

// Tests write into the state, its options and its mails, so each starts on a new platform. The
// outer variables are reassigned rather than shadowed, so helpers such as `post` use the new
// `call`.
beforeEach(() => {
  ({ platform, call } = createTestPlatform());
});

type Answer = SessionInfo & ErrorRecord;
/**
 * Drops the HTTP status: callers recognise a refusal by the `type` or `identifier` in the answer.
 */
const post = async (path: string, body: object, session?: SessionInfo) =>
  (await call<Answer>(`POST ${path}`, { body, session })).data;

test.each([
  ["/api/sessions", { identifier: "emma@demo.example", secret: "wrong" }, "LoginFailedException"],
  ["/api/sessions", { identifier: "nobody@demo.example", secret: "demo" }, "LoginFailedException"],
  ["/api/sessions/accesscode", { slug: "other", secret: "123456" }, "BranchDoesNotExistException"],
  ["/api/sessions/accesscode", { slug: "test", secret: "000000" }, "InvalidVerificationCodeException"],
  [
    "/api/recoveries",
    { identifier: "emma@demo.example", recoveryCode: "0" },
    "InvalidVerificationCodeException",
  ],
  ["/api/verifications", { email: "new@elsewhere.example" }, "UnknownDomainException"],
  ["/api/verifications", { email: "emma@demo.example" }, "UserAlreadyExistsException"],
  ["/api/verifications", { email: "new@demo.example", code: "123456" }, "InvalidVerificationCodeException"],
  ["/api/users", { email: "new@demo.example", password: "secret" }, "InvalidVerificationCodeException"],
])("%s refuses %j", async (path, body, type) => {
  expect((await post(path, body)).type).toBe(type);
  // A refused step must not leave a session behind.
  expect(platform.sessions.list()).toEqual([]);
});

test("a recovery code opens a session that can do nothing but set a password", async () => {
  const identifier = "emma@demo.example";
  // Without a `recoveryCode` the step only mails the code and names the field it was sent to.
  expect(await post("/api/recoveries", { identifier })).toEqual({ identifier: "emails/primary" });
  expect(platform.state.mails[0]).toMatchObject({ to: identifier, code: "123456" });

  // The right code is answered with an error record, yet a session was opened. The calls below
  // pass that record as their session, since `call` reads the session's ID from it.
  const refusal = await post("/api/recoveries", { identifier, recoveryCode: "123456" });
  expect(refusal.identifier).toBe(403042);
  expect((await call("GET /api/menu", { session: refusal })).data.identifier).toBe(403042);
  // Setting the password is let through in spite of the demand and also lifts it: the same menu
  // call that was answered with 403042 before now gives 200.
  await call("PUT /api/users/me", { session: refusal, body: { secret: "new secret" } });
  expect((await call("GET /api/menu", { session: refusal })).status).toBe(200);
  expect((await post("/api/sessions", { identifier, secret: "new secret" })).user?.firstName).toBe("Emma");
});

test("a proved address may sign up once", async () => {
  const email = "nina.holm@demo.example";
  await post("/api/verifications", { email });
  const { pendingUser } = (await post("/api/verifications", { email, code: "123456" })) as unknown as {
    pendingUser: object;
  };
  // The names are derived from the address: `nina.holm` is split at the dot and each part gets a
  // capital.
  expect(pendingUser).toEqual({ firstName: "Nina", lastName: "Holm", credentials: { email } });
  const { user } = await post("/api/users", {
    email,
    firstName: "Nina",
    lastName: "Holm",
    password: "secret",
  });
  expect(user).toMatchObject({ firstName: "Nina", status: "activated" });
  // The account check comes before the one for a proved address, so the second attempt is told
  // that the address is known, not that its code is wrong.
  expect((await post("/api/users", { email, password: "secret" })).type).toBe(
    "MailAddressAlreadyKnownException",
  );
});

describe("a sign-in that ends in a form post", () => {
  // The values are turned into a string because `call` sends strings as they are, but would encode
  // a URLSearchParams object as JSON.
  const submit = (path: string, values: Record<string, string>) =>
    call(`POST ${path}`, {
      bare: true,
      headers: { "Content-Type": "application/x-www-form-urlencoded" },
      body: new URLSearchParams(values).toString(),
    });

  test("gets a cookie and is sent back", async () => {
    const values = { identifier: "emma@demo.example", secret: "demo", returnURL: "http://app.test/?a=b" };
    const { status, headers } = await submit("/api/sessions", values);
    // The address already has a query, so `sso=true` is joined to it with `&` and `a=b` survives.
    expect([status, headers.get("Location")]).toEqual([303, "http://app.test/?a=b&sso=true"]);
    const cookie = headers.get("Set-Cookie")!;
    expect(cookie).toContain("HttpOnly");
    // As a browser would, this sends back only the name and value, cut off before the first
    // semicolon and the attributes that follow it.
    const discovery = await call<SessionInfo>("GET /auth/discover", {
      headers: { Cookie: cookie.split(";")[0]! },
    });
    expect(discovery.data.user?.firstName).toBe("Emma");
  });

  test("leads to no other site", async () => {
    // The host merely begins with `app.test`, so comparing the start of the address would not be
    // enough to tell it from the app's own.
    const values = {
      identifier: "emma@demo.example",
      secret: "demo",
      returnURL: "http://app.test.evil.example/",
    };
    // Name and password are right here; the empty session list shows that the address is checked
    // before the step runs.
    expect((await submit("/api/sessions", values)).status).toBe(400);
    expect(platform.sessions.list()).toEqual([]);
  });
});

describe("single sign-on", () => {
  // The address is encoded so that its own query stays inside `returnURL` instead of being split
  // off by `call`.
  const start = (returnURL: string) =>
    call(`GET /auth/openid/company?returnURL=${encodeURIComponent(returnURL)}`, { bare: true });

  test("hands back a session or the error", async () => {
    const back = new URL((await start("http://app.test/?embedMode=sharepoint")).headers.get("Location")!);
    expect(back.searchParams.get("embedMode")).toBe("sharepoint");
    // The ID alone will do, as `call` adds a CSRF token only to methods other than GET.
    const session = { sessionID: back.searchParams.get("sessionID")! };
    expect((await call<SessionInfo>("GET /auth/discover", { session })).data.user?.firstName).toBe("Emma");

    // Any `sso` option other than "success" is handed back unchanged as JSON in the `error`
    // parameter.
    platform.state.options.sso = { type: "Denied", identifier: 1 };
    const refused = new URL((await start("http://app.test/")).headers.get("Location")!);
    expect(JSON.parse(refused.searchParams.get("error")!)).toEqual({ type: "Denied", identifier: 1 });
  });

  test("sends no session to a stranger", async () => {
    expect((await start("http://stranger.test/")).status).toBe(400);
  });
});

test("the session of a former server counts after its migration", async () => {
  const formerServer = "https://old.example";
  // The session is marked as belonging to another server, so it is answered with 401 until it has
  // been migrated.
  const body = { userID: platform.state.ids.employee, formerServer };
  const session = await post("/demo/state/sessions", body);
  expect((await call("GET /api/menu", { session })).status).toBe(401);
  expect(
    (await call("POST /api/sessions/migrations", { session, body: { baseURL: formerServer } })).status,
  ).toBe(401);
  // The same migration call failed a moment ago; listing the former address in the settings is all
  // that changes its outcome.
  platform.state.app.settings = { formerBackendURLs: [formerServer] };
  expect(
    (await call("POST /api/sessions/migrations", { session, body: { baseURL: formerServer } })).status,
  ).toBe(200);
  expect((await call("GET /api/menu", { session })).status).toBe(200);
});
