/** Who sees a widget-like block, on which devices, and how its editors learn of that. */
import { App } from "../../../core/config/App";
import { authMgr } from "../../../core/session/authMgr";
import { changeByHand, getEditor, removeElementOnConfirm } from "./contentEditor";
import type { WidgetBlock } from "./WidgetBlockElement";
import {
  GROUP_VISIBILITY_ONLYIF_ATTRIBUTE,
  GROUP_VISIBILITY_UNLESS_ATTRIBUTE,
  MAX_GROUP_BADGE_COUNT,
  WIDGET_CARD_CLASS,
} from "./WidgetBlockConstants";

export type DeviceVisibility = "mobile" | "desktop" | "none" | "";

const devices: string[] = ["mobile", "desktop", "none"] satisfies DeviceVisibility[];

export const BlockVisibility = {
  normalizeDeviceVisibility: (text: string | null | undefined): DeviceVisibility =>
    (devices.includes(text ?? "") ? text : "") as DeviceVisibility,

  /** The ids of a stored list, each once. */
  parseIDs: (text: string | null | undefined): string[] => [
    ...new Set((text ?? "").split(",").flatMap((id) => id.trim() || [])),
  ],

  normalizeGroupVisibility: (text: string | null | undefined): string =>
    BlockVisibility.parseIDs(text).join(","),

  isVisibleByDevice({ deviceVisibility }: Pick<WidgetBlock, "deviceVisibility">): boolean {
    if (deviceVisibility === "none") return false;
    return deviceVisibility !== (App.isMobile ? "desktop" : "mobile");
  },

  /** Whether the user is in one of the listed groups; an empty list gives the fallback. */
  checkGroupVisibility(userGroupIDs: string[], list: string | null | undefined, fallback: boolean): boolean {
    const ids = BlockVisibility.parseIDs(list);
    return ids.length > 0 ? ids.some((id) => userGroupIDs.includes(id)) : fallback;
  },

  isVisibleByGroup(block: Element): boolean {
    const ids = authMgr.getUser()?.groupIDs ?? [];
    const isIn = (attribute: string, fallback: boolean) =>
      BlockVisibility.checkGroupVisibility(ids, block.getAttribute(attribute), fallback);
    return isIn(GROUP_VISIBILITY_ONLYIF_ATTRIBUTE, true) && !isIn(GROUP_VISIBILITY_UNLESS_ATTRIBUTE, false);
  },

  isVisible: (block: WidgetBlock): boolean =>
    BlockVisibility.isVisibleByDevice(block) && BlockVisibility.isVisibleByGroup(block),

  /** How many groups see the block, or with a minus sign how many don't. */
  groupVisibilityIndicatorBadge(block: Element): number {
    const count = (attribute: string) => BlockVisibility.parseIDs(block.getAttribute(attribute)).length;
    const badge = count(GROUP_VISIBILITY_ONLYIF_ATTRIBUTE) || -count(GROUP_VISIBILITY_UNLESS_ATTRIBUTE);
    return Math.max(-MAX_GROUP_BADGE_COUNT, Math.min(MAX_GROUP_BADGE_COUNT, badge)) || 0;
  },

  toggleCard(block: WidgetBlock): void {
    changeByHand(() => {
      block.isOnCard = !block.isOnCard;
    }, getEditor(block));
  },

  removeBlock: (block: Element): void => removeElementOnConfirm(block, getEditor(block)),

  /** Where the content of a block begins, be it stored or drawn. */
  getParseRootEl: (element: Element): Element =>
    Array.from(element.children).find((child) => child.classList.contains(WIDGET_CARD_CLASS)) ?? element,
};
