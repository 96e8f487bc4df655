/** The modal dialog of component pages: whatever the content is, in the frame that all dialogs have. */
import { type ReactNode, useState } from "react";
import { createPortal } from "react-dom";
import { tokens } from "../theme/tokens";
import { useDialog } from "./useDialog";

export interface ModalProps {
  isShown: boolean;
  /** The user wants out, or the content has called `close`. The modal stays until `isShown` is false. */
  onClose: () => unknown;
  /** For screen readers, where the whole content would be too long a name. */
  label?: string;
  /** Class of the dialog. */
  cssClass?: string;
  content: (close: () => void) => ReactNode;
}

export function Modal({ isShown, onClose, label, cssClass = "wide", content }: ModalProps): ReactNode {
  const [place] = useState(() => document.createElement("div"));
  // Its content is gone at once, so the frame does not linger either.
  const options = { okButton: false, label, cssClass, content: place, noAnimations: true };
  useDialog(isShown, options, { onClose });
  const close = () => void onClose();
  return isShown && createPortal(<div css={look}>{content(close)}</div>, place);
}

/** Content that sets no distances of its own still has air between its parts. */
const look = { color: tokens.color.text, ":where(&) > * + *": { marginTop: tokens.space[3] } };
