/**
 * The header that a page builds for itself. Phones get hand-built elements, as do pages of large screens that ask for
 * them with `bypassComponentForm`; other pages of large screens get the kit's header component.
 */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { razo } from "../../core/razo";
import { renderInto, unmountSafely } from "../dom/renderToFragment";
import { AppProviders } from "../page/AppProviders";
import { createHeaderElement, hasWord } from "./headerElement";
import type { HeaderButton, HeaderOptions, HeaderSlot } from "./HeaderOptions";
import { KitHeader } from "./KitHeader";

export { shouldShowUnreadBadge } from "./unreadMarker";

export class Header {
  options: HeaderOptions & { isMainPage: boolean };
  hasBackButton = false;
  hasLeftButton = false;
  widget?: HTMLElement;
  #isComponent: boolean;

  constructor(options: HeaderOptions = {}) {
    const navigation = navigationMgr();
    this.options = { ...options, isMainPage: navigation?.isMainPage(navigation.page) ?? false };
    this.#isComponent = !App.isMobile && options.bypassComponentForm !== true;
    if (!this.#isComponent) this.options.buttons = this.#completeButtons(options.buttons);
    else if (options.asOverlay == null) throw new Error("The header option `asOverlay` must not be empty!");
  }

  /** The first place is that of the back button, which large screens leave to the browser. */
  #completeButtons([given = {}, ...others]: HeaderOptions["buttons"] = []): HeaderSlot[] {
    const first = given && !(given instanceof HTMLElement) ? completed(given) : given;
    const isBack = first !== null && hasWord(first, "back");
    this.hasBackButton = isBack && App.isMobile;
    const buttons = [isBack && !App.isMobile ? null : first, ...others].filter((button) => button !== null);
    this.hasLeftButton = buttons.some((button) => hasWord(button, "left"));
    return buttons;
  }

  /** The header's element; the component is rendered anew by every call. */
  getWidget(): HTMLElement {
    if (!this.#isComponent) return (this.widget ??= createHeaderElement(this.options));
    this.widget ??= document.createElement("div");
    this.widget.className = "page-header-wrapper";
    this.widget.classList.toggle("on-main-page", this.options.isMainPage);
    renderInto(this.widget, <AppProviders>{this.#renderComponent()}</AppProviders>);
    return this.widget;
  }

  #renderComponent(): ReactNode {
    const { title, buttons = [], asOverlay, children } = this.options;
    const [left, right] = [false, true].map((isRight) =>
      buttons.filter((button) => (button?.position === "right") === isRight).map((button) => button?.jsx),
    );
    const onBack = buttons[0] === null ? null : undefined;
    return (
      <KitHeader title={title?.text} {...{ asOverlay, left, right, onBack }}>
        {children}
      </KitHeader>
    );
  }

  /** To be called when the page is disposed. */
  dispose(): void {
    unmountSafely(this.widget);
  }
}

function completed(button: HeaderButton): HeaderButton {
  const text = button.text ?? i18n.get("back");
  return { ...button, type: button.type || "back", text, label: button.label ?? text };
}

razo.setModule("yq.ui.widget.Header", Header);
