/*
 * Draws the form for a widget that embeds another page: its URL, a height for each kind of device,
 * and whether users may interact and scroll. `WidgetConfigForm` holds the values and passes them
 * to an inner component, which decides from them what is shown. A height is asked for only where
 * the widget is visible, and scrolling is tied to interaction.
 */
import type { ReactNode } from "react";
import { boolean, number, string } from "yup";
import type {
  EmbeddedBlockFormProps,
  EmbeddedConfigValues,
} from "../../content/blocks/embedded/embeddedConfigProps";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { UnitInputField } from "../../ui-kit/form-kit/fields/UnitInputField";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { SwitchRow } from "../fields/SwitchRow";
import { useForcedValue } from "../fields/useForcedValue";

/**
 * Only the URL is required, and only its presence is checked. The heights may stay empty; their
 * lower limit of 0 is set on the input fields and not in these rules.
 */
const rules = (text: ConfigTranslate) => ({
  url: string().required().label(text("Target URL")),
  height: number(),
  heightMobile: number(),
  enableInteraction: boolean(),
  enableScrolling: boolean(),
});

/**
 * Both switches are on by default, a combination in which scrolling isn't forced off. The heights
 * have no default.
 */
export function EmbeddedBlockForm(props: EmbeddedBlockFormProps): ReactNode {
  return (
    <WidgetConfigForm<EmbeddedConfigValues>
      {...props}
      heading="Embedded Page Widget"
      block="embedded-widget-config"
      defaults={{ enableInteraction: true, enableScrolling: true }}
      rules={rules}
    >
      {({ values }) => <EmbeddedDisplaySettings {...values} />}
    </WidgetConfigForm>
  );
}

/**
 * A component of its own and not just a render function, because its hooks refer to fields by name
 * and so have to run below the form that holds them.
 */
function EmbeddedDisplaySettings(values: EmbeddedConfigValues): ReactNode {
  // Turning a visibility off removes the height field from view, but nothing here empties its
  // value.
  const { enableInteraction, webVisibility, mobileVisibility } = values;
  const text = useConfigText();
  const hint = useHint();
  // Without interaction there is no scrolling: when `enableInteraction` goes from true to false,
  // the condition becomes true and `enableScrolling` is to be false, while its switch is disabled
  // as well. A missing `enableInteraction` counts as off. The condition is passed as an argument
  // because a hook must be called on every render.
  useForcedValue("enableScrolling", false, !enableInteraction);
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{text("Display Settings")}</BaseSectionTitle>
      <ConfigInputOption
        label={text("Target URL")}
        hint={hint("Insert the URL of the website you want to embed. Some websites do not allow embedding.")}
      >
        <TextField name="url" />
      </ConfigInputOption>
      {webVisibility && (
        <ConfigInputOption label={text("Height on Desktop")}>
          <UnitInputField name="height" unitName="PX" min={0} />
        </ConfigInputOption>
      )}
      {mobileVisibility && (
        <ConfigInputOption label={text("Height on Mobile")}>
          <UnitInputField name="heightMobile" unitName="PX" min={0} />
        </ConfigInputOption>
      )}
      <SwitchRow
        name="enableInteraction"
        label={text("Enable Interaction")}
        hint={hint(
          "When enabled, users can scroll, click, type, and more depending on what actions are possible in the plugin. If this setting is disabled, plugin contents will be displayed statically.",
        )}
      />
      <SwitchRow
        name="enableScrolling"
        label={text("Enable Scrolling")}
        hint={hint(
          "When enabled, users can scroll within the widget to view plugin contents. Scrolling cannot be enabled if interactions are disabled.",
        )}
        disabled={!enableInteraction}
      />
    </BaseConfigSection>
  );
}
