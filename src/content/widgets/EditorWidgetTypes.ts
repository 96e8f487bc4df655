/** Which widgets the editor shows live, and how it finds their placeholders. Flags are read at the first use. */
import { escapeRegExp } from "../../core/common/escapeRegExp";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { widgetSource } from "./placeholder";
import { editedWidgets, type WidgetDefinition } from "./widgetDefinitions";

function once<T>(compute: () => T): () => T {
  let known: { value: T } | undefined;
  return () => (known ??= { value: compute() }).value;
}

const idsOf = (kind?: WidgetDefinition["kind"]) =>
  once(() => editedWidgets().flatMap(([id, definition]) => (definition.kind === kind ? id : [])));

export const contentWidgetIds = idsOf();
export const layoutWidgetIds = idsOf("layout");
export const videoWidgetIds = once(() => ["quillmere.content.video.VideoBlock"]);

/** Their first design stays as it is stored, unless the tenant migrates it. */
const secondDesignIds = idsOf("design");
const migrates = once(() => FlagMgr.has(FeatureFlag.ENABLE_WIDGET_MIGRATION));

export const editorWidgetSelector = once(() => {
  const design = migrates() ? "" : '[data-widget-conf-design="2"]';
  const select = (id: string) => `[data-widget-src="${widgetSource(id)}"]`;
  const live = [...contentWidgetIds(), ...layoutWidgetIds(), ...videoWidgetIds()];
  return [...live.map(select), ...secondDesignIds().map((id) => select(id) + design)].join(", ");
});

/** The opening tags of those widgets, for searching raw markup. */
export const designWidgetPatterns = once(() =>
  secondDesignIds().map((id) => {
    const source = `(?=[^>]*data-widget-src="${escapeRegExp(widgetSource(id))}")`;
    const design = migrates() ? "" : '(?=[^>]*data-widget-conf-design="2")';
    return new RegExp(`<div${source}${design}[^>]*>`, "i");
  }),
);
