/** Stored content also holds what is for other groups and devices. Nobody gets more of it than they see. */
import { authMgr } from "../../../core/session/authMgr";
import { BlockVisibility } from "../../blocks/base/BlockVisibility";
import { DEVICE_VISIBILITY_ATTRIBUTE, VISIBILITY_ATTRIBUTES } from "../../blocks/base/WidgetBlockConstants";
import { describeWidget } from "./WidgetDescriptor";
import { WidgetLoaderUtil } from "./WidgetLoaderUtil";

/**
 * querySelectorAll gives a fixed list, so elements can be removed during the loop. Widgets inside
 * one that is already gone are still visited, which does no harm.
 */
export function removeHidden(root: ParentNode): void {
  for (const widget of root.querySelectorAll<HTMLElement>("[data-widget-src]"))
    if (!isVisibleWidget(widget)) widget.remove();
  // Joined by commas, the names form a selector that matches a block with at least one of the
  // attributes; blocks without limits are not visited.
  const limits = VISIBILITY_ATTRIBUTES.map((name) => `[${name}]`).join();
  for (const block of root.querySelectorAll(limits)) if (!isVisibleBlock(block)) block.remove();
}

function isVisibleWidget(element: HTMLElement): boolean {
  const { config, opts } = describeWidget(element, false);
  const check = WidgetLoaderUtil.checkWidgetVisibility({
    opts: opts.visibility,
    variables: { user: authMgr.getUser() },
    deviceVisibility: config["device-visibility"],
  });
  // This works only because the check settles without waiting; a pending one would count as
  // hidden.
  return check.state() === "resolved";
}

function isVisibleBlock(element: Element): boolean {
  const device = BlockVisibility.normalizeDeviceVisibility(element.getAttribute(DEVICE_VISIBILITY_ATTRIBUTE));
  return (
    BlockVisibility.isVisibleByDevice({ deviceVisibility: device }) &&
    BlockVisibility.isVisibleByGroup(element)
  );
}
