/** Opens a configuration dialog, in a container that stays for the next time. */
import { ThemeProvider } from "@emotion/react";
import type { ReactNode } from "react";
import { renderInto, unmountSafely } from "../dom/renderToFragment";
import { getEnhancedTheme } from "../theme/themeInfo";
import { WidgetConfigModal } from "./WidgetConfigModal";

const containers = new Map<string, HTMLElement>();

export function openConfigModal(containerId: string, render: (close: () => void) => ReactNode): void {
  const container = containers.get(containerId) ?? document.createElement("div");
  container.id = containerId;
  containers.set(containerId, container);
  document.body.append(container);
  // The modal is still closing when it tells.
  const clear = () => queueMicrotask(() => unmountSafely(container));
  renderInto(
    container,
    <ThemeProvider theme={getEnhancedTheme()}>
      <WidgetConfigModal render={render} onAfterClose={clear} />
    </ThemeProvider>,
  );
}
