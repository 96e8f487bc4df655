/** The base class of a script's own block. The script draws into a container; the app does the rest. */
import { i18n } from "../../../core/i18n/i18n";
import type { BlockDefinition, BlockWindow } from "../base/BlockDefinition";
import { changeByHand } from "../base/contentEditor";
import { WidgetBlockElement, type WidgetBlock } from "../base/WidgetBlockElement";
import { COMMON_WIDGET_ATTRIBUTES } from "../base/WidgetBlockConstants";
import { decodeAttributeValue } from "../../config/WidgetValueCodec";
import { serializeBlockAttributes } from "../../config/BlockAttributeSerializer";

export interface ExternalBlock extends WidgetBlock {
  /** Draws the block into the container. */
  renderBlock(container: HTMLElement): void;
  /** The container holds a card with the block's name already. */
  renderBlockInEditor(container: HTMLElement): void;
  /** Releases what was drawn. */
  unmountBlock(container: HTMLElement): void;
  parseAttributes(): Record<string, unknown>;
  updateBlock(values: Record<string, unknown>): void;
}

export function ExternalBlockElement(definition: Omit<BlockDefinition, "factory">, win?: BlockWindow) {
  const kind = {
    name: definition.name,
    attributes: COMMON_WIDGET_ATTRIBUTES,
    load: async () => ({
      drawing: (await import("./externalBlockDrawing")).externalBlockDrawing(definition),
    }),
  };
  return class ExternalBlockElement extends WidgetBlockElement(win, kind) implements ExternalBlock {
    static override dispose = undefined;

    override get isInline(): boolean {
      return definition.blockLevel === "inline";
    }

    /** The language in which the block shows content; by default that of the app. */
    get contentLanguage(): string {
      return this.getAttribute("content-language") || (i18n.getLanguage()?.locale ?? "");
    }
    set contentLanguage(locale: string) {
      this.setAttribute("content-language", locale);
    }

    renderBlock(_container: HTMLElement): void {}
    renderBlockInEditor(_container: HTMLElement): void {}
    unmountBlock(_container: HTMLElement): void {}

    parseAttributes(): Record<string, unknown> {
      const own = definition.attributes.filter((name) => !COMMON_WIDGET_ATTRIBUTES.includes(name));
      const stored = own.map((name) => [name, this.getAttribute(name)] as const);
      return Object.fromEntries(
        stored.flatMap(([name, text]) => (text ? [[name, decodeAttributeValue(text)]] : [])),
      );
    }

    parseConfig(values: Record<string, unknown>): Record<string, string> {
      return serializeBlockAttributes(values);
    }

    /** Writes what the dialog has submitted, as one undo step. */
    updateBlock(values: Record<string, unknown>): void {
      const {
        "widget-title": title,
        "device-visibility": devices,
        "group-visibility-onlyif": groups,
        ...own
      } = values as Record<string, string>;
      changeByHand(() => {
        const attributes = this.parseConfig(own);
        this.widgetTitle = title ?? "";
        this.deviceVisibility = devices ?? "";
        this.groupVisibilityOnlyif = groups ?? "";
        for (const name of Object.keys(own)) if (!(name in attributes)) this.removeAttribute(name);
        for (const [name, text] of Object.entries(attributes)) this.setAttribute(name, text);
      }, this.editor);
    }
  };
}
