/** A request that nobody answers would leave a page with its placeholders for ever: the user may ask again. */
import type { Query } from "@tanstack/react-query";
import { i18n } from "../../core/i18n/i18n";
import { queryCache } from "../../core/state/queryCache";
import { Growl } from "../../ui-kit/growl/Growl";

const PATIENCE = 15_000;

const timers = new Map<string, ReturnType<typeof setTimeout>>();
let notice: HTMLElement | undefined;

export function tellOfLongWaits(): void {
  queryCache.getQueryCache().subscribe(({ type, query }) => {
    const { queryHash } = query;
    const waits = type !== "removed" && isWaiting(query);
    if (waits === timers.has(queryHash)) return;
    if (waits) {
      timers.set(queryHash, setTimeout(offerRetry, PATIENCE));
      return;
    }
    clearTimeout(timers.get(queryHash));
    timers.delete(queryHash);
    if (timers.size === 0) notice?.remove();
  });
}

/** There is nothing to look at meanwhile. */
const isWaiting = ({ state }: Query) => state.fetchStatus === "fetching" && state.data === undefined;

/** Those that a page on screen waits for. */
const held = () => queryCache.getQueryCache().findAll({ type: "active", predicate: isWaiting });

function offerRetry(): void {
  if (notice?.isConnected || held().length === 0) return;
  const action = { text: i18n.get("long-wait.retry"), run: askAgain };
  notice = new Growl(i18n.get("long-wait"), { sticky: true, action });
}

async function askAgain(): Promise<void> {
  const queries = held();
  const filter = { predicate: (query: Query) => queries.includes(query) };
  await queryCache.cancelQueries(filter);
  await queryCache.refetchQueries(filter);
}
