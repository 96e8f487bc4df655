/** Sets up a button block. */
import type { ReactNode } from "react";
import { i18n } from "../../../core/i18n/i18n";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { useClientTheme } from "../../../ui-kit/theme/clientTheme";
import { brandingTexts } from "../../config/brandingColors";
import type { ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { buildLinkTarget, splitLinkTarget } from "../../config/LinkTargetTypes";
import { type BlockConfigProps, BlockConfigForm } from "../base/BlockConfigForm";
import { BlockUtil } from "../base/BlockUtil";
import type { WidgetBlock } from "../base/WidgetBlockElement";
import { BUTTON_BLOCK_TAG } from "./buttonBlock";
import type { ButtonConfigValues } from "./buttonConfigProps";
import { readButton } from "./readButton";

const key = (name: string) => `widgets.config.button.${name}`;

/**
 * From the form's English texts to the app's message keys: "New button", for instance, is looked
 * up as "widgets.config.button.label.placeholder".
 */
export const buttonConfigMessages: ConfigMessageKeys = {
  "Button widget": key("heading"),
  Button: key("settings-heading"),
  Label: key("label.label"),
  "New button": key("label.placeholder"),
  Target: key("target.label"),
  "Target type": key("target.type"),
  Link: key("target.value.link"),
  Email: key("target.value.email"),
  Phone: key("target.value.phone"),
  Colors: key("colors.label"),
  Background: key("colors.value.background"),
  Text: key("colors.value.text"),
  "Branding color": key("colors.value.branding-color"),
  "Set branding color": key("colors.value.set-branding-color"),
};

/**
 * A function and not a constant, so that the texts are fetched when the form is drawn and not when
 * the module loads.
 */
export const buttonTargetPlaceholders = () => ({
  link: i18n.get(key("target.placeholder.link")),
  email: i18n.get(key("target.placeholder.email")),
  phone: i18n.get(key("target.placeholder.phone")),
});

/**
 * BlockConfigForm gets the reading and the writing of the block as functions and hands the form's
 * state to ConfigForm. The tenant's two colours are passed as defaults only; readValues leaves a
 * colour undefined if the block has none.
 */
export function ButtonBlockConfig(props: BlockConfigProps): ReactNode {
  const { colors } = useClientTheme(true);
  return (
    <BlockConfigForm<ButtonConfigValues>
      {...props}
      tag={BUTTON_BLOCK_TAG}
      messages={buttonConfigMessages}
      read={readValues}
      write={writeButton}
    >
      {(form) => (
        <ConfigForm
          form="ButtonWidgetConfig"
          {...form}
          defaultBgColor={colors.clientPrimary}
          defaultTextColor={colors.clientSecondary}
          {...brandingTexts}
          targetUrlPlaceholders={buttonTargetPlaceholders()}
        />
      )}
    </BlockConfigForm>
  );
}

function readValues(block: WidgetBlock): Partial<ButtonConfigValues> {
  // Reads the stored form, since the block in the editor also contains what was drawn around the
  // label. A button without a link counts as one with an empty link, so that splitLinkTarget gets
  // a string.
  const { label, link = "", backgroundColor, textColor } = readButton(block.toStoredForm());
  return { label, ...splitLinkTarget(link), bgColor: backgroundColor, textColor };
}

/**
 * The reverse of readValues: type and address become one link again, and bgColor goes back to
 * "background-color". Values are not merged with what the block has: a missing label empties it,
 * and a missing address is written as an empty one of type "link". Callers therefore have to pass
 * the complete set.
 */
function writeButton(block: WidgetBlock, values: Partial<ButtonConfigValues>): void {
  const { label, targetType = "link", targetUrl = "", bgColor, textColor } = values;
  // As it was stored, or typed in the form, which escapes it.
  block.setInnerContent((label ?? "") as SafeHtml);
  BlockUtil.updateAttribute(block, "link", buildLinkTarget(targetType, targetUrl));
  BlockUtil.updateAttribute(block, "background-color", bgColor);
  BlockUtil.updateAttribute(block, "text-color", textColor);
}
