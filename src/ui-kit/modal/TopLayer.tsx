/** Shows its content above the page, wherever the component itself is rendered. */
import type { ReactNode } from "react";
import { createPortal } from "react-dom";

export function TopLayer({ children }: { children?: ReactNode }): ReactNode {
  return createPortal(children, document.body);
}
