/** News that comes back: figures, portraits, menus, tips. Each issue is made of its own facts. */
import type { NewsItem } from "./newsPosts";

export function createSeries(): NewsItem[] {
  return [];
}
