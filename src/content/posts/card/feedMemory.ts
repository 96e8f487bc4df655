/**
 * How high the entries of a feed were, and which one stood on top when the reader left. Entries outside the screen
 * are not laid out: only with their true heights is a feed that is shown again as long as it was.
 */
const heights = new Map<string, number>();
const usualHeight = 420;
let spacing = 0;
let topEntry: string | undefined;

export const rememberedHeight = (id: string): number | undefined => heights.get(id);

export const wasOnTop = (id: string): boolean => id === topEntry;

/** The room that entries take together. */
export const heightOf = (ids: string[]): number =>
  ids.reduce((sum, id) => sum + spacing + (heights.get(id) ?? usualHeight), -spacing);

/** To be called while the feed is still on the screen. */
export function rememberFeed(feed: Element): void {
  for (const element of feed.querySelectorAll<HTMLElement>("[data-post-id], .news-feed-channel")) {
    heights.set(idOf(element), element.offsetHeight);
  }
  const entries = Array.from(feed.children) as HTMLElement[];
  const [first, second] = entries;
  if (first && second) spacing = second.offsetTop - first.offsetTop - first.offsetHeight;
  const top = entries.find((element) => element.getBoundingClientRect().bottom > 0);
  topEntry = top && idOf(top);
}

const idOf = ({ dataset }: HTMLElement): string => dataset.postId ?? dataset.channelId ?? "";
