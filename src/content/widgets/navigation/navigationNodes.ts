/** The menu as a tree within a page shows it. */
import type { Id } from "../../../core/api/records";
import { type MenuItem, type MenuNodeType } from "../../../navigation/menu/MenuItem";
import { type MenuItemLink, getMenuItemLink } from "../../../navigation/menu/MenuItemUtil";
import { MenuStore } from "../../../navigation/menu-store/MenuStore";

export interface NavigationNode {
  id: Id;
  title: string;
  nodeType: `${MenuNodeType}`;
  /** On the server. */
  hasChildren: boolean;
  /** Those that have been loaded. */
  childNodes: NavigationNode[];
  iconChar?: string;
  /** Comes before the character. */
  iconImageUrl?: string;
  linkAttrs: MenuItemLink["attrs"];
}

const toNode = (item: MenuItem): NavigationNode => {
  const { id, title, nodeType, hasChildren, icon } = item;
  return {
    id,
    title,
    nodeType,
    hasChildren,
    childNodes: [],
    iconChar: icon,
    iconImageUrl: item.getLogo(true)?.icon?.url,
    linkAttrs: getMenuItemLink(item).attrs,
  };
};

/** What is known of a level already. The tree looks ahead by itself, and nobody has opened what it only looks at. */
export const readLevel = (folderId?: Id): NavigationNode[] | undefined =>
  (folderId ? MenuStore.getSubMenuItems(folderId, false) : MenuStore.getRootMenuItems())?.map(toNode);

/** What stands in a folder; without an id the first level of the menu. One that cannot be loaded is empty. */
export async function loadLevel(folderId?: Id): Promise<NavigationNode[]> {
  try {
    const known = readLevel(folderId);
    if (known) return known;
    await (folderId ? MenuStore.fetchSubMenuItems(folderId) : MenuStore.fetchRootMenuItems());
    return readLevel(folderId) ?? [];
  } catch {
    return [];
  }
}

/** One level more than is shown, for folders that open in place. */
export async function loadNodes(folderId?: Id): Promise<NavigationNode[]> {
  const nodes = await loadLevel(folderId);
  return Promise.all(
    nodes.map(async (node) => (node.hasChildren ? { ...node, childNodes: await loadLevel(node.id) } : node)),
  );
}
