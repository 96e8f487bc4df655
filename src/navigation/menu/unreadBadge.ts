/** The unread count of a menu entry; drawing it tells the unread manager where the count can be marked read. */
import type { UnreadMarker } from "../../core/api/records";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { createElement } from "../../ui-kit/dom/createElement";
import "./unreadBadge.css";

export function createUnreadCountNode(
  marker?: UnreadMarker | null,
  { isBulletNode = false }: { isBulletNode?: boolean } = {},
): HTMLElement | undefined {
  if (!marker?.number || !marker.ref || marker.present === false) return undefined;
  UnreadMgr.discoveredUnreadMarker(marker);

  const badge = createElement("span", isBulletNode ? "unread-count bullet-unread" : "unread-count");
  badge.setAttribute("data-ref", marker.ref);
  badge.setAttribute("data-value", String(marker.number));
  badge.setAttribute("label", marker.label || `${marker.number}${marker.hasMore ? "+" : ""}`);
  return badge;
}
