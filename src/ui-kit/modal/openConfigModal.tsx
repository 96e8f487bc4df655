/** Opens a configuration dialog, in a container that stays for the next time. */
import type { ReactNode } from "react";
import { renderInto, unmountSafely } from "../dom/renderToFragment";
import { WidgetConfigModal } from "./WidgetConfigModal";

export function openConfigModal(containerId: string, render: (close: () => void) => ReactNode): void {
  const existing = document.getElementById(containerId);
  const container = existing ?? document.body.appendChild(document.createElement("div"));
  container.id = containerId;
  // The modal is still closing when it tells.
  const clear = () => queueMicrotask(() => unmountSafely(container));
  renderInto(container, <WidgetConfigModal render={render} onAfterClose={clear} />);
}
