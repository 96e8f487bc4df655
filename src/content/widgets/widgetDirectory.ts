/**
 * The directory of the widgets in stored content, one line each: a widget's code comes with its first placeholder and
 * enters its class under the id.
 */
import { outsideFunctions } from "../../core/page/outsideFunctions";

type LoadWidget = () => Promise<{ default: unknown }>;

const widgets: Record<string, LoadWidget> = {
  "quillmere.content.video.VideoBlock": () => import("./video/VideoBlock"),
  "quillmere.content.widgets.Accordion": () => import("./accordion/Accordion"),
  "quillmere.content.widgets.Button": () => import("./button/Button"),
  "quillmere.content.widgets.CreatePost": () => import("./create-post/CreatePost"),
  "quillmere.content.widgets.ExternalScript": async () => {
    await outsideFunctions.load?.();
    return import("./external/ExternalScript");
  },
  "quillmere.content.widgets.ExternalSearchBar": () => import("./external/ExternalSearchBar"),
  "quillmere.content.widgets.FileList": () => import("./file-list/FileList"),
  "quillmere.content.widgets.HeroImage": () => import("./hero-image/HeroImage"),
  "quillmere.content.widgets.Infobox": () => import("./infobox/Infobox"),
  "quillmere.content.widgets.Navigation": () => import("./navigation/Navigation"),
  "quillmere.content.widgets.NewsFeed": () => import("./news-feed/NewsFeed"),
  "quillmere.content.widgets.NewsStage": () => import("./news-stage/NewsStage"),
  "quillmere.content.widgets.PictureGallery": () => import("./picture-gallery/PictureGallery"),
  "quillmere.content.widgets.Plugin": () => import("./plugin/Plugin"),
  "quillmere.content.widgets.Portfolio": () => import("./portfolio/Portfolio"),
  "quillmere.content.widgets.QuickLinks": () => import("./quick-links/QuickLinks"),
  "quillmere.content.widgets.Section": () => import("./section/Section"),
  "quillmere.content.widgets.StaticContent": () => import("./static-content/StaticContent"),
  "quillmere.content.widgets.UserProfile": () => import("./user-profile/UserProfile"),
};

const suffix = ".js";

/** Loads by "./" and the id, with or without the name ending of a code file. */
export const widgetDirectory = Object.assign(
  async (entry: string): Promise<{ default: unknown }> => {
    const id = entry.replace(/^\.\//, "").replace(/\.js$/, "");
    const load = Object.hasOwn(widgets, id) ? widgets[id] : undefined;
    if (!load) throw new Error(`There is no widget "${entry}".`);
    return load();
  },
  { keys: () => Object.keys(widgets).flatMap((id) => [`./${id}`, `./${id}${suffix}`]) },
);
