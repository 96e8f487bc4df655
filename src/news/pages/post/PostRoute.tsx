/** One post with its comments. */
import { type ReactNode, use, useEffect, useImperativeHandle, useReducer } from "react";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { usePostComments } from "../../../core/comments/commentQueries";
import { useNewsPost } from "../../../core/posts/postQueries";
import { endTranslation } from "../../../core/posts/postWrites";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { PostDetail, type PostDetailProps } from "../../detail/PostDetail";
import { useContentAdminActions } from "../../header-actions/useContentAdminActions";
import { useTargetEntry } from "../../../content/comments/useTargetEntry";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { matchPath } from "../../../navigation/page-host/matchPath";
import { NotFoundRoute } from "../../../navigation/page-host/NotFoundRoute";
import { RouteContext } from "../../../navigation/page-host/RouteContext";
import { RouteLoader } from "../../../navigation/page-host/RouteLoader";
import { NewsSkeleton } from "../news-page/NewsSkeleton";
import { usePageDescription } from "../../../navigation/page-host/usePageDescription";
import { usePauseResumeSubscription } from "../../../core/visibility/usePauseResumeSubscription";
import { PageContext } from "../../../navigation/page-host/PageContext";
import { getExpectedTitle, getPostPageTitle } from "./getPostPageTitle";
import { PostRouteComments } from "./PostRouteComments";
import { useIsPainted } from "./useIsPainted";
import { useLeavePost } from "./useLeavePost";
import { useVisitReport } from "./useVisitReport";

export interface PostRouteProps {
  /** On phones with the older navigation, which know the page by another name. */
  isClassic?: boolean;
  /** Opening the post counts as no visit. */
  preventTracking?: boolean;
  postOptions?: PostDetailProps["options"];
}

export function PostRoute(props: PostRouteProps): ReactNode {
  const { isClassic = false, preventTracking = false, postOptions } = props;
  const { path, params } = use(RouteContext);
  const { id = "", type } = params;
  const focusTarget = getFocusTarget(path);
  const { data: post, isLoading, isFetching, refetch } = useNewsPost(id);
  // An address that speaks of comments asks for them at the same time as for the post.
  const offersComments = post ? post.commentingEnabled && post.commentingAllowed : focusTarget !== undefined;
  // On a public app this is false whatever the post says. Elsewhere an address ending in /comments
  // makes it true before the post is there; if the post then has commentingEnabled or
  // commentingAllowed off, it turns false and the comments go.
  const hasComments = Boolean(!App.isPublic && offersComments);
  const comments = usePostComments(id, hasComments, isClassic);
  // Without comments there is nothing to look for, so the target is withheld even when the address
  // names one.
  const target = useTargetEntry(id, hasComments ? focusTarget : undefined);
  // A counter rather than a flag: a second call for the same comment changes 1 to 2, which those
  // below can notice, while a flag already true would stay as it is.
  const [timesCalled, showTarget] = useReducer((times: number) => times + 1, 0);
  // The hook has to be the left operand. On the right, || would skip it whenever the address names
  // a target, and React would meet a different number of hooks once that changes. With a target,
  // the comments do not wait for the first paint.
  const showsComments = useIsPainted() || focusTarget !== undefined;
  // One after the other: the comments are asked for once the promise for the post has resolved.
  // Returning the promise lets pull-to-refresh and the not-found page wait for both.
  const refresh = async () => {
    await refetch();
    if (hasComments) await comments.refetch();
  };

  // The first function runs on a refresh or when the app resumes, the second when the open page is
  // called again. The second leaves the post alone: it fetches the comments, looks for the target
  // again if that was missing, and raises the counter last.
  useRefresh(refresh, () => {
    if (!hasComments) return;
    void comments.refetch();
    if (target.isMissing) void target.refetch();
    showTarget();
  });
  // isFetching lets the hook tell a record that ends a request from one changed locally, so that
  // writing a comment does not count as reading the post again.
  useVisitReport(post, isFetching, { isClassic, preventTracking });
  usePageDescription({
    classes: [
      "feed-post-page",
      post && `post-${post.id}`,
      post?.externalID && `post-${withoutSpaces(post.externalID)}`,
    ],
    // The comments take the focus then, not the page.
    fields: { id: isClassic ? "feed-post-page" : "news", post, scrollToComments: focusTarget !== undefined },
  });
  // Deletion closes the page in both navigations; a post taken back closes it just in the classic
  // one.
  useLeavePost(id, isClassic);
  // The effect does nothing but return its cleanup, which ends the translation of the old id when
  // another post takes its place or the page goes.
  useEffect(() => () => endTranslation(id), [id]);
  // withEditor is false in a single case: the classic page on iOS, outside the native app, without
  // the PREVIEW flag. One differing condition is enough to make it true.
  const { right } = useContentAdminActions({
    pluginId: "post",
    installationId: post?.channelID,
    postId: post?.id,
    withEditor: !isClassic || !App.isIOS || App.isNative || FlagMgr.has(FeatureFlag.PREVIEW),
  });

  // A post already at hand stays on screen even if a later request fails; this asks for no post
  // and no loading. It follows all the hooks, so their order holds.
  if (!post && !isLoading) return <NotFoundRoute pluginId="news" refresh={refresh} />;
  const expectedTitle = isClassic ? getExpectedTitle(type) : "";
  return (
    <>
      <ContentPageHeader title={post ? getPostPageTitle(post) : expectedTitle} right={right} />
      {!post && (
        <RouteLoader pluginId="news">
          <NewsSkeleton />
        </RouteLoader>
      )}
      {post && (
        <PluginPageFrame
          trackRenderTime
          pluginId="newsPost"
          scrollerClassName="feed-styling feed-type-postView"
          onPullToRefresh={refresh}
        >
          <div className="post-detail-wrapper">
            <PostDetail data={post} options={postOptions} />
          </div>
          {hasComments && showsComments && (
            <PostRouteComments post={post} {...{ comments, focusTarget, timesCalled, isClassic }} />
          )}
        </PluginPageFrame>
      )}
    </>
  );
}

/** Where the address leads: to the comments, to one of them, or with "create" to the form for a new one. */
function getFocusTarget(path: string): string | undefined {
  const post = "/content/news/:type/:id";
  const { commentId } = matchPath(`${post}/comments/:commentId`, path) ?? {};
  // For example, /content/news/article/5/comments/7 gives "7", the same address without /7 gives
  // "stream", and one without /comments gives undefined. PostRoute compares with undefined, so
  // that value has to keep meaning that no comments were asked for.
  return commentId ?? (matchPath(`${post}/comments`, path) && "stream");
}

/** The post may have changed while the app was away. Links to the open post speak of its comments. */
function useRefresh(refresh: () => Promise<void>, callAgain: () => void): void {
  // Without a dependency list the handle is replaced after each render, so whoever holds the ref
  // calls the functions of the latest one, with its current hasComments and target.
  useImperativeHandle(use(PageContext).refreshRef, () => ({ refresh, callAgain }));
  usePauseResumeSubscription("resume", refresh);
}

/**
 * Spaces separate class names, so an external id "a b" would become two classes; here it gives the
 * single class post-ab.
 */
const withoutSpaces = (text: string) => text.replace(/\s/g, "");
