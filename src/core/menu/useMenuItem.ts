/** An entry of the menu. */
import type { Id, MenuNode } from "../api/records";
import { type HeldRecord, timed, useHeldRecord } from "../state/recordQueries";
import { store } from "../state/store";
import { cacheMenuItem, selectorMenuItemById } from "./menuSlice";

/**
 * `load` dispatches the item into the store, and `select` finds it there by the same id. Without
 * an id, the empty string is passed on.
 */
export function useMenuItem(id: Id = ""): HeldRecord<MenuNode> {
  return useHeldRecord({
    id,
    key: "menu",
    select: (state) => selectorMenuItemById(state, id),
    load: (itemId, signal) => timed("fetch_menu_item", store.dispatch(cacheMenuItem(itemId, signal))),
  });
}
