/** Posts, their likes, acknowledgements and statistics, and comments. */
import type { CommentFields } from "../api/api";
import { newsPaths } from "../api/newsPaths";
import { path } from "../api/path";
import type {
  Bookmark,
  Channel,
  Comment,
  FeedType,
  Id,
  Iso,
  Likes,
  Notify,
  Post,
  PostStats,
  ResultPage,
  UserRecord,
} from "../api/records";
import type { Query } from "../api/RequestBuilder";
import { RestClient } from "../api/RestClient";
import { InstallationsClient } from "../installations/InstallationsClient";
import { MenuClient } from "../menu/MenuClient";
import { UnreadMgr } from "../state/UnreadMgr";

/**
 * `getChannelPosts` uses all three; `getNewsPagePosts` leaves `channel` aside, since its posts are
 * not tied to one channel.
 */
export interface FeedOptions {
  signal?: AbortSignal;
  /** Marks the feed read when its first page is loaded. */
  handleUnreadMarkers?: boolean;
  /** The channel of the posts, when it has been asked for already. */
  channel?: Promise<Channel>;
}

interface PageOptions {
  limit?: number;
  offset?: number;
  signal?: AbortSignal;
}

/**
 * Lower bound of the period in `getStats`, which therefore needs no creation date of the post.
 */
const FIRST_DAY_OF_STATISTICS = "2014-11-12T00:00:00.000Z";
const HOUR = 3_600_000;

