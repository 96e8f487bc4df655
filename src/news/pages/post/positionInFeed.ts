/** Which place a post has in the feed from which it was opened, counted from 1. */
import type { Id } from "../../../core/api/records";
import { PostReferrer } from "../../../navigation/referrer/PostReferrer";
import { PostReferrerMgr } from "../../../navigation/referrer/PostReferrerMgr";

export function positionInFeed(id: Id): number | null {
  if (PostReferrerMgr.postReferrer !== PostReferrer.FEED) return null;
  const cards = document.querySelectorAll<HTMLElement>(".page.feed .news-feed-post[data-post-id]");
  const index = Array.from(cards).findIndex(({ dataset }) => dataset.postId === id);
  return index < 0 ? null : index + 1;
}
