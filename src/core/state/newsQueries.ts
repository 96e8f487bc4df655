/**
 * Cached reading of posts, comments, news pages and statistics. Every post and channel that arrives also
 * enters the store, so that all views of a post stay in step.
 */
import { type QueryKey, useInfiniteQuery, useQuery } from "@tanstack/react-query";
import type { Channel, Comment, Post, ResultPage } from "../api/records";
import { type HypermediaLink, HypermediaLinkStore } from "../api/HypermediaLinkStore";
import { MenuClient } from "../api/MenuClient";
import { PostsClient } from "../api/PostsClient";
import { PerformanceTracker } from "../reporting/PerformanceTracker";
import { sizeof } from "../sizeof";
import { cacheInstallation, cacheInstallations } from "./installationSlice";
import {
  NEWS_STALE_TIME,
  NewsQueryKey,
  singleCommentKey,
  singlePostKey,
  STATS_STALE_TIME,
} from "./newsQueryKeys";
import { updatePost, updatePosts } from "./postSlice";
import { queryCache } from "./queryCache";
import { store } from "./store";

const posts = new PostsClient();
const menu = new MenuClient();

/** Measures a request that succeeds. */
async function timed<Answer>(name: string, request: Promise<Answer>): Promise<Answer> {
  // The request is already under way when it is passed in, so the clock starts just after the
  // call. A rejection leaves at the `await` and reaches the caller, without `finish` being called.
  const measurement = PerformanceTracker.start(name);
  const answer = await request;
  PerformanceTracker.finish(measurement, () => ({ pluginId: "news", size: sizeof(answer) }));
  return answer;
}

function storePost(post: Post): void {
  // Only the store is written here, since the query that calls this keeps the returned post under
  // `singlePostKey` itself.
  store.dispatch(updatePost(post));
  if (post.channel) store.dispatch(cacheInstallation(post.channel));
}

/**
 * Takes undefined as well, because `storeDashboard` hands over `articles` as the channel has them.
 */
function storePosts(page: ResultPage<Post> | undefined): void {
  const posts = page?.data ?? [];
  if (posts.length === 0) return;
  // Seeds the entry that `useNewsPost` reads, so opening a post from a list can show it at once,
  // without a request while it is still fresh.
  for (const post of posts) queryCache.setQueryData(singlePostKey(post.id), post);
  store.dispatch(updatePosts(posts));
  // Posts without a channel add an empty array, which `flatMap` drops.
  store.dispatch(cacheInstallations(posts.flatMap(({ channel }) => channel ?? [])));
}

function storeDashboard(page: ResultPage<Channel>): void {
  // Each channel enters the store before its articles, so a channel record carried by one of those
  // posts is cached after it.
  for (const channel of page.data ?? []) {
    store.dispatch(cacheInstallation(channel));
    storePosts(channel.articles);
  }
}

function storeComments(page: ResultPage<Comment>): void {
  // Gives each comment its own entry, the one that `useNewsComment` reads.
  for (const comment of page.data ?? []) queryCache.setQueryData(singleCommentKey(comment.id), comment);
}

function storeReplies(parentId: string, page: ResultPage<Comment>): void {
  // The replies also go under the parent's key, so whoever shows the parent through
  // `useNewsComment` is told of them.
  queryCache.setQueryData(singleCommentKey(parentId), (parent?: Comment) => ({ ...parent, comments: page }));
  storeComments(page);
}

interface PagedQuery<Item> {
  key: QueryKey;
  timing: string;
  firstPage: (signal: AbortSignal) => Promise<ResultPage<Item>>;
  /** Called with each page that arrives, before the query shows it. */
  onPage: (page: ResultPage<Item>) => void;
  enabled?: boolean;
}

/** A list whose following pages come from the "next" link of the last one. */
function usePages<Item>({ key, timing, firstPage, onPage, enabled = true }: PagedQuery<Item>) {
  const query = useInfiniteQuery({
    queryKey: key,
    enabled,
    staleTime: NEWS_STALE_TIME,
    initialPageParam: null as HypermediaLink | null,
    // A null page parameter means the first page, the only one that is timed and given the abort
    // signal. Later pages are fetched by performing the link found in the page before.
    queryFn: async ({ pageParam: next, signal }) => {
      const page = next
        ? ((await next.performPromise()) as ResultPage<Item>)
        : await timed(timing, firstPage(signal));
      // A refetch loads the pages again and calls this for each, so `onPage` has to bear seeing
      // the same page twice.
      onPage(page);
      return page;
    },
    // When this yields null or undefined the list has ended, and `canFetchMore` turns false.
    getNextPageParam: (last) => HypermediaLinkStore.getAction(last, "next"),
  });
  return {
    data: query.data?.pages,
    status: query.status,
    isLoading: query.isLoading,
    isError: query.isError,
    error: query.error,
    refetch: query.refetch,
    canFetchMore: query.hasNextPage,
    isFetchingMore: query.isFetchingNextPage,
    /** Does nothing while a page is on its way. */
    fetchMore: () => query.fetchNextPage({ cancelRefetch: false }),
  };
}

