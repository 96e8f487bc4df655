/** Stands where a search has found nothing, or where it has failed: the two must not be mistaken for each other. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { encodeHTML, sanitize } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { EmptyState } from "../../ui-kit/layout/EmptyState";

/** `term` is plain text. */
export function NoSearchResults({ term }: { term: string }): ReactNode {
  const t = useTranslate();
  const write = (text: string) => <Html as="span" html={sanitize(text, "formatOnly")} />;
  return (
    <EmptyState
      icon="search"
      title={write(t("search.not-found-title"))}
      text={write(t("search.not-found-subtitle", encodeHTML(term)))}
    />
  );
}

export function SearchFailed({ onRetry }: { onRetry: () => void }): ReactNode {
  const t = useTranslate();
  return (
    <EmptyState icon="connectionLost" title={t("search.failed-title")} text={t("search.failed-subtitle")}>
      <button type="button" className="button" onClick={onRetry}>
        {t("search.retry")}
      </button>
    </EmptyState>
  );
}
