/** The entries in the bar. The one of the shown page is selected; of the folders at most one is open. */
import { type ReactNode, useEffect, useState } from "react";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import type { MenuItem } from "../menu/MenuItem";
import type { BarPage } from "./barPages";
import { MegaMenuFolderItem } from "./MegaMenuFolderItem";
import { MegaMenuInstallationItem } from "./MegaMenuInstallationItem";
import { useOneOpen } from "./useOneOpen";

interface MegaMenuRootListProps {
  items: MenuItem[];
  /** The part that fits the bar; everything while that is not known. */
  page?: BarPage;
  initialActiveMenuItemId?: string;
}

export function MegaMenuRootList({
  items,
  page,
  initialActiveMenuItemId = "",
}: MegaMenuRootListProps): ReactNode {
  const activeId = useActiveMenuItemId(initialActiveMenuItemId);
  const { openId, openingOf } = useOneOpen();
  return (
    <ul className={openId ? "with-open-folder" : undefined} style={{ marginLeft: -Math.round(page?.x ?? 0) }}>
      {items.map((item, index) => {
        const properties = {
          item,
          selected: item.id === activeId,
          isShown: !page || (page.start <= index && index < page.end),
        };
        return item.hasChildren ? (
          <MegaMenuFolderItem key={item.id} {...properties} opening={openingOf(item.id)} />
        ) : (
          <MegaMenuInstallationItem key={item.id} {...properties} />
        );
      })}
    </ul>
  );
}

/** Pages without an entry of their own leave the selection as it is. */
function useActiveMenuItemId(initialId: string): string {
  const [activeId, setActiveId] = useState(initialId);
  useEffect(() => {
    const navigation = navigationMgr();
    const follow = ({ page }: { page: Page }) => page.menuItemID && setActiveId(page.menuItemID);
    navigation?.on("onNavigate", follow);
    return () => void navigation?.off("onNavigate", follow);
  }, []);
  return activeId;
}
