/** Keyboard and screen-reader support: activation by key, focus moves, and layers that keep the focus inside. */
import type { SyntheticEvent } from "react";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";

type AnyEvent = Event | SyntheticEvent;
type KeyEvent = AnyEvent & { key: string; code?: string };

/** Keeps the focus inside an element from `trapFocus` to `untrapFocus`. */
export interface FocusTrap {
  el: HTMLElement;
  lastFocused: Element | null;
  handler: (event: FocusEvent) => void;
}

/** Clicks and key presses inside elements of this class do nothing. */
const preventClicksClass = "prevent-clicks";

const usingMouse = "using-mouse";
const notices = ".growls";
/** What lies above the layer that holds the focus: notices, and the rich-text editor's menus and dialogs. */
const partsAbove = `.tox-silver-sink, ${notices}`;

let movesFocus = false;
let listensGlobally = false;
/** The newest first; only that one listens. */
let traps: FocusTrap[] = [];

/** Plain functions: they are also passed around on their own. */
export const AccessibilityHelper = {
  /** Selector of the element that takes the focus after the next render. */
  focusElementSelector: "",

  /** Off on phones, unless the tenant has switched it on: there, focus moves would open the keyboard. */
  get accessibilityModeEnabled(): boolean {
    return FlagMgr.has(FeatureFlag.ACCESSIBILITY) || !App.isMobile;
  },

  get ignoreFocusChanges(): boolean {
    return movesFocus;
  },

  isKeyboardEvent: (event: AnyEvent): event is KeyEvent => {
    return "key" in event && typeof event.key === "string";
  },

  isTriggerKey: ({ key }: { key: string }): boolean => {
    return ["space", "spacebar", " ", "enter"].includes(key.toLowerCase());
  },

  /** Whether an event activates a control: any click or touch, and of the keys Enter and Space. */
  isTriggerEvent: (event: AnyEvent | null | undefined): boolean => {
    if (!event) return false;
    return !AccessibilityHelper.isKeyboardEvent(event) || AccessibilityHelper.isTriggerKey(event);
  },

  isKeyboardSubmitEvent: (event: AnyEvent): boolean => {
    return AccessibilityHelper.isKeyboardEvent(event) && AccessibilityHelper.isTriggerKey(event);
  },

  isKeyboardNavEvent: (event: { code?: string; key?: string }): boolean => {
    return event.code === "Tab" || event.key === "Tab";
  },

  isFocusable: (element: unknown): element is HTMLElement => {
    if (!(element instanceof HTMLElement)) return false;
    if (element.tabIndex > 0 || (element.tabIndex === 0 && element.hasAttribute("tabindex"))) return true;
    if (element instanceof HTMLAnchorElement) return Boolean(element.href) && element.rel !== "ignore";
    const disabled = element.matches(":disabled, [disabled]");
    if (element.matches("input, [role=input]")) {
      return !disabled && !["hidden", "file"].includes((element as HTMLInputElement).type);
    }
    return (
      !disabled && element.matches("button, select, textarea, [role=button], [role=select], [role=textbox]")
    );
  },

  /** Moves the focus, and answers whether it arrived. */
  attemptFocus: (element: Node | null | undefined): boolean => {
    if (!AccessibilityHelper.isFocusable(element) || !AccessibilityHelper.accessibilityModeEnabled)
      return false;
    movesFocus = true;
    try {
      // Native controls take the focus without it, and with it Tab would pass them by from then on.
      if (element.tabIndex < 0 && !element.getAttribute("tabindex")) element.setAttribute("tabindex", "-1");
      element.focus();
    } finally {
      movesFocus = false;
    }
    return document.activeElement === element;
  },

  /** After a navigation on iOS, where screen readers would else stay on the page before. */
  focusHeader: (element: Node | null | undefined): boolean => {
    if (!element || !App.isIOS || !AccessibilityHelper.accessibilityModeEnabled) return false;
    return AccessibilityHelper.focusFirstDescendant(element);
  },

  focusFirstDescendant: (node: Node): boolean => {
    return Array.from(node.childNodes).some(focusOrDescend(AccessibilityHelper.focusFirstDescendant));
  },

  focusLastDescendant: (node: Node): boolean => {
    return Array.from(node.childNodes)
      .toReversed()
      .some(focusOrDescend(AccessibilityHelper.focusLastDescendant));
  },

  shouldActAsButton: (element: Element): boolean => {
    return ["button", "listitem", "checkbox", "option"].includes(element.getAttribute("role") ?? "");
  },

  /** Called once by the start. */
  setupGlobalListeners: (): void => {
    if (listensGlobally) return;
    document.body.classList.add(usingMouse);
    if (!AccessibilityHelper.accessibilityModeEnabled) return;
    listensGlobally = true;
    document.body.addEventListener("mousedown", () => document.body.classList.add(usingMouse));
    document.addEventListener("keydown", clickByKey);
    document.body.addEventListener("keyup", showFocusRings);
  },

  hideFromScreenreader: (element: Element): void => {
    element.setAttribute("aria-hidden", "true");
    element.setAttribute("tabindex", "-1");
  },

  showToScreenreader: (element: Element, focusable?: boolean): void => {
    element.removeAttribute("aria-hidden");
    if (focusable) element.setAttribute("tabindex", "0");
    else element.removeAttribute("tabindex");
  },

  /** Several layers may be open: the newest one holds the focus. */
  trapFocus: (element: HTMLElement): FocusTrap => {
    const { activeElement } = document;
    const [below] = traps;
    // Browsers do not tell when the focus goes into a frame, such as the text of an editor.
    if (below?.el.contains(activeElement)) below.lastFocused = activeElement;
    const trap: FocusTrap = {
      el: element,
      lastFocused: activeElement,
      handler: (event) => keepInside(trap, event),
    };
    stopListening(traps[0]);
    traps.unshift(trap);
    listen(trap);
    return trap;
  },

  /** Gives the focus back to the layer below. Layers that left the page unnoticed are forgotten. */
  untrapFocus: (trap: FocusTrap | null | undefined): void => {
    if (!trap) return;
    stopListening(trap);
    if (!traps.includes(trap)) return;
    const wasNewest = traps[0] === trap;
    traps = traps.filter((other) => other !== trap && document.body.contains(other.el));
    const [newest] = traps;
    if (!wasNewest || !newest) return;
    listen(newest);
    const target = document.body.contains(newest.lastFocused) ? newest.lastFocused : newest.el;
    (target as HTMLElement | null)?.focus();
  },

  /** Stops an event inside an element that takes no clicks, and answers whether it did. */
  cancelEventIfPrevented: (event: AnyEvent): boolean => {
    if (!(event.target instanceof Element && event.target.closest(`.${preventClicksClass}`))) return false;
    event.stopPropagation();
    event.preventDefault();
    return true;
  },

  restoreFocusElement: (root: ParentNode): void => {
    if (!AccessibilityHelper.focusElementSelector) return;
    root.querySelector<HTMLElement>(AccessibilityHelper.focusElementSelector)?.focus();
    AccessibilityHelper.focusElementSelector = "";
  },
};

