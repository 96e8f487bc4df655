/** The entries of the bar, kept up to date. */
import { useEffect, useState } from "react";
import { authMgr } from "../../core/session/authMgr";
import { MenuStore } from "../menu-store/MenuStore";
import { MenuItem } from "../menu/MenuItem";
import { withoutDividers } from "./useSubMenuItems";

export function useRootMenuItems(): MenuItem[] | undefined {
  const [items, setItems] = useState(getItems);
  useEffect(() => {
    const take = () => setItems(getItems());
    // The session loads the same level, and learns first that something has changed, such as the unread counts.
    const takeHeld = () => {
      MenuStore.takeRoot(authMgr.getRootMenuItem());
      take();
    };
    MenuStore.on("menuChanged", take);
    authMgr.on("menuChanged", takeHeld);
    if (!MenuStore.getRootMenuItems()) takeHeld();
    if (!getItems()) void MenuStore.fetchRootMenuItem().then(take, take);
    return () => {
      MenuStore.off("menuChanged", take);
      authMgr.off("menuChanged", takeHeld);
    };
  }, []);
  return items && withoutDividers(items);
}

/** The store keeps a menu for as long as its version stays the same; the session's has the latest counts. */
function getItems(): MenuItem[] | undefined {
  const menu = authMgr.getMenu();
  return menu.length > 0 ? menu.map((node) => MenuItem.fromResponseItem(node)) : MenuStore.getRootMenuItems();
}
