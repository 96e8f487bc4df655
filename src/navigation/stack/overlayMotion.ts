/** How an overlay comes and goes: its widget's classes name the motion, the style sheet draws it. */
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { yq } from "../../core/yq";
import { afterTransition } from "../drawer/afterTransition";
import { SwipeDrawer } from "../drawer/SwipeDrawer";

export type OverlayMotion = "slide-right" | "slide-bottom" | "scale" | "none";

export function overlayMotion({ classList }: HTMLElement): OverlayMotion {
  if (classList.contains("skip-transition")) return "none";
  const motions = ["slide-right", "slide-bottom", "scale"] as const;
  return motions.find((name) => classList.contains(name)) ?? "none";
}

export function openOverlay(page: Page, widget: HTMLElement, motion: OverlayMotion, done: () => void): void {
  // Takes up the starting place, from which the motion then begins.
  widget.getBoundingClientRect();
  widget.classList.add("show-overlay");
  const finish = () => {
    if (motion !== "none") widget.classList.add("after-show-overlay");
    done();
  };
  if (motion === "none") finish();
  else if (motion === "slide-right") void drawerOf(page, widget).open().then(finish);
  else afterTransition(widget, finish);
}

export function closeOverlay(page: Page, widget: HTMLElement, motion: OverlayMotion, done: () => void): void {
  if (motion === "none") done();
  else if (motion === "slide-right") void drawerOf(page, widget).close().then(done);
  else {
    if (yq.platform === "android") widget.classList.add("overlay-hiding");
    widget.classList.remove("show-overlay");
    afterTransition(widget, done);
  }
}

/** Makes the widget an ordinary element again. */
export function endOverlay(page: Page, widget: HTMLElement): void {
  widget.classList.remove("overlay", "show-overlay", "after-show-overlay", "overlay-hiding");
  if (page.drawer instanceof SwipeDrawer) page.drawer.dispose();
  page.drawer = null;
}

/** A sliding overlay can be swiped away to the right; the page itself decides whether it closes. */
function drawerOf(page: Page, widget: HTMLElement): SwipeDrawer {
  if (page.drawer instanceof SwipeDrawer) return page.drawer;
  const drawer = new SwipeDrawer({
    element: widget,
    handle: page.content ?? widget,
    openAt: () => 0,
    closedAt: () => document.documentElement.clientWidth,
    onSwipeAway: () => {
      navigationMgr()?.callOff();
      page._onClose?.();
    },
  });
  if (yq.touch) drawer.enable();
  page.drawer = drawer;
  return drawer;
}
