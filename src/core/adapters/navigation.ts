/**
 * How components and embedded front ends read the current path and navigate, whatever page shell hosts them.
 * The navigation manager puts itself here when it is loaded.
 */
import type { Page } from "../page/Page";
import { ValueStore, createAdapterStore, useValueStore, withBrowser } from "./adapterStore";

export interface NavigationAdapter {
  getCurrentURL(): string;
  goTo(url: string, state?: unknown): void;
  pushToHistory(page: Page): void;
  removeFromHistory(page: Page): void;
}

/** An adapter from outside may lack the bookkeeping of pages. */
export type PartialNavigationAdapter = Pick<NavigationAdapter, "getCurrentURL" | "goTo"> &
  Partial<NavigationAdapter>;

const ignore = (): void => undefined;

const defaultAdapter: NavigationAdapter = withBrowser(
  ({ window }) => ({
    getCurrentURL: () => window.location.pathname,
    goTo: (url, state) => window.history.pushState(state, "", url),
    pushToHistory: ignore,
    removeFromHistory: ignore,
  }),
  () => ({ getCurrentURL: () => "/", goTo: ignore, pushToHistory: ignore, removeFromHistory: ignore }),
);

const store = createAdapterStore<PartialNavigationAdapter>(
  "navigation",
  () => new ValueStore<PartialNavigationAdapter>(defaultAdapter),
);

function completed(adapter: PartialNavigationAdapter): NavigationAdapter {
  adapter.pushToHistory ??= ignore;
  adapter.removeFromHistory ??= ignore;
  return adapter as NavigationAdapter;
}

export const setNavigationAdapter = (adapter: PartialNavigationAdapter): void => store.set(adapter);
export const useNavigation = (): NavigationAdapter => completed(useValueStore(store));
