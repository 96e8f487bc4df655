/** Turns the placeholders in a piece of rich content into live widgets. */
import { removeNoneValues } from "../../core/common/objects";
import { isChunkFailure, showChunkFailure } from "../../core/failures/chunkFailure";
import { razo } from "../../core/razo";
import { PerformanceTracker } from "../../core/reporting/PerformanceTracker";
import { authMgr } from "../../core/session/authMgr";
import { PauseResumeMgr } from "../../core/visibility/PauseResumeMgr";
import { yq } from "../../core/yq";
import { createElement } from "../../ui-kit/dom/createElement";
import { DomUtil } from "../../ui-kit/dom/DomUtil";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { rememberStored } from "../rich-text/storedForms";
import { editorWidgetSelector } from "./EditorWidgetTypes";
import { followWidgetLink } from "./manager/followWidgetLink";
import { keepWidget } from "./manager/keptWidgets";
import type { LegacyWidget, WidgetConfig, WidgetOptions } from "./manager/LegacyWidget";
import { type WidgetDescriptor, describeWidget } from "./manager/WidgetDescriptor";
import { WidgetLoader } from "./manager/WidgetLoader";
import { type VisibilityVariables, WidgetLoaderUtil } from "./manager/WidgetLoaderUtil";

const variables: VisibilityVariables = {};

export class WidgetMgr {
  /** In the order in which they were placed. */
  _widgets: LegacyWidget[] = [];
  readonly _isEditor: boolean;
  appResumeID?: string;
  #onPlace?: (widget: HTMLElement) => void;
  #root?: Element;
  /** Widgets that arrive after the end of their rendering are not placed any more. */
  #disposals = 0;
  #lacksCode = false;

  constructor(_instanceKey: number | string, isEditor = false) {
    this._isEditor = isEditor;
    this.#followResume();
  }

