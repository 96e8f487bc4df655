/**
 * The field at the top of the phone's menu. A tap, Enter or typing opens the search page, where the search itself takes
 * place; who only passes it with the Tab key goes on to the entries below.
 */
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { pages } from "../../core/page/pages";
import { yq } from "../../core/yq";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { openLate } from "../../ui-kit/lazy/openLate";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";

export function createSearchField(): HTMLElement {
  const field = createElement("div", "search-widget");
  const open = () => void openSearch(field);
  renderInto(
    field,
    <SearchInput
      height={32}
      placeholder={i18n.get("search.placeholder", i18n.get("app.title"))}
      onClick={open}
      onQuery={(text) => text && open()}
      onKeyDown={({ key }) => key === "Enter" && open()}
    />,
  );
  Object.assign(yq, { _globalSearch: field });
  return field;
}

async function openSearch(field: HTMLElement): Promise<void> {
  if (navigationMgr()?.isPageShown("search-page-mobile")) return;
  await openLate(
    () => pages().mobileSearch(),
    (page) => {
      page.show();
      takeKeysFrom(field.querySelector("input"));
    },
  );
}

/** Until the page was there, this field took what was typed. */
function takeKeysFrom(opener: HTMLInputElement | null): void {
  const field = document.querySelector("input#app-search-input");
  if (!opener || !(field instanceof HTMLInputElement)) return;
  // The page is still sliding in: scrolling to the field would move everything.
  field.focus({ preventScroll: true });
  if (opener.value) type(field, opener.value);
  type(opener, "");
}

/** The field hears of it as from a keyboard. */
function type(field: HTMLInputElement, text: string): void {
  field.setRangeText(text, 0, field.value.length, "end");
  field.dispatchEvent(new Event("input", { bubbles: true }));
}
