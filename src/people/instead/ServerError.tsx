/*
 * Tells that the server could not be reached, offers to start anew, and keeps the legal rows
 * within reach below. The `kind` it is given chooses the texts, here and in `Contact`, which
 * offers a mail address, a text with the support link or nothing, as the whitelabel options allow.
 */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { startAnew } from "../../core/session/startAnew";
import { encodeHTML, sanitize } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { EmptyState } from "../../ui-kit/layout/EmptyState";
import { LegalRows } from "../settings/LegalRows";
import { openOutside } from "../../ui-kit/links/openOutside";
import "./instead.css";

export interface ServerErrorProps {
  /**
   * Part of three translation keys: the headline, the text and the subject of the mail. Another
   * kind needs all three.
   */
  kind: "req-abort-bad-connection" | "req-abort-server-down";
}

export function ServerError({ kind }: ServerErrorProps): ReactNode {
  const t = useTranslate();
  return (
    <>
      <EmptyState icon="connectionLost" title={t(`error.page.headline.${kind}`)} text={t(`error.${kind}`)}>
        <Contact kind={kind} />
        <button type="button" className="positive" onClick={() => void startAnew()}>
          {t("error.page.button")}
        </button>
      </EmptyState>
      <ul className="list-rows error-page-legal">
        <LegalRows withHidden />
      </ul>
    </>
  );
}

function Contact({ kind }: ServerErrorProps): ReactNode {
  const t = useTranslate();
  // The mail address goes first. Whether the support page is disabled matters only where the
  // address is.
  if (!App.getWhitelabelOption("disableSupportEmail")) {
    const address = t("support.mailto");
    // Encoded because a bare "&" would end the subject: "A & B" becomes "A%20%26%20B".
    const subject = encodeURIComponent(t(`error.page.contact.subject.${kind}`));
    return (
      <p className="error-page-contact">
        {t("error.page.contact")}{" "}
        <a
          href={`mailto:${address}?subject=${subject}`}
          target="_blank"
          rel="noopener noreferrer"
          onClick={openOutside}
        >
          {address}
        </a>
        .
      </p>
    );
  }
  if (App.getWhitelabelOption("disableSupportPage")) return null;
  // The text is written as HTML, so the link is encoded before it is put in, and the whole is
  // sanitized afterwards.
  const text = t("error.page.contact.no-email", encodeHTML(t("support.link")));
  // Links inside that HTML cannot carry a React handler, so the paragraph hears their clicks as
  // they bubble.
  return <Html as="p" className="error-page-contact" html={sanitize(text)} onClick={openOutside} />;
}
