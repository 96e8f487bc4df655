/** How much was found, and for what. Screen readers hear it when it changes. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";

export interface ResultsHeaderProps {
  /** Absent while nobody knows. */
  total?: number;
  term: string;
  className?: string;
}

export function ResultsHeader({ total, term, className }: ResultsHeaderProps): ReactNode {
  const t = useTranslate();
  const headline = total === 1 ? "searchResult.headline.single" : "searchResult.headline";
  return (
    <p className={className} role="status">
      {total !== undefined && (
        <>
          {t(headline, total)} <strong>{term.charAt(0).toUpperCase() + term.slice(1)}</strong>
        </>
      )}
    </p>
  );
}
