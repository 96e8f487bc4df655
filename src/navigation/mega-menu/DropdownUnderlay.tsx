/**
 * Lies unseen below a dropdown while a flyout is open: a pointer that cuts the corner between the two stays in the
 * menu.
 */
import type { ReactNode } from "react";
import type { MenuAction } from "../../core/menu/menuSlice";
import { useStore } from "../../core/state/store";

export function setDropdownUnderlayVisibility(visible: boolean): MenuAction {
  return { type: "DROPDOWN_UNDERLAY_VISIBILITY_SET", payload: visible };
}

export function DropdownUnderlay(): ReactNode {
  const isVisible = useStore(({ menu }) => menu.dropdownUnderlayVisibility);
  return <div className="dropdown-underlay" hidden={!isVisible} />;
}
