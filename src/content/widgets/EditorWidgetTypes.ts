/** Which widgets the editor shows live, and how it finds their placeholders. Flags are read at the first use. */
import { escapeRegExp } from "../../core/common/escapeRegExp";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { widgetSource } from "./placeholder";

const inWidgets = (...types: string[]) => types.map((type) => `quillmere.content.widgets.${type}`);

const hasAny = (...flags: FeatureFlag[]) => flags.some((flag) => FlagMgr.has(flag));

function once<T>(compute: () => T): () => T {
  let known: { value: T } | undefined;
  return () => (known ??= { value: compute() }).value;
}

export const contentWidgetIds = once(() => [
  ...(hasAny(FeatureFlag.INTRANET_CONTENT_WIDGETS)
    ? inWidgets("UserProfile", "Infobox", "FileList", "Accordion", "Portfolio", "HeroImage", "Button")
    : []),
  ...(hasAny(FeatureFlag.NAVIGATION_WIDGET) ? inWidgets("Navigation") : []),
  ...(hasAny(FeatureFlag.PLUGIN_WIDGET, FeatureFlag.INTRANET_CONTENT_WIDGETS) ? inWidgets("Plugin") : []),
  ...(hasAny(FeatureFlag.CREATE_POST_WIDGET) ? inWidgets("CreatePost") : []),
]);

const hasBasicSet = () => hasAny(FeatureFlag.CONTENT_WIDGETS_BASIC_SET, FeatureFlag.INTRANET_CONTENT_WIDGETS);

export const layoutWidgetIds = once(() => (hasBasicSet() ? inWidgets("StaticContent", "Section") : []));

export const videoWidgetIds = once(() => ["quillmere.content.video.VideoBlock"]);

/** Their first design stays as it is stored, unless the tenant migrates it. */
const secondDesignIds = once(() => (hasBasicSet() ? inWidgets("NewsStage", "NewsFeed", "QuickLinks") : []));
const migrates = once(() => hasAny(FeatureFlag.ENABLE_WIDGET_MIGRATION));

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
