/** Asks for the tenant's terms before somebody signs up or goes on with an account of the company. */
import { i18n } from "../../core/i18n/i18n";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import type { TermsConfirmation } from "../../content/legal/LegalDocuments";

/** Goes on after the terms; hides their dialog itself, once it may go. */
export type AfterTerms = (hideDialog: () => void, event: Event) => unknown;

/** `onEnd` runs once the dialog is gone, whatever the answer was. */
export function confirmTerms(
  { content, accept, cancel }: TermsConfirmation,
  goOn: AfterTerms,
  onEnd?: () => void,
): void {
  const hide = () => dialog.hide();
  const dialog = new Dialog(
    {
      type: "confirm",
      content,
      okButtonText: i18n.get(accept),
      cancelButtonText: i18n.get(cancel),
      nativeUI: false,
      autoHide: false,
      cssClass: "terms-confirmation",
      onHide: onEnd,
    },
    (event) => goOn(hide, event),
    hide,
  );
}
