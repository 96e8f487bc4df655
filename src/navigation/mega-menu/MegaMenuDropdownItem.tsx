/** An entry of a dropdown. A folder opens a flyout with its own entries while the pointer is on it or aims there. */
import { type ReactNode, useState } from "react";
import { AimSource } from "../aim/AimSource";
import type { MenuItem } from "../menu/MenuItem";
import { isLeafMenuItem } from "../menu/MenuItemUtil";
import { MegaMenuFlyout } from "./MegaMenuFlyout";
import { closeUnlessNeeded, moveThroughMenu } from "./moveThroughMenu";
import { NavigationItem } from "./NavigationItem";
import type { Opening } from "./useOneOpen";

interface MegaMenuDropdownItemProps {
  item: MenuItem;
  /** Its place in the dropdown. */
  index: number;
  /** The entry is a channel of a news page. */
  newsChannel: boolean;
  opening: Opening;
  onClick: (event: Event) => void;
}

export function MegaMenuDropdownItem({
  item,
  index,
  newsChannel,
  opening,
  onClick,
}: MegaMenuDropdownItemProps): ReactNode {
  const { isOpen, takesFocus, open, close } = opening;
  const [source] = useState(() => new AimSource({ onSourceEnter: open, onSourceLeave: close }));
  const isFolder = !isLeafMenuItem(item);
  return (
    <li
      ref={source.ref}
      data-id={item.id}
      data-space-id={item.spaceId}
      onKeyDown={(event) => moveThroughMenu(event, isFolder ? opening : undefined)}
      onBlur={(event) => closeUnlessNeeded(event, opening)}
    >
      <NavigationItem
        item={item}
        newsChannel={newsChannel}
        isExpanded={isFolder ? isOpen : undefined}
        onClick={onClick}
      />
      {isFolder && isOpen && (
        <MegaMenuFlyout
          folder={item}
          parentIndex={index}
          opener={source}
          takesFocus={takesFocus}
          onClick={onClick}
        />
      )}
    </li>
  );
}
