/*
 * Builds the form in which one user is picked for the user profile widget. The caller supplies
 * loadUsers, which the select field calls for its options, while the other props go to the
 * surrounding form. An option's id is its value and its name is its text; the icon is only drawn
 * beside the name.
 */
import type { ReactNode } from "react";
import type {
  UserProfileConfigValues,
  UserProfileOption,
  UserProfileWidgetConfigProps,
} from "../../content/widgets/user-profile/userProfileConfigProps";
import { optionRule } from "../../ui-kit/form-kit/config-form/configRules";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { AsyncSelectField } from "../../ui-kit/form-kit/fields/AsyncSelectField";
import { OptionLabel } from "../../ui-kit/form-kit/selects/resultList";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import "./user-profile-form.css";

/**
 * Taking loadUsers out of the props keeps it from being passed on to WidgetConfigForm with the
 * rest.
 */
export function UserProfileWidgetConfig({ loadUsers, ...props }: UserProfileWidgetConfigProps): ReactNode {
  const text = useConfigText();
  // The spread comes first, so heading, block and rules set here win over props of the same name.
  // The key in rules and the name of the select field are both "user"; rename them together.
  return (
    <WidgetConfigForm<UserProfileConfigValues>
      {...props}
      heading="User profile widget"
      block="user-profile-widget-config"
      rules={(translate) => ({ user: optionRule(translate("User"), ["id", "name"]).required() })}
    >
      <BaseConfigSection>
        <BaseSectionTitle className="ui-commons__user-profile-widget-config__section-title">
          {text("User profile data")}
        </BaseSectionTitle>
        <ConfigInputOption label={text("User")}>
          <AsyncSelectField<UserProfileOption>
            name="user"
            loadOptions={loadUsers}
            placeholder={text("Select user ...")}
            loadingMessage={text("Loading ...")}
            getOptionValue={({ id }) => id}
            getOptionLabel={({ name }) => name}
            formatOptionLabel={({ icon, name }) => (
              <span className="user-profile-form-option">
                <span>{icon}</span>
                <OptionLabel>{name}</OptionLabel>
              </span>
            )}
          />
        </ConfigInputOption>
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}
