/** A row of icon buttons. */
import type { ReactNode } from "react";

export interface IconButtonBarProps {
  /**
   * The ariaLabel is also the tooltip and the React key, so it must differ between the buttons of
   * one bar. The label is only seen, not read out.
   */
  buttons: { label?: string; icon: ReactNode; ariaLabel: string; onClick: () => void }[];
  showSeparators?: boolean;
  className?: string;
}

/**
 * The detail of a click counts quick repeats: 1 runs the action, 2 and more do not. A press of a
 * key gives 0 and runs it too.
 */
export function IconButtonBar({ buttons, showSeparators, className = "" }: IconButtonBarProps): ReactNode {
  return (
    <div className={`icon-button-bar ${showSeparators ? "separated" : ""} ${className}`}>
      {buttons.map(({ label, icon, ariaLabel, onClick }) => (
        <button
          key={ariaLabel}
          type="button"
          aria-label={ariaLabel}
          title={ariaLabel}
          // Who clicks twice wants one.
          onClick={({ detail }) => detail > 1 || onClick()}
        >
          {icon}
          {label && <span aria-hidden>{label}</span>}
        </button>
      ))}
    </div>
  );
}
