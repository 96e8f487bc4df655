/** Shows one folder of the menu: its picture, its description and its entries. */
import type { NavigationData, Page } from "../../core/page/Page";
import { razo } from "../../core/razo";

export class MenuFolderPage implements Page {
  readonly id = "menuPage";
  widget: HTMLElement | null = null;

  show(_data?: NavigationData): void {}
  refresh(): void {}
  refreshOnPull(): void {}
  refreshHeader(): void {}
  dispose(): void {}
}

razo.setModule("yq.ui.menuPage", MenuFolderPage);
