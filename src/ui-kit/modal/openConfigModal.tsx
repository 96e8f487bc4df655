/** Opens a configuration dialog, in a container that stays for the next time. */
import { ThemeProvider } from "@emotion/react";
import type { ReactNode } from "react";
import { renderInto, unmountSafely } from "../dom/renderToFragment";
import { getEnhancedTheme } from "../theme/themeInfo";
import { WidgetConfigModal } from "./WidgetConfigModal";

export function openConfigModal(containerId: string, render: (close: () => void) => ReactNode): void {
  const existing = document.getElementById(containerId);
  const container = existing ?? document.body.appendChild(document.createElement("div"));
  container.id = containerId;
  // The modal is still closing when it tells.
  const clear = () => queueMicrotask(() => unmountSafely(container));
  renderInto(
    container,
    <ThemeProvider theme={getEnhancedTheme()}>
      <WidgetConfigModal render={render} onAfterClose={clear} />
    </ThemeProvider>,
  );
}
