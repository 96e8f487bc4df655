/**
 * How high the entries of a feed were, and which one stood on top when the reader left. Entries outside the screen
 * are not laid out: only with their true heights is a feed that is shown again as long as it was.
 */
const heights = new Map<string, number>();
let topEntry: string | undefined;

export const rememberedHeight = (id: string): number | undefined => heights.get(id);

export const wasOnTop = (id: string): boolean => id === topEntry;

/** To be called while the feed is still on the screen. */
export function rememberFeed(feed: Element): void {
  for (const element of feed.querySelectorAll<HTMLElement>("[data-post-id], .news-feed-channel")) {
    heights.set(idOf(element), element.offsetHeight);
  }
  const entries = Array.from(feed.children) as HTMLElement[];
  const top = entries.find((element) => element.getBoundingClientRect().bottom > 0);
  topEntry = top && idOf(top);
}

const idOf = ({ dataset }: HTMLElement): string => dataset.postId ?? dataset.channelId ?? "";
