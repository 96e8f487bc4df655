/** How much of a channel, a menu entry or the whole tenant is unread. */
import type { Id, UnreadMarker } from "../../../src/core/api/records";
import type { Reader } from "../platform/Reader";

/** A marker, or nothing when all is read. `ref` is the id of the menu entry, channel or tenant that shows it. */
export function unreadMarker(reader: Reader, ref: Id, number: number): UnreadMarker | undefined {
  if (number === 0) return undefined;
  const links = { delete: reader.link(`/api/unreads/${ref}`, "DELETE") };
  return { ref, number, present: true, label: String(number), links };
}

export function unreadPostsIn(reader: Reader, channelID: string): number {
  const unread = reader.user?.unreadIDs ?? [];
  const { platform } = reader;
  return platform.state.posts.filter(
    (post) => post.channelID === channelID && unread.includes(post.id) && platform.isPublished(post),
  ).length;
}
