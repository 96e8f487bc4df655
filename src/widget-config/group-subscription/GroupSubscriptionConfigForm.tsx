/*
 * Lets an editor choose a group and set the labels and colours of the button for joining and
 * leaving it. `WidgetConfigForm` holds the values and checks them against `rules`. The fields
 * inside find their value by name, so `group`, `joinLabel` and `leaveLabel` have to be spelled
 * alike in the rules and the fields.
 */
import type { ReactNode } from "react";
import { string } from "yup";
import type {
  GroupSubscriptionConfigProps,
  GroupSubscriptionConfigValues,
} from "../../content/blocks/group-subscription/groupSubscriptionConfigProps";
import { optionRule } from "../../ui-kit/form-kit/config-form/configRules";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import type { EntityOption } from "../../ui-kit/form-kit/entity-select/EntityOption";
import { publicGroupsSource } from "../../ui-kit/form-kit/entity-select/GroupOptionLoaders";
import { SearchEntitySelect } from "../../ui-kit/form-kit/entity-select/SearchEntitySelect";
import { FieldFrame } from "../../ui-kit/form-kit/FieldFrame";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { BrandingColors } from "../colors/BrandingColors";

/**
 * Goes to the form and to the colour fields, so that both work with the same block name.
 */
const block = "group-subscription-widget-config";

/**
 * The group and both labels must be given. The colours have no `required`, so a form without them
 * is still valid.
 */
const rules = (text: ConfigTranslate) => ({
  group: optionRule(text("Open Group")).required(),
  joinLabel: string().required().label(text("Join Group Label")),
  leaveLabel: string().required().label(text("Leave Group Label")),
  bgColor: string(),
  textColor: string(),
});

/**
 * The props are used twice: the form takes them as its inputs, and `BrandingColors` gets them
 * again. In the form, what is set after the spread wins. The default labels are translated on
 * render, while a new form has no default for the group and needs a choice.
 */
export function GroupSubscriptionConfigForm(props: GroupSubscriptionConfigProps): ReactNode {
  const text = useConfigText();
  return (
    <WidgetConfigForm<GroupSubscriptionConfigValues>
      {...props}
      heading="Group Subscription Widget"
      block={block}
      defaults={{ joinLabel: text("Join Group"), leaveLabel: text("Leave Group") }}
      rules={rules}
    >
      <BaseConfigSection>
        <BaseSectionTitle>{text("Button Settings")}</BaseSectionTitle>
        <ConfigInputOption label={text("Open Group")}>
          <GroupField placeholder={text("Select a group...")} />
        </ConfigInputOption>
        <ConfigInputOption label={text("Join Group Label")}>
          <TextField name="joinLabel" />
        </ConfigInputOption>
        <ConfigInputOption label={text("Leave Group Label")}>
          <TextField name="leaveLabel" />
        </ConfigInputOption>
        <BrandingColors {...props} block={block} />
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}

/** Only groups that everybody may join. */
function GroupField({ placeholder }: { placeholder: string }): ReactNode {
  // Has to stand inside the form, as the field `group` is looked up there. The form keeps the
  // whole option and not just an id. The cast in `onChange` relies on `isSingleSelect`: a list of
  // options would not fit this value. A missing value is handed on as `null`, which stands for no
  // choice.
  const { value, setValue, touch, inputProps, frameProps } = useConfigField<EntityOption | null>("group");
  return (
    <FieldFrame {...frameProps}>
      <SearchEntitySelect
        entities={[publicGroupsSource]}
        isSingleSelect
        renderOptionIcon={() => null}
        placeholder={placeholder}
        inputId={inputProps.id}
        aria-invalid={inputProps["aria-invalid"]}
        value={value ?? null}
        onChange={(group) => setValue(group as EntityOption | null)}
        onBlur={touch}
      />
    </FieldFrame>
  );
}
