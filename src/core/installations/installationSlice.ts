/** Channels and pages that several views show at once, by installation id. */
import type { Installation } from "../api/records";
import type { RootState } from "../state/store";

export type InstallationAction =
  | { type: "INSTALLATION_CACHE"; item?: Installation }
  | { type: "INSTALLATION_CACHE_BULK"; items?: Installation[] }
  | { type: "INSTALLATION_FLUSH" };

export interface InstallationState {
  items: Record<string, Installation>;
}

const initialState: InstallationState = { items: {} };

/**
 * Never changes the given state: it answers a new object when something is stored, and the same
 * one when there is nothing to do, so comparisons by reference hold.
 */
export function installationReducer(
  state: InstallationState = initialState,
  action?: InstallationAction,
): InstallationState {
  switch (action?.type) {
    case "INSTALLATION_CACHE":
      return action.item ? { items: { ...state.items, [action.item.id]: action.item } } : state;
    case "INSTALLATION_CACHE_BULK":
      // A held record with the same id is replaced as a whole, not merged field by field, and of
      // two items with one id the last wins. A missing or empty list leaves the state as it is.
      return action.items?.length
        ? { items: { ...state.items, ...Object.fromEntries(action.items.map((item) => [item.id, item])) } }
        : state;
    case "INSTALLATION_FLUSH":
      return initialState;
    default:
      return state;
  }
}

export const cacheInstallation = (item?: Installation): InstallationAction => ({
  type: "INSTALLATION_CACHE",
  item,
});

export const cacheInstallations = (items: Installation[]): InstallationAction => ({
  type: "INSTALLATION_CACHE_BULK",
  items,
});

/**
 * Undefined both without an id and for one that is not held.
 */
export const selectInstallation = (state: RootState, id?: string): Installation | undefined =>
  id ? state.installation.items[id] : undefined;
