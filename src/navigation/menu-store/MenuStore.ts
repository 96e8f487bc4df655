/**
 * The menu tree, level by level, for the views that open one level at a time. A level is loaded once and
 * dropped only when the server reports a new version of the menu, which it does with every post that is read: then only
 * the levels that somebody has opened are loaded ahead again.
 */
import { EventEmitter } from "eventemitter3";
import type { MenuNode } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { holdPagesOf } from "../../core/menu/findMenuItem";
import { MenuClient } from "../../core/menu/MenuClient";
import { MenuItem } from "../menu/MenuItem";

export const MENU_EVENTS = { MENU_CHANGED: "menuChanged" } as const;

export class MenuLevels extends EventEmitter<{ menuChanged: [] }> {
  static readonly ROOT_ITEM = "root";

  private readonly cache = new Map<string, MenuItem[]>();
  /** What somebody has opened. */
  private readonly opened = new Set<string>();
  private readonly calls = new Map<string, Promise<MenuNode>>();
  private etag = "";
  private readonly client = new MenuClient();

  static getChildren(item: Pick<MenuNode, "children">): MenuItem[] {
    return (item.children?.data ?? []).map((child) => MenuItem.fromResponseItem(child));
  }

  async fetchRootMenuItem(): Promise<MenuNode> {
    return this.fetchMenuItem(MenuLevels.ROOT_ITEM, async () => {
      const root = await this.client.getRootMenuItem();
      this.takeRoot(root);
      return root;
    });
  }

  takeRoot(root: Pick<MenuNode, "etag" | "children">): void {
    if (root.etag === this.etag) return;
    this.etag = root.etag ?? "";
    // A menu without a version could never be recognised as outdated.
    if (!this.etag) return;
    const isFirst = this.cache.size === 0;
    this.cache.clear();
    this.calls.clear();
    const children = MenuLevels.getChildren(root);
    this.cache.set(MenuLevels.ROOT_ITEM, children);
    const awaited = isFirst ? children : children.filter(({ id }) => this.opened.has(id));
    if (FlagMgr.has(FeatureFlag.MENU_PREFETCH)) this.prefetchChildren(awaited);
    this.emit("menuChanged");
  }

  async fetchRootMenuItems(): Promise<MenuItem[] | undefined> {
    await this.fetchRootMenuItem();
    return this.getRootMenuItems();
  }

  getRootMenuItems(): MenuItem[] | undefined {
    return this.cache.get(MenuLevels.ROOT_ITEM);
  }

  async fetchSubMenuItems(id: string): Promise<MenuItem[] | undefined> {
    await this.fetchMenuItem(id, async () => {
      const item = await this.client.getMenuItem(id);
      this.cache.set(id, MenuLevels.getChildren(item));
      holdPagesOf(item);
      return item;
    });
    return this.getSubMenuItems(id, false);
  }

  /** Reading a level loads the one below it ahead, where that is switched on. */
  getSubMenuItems(id: string, prefetch = true): MenuItem[] | undefined {
    const children = this.cache.get(id);
    if (prefetch) this.opened.add(id);
    if (children && prefetch && FlagMgr.has(FeatureFlag.MENU_PREFETCH)) this.prefetchChildren(children);
    return children;
  }

  /** Runs the loader, or shares the load of that item which is already under way. */
  async fetchMenuItem(id: string, loader: () => Promise<MenuNode>): Promise<MenuNode> {
    const call = this.calls.get(id) ?? loader();
    this.calls.set(id, call);
    try {
      return await call;
    } finally {
      if (this.calls.get(id) === call) this.calls.delete(id);
    }
  }

  prefetchChildren(items: MenuItem[]): void {
    for (const item of items) {
      if (item.hasChildren && !this.getSubMenuItems(item.id, false)) {
        this.fetchSubMenuItems(item.id).catch(() => undefined);
      }
    }
  }
}

export const MenuStore = new MenuLevels();
