/** How an overlay comes and goes: its widget's classes name the motion, the style sheet draws it. */
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page, PageDrawer } from "../../core/page/Page";
import { yq } from "../../core/yq";
import { afterTransition } from "../drawer/afterTransition";

export type OverlayMotion = "slide-right" | "slide-bottom" | "scale" | "none";

export function isShownAsOverlay({ widget }: Page): boolean {
  return widget?.classList.contains("overlay") ?? false;
}

export function overlayMotion({ classList }: HTMLElement): OverlayMotion {
  if (classList.contains("skip-transition")) return "none";
  const motions = ["slide-right", "slide-bottom", "scale"] as const;
  return motions.find((name) => classList.contains(name)) ?? "none";
}

export function openOverlay(page: Page, widget: HTMLElement, motion: OverlayMotion, done: () => void): void {
  const finish = () => {
    if (motion !== "none") widget.classList.add("after-show-overlay");
    done();
  };
  if (motion === "slide-right") {
    void slide(page, widget, "open").then(finish);
    return;
  }
  // Takes up the starting place, from which the motion then begins.
  widget.getBoundingClientRect();
  widget.classList.add("show-overlay");
  if (motion === "none") finish();
  else afterTransition(widget, finish);
}

export function closeOverlay(page: Page, widget: HTMLElement, motion: OverlayMotion, done: () => void): void {
  if (motion === "none") done();
  else if (motion === "slide-right") void slide(page, widget, "close").then(done);
  else {
    if (yq.platform === "android") widget.classList.add("overlay-hiding");
    widget.classList.remove("show-overlay");
    afterTransition(widget, done);
  }
}

/** Makes the widget an ordinary element again. */
export function endOverlay(page: Page, widget: HTMLElement): void {
  widget.classList.remove("overlay", "show-overlay", "after-show-overlay", "overlay-hiding");
  page.drawer?.dispose();
  page.drawer = null;
}

/** The sidebar has brought the code by then. Without it the overlay comes and goes at once. */
async function slide(page: Page, widget: HTMLElement, way: "open" | "close"): Promise<void> {
  const drawer = await drawerOf(page, widget).catch(() => undefined);
  const motion = drawer?.[way]();
  if (way === "open") widget.classList.add("show-overlay");
  await motion;
}

/** A sliding overlay can be swiped away to the right; the page itself decides whether it closes. */
async function drawerOf(page: Page, widget: HTMLElement): Promise<PageDrawer> {
  const { SwipeDrawer } = await import("../drawer/SwipeDrawer");
  if (page.drawer) return page.drawer;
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
