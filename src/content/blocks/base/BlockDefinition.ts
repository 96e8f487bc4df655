/** How a content block is known to the app: its tag, what its stored form may hold, and the class behind the tag. */
import type { RJSFSchema, UiSchema } from "@rjsf/utils";

/** Elements of an editor's frame belong to the frame's own window. */
export type BlockWindow = Window & typeof globalThis;

export type BlockClass = CustomElementConstructor & {
  observedAttributes?: readonly string[];
  /** Gives up the styles of the class. */
  dispose?(): void;
};

export interface BlockDefinition {
  /** Lower case with a hyphen. */
  name: string;
  /** A new class for each window in which the block is defined. */
  factory: (win?: BlockWindow) => BlockClass;
  /** All that the stored form may carry. */
  attributes: string[];
  /** For blocks within running text. */
  blockLevel?: "inline";
  /** The settings of blocks whose dialog is generated. */
  configurationSchema: RJSFSchema;
  uiSchema?: UiSchema;
  label?: string;
  iconUrl?: string;
  options?: ElementDefinitionOptions;
}
