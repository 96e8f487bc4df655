/** Leads back from a page of the kit. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { Icon } from "../icons/Icon";
import "./header.css";

export interface BackButtonProps {
  /** Visible beside the arrow. */
  label?: string;
  onClick: (event: Event) => unknown;
}

export function BackButton({ label, onClick }: BackButtonProps): ReactNode {
  return (
    <button
      type="button"
      className="back"
      aria-label={label ?? i18n.get("back")}
      onClick={(event) => void onClick(event.nativeEvent)}
    >
      <Icon name={App.isAndroid ? "backAndroid" : "backIos"} />
      {label && <span className="back-text">{label}</span>}
    </button>
  );
}
