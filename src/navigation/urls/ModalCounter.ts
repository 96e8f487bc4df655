/** Counts open modal windows that are no dialogs of the client, such as those of the rich-text editor. */
import { yq } from "../../core/yq";

class OpenModals {
  modalCount = 0;

  get dialogCount(): number {
    return Object.keys(yq._dialogs ?? {}).length;
  }

  registerModal(): void {
    this.modalCount += 1;
  }

  unregisterModal(): void {
    this.modalCount -= 1;
  }

  resetModalCount(): void {
    this.modalCount = 0;
  }
}

export const ModalCounter = new OpenModals();
