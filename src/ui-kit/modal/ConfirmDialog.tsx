/** Asks a question, as a component. */
import type { ReactNode } from "react";
import { useDialog } from "./useDialog";

export interface ConfirmDialogProps {
  title: string;
  description?: string;
  confirmButtonTitle?: string;
  cancelButtonTitle?: string;
  isShown: boolean;
  onSubmit: () => unknown;
  /** Cancelled or dismissed. */
  onClose: () => unknown;
}

/**
 * Renders nothing in its own place; the dialog is left to `useDialog`, and `isShown` stays with
 * the caller.
 */
export function ConfirmDialog(props: ConfirmDialogProps): ReactNode {
  const { title, description = "", confirmButtonTitle, cancelButtonTitle, isShown } = props;
  // A text node shows markup in the description as plain characters. The default `""` matters,
  // since `createTextNode(undefined)` would read "undefined".
  const options = {
    type: "confirm",
    headline: title,
    content: document.createTextNode(description),
    okButtonText: confirmButtonTitle,
    cancelButtonText: cancelButtonTitle,
  } as const;
  // `props` goes in whole because it carries `onSubmit` and `onClose`.
  useDialog(isShown, options, props);
  return null;
}
