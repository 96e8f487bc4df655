import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { NewsSourceLoaders, NewsSourceValues } from "../../config/newsSource";

export interface NewsFeedConfigValues extends WidgetConfigValues, NewsSourceValues {
  /** More posts come while scrolling, or there is a fixed number. */
  scrolling: "endless" | "limited";
  postCount: number;
  /** In order of time, or the news page's dashboard by channels. */
  feedType: "posts" | "dashboard";
  /** Posts left out at the start. */
  offset: number;
  showChannelNames: boolean;
  /** Of articles. A stored layout that is none of these comes back as nothing, unless somebody chooses another. */
  layout?: "enhanced" | "standard" | "compact";
  /** A link to the whole source, below the posts. */
  showAllPosts: boolean;
  showAllPostsLabel: string;
}

export type NewsFeedWidgetConfigProps = CommonConfigProps<NewsFeedConfigValues> & NewsSourceLoaders;
