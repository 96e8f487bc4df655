/** Defines the content blocks in a window, and tells the sanitiser and the editor what their stored form may hold. */
import { extendSanitizationRules } from "../../ui-kit/html/sanitize";
import type { BlockClass, BlockDefinition, BlockWindow } from "./base/BlockDefinition";
import { contentBlockList } from "./ContentBlockList";
import { defineExternalBlock } from "./external/defineExternalBlock";

export interface SanitizationRules {
  elements: string[];
  attributes: string[];
}

export class ContentBlockRegistry {
  constructor(readonly win: BlockWindow = window) {}

  /** Scripts from outside find their way in from here on. */
  async initialize(): Promise<void> {
    registerBlockDefinitionHandlerToWindow();
    this.defineBlocks();
  }

  defineBlocks(): void {
    for (const definition of contentBlockList.getBlocks()) this.defineBlock(definition);
  }

  /** The first definition of a tag stays; false for a later one. */
  defineBlock({ name, factory, options }: BlockDefinition): boolean {
    const { customElements } = this.win;
    if (customElements.get(name)) return false;
    customElements.define(name, factory(this.win), options);
    extendSanitizationRules(this.sanitizerRules);
    return true;
  }

  disposeBlocks(): void {
    for (const definition of contentBlockList.getBlocks()) this.disposeBlock(definition);
  }

  disposeBlock({ name }: BlockDefinition): void {
    (this.win.customElements.get(name) as BlockClass | undefined)?.dispose?.();
  }

  /** The blocks as the editor's element lists name them: "a-block[size|colour],~b-block", "~" for inline ones. */
  serializeEditorDefinition(withAttributes = true): string {
    return contentBlockList
      .getBlocks()
      .map(({ name, attributes, blockLevel }) => {
        if (!withAttributes) return blockLevel === "inline" ? `~${name}` : name;
        return attributes.length > 0 ? `${name}[${attributes.join("|")}]` : name;
      })
      .join(",");
  }

  editorExtendedValidElementsDefinition(): string {
    return this.serializeEditorDefinition(true);
  }

  editorCustomElementsDefinition(): string {
    return this.serializeEditorDefinition(false);
  }

  get sanitizerRules(): SanitizationRules {
    const blocks = contentBlockList.getBlocks();
    return {
      elements: [...new Set(blocks.map(({ name }) => name))],
      attributes: [...new Set(blocks.flatMap(({ attributes }) => attributes))],
    };
  }
}

export const contentBlockRegistry = new ContentBlockRegistry();

export function registerBlockDefinitionHandlerToWindow(): void {
  Object.assign(window, {
    defineBlock(record: Parameters<typeof defineExternalBlock>[0]): void {
      contentBlockRegistry.defineBlock(defineExternalBlock(record));
    },
  });
}
