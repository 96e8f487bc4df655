/** Menu items as the server sends them, by id, and whether the mega menu dims the page below it. */
import type { MenuNode } from "../api/records";
import type { AppThunk, RootState } from "../state/store";
import { UnreadMgr } from "../state/UnreadMgr";
import { MenuClient } from "./MenuClient";

/**
 * `MenuAction` and the reducer spell these strings out themselves, so a new action has to be added
 * there as well.
 */
export const MenuActionTypes = {
  DROPDOWN_UNDERLAY_VISIBILITY_SET: "DROPDOWN_UNDERLAY_VISIBILITY_SET",
  MENU_ITEMS_FLUSH: "MENU_ITEMS_FLUSH",
  MENU_ITEMS_UPDATE_CACHE: "MENU_ITEMS_UPDATE_CACHE",
  MENU_ITEMS_UPDATE_CACHE_BULK: "MENU_ITEMS_UPDATE_CACHE_BULK",
} as const;

export type MenuAction =
  | { type: "DROPDOWN_UNDERLAY_VISIBILITY_SET"; payload: boolean | { value: boolean } }
  | { type: "MENU_ITEMS_FLUSH" }
  | { type: "MENU_ITEMS_UPDATE_CACHE"; item: MenuNode }
  | { type: "MENU_ITEMS_UPDATE_CACHE_BULK"; items: MenuNode[] };

export interface MenuState {
  dropdownUnderlayVisibility: boolean;
  items: Record<string, MenuNode>;
}

const initialState: MenuState = { dropdownUnderlayVisibility: false, items: {} };

export function menuReducer(state: MenuState = initialState, action?: MenuAction): MenuState {
  switch (action?.type) {
    case "DROPDOWN_UNDERLAY_VISIBILITY_SET": {
      const { payload } = action;
      // Both forms of the payload are accepted: true and { value: true } each store true.
      return { ...state, dropdownUnderlayVisibility: typeof payload === "boolean" ? payload : payload.value };
    }
    case "MENU_ITEMS_UPDATE_CACHE":
      // The new item replaces the held one as a whole, so fields that only the old one had are
      // gone.
      return { ...state, items: { ...state.items, [action.item.id]: action.item } };
    case "MENU_ITEMS_UPDATE_CACHE_BULK":
      // Of two items with one id the last wins. Even an empty list makes a new `items` object,
      // which `selectorMenuItem` then answers in place of the old one.
      return {
        ...state,
        items: { ...state.items, ...Object.fromEntries(action.items.map((item) => [item.id, item])) },
      };
    case "MENU_ITEMS_FLUSH":
      // Only the items go; the visibility of the underlay outlives a flush.
      return { ...state, items: {} };
    default:
      return state;
  }
}

export const flush = (): MenuAction => ({ type: "MENU_ITEMS_FLUSH" });

export const cacheAll = (items: MenuNode[]): MenuAction => ({ type: "MENU_ITEMS_UPDATE_CACHE_BULK", items });

/** Loads a menu item into the store and answers it. */
export const cacheMenuItem =
  (id: string, signal?: AbortSignal): AppThunk<Promise<MenuNode>> =>
  async (dispatch) => {
    // Taken before the request, since after the `await` it would be the time of the answer and
    // hide how old the marker may be.
    const askedAt = Date.now();
    // If this rejects, neither the marker nor the store is touched, and the rejection reaches
    // whoever dispatched the thunk.
    const item = await new MenuClient().getMenuItem(id, signal);
    UnreadMgr.noteMarker(item.unreadMarker, askedAt);
    dispatch({ type: "MENU_ITEMS_UPDATE_CACHE", item });
    return item;
  };

/**
 * This is the store's own object, not a copy, so it must not be changed.
 */
export const selectorMenuItem = (state: RootState): Record<string, MenuNode> => state.menu.items;

export const selectorMenuItemById = (state: RootState, id: string): MenuNode | undefined =>
  state.menu.items[id];
