/** An area whose images open full screen, where people swipe from one to the next. */
import type { ReactNode } from "react";

export function FullscreenPreviewWrapper({ children }: { children?: ReactNode }): ReactNode {
  return children ? <div className="fullscreen-preview-wrapper">{children}</div> : null;
}
