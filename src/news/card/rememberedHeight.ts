/**
 * The heights that cards had when they were last seen. Cards outside the screen are not laid out: with their true
 * height, a feed that is shown again is as long as it was, and the reader finds the same place.
 */
import type { CSSProperties } from "react";

const heights = new Map<string, number>();

export const rememberedHeight = (postId: string): CSSProperties | undefined => {
  const height = heights.get(postId);
  return height ? { containIntrinsicSize: `auto ${height}px` } : undefined;
};

export function rememberHeights(feed: Element): void {
  for (const card of feed.querySelectorAll<HTMLElement>(".news-feed-post")) {
    if (card.dataset.postId) heights.set(card.dataset.postId, card.offsetHeight);
  }
}
