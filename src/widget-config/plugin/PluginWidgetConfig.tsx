/*
 * Draws the settings of a plugin widget: which plugin, which of its installations, how high, and
 * whether people may interact with it or scroll. The form shell holds the values and hands them to
 * the section, which decides from them which fields are drawn. The chosen plugin type leads: its
 * singular name labels the installation field, its id goes into the loading of installations, and
 * a change of it empties the installation. Scrolling depends on interaction in the same way, and
 * is forced off without it.
 */
import { useFormikContext } from "formik";
import type { ReactNode } from "react";
import { boolean, number, type ObjectShape } from "yup";
import type {
  PluginConfigValues,
  PluginTypeOption,
  PluginWidgetConfigProps,
} from "../../content/blocks/plugin/pluginConfigProps";
import { optionRule } from "../../ui-kit/form-kit/config-form/configRules";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { AsyncSelectField } from "../../ui-kit/form-kit/fields/AsyncSelectField";
import { configSelectStyles } from "../../ui-kit/form-kit/fields/configSelectStyles";
import { UnitInputField } from "../../ui-kit/form-kit/fields/UnitInputField";
import { FieldFrame } from "../../ui-kit/form-kit/FieldFrame";
import type { SelectOption } from "../../ui-kit/form-kit/selects/options";
import { RichSelect } from "../../ui-kit/form-kit/selects/SelectBase";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { SwitchRow } from "../fields/SwitchRow";
import { useForcedValue } from "../fields/useForcedValue";

/**
 * Built from the current values, because the installation's rule is labelled with the singular
 * name of the chosen plugin, such as "Form" or "Survey". Until a plugin is chosen that label is
 * empty. Plugin and installation are required; heights and switches may be absent.
 */
const rules = (text: ConfigTranslate, { pluginType }: PluginConfigValues): ObjectShape => ({
  pluginType: optionRule(text("Plugin"), ["value"]).required(),
  installationId: optionRule(pluginType?.singularLabel ?? "", ["value"]).required(),
  height: number(),
  heightMobile: number(),
  enableInteraction: boolean(),
  enableScrolling: boolean(),
});

const interactionHint =
  "When enabled, users can scroll, click, type, and more<0/>depending on what actions are possible in the plugin.<0/>If this setting is disabled, plugin contents will be<0/>displayed statically.";
const scrollingHint =
  "When enabled, users can scroll within the widget to<0/>view plugin contents. Scrolling cannot be enabled if<0/>interactions are disabled.";

export function PluginWidgetConfig(props: PluginWidgetConfigProps): ReactNode {
  // The two plugin props are for the section alone. What remains goes to the form shell as it
  // came.
  const { pluginTypes, loadInstallationOptions, ...inputs } = props;
  return (
    <WidgetConfigForm<PluginConfigValues>
      {...inputs}
      heading="Plugin widget"
      block="plugin-widget-config"
      defaults={{ enableInteraction: true, enableScrolling: true }}
      rules={rules}
    >
      {({ values }) => <PluginSection {...{ values, pluginTypes, loadInstallationOptions }} />}
    </WidgetConfigForm>
  );
}

interface PluginSectionProps extends Pick<
  PluginWidgetConfigProps,
  "pluginTypes" | "loadInstallationOptions"
> {
  values: PluginConfigValues;
}

function PluginSection({ values, pluginTypes, loadInstallationOptions }: PluginSectionProps): ReactNode {
  const text = useConfigText();
  const hint = useHint();
  const { pluginType, enableInteraction, webVisibility, mobileVisibility } = values;
  // Uses the same condition as `disabled` on the scrolling switch below. The two belong together:
  // a switch that is merely disabled would keep an earlier true, and that would be submitted
  // although interaction is off.
  useForcedValue("enableScrolling", false, !enableInteraction);
  // Serves as the React key of the installation field too. When the plugin changes from "forms" to
  // "surveys", the select is mounted anew, so it does not carry the options and search text of the
  // former plugin over.
  const id = pluginType?.value ?? "";
  return (
    <BaseConfigSection>
      <BaseSectionTitle className="ui-commons__plugin-widget-config__section-title">
        {text("Plugin widget settings")}
      </BaseSectionTitle>
      <ConfigInputOption label={text("Plugin")}>
        <PluginTypeField pluginTypes={pluginTypes} />
      </ConfigInputOption>
      {pluginType && (
        <ConfigInputOption key={id} label={pluginType.singularLabel}>
          <AsyncSelectField<SelectOption<string>>
            name="installationId"
            isDisabled={!id}
            placeholder={text("Select a <0/>").replace("<0/>", pluginType.singularLabel)}
            loadOptions={(search, loaded, page) =>
              loadInstallationOptions(id, search, loaded, page as { offset?: number })
            }
          />
        </ConfigInputOption>
      )}
      {webVisibility && (
        <ConfigInputOption label={text("Height")}>
          <UnitInputField name="height" unitName="px" min={0} placeholder={text("Height")} />
        </ConfigInputOption>
      )}
      {mobileVisibility && (
        <ConfigInputOption label={text("Height mobile")}>
          <UnitInputField name="heightMobile" unitName="px" min={0} placeholder={text("Height mobile")} />
        </ConfigInputOption>
      )}
      <SwitchRow name="enableInteraction" label={text("Enable interaction")} hint={hint(interactionHint)} />
      <SwitchRow
        name="enableScrolling"
        label={text("Enable scrolling")}
        hint={hint(scrollingHint)}
        disabled={!enableInteraction}
      />
    </BaseConfigSection>
  );
}

/**
 * Works on the whole form besides its own field, because one choice here changes two values. The
 * field's hook still supplies the current value, the blur handler and the error state.
 */
function PluginTypeField({ pluginTypes }: Pick<PluginWidgetConfigProps, "pluginTypes">): ReactNode {
  const text = useConfigText();
  const form = useFormikContext<PluginConfigValues>();
  const { value, touch, inputProps, frameProps } = useConfigField<PluginTypeOption>("pluginType");
  const choose = (pluginType: PluginTypeOption | null) => {
    // Clearing the select or picking the same plugin again changes nothing, so the chosen
    // installation survives. Types are compared by `value`, as a stored one need not be the same
    // object as the one in the options.
    if (!pluginType || pluginType.value === value?.value) return;
    // Another plugin has other installations. Both change at once, as rules look at both.
    void form.setFieldTouched("installationId", false, false);
    // `setValues` replaces all values, hence the spread of the current ones.
    void form.setValues({ ...form.values, pluginType, installationId: undefined });
  };
  return (
    <FieldFrame {...frameProps}>
      <RichSelect
        inputId={inputProps.id}
        aria-invalid={inputProps["aria-invalid"]}
        options={pluginTypes}
        value={value ?? null}
        onChange={choose}
        onBlur={touch}
        placeholder={text("Select Plugin")}
        styles={configSelectStyles as object}
      />
    </FieldFrame>
  );
}
