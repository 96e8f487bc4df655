/** The entries of the bar, kept up to date. */
import { useEffect, useState } from "react";
import { authMgr } from "../../core/session/authMgr";
import { MenuItem } from "../menu/MenuItem";
import { MenuStore } from "../menu-store/MenuStore";
import { withoutDividers } from "./useSubMenuItems";

export function useRootMenuItems(): MenuItem[] | undefined {
  const [items, setItems] = useState(getItems);
  useEffect(() => {
    const take = () => setItems(getItems());
    // The session learns first that something has changed, such as the unread counts.
    const reload = () => void MenuStore.fetchRootMenuItem().then(take, take);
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

/** Until the menu store has loaded its first level, the menu that came with the session serves. */
function getItems(): MenuItem[] | undefined {
  const cached = MenuStore.getRootMenuItems();
  if (cached) return cached;
  const menu = authMgr.getMenu();
  return menu.length > 0 ? menu.map((node) => MenuItem.fromResponseItem(node)) : undefined;
}
