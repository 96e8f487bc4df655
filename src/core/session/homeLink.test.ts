/*
 * Checks which path counts as home for a user with a menu, a user without one, and a visitor. The
 * signed-in cases feed menu nodes through a mocked `api.call`, apply a session and await the menu
 * before they ask for the link. The visitor cases ask at once and differ only in `App.isPublic`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { api } from "../api/api";
import type { MenuNode, UserRecord } from "../api/records";
import { App } from "../config/App";
import { Deferred } from "../deferred";
import { yq } from "../yq";
import { authMgr } from "./authMgr";
import { getHomeLink } from "./homeLink";

const user = { id: "u1", profile: {} } as UserRecord;

beforeEach(() => void (yq._test = true));
afterEach(() => {
  App.isPublic = false;
  authMgr._applySessionInfo(null);
  localStorage.clear();
});

test.each<[string, Partial<MenuNode>[], string]>([
  [
    "a news page",
    [{ nodeType: "divider" }, { nodeType: "folder", restrictedPluginID: "news" }],
    "/content/news/1",
  ],
  ["a folder", [{ nodeType: "folder" }], "/content/menu/0"],
  [
    "a page, links left out",
    [
      { nodeType: "installation", installation: { pluginID: "link" } as MenuNode["installation"] },
      { nodeType: "installation", installation: { pluginID: "page" } as MenuNode["installation"] },
    ],
    "/content/page/1",
  ],
  ["the profile without a menu", [], "/profile/u1"],
])("home is %s", async (_case, nodes, link) => {
  // Ids are positions in the list, so the end of a link tells which node was chosen:
  // `/content/page/1` means that the link node at 0 was passed over.
  const data = nodes.map((node, index) => ({ id: String(index), ...node }));
  vi.spyOn(api, "call").mockReturnValue(
    new Deferred<never, never>().resolve({ children: { data } } as never),
  );
  authMgr._applySessionInfo({ sessionID: "S", user });
  await authMgr.getMenuAsync();
  expect(getHomeLink()).toBe(link);
});

test("home of those who have no page of their own", () => {
  expect(getHomeLink()).toBe("/");
  App.isPublic = true;
  expect(getHomeLink()).toBe("/about");
});
