/** What stands in a feed: posts and, on dashboards, channels with their newest posts. */
import type { Channel, Post } from "../../../core/api/records";

export type FeedEntry = Post | Channel;

export const isPost = (entry: FeedEntry): entry is Post => entry.entityType === "post";

export const isNewsChannel = (entry: FeedEntry): entry is Channel =>
  entry.entityType === "installation" && entry.pluginID === "news";

/** Dashboards also name channels in which nothing is published. */
export const hasPosts = (entry: FeedEntry): boolean => isPost(entry) || Boolean(entry.articles?.data?.length);
