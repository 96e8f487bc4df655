/** Holds the dialogs in which editors set up a widget. It is open from the start, and reports once it has closed. */
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { Modal } from "./Modal";
import "./config-dialog.css";

export interface WidgetConfigModalProps {
  /** The dialog's content, which calls `close` when the editor saves or cancels. */
  render: (close: () => void) => ReactNode;
  onAfterClose?: () => unknown;
  /** Where the caller has rendered the modal; it lies above the page in any case. */
  container?: Element;
}

export function WidgetConfigModal({ render, onAfterClose }: WidgetConfigModalProps): ReactNode {
  const [isShown, setShown] = useState(true);
  const afterClose = useEffectEvent(() => onAfterClose?.());
  useEffect(() => {
    if (!isShown) afterClose();
  }, [isShown]);
  return (
    <Modal isShown={isShown} cssClass="config-dialog" onClose={() => setShown(false)} content={render} />
  );
}
