/** Which widgets can be added to which kind of text. */
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import type { IconName } from "../../../ui-kit/icons/IconName";
import { ContentMode } from "../ContentMode";

export interface WidgetType {
  /** The last part of the widget's id. */
  widget: string;
  icon: IconName;
  /** For widgets with several entries. */
  options?: { type: string };
}

/** In the order of the menu. */
export const widgetTypes = {
  "static-content": { widget: "StaticContent", icon: "article" },
  infobox: { widget: "Infobox", icon: "info" },
  accordion: { widget: "Accordion", icon: "menu" },
  button: { widget: "Button", icon: "link" },
  "file-list": { widget: "FileList", icon: "file" },
  "hero-image": { widget: "HeroImage", icon: "image" },
  portfolio: { widget: "Portfolio", icon: "picture" },
  "news-stage": { widget: "NewsStage", icon: "star" },
  "news-feed": { widget: "NewsFeed", icon: "rss" },
  "create-post": { widget: "CreatePost", icon: "edit" },
  "link-list": { widget: "QuickLinks", icon: "url", options: { type: "list" } },
  "link-tiles": { widget: "QuickLinks", icon: "allSpaces", options: { type: "tiles" } },
  navigation: { widget: "Navigation", icon: "directory" },
  "user-profile": { widget: "UserProfile", icon: "person" },
  plugin: { widget: "Plugin", icon: "space" },
} satisfies Record<string, WidgetType>;

/**
 * Taken from the table's keys, which satisfies leaves as literals, so a misspelt name in one of
 * the sets below does not compile.
 */
export type WidgetTypeName = keyof typeof widgetTypes;

const articleSet: WidgetTypeName[] = [
  "static-content",
  "user-profile",
  "file-list",
  "infobox",
  "accordion",
  "button",
  "plugin",
];
const basicSet: WidgetTypeName[] = ["static-content", "news-stage", "news-feed", "link-list", "link-tiles"];
const intranetSet: WidgetTypeName[] = [
  "user-profile",
  "file-list",
  "infobox",
  "hero-image",
  "accordion",
  "button",
  "portfolio",
  "plugin",
];

/**
 * Gathers names by mode and flags, then reads them off the table. In another mode, or without one,
 * nothing is added and the result is empty.
 */
export function getWidgetTypes(contentMode?: ContentMode): WidgetTypeName[] {
  const has = (flag: FeatureFlag) => FlagMgr.has(flag);
  const isIntranet = has(FeatureFlag.INTRANET_CONTENT_WIDGETS);
  // A set, as plugin may be added twice on a page: with the intranet set and by its own flag.
  const offered = new Set<WidgetTypeName>();
  const add = (isOn: boolean, ...types: WidgetTypeName[]) =>
    isOn && types.forEach((type) => offered.add(type));
  if (contentMode === ContentMode.ArticlePost) {
    // The flag of the basic set does not help an article: without both of these it gets nothing.
    add(isIntranet && has(FeatureFlag.DYNAMIC_PAGE_WIDGETS), ...articleSet);
  } else if (contentMode === ContentMode.StaticPage || contentMode === ContentMode.JourneyPost) {
    // The intranet flag includes the basic set. With CONTENT_WIDGETS_BASIC_SET alone, a page gets
    // static-content, news-stage, news-feed, link-list and link-tiles.
    add(isIntranet || has(FeatureFlag.CONTENT_WIDGETS_BASIC_SET), ...basicSet);
    add(isIntranet, ...intranetSet);
    add(has(FeatureFlag.NAVIGATION_WIDGET), "navigation");
    add(has(FeatureFlag.PLUGIN_WIDGET), "plugin");
    add(has(FeatureFlag.CREATE_POST_WIDGET), "create-post");
  }
  // The order comes from the table, not from the calls above: user-profile opens the intranet set,
  // yet infobox precedes it in the result. A new type has to stand in the table where the menu
  // should show it.
  return (Object.keys(widgetTypes) as WidgetTypeName[]).filter((type) => offered.has(type));
}
