/** Where a block stands, what its attributes say, and how its changes reach the editor's undo levels. */
import {
  BOGUS_ATTRIBUTE,
  CONNECTED_CLASS,
  EDITOR_BODY_SELECTOR,
  LOADING_ATTRIBUTE,
} from "./EditorBlockConstants";
import {
  type ContentEditor,
  getEditor,
  renderingState,
  updateContentBlocksRenderingCounter,
} from "./contentEditor";

type AttributeType = "string" | "number" | "boolean";

/** One attribute of a block's stored form, and the property that holds its value. */
export interface BlockAttributeSpec {
  name: string;
  attr: string;
  type: AttributeType;
  /** For a missing or empty attribute. */
  defaultValue?: string | number | boolean;
}

type ValueOf<Type> = Type extends "number" ? number : Type extends "boolean" ? boolean : string;

/** Only attributes with a default are sure to have a value. */
export type BlockAttributes<Specs extends readonly BlockAttributeSpec[]> = {
  [Spec in Specs[number] as Spec["name"]]: Spec extends { defaultValue: number | boolean }
    ? ValueOf<Spec["type"]>
    : ValueOf<Spec["type"]> | undefined;
};

const hasAncestor = (element: Element, selector: string) => element.closest(selector) !== null;

export const BlockUtil = {
  getEditor,

  parseAttributes<const Specs extends readonly BlockAttributeSpec[]>(
    element: Element,
    specs: Specs,
  ): BlockAttributes<Specs> {
    const values = specs.flatMap(({ name, attr, type, defaultValue }) => {
      const text = element.getAttribute(attr) || String(defaultValue ?? "");
      return text ? [[name, parse(text, type)]] : [];
    });
    return Object.fromEntries(values) as BlockAttributes<Specs>;
  },

  isConnected: (element: Element): boolean => element.ownerDocument.body?.contains(element) ?? false,

  /** The copy of a selected block that the editor keeps out of sight. */
  isInOffScreenSelection: (element: Element): boolean => hasAncestor(element, ".mce-offscreen-selection"),

  /** Widgets that are still placeholders, and blocks that are still loading, bring what is in them later. */
  shouldRender: (element: Element): boolean =>
    BlockUtil.isConnected(element) &&
    hasAncestor(element, `#wrapper, .page, ${EDITOR_BODY_SELECTOR}`) &&
    !hasAncestor(element, "[data-widget-src]") &&
    !element.parentElement?.closest(`[${LOADING_ATTRIBUTE}]`),

  isInEditor: (element: Element): boolean => hasAncestor(element, EDITOR_BODY_SELECTOR),

  /** The block is the content of a widget, whose wrapper shows title and card. Texts hold blocks of their own. */
  isLegacyWrapped: (element: Element): boolean =>
    element.matches(
      ".content-widget-wrapper > .content-widget, .content-widget-wrapper > .content-widget:not(.static-content-widget) > *",
    ),

  isInBogusContainer: (element: Element): boolean => hasAncestor(element, `[${BOGUS_ATTRIBUTE}]`),

  getName: (element: Element): string => element.tagName.toLowerCase(),

  /** Only once all blocks are drawn. */
  addEditorUndo(element: Element): void {
    const editor = getEditor(element);
    if (!editor || renderingState(editor)?.renderingCounter) return;
    if (element.classList.contains(CONNECTED_CLASS) && !BlockUtil.isInBogusContainer(element)) {
      editor.undoManager.add();
    }
  },

  updateRenderingCounter: (element: Element, delta: number): void =>
    updateContentBlocksRenderingCounter(delta, getEditor(element)),

  undoAction(element: Element, action: "ignore" | "transact", operation: () => void): void {
    const editor: ContentEditor | undefined = getEditor(element);
    if (editor) editor.undoManager[action](operation);
    else operation();
  },

  undoIgnore: (element: Element, operation: () => void): void =>
    BlockUtil.undoAction(element, "ignore", operation),

  undoTransact: (element: Element, operation: () => void): void =>
    BlockUtil.undoAction(element, "transact", operation),

  /** Without a value the attribute goes. */
  updateAttribute(element: Element, name: string, value: string | null | undefined): void {
    if (value) element.setAttribute(name, value);
    else element.removeAttribute(name);
  },
};

function parse(text: string, type: AttributeType): string | number | boolean {
  if (type === "boolean") return text === "true";
  // oxlint-disable-next-line radix -- stored numbers may be hexadecimal
  return type === "number" ? Number.parseInt(text) : text;
}
