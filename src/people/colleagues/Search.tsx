/** The search box that code from outside puts into its pages. The app's own pages show `SearchInput`. */
import type { FormEvent, MouseEvent, ReactNode } from "react";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { type Hotkey, Hotkeys } from "../../ui-kit/dom/Hotkeys";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { delayedFocus } from "../../ui-kit/focus/inputFocus";
import { Header } from "../../ui-kit/header/Header";
import { IconName } from "../../ui-kit/icons/IconName";
import { resetStatusBarStyle, setStatusBarStyle } from "../../ui-kit/theme/statusBar";
import "./search-box.css";

export interface SearchOptions {
  /** Event of the field that searches. */
  searchEvent?: string;
  /** In a header of its own, with a button that cancels. */
  framed?: boolean;
  /** The framed header has the tenant's colour, as has the status bar already. */
  colored?: boolean;
  /** In place of the app's own texts. */
  i18n?: { placeholder?: string; doSearch?: string; cancel?: string };
  /**
   * Keeps the box open on cancel; cancelFn still runs.
   */
  preventAutoHide?: boolean;
  /**
   * Wraps the field in a form, so that Enter reaches submitFn. The box of the privileged area
   * ignores it.
   */
  renderAsForm?: boolean;
  /** Escape clears the field. */
  useHotkeys?: boolean;
  activeByDefault?: boolean;
  /**
   * Fills the field at the start and is searched for at once.
   */
  term?: string;
  skipFocus?: boolean;
  searchFn?: (term: string) => unknown;
  submitFn?: (term: string) => unknown;
  cancelFn?: () => unknown;
  clearFn?: () => unknown;
  /**
   * Gets the state after the toggle; calls to show, hide or cancel from elsewhere do not report
   * here.
   */
  toggleFn?: (isActive: boolean) => unknown;
}

/** In ms. */
const typingPause = 200;
/**
 * How long the text outlives hiding, and the delay handed to the focus when the box is shown.
 */
const motion = 350;

/**
 * Builds its widget once and keeps it until dispose. Searching and submitting share one timer, so
 * the later of them replaces the earlier, and both do nothing while the box is inactive.
 */
export class Search {
  readonly options: SearchOptions;
  #term: string;
  #isActive = false;
  readonly #isAdmin = authMgr.isPrivilegedArea();
  #widget?: HTMLElement;
  #header?: Header;
  #content = document.createElement("div");
  #hotkey?: Hotkey;
  #waiting?: ReturnType<typeof setTimeout>;

