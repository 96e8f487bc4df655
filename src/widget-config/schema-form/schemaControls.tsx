/** The form kit's controls for forms that are drawn from a schema. */
import getDefaultRegistry from "@rjsf/core/lib/getDefaultRegistry.js";
import {
  type FieldProps,
  type RegistryFieldsType,
  type RegistryWidgetsType,
  type WidgetProps,
} from "@rjsf/utils";
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { DeviceCheckboxField, DeviceIcon } from "../../ui-kit/form-kit/DeviceCheckboxField";
import type { EntityOption } from "../../ui-kit/form-kit/entity-select/EntityOption";
import { managedGroupsSource } from "../../ui-kit/form-kit/entity-select/GroupOptionLoaders";
import { SearchEntitySelect } from "../../ui-kit/form-kit/entity-select/SearchEntitySelect";
import { configSelectStyles } from "../../ui-kit/form-kit/fields/configSelectStyles";
import { DeviceCheckboxWrapper, GroupVisibilityWrapper } from "../../ui-kit/form-kit/GeneralConfigSection";
import {
  CheckIndicator,
  CheckWrapper,
  Container,
  Label,
  Wrapper,
} from "../../ui-kit/form-kit/RadioFieldStyles";
import { SelectionInput } from "../../ui-kit/form-kit/SelectionInput";
import { SelectBase } from "../../ui-kit/form-kit/selects/SelectBase";
import { ToggleSwitch } from "../../ui-kit/form-kit/ToggleSwitch";
import { BaseInput, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import "./schema-form.css";

/**
 * A value that was never set counts as off, and the comparison with true keeps the switch
 * controlled from its first render.
 */
function SwitchWidget({ id, label, value, disabled, onChange }: WidgetProps): ReactNode {
  return (
    <span css={{ display: "flex" }}>
      <ToggleSwitch id={id} ariaLabel={label} checked={value === true} {...{ disabled, onChange }} />
    </span>
  );
}

/**
 * The input gets an empty text for a missing value, as React would otherwise take it for an
 * uncontrolled one and warn at the first letter. Read-only fields are drawn as disabled.
 */
function TextWidget(props: WidgetProps): ReactNode {
  const { id, label, value, placeholder, disabled, readonly, rawErrors, onChange } = props;
  return (
    <BaseInput
      id={id}
      aria-label={label}
      aria-invalid={rawErrors ? true : undefined}
      placeholder={placeholder}
      disabled={disabled || readonly}
      value={value ?? ""}
      onChange={({ target }) => onChange(target.value)}
    />
  );
}

/**
 * Taken from the library's registry before ours replaces it there, to fall back on below.
 */
const { SelectWidget: DefaultSelectWidget } = getDefaultRegistry().widgets;

function SelectWidget(props: WidgetProps): ReactNode {
  const { id, label, value, options, disabled, readonly, multiple, onChange } = props;
  // Fields with several choices stay with the library's control, as the select below handles a
  // single value.
  if (multiple && DefaultSelectWidget) return <DefaultSelectWidget {...props} />;
  // The value goes in and out as the schema has it, for example "Celsius", and null stands for no
  // choice.
  return (
    <SelectBase
      inputId={id}
      aria-label={label}
      options={options.enumOptions ?? []}
      value={value ?? null}
      isDisabled={disabled || readonly}
      styles={configSelectStyles as object}
      onChange={(chosen) => onChange(chosen)}
    />
  );
}

/**
 * The keys are the library's own names, so these replace its defaults without any mention in a
 * block's schema. A boolean is drawn as a `CheckboxWidget` by default and thus becomes a switch;
 * widgets that are not listed keep the library's version.
 */
export const schemaWidgets: RegistryWidgetsType = { CheckboxWidget: SwitchWidget, TextWidget, SelectWidget };

interface Devices {
  webVisibility: boolean;
  mobileVisibility: boolean;
}

/**
 * `name` is the key in the form's data, `device` picks the icon and the translated label.
 */
const devices = [
  { name: "webVisibility", device: "desktop" },
  { name: "mobileVisibility", device: "mobile" },
] as const;

/**
 * Draws both flags as one field, so the library does not render the two properties of the object
 * separately.
 */
function DeviceField({ formData, onChange, fieldPathId }: FieldProps<Partial<Devices>>): ReactNode {
  const t = useTranslate();
  // A missing flag means visible: from a stored `mobileVisibility` of false alone come desktop on
  // and mobile off. A click writes both flags, so after the first one the data no longer relies on
  // this default.
  const shown = { webVisibility: true, mobileVisibility: true, ...formData };
  return (
    <DeviceCheckboxWrapper>
      {devices.map(({ name, device }) => (
        <SelectionInput
          key={name}
          type="checkbox"
          role="switch"
          aria-label={t(`widgets.config.common.device-visibility.${device}`)}
          checked={shown[name]}
          onChange={() => onChange({ ...shown, [name]: !shown[name] }, fieldPathId.path)}
        >
          <DeviceCheckboxField checked={shown[name]}>
            <DeviceIcon device={device} checked={shown[name]} />
          </DeviceCheckboxField>
        </SelectionInput>
      ))}
    </DeviceCheckboxWrapper>
  );
}

/**
 * Draws the `oneOf` of a field as radio buttons, where a `const` is the value and its title the
 * label. Titles serve as React keys and have to differ within a field. The field's id is the
 * shared name that makes the browser treat the buttons as one group.
 */
function RadioSelectField({ schema, formData, onChange, fieldPathId }: FieldProps<unknown>): ReactNode {
  // JSON Schema allows true and false in place of a schema. They have neither value nor title, so
  // they are dropped.
  const options = (schema.oneOf ?? []).filter((option) => typeof option === "object");
  const radios = options.map(({ const: value, title = "" }) => (
    <Container key={title}>
      <SelectionInput
        type="radio"
        name={fieldPathId.$id}
        checked={formData === value}
        onChange={() => onChange(value, fieldPathId.path)}
      >
        <Wrapper>
          <CheckWrapper>{formData === value && <CheckIndicator />}</CheckWrapper>
          <Label>{title}</Label>
        </Wrapper>
      </SelectionInput>
    </Container>
  ));
  return <GroupVisibilityWrapper>{radios}</GroupVisibilityWrapper>;
}

/**
 * Outside the component, so that the select gets the same array at each render.
 */
const managedGroups = [managedGroupsSource];

/**
 * The data is a list at all times: a missing value is shown as an empty one, and a cleared select,
 * which may report null, is stored as an empty one. The spread makes a new array of what the
 * select reports.
 */
function GroupSelectField({ formData, onChange, fieldPathId }: FieldProps<EntityOption[]>): ReactNode {
  const t = useTranslate();
  const placeholder = t("widgets.config.common.group-visibility.placeholder");
  return (
    <SearchEntitySelect
      entities={managedGroups}
      value={formData ?? []}
      onChange={(groups) => onChange([...((groups ?? []) as EntityOption[])], fieldPathId.path)}
      placeholder={placeholder}
      aria-label={placeholder}
      noOptionsMessage={() => t("widgets.config.common.group-visibility.no-options")}
    />
  );
}

/**
 * A heading between the common fields and the block's own. It takes no props and reports no
 * change, as its property has the type null and holds nothing to edit.
 */
function SeparatorField(): ReactNode {
  const t = useTranslate();
  return (
    <div className="schema-form-separator">
      <BaseSectionTitle>{t("editor.toolbar.advance.title")}</BaseSectionTitle>
    </div>
  );
}

/** The schemas of blocks call them by these names. */
export const schemaFields = {
  QuillmereDeviceSelectWidget: DeviceField,
  QuillmereRadioSelectWidget: RadioSelectField,
  QuillmereGroupSelectWidget: GroupSelectField,
  QuillmereSeparatorWidget: SeparatorField,
} as RegistryFieldsType;
