/**
 * The frame of both sign-in pages: the tenant's logo, room for what the page asks, and the legal links. It stands as
 * a page of its own; over the public area it is an overlay on phones and a dialog on large screens.
 */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import type { SignInOptions } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { Header } from "../../ui-kit/header/Header";
import { setStatusBarStyle } from "../../ui-kit/theme/statusBar";
import { revealPassword } from "../fields/revealPassword";
import { LegalDocuments } from "../legal/LegalDocuments";
import { createLogo, createPicture } from "./brand";
import "./sign-in.css";

/** How long a dialog takes to fade out. */
const closingTime = 300;

export abstract class SignInFrame implements Page {
  abstract readonly id: string;
  abstract readonly title: string;
  widget: HTMLElement | null = null;
  content: HTMLElement | null = null;
  header: HTMLElement | null = null;
  /** While the page is open as a dialog. */
  dialog?: Dialog;
  options: SignInOptions = {};
  renderAsDialog = false;
  renderAsPage = false;
  /** Closes the page while it is an overlay. */
  _onClose?: Page["_onClose"];
  #header?: Header;

  /** Adds what the page asks below the logo. Runs once for every element of the page. */
  protected abstract fill(content: HTMLElement): void;

  /** Does nothing while the page is open. */
  async show(options: SignInOptions = {}): Promise<void> {
    if (this.widget) return;
    const { asDialog, asPage } = options;
    this.options = options;
    this.renderAsDialog = !App.isMobile && Boolean(asDialog || App.isPublic);
    this.renderAsPage = typeof asPage === "boolean" ? asPage : !this.renderAsDialog && !App.isPublic;
    if (this.renderAsDialog) this.#showDialog();
    else if (this.renderAsPage) await this.#showPage();
    else this.#showOverlay();
  }

  #showDialog(): void {
    const widget = this.getWidget();
    const close = () => {
      // The page may have been opened anew meanwhile.
      if (this.widget === widget) this.dispose();
    };
    const dialog = new Dialog({
      type: "alert",
      content: widget,
      okButton: false,
      nativeUI: false,
      cssClass: this.id,
      preventHide: this.options.preventHide,
      onHide: () => {
        if (dialog.options.noAnimations) close();
        else setTimeout(close, closingTime);
      },
    });
    // Without a headline a dialog is called by all of its content.
    const frame = dialog.widget.querySelector("[role=dialog]");
    frame?.removeAttribute("aria-labelledby");
    frame?.setAttribute("aria-label", this.title);
    this.dialog = dialog;
  }

  async #showPage(): Promise<void> {
    const isDark = App.getWhitelabelOption("darkLoginScreen");
    if (App.isNative) setStatusBarStyle(isDark ? "light_content" : "default", true);
    this.#coverScreen();
    await navigationMgr()?.showPage(this);
  }

  #showOverlay(): void {
    this._onClose = (event, options) => {
      if (App.isIOS && !App.isNative) event?.stopPropagation();
      navigationMgr()?.hideOverlay(this, options);
    };
    this.#coverScreen();
    navigationMgr()?.showOverlay(this);
    // Refused while another overlay is moving: the next call must find the page closed.
    if (!this.widget?.isConnected) this.dispose();
  }

  /** On large screens the app's header and sidebar make room. */
  #coverScreen(): void {
    if (!App.isMobile) document.documentElement.classList.add("fullscreen-login");
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    const widget = document.createElement("div");
    this.widget = widget;
    this.content = widget;
    widget.classList.add("sign-in");
    if (!this.renderAsDialog) this.#addPageParts(widget);
    this.content.append(createLogo());
    this.content.addEventListener("click", revealPassword);
    this.fill(this.content);
    return widget;
  }

  #addPageParts(widget: HTMLElement): void {
    widget.classList.add("page", this.id, this.renderAsPage ? "no-header" : "slide-bottom");
    if (!this.renderAsPage) {
      this.#header = new Header({
        title: { text: this.title },
        buttons: [this.options.preventHide ? null : this.#closeButton],
        asOverlay: true,
      });
      this.header = this.#header.getWidget();
      widget.append(this.header);
    } else if (!App.isMobile) widget.append(createPicture() ?? "");
    this.content = document.createElement("div");
    this.content.className = "page-content scrolling";
    widget.append(this.content);
  }

  get #closeButton() {
    return {
      type: App.isAndroid ? undefined : "custom",
      text: i18n.get("close"),
      action: (event: Event) => this._onClose?.(event),
    };
  }

  /** Links to the tenant's legal documents. `asDialogs`: large screens show them over the page. */
  protected createLegalLinks(className: string, linkClass = "", asDialogs = false): HTMLElement {
    const block = document.createElement("div");
    block.className = className;
    if (!asDialogs || App.isMobile) {
      block.addEventListener("click", (event) => {
        if (event.target instanceof Element && event.target.closest("a")) LegalDocuments.openLegalLink(event);
      });
    }
    void LegalDocuments.getLegalLinks().then((links) => {
      for (const link of links) {
        const classes = ["clickable", linkClass, asDialogs && link.classes].filter(Boolean).join(" ");
        LegalDocuments.renderLegalLink(link, classes, block, asDialogs);
      }
      this.dialog?.recalcPos();
    });
    return block;
  }

  afterShow(): void {
    this.setFocus();
  }

  /** Large screens are ready to type in. On phones the keyboard would cover the page. */
  setFocus(): void {
    if (App.isMobile) {
      AccessibilityHelper.attemptFocus(this.widget);
      return;
    }
    const fields = "form :is(input:not([readonly], :disabled), button:not(.reveal-icon))";
    const controls = [...(this.content?.querySelectorAll<HTMLInputElement>(fields) ?? [])];
    (controls.find(({ value }) => !value) ?? controls[0])?.focus();
  }

  dispose(): void {
    if (!this.renderAsDialog && !App.isMobile) document.documentElement.classList.remove("fullscreen-login");
    authMgr.resetTemporarySessionInfo();
    this.#header?.dispose();
    this.widget?.remove();
    this.widget = this.content = this.header = null;
    this.#header = this.dialog = this._onClose = undefined;
    this.options = {};
    this.renderAsDialog = this.renderAsPage = false;
  }
}
