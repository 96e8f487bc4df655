/** Whether a menu item stands below another one, from where people come and to which they go back. */
import type { MenuNode } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";

export const isInFolder = (item?: Partial<MenuNode>): boolean =>
  Boolean(item?.parentID) && item?.parentID !== authMgr.getBranch(true)?.id;
