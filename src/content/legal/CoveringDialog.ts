/**
 * A dialog that takes the whole screen, with the tenant's logo. Its heading is its name, and where reading begins: a
 * key that is still held when the dialog opens presses no button.
 */
import { authMgr } from "../../core/session/authMgr";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import "./legal.css";

export class CoveringDialog extends Dialog {
  constructor(...[options, onOk, onCancel]: ConstructorParameters<typeof Dialog>) {
    const fullCoverWithLogo = !authMgr.isAdminPanel();
    super(
      { ...options, nativeUI: false, submitByButton: true, preventFocus: true, fullCoverWithLogo },
      onOk,
      onCancel,
    );
    const content = this.widget.querySelector(".dialog-content");
    const heading = content?.querySelector("h1");
    if (!content || !heading) return;
    heading.id = content.id;
    content.removeAttribute("id");
    heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  }
}
