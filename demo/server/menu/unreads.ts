/** What a person has not read yet: markers on menu entries and channels, and how they go away. */
import type { Id } from "../../../src/core/api/records";
import type { StoredUser } from "../../state";
import type { Platform } from "../platform/Platform";
import { found, invalid } from "../platform/Refusal";
import { type Api, bodyOf } from "../transport/Call";
import { channelsOf } from "./menuNodes";

/**
 * Removes ids from the list of unread posts kept on the user, either one post by its id or
 * everything under a reference. The menu's markers are computed from that same list, so they
 * shrink or vanish with the next request and need no update here.
 */
export function addUnreads(api: Api, platform: Platform): void {
  api.post("/api/unreads", async (c) => {
    const { unreadId, type } = await bodyOf<{ unreadId: Id; type: string }>(c);
    if (type !== "markAsRead") throw invalid("type");
    return c.json({ count: markRead(c.var.reader.me, (id) => id === unreadId) });
  });

  api.delete("/api/unreads/:ref", (c) => {
    const { reader } = c.var;
    const ref = c.req.param("ref");
    const { branch, menu, posts } = platform.state;
    if (ref === branch.id) {
      markRead(reader.me, () => true);
      return c.body(null, 204);
    }
    const node = menu.find(({ id }) => id === ref);
    // A reference that is not the branch is tried as a menu entry first and as an installation
    // second. For a folder, the channels are those that channelsOf finds for this reader.
    const channels = node ? channelsOf(reader, node) : [found(platform.installation(ref))];
    const channelIDs = channels.map(({ id }) => id);
    const inThem = new Set(
      posts.filter(({ channelID }) => channelIDs.includes(channelID)).map(({ id }) => id),
    );
    markRead(reader.me, (id) => inThem.has(id));
    return c.body(null, 204);
  });
}

/** Answers how many were unread until now. */
function markRead(user: StoredUser, isRead: (id: Id) => boolean): number {
  const before = user.unreadIDs ?? [];
  // Ids that are not in the list change nothing: going from 5 unread to 3 answers 2, and marking a
  // read post again answers 0.
  user.unreadIDs = before.filter((id) => !isRead(id));
  return before.length - user.unreadIDs.length;
}