  /**
   * Ends once every placeholder has become a widget or is gone. `onPlace` is told of each as soon as it stands in its
   * place.
   */
  async render(root: Element | null | undefined, onPlace?: (widget: HTMLElement) => void): Promise<void> {
    if (!root?.querySelectorAll) return;
    this.#root = root;
    this.#onPlace = onPlace;
    this.#lacksCode = false;
    const measurement = PerformanceTracker.start("render_widgets");
    const placed = this._widgets.length;
    const disposals = this.#disposals;
    this.#followResume();
    this._populateVariables();
    // Nobody waits for the last widget before following a link in the first.
    DomUtil.off(root, followWidgetLink);
    DomUtil.on(root, "click", "a", followWidgetLink);
    await this._renderWidgets(root);
    if (disposals !== this.#disposals) return;
    if (this.#lacksCode) showChunkFailure();
    for (const widget of this._widgets.slice(placed)) widget.afterRender?.(root);
    PerformanceTracker.finishPaint(measurement, this._getTrackingInfo());
  }

  refreshWidgets(): void {
    this._widgets.forEach((widget) => this._refreshWidget(widget));
  }

  _refreshWidget(widget: LegacyWidget): void {
    if (typeof widget.refresh === "function") widget.refresh();
  }

  /** Ends the widgets. The manager may render again afterwards. */
  dispose(): void {
    if (this.appResumeID) PauseResumeMgr.unsubscribe(this.appResumeID);
    this.appResumeID = undefined;
    this.#disposals++;
    for (const widget of this._widgets) widget.dispose?.();
    this._widgets = [];
  }

  #followResume(): void {
    this.appResumeID ??= PauseResumeMgr.subscribeToResume(this._onAppResume);
  }

  /** Whoever has begun to read keeps the place: a feed that is refreshed begins anew. Hidden content has no place. */
  _onAppResume = (): void => {
    if (this.#root && this.#root.getBoundingClientRect().top > 0) this.refreshWidgets();
  };

  _populateVariables(): void {
    variables.user = authMgr.getUser();
  }

  /** Widgets may bring further placeholders along, which the next pass finds. */
  async _renderWidgets(root: Element): Promise<void> {
    const disposals = this.#disposals;
    for (;;) {
      const found = disposals === this.#disposals ? this._extractWidgets(root) : [];
      if (found.length === 0) return;
      await Promise.all(found.map((descriptor) => this._renderWidget(root, descriptor)));
    }
  }

  /**
   * Only the outermost ones: those inside belong to the widget around them. Texts within this one, such as the panels
   * of an accordion, have managers of their own; stored markup may hold their class, but no section.
   */
  _extractWidgets(root: Element): WidgetDescriptor[] {
    const selector = this._isEditor ? editorWidgetSelector() : "[data-widget-src]";
    const text = root.closest("section.rich-text");
    const outermost = Array.from(root.querySelectorAll<HTMLElement>(selector)).filter(
      (element) => !element.parentElement?.closest(selector) && element.closest("section.rich-text") === text,
    );
    return outermost.map((element) => {
      element.classList.remove("mceNonEditable");
      if (this._isEditor) element.classList.remove("mceEditable");
      if (element.classList.length === 0) element.removeAttribute("class");
      return describeWidget(element, this._isEditor);
    });
  }

  /** Never fails: readers see nothing of a widget that is not for them or cannot be loaded. */
  async _renderWidget(root: Element, descriptor: WidgetDescriptor): Promise<void> {
    const { el, config, opts } = descriptor;
    const disposals = this.#disposals;
    try {
      await this.#checkVisibility(descriptor);
      this.#preloadInside(el);
      if (config["hide-if-empty"]) {
        config.onHide = this._hideWidget;
        config.onShow = this._showWidget;
      }
      await this._loadWidget(descriptor.location, opts).then((element: HTMLElement, widget: LegacyWidget) => {
        if (disposals === this.#disposals) this.#place(root, descriptor, element, widget);
        else widget.dispose?.();
      });
    } catch (error) {
      if (this._isEditor) keepWidget(el);
      else {
        el.remove();
        this.#lacksCode ||= isChunkFailure(error);
      }
    }
  }

  #checkVisibility({ config, opts }: WidgetDescriptor) {
    return WidgetLoaderUtil.checkWidgetVisibility({
      opts: opts.visibility,
      variables,
      isEditor: this._isEditor,
      deviceVisibility: config["device-visibility"],
    });
  }

  /** The widgets inside have their turn later. Their code can come meanwhile. */
  #preloadInside(el: Element): void {
    for (const inner of el.querySelectorAll<HTMLElement>("[data-widget-src]")) {
      const descriptor = describeWidget(inner, this._isEditor);
      this.#checkVisibility(descriptor).done(() => WidgetLoader.preload(descriptor.location));
    }
  }

  _loadWidget(location: string, opts: WidgetOptions) {
    return WidgetLoader.load(location, opts);
  }

  #place(
    root: Element,
    { el, config, opts }: WidgetDescriptor,
    element: HTMLElement,
    widget: LegacyWidget,
  ): void {
    element.classList.add("content-widget");
    if (config.id) element.setAttribute("data-widget-id", config.id);

    const wrapper = createElement(
      "div",
      ["content-widget-wrapper", widget.wrapperClassName].filter(Boolean).join(" "),
    );
    const attributes = removeNoneValues(widget.getWrapperAttributes?.(opts) ?? {});
    for (const [name, value] of Object.entries(attributes)) wrapper.setAttribute(name, String(value));
    if (opts.onCard && !widget.ignoreOnCard) wrapper.classList.add("widget-on-card");
    if (opts.title && !widget.ignoreTitle) wrapper.append(createTitle(opts, config));
    wrapper.append(element);
    if (!this._isEditor && widget.mayBeEmpty && config["hide-if-empty"] === "true") this._hideWidget(element);
    widget.registerHandler?.({ content: root, scroller: root.firstElementChild });
    wrapper.classList.add(...el.classList);
    if (!this._isEditor) rememberStored(wrapper, el);
    el.replaceWith(wrapper);
    this.#onPlace?.(wrapper);
    this._widgets.push(widget);
  }

  _hideWidget = (element: Element): void => {
    withTitle(element).style.display = "none";
  };

  _showWidget = (element: Element): void => {
    withTitle(element).style.display = "";
  };

  _getTrackingInfo(): { total: number; types: Record<string, number> } {
    const types: Record<string, number> = {};
    for (const { constructor } of this._widgets) {
      if (constructor.name) types[constructor.name] = (types[constructor.name] ?? 0) + 1;
    }
    return { total: this._widgets.length, types };
  }
}

const withTitle = (element: Element): HTMLElement =>
  element.closest<HTMLElement>(".content-widget-wrapper") ?? (element as HTMLElement);

function createTitle({ title, titleLink }: WidgetOptions, config: WidgetConfig): HTMLElement {
  const link = sanitizeURL(config.titleLink ?? titleLink);
  const text = createElement(link ? "a" : "span", link && yq.touch ? "clickable" : "");
  if (title) setHtml(text, title);
  // In the editor it leads nowhere.
  if (link) text.setAttribute("href", config.isEditor ? "#!" : link);
  return createElement("h2", "content-widget-title", text);
}

razo.setModule("quillmere.content.widgetMgr", WidgetMgr);
