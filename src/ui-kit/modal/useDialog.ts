/** Keeps a dialog open as long as its component wants it to be. */
import { useEffect, useEffectEvent } from "react";
import { Dialog } from "../dialog/Dialog";
import type { DialogOptions } from "../dialog/DialogOptions";

interface DialogHandlers {
  onSubmit?: () => unknown;
  /** The user, or a step back in the browser, asks to close it. */
  onClose: () => unknown;
}

export function useDialog(isShown: boolean, options: DialogOptions, handlers: DialogHandlers): void {
  const submit = useEffectEvent(() => handlers.onSubmit?.());
  const close = useEffectEvent(() => {
    handlers.onClose();
    return false;
  });
  const open = useEffectEvent(() => new Dialog({ ...options, autoHide: false }, submit, close));

  useEffect(() => {
    if (!isShown) return undefined;
    const dialog = open();
    return () => dialog.hide();
  }, [isShown]);
}
