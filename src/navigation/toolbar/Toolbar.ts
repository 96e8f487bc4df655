/** The bar at the bottom of phones: up to five entries that the tenant has chosen from the menu. */
import { razo } from "../../core/razo";
import type { MenuNode } from "../../core/api/records";

export class Toolbar {
  readonly id = "toolbar";
  widget?: HTMLElement;
  /** While set, only explicit calls show the bar. */
  renderingDisabled = false;
  _items: MenuNode[] = [];

  init(): void {}
  refresh(_menu: MenuNode[] = []): void {}
  render(): void {}
  show(): void {}
  hide(): void {}
  hasContent(): boolean {
    return false;
  }
  shouldShow(): boolean {
    return false;
  }
  disableRendering(): void {
    this.renderingDisabled = true;
  }
  enableRendering(): void {
    this.renderingDisabled = false;
  }
}

export const toolbar = new Toolbar();

razo.setModule("quillmere.ui.nav.toolbar", toolbar);
