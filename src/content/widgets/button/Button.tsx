/*
 * Shows a stored button through the button block and writes it back as a placeholder. The label is
 * the placeholder's inner markup, and link and colours are its settings. The form holds the link
 * in two parts, which are split on opening and joined again on submitting. The alignment is not in
 * the form at all: it lives in the wrapper's style and is carried along separately.
 */
import type { ReactNode } from "react";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { getEnhancedClientTheme } from "../../../ui-kit/theme/themeInfo";
import { BUTTON_BLOCK_TAG } from "../../blocks/button/buttonBlock";
import { buttonConfigMessages, buttonTargetPlaceholders } from "../../blocks/button/ButtonBlockConfig";
import type { ButtonConfigValues } from "../../blocks/button/buttonConfigProps";
import { brandingTexts } from "../../config/brandingColors";
import type { CommonConfigProps } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { buildLinkTarget, splitLinkTarget } from "../../config/LinkTargetTypes";
import { BlockBackedWidget } from "../BlockBackedWidget";
import type { WidgetConfig, WidgetOptions, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";

const id = "quillmere.content.widgets.Button";

interface ButtonValues extends WidgetValues {
  /** Markup. */
  label?: string;
  /**
   * The whole target in one string; the form knows it as targetType and targetUrl.
   */
  href?: string;
  bgColor?: string;
  textColor?: string;
}

export default class Button extends BlockBackedWidget<ButtonValues, ButtonConfigValues> {
  protected override readonly id = id;
  protected override readonly tag = BUTTON_BLOCK_TAG;
  protected override readonly kind = "button";
  protected override readonly messages = buttonConfigMessages;

  /**
   * The block uses other names than the stored settings: href becomes link, and bg-color becomes
   * background-color.
   */
  protected override readBlockAttributes({
    href,
    "bg-color": bgColor,
    "text-color": textColor,
  }: WidgetConfig) {
    return { link: href as string | undefined, "background-color": bgColor, "text-color": textColor };
  }

  protected override readValues({
    innerHTML,
    href,
    "bg-color": bgColor,
    "text-color": textColor,
  }: WidgetConfig) {
    return { label: innerHTML, href: href as string | undefined, bgColor, textColor };
  }

  /** Editors may have aligned it. */
  override getWrapperAttributes(options: Pick<WidgetOptions, "title">): Record<string, string> | undefined {
    const { style } = this.config.attributes;
    // For readers the base method returns undefined, which spreads to nothing, so their wrapper
    // still gets the style. An empty style adds no attribute.
    return { ...super.getWrapperAttributes(options), ...(style && { style }) };
  }

  /**
   * The style comes from the wrapper and not from the values, since aligning changes only the
   * wrapper. The selector has to match className, which BlockBackedWidget builds from kind as
   * "button-wrapper". Without a wrapper there is no style to write.
   */
  getCode(values: ButtonValues, wrapperHTML = ""): string {
    const { label, href, bgColor, textColor } = values;
    const settings = {
      "data-widget-conf-href": href,
      "data-widget-conf-bg-color": bgColor,
      "data-widget-conf-text-color": textColor,
      style: parseInert(wrapperHTML).querySelector(".button-wrapper")?.getAttribute("style"),
    };
    return writePlaceholder(id, values, settings, label);
  }

  /**
   * A new widget gets undefined. A stored one without a link is split from an empty text, so the
   * form's link fields are still filled by the same function.
   */
  override async _prepareInitialValues(values?: ButtonValues) {
    return (
      values && {
        ...(await super._prepareInitialValues(values)),
        ...splitLinkTarget(values.href ?? ""),
      }
    );
  }

  protected override renderForm(form: CommonConfigProps<ButtonConfigValues>): ReactNode {
    // The theme is read at each rendering of the form, and its colours serve as the defaults.
    const { bgColor, textColor } = getEnhancedClientTheme();
    return (
      <ConfigForm
        form="ButtonWidgetConfig"
        {...form}
        {...brandingTexts}
        defaultBgColor={bgColor}
        defaultTextColor={textColor}
        targetUrlPlaceholders={buttonTargetPlaceholders()}
      />
    );
  }

  /**
   * Reverses the split made in _prepareInitialValues; a link field added to one has to be handled
   * in the other.
   */
  protected override readForm(form: ButtonConfigValues): ButtonValues {
    const { label, targetType, targetUrl, bgColor, textColor } = form;
    return { label, href: buildLinkTarget(targetType, targetUrl), bgColor, textColor };
  }
}

registerWidget(id, Button);
