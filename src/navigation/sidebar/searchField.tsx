/**
 * The field at the top of the phone's menu. A tap, Enter or typing opens the search page, where the search itself takes
 * place; who only passes it with the Tab key goes on to the entries below.
 */
import { showChunkFailure } from "../../core/failures/chunkFailure";
import { i18n } from "../../core/i18n/i18n";
import { pages } from "../../core/page/pages";
import { yq } from "../../core/yq";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { delayedFocus } from "../../ui-kit/focus/inputFocus";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";

/** The search page slides in before it can take the focus. */
const FOCUS_DELAY = 500;

export function createSearchField(): HTMLElement {
  const field = createElement("div", "search-widget");
  renderInto(
    field,
    <SearchInput
      height={32}
      placeholder={i18n.get("search.placeholder", i18n.get("app.title"))}
      onClick={() => void openSearch()}
      onKeyDown={(event) => {
        if (event.key !== "Enter" && event.key.length > 1) return;
        event.preventDefault();
        void openSearch();
      }}
    />,
  );
  Object.assign(yq, { _globalSearch: field });
  return field;
}

/** Keys may come faster than the page. */
let isOpening = false;

async function openSearch(): Promise<void> {
  if (isOpening) return;
  isOpening = true;
  setTimeout(() => (isOpening = false), FOCUS_DELAY);
  try {
    const page = await pages().mobileSearch();
    page.show();
    delayedFocus(() => document.getElementById("app-search-input"), FOCUS_DELAY);
  } catch (error) {
    showChunkFailure(error);
  }
}
