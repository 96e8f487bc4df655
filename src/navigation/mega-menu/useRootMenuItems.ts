/** The entries of the bar, kept up to date. */
import { useEffect, useState } from "react";
import { authMgr } from "../../core/session/authMgr";
import { MenuItem } from "../menu/MenuItem";
import { MenuStore } from "../menu-store/MenuStore";
import { withoutDividers } from "./useSubMenuItems";

export function useRootMenuItems(): MenuItem[] | undefined {
  const [items, setItems] = useState(firstItems);
  useEffect(() => {
    const take = () => setItems(MenuStore.getRootMenuItems() ?? []);
    // The session learns first that the menu has changed, such as its unread counts.
    const reload = () => void MenuStore.fetchRootMenuItem().catch(() => undefined);
    MenuStore.on("menuChanged", take);
    authMgr.on("menuChanged", reload);
    if (!MenuStore.getRootMenuItems()) reload();
    return () => {
      MenuStore.off("menuChanged", take);
      authMgr.off("menuChanged", reload);
    };
  }, []);
  return items && withoutDividers(items);
}

/** Until the menu's levels are loaded, the menu that came with the session serves. */
function firstItems(): MenuItem[] | undefined {
  const cached = MenuStore.getRootMenuItems();
  if (cached) return cached;
  const menu = authMgr.getMenu();
  return menu.length > 0 ? menu.map((node) => MenuItem.fromResponseItem(node)) : undefined;
}
