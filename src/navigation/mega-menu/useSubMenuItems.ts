/** The entries of a folder, loaded when they are first needed. */
import { useEffect, useState } from "react";
import { MenuStore } from "../menu-store/MenuStore";
import { type MenuItem, MenuNodeType } from "../menu/MenuItem";

/** Nothing until they are there; a folder that cannot be loaded keeps what it had, at first an empty list. */
export function useSubMenuItems(folder: MenuItem): MenuItem[] | undefined {
  const [items, setItems] = useState(() => MenuStore.getSubMenuItems(folder.id));
  useEffect(() => {
    let isCurrent = true;
    const take = (loaded?: MenuItem[]) => {
      if (isCurrent) setItems((former) => loaded ?? former ?? []);
    };
    const cached = MenuStore.getSubMenuItems(folder.id);
    if (cached) take(cached);
    else MenuStore.fetchSubMenuItems(folder.id).then(take, () => take());
    return () => {
      isCurrent = false;
    };
  }, [folder]);
  return items && withoutDividers(items);
}

/** Lines between groups are for menus that stand in a column. */
export function withoutDividers(items: MenuItem[]): MenuItem[] {
  return items.filter(({ nodeType }) => nodeType !== MenuNodeType.DIVIDER);
}
