/** The entries of a folder inside a dropdown, beside it and inside the window. */
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import { useDispatch } from "react-redux";
import type { AimSource } from "../aim/AimSource";
import { AimTarget } from "../aim/AimTarget";
import type { MenuItem } from "../menu/MenuItem";
import {
  DROPDOWN_ITEM_HEIGHT,
  DROPDOWN_PADDING,
  getDropdownLayout,
  isNewsFolder,
} from "../menu/MenuItemUtil";
import { setDropdownUnderlayVisibility } from "./DropdownUnderlay";
import { moveThroughMenu, useFocusOnFirst } from "./moveThroughMenu";
import { NavigationItem } from "./NavigationItem";
import { placeFlyout } from "./placeFlyout";
import { ShowAllLink } from "./ShowAllLink";
import { useSubMenuItems } from "./useSubMenuItems";

interface MegaMenuFlyoutProps {
  folder: MenuItem;
  /** The folder's place in the dropdown. */
  parentIndex: number;
  opener: AimSource;
  /** Its first entry gets the keyboard's focus. */
  takesFocus: boolean;
  onClick: (event: Event) => void;
}

/**
 * Hooks that need the list live in Flyout, which mounts only when there are entries. So an empty
 * folder does not bring up the underlay, and the focus effect finds a link on its first run.
 */
export function MegaMenuFlyout(properties: MegaMenuFlyoutProps): ReactNode {
  const items = useSubMenuItems(properties.folder);
  // Nothing to show yet, or at all
  return items?.length ? <Flyout {...properties} items={items} /> : null;
}

function Flyout({
  folder,
  items,
  parentIndex,
  opener,
  takesFocus,
  onClick,
}: MegaMenuFlyoutProps & { items: MenuItem[] }): ReactNode {
  // Made once and kept through renders, so it stays tied to the opener of the first render; the
  // parent entry keeps that one for life too.
  const [target] = useState(() => new AimTarget(opener));
  const dispatch = useDispatch();
  // The underlay is shown for as long as the flyout is mounted. When one flyout replaces another
  // in the same commit, React runs the old cleanup before the new effect, so it ends up visible.
  useEffect(() => {
    dispatch(setDropdownUnderlayVisibility(true));
    return () => void dispatch(setDropdownUnderlayVisibility(false));
  }, [dispatch]);

  const { height, columns, marginTop, shouldShowMore } = getDropdownLayout({ list: items, parentIndex });
  const flyout = useRef<HTMLDivElement>(null);
  // Needs the rendered size, which may change with the entries, so it runs after each render.
  useLayoutEffect(() => {
    if (flyout.current) place(flyout.current, marginTop);
  });
  useFocusOnFirst(flyout, takesFocus);
  // Whole rows per column. With 5 rows and 2 columns there are 10 places: if not everything fits,
  // 9 entries and the link to the folder's page take them.
  const rows = Math.floor((height - DROPDOWN_PADDING) / DROPDOWN_ITEM_HEIGHT);
  const isNews = isNewsFolder(folder);
  return (
    <div ref={flyout} className="mega-menu-flyout">
      <ul ref={target.ref} style={{ columns, maxHeight: height }}>
        {/* The last place is for the way to the rest. */}
        {items.slice(0, shouldShowMore ? rows * columns - 1 : undefined).map((item) => (
          <li key={item.id} data-id={item.id} onKeyDown={(event) => moveThroughMenu(event)}>
            <NavigationItem item={item} newsChannel={isNews} onClick={onClick} />
          </li>
        ))}
        {shouldShowMore && <ShowAllLink folder={folder} onClick={onClick} />}
      </ul>
    </div>
  );
}

/**
 * placeFlyout answers a distance from the entry's corner, not a place in the window. It is written
 * straight to the element, whose style React does not set, so a later render leaves it alone.
 */
function place(flyout: HTMLElement, marginTop: number): void {
  const entry = flyout.parentElement?.getBoundingClientRect();
  if (!entry) return;
  const { left, top } = placeFlyout({
    entry,
    flyout: { width: flyout.offsetWidth, height: flyout.offsetHeight },
    window: { width: document.documentElement.clientWidth, height: window.innerHeight },
    barBottom: flyout.closest("nav")?.getBoundingClientRect().bottom ?? 0,
    prefersLeft: Boolean(flyout.closest(".mirrored")),
    marginTop,
  });
  flyout.style.left = `${left}px`;
  flyout.style.top = `${top}px`;
}
