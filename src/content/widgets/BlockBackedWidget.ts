/** Widgets from before there were content blocks: a block of the same kind shows what they have stored. */
import type { WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";
import type { SafeHtml } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { BlockUtil } from "../blocks/base/BlockUtil";
import { ContentWidget } from "./ContentWidget";
import type { WidgetConfig, WidgetValues } from "./manager/LegacyWidget";

export abstract class BlockBackedWidget<
  Values extends WidgetValues = WidgetValues,
  FormValues extends WidgetConfigValues = WidgetConfigValues,
> extends ContentWidget<Values, FormValues> {
  protected abstract readonly tag: string;
  /** "accordion" for the classes "accordion-wrapper" and "accordion-widget". */
  protected abstract readonly kind: string;

  protected override get className(): string {
    return `${this.kind}-wrapper`;
  }

  /** The block's attributes, as far as the widget has stored them. */
  protected abstract readBlockAttributes(config: WidgetConfig): Record<string, string | undefined>;

  protected override _initUI(): HTMLElement {
    const { config } = this;
    const block = document.createElement(this.tag);
    setHtml(block, (config.innerHTML ?? "") as SafeHtml); // comes from this document
    for (const [name, value] of Object.entries(this.readBlockAttributes(config))) {
      BlockUtil.updateAttribute(block, name, value);
    }
    if (!config.isEditor) {
      block.classList.add(`${this.kind}-widget`);
      return block;
    }
    const widget = this.createElement(`${this.kind}-widget`, null);
    widget.prepend(block);
    return widget;
  }

  override dispose(): void {
    super.dispose();
    this.widget?.remove();
  }
}
