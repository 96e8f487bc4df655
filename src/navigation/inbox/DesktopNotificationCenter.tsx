/** The bell in the header of large screens, and the inbox that it opens below itself. */
import type { ReactNode } from "react";

export function DesktopNotificationCenter(): ReactNode {
  return null;
}
