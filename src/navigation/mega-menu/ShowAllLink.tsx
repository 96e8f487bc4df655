/** Leads to the folder's own page, where entries stand that have no room in the menu. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { MenuItem } from "../menu/MenuItem";
import { getMenuItemLink } from "../menu/MenuItemUtil";
import { moveThroughMenu } from "./moveThroughMenu";

interface ShowAllLinkProps {
  folder: MenuItem;
  onClick: (event: Event) => void;
}

export function ShowAllLink({ folder, onClick }: ShowAllLinkProps): ReactNode {
  const t = useTranslate();
  return (
    <li onKeyDown={(event) => moveThroughMenu(event)}>
      <a
        {...getMenuItemLink(folder).attrs}
        className="show-all"
        onClick={({ nativeEvent }) => onClick(nativeEvent)}
      >
        {t("menu.showall")}
      </a>
    </li>
  );
}
