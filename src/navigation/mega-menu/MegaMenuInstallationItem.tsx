/** An entry in the bar that leads to a page. */
import type { ReactNode } from "react";
import type { MenuItem } from "../menu/MenuItem";
import { moveThroughMenu } from "./moveThroughMenu";
import { NavigationItem } from "./NavigationItem";

interface MegaMenuInstallationItemProps {
  item: MenuItem;
  selected: boolean;
  /** Whether it stands on the page of the bar that is shown. */
  isShown: boolean;
}

export function MegaMenuInstallationItem({
  item,
  selected,
  isShown,
}: MegaMenuInstallationItemProps): ReactNode {
  return (
    <li
      className={isShown ? "mega-menu-item" : "mega-menu-item on-other-page"}
      data-testid="mega-menu-installation-item"
      data-id={item.id}
      onKeyDown={(event) => moveThroughMenu(event)}
    >
      <NavigationItem item={item} selected={selected} />
    </li>
  );
}
