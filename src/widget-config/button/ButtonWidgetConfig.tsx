/*
 * Draws the form for a button: its label, its target with the kind of target, and its two colours.
 * One list of target types feeds both the select field and the validation. `WidgetConfigForm`
 * passes the current values to the render function, so choosing another type changes the
 * placeholder of the target field at once.
 */
import type { ReactNode } from "react";
import { mixed, string } from "yup";
import type {
  ButtonConfigValues,
  ButtonWidgetConfigProps,
} from "../../content/blocks/button/buttonConfigProps";
import { markupRule } from "../../ui-kit/form-kit/config-form/configRules";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { MarkupTextField } from "../../ui-kit/form-kit/fields/MarkupTextField";
import { SelectField } from "../../ui-kit/form-kit/fields/SelectField";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { BrandingColors } from "../colors/BrandingColors";
import "./button-form.css";

/**
 * A new type needs an entry in `targetUrlPlaceholders` too, because its value is the key looked up
 * there. The labels are still untranslated; the component passes them through `text` when it
 * renders.
 */
const targetTypes = [
  { value: "link", label: "Link" },
  { value: "email", label: "Email" },
  { value: "phone", label: "Phone" },
] as const;

/**
 * The target only has to be filled in, whatever its type: `zavik.example/courses` passes without a
 * scheme. The colours may be missing, which is how the form stores that the default colour
 * applies.
 */
const rules = (text: ConfigTranslate) => ({
  label: markupRule(text("Label")),
  targetType: mixed()
    .oneOf(targetTypes.map(({ value }) => value))
    .required()
    .label(text("Target type")),
  targetUrl: string().required().label(text("Target")),
  bgColor: string(),
  textColor: string(),
});

/**
 * The props are spread first, so heading, block, defaults and rules set here win over props of the
 * same name.
 */
export function ButtonWidgetConfig(props: ButtonWidgetConfigProps): ReactNode {
  const text = useConfigText();
  return (
    <WidgetConfigForm<ButtonConfigValues>
      {...props}
      heading="Button widget"
      block="button-widget-config"
      defaults={{ targetType: "link" }}
      rules={rules}
    >
      {({ values }) => (
        <BaseConfigSection>
          <BaseSectionTitle>{text("Button")}</BaseSectionTitle>
          <ConfigInputOption label={text("Label")}>
            <MarkupTextField name="label" placeholder={text("New button")} />
          </ConfigInputOption>
          <ConfigInputOption label={text("Target")}>
            <div className="button-form-target-type">
              <SelectField
                name="targetType"
                aria-label={text("Target type")}
                options={targetTypes.map(({ value, label }) => ({ value, label: text(label) }))}
              />
            </div>
            <div className="button-form-target">
              <TextField
                name="targetUrl"
                placeholder={text(props.targetUrlPlaceholders[values.targetType])}
              />
            </div>
          </ConfigInputOption>
          <BrandingColors block="button-widget-config" {...props} />
        </BaseConfigSection>
      )}
    </WidgetConfigForm>
  );
}
