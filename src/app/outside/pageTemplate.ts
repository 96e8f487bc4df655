/**
 * What page objects of tenant scripts take over, unless they define it themselves: elements, header, closing and
 * clean-up. Our own pages extend `FramedPage`.
 */
import { api } from "../../core/api/api";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { CloseOptions, Page } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { getHomeLink } from "../../core/session/homeLink";
import { closeButtons, navigationButtons } from "../../navigation/frame/headerButtons";
import { createElement } from "../../ui-kit/dom/createElement";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { Header } from "../../ui-kit/header/Header";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { Spinner } from "../../ui-kit/spinner/Spinner";

/**
 * Derived from the object below, so that a member added there is known on page objects at once.
 */
type TemplateMembers = typeof members;

/** A page object, with what it may define for the template. */
interface TemplatePage extends Omit<Page, keyof TemplateMembers>, TemplateMembers {
  headerButtons?: HeaderOptions["buttons"];
  render?: () => unknown;
  _apiCall?: PromiseLike<unknown>;
  _asOverlay?: boolean;
  _classes?: string[];
  _headerRef?: Header;
  _preventPageContentScrolling?: boolean;
  _skipNavigation?: boolean;
  _spinner?: Spinner;
  _beforeAppendHeader?: () => unknown;
  _onDispose?: (keepWidget?: boolean) => unknown;
}

/**
 * `extend` puts these functions on the page object, which is their `this`. All state lives in the
 * fields of the page, none in this object.
 */
const members = {
  // Builds from the inside out: scroller, content, widget. The page's id and `_classes` become
  // class names here, so they have to be set before.
  _initUI(this: TemplatePage): void {
    const scrolls = !this._preventPageContentScrolling;
    this.scroller = createElement("div", "scroller");
    this.content = createElement("div", `page-content${scrolls ? " scrolling" : ""}`, this.scroller);
    this.widget = createElement("div", ["page", this.id, ...(this._classes ?? [])].join(" "), this.content);
  },

  // Builds the widget at the first call. A page's own `render` goes before `_initUI` and has to
  // set `widget` itself, as its result is not used.
  getWidget(this: TemplatePage): HTMLElement {
    if (!this.widget && this.render) this.render();
    else if (!this.widget) this._initUI();
    return this.widget as HTMLElement;
  },

  _getHeaderButtons(this: TemplatePage, force = false): HeaderOptions["buttons"] {
    // Buttons that are there already, from the page or from an earlier call, are used as they are
    // unless `force` is set.
    if (force || !this.headerButtons) {
      this.headerButtons = App.isMobile && this._asOverlay ? closeButtons(this) : navigationButtons();
    }
    return this.headerButtons;
  },

  _hasHeaderLogo(this: TemplatePage): boolean {
    return !this._asOverlay;
  },

  _renderHeader(this: TemplatePage): void {
    this._headerRef = new Header({
      title: { text: this.headerTitle },
      buttons: this._getHeaderButtons(),
      withLogo: this._hasHeaderLogo(),
      asOverlay: Boolean(this._asOverlay),
    });
    this.header = this._headerRef.getWidget();
    // The last chance for a page to change its header: the element exists, but has not been placed
    // yet.
    this._beforeAppendHeader?.();
    if (App.isMobile) this.widget?.prepend(this.header);
    else navigationMgr()?.updatePageHeader(this);
    // Comes last, since an element outside the document cannot take the focus.
    AccessibilityHelper.focusHeader(this.header);
  },

  // The old header has to go first, or on mobile the new one would be put beside it. Kept buttons
  // are used again; call `_getHeaderButtons(true)` before to renew them.
  _refreshHeader(this: TemplatePage): void {
    this._headerRef?.dispose();
    this.header?.remove();
    this._renderHeader();
  },

  _showLoading(this: TemplatePage, parent: Element): void {
    // A page has one spinner at a time: a second call moves it to the new parent.
    if (this._spinner) parent.append(this._spinner.wrapper);
    else this._spinner = new Spinner({ parent });
  },

  _hideLoading(this: TemplatePage): void {
    this._spinner?.hide();
    this._spinner = undefined;
  },

  // Off mobile this is false, even when forced. Just a strict `true` forces, not any truthy value
  // that a script passes.
  _renderAsOverlay(forceOverlay?: boolean): boolean {
    return App.isMobile && (forceOverlay === true || Boolean(navigationMgr()?.hasSearchOverlay()));
  },

  // Does nothing for a page that is no overlay. Off mobile there is no overlay to hide, so closing
  // leads to the home page.
  _onClose(this: TemplatePage, event?: Event | null, options?: CloseOptions): void {
    if (!this._asOverlay) return;
    if (!App.isMobile) {
      navigationMgr()?.goTo(getHomeLink());
      return;
    }
    if (App.isIOS && !App.isNative) event?.stopPropagation();
    navigationMgr()?.hideOverlay(this, options);
  },

  _onError: defaultOnError,

  show(this: TemplatePage): unknown {
    if (this._skipNavigation) return undefined;
    const navigation = navigationMgr();
    return this._asOverlay ? navigation?.showOverlay(this) : navigation?.showPage(this);
  },

  // Ends a running request and lets the page clean up while its elements still exist. With
  // `keepWidget` the elements stay, but the scroller is emptied all the same. The flags are reset
  // in both cases, so `_asOverlay` has to be set again before the page is next shown as an
  // overlay.
  dispose(this: TemplatePage, keepWidget = false): void {
    this._apiCall = api.abortCall(this._apiCall);
    this._onDispose?.(keepWidget);
    this.scroller?.replaceChildren();
    if (!keepWidget) {
      this.widget?.remove();
      this._headerRef?.dispose();
      this.widget = this.header = this.content = this.scroller = undefined;
    }
    this._hideLoading();
    this._asOverlay = this._skipNavigation = this._classes = undefined;
    this.headerButtons = this.headerTitle = undefined;
  },
};

export const pageTemplate = {
  ...members,
  // Changes and returns the target itself, not a copy. `in` also finds inherited members and does
  // not call getters, so whatever the page defines stays, even if its value is `undefined`.
  extend<Target extends object>(target: Target): Target & TemplateMembers {
    for (const [name, member] of Object.entries(members)) {
      if (!(name in target)) Reflect.set(target, name, member);
    }
    return target as Target & TemplateMembers;
  },
};

razo.setModule("quillmere.template.View", pageTemplate);
