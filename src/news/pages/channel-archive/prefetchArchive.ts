/** What the archive of a channel shows first. */
import type { Id } from "../../../core/api/records";
import { updateChannelMarker } from "../../../core/menu/findMenuItem";
import { prefetchChannelPosts } from "../../../core/posts/postQueries";
import type { RouteParams } from "../../../navigation/page-host/matchPath";

/**
 * Turns a route's parameters into the first range of an archive, and can fetch that range ahead of
 * the page. An offset of "20" becomes 20, while a missing or unreadable one becomes 0.
 */
export const firstPosts = ({
  id = "",
  offset = "",
}: RouteParams): [channel: Id, limit: number, offset: number] => [id, 10, Number.parseInt(offset, 10) || 0];

export function prefetchArchive(params: RouteParams): Promise<void> {
  const [id, ...range] = firstPosts(params);
  updateChannelMarker(id);
  return prefetchChannelPosts(id, ...range);
}
