/** An entry of the menu: the session's menu holds most of them, the server has the others. Never fails. */
import type { Id, MenuNode } from "../api/records";
import { authMgr } from "../session/authMgr";
import { store } from "../state/store";
import { cacheAll, cacheMenuItem, selectorMenuItemById } from "./menuSlice";

export async function findMenuItem(id: Id): Promise<MenuNode | undefined> {
  const inMenu = authMgr.getMenuItem(id);
  if (inMenu) store.dispatch(cacheAll([inMenu]));
  const held = selectorMenuItemById(store.getState(), id);
  return held ?? store.dispatch(cacheMenuItem(id)).catch(() => undefined);
}
