/*
 * Draws the common frame of a settings box, a translated heading above its content, and the
 * two-line button used in such boxes. Both take text keys instead of finished texts and translate
 * them themselves.
 */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";

interface ToolbarActionProps {
  /** Of a title and a description. */
  textKey: string;
  className: string;
  onClick: () => void;
}

/**
 * The key is only a stem: ".title" and ".description" are added to it, so both texts must exist.
 */
export function ToolbarAction({ textKey, className, onClick }: ToolbarActionProps): ReactNode {
  const t = useTranslate();
  return (
    <button type="button" className={`light ${className}`} onClick={onClick}>
      {t(`${textKey}.title`)}
      <small>{t(`${textKey}.description`)}</small>
    </button>
  );
}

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
