/** The modal dialog of component pages. */
import type { ReactNode } from "react";

export interface ModalProps {
  isShown: boolean;
  /** The user wants out, or the content has called `close`. */
  onClose: () => unknown;
  content: (close: () => void) => ReactNode;
}

export function Modal({ isShown, onClose, content }: ModalProps): ReactNode {
  return isShown ? <div>{content(() => void onClose())}</div> : null;
}
