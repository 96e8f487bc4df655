/** Sets up the button that joins a group. */
import type { ReactNode } from "react";
import { api } from "../../../core/api/api";
import type { EntityOption } from "../../../ui-kit/form-kit/entity-select/EntityOption";
import { toGroupOption } from "../../../ui-kit/form-kit/entity-select/GroupOptionLoaders";
import { useClientTheme } from "../../../ui-kit/theme/clientTheme";
import { brandingTexts } from "../../config/brandingColors";
import type { ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { type BlockConfigProps, BlockConfigForm } from "../base/BlockConfigForm";
import { BlockUtil } from "../base/BlockUtil";
import type { WidgetBlock } from "../base/WidgetBlockElement";
import { readGroupSubscription } from "./groupSubscriptionDrawing";
import { GROUP_SUBSCRIPTION_BLOCK_NAME } from "./groupSubscriptionBlock";
import type { GroupSubscriptionConfigValues } from "./groupSubscriptionConfigProps";

/**
 * The full key, so key("join-color.label") gives
 * "widgets.config.group-subscription.join-color.label".
 */
const key = (name: string) => `widgets.config.group-subscription.${name}`;

/**
 * Joins the texts of the form to translation keys. "Join Group" and "Leave Group" take the keys
 * that the button itself falls back on when its labels are empty, so both places name the defaults
 * alike.
 */
const messages: ConfigMessageKeys = {
  "Group Subscription Widget": key("heading"),
  "Button Settings": key("button-settings"),
  "Open Group": key("group"),
  "Select a group...": key("group.search"),
  "Join Group Label": key("join-label"),
  "Leave Group Label": key("leave-label"),
  Colors: key("join-color"),
  Background: key("join-color.background"),
  Text: key("join-color.label"),
  "Join Group": "widgets.group-subscription.label.join",
  "Leave Group": "widgets.group-subscription.label.leave",
  "Branding color": "widgets.config.button.colors.value.branding-color",
  "Set branding color": "widgets.config.button.colors.value.set-branding-color",
};

/**
 * Hands the form a way to read the block and a way to write it. The two colours of the theme go in
 * as defaults beside the values, so readValues does not report them as colours of the block.
 */
export function GroupSubscriptionConfigDialog(props: BlockConfigProps): ReactNode {
  const { colors } = useClientTheme(true);
  return (
    <BlockConfigForm<GroupSubscriptionConfigValues>
      {...props}
      tag={GROUP_SUBSCRIPTION_BLOCK_NAME}
      messages={messages}
      read={readValues}
      write={writeValues}
    >
      {(form) => (
        <ConfigForm
          form="GroupSubscriptionConfigForm"
          {...form}
          {...brandingTexts}
          defaultBgColor={colors.clientPrimary}
          defaultTextColor={colors.clientSecondary}
        />
      )}
    </BlockConfigForm>
  );
}

/**
 * Turns the names of the attributes into those of the form: backgroundColor becomes bgColor, and
 * the id becomes an option that the select can show. Labels and textColor pass through as they
 * are.
 */
async function readValues(block: WidgetBlock): Promise<Partial<GroupSubscriptionConfigValues>> {
  const { groupId, backgroundColor, ...own } = readGroupSubscription(block);
  return { ...own, bgColor: backgroundColor, group: await loadGroupOption(groupId) };
}

/**
 * The reverse of readValues. These attribute names have to agree with
 * GROUP_SUBSCRIPTION_BLOCK_ATTRIBUTES, or the button and the next opening of the dialog would not
 * find what was saved here. Of the group only the value of its option is stored.
 */
function writeValues(block: WidgetBlock, values: GroupSubscriptionConfigValues): void {
  const { group, joinLabel, leaveLabel, bgColor, textColor } = values;
  BlockUtil.updateAttribute(block, "group-id", group?.value);
  BlockUtil.updateAttribute(block, "join-label", joinLabel);
  BlockUtil.updateAttribute(block, "leave-label", leaveLabel);
  BlockUtil.updateAttribute(block, "background-color", bgColor);
  BlockUtil.updateAttribute(block, "text-color", textColor);
}

/** A group that cannot be read has to be chosen anew. */
async function loadGroupOption(groupId?: string): Promise<EntityOption | undefined> {
  try {
    // A block without a group asks for nothing. The await has to stay inside the try, so that a
    // failed request ends in the catch and the dialog still opens with its other values.
    return groupId ? toGroupOption(await api.getGroup(groupId)) : undefined;
  } catch {
    return undefined;
  }
}
