/** Base of pages and overlays whose whole content is one component tree. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { CloseOptions, NavigationData, Page } from "../../core/page/Page";
import { renderInto, unmountSafely } from "../dom/renderToFragment";
import { AppProviders } from "./AppProviders";

export abstract class BasePage implements Page {
  isOverlay = false;
  widget: HTMLElement | null = null;
  /** Takes the focus when the page is shown. */
  elementToFocus: HTMLElement | null = null;
  /** Class that chooses how the overlay comes and goes. */
  overlayOpenMode = App.isIOS ? "slide-right" : "slide-bottom";

  /** `suppressPageClass`: the page element's class is the id alone, without "page". */
  constructor(
    public id: string,
    public suppressPageClass = false,
  ) {}

  /** The page's content. The app's providers stand around it. */
  abstract render(): ReactNode;

  /** Renders the content, into a new element if there is none; answers once it is in place. */
  async initUI(className?: string): Promise<void> {
    this.widget ??= this.#createWidget(className);
    if (this.isOverlay) this.widget.classList.add(this.overlayOpenMode);
    renderInto(this.widget, <AppProviders>{this.render()}</AppProviders>);
  }

  #createWidget(className?: string): HTMLElement {
    const widget = document.createElement("div");
    widget.className = className ?? (this.suppressPageClass ? this.id : `page ${this.id}`);
    return widget;
  }

  getWidget(): HTMLElement {
    if (!this.widget) this.initUI().catch((error: unknown) => reportError(error));
    return this.widget as unknown as HTMLElement;
  }

  /** A page that failed to render is shown all the same: it stays reachable and can be left. */
  async show(_data?: NavigationData): Promise<void> {
    await this.initUI().catch((error: unknown) => reportError(error));
    await navigationMgr()?.show(this);
  }

  _onClose(event?: Event | null, options?: CloseOptions): void {
    if (!this.isOverlay) return;
    if (App.isIOS && !App.isNative) event?.stopPropagation?.();
    navigationMgr()?.hideOverlay(this, options);
  }

  dispose(): void {
    unmountSafely(this.widget);
    this.widget?.remove();
    this.widget = null;
  }
}
