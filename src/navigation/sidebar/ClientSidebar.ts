/**
 * The menu beside the page. Desktops show it as a column; phones keep it under the page, which slides aside by call
 * or by finger.
 */
import type { Page } from "../../core/page/Page";
import type { Sidebar } from "../shellParts";

export class ClientSidebar implements Sidebar {
  readonly id = "sidebar";
  widget: HTMLElement | null = null;

  async init(_page: Page | null | false): Promise<void> {}
  show(): void {}
  open(): void {}
  close(): void {}
  isClosed(): boolean {
    return true;
  }
  enableDrawer(): void {}
  disableDrawer(): void {}
  setDragElement(_element: HTMLElement): void {}
  updateAriaSettings(_forceHidden = false): void {}
  setVisibility(_visible: boolean): void {}
  dispose(): void {}
}

export const clientSidebar = new ClientSidebar();
export default clientSidebar;
