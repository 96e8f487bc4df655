/** A link to a post. It remembers from where the post is opened. */
import type { KeyboardEvent, MouseEvent, ReactNode } from "react";
import { appendPathSegment, parseUrl, toRelativeUrl } from "../../navigation/urls/UrlPathUtil";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import type { PostModel } from "./models/PostModel";
import { goToWithReferrer } from "../../navigation/referrer/goToWithReferrer";
import { PostReferrer } from "../../navigation/referrer/PostReferrer";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";

export interface PostLinkProps {
  post: PostModel;
  /** Leads to a part of the post, such as "likes" or "comments". */
  additionalPath?: string;
  /**
   * Set last, so a name that the post's link already carries, such as utm_medium, is replaced and
   * not doubled.
   */
  queryParams?: Record<string, string>;
  classes?: string;
  title?: string;
  /** Takes the place of opening the post. */
  onAction?: (event: MouseEvent | KeyboardEvent) => unknown;
  /** Emotion's styles arrive here. */
  className?: string;
  children?: ReactNode;
}

export function PostLink(props: PostLinkProps): ReactNode {
  const { onAction, classes, className, title, children } = props;
  const href = address(props);
  // Serves clicks and keys alike. Keys that do not trigger a link, and clicks meant for a new tab,
  // are left to the browser untouched, which works because the anchor has a real href.
  const activate = (event: MouseEvent | KeyboardEvent) => {
    if (AccessibilityHelper.cancelEventIfPrevented(event)) return;
    if (!AccessibilityHelper.isTriggerEvent(event) || opensNewTab(event)) return;
    // The event arrives with its default still in force: an onAction that does not call
    // preventDefault lets the browser follow href as well.
    if (onAction) onAction(event);
    else {
      event.preventDefault();
      // Keeps the click from handlers around the link, which could otherwise navigate a second
      // time.
      event.stopPropagation();
      goToWithReferrer(href, event);
    }
  };
  const classNames = ["internal-link", "news-feed-post-link", "clickable", classes, className];
  return (
    <a
      className={classNames.filter(Boolean).join(" ")}
      href={href}
      title={title}
      aria-label={title}
      onClick={activate}
      onKeyDown={activate}
    >
      {children}
    </a>
  );
}

/**
 * The extra path must go in before the parameters are set on the parsed address. With { autoplay:
 * "true" }, for example, autoplay=true is added behind the query that getLink has given.
 */
function address({ post, additionalPath = "", queryParams = {} }: PostLinkProps): string {
  const link = post.getLink({ utm_medium: PostReferrer.DEFAULT });
  const url = parseUrl(appendPathSegment(link, additionalPath));
  for (const [name, value] of Object.entries(queryParams)) url.searchParams.set(name, value);
  return toRelativeUrl(url);
}
