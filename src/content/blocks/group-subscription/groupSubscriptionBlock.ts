/** A button with which readers join a group, or leave it. */
import { widgetBlock } from "../base/definitions";

export const GROUP_SUBSCRIPTION_BLOCK_NAME = "group-subscription-block";

export const groupSubscriptionBlock = widgetBlock({
  name: GROUP_SUBSCRIPTION_BLOCK_NAME,
  attributes: ["group-id", "join-label", "leave-label", "background-color", "text-color"],
  allowAlign: true,
  needsAccount: true,
  load: () => import("./groupSubscriptionDrawing"),
});
