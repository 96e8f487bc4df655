/*
 * Stubs the served start page with the same commit, another one or no answer at all, and compares
 * the notice that reaches the growl adapter.
 */
import { expect, test, vi } from "vitest";
import { setGrowlAdapter } from "../adapters/growl";
import { yq } from "../yq";
import { showChunkFailure } from "./chunkFailure";

test.each([
  ["the app was updated", "b2", { type: "app-outdated" }],
  ["the connection broke", "a1", "missing-part.of-app"],
  ["there is no connection", undefined, { type: "req-abort-bad-connection" }],
])("a code file that is missing because %s is told as that", async (_why, served, message) => {
  yq.commitHash = "a1";
  const page = `<script>var yq = { version: "1", commitHash: "${served}" };</script>`;
  const answer = served ? Promise.resolve(new Response(page)) : Promise.reject(new TypeError("offline"));
  vi.stubGlobal("fetch", vi.fn().mockReturnValue(answer));
  const show = vi.fn();
  setGrowlAdapter({ show });
  showChunkFailure();
  // The call before returns at once; the notice follows only when the served version has been
  // asked for.
  await vi.waitFor(() => expect(show).toHaveBeenCalledOnce());
  expect(show.mock.calls[0]?.[0]).toEqual(message);
});
