/** The header of component pages. */
import type { ReactNode } from "react";

export interface KitHeaderProps {
  title?: ReactNode;
  left?: ReactNode;
  right?: ReactNode;
  /** The page is an overlay: it is closed with the back button instead of leading to the navigation. */
  asOverlay?: boolean;
  /** Shows that there is something new behind the button of the navigation. */
  hasUnreads?: boolean;
  /** null: no back button. Left out, it closes the overlay. */
  onBack?: ((event: Event) => unknown) | null;
  backLabel?: string;
  onOpenSidebar?: (event: Event) => unknown;
  onOpenMenu?: (event: Event) => unknown;
  children?: ReactNode;
}

export function KitHeader({ title }: KitHeaderProps): ReactNode {
  return <div className="header-container">{title}</div>;
}

export const ComponentPageHeader = KitHeader;
