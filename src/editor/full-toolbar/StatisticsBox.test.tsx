/*
 * Guards the statistics box against a loop between the box and the ring inside it, both of which
 * use the same query for the potential reach. That query is made to fail while the post's
 * statistics arrive, and the box must then settle.
 */
import { expect, test, vi } from "vitest";
import type { Post, PostStats } from "../../core/api/records";
import { FlagMgr } from "../../core/config/FlagMgr";
import { InstallationsClient } from "../../core/installations/InstallationsClient";
import { PostsClient } from "../../core/posts/PostsClient";
import { wait } from "../../core/common/debounce";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { StatisticsBox } from "./StatisticsBox";

test("without an answer for the reach, the other numbers show, and nobody asks for ever", async () => {
  vi.spyOn(FlagMgr, "has").mockReturnValue(true);
  const stats = { registeredVisits: 17, registeredVisitors: 4, shares: 0 } as PostStats;
  vi.spyOn(PostsClient.prototype, "getStats").mockResolvedValue(stats);
  const count = vi.spyOn(InstallationsClient.prototype, "getAccessorCount").mockRejectedValue(new Error());
  const place = document.createElement("div");
  renderInto(
    place,
    <AppProviders>
      <StatisticsBox post={{ id: "p", channelID: "c" } as Post} />
    </AppProviders>,
  );
  await vi.waitFor(() => expect(place.textContent).toContain("17"));
  // Leaves time for a loop to show: if the box went back to its spinner, the ring would be mounted
  // anew and ask again each time.
  await wait(100);
  expect(place.textContent).toContain("17");
  // One request from the box and one more from the ring are accepted; a third would point to a
  // loop.
  expect(count.mock.calls.length).toBeLessThan(3);
  unmountSafely(place);
});
