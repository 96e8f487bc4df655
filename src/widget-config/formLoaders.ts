/** The forms in which editors set up widgets and blocks. Each comes with the dialog that shows it. */
import type { ConfigFormDirectory } from "../content/config/ConfigForm";

/**
 * Each entry is a function, so the module of a form is fetched when its loader is called and not
 * together with this directory. A static import of a form here would undo that. Later calls get
 * the module that is already loaded, and a failed import rejects the promise that the caller
 * holds.
 */
export const formLoaders: ConfigFormDirectory = {
  // The named export is picked after the import, so the promise gives the component itself and not
  // the module around it.
  AccordionWidgetConfig: async () =>
    (await import("./accordion/AccordionWidgetConfig")).AccordionWidgetConfig,
  ButtonWidgetConfig: async () => (await import("./button/ButtonWidgetConfig")).ButtonWidgetConfig,
  CreatePostWidgetConfig: async () =>
    (await import("./create-post/CreatePostWidgetConfig")).CreatePostWidgetConfig,
  EmbeddedBlockForm: async () => (await import("./embedded/EmbeddedBlockForm")).EmbeddedBlockForm,
  FileListWidgetConfig: async () => (await import("./file-list/FileListWidgetConfig")).FileListWidgetConfig,
  GroupSubscriptionConfigForm: async () =>
    (await import("./group-subscription/GroupSubscriptionConfigForm")).GroupSubscriptionConfigForm,
  HeroImageWidgetConfig: async () =>
    (await import("./hero-image/HeroImageWidgetConfig")).HeroImageWidgetConfig,
  // Shares its folder with the link tiles, but each of the two is a module of its own and is
  // imported separately.
  LinkListWidgetConfig: async () => (await import("./links/LinkListWidgetConfig")).LinkListWidgetConfig,
  LinkTilesWidgetConfig: async () => (await import("./links/LinkTilesWidgetConfig")).LinkTilesWidgetConfig,
  NavigationWidgetConfig: async () =>
    (await import("./navigation/NavigationWidgetConfig")).NavigationWidgetConfig,
  NewsFeedWidgetConfig: async () => (await import("./news-feed/NewsFeedWidgetConfig")).NewsFeedWidgetConfig,
  NewsStageWidgetConfig: async () =>
    (await import("./news-stage/NewsStageWidgetConfig")).NewsStageWidgetConfig,
  PluginWidgetConfig: async () => (await import("./plugin/PluginWidgetConfig")).PluginWidgetConfig,
  PortfolioWidgetConfig: async () =>
    (await import("./portfolio/PortfolioWidgetConfig")).PortfolioWidgetConfig,
  // The import path has to stay a literal here as in the other entries, since bundlers find the
  // module to split off by reading it.
  SchemaConfigForm: async () => (await import("./schema-form/SchemaConfigForm")).SchemaConfigForm,
  SectionWidgetConfig: async () => (await import("./section/SectionWidgetConfig")).SectionWidgetConfig,
  StaticContentWidgetConfig: async () =>
    (await import("./static-content/StaticContentWidgetConfig")).StaticContentWidgetConfig,
  UserProfileWidgetConfig: async () =>
    (await import("./user-profile/UserProfileWidgetConfig")).UserProfileWidgetConfig,
};
