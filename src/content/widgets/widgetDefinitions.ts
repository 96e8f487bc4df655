/**
 * The widgets of stored content, in the order in which editors find them. Each enters its class under its id when its
 * code comes, with its first placeholder.
 */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { outsideFunctions } from "../../core/page/outsideFunctions";
import type { IconName } from "../../ui-kit/icons/IconName";

export interface MenuEntry {
  icon: IconName;
  /** What the widget's dialog is opened with. */
  options?: { type: string };
}

export interface WidgetDefinition {
  load: () => Promise<{ default: unknown }>;
  /** With one of these, editors see the widget live and can add it to pages. */
  flags?: readonly FeatureFlag[];
  /** "design": the first design is not seen live, unless the tenant migrates it. */
  kind?: "layout" | "design";
  /** Articles can have it, too. */
  inArticles?: true;
  /** Its entries in the menu that adds widgets, labelled `editor.toolbar.widgets.…`. */
  menu?: Record<string, MenuEntry>;
}

const {
  CONTENT_WIDGETS_BASIC_SET,
  CREATE_POST_WIDGET,
  INTRANET_CONTENT_WIDGETS,
  NAVIGATION_WIDGET,
  PLUGIN_WIDGET,
} = FeatureFlag;
const basic = [CONTENT_WIDGETS_BASIC_SET, INTRANET_CONTENT_WIDGETS];
const intranet = [INTRANET_CONTENT_WIDGETS];

export const widgetDefinitions = {
  "quillmere.content.widgets.StaticContent": {
    load: () => import("./static-content/StaticContent"),
    flags: basic,
    kind: "layout",
    inArticles: true,
    menu: { "static-content": { icon: "article" } },
  },
  "quillmere.content.widgets.Section": {
    load: () => import("./section/Section"),
    flags: basic,
    kind: "layout",
  },
  "quillmere.content.widgets.Infobox": {
    load: () => import("./infobox/Infobox"),
    flags: intranet,
    inArticles: true,
    menu: { infobox: { icon: "info" } },
  },
  "quillmere.content.widgets.Accordion": {
    load: () => import("./accordion/Accordion"),
    flags: intranet,
    inArticles: true,
    menu: { accordion: { icon: "menu" } },
  },
  "quillmere.content.widgets.Button": {
    load: () => import("./button/Button"),
    flags: intranet,
    inArticles: true,
    menu: { button: { icon: "link" } },
  },
  "quillmere.content.widgets.FileList": {
    load: () => import("./file-list/FileList"),
    flags: intranet,
    inArticles: true,
    menu: { "file-list": { icon: "file" } },
  },
  "quillmere.content.widgets.HeroImage": {
    load: () => import("./hero-image/HeroImage"),
    flags: intranet,
    menu: { "hero-image": { icon: "image" } },
  },
  "quillmere.content.widgets.Portfolio": {
    load: () => import("./portfolio/Portfolio"),
    flags: intranet,
    menu: { portfolio: { icon: "picture" } },
  },
  "quillmere.content.widgets.NewsStage": {
    load: () => import("./news-stage/NewsStage"),
    flags: basic,
    kind: "design",
    menu: { "news-stage": { icon: "star" } },
  },
  "quillmere.content.widgets.NewsFeed": {
    load: () => import("./news-feed/NewsFeed"),
    flags: basic,
    kind: "design",
    menu: { "news-feed": { icon: "rss" } },
  },
  "quillmere.content.widgets.CreatePost": {
    load: () => import("./create-post/CreatePost"),
    flags: [CREATE_POST_WIDGET],
    menu: { "create-post": { icon: "edit" } },
  },
  "quillmere.content.widgets.QuickLinks": {
    load: () => import("./quick-links/QuickLinks"),
    flags: basic,
    kind: "design",
    menu: {
      "link-list": { icon: "url", options: { type: "list" } },
      "link-tiles": { icon: "allSpaces", options: { type: "tiles" } },
    },
  },
  "quillmere.content.widgets.Navigation": {
    load: () => import("./navigation/Navigation"),
    flags: [NAVIGATION_WIDGET],
    menu: { navigation: { icon: "directory" } },
  },
  "quillmere.content.widgets.UserProfile": {
    load: () => import("./user-profile/UserProfile"),
    flags: intranet,
    inArticles: true,
    menu: { "user-profile": { icon: "person" } },
  },
  "quillmere.content.widgets.Plugin": {
    load: () => import("./plugin/Plugin"),
    flags: [PLUGIN_WIDGET, INTRANET_CONTENT_WIDGETS],
    inArticles: true,
    menu: { plugin: { icon: "space" } },
  },
  "quillmere.content.widgets.PictureGallery": { load: () => import("./picture-gallery/PictureGallery") },
  "quillmere.content.widgets.ExternalScript": {
    load: async () => {
      await outsideFunctions.load?.();
      return import("./external/ExternalScript");
    },
  },
  "quillmere.content.widgets.ExternalSearchBar": { load: () => import("./external/ExternalSearchBar") },
  "quillmere.content.video.VideoBlock": { load: () => import("./video/VideoBlock") },
} satisfies Record<string, WidgetDefinition>;

type MenuOf<Definition> = Definition extends { menu: infer Menu } ? keyof Menu : never;
/** The widgets that editors can add, by their entries in the menu. */
export type WidgetType = MenuOf<(typeof widgetDefinitions)[keyof typeof widgetDefinitions]>;

type Entry = [id: string, definition: WidgetDefinition];

/** Those that editors may see and add now. */
export const editedWidgets = (): Entry[] =>
  Object.entries<WidgetDefinition>(widgetDefinitions).filter(([, { flags = [] }]) =>
    flags.some((flag) => FlagMgr.has(flag)),
  );
