/** Tells what the company wants to be read, and whether the reader has confirmed it. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import { Icon } from "../../../ui-kit/icons/Icon";
import type { PostModel } from "../models/PostModel";

export function PostBadges({ post }: { post: PostModel }): ReactNode {
  const t = useTranslate();
  // FeedPostCard reads the same flag for its "with-badge" class, so frame and content agree on
  // whether there are badges.
  if (!post.hasBadges) return null;
  // The highlight stands on its own, while the other two exclude each other: with canAcknowledge
  // and isAcknowledged both true, only the confirmed badge appears. That one does not depend on
  // canAcknowledge.
  return (
    <div className="news-feed-post-badges">
      {post.isHighlighted && (
        <span className="badge highlighted">
          <Icon name="attention" />
          {t("post.highlighted.badge")}
        </span>
      )}
      {post.canAcknowledge && !post.isAcknowledged && (
        <span className="badge acknowledge">{t("post.acknowledge.badge")}</span>
      )}
      {post.isAcknowledged && (
        <span className="badge acknowledged">
          <Icon name="checkmark" />
          {t("post.acknowledge.badge.done")}
        </span>
      )}
    </div>
  );
}
