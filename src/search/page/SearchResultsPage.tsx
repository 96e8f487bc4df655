/** The page of large screens with everything that was found. Its address can be shared, with tab and filters. */
import type { ReactNode } from "react";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { browserHistory } from "../../navigation/history/browserHistory";
import { parseUrl, toRelativeUrl } from "../../navigation/urls/UrlPathUtil";
import { SearchInvitation } from "../blank/SearchInvitation";
import { SearchQuery } from "../query/SearchQuery";
import { SimpleSearchResults } from "./SimpleSearchResults";
import { TabbedSearchResults } from "./TabbedSearchResults";

export class SearchResultsPage extends FramedPage {
  readonly #searchState: SearchQuery;

  /** `address` is that of the whole window. */
  constructor(address: string) {
    super("search-results", "search.results");
    this.#searchState = SearchQuery.fromUrl(address);
  }

  protected override contentClassNames = "page-column";

  /** The window's title and the browser's history tell searches apart. */
  override get title(): string {
    return [this.#searchState.searchTerm, this.headerTitle].filter(Boolean).join(" - ");
  }

  override get headerTitle(): string {
    return i18n.get("search.results");
  }

  protected render(): ReactNode {
    const searchState = this.#searchState;
    if (!searchState.searchTerm) return <SearchInvitation />;
    if (!FlagMgr.has(FeatureFlag.SEARCH_RESULTS_TABS_VIEW)) {
      return <SimpleSearchResults searchTerm={searchState.searchTerm} />;
    }
    return <TabbedSearchResults searchState={searchState} onChange={showInAddress} />;
  }
}

function showInAddress(query: SearchQuery): void {
  const url = parseUrl(query.toUrl(location.origin));
  const { data } = browserHistory.getState();
  browserHistory.replaceState({ ...data, search: url.search }, toRelativeUrl(url));
}
