/** Keeps keyboard focus and screen readers with the view on top. */
import { App } from "../../core/config/App";
import type { Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";

/**
 * The element marked last, kept so that a later call can take the marks off it: an id may stand
 * only once in a document.
 */
let landmark: Element | undefined;

/** The one main area of the document, which skip links lead to. */
export function markLandmark(page: Page): void {
  const element = page.scroller ?? page.widget;
  if (!element || !authMgr.isClient()) return;
  if (landmark !== element) {
    landmark?.removeAttribute("id");
    landmark?.removeAttribute("role");
  }
  landmark = element;
  element.id = "content";
  element.setAttribute("role", "main");
  element.setAttribute("tabindex", "0");
}

/**
 * Takes everything below the top view out of reach: `inert` stops focus and clicks in the
 * container, `hidden` removes the widgets of the overlays passed in. `showToReaders` undoes this
 * for one element at a time, so each needs its own call.
 */
export function hideFromReaders(pageContainer: HTMLElement, overlays: Page[]): void {
  if (!AccessibilityHelper.accessibilityModeEnabled) return;
  pageContainer.setAttribute("aria-hidden", "true");
  pageContainer.inert = true;
  for (const { widget } of overlays) {
    widget?.setAttribute("aria-hidden", "true");
    widget?.setAttribute("hidden", "true");
  }
}

export function showToReaders(element: HTMLElement): void {
  if (!AccessibilityHelper.accessibilityModeEnabled) return;
  element.removeAttribute("aria-hidden");
  element.removeAttribute("hidden");
  element.inert = false;
}

/** Moves the focus to a page or overlay that has just been shown. */
export function focusPage(page: Page, hasOverlay: boolean, closeSidebarToReaders: () => void): void {
  if (!AccessibilityHelper.accessibilityModeEnabled) return;
  closeSidebarToReaders();
  // Somebody may have begun to write in it while it came in.
  const isInUse = page.widget !== document.activeElement && page.widget?.contains(document.activeElement);
  if (page.scrollToComments || isInUse) return;
  if (page.setFocus) {
    page.setFocus();
    scrollToTop(page);
    return;
  }
  const { elementToFocus, scroller, content, widget } = page;
  // The first that exists wins. A page with a scroller and a widget but no `elementToFocus` gets
  // the focus on its scroller, on iOS on its widget.
  const candidates = App.isIOS
    ? [elementToFocus, widget, content, scroller]
    : [elementToFocus, scroller, content, widget];
  const target = candidates.find(Boolean);
  // On iOS only an overlay takes the focus; a plain page is at most scrolled.
  if (target && (!App.isIOS || hasOverlay)) {
    // A value of -1 lets a script focus the element without adding a tab stop. The "0" from
    // `markLandmark` stays.
    if (!target.hasAttribute("tabindex")) target.setAttribute("tabindex", "-1");
    if (AccessibilityHelper.attemptFocus(target)) scrollToTop(page);
    else target.focus();
  }
  if (!elementToFocus) scrollToTop(page);
}

/**
 * Depending on the layout either the inner scroller or the document scrolls, so all are reset.
 */
function scrollToTop({ widget }: Page): void {
  const scroller = widget?.querySelector(".scroller");
  for (const element of [scroller, document.documentElement, document.body]) {
    if (element) element.scrollTop = 0;
  }
}
