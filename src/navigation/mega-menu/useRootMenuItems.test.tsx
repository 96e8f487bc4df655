/*
 * Loads the session's menu twice with the same etag but different unread counts, and expects the
 * rendered entries of the bar to follow from 3 to 4.
 */
import { expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { SessionInfo } from "../../core/api/records";
import { Deferred } from "../../core/deferred";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { useRootMenuItems } from "./useRootMenuItems";

const Counts = () => useRootMenuItems()?.map(({ unreadMarker }) => unreadMarker?.number ?? 0);

test("new counts show also when the version of the menu stays the same", async () => {
  yq._test = true;
  authMgr._applySessionInfo({ sessionID: "s", user: { id: "u1", profile: {} } } as unknown as SessionInfo);
  const answer = (number: number) => {
    const node = { id: "news", nodeType: "folder", unreadMarker: { ref: "news", number } };
    const root = { etag: "1", children: { data: [node] } };
    // Each answer serves a single call, so every refresh has to bring its own.
    vi.spyOn(api, "call").mockReturnValueOnce(new Deferred<never, never>().resolve(root as never));
    return authMgr.refreshMenu();
  };
  // Loaded before the first render, so the hook has entries at once and the 3 can be checked
  // without waiting.
  await answer(3);
  const place = document.createElement("div");
  renderInto(place, <Counts />);
  expect(place.textContent).toBe("3");
  await answer(4);
  // The new state may reach the element only after the refresh has ended.
  await vi.waitFor(() => expect(place.textContent).toBe("4"));
});
