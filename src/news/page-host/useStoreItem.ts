/** A record of the client's store that is fetched when it is not there yet. */
import { useCallback, useEffect, useState } from "react";
import { PerformanceTracker } from "../../core/reporting/PerformanceTracker";
import { sizeof } from "../../core/sizeof";
import { type RootState, useStore } from "../../core/state/store";
import { tellOfEndedSession } from "../../ui-kit/errors/tellOfEndedSession";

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

interface Outcome {
  /** What was tried: the outcome says nothing about another record. */
  fetchItem: unknown;
  isError: boolean;
}

/** `fetchItem` has to keep its identity between renders. */
export function useStoreItem<Item extends { pluginID?: string }>(
  fetchItem: FetchItem<Item>,
  selector: (state: RootState) => Item | undefined,
): StoreItem<Item> {
  const result = useStore(selector);
  const isAbsent = !result;
  const [lastOutcome, setOutcome] = useState<Outcome>();
  const outcome = lastOutcome?.fetchItem === fetchItem ? lastOutcome : undefined;

  useEffect(() => {
    if (!isAbsent) return;
    const call = new AbortController();
    void attempt(fetchItem, call.signal).then(setOutcome);
    return () => call.abort();
  }, [fetchItem, isAbsent]);

  const refresh = useCallback(async () => {
    setOutcome(undefined);
    setOutcome(await attempt(fetchItem, new AbortController().signal));
  }, [fetchItem]);

  return { isLoading: isAbsent && !outcome, isError: isAbsent && outcome?.isError === true, result, refresh };
}

async function attempt<Item extends { pluginID?: string }>(
  fetchItem: FetchItem<Item>,
  signal: AbortSignal,
): Promise<Outcome> {
  try {
    await timed("fetch_store_item", fetchItem(signal));
    return { fetchItem, isError: false };
  } catch (error) {
    tellOfEndedSession(error);
    return { fetchItem, isError: true };
  }
}

/** Measures a fetch that yields a record. */
export async function timed<Item extends { pluginID?: string }>(
  name: string,
  request: Promise<Item | undefined>,
): Promise<Item | undefined> {
  const measurement = PerformanceTracker.start(name);
  const item = await request;
  if (item) PerformanceTracker.finish(measurement, () => ({ pluginId: item.pluginID, size: sizeof(item) }));
  return item;
}
