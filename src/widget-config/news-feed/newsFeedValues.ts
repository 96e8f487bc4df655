import { boolean, mixed, number, type ObjectShape, string } from "yup";
import type { ConfigTranslate } from "../../ui-kit/form-kit/ConfigI18nProvider";
import type { WidgetConfigInputs } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import type { WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";
import {
  type NewsSourceLoaders,
  type NewsSourceValues,
  newsSourceDefaults,
  newsSourceRules,
} from "../news-source/newsSource";

export const newsFeedLayouts = ["enhanced", "standard", "compact"] as const;
export type NewsFeedLayout = (typeof newsFeedLayouts)[number];

export interface NewsFeedConfigValues extends WidgetConfigValues, NewsSourceValues {
  /** More posts come while scrolling, or there is a fixed number. */
  scrolling: "endless" | "limited";
  postCount: number;
  /** In order of time, or the news page's dashboard by channels. */
  feedType: "posts" | "dashboard";
  /** Posts left out at the start. */
  offset: number;
  showChannelNames: boolean;
  /** Of articles. Absent for a stored layout that is none of these. */
  layout?: NewsFeedLayout;
  /** A link to the whole source, below the posts. */
  showAllPosts: boolean;
  showAllPostsLabel: string;
}

export type NewsFeedWidgetConfigProps = WidgetConfigInputs<NewsFeedConfigValues> & NewsSourceLoaders;

export const newsFeedDefaults = {
  ...newsSourceDefaults,
  scrolling: "endless",
  postCount: 5,
  feedType: "posts",
  offset: 0,
  showChannelNames: false,
  layout: "compact",
  showAllPosts: false,
  showAllPostsLabel: "",
} satisfies Partial<NewsFeedConfigValues>;

export function newsFeedRules(text: ConfigTranslate, values: NewsFeedConfigValues): ObjectShape {
  const postCount = number().label(text("Number of posts"));
  const linkText = string().label(text("Show all posts label"));
  return {
    ...newsSourceRules(text, values),
    scrolling: mixed().oneOf(["endless", "limited"]).required(),
    postCount: values.scrolling === "limited" ? postCount.required().min(1) : postCount,
    feedType: mixed().oneOf(["posts", "dashboard"]).required(),
    offset: number().required().min(0).label(text("Skip posts")),
    showChannelNames: boolean().required(),
    showAllPosts: boolean(),
    showAllPostsLabel: values.showAllPosts ? linkText.required() : linkText,
  };
}
