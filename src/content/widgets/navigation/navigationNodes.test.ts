/*
 * Checks against a scripted server which menu requests loadNodes causes, and that a root menu with
 * a new etag does not make the store repeat them for folders nobody has opened.
 */
import { afterEach, expect, test } from "vitest";
import type { MenuNode } from "../../../core/api/records";
import { testServer } from "../../../core/api/testServer";
import { FlagMgr } from "../../../core/config/FlagMgr";
import { MenuStore } from "../../../navigation/menu-store/MenuStore";
import { loadNodes } from "./navigationNodes";

afterEach(() => FlagMgr.setDeployedFlags([]));

/**
 * A folder without children still claims a total of 1, so the root names a and b as having
 * something inside that has yet to be requested.
 */
const folder = (id: string, ...children: MenuNode[]): MenuNode => ({
  id,
  nodeType: "folder",
  children: { data: children, total: children.length || 1 },
});
const root = (etag: string) => ({ body: { ...folder("t", folder("a"), folder("b")), etag } });

test("folders that a tree has only looked at are not loaded again with each new menu", async () => {
  FlagMgr.setDeployedFlags(["menu_prefetch"]);
  const levels = [folder("a", folder("x")), folder("b", folder("y"))].map((body) => ({ body }));
  const { targets } = testServer([root("1"), ...levels, root("2")]);
  const nodes = await loadNodes();
  expect(nodes.map(({ childNodes }) => childNodes.map(({ id }) => id))).toEqual([["x"], ["y"]]);
  await MenuStore.fetchRootMenuItems();
  // Requests that start in the background need this time to show up in the list compared below.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(targets().map((target) => target.replace(/\?.*/, ""))).toEqual([
    "GET /api/menu",
    "GET /api/menu/a",
    "GET /api/menu/b",
    "GET /api/menu",
  ]);
});
