/** A record of the client's store that is fetched when it is not there yet. */
import { useCallback, useEffect, useState } from "react";
import { PerformanceTracker } from "../../core/reporting/PerformanceTracker";
import { sizeof } from "../../core/sizeof";
import { type RootState, useStore } from "../../core/state/store";

/** Puts the record into the store, and answers it. */
export type FetchItem<Item> = (signal: AbortSignal) => Promise<Item | undefined>;

export interface StoreItem<Item> {
  isLoading: boolean;
  /** The record could not be fetched, and there is none from before. */
  isError: boolean;
  result?: Item;
  /** Fetches the record anew. Never rejects. */
  refresh: () => Promise<void>;
}

/** `fetchItem` has to keep its identity between renders. */
export function useStoreItem<Item extends { pluginID?: string }>(
  fetchItem: FetchItem<Item>,
  selector: (state: RootState) => Item | undefined,
): StoreItem<Item> {
  const result = useStore(selector);
  const [settled, setSettled] = useState<{ fetchItem: FetchItem<Item>; isError: boolean }>();
  const isAbsent = !result;

  const load = useCallback(
    async (signal: AbortSignal) => {
      try {
        await timed("fetch_store_item", fetchItem(signal));
        setSettled({ fetchItem, isError: false });
      } catch {
        setSettled({ fetchItem, isError: true });
      }
    },
    [fetchItem],
  );

  useEffect(() => {
    if (!isAbsent) return;
    const call = new AbortController();
    void load(call.signal);
    return () => call.abort();
  }, [load, isAbsent]);

  const refresh = useCallback(() => {
    setSettled(undefined);
    return load(new AbortController().signal);
  }, [load]);

  const isSettled = settled?.fetchItem === fetchItem;
  return {
    isLoading: isAbsent && !isSettled,
    isError: isAbsent && isSettled && settled.isError,
    result,
    refresh,
  };
}

/** Measures a fetch that yields a record. */
export async function timed<Item extends { pluginID?: string }>(
  name: string,
  request: Promise<Item | undefined>,
): Promise<Item | undefined> {
  const measurement = PerformanceTracker.start(name);
  const item = await request;
  if (item) PerformanceTracker.finish(measurement, { pluginId: item.pluginID, size: sizeof(item) });
  return item;
}
