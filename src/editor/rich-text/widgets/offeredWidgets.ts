/** Which widgets can be added to which kind of text, in the order of the menu. */
import { editedWidgets, type MenuEntry, type WidgetType } from "../../../content/widgets/widgetDefinitions";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { ContentMode } from "../ContentMode";

export interface OfferedWidget extends MenuEntry {
  id: string;
  type: WidgetType;
}

/**
 * Without a mode, or in one that is neither an article nor a page, the list is empty. An article
 * needs both flags and the widget's own inArticles; a page asks for nothing more.
 */
export function offeredWidgets(contentMode?: ContentMode): OfferedWidget[] {
  const isArticle = contentMode === ContentMode.ArticlePost;
  const isPage = contentMode === ContentMode.StaticPage || contentMode === ContentMode.JourneyPost;
  const articlesHaveWidgets =
    FlagMgr.has(FeatureFlag.INTRANET_CONTENT_WIDGETS) && FlagMgr.has(FeatureFlag.DYNAMIC_PAGE_WIDGETS);
  // A widget without a menu gives no entry, one with two types in its menu gives two under the
  // same id.
  return editedWidgets()
    .filter(([, { inArticles }]) => isPage || (isArticle && articlesHaveWidgets && inArticles))
    .flatMap(([id, { menu = {} }]) =>
      Object.entries(menu).map(([type, entry]) => ({ id, type: type as WidgetType, ...entry })),
    );
}
