import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";

/** `title` is a key. */
export function ToolbarBox({ title, children }: { title: string; children: ReactNode }): ReactNode {
  const t = useTranslate();
  return (
    <section className="toolbar-widget">
      <h3>{t(title)}</h3>
      {children}
    </section>
  );
}
