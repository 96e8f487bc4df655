/** The frame of every post in a feed. A click outside its own links and controls opens the post. */
import { type MouseEvent, type ReactNode, useId } from "react";
import { AccessibilityHelper } from "../../../ui-kit/focus/AccessibilityHelper";
import { goToWithReferrer } from "../../../navigation/referrer/goToWithReferrer";
import "./card.css";
import { CardTitleId } from "./CardTitleId";
import { rememberedHeight } from "./feedMemory";
import type { PostCardProps } from "./PostCardProps";

export interface FeedPostCardProps extends Pick<PostCardProps, "post" | "idx" | "isFirst" | "isLast"> {
  classes?: string;
  /** One row of a compact list. */
  isMinimal?: boolean;
  children?: ReactNode;
}

/**
 * Clicks in these are handled by the elements themselves. A new kind of control in a card must be
 * listed here, or using it opens the post, too.
 */
const ownControls = [
  "a",
  "button",
  ".grid-gallery",
  ".news-feed-post-social-actions",
  ".news-feed-post-video",
  ".news-detail-post-video",
].join(",");

export function FeedPostCard(props: FeedPostCardProps): ReactNode {
  const { post, idx, isMinimal, children } = props;
  // Reaches the title or the byline through CardTitleId. One of the children has to take it as its
  // id, or aria-labelledby points to nothing.
  const titleId = useId();
  // Serves as the assumed height while the browser skips the card's content; "auto" prefers the
  // size it has itself seen last. With no remembered height the style is left out.
  const height = rememberedHeight(post.id);
  const openPage = (event: MouseEvent) => {
    if (AccessibilityHelper.cancelEventIfPrevented(event)) return;
    // closest starts at the target and climbs, so a click on a b inside a link counts as the link.
    // It does not stop at the article: a card placed inside one of these controls would not open.
    if (event.target instanceof Element && event.target.closest(ownControls)) return;
    // Whoever marks text wants to copy it.
    if (getSelection()?.type === "Range") return;
    goToWithReferrer(post.getLink(), event);
  };
  return (
    <article
      role="article"
      className={classNames(props)}
      style={height ? { containIntrinsicHeight: `auto ${height}px` } : undefined}
      aria-labelledby={titleId}
      data-post-id={post.id}
      data-channel-id={post.channelId}
      data-post-idx={idx}
      data-testid={isMinimal ? "minimal-post" : undefined}
      onClick={openPage}
    >
      <CardTitleId value={titleId}>{children}</CardTitleId>
    </article>
  );
}

/**
 * Conditions that fail leave false or undefined in the list, and the filter drops them. The
 * caller's classes come last.
 */
function classNames({ post, isFirst, isLast, isMinimal, classes }: FeedPostCardProps): string {
  const names = [
    "news-feed-post",
    `news-feed-post-type-${post.contentType}`,
    "clickable",
    isFirst && "first",
    isLast && "last",
  ];
  // Compact rows render neither badges nor social actions, so the classes that announce them are
  // left out.
  if (isMinimal) names.push("minimal");
  else {
    names.push(
      (post.likesActive || post.commentsActive) && "with-social-actions",
      post.hasBadges && "with-badge",
      post.isHighlighted && "with-highlight-badge",
      post.canAcknowledge && "with-acknowledge-badge",
    );
  }
  return [...names, classes].filter(Boolean).join(" ");
}
