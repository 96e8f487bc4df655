/** Cached reading of posts, news pages and statistics. */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { useCallback } from "react";
import type { Channel, Id, Post, ResultPage } from "../api/records";
import { cacheInstallations } from "../installations/installationSlice";
import { fetchInstallation } from "../installations/useInstallation";
import { renewMenuItem } from "../menu/findMenuItem";
import { MenuClient } from "../menu/MenuClient";
import { queryCache } from "../state/queryCache";
import { askedAtEachOpening, type PagedQuery, prefetchPages, timed, usePages } from "../state/recordQueries";
import { startOfRead } from "../state/RecordWrites";
import { store, useStore } from "../state/store";
import { NEWS_STALE_TIME, NewsQueryKey, singlePostKey, STATS_STALE_TIME } from "./newsQueryKeys";
import { storePosts } from "./postRecords";
import { PostsClient } from "./PostsClient";
import { selectPost } from "./postSlice";

const posts = new PostsClient();
const menu = new MenuClient();

const storePage = (page: ResultPage<Post>, start: number) => storePosts(page.data ?? [], start);

function storeDashboard({ data }: ResultPage<Channel>, start: number): void {
  const channels = data ?? [];
  store.dispatch(cacheInstallations(channels));
  storePosts(
    channels.flatMap(({ articles }) => articles?.data ?? []),
    start,
  );
}

/** Asks for a post, which then shows everywhere. */
export async function readPost(id: Id, signal?: AbortSignal): Promise<Post> {
  const start = startOfRead();
  const post = await timed("fetch_news_post", posts.getPost(id, { signal }));
  storePosts([post], start);
  return post;
}

const postQuery = (id = "") =>
  queryOptions({
    queryKey: singlePostKey(id),
    staleTime: NEWS_STALE_TIME,
    queryFn: ({ signal }) => readPost(id, signal),
  });

/** Never rejects: `useNewsPost` tells of a failure. */
export const prefetchNewsPost = (id?: string): Promise<void> => queryCache.prefetchQuery(postQuery(id));

/** The query knows how fresh the post is; the post itself is the store's. */
export function useNewsPost(id?: string) {
  const held = useStore((state) => selectPost(state, id));
  return useQuery({
    ...postQuery(id),
    enabled: !!id,
    select: useCallback((read: Post) => held ?? read, [held]),
    structuralSharing: false,
  });
}

const channelPosts = (channelId: string, limit: number, offset: number): PagedQuery<Post> => ({
  key: [NewsQueryKey.CHANNEL_POST_LIST, channelId, { limit, offset }],
  timing: "fetch_news_posts",
  lasts: NEWS_STALE_TIME,
  firstPage: (signal) => {
    // Few channels are empty: the record that the posts need comes at the same time.
    const channel = fetchInstallation<Channel>(channelId);
    // Without posts nobody asks how it went.
    channel.catch(() => undefined);
    return posts.getChannelPosts(channelId, { limit, offset }, { signal, channel });
  },
  onPage: storePage,
});

export const useChannelPosts = (channelId: string, limit: number, offset: number) =>
  usePages(channelPosts(channelId, limit, offset));

export const prefetchChannelPosts = (channelId: string, limit: number, offset: number) =>
  prefetchPages(channelPosts(channelId, limit, offset));

/** The channels of a news page, each with as many posts as the page asks for. */
const dashboard = (menuItemId: string, postLimit = 3): PagedQuery<Channel> => ({
  key: [NewsQueryKey.DASHBOARD, menuItemId, postLimit],
  timing: "fetch-menuitem-channels",
  lasts: NEWS_STALE_TIME,
  firstPage: (signal) => menu.getNewsPageDashboard(menuItemId, { postLimit }, signal),
  onPage: storeDashboard,
});

const recentPosts = (menuItemId: string, limit = 15): PagedQuery<Post> => ({
  key: [NewsQueryKey.RECENT, menuItemId, { limit }],
  timing: "fetch-menuitem-posts",
  lasts: NEWS_STALE_TIME,
  firstPage: (signal) => menu.getNewsPagePosts(menuItemId, { limit }, signal),
  onPage: storePage,
});

/** A start needs no second look at what is unread: its menu has just told. */
const withMarker = <Item>(menuItemId: Id, query: PagedQuery<Item>): PagedQuery<Item> => ({
  ...query,
  firstPage: (signal) => {
    void renewMenuItem(menuItemId);
    return query.firstPage(signal);
  },
});

export const useNewsPageDashboard = (menuItemId: string, postLimit?: number) =>
  usePages(withMarker(menuItemId, dashboard(menuItemId, postLimit)));

export const useNewsPagePosts = (menuItemId: string) =>
  usePages(withMarker(menuItemId, recentPosts(menuItemId)));

export const prefetchNewsPageDashboard = (menuItemId: string, postLimit?: number) =>
  prefetchPages(dashboard(menuItemId, postLimit));

export const prefetchNewsPagePosts = (menuItemId: string) => prefetchPages(recentPosts(menuItemId));

const visits = (postId: Id) =>
  queryOptions({
    queryKey: [NewsQueryKey.STATS, postId],
    staleTime: STATS_STALE_TIME,
    queryFn: ({ signal }) => timed("fetch_news_stats", posts.getStats(postId, signal)),
  });

export const useNewsStats = (postId: Id) => useQuery(visits(postId));

/** The visits, with the post, which counts likes and comments. */
export const usePostNumbers = (postId: Id) =>
  useQuery({
    ...askedAtEachOpening,
    queryKey: [NewsQueryKey.STATS, postId, "all"],
    queryFn: async ({ signal }) => {
      const counted = queryCache.fetchQuery({ ...visits(postId), staleTime: 0 });
      const [stats, post] = await Promise.all([counted, readPost(postId, signal)]);
      return { stats, post };
    },
  });
