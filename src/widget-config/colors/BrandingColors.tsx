/** The two colours of a widget, which are the tenant's own until somebody chooses others. */
import type { ReactNode } from "react";
import type { BrandingColorsProps } from "../../content/config/brandingColors";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { ColorPickerField } from "../../ui-kit/form-kit/fields/ColorPickerField";
import { UI_COMMONS_PREFIX } from "../../ui-kit/form-kit/uiCommons";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import "./branding-colors.css";

/**
 * The field names are fixed, so the surrounding form must keep its colours under `bgColor` and
 * `textColor`. Placeholders and reset texts arrive untranslated and go through `text` here.
 */
export function BrandingColors({ block, ...props }: BrandingColorsProps & { block: string }): ReactNode {
  const text = useConfigText();
  // The class names of both fields are built from the block's name, so a different `block` also
  // changes which style rules apply.
  const className = UI_COMMONS_PREFIX + block;
  return (
    <ConfigInputOption label={text("Colors")}>
      <div className={`${className}__color-picker-content-wrapper branding-colors`}>
        <BrandingColorField
          name="bgColor"
          label={text("Background")}
          className={className}
          defaultColor={props.defaultBgColor}
          placeholder={text(props.defaultBgColorPlaceholder)}
          resetText={text(props.defaultBgColorText)}
        />
        <BrandingColorField
          name="textColor"
          label={text("Text")}
          className={className}
          defaultColor={props.defaultTextColor}
          placeholder={text(props.defaultTextColorPlaceholder)}
          resetText={text(props.defaultTextColorText)}
        />
      </div>
    </ConfigInputOption>
  );
}

/**
 * Texts are expected in the user's language already. Without `defaultColor` the little square next
 * to the reset button has no background.
 */
interface BrandingColorFieldProps {
  name: string;
  label: string;
  className: string;
  defaultColor?: string;
  placeholder: string;
  resetText: string;
}

/**
 * Resetting stores undefined and not the default colour, so the widget goes on following the
 * default if that changes later. With the default `#1a66d1`, picking `#ff0000` stores `#ff0000`; a
 * reset empties the field again, and the picker still has `#1a66d1` as its `defaultValue`.
 */
function BrandingColorField(props: BrandingColorFieldProps): ReactNode {
  // What remains in `field` is name, label and placeholder, which the picker takes as they are.
  const { className, defaultColor, resetText, ...field } = props;
  // Bound to the same name as the picker, so the reset button and the picker change one value.
  const { setValue } = useConfigField<string>(field.name);
  return (
    <div className={`${className}__color-picker-field-wrapper`}>
      <ColorPickerField {...field} defaultValue={defaultColor}>
        <div className={`${className}__default-color-picker branding-colors-reset`}>
          <span className={`${className}__default-color-square`} style={{ background: defaultColor }} />
          <button
            type="button"
            className={`${className}__default-color-picker-link`}
            onClick={() => setValue(undefined)}
          >
            {resetText}
          </button>
        </div>
      </ColorPickerField>
    </div>
  );
}
