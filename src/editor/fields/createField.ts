/** The frame of a field in the editor: its heading, and what helps to fill it in. */
import { DomUtil } from "../../ui-kit/dom/DomUtil";
import "./editor-field.css";

interface FieldTexts {
  slug?: string;
  headline?: string;
  tooltip?: string;
}

export function createField({ slug, headline, tooltip }: FieldTexts, parent: HTMLElement): HTMLElement {
  const field = DomUtil.createEl("div", `editor-field editor-field-${slug}`, null, null, parent);
  if (headline) DomUtil.createEl("h5", "editor-field-headline", null, null, field).append(headline);
  if (tooltip) DomUtil.createEl("p", "editor-field-hint", null, null, field).append(tooltip);
  return field;
}
