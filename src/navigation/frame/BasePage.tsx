/** What all pages share: one component tree in the page's element, how an overlay closes, and clean-up. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { CloseOptions, NavigationData, Page } from "../../core/page/Page";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AppProviders } from "../../ui-kit/page/AppProviders";

/** A page that brings its header itself. Others extend `FramedPage`. */
export abstract class BasePage implements Page {
  isOverlay = false;
  widget: HTMLElement | null = null;
  /** Holds the component tree. */
  treeContainer: HTMLElement | null = null;
  /** Takes the focus when the page is shown. */
  elementToFocus: HTMLElement | null = null;
  /** Class that chooses how the overlay comes and goes. */
  overlayOpenMode = App.isIOS ? "slide-right" : "slide-bottom";

  /** Ids of the overlays that remain when the page is asked for again while it is open. Others make way for it. */
  protected staysOpenBelow: string[] = [];

  /** `suppressPageClass`: the page element's class is the id alone, without "page". */
  constructor(
    public id: string,
    public suppressPageClass = false,
  ) {}

  /** The page's content. The app's providers stand around it. */
  protected abstract render(): ReactNode;

  /** Renders the content, into a new element if there is none; answers once it is in place. */
  async initUI(className?: string): Promise<void> {
    this.widget ??= this.createWidget(className);
    if (this.isOverlay) this.widget.classList.add(this.overlayOpenMode);
    this.renderTree();
  }

  protected createWidget(className = this.suppressPageClass ? this.id : `page ${this.id}`): HTMLElement {
    const widget = createElement("div", className);
    this.treeContainer = widget;
    return widget;
  }

  /** Draws the content anew, for pages whose state stands outside of their components. */
  renderTree(tree: ReactNode = this.render()): void {
    if (this.treeContainer) renderInto(this.treeContainer, <AppProviders>{tree}</AppProviders>);
  }

  getWidget(): HTMLElement {
    if (!this.widget) this.initUI().catch((error: unknown) => reportError(error));
    return this.widget as unknown as HTMLElement;
  }

  /** A page that failed to render is shown all the same: it stays reachable and can be left. */
  show(_data?: NavigationData): unknown {
    return this.initUI()
      .catch((error: unknown) => reportError(error))
      .then(() => navigationMgr()?.show(this));
  }

  /** Brings an open overlay up again, which may lie below others, also below those that stay. */
  protected uncover(): void {
    const navigation = navigationMgr();
    const overlays = navigation?.getAllOverlays() ?? [];
    // One that was asked for while another moved has not come up.
    if (!overlays.includes(this)) return;
    const staying = overlays.filter((open) => open === this || this.staysOpenBelow.includes(open.id));
    navigation?.hideAllOverlays(staying, { skipTransition: "allExceptLast" });
    if (staying.at(-1) !== this) navigation?.raiseOverlay(this);
  }

  /** A page that is no overlay stays: it is left by opening another one. */
  _onClose(event?: Event | null, options?: CloseOptions): void {
    if (!this.isOverlay) return;
    const navigation = navigationMgr();
    if (App.isIOS && !App.isNative) event?.stopPropagation?.();
    // Nobody waits any more for what was opened from here.
    if (event) navigation?.callOff();
    navigation?.hideOverlay(this, options);
  }

  dispose(): void {
    unmountSafely(this.treeContainer);
    this.widget?.remove();
    this.widget = this.treeContainer = null;
  }
}
