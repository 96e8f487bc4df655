/** A hit as it stands in a list, and what happens when somebody opens it. */
import type { MouseEvent } from "react";
import type { SearchResultEntry } from "../../core/api/records";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import { type SearchSource, trackSearch } from "../../core/reporting/trackSearch";
import { getResultSpec } from "./resultSpecs";

export interface HitProps {
  result: SearchResultEntry;
  searchTerm: string;
  source: SearchSource;
  /** Its place among the hits of its section. */
  categoryIndex: number;
  /** Its place among all that is shown. */
  totalIndex: number;
  sortType?: string;
  closeFlyout?: () => void;
}

export function openHit(hit: HitProps, event: MouseEvent): void {
  const { result, searchTerm, source, categoryIndex, totalIndex, sortType = "", closeFlyout } = hit;
  if (opensNewTab(event)) return;
  getResultSpec(result.type).openResultHandler(searchTerm, result, event.nativeEvent);
  trackSearch("OPEN_SEARCH_RESULT", searchTerm, {
    source,
    eventType: interactionType(event),
    sortType,
    searchResultType: result.type,
    searchResultPositionInCategory: categoryIndex,
    searchResultPositionInTotal: totalIndex,
    searchResultId: result.id,
  });
  closeFlyout?.();
}

/** Links and buttons answer the keyboard with a click that no pointer has made. */
export const interactionType = ({ detail }: { detail: number }): "keyboard" | "mouse" =>
  detail === 0 ? "keyboard" : "mouse";
