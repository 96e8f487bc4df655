/** What readers and editors see of the button that joins a group. */
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import { BlockUtil } from "../base/BlockUtil";
import { GroupSubscriptionButton, GroupSubscriptionButtonPreview } from "./GroupSubscriptionButton";

/**
 * Pairs each property of the button with its attribute. The names must fit the props of
 * GroupSubscriptionButton, as the parsed result is spread into it.
 */
export const GROUP_SUBSCRIPTION_BLOCK_ATTRIBUTES = [
  { name: "groupId", attr: "group-id", type: "string" },
  { name: "joinLabel", attr: "join-label", type: "string" },
  { name: "leaveLabel", attr: "leave-label", type: "string" },
  { name: "backgroundColor", attr: "background-color", type: "string" },
  { name: "textColor", attr: "text-color", type: "string" },
] as const;

/**
 * Readers, editors and the dialog all read a block through this, so they agree on its values.
 */
export const readGroupSubscription = (block: Element) =>
  BlockUtil.parseAttributes(block, GROUP_SUBSCRIPTION_BLOCK_ATTRIBUTES);

/**
 * The dialog itself imports readGroupSubscription from here; importing it on demand avoids a
 * static circle between the two.
 */
const GroupSubscriptionConfigDialog = lazyContent(
  async () => (await import("./GroupSubscriptionConfigDialog")).GroupSubscriptionConfigDialog,
);

export const drawing: WidgetBlockDrawing = {
  renderContent: (block) => <GroupSubscriptionButton {...readGroupSubscription(block)} />,
  // The preview picks out the join label and the colours, so the group and the leave label have no
  // effect on it.
  renderContentInEditor: (block) => <GroupSubscriptionButtonPreview {...readGroupSubscription(block)} />,
  renderConfig: (block, close) => (
    <GroupSubscriptionConfigDialog block={block} editor={block.editor} closeModal={close} />
  ),
};
