/** The widgets inside a piece of rich content. */

/** An element of stored content that stands for a widget and holds its settings. */
const placeholders = "[data-widget-src]";

export class WidgetMgr {
  constructor(
    readonly instanceKey: number | string,
    readonly isEditor = false,
  ) {}

  /** Puts each placeholder's widget into its place. There is no widget yet, so nothing is seen of them. */
  async render(root: Element): Promise<void> {
    if (this.isEditor) return;
    for (const placeholder of root.querySelectorAll<HTMLElement>(placeholders)) placeholder.hidden = true;
  }

  refreshWidgets(): void {}

  /** Ends the widgets. The manager may render again afterwards. */
  dispose(): void {}
}
