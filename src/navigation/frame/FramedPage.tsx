/**
 * The frame that pages stand in: header, buttons of phones, opening above another page or in a dialog. A page brings
 * its id, its title and its content; what else may differ is a `protected` member here.
 */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { type CloseOptions, NavigationCancelError, type NavigationData } from "../../core/page/Page";
import { getHomeLink } from "../../core/session/homeLink";
import type { Dialog } from "../../ui-kit/dialog/Dialog";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import { createElement } from "../../ui-kit/dom/createElement";
import { unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { Header } from "../../ui-kit/header/Header";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import "../../ui-kit/layout/layout.css";
import { BasePage } from "./BasePage";
import { closeButtons, navigationButtons } from "./headerButtons";

/** How long a dialog takes to fade out. */
const CLOSING_TIME = 300;

export abstract class FramedPage extends BasePage {
  header: HTMLElement | null = null;
  /** The part below the header. It scrolls on phones. */
  content: HTMLElement | null = null;
  scroller: HTMLElement | null = null;
  /** While the page is open in a dialog. */
  dialog?: Dialog;
  /** What the page was last opened with. */
  protected data: NavigationData = {};
  #header?: Header;
  #title?: string;
  /** The dialog is fading out. */
  protected isClosing = false;

  /** `titleKey` names the text that is the title until the page knows a better one. */
  constructor(
    id: string,
    private readonly titleKey = "app.title",
  ) {
    super(id);
  }

  get title(): string {
    return this.#title ?? i18n.get(this.titleKey);
  }

  get headerTitle(): string {
    return this.title;
  }

  /** For titles that come with the page's content. */
  protected setTitle(title: string): void {
    if (title === this.#title) return;
    this.#title = title;
    if (!this.widget) return;
    this.refreshHeader();
    navigationMgr()?.updateTitle(this);
  }

  /** Further classes of the page's element, and of its content: "page-column" for most. */
  protected classNames = "";
  protected contentClassNames = "";

  /**
   * Whether the page lies over the one that the user comes from, and is closed again. Large screens do so only when a
   * caller asks for it.
   */
  protected opensAsOverlay({ asPage, forceOverlay }: NavigationData): boolean {
    if (forceOverlay === true) return true;
    return App.isMobile && (asPage !== true || Boolean(navigationMgr()?.hasSearchOverlay()));
  }

  /** Large screens show the page in this dialog instead, without a header of its own. */
  protected get dialogOptions(): DialogOptions | null {
    return null;
  }

  /** What the buttons of that dialog do, where they do more than close it. */
  protected onDialogOk?: (event: Event) => unknown;
  /** false keeps it open. */
  protected onDialogCancel?: (event?: Event) => unknown;

  /** null: the page has no header. */
  protected get headerOptions(): HeaderOptions | null {
    return { buttons: this.isOverlay ? closeButtons(this) : navigationButtons() };
  }

  /** What the page is about, such as the id of a user: with another one an open page starts anew. */
  protected subjectOf(_data: NavigationData): unknown {
    return undefined;
  }

  /** Whether leaving the page would lose what was typed: then the user is asked first. Forms say so by "data-unsaved". */
  hasChanged(): boolean {
    return Boolean(this.widget?.querySelector("[data-unsaved]"));
  }

  /** Whoever asks for the overlay on top, such as by a notification, has it already. */
  beforeShow(data: NavigationData): void | Promise<void> {
    const navigation = navigationMgr();
    const top = navigation?.getPage();
    if (!(top instanceof FramedPage) || top === this || !top.isOverlay || navigation?.isClosing(top)) return;
    const subject = this.subjectOf(data);
    if (top.id === this.id && subject !== undefined && subject === top.subjectOf(top.data)) {
      throw new NavigationCancelError();
    }
  }

  override show(data: NavigationData = {}): unknown {
    const navigation = navigationMgr();
    // The current page stays where it is when it is asked for once more.
    const isOverlay = navigation?.page !== this && this.opensAsOverlay(data);
    if (this.widget && (this.isClosing || isOverlay !== this.isOverlay)) this.dispose();
    this.isOverlay = isOverlay;
    const isOpen = this.widget !== null;
    const isSameSubject = this.subjectOf(data) === this.subjectOf(this.data);
    this.data = data;
    if (isOpen && isSameSubject) this.renderTree();
    else if (isOpen) this.#startAnew();

    const dialog = this.#isInDialog ? this.dialogOptions : null;
    if (dialog) return this.#showDialog(dialog);
    this.getWidget();
    if (isOpen && isOverlay) this.uncover();
    return navigation?.show(this);
  }

  /** For a page that was opened without anything to show, once that has ended. */
  protected leaveForHome(): void {
    setTimeout(() => navigationMgr()?.goTo(getHomeLink()), 10);
  }

  #startAnew(): void {
    unmountSafely(this.treeContainer);
    this.renderTree();
    this.refreshHeader();
    this.content?.scrollTo(0, 0);
  }

  get #isInDialog(): boolean {
    return !App.isMobile && !this.isOverlay && this.dialogOptions !== null;
  }

  async #showDialog(options: DialogOptions): Promise<void> {
    const widget = this.getWidget();
    const { Dialog: DialogClass } = await import("../../ui-kit/dialog/Dialog");
    if (this.dialog || this.widget !== widget) return;
    const close = () => {
      // The page may have been opened anew meanwhile.
      if (this.widget === widget) this.dispose();
    };
    const onHide = () => {
      this.isClosing = true;
      if (dialog.options.noAnimations) close();
      else setTimeout(close, CLOSING_TIME);
    };
    const dialog = new DialogClass(
      { type: "alert", headline: this.headerTitle, nativeUI: false, ...options, content: widget, onHide },
      this.onDialogOk,
      this.onDialogCancel,
    );
    this.dialog = dialog;
  }

  override getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    const widget = super.getWidget();
    this.refreshHeader();
    return widget;
  }

  protected override createWidget(): HTMLElement {
    const widget = createDiv(!this.#isInDialog && "page", this.id, this.classNames);
    if (this.#isInDialog) this.treeContainer = this.content = this.scroller = widget;
    else this.createContent(widget);
    return widget;
  }

  /** What stands below the header. */
  protected createContent(widget: HTMLElement): void {
    this.content = createDiv("page-content scrolling", this.contentClassNames);
    this.scroller = this.treeContainer = createDiv("scroller");
    this.content.append(this.scroller);
    widget.append(this.content);
  }

  /** To be called when the title or the buttons have changed. */
  refreshHeader(): void {
    this.#removeHeader();
    if (this.#isInDialog) return;
    if (this.isOverlay) this.widget?.setAttribute("aria-label", this.headerTitle);
    const options = this.headerOptions;
    this.widget?.classList.toggle("no-header", !options);
    if (!options) return;
    this.#header = new Header({
      title: { text: this.headerTitle },
      withLogo: !this.isOverlay,
      asOverlay: this.isOverlay,
      ...options,
    });
    this.header = this.#header.getWidget();
    if (App.isMobile || this.isOverlay) this.widget?.prepend(this.header);
    else navigationMgr()?.updatePageHeader(this);
    AccessibilityHelper.focusHeader(this.header);
  }

  #removeHeader(): void {
    this.#header?.dispose();
    this.header?.remove();
    this.#header = undefined;
    this.header = null;
  }

  override _onClose(event?: Event | null, options?: CloseOptions): void {
    if (this.dialog) this.dialog.hide();
    else if (this.isOverlay && this.hasChanged()) {
      event?.stopPropagation?.();
      void navigationMgr()?.confirmChangeDiscard(() => super._onClose(null, options));
    } else super._onClose(event, options);
  }

  override dispose(): void {
    super.dispose();
    this.#removeHeader();
    this.content = this.scroller = null;
    this.dialog = undefined;
    this.isClosing = false;
  }
}

function createDiv(...classNames: (string | false)[]): HTMLElement {
  return createElement("div", classNames.filter(Boolean).join(" "));
}
