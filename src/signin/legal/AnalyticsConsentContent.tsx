/** What the question about usage data says: why it is asked, and the documents that tell more. */
import { type ReactNode, useId, useState } from "react";
import type { LegalDocument } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { Icon } from "../../ui-kit/icons/Icon";
import { tokens } from "../../ui-kit/theme/tokens";
import { plainText } from "../../ui-kit/html/sanitize";
import { LegalDocumentDialog } from "./LegalDocumentDialog";

const { space, font, color, radius, motion } = tokens;
/**
 * Puts the common prefix before the name, so that "title" reads analytics.opt-in.modal.title; the
 * values go to i18n as one list.
 */
const text = (name: string, ...values: string[]) => i18n.get(`analytics.opt-in.modal.${name}`, values);

export interface AnalyticsConsentContentProps {
  legalDocuments?: LegalDocument[];
}

export function AnalyticsConsentContent({ legalDocuments = [] }: AnalyticsConsentContentProps): ReactNode {
  return (
    <div className="confirm-content">
      <h1>{text("title")}</h1>
      <p>{text("paragraph1")}</p>
      <p>{text("paragraph2")}</p>
      <p css={{ font: font.bodyStrong, color: color.text }}>{text("agree.text")}</p>
      {legalDocuments.length > 0 && <Documents documents={legalDocuments} />}
      <p css={{ font: font.small, textAlign: "center" }}>{text("reminder")}</p>
    </div>
  );
}

/**
 * The list stays in the page while closed, so `aria-controls` keeps its target and the height can
 * move between 0 and 100. As it is then merely cut to no height, `inert` keeps its buttons out of
 * reach of the keyboard.
 */
function Documents({ documents }: { documents: LegalDocument[] }): ReactNode {
  const [isOpen, setOpen] = useState(false);
  const id = useId();
  return (
    <div css={accordionStyle}>
      <button type="button" aria-expanded={isOpen} aria-controls={id} onClick={() => setOpen(!isOpen)}>
        {text("accordion.button")}
        <Icon name="down" css={{ transform: isOpen ? "rotate(180deg)" : undefined }} />
      </button>
      <ul
        id={id}
        data-testid="analytics-opt-in-modal-accordion-panel"
        inert={!isOpen}
        css={{ maxHeight: isOpen ? 100 : 0 }}
      >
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
  // Without a text for the reader, the empty title still gives a button and a dialog, where
  // reading `content.title` of nothing would throw.
  const content = i18n.getContent(document.localization) ?? { title: "" };
  return (
    <button type="button" onClick={() => new LegalDocumentDialog(content)}>
      <Icon name="file" />
      {text("document", plainText(content.title))}
    </button>
  );
}

/**
 * The heights belong together: an open list is 100 high at most and a row at least 40, so 100 / 40
 * = 2.5 rows show. Whoever changes one has to change the other. `& button` also meets the button
 * that opens the list; `& > button` is just as specific and overrides it by coming later, with 52
 * for 40 and the text colour for the accent.
 */
const accordionStyle = {
  margin: `${space[5]} 0`,
  borderBlock: `1px solid ${color.hairline}`,
  "& button": {
    display: "flex",
    alignItems: "center",
    gap: space[2],
    width: "100%",
    // The third one shows half, so that people see that there are more.
    minHeight: 40,
    borderRadius: radius.small,
    color: color.accent,
  },
  "& > button": {
    justifyContent: "space-between",
    minHeight: 52,
    font: font.smallStrong,
    color: color.text,
    "& .yq-icon": { transition: `transform ${motion.medium}` },
  },
  "& ul": { overflow: "auto", transition: "max-height 0.3s" },
};
