/** Leads back from a page of the kit. */
import { useTranslate } from "../../core/adapters/i18n";
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { Icon } from "../icons/Icon";
import "./header.css";

export interface BackButtonProps {
  /** Visible beside the arrow. */
  label?: string;
  /**
   * Gets the browser's native event, not React's wrapper, and what it returns is dropped.
   */
  onClick: (event: Event) => unknown;
}

/**
 * Without a label the arrow stands alone, so the translated "back" serves as the name that screen
 * readers tell.
 */
export function BackButton({ label, onClick }: BackButtonProps): ReactNode {
  const t = useTranslate();
  return (
    <button
      type="button"
      className="back"
      aria-label={label ?? t("back")}
      onClick={(event) => void onClick(event.nativeEvent)}
    >
      <Icon name={App.isAndroid ? "backAndroid" : "backIos"} />
      {label && <span className="back-text">{label}</span>}
    </button>
  );
}
