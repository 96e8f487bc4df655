/** One button of the bar below a post. A switch shows its new state at once, while the server is still asked. */
import type { MouseEvent, ReactNode } from "react";
import { Icon } from "../../../ui-kit/icons/Icon";
import type { IconName } from "../../../ui-kit/icons/IconName";
import "./social.css";

export interface SocialButtonProps {
  className: string;
  icon: IconName;
  label: string;
  onClick: (event: MouseEvent) => unknown;
  /** Takes no further press until the one before is done. */
  loading?: boolean;
  switch?: boolean;
  checked?: boolean;
  /** false: the icon alone. */
  showLabel?: boolean;
}

export function SocialButton(props: SocialButtonProps): ReactNode {
  const { className, icon, label, onClick, loading, checked, showLabel = true } = props;
  const role = props.switch ? { role: "switch", "aria-checked": checked === true } : {};
  return (
    <button
      type="button"
      className={`social-button light no-styles ${className}`}
      aria-label={showLabel ? undefined : label}
      // Not `disabled`, which would take the focus away from those who move by keyboard.
      aria-disabled={loading}
      onClick={(event) => !loading && onClick(event)}
      {...role}
    >
      <Icon name={icon} />
      {showLabel && <span className="description">{label}</span>}
    </button>
  );
}
