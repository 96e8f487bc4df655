/*
 * Shows the same three-step path as stored content takes: panels are serialised, put into block
 * markup and drawn by StoredContent.
 */
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { StoredContent } from "../../rich-text/StoredContent";
import { serializePanels } from "./AccordionPanelFormat";

export const title = "Content: accordion";

const panels = [
  ["Does the discount count for my mother?", "<p>Yes, if she comes with you.</p>"],
  [
    "Wo steht die Betriebsvereinbarung zur Donaudampfschifffahrt?",
    "<ul><li>In the office</li><li>Online</li></ul>",
  ],
].map(([heading, content]) => ({ title: heading as SafeHtml, content: content as SafeHtml }));

export default function Accordions() {
  // Both accordions get the same panels, so any difference between them comes from the attributes
  // of the second.
  const inner = serializePanels(panels);
  return (
    <StoredContent
      html={`<accordion-block>${inner}</accordion-block>
        <accordion-block on-card="true" widget-title="Questions" expand-first-by-default="true">${inner}</accordion-block>`}
    />
  );
}
