import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { optionRule } from "../../ui-kit/form-kit/config-form/configRules";
import {
  WidgetConfigForm,
  type WidgetConfigInputs,
} from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { AsyncSelectField } from "../../ui-kit/form-kit/fields/AsyncSelectField";
import type { OptionLoader } from "../../ui-kit/form-kit/fields/usePagedOptions";
import { OptionLabel } from "../../ui-kit/form-kit/selects/resultList";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import type { WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";

export interface UserProfileOption {
  id: string;
  name: string;
  /** Picture or initials. */
  icon: ReactNode;
}

export interface UserProfileConfigValues extends WidgetConfigValues {
  user?: UserProfileOption;
}

export interface UserProfileWidgetConfigProps extends WidgetConfigInputs<UserProfileConfigValues> {
  loadUsers: OptionLoader<UserProfileOption>;
}

export function UserProfileWidgetConfig({ loadUsers, ...props }: UserProfileWidgetConfigProps): ReactNode {
  const text = useConfigText();
  const className = "ui-commons__user-profile-widget-config";
  return (
    <WidgetConfigForm
      {...props}
      heading="User profile widget"
      block="user-profile-widget-config"
      rules={(translate) => ({ user: optionRule(translate("User"), ["id", "name"]).required() })}
    >
      <BaseConfigSection>
        <BaseSectionTitle className={`${className}__section-title`}>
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
              <span css={optionLook}>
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

const optionLook = css`
  display: flex;
  gap: 8px;
  align-items: center;

  > :first-of-type {
    flex: none;
    width: 24px;
    height: 24px;
  }
`;
