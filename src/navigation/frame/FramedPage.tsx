/**
 * The frame that pages stand in: header, buttons of phones, closing as an overlay, component tree and clean-up. A page
 * brings its id, its title and its content.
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
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { closeButtons, navigationButtons } from "./headerButtons";

export abstract class FramedPage implements Page {
  isOverlay = false;
  widget: HTMLElement | null = null;
  header: HTMLElement | null = null;
  /** The part below the header. It scrolls. */
  content: HTMLElement | null = null;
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

  get scroller(): HTMLElement | null {
    return this.content;
  }

  /** Further classes of the page's element, and of its content. */
  protected readonly classNames: string = "";
  protected readonly contentClassNames: string = "";

  /** Phones show what is not a place of the menu over the page that the user comes from. */
  protected opensAsOverlay({ asPage, forceOverlay }: NavigationData): boolean {
    if (!App.isMobile) return false;
    return asPage !== true || forceOverlay === true || Boolean(navigationMgr()?.hasSearchOverlay());
  }

  protected get overlayMotion(): string {
    return App.isIOS ? "slide-right" : "slide-bottom";
  }

  protected get headerOptions(): HeaderOptions {
    return { buttons: this.isOverlay ? closeButtons(this) : navigationButtons() };
  }

  show(data: NavigationData = {}): unknown {
    const isOverlay = this.opensAsOverlay(data);
    if (this.widget && isOverlay !== this.isOverlay) this.dispose();
    this.isOverlay = isOverlay;
    this.getWidget();
    return navigationMgr()?.show(this);
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = createDiv("page", this.id, this.classNames, this.isOverlay && this.overlayMotion);
    this.content = createDiv("page-content scrolling", this.contentClassNames);
    this.widget.append(this.content);
    this.refreshHeader();
    this.update();
    return this.widget;
  }

  /** Draws the content anew, for pages whose state stands outside of their components. */
  protected update(): void {
    if (this.content) renderInto(this.content, <AppProviders>{this.render()}</AppProviders>);
  }

  /** To be called when the title or the buttons have changed. */
  refreshHeader(): void {
    this.#removeHeader();
    this.#header = new Header({
      title: { text: this.headerTitle },
      withLogo: !this.isOverlay,
      asOverlay: this.isOverlay,
      ...this.headerOptions,
    });
    this.header = this.#header.getWidget();
    if (this.isOverlay) this.widget?.setAttribute("aria-label", this.headerTitle);
    if (App.isMobile) this.widget?.prepend(this.header);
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
    unmountSafely(this.content);
    this.#removeHeader();
    this.widget?.remove();
    this.widget = this.content = null;
  }
}

function createDiv(...classNames: (string | false)[]): HTMLElement {
  const element = document.createElement("div");
  element.className = classNames.filter(Boolean).join(" ");
  return element;
}
