/** The menu as a bar below the header of large screens. Entries that do not fit stand on further pages of the bar. */
import { type FocusEvent, type ReactNode, useRef } from "react";
import { createRoot } from "react-dom/client";
import { useTranslate } from "../../core/adapters/i18n";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import "./mega-menu.css";
import { MegaMenuPager } from "./MegaMenuPager";
import { MegaMenuRootList } from "./MegaMenuRootList";
import { useBarPages } from "./useBarPages";
import { useRootMenuItems } from "./useRootMenuItems";

export interface MegaMenuProps {
  /** The entry of the page that is shown at first. */
  initialActiveMenuItemId?: string;
}

export function MegaMenu({ initialActiveMenuItemId }: MegaMenuProps): ReactNode {
  const t = useTranslate();
  // Without a value the entries are still loading and the spinner shows. An empty array counts as
  // loaded.
  const items = useRootMenuItems();
  const bar = useRef<HTMLElement>(null);
  // The second argument turns true in the render that replaces the spinner with the entries, so
  // the hook can tell when the bar has entries to lay out.
  const { pages, current, turnTo, turnToEntry } = useBarPages(bar, Boolean(items));
  // The Tab key can reach an entry on another page of the bar, which then has to be turned to.
  // React's focus events bubble, so one handler on the bar hears of its entries.
  const showFocused = ({ target }: FocusEvent) => turnToEntry(target);
  return (
    <nav id="mega-menu" ref={bar} aria-label={t("sidebar.title")} onFocus={showFocused}>
      {items ? (
        <MegaMenuRootList
          items={items}
          page={pages[current]}
          initialActiveMenuItemId={initialActiveMenuItemId}
        />
      ) : (
        <LoaderSpinner asRelative />
      )}
      {pages.length > 1 && (
        <MegaMenuPager
          prevBtnHandler={() => turnTo(current - 1)}
          nextBtnHandler={() => turnTo(current + 1)}
        />
      )}
    </nav>
  );
}

/**
 * The menu gets an element and a React root of its own, placed before whatever the parent already
 * holds, which React then leaves alone. A separate root inherits no context, hence the providers
 * around the menu.
 */
export function renderMegaMenu(parent: HTMLElement, properties: MegaMenuProps): void {
  const place = document.createElement("div");
  parent.prepend(place);
  createRoot(place).render(
    <AppProviders>
      <MegaMenu {...properties} />
    </AppProviders>,
  );
}
