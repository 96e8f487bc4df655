/*
 * Feeds deployed lists and session records to fresh instances and checks which flags count.
 * `session` builds just the nesting that the parser reads: the user's own list, and the tenant's
 * under `branch`.
 */
import { expect, test } from "vitest";
import type { SessionInfo } from "../api/records";
import { FeatureFlags } from "./FlagMgr";

const session = (user?: string[], branch?: string[]) =>
  ({ user: { config: { flags: user }, branch: { config: { flags: branch } } } }) as unknown as SessionInfo;

test("the build's flags count until a session is known", () => {
  const flags = new FeatureFlags();
  flags.setDeployedFlags(["session_header"]);
  expect(flags.has("session_header")).toBe(true);
  expect(flags.has("session_header", true)).toBe(false);

  flags.parseFromSessionInfo(session(["a"], ["b"]));
  expect([...flags.currentFlags]).toEqual(["a", "b"]);
  expect(flags.has("session_header")).toBe(false);

  // A record with neither user nor token resets everything: the session's flags go and the build's
  // count again.
  flags.parseFromSessionInfo({});
  expect(flags.has("session_header")).toBe(true);
  expect(flags.currentFlags.has("a")).toBe(false);
});

test("a session without lists keeps the earlier ones", () => {
  const flags = new FeatureFlags();
  flags.parseFromSessionInfo(session(["a"], ["b"]));
  // Both lists are undefined here, unlike empty ones, which would clear the flags.
  flags.parseFromSessionInfo(session());
  expect([...flags.currentFlags]).toEqual(["a", "b"]);
});

test("the public area has flags, too", () => {
  const flags = new FeatureFlags();
  const token = { config: { flags: ["a"] }, branch: { config: { flags: ["b"] } } };
  flags.parseFromSessionInfo({ token } as unknown as SessionInfo);
  expect(flags.currentFlags.has("a") && flags.currentFlags.has("b")).toBe(true);
});

test("what is no list sets no flags", () => {
  const flags = new FeatureFlags();
  // A string can be iterated too; without the check for an array, its letters would become flags.
  flags.setDeployedFlags("session_header");
  expect(flags.currentFlags.size).toBe(0);
  expect(flags.removeUserFlag("a")).toBe(false);
});
