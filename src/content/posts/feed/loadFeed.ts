/** The first page of a news page or a channel, for widgets. With both ids the news page counts. */
import { api } from "../../../core/api/api";
import { inTime } from "../../../core/api/inTime";
import type { Id, ResultPage, UnreadMarker } from "../../../core/api/records";
import { queryCache } from "../../../core/state/queryCache";
import type { FeedEntry } from "./FeedEntry";

export interface FeedRequest {
  newspageId?: Id;
  channelId?: Id;
  /** Dashboards group the posts of a news page by channels. */
  feedType: "posts" | "dashboard";
  limit: number;
  offset: number;
}

export type FeedPage = ResultPage<FeedEntry>;

interface LoadedFeed {
  page: FeedPage;
  /** Of the source. A dashboard does not tell what of it somebody has seen. */
  unreadMarker?: UnreadMarker;
}

export const loadFeed = (request: FeedRequest): Promise<LoadedFeed> => inTime(load(request));

async function load(request: FeedRequest): Promise<LoadedFeed> {
  const { newspageId, channelId = "", feedType, limit, offset } = request;
  if (newspageId) {
    const isDashboard = feedType === "dashboard";
    const [{ unreadMarker }, page] = await Promise.all([
      share(newspageId, api.getMenuItem),
      api.getMenuItemNewsfeed(newspageId, feedType, isDashboard ? { postLimit: limit } : { limit, offset }),
    ]);
    return { page, unreadMarker: isDashboard ? undefined : unreadMarker };
  }
  const [channel, page] = await Promise.all([
    share(channelId, api.getInstallation),
    api.getChannelArticles(channelId, { limit, offset }),
  ]);
  const data = page.data?.map((post) => (post.channel ? post : { ...post, channel }));
  return { page: { ...page, data }, unreadMarker: channel.unreadMarker };
}

/**
 * Several feeds of one source often stand on a page. Browsers would send the same request for the next one only after
 * the first has its answer.
 */
const share = <Source>(id: Id, load: (id: Id) => PromiseLike<Source>): Promise<Source> =>
  queryCache.fetchQuery({ queryKey: ["feed-source", id], queryFn: async () => load(id) });
