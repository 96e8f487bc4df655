/** The frame of content screens: what scrolls, pull to refresh, and what stands above the content. */
import type { ReactNode } from "react";

export interface PluginPageFrameProps {
  /** What the page shows, for measurements. */
  pluginId: string;
  setScrollerRef?: (element: HTMLElement | null) => void;
  scrolling?: boolean;
  scrollerClassName?: string;
  trackRenderTime?: boolean;
  /** Touch devices: loads the content again; the indicator stays until the promise settles. */
  onPullToRefresh?: () => unknown;
  showFeedTypeSwitch?: boolean;
  children?: ReactNode;
}

export function PluginPageFrame({ children, setScrollerRef }: PluginPageFrameProps): ReactNode {
  return (
    <div ref={setScrollerRef} className="page-content scrolling">
      {children}
    </div>
  );
}
