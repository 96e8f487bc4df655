// @vitest-environment node
import { beforeEach, expect, test } from "vitest";
import type { MenuNode, ResultPage, SessionInfo, UserRecord } from "../../../src/core/api/records";
import { createTestPlatform, idOf, type TestPlatform } from "../testPlatform";

/**
 * Replaced before each test, hence `let`.
 */
let { call, signIn }: TestPlatform = createTestPlatform();
let session: SessionInfo;

// A new platform for each test, so that settings and group memberships changed by one test do not
// reach the next.
beforeEach(async () => {
  ({ call, signIn } = createTestPlatform());
  session = await signIn("emma");
});

// Names are expected in sort order, and undefined stands for a refused filter, whose answer has no
// `data`. The second case looks for the text "1\2" including its quotation marks, with a blank
// after the filter. The fourth depends on `and` binding tighter: Ada comes in by department alone,
// Emma by status and first name together.
test.each([
  ['profile.department eq "IT"', ["Ada"]],
  ['profile.phoneNumber eq "\\"1\\\\2\\"" ', ["Ada"]],
  ['(profile.department eq "IT" or profile.department eq "HR") and (quillmere.status eq "pending")', []],
  [
    'quillmere.status eq "activated" and profile.firstName eq "Emma" or profile.department eq "IT"',
    ["Ada", "Emma"],
  ],
  ['profile.department eq "IT', undefined],
  ['password eq "demo"', undefined],
])("the directory filters by %s", async (filter, expected) => {
  const path = `GET /api/users?filter=${encodeURIComponent(filter)}&sort=lastName_ASC_firstName_ASC`;
  const { data } = await call<ResultPage<UserRecord>>(path, { session });
  expect(data.data?.map(({ firstName }) => firstName)).toEqual(expected);
});

// Emails are shown to administrators and to the person themselves, so the reader here must be
// neither.
test("others learn nothing about settings, rights and addresses", async () => {
  const { data } = await call(`GET /api/users/${idOf(3)}`, { session });
  for (const field of ["config", "password", "emails", "rights", "unreadIDs"])
    expect(data).not.toHaveProperty(field);
});

// The choice is stored in `config`, which others do not get; `userRecord` lifts this one field out
// of it. Emma is person 1, read here through a second session on the same platform.
test("others learn who has left the chat", async () => {
  await call("PUT /api/users/me/config", { session, body: { chatOptOut: true } });
  const { data } = await call(`GET /api/users/${idOf(1)}`, { session: await signIn("ada") });
  expect(data.chatOptOut).toBe(true);
});

// Emma's menu grows from one child to two. A node that Edgar may not see answers 404, as if it did
// not exist, while joining a closed group answers 403.
test("joining a group changes the menu and its version; closed groups stay closed", async () => {
  const menu = async () => (await call<MenuNode>("GET /api/menu", { session })).data;
  const before = await menu();
  await call(`POST /api/groups/${idOf(10)}/users/${idOf(1)}`, { session });
  const after = await menu();
  expect([before.children?.total, after.children?.total]).toEqual([1, 2]);
  expect(after.etag).not.toBe(before.etag);
  expect((await call(`GET /api/menu/${idOf(42)}`, { session: await signIn("edgar") })).status).toBe(404);
  expect((await call(`POST /api/groups/${idOf(11)}/users/${idOf(1)}`, { session })).status).toBe(403);
});

test("profile and settings change field by field", async () => {
  const put = async (path: string, body: object) => (await call(`PUT ${path}`, { session, body })).data;
  await put("/api/users/me/config", { notificationSettings: { posts: { email: false, push: true } } });
  // Names only `push`: the `email` value of the first call must survive, which shows that nested
  // settings are merged and not replaced.
  await put("/api/users/me/config", { notificationSettings: { posts: { push: false } } });
  expect((await call<UserRecord>("GET /api/users/me", { session })).data.config).toMatchObject({
    locale: "en_US",
    notificationSettings: { posts: { email: false, push: false } },
  });
  // A refusal answers with its record as the body, so the identifier and the parameter are
  // compared there.
  expect(await put("/api/users/me", { profile: { phoneNumber: "1".repeat(501) } })).toMatchObject({
    identifier: 4003,
    extended: { parameterName: "phoneNumber", cause: "length" },
  });
  expect(await put("/api/users/me", { profile: { phoneNumber: "12" } })).toMatchObject({
    profile: { phoneNumber: "12" },
  });
  expect((await call(`PUT /api/users/${idOf(2)}`, { session, body: { secret: "mine now" } })).status).toBe(
    403,
  );
});
