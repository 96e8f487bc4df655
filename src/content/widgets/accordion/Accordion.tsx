/*
 * Shows a stored accordion through the accordion block and writes it back as a placeholder. The
 * two switches travel as values, while the panels are the placeholder's inner markup. Panels have
 * two sources: the form hands them over through readForm, and without a form getCode reads them
 * from the wrapper as it stands in the editor.
 */
import type { ReactNode } from "react";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import {
  accordionConfigMessages,
  readFormPanels,
  writeFormPanels,
} from "../../blocks/accordion/AccordionBlockConfig";
import { ACCORDION_BLOCK_TAG } from "../../blocks/accordion/accordionBlock";
import type { AccordionConfigValues } from "../../blocks/accordion/accordionConfigProps";
import { parsePanels, serializePanels } from "../../blocks/accordion/AccordionPanelFormat";
import type { CommonConfigProps } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { BlockBackedWidget } from "../BlockBackedWidget";
import type { WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";

const id = "quillmere.content.widgets.Accordion";

interface AccordionValues extends WidgetValues {
  autoCollapse?: boolean;
  expandFirstByDefault?: boolean;
  /** As the form has submitted them; else those in the editor count. */
  panels?: AccordionConfigValues["panels"];
}

const findBlock = (wrapperHTML = "") => parseInert(wrapperHTML).querySelector(ACCORDION_BLOCK_TAG);

export default class Accordion extends BlockBackedWidget<AccordionValues, AccordionConfigValues> {
  protected override readonly id = id;
  protected override readonly tag = ACCORDION_BLOCK_TAG;
  protected override readonly kind = "accordion";
  /**
   * Panels are edited in place, so the wrapper's markup can be newer than the values.
   */
  protected override readonly hasNestedEditables = true;
  protected override readonly messages = accordionConfigMessages;

  protected override readBlockAttributes(config: WidgetConfig) {
    return {
      "auto-collapse": config["auto-collapse"],
      "expand-first-by-default": config["expand-first-by-default"],
    };
  }

  /**
   * Only the exact text "true" switches something on; a missing setting becomes false.
   */
  protected override readValues(config: WidgetConfig) {
    return {
      autoCollapse: config["auto-collapse"] === "true",
      expandFirstByDefault: config["expand-first-by-default"] === "true",
    };
  }

  /**
   * Panels are split off so that they are written once, as inner markup, and not among the values.
   * An empty list from the form still counts as submitted: it does not fall back to the panels in
   * the wrapper.
   */
  getCode({ panels, ...values }: AccordionValues, wrapperHTML?: string): string {
    const block = findBlock(wrapperHTML);
    const inner = panels ? writeFormPanels(panels) : serializePanels(block ? parsePanels(block) : []);
    return writePlaceholder(id, values, {}, inner);
  }

  /**
   * A new widget has no values and gets undefined, whatever the wrapper holds.
   */
  override async _prepareInitialValues(values?: AccordionValues, wrapperHTML?: string) {
    const block = findBlock(wrapperHTML);
    const panels = block ? readFormPanels(block) : [];
    return values && { ...(await super._prepareInitialValues(values)), panels };
  }

  protected override renderForm(form: CommonConfigProps<AccordionConfigValues>): ReactNode {
    return <ConfigForm form="AccordionWidgetConfig" {...form} />;
  }

  /**
   * The switches are not listed here: renderDialog merges this over what toWidgetValues takes from
   * the form.
   */
  protected override readForm({ panels }: AccordionConfigValues): AccordionValues {
    return { panels };
  }
}

registerWidget(id, Accordion);
