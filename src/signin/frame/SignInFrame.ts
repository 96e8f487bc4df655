/**
 * The frame of both sign-in pages: the tenant's logo, room for what the page asks, and the legal links. It stands as
 * a page of its own; over the public area it is an overlay on phones and a dialog on large screens.
 */
import type { ReactNode } from "react";
import { api } from "../../core/api/api";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import type { UserRecord } from "../../core/api/records";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { SignInOptions } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { FramedPage } from "../../navigation/frame/FramedPage";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import { createElement } from "../../ui-kit/dom/createElement";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { setStatusBarStyle } from "../../ui-kit/theme/statusBar";
import { revealPassword } from "../fields/revealPassword";
import { LegalDocuments, type TermsConfirmation } from "../../content/legal/LegalDocuments";
import { createLogo, createPicture } from "./brand";
import { type AfterTerms, confirmTerms } from "./confirmTerms";
import "./sign-in.css";

export abstract class SignInFrame extends FramedPage {
  override overlayOpenMode = "slide-bottom";
  protected override classNames = "sign-in";
  options: SignInOptions = {};
  renderAsDialog = false;
  renderAsPage = false;

  #terms?: TermsConfirmation | false;

  /** What the tenant wants to be accepted first; false when it wants nothing. */
  protected get terms(): TermsConfirmation | false {
    this.#terms ??= LegalDocuments.needsTermsConfirmation();
    return this.#terms;
  }

  get askForTerms(): ((goOn: AfterTerms) => void) | undefined {
    const { terms } = this;
    return terms ? (goOn) => confirmTerms(terms, goOn) : undefined;
  }

  /** Adds what the page asks below the logo. Runs once for every element of the page. */
  protected abstract fill(content: HTMLElement): void;

  /** Does nothing while the page is open. */
  override async show(options: SignInOptions = {}): Promise<void> {
    if (this.isClosing) this.dispose();
    if (this.widget) return;
    const { asDialog, asPage } = options;
    this.options = options;
    this.renderAsDialog = !App.isMobile && Boolean(asDialog || App.isPublic);
    this.renderAsPage = typeof asPage === "boolean" ? asPage : !this.renderAsDialog && !App.isPublic;
    if (this.renderAsPage && App.isNative) {
      const isDark = App.getWhitelabelOption("darkLoginScreen");
      setStatusBarStyle(isDark ? "light_content" : "default", true);
    }
    // On large screens the app's header and sidebar make room.
    if (!this.renderAsDialog && !App.isMobile) document.documentElement.classList.add("fullscreen-login");
    await super.show(options);
    // Refused while another overlay is moving: the next call must find the page closed.
    if (this.isOverlay && !this.header?.isConnected) this.dispose();
  }

  protected override opensAsOverlay(): boolean {
    return !this.renderAsDialog && !this.renderAsPage;
  }

  protected override get dialogOptions(): DialogOptions | null {
    if (!this.renderAsDialog) return null;
    const { preventHide } = this.options;
    return { headline: "", label: this.title, okButton: false, cssClass: this.id, preventHide };
  }

  protected override get headerOptions(): HeaderOptions | null {
    return this.isOverlay ? { buttons: [this.options.preventHide ? null : this.#closeButton] } : null;
  }

  protected override createContent(widget: HTMLElement): void {
    if (this.renderAsPage && !App.isMobile) widget.append(createPicture() ?? "");
    this.content = createElement("div", "page-content scrolling");
    widget.append(this.content);
  }

  protected createLogo(): HTMLElement {
    return createLogo();
  }

  protected render(): ReactNode {
    return null;
  }

  /** The forms are elements that stay as they are. */
  override renderTree(): void {
    if (!this.content || this.content.querySelector(".logo")) return;
    this.content.append(this.createLogo());
    this.content.addEventListener("click", revealPassword);
    this.fill(this.content);
  }

  get #closeButton() {
    return {
      type: App.isAndroid ? undefined : "custom",
      text: i18n.get("close"),
      action: (event: Event) => this._onClose(event),
    };
  }

  /** Links to the tenant's legal documents. `asDialogs`: large screens show them over the page. */
  protected createLegalLinks(className: string, linkClass = "", asDialogs = false): HTMLElement {
    const block = createElement("div", className);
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

  /** Closes the page over an app that runs for this user already. False when there is none. */
  returnToApp(user: UserRecord | null): boolean {
    const page = navigationMgr()?.getPage();
    const isCovering = page && (page !== this || this.widget?.classList.contains("overlay"));
    if (!isCovering || !document.documentElement.classList.contains("loggedin")) return false;
    if (user?.id) authMgr.updateUser(user);
    else void api.discover();
    if (this.dialog) this.dialog.hide();
    else this._onClose();
    return true;
  }

  override dispose(): void {
    if (!this.renderAsDialog && !App.isMobile) document.documentElement.classList.remove("fullscreen-login");
    authMgr.resetTemporarySessionInfo();
    super.dispose();
    this.options = {};
    this.#terms = undefined;
    this.renderAsDialog = this.renderAsPage = false;
  }
}
