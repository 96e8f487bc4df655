/*
 * Describes what the dialog edits and what its form is given. The group is a whole option here,
 * while the block stores only its id.
 */
import type { EntityOption } from "../../../ui-kit/form-kit/entity-select/EntityOption";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { BrandingColorsProps } from "../../config/brandingColors";
import type { CommonConfigProps } from "../../config/commonConfig";

export interface GroupSubscriptionConfigValues extends WidgetConfigValues {
  /**
   * May be null as well as undefined, so whoever reads it needs "?.".
   */
  group?: EntityOption | null;
  joinLabel?: string;
  leaveLabel?: string;
  /** Without a colour the button has those of the tenant. */
  bgColor?: string;
  textColor?: string;
}

export type GroupSubscriptionConfigProps = CommonConfigProps<GroupSubscriptionConfigValues> &
  BrandingColorsProps;
