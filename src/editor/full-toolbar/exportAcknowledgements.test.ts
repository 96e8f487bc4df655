/*
 * Runs the export against a server that delivers three people in pages of two and one.
 */
import { expect, test, vi } from "vitest";
import { testServer } from "../../core/api/testServer";
import { startExport } from "./exportAcknowledgements";

test("everybody stands in the file, also when the server sends fewer at a time than asked for", async () => {
  const page = (...ids: string[]) => ({
    body: { data: ids.map((id) => ({ user: { id, firstName: id, lastName: "Berg" } })), total: 3 },
  });
  const { requests } = testServer([page("Ada", "Ben"), page("Cem")]);
  startExport("p");
  await vi.waitFor(() => expect(document.querySelector(".export-status small")).not.toBeNull());
  // The second offset is 2, the number received, not the page size; with three of three there, no
  // further request follows.
  expect(requests.map(({ url }) => url.searchParams.get("offset"))).toEqual(["0", "2"]);
});
