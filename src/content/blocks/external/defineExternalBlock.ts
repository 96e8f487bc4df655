/** Content blocks of scripts from outside. The app gives them title, card, visibility and their dialog. */
import type { BlockClass, BlockDefinition, BlockWindow } from "../base/BlockDefinition";
import { COMMON_WIDGET_ATTRIBUTES } from "../base/WidgetBlockConstants";
import { contentBlockList } from "../ContentBlockList";
import { type ExternalBlockApi, externalBlockApi } from "./ExternalBlockApi";
import { ExternalBlockElement } from "./ExternalBlockElement";

/** A definition as a script writes it: its class derives from the one that it is given. */
export interface ExternalBlockDefinition extends Omit<BlockDefinition, "factory"> {
  factory(BaseClass: ReturnType<typeof ExternalBlockElement>, widgetApi: ExternalBlockApi): BlockClass;
}

/** Answers the definition, which is listed even when its tag is taken. */
export function defineExternalBlock(record: { blockDefinition: ExternalBlockDefinition }): BlockDefinition {
  const blockDefinition = wrapExternalBlockDefinition(record.blockDefinition);
  contentBlockList.addExternalBlocks({ ...record, blockDefinition });
  return blockDefinition;
}

const withCommon = (names: readonly string[]) => [...new Set([...names, ...COMMON_WIDGET_ATTRIBUTES])];

export function wrapExternalBlockDefinition(definition: ExternalBlockDefinition): BlockDefinition {
  definition.attributes = withCommon(definition.attributes);
  return {
    ...definition,
    factory(win?: BlockWindow) {
      const Block = definition.factory(ExternalBlockElement(definition, win), externalBlockApi);
      const observedAttributes = withCommon(Block.observedAttributes ?? []);
      return Object.defineProperty(Block, "observedAttributes", { value: observedAttributes });
    },
  };
}
