/** The form of an infobox. The older widget of this kind has the same. */
import { css } from "@emotion/react";
import { type ReactNode, useState } from "react";
import { ConfigI18nProvider, useConfigText } from "../../../ui-kit/form-kit/ConfigI18nProvider";
import { WidgetConfigForm } from "../../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { ConfigInputOption } from "../../../ui-kit/form-kit/ConfigInputOption";
import { SelectionInput } from "../../../ui-kit/form-kit/SelectionInput";
import { TextareaField } from "../../../ui-kit/form-kit/TextareaField";
import { TextField } from "../../../ui-kit/form-kit/TextField";
import { useConfigField } from "../../../ui-kit/form-kit/useConfigField";
import { BaseConfigSection, BaseSectionTitle } from "../../../ui-kit/form-kit/WidgetConfigLayout";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import { Icon } from "../../../ui-kit/icons/Icon";
import { commonConfigProps, configMessages } from "../../config/commonConfig";
import { INFOBOX_TYPES, InfoboxIcon, type InfoboxType, infoboxColors } from "./infoboxTypes";

/**
 * Title and text have the shape of InfoboxTexts, so the submitted values can go to
 * writeInfoboxTexts as they are. Only the type is required.
 */
export interface InfoboxConfigValues extends WidgetConfigValues {
  type: InfoboxType;
  title?: string;
  /** One paragraph a line. */
  text?: string;
}

export interface InfoboxConfigFormProps {
  initialValues?: Partial<InfoboxConfigValues>;
  onSubmit: (values: InfoboxConfigValues, isChanged: boolean) => void;
  onClose: () => void;
}

/**
 * Puts a name below the common prefix: "type.label" becomes "widgets.config.infobox.type.label".
 * InfoboxView builds the label of its icon from the same prefix, so renaming the type keys here
 * affects the drawn box, too.
 */
const key = (name: string) => `widgets.config.infobox.${name}`;

/**
 * The English texts on the left are what the components below hand to `text(...)`, so a wording
 * and its entry must change together. The entries info, warning and idea are values of
 * InfoboxType, which InfoboxTypeRadio looks up as they are: a new type needs an entry here as
 * well.
 */
const messageKeys = {
  "Infobox widget": key("heading"),
  "Infobox settings": key("settings-heading"),
  Type: key("type.label"),
  info: key("type.value.info"),
  warning: key("type.value.warning"),
  idea: key("type.value.idea"),
  "Infobox title": key("title.label"),
  "Add your title here": key("title.placeholder"),
  "Infobox text": key("text.label"),
  "Add your text here": key("text.placeholder"),
};

export function InfoboxConfigForm({ initialValues, onSubmit, onClose }: InfoboxConfigFormProps): ReactNode {
  // Both values are made by the initializer of a state, thus once per mount, and stay the same
  // objects however often the form is drawn.
  const [messages] = useState(() => configMessages(messageKeys));
  const [common] = useState(commonConfigProps);
  return (
    <ConfigI18nProvider messages={messages}>
      <WidgetConfigForm<InfoboxConfigValues>
        {...common}
        heading="Infobox widget"
        block="infobox-widget-config"
        defaults={{ type: "info" }}
        initialValues={initialValues}
        onSubmit={onSubmit}
        onCancel={onClose}
      >
        <InfoboxSettings />
      </WidgetConfigForm>
    </ConfigI18nProvider>
  );
}

/**
 * A component of its own, so that useConfigText runs below the ConfigI18nProvider that
 * InfoboxConfigForm renders, and finds its messages.
 */
function InfoboxSettings(): ReactNode {
  const text = useConfigText();
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{text("Infobox settings")}</BaseSectionTitle>
      <ConfigInputOption label={text("Type")}>
        {INFOBOX_TYPES.map((type) => (
          <InfoboxTypeRadio key={type} value={type} />
        ))}
      </ConfigInputOption>
      <ConfigInputOption label={text("Infobox title")}>
        <TextField name="title" placeholder={text("Add your title here")} />
      </ConfigInputOption>
      <ConfigInputOption label={text("Infobox text")}>
        <TextareaField name="text" placeholder={text("Add your text here")} />
      </ConfigInputOption>
    </BaseConfigSection>
  );
}

/**
 * Each radio binds to the same field "type" and compares its own value with that of the field, so
 * choosing one unchecks the others without any state here. The badge holds only pictures, so the
 * name for screen readers has to come from `aria-label`.
 */
function InfoboxTypeRadio({ value }: { value: InfoboxType }): ReactNode {
  const text = useConfigText();
  const field = useConfigField<InfoboxType>("type");
  const checked = field.value === value;
  return (
    <SelectionInput
      type="radio"
      name="type"
      aria-label={text(value)}
      {...{ value, checked }}
      onChange={() => field.setValue(value)}
      onBlur={field.touch}
    >
      <span css={badge} style={{ backgroundColor: infoboxColors[value] }}>
        <InfoboxIcon type={value} />
        {checked && <Icon name="checkmark" />}
      </span>
    </SelectionInput>
  );
}

/**
 * The white colour reaches the sign because InfoboxIcon strokes with `currentcolor`. The relative
 * position anchors the checkmark, which sits 4px outside the upper right edge of the circle.
 * `forced-color-adjust: none` keeps the colours of the checkmark where the system forces its own.
 */
const badge = css`
  position: relative;
  display: grid;
  place-items: center;
  width: 44px;
  height: 44px;
  margin-right: 12px;
  border-radius: 50%;
  color: #fff;

  > .yq-icon {
    position: absolute;
    top: -4px;
    right: -4px;
    width: 20px;
    border-radius: 50%;
    font-size: 12px;
    line-height: 20px;
    text-align: center;
    color: var(--color-on-primary);
    background: var(--color-primary);
    forced-color-adjust: none;
  }
`;
