/** How much was found, and for what. Screen readers hear it when it changes. */
import type { ReactNode } from "react";
import { i18n } from "../../core/i18n/i18n";
import { capitalize } from "../../core/i18n/languages";
import { countedText } from "../../core/i18n/numbers";
import "./results-header.css";

export interface ResultsHeaderProps {
  /** Absent while nobody knows. */
  total?: number;
  term: string;
  /** Only for screen readers. */
  isHidden?: boolean;
}

export function ResultsHeader({ total, term, isHidden }: ResultsHeaderProps): ReactNode {
  return (
    <p className={`search-headline ${isHidden ? "is-hidden" : ""}`} role="status">
      {total !== undefined && (
        <>
          {countedText("searchResult.headline", total)}{" "}
          <strong>{capitalize(term, i18n.getClientTag())}</strong>
        </>
      )}
    </p>
  );
}
