/** Shows one legal document over the whole screen, as soon as it is created. */
import { i18n } from "../../core/i18n/i18n";
import { createElement } from "../../ui-kit/dom/createElement";
import { plainText, sanitizeStored } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { fitLayout } from "../rich-text/fitLayout";
import "../rich-text/rich-text.css";
import { CoveringDialog } from "./CoveringDialog";

export interface ShownDocument {
  title?: string;
  content?: string;
}

export class LegalDocumentDialog extends CoveringDialog {
  constructor(shown: ShownDocument) {
    super({
      type: "alert",
      cssClass: "legal-document",
      okButtonText: i18n.get("legal.confirmation.back"),
      content: createContent(shown),
    });
  }
}

function createContent({ title, content }: ShownDocument): HTMLElement {
  const heading = createElement("h1", "", plainText(title));
  const text = createElement("div", "scrollable innerScroll rich-text");
  // To be scrolled by keyboard.
  text.tabIndex = 0;
  setHtml(text, sanitizeStored(content));
  // A link that replaced the app would take the question away for which the document is being read.
  for (const link of text.querySelectorAll("a")) link.target = "_blank";
  fitLayout(text);
  return createElement("div", "legal-content", heading, text);
}
