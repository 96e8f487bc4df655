/** What a folder of the bar opens: its entries, as many as fit the window, beside a picture and a description. */
import { type ReactNode, useLayoutEffect, useRef } from "react";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import type { MenuItem } from "../menu/MenuItem";
import { DROPDOWN_ITEM_HEIGHT, fitFlyoutIntoWindow, isNewsFolder } from "../menu/MenuItemUtil";
import { openMenuLink } from "../menu/openMenuLink";
import { DropdownUnderlay } from "./DropdownUnderlay";
import { MegaMenuDropdownItem } from "./MegaMenuDropdownItem";
import { useFocusOnFirst } from "./moveThroughMenu";
import { ShowAllLink } from "./ShowAllLink";
import { useOneOpen } from "./useOneOpen";
import { useSubMenuItems } from "./useSubMenuItems";

interface MegaMenuDropdownProps {
  folder: MenuItem;
  close: () => void;
  /** The preview stands on the right, and flyouts open to the left. */
  mirrored?: boolean;
  /** Its first entry gets the keyboard's focus. */
  takesFocus: boolean;
}

const MOST_ROWS = 14;
/** What the header, the bar and the foot of the dropdown take of the window's height. */
const OCCUPIED_HEIGHT = 185;

export function MegaMenuDropdown({
  folder,
  close,
  mirrored = false,
  takesFocus,
}: MegaMenuDropdownProps): ReactNode {
  const items = useSubMenuItems(folder);
  // Apart from the bar's own state: opening one entry's flyout closes its neighbour's, while the
  // dropdown itself stays open.
  const { openingOf } = useOneOpen();
  const dropdown = useRef<HTMLDivElement>(null);
  // Without a dependency list it runs after each render, so the box is fitted again once the
  // entries replace the spinner, and before the browser paints.
  useLayoutEffect(() => {
    if (dropdown.current) fitFlyoutIntoWindow(dropdown.current);
  });
  // While the entries load there is no link to focus. The flag turns true when they arrive, which
  // runs the hook's effect again; as a boolean it does not pull the focus back when only the array
  // changes.
  useFocusOnFirst(dropdown, takesFocus && Boolean(items));
  const onClick = (event: Event) => {
    openMenuLink(event);
    close();
  };
  const rows = countRows(window.innerHeight);
  const isNews = isNewsFolder(folder);
  const hasPreview = !isNews && Boolean(folder.image || folder.description);
  // MegaMenuFlyout looks for the class mirrored above itself to choose its preferred side, so the
  // name matters beyond the styles.
  const classes = ["mega-menu-dropdown", mirrored && "mirrored", hasPreview && "with-preview"];
  return (
    <div ref={dropdown} className={classes.filter(Boolean).join(" ")}>
      <div className="second-level-flyout">
        {hasPreview && <FolderPreview folder={folder} />}
        {items ? (
          <ul>
            {items.slice(0, rows).map((item, index) => (
              <MegaMenuDropdownItem
                key={item.id}
                item={item}
                index={index}
                newsChannel={isNews}
                opening={openingOf(item.id)}
                onClick={onClick}
              />
            ))}
            {(items.length > rows || items.length === 0) && <ShowAllLink folder={folder} onClick={onClick} />}
          </ul>
        ) : (
          <LoaderSpinner asRelative />
        )}
      </div>
      <DropdownUnderlay />
    </div>
  );
}

/**
 * A row that fits only in part counts as a whole one, and the result stays between 0 and
 * MOST_ROWS. With entries 48 px high, a window of 810 px leaves 625, or 13.02 rows, which gives
 * 14. At 185 px or less no entry is shown, just the link to the folder's page.
 */
export function countRows(windowHeight: number): number {
  const fitting = Math.ceil((windowHeight - OCCUPIED_HEIGHT) / DROPDOWN_ITEM_HEIGHT);
  return Math.min(MOST_ROWS, Math.max(0, fitting));
}

function FolderPreview({ folder }: { folder: MenuItem }): ReactNode {
  return (
    <div className="folder-preview" data-testid="dropdown-preview">
      {folder.image && <img src={folder.image} alt="" />}
      <strong>{folder.title}</strong>
      {folder.description && (
        <div className="preview-desc-container">
          <p>{folder.description}</p>
        </div>
      )}
    </div>
  );
}
