/** The definitions of the app's own blocks, from what their folders say. */
import type { BlockDefinition } from "./BlockDefinition";
import type { BlockKind, WidgetBlockDrawing } from "./BlockKind";
import { ContentBlockElement } from "./ContentBlockElement";
import { COMMON_WIDGET_ATTRIBUTES } from "./WidgetBlockConstants";
import { WidgetBlockElement } from "./WidgetBlockElement";

export function contentBlock(kind: BlockKind): BlockDefinition {
  const { name, attributes, isInline } = kind;
  return {
    name,
    attributes,
    ...(isInline && { blockLevel: "inline" }),
    configurationSchema: {},
    factory: (win) => ContentBlockElement(win, kind),
  };
}

/** For blocks with title, card and visibility. `attributes` are those that only this block has. */
export function widgetBlock(own: BlockKind<WidgetBlockDrawing>): BlockDefinition {
  const kind = { ...own, attributes: [...COMMON_WIDGET_ATTRIBUTES, ...own.attributes] };
  const { name, attributes } = kind;
  return { name, attributes, configurationSchema: {}, factory: (win) => WidgetBlockElement(win, kind) };
}
