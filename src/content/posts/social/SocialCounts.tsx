/** How many like a post and how many comments it has. Both lead to the people behind the numbers. */
import type { MouseEvent, KeyboardEvent, ReactNode } from "react";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { pages } from "../../../core/page/pages";
import { openPage } from "../../../ui-kit/lazy/openPage";
import { appendPathSegment } from "../../../navigation/urls/UrlPathUtil";
import type { PostModel } from "../models/PostModel";
import { PostLink } from "../PostLink";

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

function LikeCount({ post }: { post: PostModel }): ReactNode {
  const count = <Count number={post.likeCount} text="post.like.count-only" />;
  if (post.likeCount === 0) {
    return (
      <span className="likes" title={wordFor(0, "post.like.count-only")}>
        {count}
      </span>
    );
  }
  const showPeople = (event: MouseEvent | KeyboardEvent) => {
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

function Count({ number, text }: { number: number; text: string }): ReactNode {
  return (
    <>
      <span className="number">{number}</span>
      {"\u00a0"}
      {wordFor(number, text)}
    </>
  );
}

const plurals = new Map<string, Intl.PluralRules>();

/** Languages have up to six forms of a word beside a number. What has no key of its own is written as `text`. */
function wordFor(number: number, text: string): string {
  const { locale } = i18n.getClientLanguage();
  // Browsers take their time to make one, and each post has two counts.
  const rules = plurals.get(locale) ?? new Intl.PluralRules(i18n.convertJavaLocaleToISO(locale));
  plurals.set(locale, rules);
  const form = rules.select(number);
  return i18n.get(`${text}.${form === "one" ? "single" : form}`, null, i18n.get(text));
}

function openLikes(post: PostModel): void {
  const path = appendPathSegment(post.getLink(), "likes");
  if (App.isMobile) navigationMgr()?.goTo(path, { preventRouterNavigation: true });
  else void openPage(pages().userList, { postID: post.id, type: "likes" });
}
