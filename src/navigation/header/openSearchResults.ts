/** Opens the page with everything that is found for a term. */
import { navigationMgr } from "../../core/page/navigationMgr";
import { trackSearch } from "../../core/reporting/trackSearch";
import { decodeHTML, type SafeHtml } from "../../ui-kit/html/sanitize";
import { searchPath } from "../../ui-kit/search-field/searchTerm";

export function openSearchResults(
  term: SafeHtml,
  source: "searchField" | "moreResultsItem",
  eventType: "keyboard" | "mouse",
): void {
  navigationMgr()?.goTo(searchPath(decodeHTML(term)));
  trackSearch("OPEN_SEARCH_RESULTS_PAGE", term, { eventType, source });
}
