/** Stands where there is nothing to show: what would be here, and what one can do. */
import type { ReactNode } from "react";
import { Icon } from "../icons/Icon";
import type { IconName } from "../icons/IconName";
import "./layout.css";

export interface EmptyStateProps {
  icon?: IconName;
  title?: ReactNode;
  text?: ReactNode;
  className?: string;
  /** The way on, if there is one: a button or a link. */
  children?: ReactNode;
}

export function EmptyState({ icon, title, text, className = "", children }: EmptyStateProps): ReactNode {
  return (
    <div className={`empty-state ${className}`.trim()}>
      {icon && <Icon name={icon} />}
      {title && <h2>{title}</h2>}
      {text && <p>{text}</p>}
      {children}
    </div>
  );
}
