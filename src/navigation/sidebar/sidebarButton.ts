/** Where a window is too narrow for the sidebar, this button in the header bar opens it over the page. */
import { i18n } from "../../core/i18n/i18n";
import { createElement } from "../../ui-kit/dom/createElement";
import { IconName } from "../../ui-kit/icons/IconName";

export function addSidebarButton(sidebar: HTMLElement): HTMLElement {
  // Older browsers keep the sidebar beside the page.
  const canOpen = "togglePopover" in sidebar;
  sidebar.popover = "auto";
  sidebar.addEventListener("click", ({ target }) => {
    if ((target as Element).closest("a") && canOpen) sidebar.togglePopover(false);
  });
  const button = createElement("button", "header-control sidebar-button yq-icon", IconName.menu);
  button.setAttribute("aria-label", i18n.get("sidebar.title"));
  button.popoverTargetElement = sidebar;
  document.getElementById("header")?.prepend(button);
  return button;
}
