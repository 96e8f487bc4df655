/** The card of a colleague, whom editors find by name. */
import type { ReactNode } from "react";
import { api } from "../../../core/api/api";
import type { Id } from "../../../core/api/records";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { USER_PROFILE_BLOCK_TAG } from "../../blocks/user-profile/userProfileBlock";
import { BlockBackedWidget } from "../BlockBackedWidget";
import type { WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";
import type { UserProfileConfigValues } from "./userProfileConfigProps";
import { loadUserOptions, toUserOption } from "./userOptions";

const id = "quillmere.content.widgets.UserProfile";

interface UserProfileValues extends WidgetValues {
  userId?: Id;
}

const key = (name: string) => `widgets.config.user-profile.${name}`;

const messages: ConfigMessageKeys = {
  "User profile widget": key("heading"),
  "User profile data": key("data-heading"),
  User: key("user.label"),
  "Select user ...": key("user.placeholder"),
  "Loading ...": key("user.loading"),
};

export default class UserProfile extends BlockBackedWidget<UserProfileValues, UserProfileConfigValues> {
  protected override readonly id = id;
  protected override readonly tag = USER_PROFILE_BLOCK_TAG;
  protected override readonly kind = "user-profile";
  protected override readonly messages = messages;

  protected override readBlockAttributes(config: WidgetConfig) {
    // The attribute keeps the hyphenated config key, while readValues hands the same entry on as
    // userId, the name that getCode and the dialog use.
    return { "user-id": config["user-id"] };
  }

  protected override readValues(config: WidgetConfig) {
    return { userId: config["user-id"] };
  }

  getCode({ userId, onCard = true, ...values }: UserProfileValues): string {
    // The default for onCard fills in only for undefined, so a stored false survives. The user id
    // is kept out of the common values because it is written under its own data attribute.
    return writePlaceholder(id, { ...values, onCard }, { "data-widget-conf-user-id": userId });
  }

  /** Without a user who has gone, the form asks for another one. */
  override async _prepareInitialValues(values?: UserProfileValues) {
    if (!values) return undefined;
    // The id is split off here because the form works with a whole option, not with an id; the
    // rest goes to the base class.
    const { userId = "", ...rest } = values;
    // This stands before the try, so an error from the base class reaches the caller instead of
    // being taken for a missing user.
    const common = await super._prepareInitialValues(rest);
    try {
      // A rejected request and an error while the option is built both end in the catch, which
      // returns the common values without a user, so the dialog still opens.
      return { ...common, user: toUserOption(await api.getUser(userId)) };
    } catch {
      return common;
    }
  }

  protected override renderForm(form: CommonConfigProps<UserProfileConfigValues>): ReactNode {
    return <ConfigForm form="UserProfileWidgetConfig" {...form} loadUsers={loadUserOptions} />;
  }

  protected override readForm({ user }: UserProfileConfigValues): UserProfileValues {
    // Just the id is stored. Name and picture are fetched again by _prepareInitialValues, so they
    // follow later changes to the profile. With no choice the id is undefined.
    return { userId: user?.id };
  }
}

registerWidget(id, UserProfile);
