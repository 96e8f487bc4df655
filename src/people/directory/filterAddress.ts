/** Mirrors what is searched for in the page's address, so that it can be shared and gone back to. */
import { useEffect } from "react";
import { useNavigation } from "../../core/adapters/navigation";
import { App } from "../../core/config/App";
import { pageQuery } from "../../core/session/embedMode";
import { browserHistory } from "../../navigation/history/browserHistory";

export interface AddressItem {
  key: string;
  /** Anything that JSON can hold. Empty ones are left out. */
  value: unknown;
}

/** Phones have no address to show it in. */
export function useFilterUrlMirror({ items }: { items: AddressItem[] }): void {
  const navigation = useNavigation();
  const search = items
    .filter(({ value }) => value)
    .map(({ key, value }) => `${key}=${encodeURIComponent(JSON.stringify(value))}`)
    .join("&");
  useEffect(() => {
    const [path = ""] = navigation.getCurrentURL().split("?");
    if (App.isMobile || pageQuery().slice(1) === search) return;
    const { data } = browserHistory.getState();
    browserHistory.replaceState({ ...data, search: `?${search}` }, `/${path.replace(/^\//, "")}?${search}`);
  }, [navigation, search]);
}

/** Nothing for a parameter that is not there, or that nobody here has written. */
export function readUrlParameter(name: string): unknown {
  if (App.isMobile) return undefined;
  try {
    return JSON.parse(new URLSearchParams(location.search).get(name) ?? "null") ?? undefined;
  } catch {
    return undefined;
  }
}
