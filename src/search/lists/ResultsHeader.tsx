/** How much was found, and for what. Screen readers hear it when it changes. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import "./results-header.css";

export interface ResultsHeaderProps {
  /** Absent while nobody knows. */
  total?: number;
  term: string;
  /** Only for screen readers. */
  isHidden?: boolean;
}

export function ResultsHeader({ total, term, isHidden }: ResultsHeaderProps): ReactNode {
  const t = useTranslate();
  const headline = total === 1 ? "searchResult.headline.single" : "searchResult.headline";
  return (
    <p className={`search-headline ${isHidden ? "is-hidden" : ""}`} role="status">
      {total !== undefined && (
        <>
          {t(headline, total)} <strong>{term.charAt(0).toUpperCase() + term.slice(1)}</strong>
        </>
      )}
    </p>
  );
}
