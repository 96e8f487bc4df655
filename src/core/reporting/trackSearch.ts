/** Tells the usage reports what people do with the search, but never what they look for. */
import { ActivityTracker, type UsageEvent } from "./ActivityTracker";

export type SearchSource = "MainSearchFlyout" | "MainSearchResultsPage";

export function trackSearch(event: UsageEvent, searchTerm: string, properties: object): void {
  ActivityTracker.trackActivity(event, {
    type: "search",
    searchTermLength: searchTerm.length,
    ...properties,
  });
}
