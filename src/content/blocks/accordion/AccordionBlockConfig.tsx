/** Sets up the panels of an accordion block. */
import { nanoid } from "nanoid";
import type { ReactNode } from "react";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import type { ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { type BlockConfigProps, BlockConfigForm } from "../base/BlockConfigForm";
import { ACCORDION_BLOCK_TAG } from "./accordionBlock";
import type { AccordionConfigValues } from "./accordionConfigProps";
import { type AccordionPanel, parsePanels, serializePanels } from "./AccordionPanelFormat";

/**
 * For example, key("panel") gives "widgets.config.accordion.panel".
 */
const key = (name: string) => `widgets.config.accordion.${name}`;

export const accordionConfigMessages: ConfigMessageKeys = {
  "Accordion widget": key("heading"),
  Panels: key("panels"),
  Panel: key("panel"),
  "Panel title": key("panel-title.placeholder"),
  "You have to add at least one panel": key("errors.min-panels"),
  "Add panel": key("add-panel"),
};

/** The panels with an id each, as the form needs them. */
export const readFormPanels = (block: Element): AccordionConfigValues["panels"] =>
  parsePanels(block).map((panel) => ({ ...panel, id: nanoid() }));

/** Titles are as they were stored, or typed in the form, which escapes them. */
export const writeFormPanels = (panels: AccordionConfigValues["panels"]): SafeHtml =>
  serializePanels(panels as AccordionPanel[]) as SafeHtml;

/**
 * Edits panels as a round trip. Reading starts from the block's stored form and gives each panel a
 * new id; writing serialises the list in the order the form left it and sets it as the block's
 * inner content. The ids never reach storage, because serializePanels takes only title and content
 * from a panel. They differ each time the panels are read, so nothing may keep them for later.
 */
export function AccordionBlockConfig(props: BlockConfigProps): ReactNode {
  // The caller's props are spread first, so the tag, messages, read and write given here win over
  // any of the same name.
  return (
    <BlockConfigForm<AccordionConfigValues>
      {...props}
      tag={ACCORDION_BLOCK_TAG}
      messages={accordionConfigMessages}
      read={(block) => ({ panels: readFormPanels(block.toStoredForm()) })}
      write={(block, { panels }) => block.setInnerContent(writeFormPanels(panels))}
    >
      {(form) => <ConfigForm form="AccordionWidgetConfig" {...form} />}
    </BlockConfigForm>
  );
}
