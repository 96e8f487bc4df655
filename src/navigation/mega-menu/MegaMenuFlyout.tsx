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
import { moveThroughMenu } from "./moveThroughMenu";
import { NavigationItem } from "./NavigationItem";
import { ShowAllLink } from "./ShowAllLink";
import { useSubMenuItems } from "./useSubMenuItems";

interface MegaMenuFlyoutProps {
  folder: MenuItem;
  /** The folder's place in the dropdown. */
  parentIndex: number;
  opener: AimSource;
  onClick: (event: Event) => void;
}

/** Between a flyout and the end of the window, in px. */
const WINDOW_GAP = 8;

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
  onClick,
}: MegaMenuFlyoutProps & { items: MenuItem[] }): ReactNode {
  const [target] = useState(() => new AimTarget(opener));
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(setDropdownUnderlayVisibility(true));
    return () => void dispatch(setDropdownUnderlayVisibility(false));
  }, [dispatch]);

  const { height, columns, marginTop, shouldShowMore } = getDropdownLayout({ list: items, parentIndex });
  const flyout = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (flyout.current) place(flyout.current, marginTop);
  });
  const rows = Math.floor((height - DROPDOWN_PADDING) / DROPDOWN_ITEM_HEIGHT);
  const leftIcon = isNewsFolder(folder) ? "•" : undefined;
  return (
    <div ref={flyout} className="mega-menu-flyout">
      <ul ref={target.ref} style={{ columns, maxHeight: height }}>
        {/* The last place is for the way to the rest. */}
        {items.slice(0, shouldShowMore ? rows * columns - 1 : undefined).map((item) => (
          <li key={item.id} data-id={item.id} onKeyDown={(event) => moveThroughMenu(event)}>
            <NavigationItem item={item} leftIcon={leftIcon} onClick={onClick} />
          </li>
        ))}
        {shouldShowMore && <ShowAllLink folder={folder} onClick={onClick} />}
      </ul>
    </div>
  );
}

/** The layout's distance from the middle of the folder's row holds, as long as the flyout stays on screen. */
function place(flyout: HTMLElement, marginTop: number): void {
  flyout.style.marginTop = `${marginTop}px`;
  const { top, bottom } = flyout.getBoundingClientRect();
  const highest = document.getElementById("mega-menu")?.getBoundingClientRect().bottom ?? 0;
  const shift = top < highest ? highest - top : Math.min(0, window.innerHeight - WINDOW_GAP - bottom);
  flyout.style.marginTop = `${marginTop + shift}px`;
}
