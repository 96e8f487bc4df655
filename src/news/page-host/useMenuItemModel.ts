/** An entry of the menu, from the client's store or the server. */
import { useCallback, useMemo } from "react";
import { cacheMenuItem, selectorMenuItemById } from "../../core/state/menuSlice";
import { store } from "../../core/state/store";
import { MenuItem } from "../../navigation/menu/MenuItem";
import { type StoreItem, timed, useStoreItem } from "./useStoreItem";

/**
 * Reads a menu record through useStoreItem and turns it into a MenuItem. An empty id ends the
 * fetch without a request.
 */
export function useMenuItemModel(id = ""): StoreItem<MenuItem> {
  const fetchMenuItem = useCallback(
    async (signal: AbortSignal) =>
      id ? timed("fetch_menu_item", store.dispatch(cacheMenuItem(id, signal))) : undefined,
    [id],
  );
  const item = useStoreItem(fetchMenuItem, (state) => selectorMenuItemById(state, id));
  // The model is kept as long as the store answers the same record, so a render for another reason
  // does not hand out a new object.
  const result = useMemo(() => item.result && MenuItem.fromResponseItem(item.result), [item.result]);
  return { ...item, result };
}
