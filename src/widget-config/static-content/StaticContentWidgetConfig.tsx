/*
 * Draws the dialog of a static text widget: the shared form with one more section, for the
 * background color. The preset colors go straight to the color picker, while the other props are
 * passed on to WidgetConfigForm. The picker is tied to the form by its name alone, which has to
 * match the key in the defaults and the rules.
 */
import type { ReactNode } from "react";
import { string } from "yup";
import type {
  StaticContentConfigValues,
  StaticContentWidgetConfigProps,
} from "../../content/widgets/static-content/staticContentConfigProps";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { ColorPickerField } from "../../ui-kit/form-kit/fields/ColorPickerField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";

export function StaticContentWidgetConfig({
  presetColors,
  ...props
}: StaticContentWidgetConfigProps): ReactNode {
  const text = useConfigText();
  const hint = useHint();
  // The hint has its text twice because the label is plain text and cannot hold the placeholder
  // <0/>. The rule for the color asks for a text, not for a certain notation.
  return (
    <WidgetConfigForm<StaticContentConfigValues>
      {...props}
      heading="Static Content Widget"
      block="static-content-widget-config"
      defaults={{ color: "#ffffff" }}
      rules={() => ({ color: string() })}
    >
      <BaseConfigSection>
        <BaseSectionTitle className="ui-commons__static-content-widget-config__section-title">
          {text("Style")}
        </BaseSectionTitle>
        <ConfigInputOption
          label={text("Color")}
          hint={hint(
            "The background color is only displayed <0/>if the card style is enabled for this widget",
            {
              label:
                "Hint: The background color is only displayed if the card style is enabled for this widget",
              isBold: true,
            },
          )}
        >
          <ColorPickerField name="color" presetColors={presetColors} />
        </ConfigInputOption>
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}
