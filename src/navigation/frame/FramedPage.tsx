/**
 * The frame that pages stand in: header, buttons of phones, closing as an overlay, component tree and clean-up. A page
 * brings its id, its title and its content; what else may differ is a `protected` member here.
 */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../core/page/Page";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { Header } from "../../ui-kit/header/Header";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import "../../ui-kit/layout/layout.css";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { closeButtons, navigationButtons } from "./headerButtons";

export abstract class FramedPage implements Page {
  isOverlay = false;
  widget: HTMLElement | null = null;
  header: HTMLElement | null = null;
  /** The part below the header. It scrolls on phones. */
  content: HTMLElement | null = null;
  /** Holds the component tree. */
  scroller: HTMLElement | null = null;
  /** What the page was last opened with. */
  protected data: NavigationData = {};
  #header?: Header;
  #title?: string;

  /** `titleKey` names the text that is the title until the page knows a better one. */
  constructor(
    readonly id: string,
    private readonly titleKey = "app.title",
  ) {}

  /** Runs within the app's providers. */
  protected abstract render(): ReactNode;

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
  protected readonly classNames: string = "";
  protected readonly contentClassNames: string = "";

  /**
   * Whether the page lies over the one that the user comes from, and is closed again. Large screens do so only when a
   * caller asks for it.
   */
  protected opensAsOverlay({ asPage, forceOverlay }: NavigationData): boolean {
    if (forceOverlay === true) return true;
    return App.isMobile && (asPage !== true || Boolean(navigationMgr()?.hasSearchOverlay()));
  }

  protected get overlayMotion(): string {
    return App.isIOS ? "slide-right" : "slide-bottom";
  }

  /** null: the page has no header. */
  protected get headerOptions(): HeaderOptions | null {
    return { buttons: this.isOverlay ? closeButtons(this) : navigationButtons() };
  }

  /** What the page is about, such as the id of a user: with another one an open page starts anew. */
  protected subjectOf(_data: NavigationData): unknown {
    return undefined;
  }

  show(data: NavigationData = {}): unknown {
    const navigation = navigationMgr();
    // The current page stays where it is when it is asked for once more.
    const isOverlay = navigation?.page !== this && this.opensAsOverlay(data);
    if (this.widget && isOverlay !== this.isOverlay) this.dispose();
    this.isOverlay = isOverlay;
    const isNewSubject = this.subjectOf(data) !== this.subjectOf(this.data);
    this.data = data;
    if (!this.widget) this.getWidget();
    else {
      this.update();
      if (isNewSubject) {
        this.refreshHeader();
        this.content?.scrollTo(0, 0);
      }
      // It may lie below others.
      if (isOverlay) navigation?.hideAllOverlays(this, { skipTransition: "allExceptLast" });
    }
    return navigation?.show(this);
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = createDiv("page", this.id, this.classNames, this.isOverlay && this.overlayMotion);
    this.content = createDiv("page-content scrolling", this.contentClassNames);
    this.scroller = createDiv("scroller");
    this.content.append(this.scroller);
    this.widget.append(this.content);
    this.refreshHeader();
    this.update();
    return this.widget;
  }

  /** Draws the content anew, for pages whose state stands outside of their components. */
  protected update(): void {
    if (!this.scroller) return;
    const subject = String(this.subjectOf(this.data));
    renderInto(this.scroller, <AppProviders key={subject}>{this.render()}</AppProviders>);
  }

  /** To be called when the title or the buttons have changed. */
  refreshHeader(): void {
    this.#removeHeader();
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

  /** A page that is no overlay stays: it is left by opening another one. */
  _onClose: Page["_onClose"] = (event, options) => {
    if (!this.isOverlay) return;
    if (App.isIOS && !App.isNative) event?.stopPropagation();
    navigationMgr()?.hideOverlay(this, options);
  };

  dispose(): void {
    unmountSafely(this.scroller);
    this.#removeHeader();
    this.widget?.remove();
    this.widget = this.content = this.scroller = null;
  }
}

function createDiv(...classNames: (string | false)[]): HTMLElement {
  const element = document.createElement("div");
  element.className = classNames.filter(Boolean).join(" ");
  return element;
}
