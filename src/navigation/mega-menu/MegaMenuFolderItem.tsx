/**
 * A folder in the bar. Its dropdown opens when the pointer stays on it for a moment, and survives a pointer that
 * cuts the corner on its way from the folder to an entry.
 */
import { type ReactNode, useEffect, useRef } from "react";
import type { MenuItem } from "../menu/MenuItem";
import { isFolderClickable } from "../menu/MenuItemUtil";
import { openMenuLink } from "../menu/openMenuLink";
import { MegaMenuDropdown } from "./MegaMenuDropdown";
import { closeUnlessNeeded, linkOf, moveThroughMenu } from "./moveThroughMenu";
import { NavigationItem } from "./NavigationItem";
import { useHoverIntent } from "./useHoverIntent";
import type { Opening } from "./useOneOpen";

interface MegaMenuFolderItemProps {
  item: MenuItem;
  selected: boolean;
  /** Whether it stands on the page of the bar that is shown. */
  isShown: boolean;
  opening: Opening;
}

/** Longer than a neighbour needs to open, so that one takes the other's place. */
const CLOSING_DELAY = 250;

export function MegaMenuFolderItem({ item, selected, isShown, opening }: MegaMenuFolderItemProps): ReactNode {
  const { isOpen, open, close } = opening;
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [entry, setEntry] = useHoverIntent({
    mouseenter: open,
    mouseleave: () => {
      closing.current = setTimeout(close, CLOSING_DELAY);
    },
  });
  useCloseOnEscape(entry, opening);
  const isClickable = isFolderClickable(item);
  const openPage = (event: Event) => {
    openMenuLink(event);
    close();
  };
  return (
    <li
      ref={setEntry}
      className={isShown ? "mega-menu-item" : "mega-menu-item on-other-page"}
      data-testid="mega-menu-folder-item"
      data-id={item.id}
      onMouseEnter={() => clearTimeout(closing.current)}
      onClick={isClickable ? undefined : () => open()}
      onKeyDown={(event) => moveThroughMenu(event, opening)}
      onBlur={(event) => closeUnlessNeeded(event, opening)}
    >
      <NavigationItem
        item={item}
        selected={selected}
        isExpanded={isOpen}
        clickable={isClickable}
        onClick={openPage}
      />
      {isOpen && (
        <MegaMenuDropdown
          folder={item}
          mirrored={isRightOfMiddle(entry)}
          takesFocus={opening.takesFocus}
          close={close}
        />
      )}
    </li>
  );
}

/** Wherever the keyboard's focus is: the pointer alone may have opened the dropdown. */
function useCloseOnEscape(entry: HTMLElement | null, { isOpen, close }: Opening): void {
  useEffect(() => {
    if (!isOpen) return undefined;
    const closeOnEscape = ({ key }: KeyboardEvent) => {
      if (key !== "Escape") return;
      if (entry?.contains(document.activeElement)) linkOf(entry)?.focus();
      close();
    };
    document.addEventListener("keydown", closeOnEscape);
    return () => document.removeEventListener("keydown", closeOnEscape);
  });
}

/** There the flyouts have more room on the left. */
function isRightOfMiddle(entry: HTMLElement | null): boolean {
  return Boolean(entry && entry.getBoundingClientRect().left > window.innerWidth / 2);
}
