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

/** A level that cannot be loaded is an empty one. */
async function loadLevel(folderId?: Id): Promise<NavigationNode[]> {
  try {
    const items = folderId
      ? (MenuStore.getSubMenuItems(folderId) ?? (await MenuStore.fetchSubMenuItems(folderId)))
      : (MenuStore.getRootMenuItems() ?? (await MenuStore.fetchRootMenuItems()));
    return (items ?? []).map(toNode);
  } catch {
    return [];
  }
}

/** What stands in a folder, and what stands in the folders there. Without an id: the whole menu. */
export async function loadNodes(folderId?: Id): Promise<NavigationNode[]> {
  const nodes = await loadLevel(folderId);
  return Promise.all(
    nodes.map(async (node) => (node.hasChildren ? { ...node, childNodes: await loadLevel(node.id) } : node)),
  );
}
