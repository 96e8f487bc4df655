/**
 * The modal dialog of every screen. It opens on construction, is listed in `yq._dialogs` while it is open, and
 * on wide screens stands in the browser history, so that a step back closes it.
 */
import { navigationMgr } from "../../core/page/navigationMgr";
import { razo } from "../../core/razo";
import { yq } from "../../core/yq";
import { defaultOnError } from "../errors/defaultOnError";
import { AccessibilityHelper, type FocusTrap } from "../focus/AccessibilityHelper";
import "../icons/injectIconFont";
import { Spinner } from "../spinner/Spinner";
import { resetStatusBarStyle, setStatusBarStyle } from "../theme/statusBar";
import { centerDialogs } from "./centerDialogs";
import "./dialog.css";
import { createDialogElement, createItem, toContentNode } from "./dialogElement";
import { enterHistory, leaveHistory } from "./dialogHistory";
import { catchSecondClick, ignoreSecondClick } from "./doubleClick";
import type { DialogCancelHandler, DialogItem, DialogOkHandler, DialogOptions } from "./DialogOptions";
import { lockScroll, unlockScroll } from "./scrollLock";

let openedDialogs = 0;

export class Dialog {
  /** The root element; holds ".dialog-inner", the heading "h3", ".ma-list" and ".ok-button". */
  widget: HTMLElement;
  options: DialogOptions;
  /** Texts, as numbers would be sorted before the dialogs that opened earlier. */
  #key = `d${++openedDialogs}`;
  #onOk?: DialogOkHandler;
  #onCancel?: DialogCancelHandler;
  #path?: string;
  #trap?: FocusTrap;
  #heirs = heirsOf(document.activeElement);
  #sizes = new ResizeObserver(() => this.recalcPos());
  #okText = "";
  #isAsking = false;
  #lastClick?: MouseEvent;

  constructor(options: DialogOptions, onOk?: DialogOkHandler, onCancel?: DialogCancelHandler) {
    this.options = options;
    this.#onOk = onOk;
    this.#onCancel = onCancel;
    this.widget = createDialogElement(options, this.#handlers, `dialog-${this.#key}`);
    this.#fill();
    this.#listen();
    this.#open();
  }

  #handlers = {
    ok: (event: Event, item?: DialogItem) => this.#confirm(event, item),
    cancel: (event: Event) => this.#askFirst(() => this.#dismiss(event)),
  };

