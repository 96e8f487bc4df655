/**
 * The question that comes before everything else: covers the whole screen and stays until one of its two buttons
 * is pressed. Neither a step back nor a page change answers it.
 */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import "./legal.css";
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

export class TermsConfirmationDialog extends Dialog {
  constructor({ okButtonText, cancelButtonText, onAccept, onDeny, ...options }: TermsConfirmationOptions) {
    const { content } = options.termsConfirmation || LegalDocuments.needsTermsConfirmation() || {};
    super(
      {
        type: "confirm",
        content,
        okButtonText: i18n.get(okButtonText),
        cancelButtonText: i18n.get(cancelButtonText),
        cssClass: `terms-confirmation react-dialog clean ${options.cssClass ?? ""}`,
        nativeUI: false,
        submitByButton: true,
        preventHide: true,
        fullCoverWithLogo: !authMgr.isAdminPanel(),
      },
      onAccept,
      // Without an event it is the navigation that wants to close the dialog.
      (event) => (event ? onDeny() : false),
    );
  }
}
