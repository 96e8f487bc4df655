/** Completes an element to a control that headers can place. */
import type { ReactElement } from "react";
import { App } from "../../core/config/App";
import type { AdminControl, AdminLinkOptions } from "./AdminLinkOptions";

export function toAdminControl(
  element: HTMLElement,
  jsx: ReactElement,
  { isMainPage, asOverlay }: Pick<AdminLinkOptions, "isMainPage" | "asOverlay">,
): AdminControl {
  // On iOS the right side of a page inside the navigation belongs to the navigation.
  const position = App.isIOS && isMainPage !== true && !asOverlay ? "left" : "right";
  return Object.assign(element, { position, jsx } as const);
}