  hide(): void {
    if (!this.#isOpen) return;
    delete yq._dialogs[this.#key];
    leaveHistory();
    this.#returnFocus();
    this.#sizes.disconnect();
    window.removeEventListener("beforeunload", this.#askBeforeUnload);
    document.removeEventListener("keydown", this.#hearLostKey);
    unlockScroll();
    if (this.#lastClick) catchSecondClick(this.#lastClick);
    if (liesBelowClock(this.widget)) resetStatusBarStyle();
    if (this.options.noAnimations) this.widget.remove();
    else {
      // Only its picture is left.
      this.widget.inert = true;
      this.widget.setAttribute("aria-hidden", "true");
      this.widget.classList.add("closing");
      setTimeout(() => this.widget.remove(), 200);
    }
    this.options.onHide?.();
  }

  /**
   * Closes as if the user had cancelled. The cancel handler keeps the dialog open by answering false, to ask
   * about unsaved changes, say.
   */
  cancel(): void {
    const { preventHide, noAnimations } = this.options;
    if (!this.#isOpen || (preventHide && !noAnimations)) return;
    if (this.#onCancel?.() !== false) this.hide();
  }

  /** For a step back, which may be a slip. */
  leave(): void {
    this.#askFirst(() => this.cancel());
  }

  /** Acts as a press on OK. */
  _positive(): void {
    this.#okButton?.click();
  }

  /** Places the dialog again after its content changed. */
  recalcPos(): void {
    centerDialogs([this]);
  }

  /** Replaces the items of a "select" dialog. */
  renderListItems(items: DialogItem[]): void {
    this.widget
      .querySelector(".ma-list")
      ?.replaceChildren(...items.map((item) => createItem(item, this.#handlers)));
    this.recalcPos();
    this.#focusArrived();
  }

  disableOkButton(): void {
    this.#okButton?.setAttribute("disabled", "disabled");
  }

  enableOkButton(): void {
    this.#okButton?.removeAttribute("disabled");
  }

  /** While loading the button cannot be pressed and shows the text, or keeps its own. */
  okButtonLoading(loading: boolean, text?: string | null): void {
    const button = this.#okButton;
    if (!button || loading === (button.getAttribute("aria-busy") === "true")) return;
    if (loading) {
      this.#okText = button.textContent ?? "";
      button.setAttribute("aria-busy", "true");
      button.textContent = text ?? this.#okText;
      this.disableOkButton();
    } else {
      button.removeAttribute("aria-busy");
      button.textContent = this.#okText;
      this.enableOkButton();
    }
  }

  trapFocus(): void {
    this.#trap ??= AccessibilityHelper.trapFocus(this.widget.querySelector(".dialog-inner") as HTMLElement);
  }

  untrapFocus(): void {
    AccessibilityHelper.untrapFocus(this.#trap);
    this.#trap = undefined;
  }

  /** The path that stands for this dialog in the browser history, when it has one. */
  getDialogPath(): string | undefined {
    return this.#path;
  }

  get #isOpen(): boolean {
    return this.#key in yq._dialogs;
  }

  get #okButton(): HTMLElement | null {
    return this.widget.querySelector<HTMLElement>(".ok-button");
  }

  #fill(): void {
    const { content, items } = this.options;
    const place = this.widget.querySelector(".dialog-content") as HTMLElement;
    if (items) this.renderListItems(items);
    if (!(content instanceof Promise)) {
      place.replaceChildren(toContentNode(content));
      return;
    }
    const spinner = new Spinner({ parent: place });
    content.then(
      (loaded) => {
        spinner.hide();
        place.replaceChildren(toContentNode(loaded));
        this.#focusArrived();
      },
      (error: unknown) => {
        this.hide();
        defaultOnError(error);
      },
    );
  }

  #listen(): void {
    ignoreSecondClick(this.widget);
    this.widget.addEventListener("click", (event) => (this.#lastClick = event), true);
    let pressedBeside = false;
    this.widget.addEventListener("pointerdown", (event) => {
      pressedBeside = event.target === this.widget;
    });
    this.widget.addEventListener("click", (event) => {
      if (pressedBeside && event.target === this.widget && this.#closesBeside()) this.#dismiss(event);
    });
    this.widget.addEventListener("keydown", this.#leaveByEscape);
    this.widget.addEventListener("keydown", (event) => this.#confirmByEnter(event));
  }

  /** In a field, as in a form. Those of a form, or with a use for the key, are left to it. */
  #confirmByEnter(event: KeyboardEvent): void {
    const { target, key, isComposing, defaultPrevented } = event;
    const isField = target instanceof HTMLInputElement && /^(text|url)$/.test(target.type) && !target.form;
    if (!isField || key !== "Enter" || isComposing || defaultPrevented) return;
    if (this.options.submitByButton || this.options.okButtonClass?.includes("negative")) return;
    // The key would also press the button to which the focus returns.
    event.preventDefault();
    this._positive();
  }

  #leaveByEscape = (event: KeyboardEvent): void => {
    // An input method has its own use for the key.
    if (event.key !== "Escape" || event.isComposing) return;
    if (event.defaultPrevented || this.options.preventHide) return;
    event.stopPropagation();
    this.#askFirst(() => this.#dismiss(event));
  };

  /** A pressed control that went away takes the focus with it, and the keys reach the page instead. */
  #hearLostKey = (event: KeyboardEvent): void => {
    const newest = Object.values(yq._dialogs).at(-1);
    if (event.target === document.body && newest === this) this.#leaveByEscape(event);
  };

  /** Content that would be lost with the dialog says so by this attribute. */
  get hasUnsaved(): boolean {
    return this.widget.querySelector("[data-unsaved]") !== null;
  }

  #askBeforeUnload = (event: Event): void => {
    if (this.hasUnsaved) event.preventDefault();
  };

  #askFirst(leave: () => void): void {
    const navigation = navigationMgr();
    if (this.#isAsking) return;
    if (!navigation || !this.hasUnsaved) {
      leave();
      return;
    }
    // A step back has taken the dialog out of the address.
    if (this.#path && !window.location.pathname.startsWith(this.#path)) navigation.goTo(this.#path);
    this.#isAsking = true;
    const answer = (action?: () => void) => () => {
      this.#isAsking = false;
      if (this.#isOpen) action?.();
    };
    void navigation.confirmChangeDiscard(answer(leave), answer());
  }

  /** A slip beside the dialog must not throw away what was typed. */
  #closesBeside(): boolean {
    const { preventHide, submitByButton } = this.options;
    const holdsForm = this.widget.querySelector("input, textarea, [contenteditable], iframe") !== null;
    return !preventHide && !submitByButton && !holdsForm;
  }

  #open(): void {
    yq._dialogs[this.#key] = this;
    window.addEventListener("beforeunload", this.#askBeforeUnload);
    document.addEventListener("keydown", this.#hearLostKey);
    lockScroll();
    document.body.append(this.widget);
    if (liesBelowClock(this.widget)) setStatusBarStyle("default");
    this.#sizes.observe(this.widget);
    this.#sizes.observe(this.widget.firstElementChild as Element);
    this.recalcPos();
    this.#path = enterHistory(this.options.type ?? "alert");
    this.trapFocus();
    this.#focus();
  }

  /** A field to fill in comes first, then the harmless answer; the dialog itself while they are on their way. */
  #focus(): void {
    const { okButtonClass = "", submitByButton, preventFocus } = this.options;
    const isLoading = this.widget.querySelector(".dialog-content > .spinner, .ma-list-item.loading") !== null;
    const answer = okButtonClass.includes("negative") || submitByButton ? ".cancel-button" : ".ok-button";
    const controls = [".dialog-content :is(input, textarea)", answer, "button, a[href]"];
    const selectors = isLoading || preventFocus ? [".dialog-inner"] : controls;
    focusQuietly(selectors.map((selector) => this.widget.querySelector(selector)).find(Boolean));
  }

  /** Unless the user has gone on meanwhile. */
  #focusArrived(): void {
    if (document.activeElement === this.widget.firstElementChild) this.#focus();
  }

  /** Back to where it came from or, if that has gone, to what follows it, unless a newer layer has taken it. */
  #returnFocus(): void {
    const { activeElement, body } = document;
    const hasFocus = activeElement === body || this.widget.contains(activeElement);
    this.untrapFocus();
    if (hasFocus) focusQuietly(this.#heirs.find((element) => element.isConnected));
  }

  #confirm(event: Event, item?: DialogItem): void {
    const answers = [item?.onclick?.(event), this.#onOk?.(event, item?.id)];
    if (answers.includes(false)) event.preventDefault();
    if (this.options.autoHide !== false) this.hide();
  }

  /** The user wants out. With `autoHide` false the cancel handler decides. */
  #dismiss(event: Event): void {
    const keepsOpen =
      this.#onCancel?.(event) === false || (this.options.autoHide === false && this.#onCancel);
    if (!keepsOpen) this.hide();
  }
}

/** Bright up to the upper edge of a phone, where the device writes for the app's header otherwise. */
const liesBelowClock = (widget: Element) => widget.matches(".mobile :is(.full-cover, .crop-view)");

/** An element, and all that can have the focus after it. */
function heirsOf(element: Element | null): Element[] {
  const all = Array.from(document.querySelectorAll("a[href], button, input, textarea, [tabindex]"));
  const index = element ? all.indexOf(element) : -1;
  return index < 0 ? [] : all.slice(index);
}

/** Without scrolling: a long text is read from its beginning, not from its buttons. */
function focusQuietly(element: Element | null | undefined): void {
  if (!element?.isConnected) return;
  // Whoever was writing in a text editor goes on there, with a mouse, too.
  if (!AccessibilityHelper.accessibilityModeEnabled && element.nodeName !== "IFRAME") return;
  (element as HTMLElement).focus({ preventScroll: true });
}

razo.setModule("yq.ui.widget.Dialog", Dialog);
