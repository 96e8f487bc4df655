/*
 * Holds the starting values of the news feed form and the rules for submitting it. Both build on
 * those of the news source, which are spread in first.
 */
import { boolean, mixed, number, type ObjectShape, string } from "yup";
import type { NewsFeedConfigValues } from "../../content/widgets/news-feed/newsFeedConfigProps";
import type { ConfigTranslate } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { newsSourceDefaults, newsSourceRules } from "../news-source/newsSource";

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

/**
 * Works from the current values, so a hidden input can't block the form. With "limited", a
 * `postCount` of 0 fails and 1 passes; with "endless", 0 passes too. Likewise, the link text may
 * be empty unless `showAllPosts` is on.
 */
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