export function useNewsPost(id?: string) {
  // Without an id the query is disabled and does not load by itself; the empty string only fills
  // the key and satisfies the types.
  return useQuery({
    queryKey: singlePostKey(id ?? ""),
    enabled: !!id,
    staleTime: NEWS_STALE_TIME,
    queryFn: async ({ signal }) => {
      const post = await timed("fetch_news_post", posts.getPost(id ?? "", { signal }));
      storePost(post);
      return post;
    },
  });
}

/**
 * `limit` and `offset` are part of the key, so each combination is a list of its own in the cache.
 */
export function useChannelPosts(channelId: string, limit: number, offset: number) {
  return usePages<Post>({
    key: [NewsQueryKey.CHANNEL_POST_LIST, channelId, { limit, offset }],
    timing: "fetch_news_posts",
    firstPage: (signal) => posts.getChannelPosts(channelId, { limit, offset }, { signal }),
    onPage: storePosts,
  });
}

/**
 * A caller can pass false for `enabled` to hold the request back until the comments are wanted.
 */
export function usePostComments(postId: string, enabled = true) {
  return usePages<Comment>({
    key: [NewsQueryKey.POST_COMMENTS_LIST, postId],
    timing: "fetch_post_comments",
    firstPage: (signal) => posts.getPostComments(postId, { limit: 5, signal }),
    onPage: storeComments,
    enabled,
  });
}

export function useCommentReplies(commentId: string) {
  return usePages<Comment>({
    key: [NewsQueryKey.SUB_COMMENTS_LIST, commentId],
    timing: "fetch_comment_comments",
    firstPage: (signal) => posts.getCommentReplies(commentId, { limit: 5, signal }),
    // The page alone does not say whose replies it holds, so the closure supplies the parent's id.
    onPage: (page) => storeReplies(commentId, page),
  });
}

export function useUserComments(userId: string) {
  return usePages<Comment>({
    key: [NewsQueryKey.USER_COMMENTS_LIST, userId],
    timing: "fetch_user_comments",
    firstPage: (signal) => posts.getUserComments(userId, undefined, signal),
    onPage: storeComments,
  });
}

export function useNewsComment(commentId: string) {
  return useQuery({
    queryKey: singleCommentKey(commentId),
    staleTime: NEWS_STALE_TIME,
    queryFn: ({ signal }) => timed("fetch_comment", posts.getComment(commentId, signal)),
  });
}

/**
 * The pages hold channels, and the articles within them are stored like any other posts. A
 * different `postLimit` is cached separately.
 */
export function useNewsPageDashboard(menuItemId: string, postLimit: number) {
  return usePages<Channel>({
    key: [NewsQueryKey.DASHBOARD, menuItemId, postLimit],
    timing: "fetch-menuitem-channels",
    firstPage: (signal) => menu.getNewsPageDashboard(menuItemId, { postLimit }, signal),
    onPage: storeDashboard,
  });
}

export function useNewsPagePosts(menuItemId: string, limit: number) {
  return usePages<Post>({
    key: [NewsQueryKey.RECENT, menuItemId, { limit }],
    timing: "fetch-menuitem-posts",
    firstPage: (signal) => menu.getNewsPagePosts(menuItemId, { limit }, signal),
    onPage: storePosts,
  });
}

export function useNewsStats(postId: string) {
  // Statistics have a stale time of their own, apart from the posts, and stay in the query cache
  // without entering the store.
  return useQuery({
    queryKey: [NewsQueryKey.STATS, postId],
    staleTime: STATS_STALE_TIME,
    queryFn: ({ signal }) => timed("fetch_news_stats", posts.getStats(postId, signal)),
  });
}

/** All loaded pages as one list. */
export function flattenPages<Item>(pages?: ResultPage<Item>[]): Item[] | undefined {
  // Stays undefined until something has loaded, which lets callers tell that from an empty list.
  // Pages holding [a, b], nothing and [c] become [a, b, c].
  return pages?.flatMap((page) => page.data ?? []);
}
