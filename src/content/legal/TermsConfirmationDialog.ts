/**
 * The question that comes before everything else: covers the whole screen and stays until one of its two buttons
 * is pressed. Neither a step back nor a page change answers it.
 */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { getThemeInfo } from "../../ui-kit/theme/themeInfo";
import { CoveringDialog } from "./CoveringDialog";
import { LegalDocuments, type TermsConfirmation } from "./LegalDocuments";

export interface TermsConfirmationOptions {
  /** Keys of the buttons' texts. */
  okButtonText: string;
  cancelButtonText: string;
  onAccept: () => void;
  onDeny: () => void;
  /** Default: the tenant's legal terms. */
  termsConfirmation?: Pick<TermsConfirmation, "content">;
  cssClass?: string;
}

export class TermsConfirmationDialog extends CoveringDialog {
  constructor({ okButtonText, cancelButtonText, onAccept, onDeny, ...options }: TermsConfirmationOptions) {
    const { content } = options.termsConfirmation || LegalDocuments.needsTermsConfirmation() || {};
    super(
      {
        type: "confirm",
        content,
        okButtonText: i18n.get(okButtonText),
        cancelButtonText: i18n.get(cancelButtonText),
        cssClass: `terms-confirmation react-dialog clean ${options.cssClass ?? ""}`,
        preventHide: true,
      },
      onAccept,
      // Without an event it is the navigation that wants to close the dialog.
      (event) => (event ? onDeny() : false),
    );
    this.widget.querySelector(".dialog-inner")?.classList.add("clean");
    this.#enlargeLogo();
  }

  /** Phones have the whole width for it. */
  #enlargeLogo(): void {
    const logo = this.widget.querySelector<HTMLImageElement>(".dialog-logo");
    const { logoURL } = getThemeInfo();
    if (!App.isMobile || !logo || !logoURL) return;
    logo.src = ImageUtil.resizeImage(logoURL, {
      width: 160,
      height: 160,
      cMode: "limit",
      adjustToRetina: true,
    });
  }

  /** Phones: in the middle, but below the logo, which is smaller where there is little room. */
  override recalcPos(): void {
    const inner = this.widget.querySelector<HTMLElement>(".dialog-inner");
    if (!App.isMobile || !inner) {
      super.recalcPos();
      return;
    }
    const top = Math.max(160, Math.round((this.widget.offsetHeight - inner.offsetHeight) / 2));
    inner.style.marginTop = `calc(${top}px + var(--inset-top))`;
    this.widget.classList.toggle("small-logo", top < 180 && !authMgr.isAdminPanel());
  }
}