  constructor(options: SearchOptions = {}) {
    // The defaults apply to keys that are left out. A key passed as undefined overrides them,
    // which is why the listener in getWidget falls back to "input" again.
    this.options = { searchEvent: "input", useHotkeys: true, ...options };
    this.#term = options.term ?? "";
    // Called directly, since search() does nothing before the box is active. The callback runs
    // inside the constructor, when the caller does not hold the instance yet.
    if (this.#term) options.searchFn?.(this.#term);
    this.getWidget();
    if (options.activeByDefault) this.show();
  }

  getInput(): HTMLInputElement {
    return this.#content.querySelector("input") as HTMLInputElement;
  }

  /** Only where editors work. */
  getToggle(): HTMLButtonElement | null {
    return this.#widget?.querySelector<HTMLButtonElement>("button.search") ?? null;
  }

  getWidget(): HTMLElement {
    if (this.#widget) return this.#widget;
    // Assigned before anything else is built, because the toggle and header variants place
    // this.#content inside themselves and getInput looks there.
    const content = (this.#content = document.createElement("div"));
    content.className = this.#isAdmin ? "search-container input-group with-button" : "search-wrap";
    // The input must be in content when this returns, as the listeners below are attached to it
    // straight away.
    renderInto(content, this.#isAdmin ? this.#renderAdminBox() : this.#renderBox());
    // In the privileged area the toggle variant wins, even if framed is set. Without either, the
    // content itself is the widget.
    this.#widget = this.#isAdmin ? this.#withToggle() : this.options.framed ? this.#inHeader() : content;

    const input = this.getInput();
    // Separate from the search listener, so that the mark follows the typing even if searchEvent
    // is something else, such as "change".
    input.addEventListener("input", () => this.#markInput());
    input.addEventListener(this.options.searchEvent ?? "input", () => this.search());
    this.#markInput();
    // A press on the padding or the icon puts the cursor into the field. Presses on buttons are
    // left out, so that they keep their own effect on the focus.
    content.addEventListener("click", ({ target }) => {
      if (!App.isNative && !(target as Element).closest("button")) input.focus();
    });
    // Bound to this input, and kept so that dispose can remove it.
    if (this.options.useHotkeys && !App.isMobile && !App.isTouchDevice) {
      this.#hotkey = Hotkeys.add("esc", () => this.clear(), { element: input });
    }
    return this.#widget;
  }

  /**
   * Has to be called after changes made by code too, since setting value fires no input event.
   */
  #markInput(): void {
    this.#content.classList.toggle("with-user-input", this.getInput().value !== "");
  }

  #renderBox(): ReactNode {
    const { framed, renderAsForm } = this.options;
    const hasIcon = !(framed && App.isAndroid);
    const className = `input-group with-button search${hasIcon ? " with-icon" : ""}`;
    const field = (
      <>
        {this.#renderField(renderAsForm ? "search" : "text")}
        {this.#renderClear("yq-icon light no-styles clear-button")}
      </>
    );
    if (!renderAsForm) return <div className={className}>{field}</div>;
    return (
      <form className={className} action="" onSubmit={(event) => this.submit(event)}>
        {field}
      </form>
    );
  }

  #renderAdminBox(): ReactNode {
    return (
      <>
        {this.#renderField("text")}
        {this.#renderClear("yq-icon clear-button")}
        <button type="button" className="search-button" onClick={() => this.search()}>
          {this.options.i18n?.doSearch ?? i18n.get("Search.doSearch")}
        </button>
      </>
    );
  }

  /**
   * The field is uncontrolled: React sets the first term, and from then on the DOM holds the text.
   * That is why the methods read and write input.value directly.
   */
  #renderField(type: string): ReactNode {
    const placeholder = this.options.i18n?.placeholder ?? i18n.get("Search.placeholder");
    return <input {...{ type, placeholder }} aria-label={placeholder} defaultValue={this.#term} />;
  }

  #renderClear(className: string): ReactNode {
    const clear = (event: MouseEvent) => {
      // A reset would bring back the first term.
      event.preventDefault();
      this.clear();
    };
    return (
      <button type="reset" className={className} aria-label={i18n.get("cancel")} onClick={clear}>
        {IconName.cancel}
      </button>
    );
  }

  #withToggle(): HTMLElement {
    const toggle = createElement("button", "search yq-icon", IconName.search);
    toggle.setAttribute("aria-label", i18n.get("Search.placeholder"));
    toggle.addEventListener("click", () => this.toggle());
    return createElement("div", "", this.#content, toggle);
  }

  /**
   * Moves the content into the title of a header, whose element then becomes the widget and
   * receives the "visible" class. The header is kept because dispose has to release it as well.
   */
  #inHeader(): HTMLElement {
    const type = App.isAndroid ? "back" : App.isCompact ? "right custom" : "custom";
    const text = this.options.i18n?.cancel ?? i18n.get(App.isAndroid ? "back" : "Search.cancel");
    this.#header = new Header({
      type: "search-header",
      asOverlay: true,
      bypassComponentForm: true,
      title: { dom: this.#content },
      buttons: [{ type, text, action: (event) => this.cancel(event) }],
    });
    const widget = this.#header.getWidget();
    widget.classList.toggle("colored", this.options.colored === true);
    return widget;
  }

  /** Runs when no other event follows for a moment. */
  #later(run: () => unknown): void {
    clearTimeout(this.#waiting);
    this.#waiting = setTimeout(run, typingPause);
  }

  /**
   * Remembers the text even while inactive, but calls searchFn only when active. The term is read
   * when the timer fires: "an" and then "ann" within 200 ms give one call with "ann".
   */
  search(): void {
    this.#term = this.getInput().value;
    const { searchFn } = this.options;
    if (this.#isActive && searchFn) this.#later(() => searchFn(this.#term));
  }

  submit(event?: Event | FormEvent): void {
    // Comes before the check below, so that a form without a submitFn does not make the browser
    // load a page either.
    event?.preventDefault();
    const { submitFn } = this.options;
    if (!this.#isActive || !submitFn) return;
    this.#term = this.getInput().value;
    this.getInput().blur();
    // Replaces a search that is still waiting. With both callbacks set, Enter within 200 ms of the
    // last key leads to submitFn alone.
    this.#later(() => submitFn(this.#term));
  }

  cancel(event?: Event): void {
    if (App.isIOS && !App.isNative) event?.stopPropagation();
    // Runs before hiding, so cancelFn can still read the text. A box that is already inactive does
    // not report a second time.
    if (this.#isActive) this.options.cancelFn?.();
    if (!this.options.preventAutoHide) this.hide();
  }

  clear(): void {
    this.#empty();
    // The field is already empty and the waiting search stopped when clearFn runs.
    if (this.#isActive) this.options.clearFn?.();
    if (App.isMobile) this.getInput().focus();
  }

  /** What was typed before must not be searched for afterwards. */
  #empty(): void {
    clearTimeout(this.#waiting);
    this.#term = this.getInput().value = "";
    this.#markInput();
  }

  toggle(): void {
    if (this.#isActive) this.cancel();
    else this.show();
    // With preventAutoHide, cancel leaves the box active, so toggleFn gets true in that case.
    this.options.toggleFn?.(this.#isActive);
  }

  show(): void {
    const { framed, colored, skipFocus } = this.options;
    if (framed && !colored && App.isNative) setStatusBarStyle("default");
    this.#setActive(true);
    if (!skipFocus) delayedFocus(this.getInput(), motion);
  }

  hide(): void {
    if (!this.options.colored && App.isNative) resetStatusBarStyle();
    // A search or submission still within its pause is dropped, so nothing is reported after
    // hiding.
    clearTimeout(this.#waiting);
    this.getInput().blur();
    this.#setActive(false);
    // The text stays for 350 ms. If show() comes within that time, the box is active again and
    // keeps what was typed; after dispose there is no widget and the emptying is skipped.
    setTimeout(() => {
      if (!this.#isActive && this.#widget) this.#empty();
    }, motion);
  }

  /**
   * Sets the flag, the toggle and the widget together, so that what is seen matches what search
   * and submit check.
   */
  #setActive(isActive: boolean): void {
    this.#isActive = isActive;
    this.getToggle()?.classList.toggle("active", isActive);
    this.getWidget().classList.toggle("visible", isActive);
  }

  dispose(): void {
    Hotkeys.remove(this.#hotkey);
    // Must happen while the widget still exists: hide reaches getWidget, which would otherwise
    // build a new one.
    if (this.#isActive) this.hide();
    this.#header?.dispose();
    unmountSafely(this.#content);
    // Tells the timer started by hide that the content is gone. A later call of getWidget would
    // build the box anew.
    this.#widget = undefined;
  }
}

razo.setModule("yq.ui.widget.Search", Search);
