/*
 * The shapes that the profile dialog's form, its option loader and the widget share: one
 * selectable person, the form's values, and the form's props with the loader added.
 */
import type { ReactNode } from "react";
import type { OptionLoader } from "../../../ui-kit/form-kit/fields/usePagedOptions";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";

export interface UserProfileOption {
  id: string;
  name: string;
  /** Picture or initials. */
  icon: ReactNode;
}

export interface UserProfileConfigValues extends WidgetConfigValues {
  /**
   * Absent when nobody is chosen or when the stored user could not be loaded.
   */
  user?: UserProfileOption;
}

export interface UserProfileWidgetConfigProps extends CommonConfigProps<UserProfileConfigValues> {
  loadUsers: OptionLoader<UserProfileOption>;
}
