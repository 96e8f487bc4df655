/** What the question about usage data says: why it is asked, and the documents that tell more. */
import { type ReactNode, useId, useState } from "react";
import type { LegalDocument } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { Icon } from "../../ui-kit/icons/Icon";
import { plainText } from "../../ui-kit/html/sanitize";
import "./consent.css";
import { LegalDocumentDialog } from "./LegalDocumentDialog";

/**
 * `name` is the end of the key, so "title" reads analytics.opt-in.modal.title; the title of a
 * document goes along as a value.
 */
const text = (name: string, ...values: string[]) => i18n.get(`analytics.opt-in.modal.${name}`, values);

export interface AnalyticsConsentContentProps {
  legalDocuments?: LegalDocument[];
}

/**
 * Without documents the list and its button are left out, and only the texts remain.
 */
export function AnalyticsConsentContent({ legalDocuments = [] }: AnalyticsConsentContentProps): ReactNode {
  return (
    <div className="confirm-content">
      <h1>{text("title")}</h1>
      <p>{text("paragraph1")}</p>
      <p>{text("paragraph2")}</p>
      <p>
        <strong>{text("agree.text")}</strong>
      </p>
      {legalDocuments.length > 0 && <Documents documents={legalDocuments} />}
      <p className="consent-reminder">{text("reminder")}</p>
    </div>
  );
}

/**
 * The list stays in the page while closed, so `aria-controls` keeps pointing at an element;
 * `inert` takes its links out of reach of keyboard and screen reader until `isOpen` turns true.
 */
function Documents({ documents }: { documents: LegalDocument[] }): ReactNode {
  const [isOpen, setOpen] = useState(false);
  const id = useId();
  return (
    <div className="consent-documents">
      <button type="button" aria-expanded={isOpen} aria-controls={id} onClick={() => setOpen(!isOpen)}>
        {text("accordion.button")}
        <Icon name="down" />
      </button>
      <ul id={id} data-testid="analytics-opt-in-modal-accordion-panel" inert={!isOpen}>
        {documents.map((legalDocument) => (
          <li key={legalDocument.id}>
            <DocumentLink document={legalDocument} />
          </li>
        ))}
      </ul>
    </div>
  );
}

/** Opens over the question, which would be lost if the app went elsewhere. */
function DocumentLink({ document }: { document: LegalDocument }): ReactNode {
  // Falls back to an empty title, since both the label and the dialog below read from this object.
  const content = i18n.getContent(document.localization) ?? { title: "" };
  // Creating the dialog is what shows it. The title is reduced to plain text because React would
  // print its markup literally.
  return (
    <button type="button" onClick={() => new LegalDocumentDialog(content)}>
      <Icon name="file" />
      {text("document", plainText(content.title))}
    </button>
  );
}
