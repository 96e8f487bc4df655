/** A setting that is on or off. All of its row can be pressed. */
import type { ReactNode } from "react";
import { Switch } from "../ui-kit/switch/Switch";

export interface SwitchRowProps {
  className?: string;
  /** An icon. */
  start?: ReactNode;
  title: string;
  text?: string;
  /** What screen readers say. Default: the title. */
  label?: string;
  status: boolean;
  onToggle: (status: boolean) => void;
}

export function SwitchRow({
  className = "",
  start,
  title,
  text,
  label = title,
  status,
  onToggle,
}: SwitchRowProps): ReactNode {
  return (
    <li>
      {/* oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions -- the switch in it takes the keys */}
      <div
        className={`list-row with-switch ${className}`}
        onClick={({ target }) => {
          if (!(target as Element).closest(".switch")) onToggle(!status);
        }}
      >
        {start}
        <span className="list-row-text">
          {title}
          {text && <small>{text}</small>}
        </span>
        <Switch updateViaProps {...{ status, label, onToggle }} />
      </div>
    </li>
  );
}
