/** The one rule that tells whether a list goes on. */
import { HypermediaLinkStore } from "./HypermediaLinkStore";
import type { ResultPage } from "./records";

export function hasMoreResults(page: ResultPage<unknown>): boolean {
  const { total = 0, offset = 0, limit = 0 } = page;
  return HypermediaLinkStore.hasAction(page, "next") || Boolean(page.cursor) || total > offset + limit;
}
