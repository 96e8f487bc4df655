/** Sets up a page from outside. */
import type { ReactNode } from "react";
import type { ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { buildLinkTarget } from "../../config/LinkTargetTypes";
import { type BlockConfigProps, BlockConfigForm } from "../base/BlockConfigForm";
import { BlockUtil } from "../base/BlockUtil";
import type { WidgetBlock } from "../base/WidgetBlockElement";
import { EMBEDDED_BLOCK_TAG } from "./embeddedBlock";
import type { EmbeddedConfigValues } from "./embeddedConfigProps";
import {
  EMBEDDED_BLOCK_DEFAULT_HEIGHT,
  EMBEDDED_BLOCK_DEFAULT_MOBILE_HEIGHT,
  readEmbedded,
} from "./readEmbedded";

/**
 * Puts a short name under the widget's prefix: "heading" becomes
 * "widgets.config.embedded.heading".
 */
const key = (name: string) => `widgets.config.embedded.${name}`;

/**
 * Pairs each English text with its translation key, so "Height on Desktop" leads to
 * "widgets.config.embedded.height.label". The English text is itself the property name, so a
 * changed wording is a changed entry.
 */
const messages: ConfigMessageKeys = {
  "Embedded Page Widget": key("heading"),
  "Display Settings": key("heading.display-settings"),
  "Target URL": key("target-url.label"),
  "Insert the URL of the website you want to embed. Some websites do not allow embedding.":
    key("target-url.hint"),
  "Height on Desktop": key("height.label"),
  "Height on Mobile": key("height-mobile.label"),
  "Enable Interaction": key("enable-interaction.label"),
  "When enabled, users can scroll, click, type, and more depending on what actions are possible in the plugin. If this setting is disabled, plugin contents will be displayed statically.":
    key("enable-interaction.hint"),
  "Enable Scrolling": key("enable-scrolling.label"),
  "When enabled, users can scroll within the widget to view plugin contents. Scrolling cannot be enabled if interactions are disabled.":
    key("enable-scrolling.hint"),
};

/**
 * Hands the shared form three functions: readForm for a block that exists, a parse of a bare div
 * for a new one, and writeEmbedded for the way back. The bare div has no attributes, so the
 * defaults come from the one table in readEmbedded and are not repeated here.
 */
export function EmbeddedBlockConfigDialog(props: BlockConfigProps): ReactNode {
  return (
    <BlockConfigForm<EmbeddedConfigValues>
      {...props}
      tag={EMBEDDED_BLOCK_TAG}
      messages={messages}
      read={readForm}
      // As one without attributes.
      readNew={() => readEmbedded(document.createElement("div"))}
      write={writeEmbedded}
    >
      {(form) => <ConfigForm form="EmbeddedBlockForm" {...form} />}
    </BlockConfigForm>
  );
}

/** The form allows no scrolling without interaction, and would take that for a change. */
function readForm(block: WidgetBlock): Partial<EmbeddedConfigValues> {
  const values = readEmbedded(block);
  // Interaction off with scrolling stored as on gives scrolling off in the form. The block itself
  // keeps its attribute until writeEmbedded runs.
  return { ...values, enableScrolling: values.enableInteraction && values.enableScrolling };
}

function writeEmbedded(block: WidgetBlock, values: EmbeddedConfigValues): void {
  const { url = "", height, heightMobile, enableInteraction, enableScrolling } = values;
  // A form without an address passes the empty text on, not undefined.
  BlockUtil.updateAttribute(block, "url", buildLinkTarget("link", url));
  // With "||" both an emptied field and 0 get the default: "" and 0 are written as "600", 450 as
  // "450". The mobile height works the same way with 400.
  BlockUtil.updateAttribute(block, "height", String(height || EMBEDDED_BLOCK_DEFAULT_HEIGHT));
  BlockUtil.updateAttribute(
    block,
    "height-mobile",
    String(heightMobile || EMBEDDED_BLOCK_DEFAULT_MOBILE_HEIGHT),
  );
  // Both switches are written out as "true" or "false". The attribute table has true as default,
  // so "off" needs its own text and cannot be expressed by leaving the attribute out.
  BlockUtil.updateAttribute(block, "enable-interaction", String(enableInteraction));
  BlockUtil.updateAttribute(block, "enable-scrolling", String(enableScrolling));
}
