/*
 * Follows `createPlatformPlayer` from loading the script to handing over the element's id, with
 * script, token and global variable replaced and the clock under the test's control.
 */
import { expect, test, vi } from "vitest";
import { MovingimagePlatformClient } from "../../../core/api/MovingimagePlatformClient";
import { yq } from "../../../core/yq";
import { createPlatformPlayer } from "./movingimageScript";

test("waits for the platform's player, whatever element of the page has its name", async () => {
  yq._test = true;
  vi.useFakeTimers();
  vi.spyOn(document.head, "append").mockImplementation((script) => {
    (script as Element).dispatchEvent(new Event("load"));
  });
  const token = { token: "t", playerId: "p" };
  vi.spyOn(MovingimagePlatformClient.getInstance(), "getToken").mockResolvedValue(token);
  const addPlayerById = vi.fn();

  vi.stubGlobal("VideoPlayer", document.createElement("a"));
  // Not awaited: the mocked `addPlayerById` never calls `success`, so this promise stays pending.
  void createPlatformPlayer("place", "video", "player");
  // Covers the checks at 0 and 500 ms, which both meet the anchor. The next 600 ms reach the check
  // at 1000 ms, which finds the library.
  await vi.advanceTimersByTimeAsync(600);
  vi.stubGlobal("VideoPlayer", { Collection: { addPlayerById } });
  await vi.advanceTimersByTimeAsync(600);
  expect(addPlayerById).toHaveBeenCalledWith("place", expect.anything());
});
