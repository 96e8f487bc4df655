/** The look of the area behind a page, as classes on the document root (wide layouts) or on the page itself. */
import type { Installation, MenuNode } from "../../core/api/records";
import { App } from "../../core/config/App";

/** No effect on phones, where each page carries its own background. */
export function setPageBackground(showBackground = true, wideMode = false): void {
  if (App.isMobile) return;
  const { classList } = document.documentElement;
  classList.toggle("without-page-background", !showBackground);
  classList.toggle("wide-mode", wideMode);
}

/** The same settings as classes for the page's own element, as its installation has them. */
export function pageClassNames(
  installation?: Partial<Installation> | null,
  menuItem?: Partial<MenuNode> | null,
): string[] {
  const config = installation?.config ?? menuItem?.installation?.config;
  const names = [];
  if (config?.showPageBackground === false) names.push("without-page-background");
  if (config?.wideMode) names.push("wide-mode");
  return names;
}
