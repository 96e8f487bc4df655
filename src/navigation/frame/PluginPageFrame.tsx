/** The frame of content screens: what scrolls, pull to refresh, and what stands above the content. */
import {
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { App } from "../../core/config/App";
import type { Page } from "../../core/page/Page";
import { PerformanceTracker } from "../../core/reporting/PerformanceTracker";
import { handleContentLinkClick } from "../links/handleContentLinkClick";
import { PageContext } from "../page-host/PageContext";
import { attachPullToRefresh, disposePullToRefresh } from "../stack/pullToRefresh";
import { PublicLoginHint } from "./PublicLoginHint";

export interface PluginPageFrameProps {
  /** What the page shows, for measurements. */
  pluginId: string;
  /** Receives the scrolling element before the page is shown, and null when it goes. */
  setScrollerRef?: (element: HTMLElement | null) => void;
  /** Whether the content scrolls inside the page instead of the window. Default: on phones. */
  scrolling?: boolean;
  scrollerClassName?: string;
  trackRenderTime?: boolean;
  /** Touch devices: loads the content again; the indicator stays until the promise settles. */
  onPullToRefresh?: () => unknown;
  /** Stands above the content and scrolls with it. */
  above?: ReactNode;
  children?: ReactNode;
}

export function PluginPageFrame(props: PluginPageFrameProps): ReactNode {
  const { pluginId, setScrollerRef, scrolling = App.isMobile, scrollerClassName, children } = props;
  const scroller = useRef<HTMLDivElement>(null);
  const handOver = useEffectEvent((element: HTMLElement | null) => setScrollerRef?.(element));
  useLayoutEffect(() => {
    handOver(scroller.current);
    return () => handOver(null);
  }, []);
  useRenderTime(pluginId, props.trackRenderTime);
  usePullToRefresh(scroller, props.onPullToRefresh);
  const classes = ["page-content", scrolling && "scrolling", scrollerClassName];
  return (
    <div
      ref={scroller}
      className={classes.filter(Boolean).join(" ")}
      // A text without links is scrolled by keyboard once its frame has the focus.
      tabIndex={scrolling ? 0 : undefined}
      // Files, and what plugins link to, have no handlers of their own.
      onClick={handleContentLinkClick}
    >
      {props.above}
      <PublicLoginHint />
      {children}
    </div>
  );
}

/** From the first render to the paint that follows it. */
function useRenderTime(pluginId: string, isTracked = false): void {
  const [measurement] = useState(() => (isTracked ? PerformanceTracker.start("render_page") : undefined));
  useEffect(() => {
    // Ending it again does nothing.
    if (measurement) PerformanceTracker.finishPaint(measurement, { pluginId });
  }, [measurement, pluginId]);
}

function usePullToRefresh(scroller: RefObject<HTMLElement | null>, onPull?: () => unknown): void {
  const isOffered = Boolean(onPull);
  const page = use(PageContext);
  const callback = useEffectEvent((isPulled?: boolean) => {
    if (isPulled) page.onPull?.();
    return onPull?.();
  });
  const tellPage = useEffectEvent((control: Page["pullToRefresh"]) =>
    page.setPageProperty("pullToRefresh", control),
  );
  useEffect(() => {
    if (!isOffered) return undefined;
    const frame: Partial<Page> = { content: scroller.current, refreshOnPull: callback };
    let isShown = true;
    void attachPullToRefresh(frame, () => isShown).then(() => {
      if (isShown) tellPage(frame.pullToRefresh);
    });
    return () => {
      isShown = false;
      tellPage(null);
      disposePullToRefresh(frame);
    };
  }, [scroller, isOffered]);
}
