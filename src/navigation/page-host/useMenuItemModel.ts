/** An entry of the menu, as pages read it. */
import { useMemo } from "react";
import { useMenuItem } from "../../core/menu/useMenuItem";
import type { HeldRecord } from "../../core/state/recordQueries";
import { MenuItem } from "../menu/MenuItem";

export function useMenuItemModel(id?: string): HeldRecord<MenuItem> {
  const item = useMenuItem(id);
  const result = useMemo(() => item.result && MenuItem.fromResponseItem(item.result), [item.result]);
  return { ...item, result };
}