const focusOrDescend = (descend: (node: Node) => boolean) => (node: Node) =>
  AccessibilityHelper.attemptFocus(node) || descend(node);

/** Elements that only act as buttons get the click that a real button gives itself. */
function clickByKey(event: KeyboardEvent): void {
  const { target } = event;
  if (event.defaultPrevented || !AccessibilityHelper.isKeyboardSubmitEvent(event)) return;
  if (!(target instanceof HTMLElement) || target instanceof HTMLButtonElement) return;
  if (!AccessibilityHelper.shouldActAsButton(target)) return;
  event.preventDefault();
  target.dispatchEvent(new MouseEvent("click", { bubbles: true, cancelable: true, view: window }));
}

/** Others have a value from the start. */
const typingFields =
  'textarea, input:not([type="checkbox"], [type="radio"], [type="range"], [type="file"], [readonly])';

/** Tab shows the focus rings, except in a field that someone has filled. */
function showFocusRings(event: KeyboardEvent): void {
  if (!AccessibilityHelper.isKeyboardNavEvent(event)) return;
  const field = event.target instanceof Element ? event.target.closest(typingFields) : null;
  document.body.classList.toggle(usingMouse, Boolean((field as HTMLInputElement | null)?.value));
}

function keepInside(trap: FocusTrap, { target, relatedTarget }: FocusEvent): void {
  if (movesFocus || !(target instanceof Element) || target.closest(partsAbove)) return;
  if (trap.el.contains(target)) {
    trap.lastFocused = target;
    return;
  }
  // Some notices lead on, to the sign-in, say: the focus comes by on its way round.
  const above = trap.el.contains(relatedTarget as Node | null) && document.querySelector(notices);
  if (above && AccessibilityHelper.focusFirstDescendant(above)) return;
  AccessibilityHelper.focusFirstDescendant(trap.el);
  // Whoever went backwards from the first element gets to the last one.
  if (document.activeElement === trap.lastFocused) AccessibilityHelper.focusLastDescendant(trap.el);
  trap.lastFocused = document.activeElement;
}

function listen(trap: FocusTrap): void {
  document.addEventListener("focus", trap.handler, true);
}

function stopListening(trap: FocusTrap | undefined): void {
  if (trap) document.removeEventListener("focus", trap.handler, true);
}
