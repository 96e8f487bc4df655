/** The frame of a field in the editor: its heading, and what helps to fill it in. */
import { createElement } from "../../ui-kit/dom/createElement";
import "./editor-field.css";

interface FieldTexts {
  slug?: string;
  headline?: string;
  tooltip?: string;
}

export function createField({ slug, headline, tooltip }: FieldTexts, parent: HTMLElement): HTMLElement {
  const field = createElement(
    "div",
    `editor-field editor-field-${slug}`,
    headline && createElement("h5", "editor-field-headline", headline),
    tooltip && createElement("p", "editor-field-hint", tooltip),
  );
  parent.append(field);
  return field;
}
