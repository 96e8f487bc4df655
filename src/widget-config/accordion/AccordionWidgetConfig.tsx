/*
 * Draws the form for the panels of an accordion: a sortable list with one markup field for the
 * title in each entry. The component hands defaults, rules and fields to `WidgetConfigForm`, and
 * the fields are tied to the values by path, such as `panels.0.title` for the first panel.
 */
import { nanoid } from "nanoid";
import type { ReactNode } from "react";
import { array, object, string } from "yup";
import type {
  AccordionConfigValues,
  AccordionWidgetConfigProps,
} from "../../content/blocks/accordion/accordionConfigProps";
import { markupRule } from "../../ui-kit/form-kit/config-form/configRules";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { MarkupTextField } from "../../ui-kit/form-kit/fields/MarkupTextField";
import { SortableListField } from "../../ui-kit/form-kit/fields/SortableListField";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";

/**
 * A function, since the messages need the translation. The id is required although the form has no
 * field for it, so whatever creates a panel has to supply one.
 */
const rules = (text: ConfigTranslate) => ({
  panels: array(
    object({ id: string().required(), title: markupRule(text("Panel title")) })
      .required()
      .label(text("Panel")),
  )
    .required()
    .min(1, text("You have to add at least one panel")),
});

/**
 * The default is one untitled panel with a random id, which already meets the minimum of one.
 */
export function AccordionWidgetConfig(props: AccordionWidgetConfigProps): ReactNode {
  const text = useConfigText();
  return (
    <WidgetConfigForm<AccordionConfigValues>
      {...props}
      heading="Accordion widget"
      block="accordion-widget-config"
      defaults={{ panels: [{ id: nanoid() }] }}
      rules={rules}
    >
      <BaseConfigSection>
        <BaseSectionTitle>{text("Panels")}</BaseSectionTitle>
        <SortableListField
          name="panels"
          addItemLabel={text("Add panel")}
          renderItem={(_form, index) => (
            <MarkupTextField
              name={`panels.${index}.title`}
              aria-label={text("Panel title")}
              placeholder={text("Panel title")}
            />
          )}
        />
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}
