/** How many like a post and how many comments it has. Both lead to the people behind the numbers. */
import type { MouseEvent, KeyboardEvent, ReactNode } from "react";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { countedText, formatNumber } from "../../../core/i18n/numbers";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { pages } from "../../../core/page/pages";
import { openPage } from "../../../ui-kit/lazy/openPage";
import { appendPathSegment } from "../../../navigation/urls/UrlPathUtil";
import type { PostModel } from "../models/PostModel";
import { PostLink } from "../PostLink";

/**
 * Each count depends on its own setting. The comment count is a link even at 0, unlike the like
 * count.
 */
export function SocialCounts({ post }: { post: PostModel }): ReactNode {
  return (
    <div className="news-feed-post-social-counts">
      {post.likesActive && <LikeCount post={post} />}
      {post.commentsActive && (
        <PostLink post={post} additionalPath="comments" classes="comments scroll-to-comments">
          <Count number={post.commentCount} text="post.comments.count-only" />
        </PostLink>
      )}
    </div>
  );
}

/**
 * With no likes there is nobody to show, so the number is plain text with a title. From 1 on it is
 * a link whose action opens the list of people.
 */
function LikeCount({ post }: { post: PostModel }): ReactNode {
  const count = <Count number={post.likeCount} text="post.like.count-only" />;
  if (post.likeCount === 0) {
    return (
      <span className="likes" title={i18n.get("userList.likes.title")}>
        {count}
      </span>
    );
  }
  const showPeople = (event: MouseEvent | KeyboardEvent) => {
    // The first call stops the link from being followed besides the list, the second keeps the
    // event from handlers further up, such as those of a surrounding card.
    event.preventDefault();
    event.stopPropagation();
    openLikes(post);
  };
  return (
    <PostLink post={post} additionalPath="likes" classes="likes" onAction={showPeople}>
      {count}
    </PostLink>
  );
}

/**
 * `text` is a key, for which `countedText` finds the wording that suits the number. The no-break
 * space keeps number and word on one line.
 */
function Count({ number, text }: { number: number; text: string }): ReactNode {
  return (
    <>
      <span className="number">{formatNumber(number)}</span>
      {"\u00a0"}
      {countedText(text, number)}
    </>
  );
}

/**
 * On a phone the list has an address of its own below the post's link. Elsewhere it opens as a
 * page that gets the post's id and no path.
 */
function openLikes(post: PostModel): void {
  const path = appendPathSegment(post.getLink(), "likes");
  if (App.isMobile) navigationMgr()?.goTo(path, { preventRouterNavigation: true });
  else void openPage(pages().userList, { postID: post.id, type: "likes" });
}
