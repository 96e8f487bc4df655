/*
 * Runs MenuLevels against a test server that is given a list of answers, and checks what stays
 * cached, what is loaded ahead and when a change is reported. Each test builds its own store
 * through start(), so no level carries over. The list of requested targets shows which loads
 * really went out, which the cache alone would not reveal. Flags are shared by all tests and are
 * therefore reset after each one.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { MenuNode } from "../../core/api/records";
import { testServer } from "../../core/api/testServer";
import { FlagMgr } from "../../core/config/FlagMgr";
import { MenuLevels } from "./MenuStore";

/**
 * Even without listed children the total is 1, so such a folder counts as having children and is a
 * candidate for loading ahead.
 */
const folder = (id: string, children: MenuNode[] = [], more: Partial<MenuNode> = {}): MenuNode => ({
  id,
  nodeType: "folder",
  children: { data: children, total: children.length || 1 },
  ...more,
});
const root = (etag?: string) => ({ body: folder("t", [folder("a")], { etag }) });
const level = (id: string, child: string) => ({ body: folder(id, [folder(child)]) });

const ids = (items?: { id: string }[]) => items?.map(({ id }) => id);
/**
 * The listener is added before the first load, so the first menuChanged is counted as well.
 */
const start = (answers: Parameters<typeof testServer>[0]) => {
  const store = new MenuLevels();
  const changed = vi.fn();
  store.on("menuChanged", changed);
  return { store, changed, ...testServer(answers) };
};

afterEach(() => FlagMgr.setDeployedFlags([]));

test("a new version of the menu drops all levels, a known one keeps them", async () => {
  const { store, changed } = start([root("1"), level("a", "b"), root("1"), root("2")]);
  expect(ids(await store.fetchRootMenuItems())).toEqual(["a"]);
  await store.fetchSubMenuItems("a");
  await store.fetchRootMenuItems();
  // The same etag makes takeRoot() return before it clears anything, so the level stays and no
  // second event is sent.
  expect(ids(store.getSubMenuItems("a"))).toEqual(["b"]);
  expect(changed).toHaveBeenCalledOnce();
  await store.fetchRootMenuItems();
  // Version 2 clears the cache and puts back only the root level.
  expect(store.getSubMenuItems("a")).toBeUndefined();
  expect(changed).toHaveBeenCalledTimes(2);
});

test("a new version loads ahead only what somebody has opened", async () => {
  FlagMgr.setDeployedFlags(["menu_prefetch"]);
  const menu = (etag: string) => ({ body: folder("t", [folder("a"), folder("b")], { etag }) });
  // The first menu loads both a and b ahead; level x follows when a is read.
  const { store, targets } = start([menu("1"), level("a", "x"), level("b", "y"), level("x", "z"), menu("2")]);
  // Loads ahead are awaited by nobody, so the test gives them time to finish.
  const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
  await store.fetchRootMenuItems();
  await settle();
  // This read marks a as opened. Folder b was only loaded ahead, so version 2 does not ask for it
  // again.
  store.getSubMenuItems("a");
  await settle();
  const before = targets().length;
  await store.fetchRootMenuItems();
  await settle();
  expect(targets().slice(before)).toEqual(["GET /api/menu?platform=web", "GET /api/menu/a?platform=web"]);
});

test("a menu without a version is not kept", async () => {
  const { store, changed } = start([root()]);
  // Without an etag takeRoot() returns before it fills the cache, hence nothing to read and no
  // event.
  expect(await store.fetchRootMenuItems()).toBeUndefined();
  expect(changed).not.toHaveBeenCalled();
});

test("a level is loaded once for all who wait, and again after a failure", async () => {
  const { store, targets } = start([{ status: 500 }, level("a", "b")]);
  // The second call starts while the first is under way and shares its promise, so one failed
  // request rejects both.
  const failures = await Promise.allSettled([store.fetchSubMenuItems("a"), store.fetchSubMenuItems("a")]);
  expect(failures.map(({ status }) => status)).toEqual(["rejected", "rejected"]);
  expect(targets()).toHaveLength(1);
  // The failed call was removed when it ended, so this one sends a new request and gets the second
  // answer.
  expect(ids(await store.fetchSubMenuItems("a"))).toEqual(["b"]);
});

test("loading ahead stays one level ahead of what is read", async () => {
  FlagMgr.setDeployedFlags(["menu_prefetch"]);
  const { store, targets } = start([root("1"), level("a", "b"), level("b", "c"), level("c", "d")]);
  const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
  await store.fetchRootMenuItems();
  await settle();
  expect(targets()).toEqual(["GET /api/menu?platform=web", "GET /api/menu/a?platform=web"]);
  expect(ids(store.getSubMenuItems("a"))).toEqual(["b"]);
  await settle();
  // Reading a loads b, but b's arrival does not count as a read, so c is not asked for.
  expect(targets().slice(2)).toEqual(["GET /api/menu/b?platform=web"]);
});