export class PostsClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api" });
  }

  /**
   * A channel is loaded as an installation, by the same id.
   */
  getChannel(channelId: Id, signal?: AbortSignal): Promise<Channel> {
    return new InstallationsClient().getById<Channel>(channelId, signal);
  }

  /** Each post comes with the record of its channel. */
  async getChannelPosts(
    channelId: Id,
    query?: Query,
    { signal, handleUnreadMarkers, channel: asked }: FeedOptions = {},
  ): Promise<ResultPage<Post>> {
    const endpoint = `/${newsPaths.channelPosts(channelId)}`;
    const page = await this.get<ResultPage<Post>>({ endpoint, queryParams: query, signal });
    // An empty page ends here: no channel is requested, a promise passed as `channel` is not
    // awaited, and the unread marker stays untouched.
    if (!page.total || !page.data) return page;

    // Without a promise from the caller this is a second request, made after the posts have come.
    // If either way of getting the channel fails, the whole call rejects, although the posts are
    // there.
    const channel = await (asked ?? this.getChannel(channelId, signal));
    // Loading more must not handle the marker again: offset 0 or none does it, offset 20 does not.
    if (handleUnreadMarkers && isFirstPage(query)) UnreadMgr.handleUnread(channel.unreadMarker);
    // Posts are copied, so the records of the answer stay as they were. `channel` comes last and
    // replaces one that a post already has; `total` is kept.
    return { ...page, data: page.data.map((post) => ({ ...post, channel })) };
  }

  /** The dashboard answers the posts of all its channels as one page. */
  async getNewsPagePosts(
    menuItemId: Id,
    feedType: FeedType,
    query?: Query,
    { signal, handleUnreadMarkers }: FeedOptions = {},
  ): Promise<ResultPage<Post>> {
    const menu = new MenuClient();
    // Loaded for its unread marker, whatever the feed type; a failure ends the call before posts
    // are requested.
    const menuItem = await menu.getMenuItem(menuItemId, signal);
    // Unlike in `getChannelPosts`, this happens before the posts are requested, so a feed that
    // turns out empty has its marker handled too.
    if (handleUnreadMarkers && isFirstPage(query)) UnreadMgr.handleUnread(menuItem.unreadMarker);
    if (feedType === "posts") return menu.getNewsPagePosts(menuItemId, query, signal);

    // The dashboard's `data` holds channels, not posts. It is taken out of `page`, so that an
    // answer without channels goes back without `data` and never passes channels off as posts.
    const { data: channels, ...page } = await menu.getNewsPageDashboard(menuItemId, query, signal);
    if (!channels) return page;
    // Posts stay grouped by channel, in the order of the answer. A channel without articles adds
    // nothing: channels with 4, no and 2 articles give 6 posts and a `total` of 6, which counts
    // what was delivered, not what the server may hold beyond it.
    const data = channels.flatMap((channel) => channel.articles?.data ?? []);
    return { total: data.length, data };
  }

  getPosts(query?: Query, signal?: AbortSignal): Promise<ResultPage<Post>> {
    return this.get<ResultPage<Post>>({ endpoint: "/posts", queryParams: query, signal });
  }

  getPost(id: Id, { signal }: { signal?: AbortSignal } = {}): Promise<Post> {
    return this.get<Post>({ endpoint: `/${newsPaths.post(id)}`, signal });
  }

  getBookmarks(query?: Query, signal?: AbortSignal): Promise<ResultPage<Bookmark>> {
    return this.get<ResultPage<Bookmark>>({ endpoint: "/bookmarks", queryParams: query, signal });
  }

  /** Statistics over the whole life of a post. */
  async getStats(postId: Id, signal?: AbortSignal): Promise<PostStats> {
    // The id becomes part of a filter expression, where other characters could change its meaning.
    if (!/^[a-z0-9]+$/i.test(postId)) throw new TypeError("Not the id of a post");
    // Reached only with an id of letters and digits; anything else, an empty id included, rejects
    // before a request is made. The period ends an hour ahead of the device's clock: at 10:00 UTC
    // it asks until 11:00, so a clock that is up to an hour slow still covers the present.
    return this.get<PostStats>({
      endpoint: "/branch/analytics/posts/stats",
      queryParams: {
        filter: `post.id eq "${postId}"`,
        since: FIRST_DAY_OF_STATISTICS,
        until: new Date(Date.now() + HOUR).toISOString(),
      },
      signal,
    });
  }

  /**
   * Both directions use the same address: POST sets the like, DELETE takes it back. The caller
   * says which state it wants, so this is no toggle.
   */
  setPostLiked(postId: Id, liked: boolean, signal?: AbortSignal): Promise<Likes> {
    const call = { endpoint: `/${newsPaths.postLikes(postId)}`, signal, needsAnswer: true };
    return liked ? this.post<Likes>(call) : this.delete<Likes>(call);
  }

  /**
   * `loadReactions` picks this method, `getPostAcknowledgements` or `getCommentLikes` by name and
   * calls it with id, query and signal. The three must keep the same order of parameters.
   */
  getPostLikes(postId: Id, query?: Query, signal?: AbortSignal): Promise<ResultPage<{ user?: UserRecord }>> {
    return this.get<ResultPage<{ user?: UserRecord }>>({
      endpoint: `/${newsPaths.postLikes(postId)}`,
      queryParams: query,
      signal,
    });
  }

  getPostAcknowledgements(
    postId: Id,
    query?: Query,
    signal?: AbortSignal,
  ): Promise<ResultPage<{ user?: UserRecord; created: Iso }>> {
    return this.get<ResultPage<{ user?: UserRecord; created: Iso }>>({
      endpoint: `/${newsPaths.postAcknowledgements(postId)}`,
      queryParams: query,
      signal,
    });
  }

  /** Sends the post's notification once more. */
  createResendNotification(
    postId: Id,
    body: { notificationChannels: Notify },
    signal?: AbortSignal,
  ): Promise<unknown> {
    return this.post({ endpoint: path`/posts/${postId}/notifications`, body, signal, needsAnswer: true });
  }

  getComment(commentId: Id, signal?: AbortSignal): Promise<Comment> {
    return this.get<Comment>({ endpoint: `/${newsPaths.comment(commentId)}`, signal });
  }

  createComment(body: CommentFields, postId: Id, signal?: AbortSignal): Promise<Comment> {
    return this.post<Comment>({
      endpoint: `/${newsPaths.postComments(postId)}`,
      body,
      signal,
      needsAnswer: true,
    });
  }

  /**
   * Takes the id of the comment that is answered, where `createComment` takes that of the post;
   * both are plain ids, so the compiler does not notice a mix-up.
   */
  createCommentReply(body: CommentFields, commentId: Id, signal?: AbortSignal): Promise<Comment> {
    return this.post<Comment>({
      endpoint: `/${newsPaths.commentReplies(commentId)}`,
      body,
      signal,
      needsAnswer: true,
    });
  }

  /**
   * A POST to the address that `getComment` reads; the body comes before the id, as in the two
   * methods that create.
   */
  updateComment(body: CommentFields, commentId: Id, signal?: AbortSignal): Promise<Comment> {
    return this.post<Comment>({
      endpoint: `/${newsPaths.comment(commentId)}`,
      body,
      signal,
      needsAnswer: true,
    });
  }

  /**
   * No page size is set here: without options, `limit` and `offset` are both undefined.
   */
  getPostComments(postId: Id, { limit, offset, signal }: PageOptions = {}): Promise<ResultPage<Comment>> {
    return this.get<ResultPage<Comment>>({
      endpoint: `/${newsPaths.postComments(postId)}`,
      queryParams: { limit, offset },
      signal,
    });
  }

  getCommentReplies(
    commentId: Id,
    { limit, offset, signal }: PageOptions = {},
  ): Promise<ResultPage<Comment>> {
    return this.get<ResultPage<Comment>>({
      endpoint: `/${newsPaths.commentReplies(commentId)}`,
      queryParams: { limit, offset },
      signal,
    });
  }

  setCommentLiked(commentId: Id, liked: boolean, signal?: AbortSignal): Promise<Likes> {
    const call = { endpoint: `/${newsPaths.commentLikes(commentId)}`, signal, needsAnswer: true };
    return liked ? this.post<Likes>(call) : this.delete<Likes>(call);
  }

  /** Without a query only the total is asked for. */
  getCommentLikes(
    commentId: Id,
    query: Query = { limit: 0, offset: 0 },
    signal?: AbortSignal,
  ): Promise<ResultPage<{ user?: UserRecord }>> {
    return this.get<ResultPage<{ user?: UserRecord }>>({
      endpoint: `/${newsPaths.commentLikes(commentId)}`,
      queryParams: query,
      signal,
    });
  }

  /**
   * The default is replaced as a whole, not merged: a query of `{ offset: 10 }` carries no limit.
   */
  getUserComments(
    userId: Id,
    query: Query = { limit: 10, offset: 0 },
    signal?: AbortSignal,
  ): Promise<ResultPage<Comment>> {
    return this.get<ResultPage<Comment>>({
      endpoint: `/${newsPaths.userComments(userId)}`,
      queryParams: query,
      signal,
    });
  }
}

/**
 * A missing query, a missing offset and offset 0 all count as the first page.
 */
function isFirstPage(query?: Query): boolean {
  return !query?.offset;
}
