/*
 * Stands in for the searches of a real backend with fixed lists of pages and channels.
 */
import { findSamples } from "../samples";
import type { NewsSourceLoaders } from "../../content/config/newsSource";

const pages = ["Company news", "Store news", "People and culture"].map((label) => ({ value: label, label }));
/**
 * The content types alternate: "Store 1" has articles, "Store 2" updates, so both cases can be
 * tried out.
 */
const channels = Array.from({ length: 25 }, (_, index) => ({
  value: `${index}`,
  label: `Store ${index + 1}`,
  contentType: index % 2 ? "updates" : "articles",
}));

export const sampleSources: NewsSourceLoaders = {
  loadNewsPageOptions: (search, loaded) => findSamples(pages, search, loaded),
  loadChannelOptions: (search, loaded) => findSamples(channels, search, loaded),
};
