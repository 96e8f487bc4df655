/** What the phone's search page is looking for, so that coming back to it finds the same results. */
import type { RootState } from "./store";

export type MobileSearchAction = {
  type: "SEARCH_SET_QUERY" | "SEARCH_SET_ACTIVE_TAB";
  payload: { value: string };
};

export interface MobileSearchState {
  /** As `toSearchTerm` answers it. */
  query: string;
  /**
   * Any string is accepted here; neither the action creator nor the reducer checks it against
   * known tabs.
   */
  activeTab: string;
}

const initialState: MobileSearchState = { query: "", activeTab: "topResults" };

export function mobileSearchReducer(
  state: MobileSearchState = initialState,
  action?: MobileSearchAction,
): MobileSearchState {
  // An absent or unknown action ends in `default` and returns the same object, so comparisons by
  // reference see no change.
  switch (action?.type) {
    case "SEARCH_SET_QUERY":
      // Copying keeps the other field: searching for "abc" from the initial state leaves
      // `activeTab` at "topResults".
      return { ...state, query: action.payload.value };
    case "SEARCH_SET_ACTIVE_TAB":
      return { ...state, activeTab: action.payload.value };
    default:
      return state;
  }
}

export const setSearchQuery = (value: string): MobileSearchAction => ({
  type: "SEARCH_SET_QUERY",
  payload: { value },
});

export const setActiveTab = (value: string): MobileSearchAction => ({
  type: "SEARCH_SET_ACTIVE_TAB",
  payload: { value },
});

/**
 * Both selectors rely on the reducer being mounted under `mobileSearch`.
 */
export const selectSearchQuery = (state: RootState): string => state.mobileSearch.query;
export const selectActiveTab = (state: RootState): string => state.mobileSearch.activeTab;
