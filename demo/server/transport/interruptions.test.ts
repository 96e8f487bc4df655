// @vitest-environment node
import { beforeEach, expect, test } from "vitest";
import type { ErrorRecord, SessionInfo } from "../../../src/core/api/records";
import type { Demand } from "../../state";
import { createTestPlatform, type TestPlatform } from "../testPlatform";

let { platform, call, signIn }: TestPlatform = createTestPlatform();

beforeEach(() => {
  ({ platform, call, signIn } = createTestPlatform());
});

// Each row holds a demand, the name of its refusal, and the call with the body that meets it.
// These calls are exempt from interruptions; otherwise nobody could ever get out of one.
test.each<[Demand, string, string, object]>([
  [403010, "InputRequiredException", "POST /api/users/me", { secret: "new secret" }],
  [403042, "PasswordRequiredException", "PUT /api/users/me", { secret: "new secret" }],
  [
    40325,
    "LegalNotificationNotConfirmedException",
    "PUT /api/users/me/config",
    { acceptedLegalNotification: true },
  ],
  [40326, "AnalyticsOptInNotDecidedException", "PUT /api/users/me/config", { preventTracking: true }],
])(
  "%i interrupts sign-in, discovery and every call until its user has done it",
  async (demand, type, line, body) => {
    // Ada signs in before the rule exists. Her session shows at the end that a demand also reaches
    // sessions already open, and that Emma's answer does not release her.
    const before = await signIn("ada");
    platform.rules.add({ demand });
    const refusal = (await signIn("emma")) as ErrorRecord & SessionInfo;
    expect(refusal).toMatchObject({
      type,
      identifier: demand,
      user: { firstName: "Emma", branch: { slug: "test" } },
    });

    // The refusal of the sign-in brings a working session. Its id and token are all that the
    // following calls use.
    const session: SessionInfo = { sessionID: refusal.sessionID, csrfToken: refusal.csrfToken };
    // The two are stopped in different places: discovery checks for demands by itself, the menu is
    // held up by the check before every call.
    for (const path of ["/auth/discover", "/api/menu"]) {
      expect((await call(`GET ${path}`, { session })).data.identifier).toBe(demand);
    }
    expect((await call(line, { session, body })).status).toBeLessThan(300);
    expect((await call("GET /api/menu", { session })).status).toBe(200);
    expect((await call("GET /api/menu", { session: before })).data.identifier).toBe(demand);
  },
);

test("a profile that is still incomplete is asked for again, with what is known locked", async () => {
  platform.user(platform.state.ids.employee)!.lastName = undefined;
  platform.rules.add({ demand: 403010 });
  const refusal = (await signIn("emma")) as ErrorRecord & SessionInfo;
  const { update } = refusal.links!;
  expect(update).toMatchObject({ href: "http://app.test/api/users/me", method: "POST" });
  // A known value is sent along, an unknown one is only marked as required.
  expect(update!.parameters).toMatchObject({ firstName: { value: "Emma" }, lastName: { required: true } });

  // The last name is still missing, so the same demand comes back.
  const again = await call("POST /api/users/me", { session: refusal, body: { firstName: "Eve" } });
  expect(again.data.identifier).toBe(403010);
  const done = await call("POST /api/users/me", {
    session: refusal,
    body: { firstName: "Eve", lastName: "Lind" },
  });
  // "Eve" was sent but "Emma" stays: a name that is already known cannot be changed this way, only
  // the gap is filled.
  expect(done.data).toMatchObject({ firstName: "Emma", lastName: "Lind" });
});
