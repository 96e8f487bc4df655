/** "(12 results)", beside the title of a section. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";

export function ResultCount({ total }: { total: number }): ReactNode {
  const t = useTranslate();
  return <small>{t(total === 1 ? "search.result.single" : "search.result", total)}</small>;
}
