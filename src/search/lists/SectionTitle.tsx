/** The title of a list with the number of its hits, and what belongs to it at the end of the line. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { countedText, formatNumber } from "../../core/i18n/numbers";
import "./section-title.css";

export interface SectionTitleProps {
  title: string;
  total: number;
  /** How many are shown, where that is not all about it. */
  shown?: number;
  children?: ReactNode;
}

export function SectionTitle({ title, total, shown, children }: SectionTitleProps): ReactNode {
  const t = useTranslate();
  return (
    <div className="search-section-title">
      <h2>
        {title}{" "}
        <small>
          {shown === undefined
            ? countedText("search.result", total)
            : t("pagination.showing", formatNumber(shown), formatNumber(total))}
        </small>
      </h2>
      {children}
    </div>
  );
}
