/** A number at the corner of a control: how much is chosen there. */
import type { ReactNode } from "react";
import "./filters.css";

export function CountBadge({ amount, children }: { amount: number; children?: ReactNode }): ReactNode {
  return (
    <span className="count-badge">
      {children}
      {amount > 0 && <span className="badge">{amount}</span>}
    </span>
  );
}
