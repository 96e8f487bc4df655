/** The search of phones. It lies over the page that the user comes from, with its field in the header. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { setSearchQuery } from "../../core/state/mobileSearchSlice";
import { store } from "../../core/state/store";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { blur } from "../../ui-kit/focus/inputFocus";
import type { HeaderButton, HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { toSearchTerm } from "../../ui-kit/search-field/searchTerm";
import { MobileSearchField } from "./MobileSearchField";
import { MobileSearchResults } from "./MobileSearchResults";
import "./mobile-search.css";

export class MobileSearchPage extends FramedPage {
  readonly #field = document.createElement("div");

  constructor(query?: string) {
    super("search-page-mobile", "search.results");
    if (query) store.dispatch(setSearchQuery(toSearchTerm(query)));
  }

  /** Other pages tell by it that they are opened from the search. */
  protected override classNames = "searchResult";
  protected override contentClassNames = "page-column";
  override overlayOpenMode = "slide-bottom";

  protected override opensAsOverlay(): boolean {
    return true;
  }

  protected override get headerOptions(): HeaderOptions {
    renderInto(
      this.#field,
      <AppProviders>
        <MobileSearchField />
      </AppProviders>,
    );
    const action = (event: Event) => this._onClose?.(event);
    const cancel = { type: App.isCompact ? "right custom" : "custom", text: i18n.get("Search.cancel") };
    const button: HeaderButton = App.isAndroid ? { action } : { ...cancel, action };
    return { type: "search-header", title: { dom: this.#field }, buttons: [button] };
  }

  /** A touch among the results takes the keyboard off them. */
  protected render(): ReactNode {
    return (
      <div className="mobile-search" onTouchStart={blur}>
        <MobileSearchResults />
      </div>
    );
  }

  override dispose(): void {
    unmountSafely(this.#field);
    super.dispose();
  }
}
