/** A channel with its newest posts, as dashboards list it. */
import type { Channel } from "../../../src/core/api/records";
import type { StoredInstallation } from "../../state";
import { installationRecord } from "../menu/installationRecord";
import type { Reader } from "../platform/Reader";
import { newestFirst, postRecord } from "./postRecord";

/**
 * Joins the record of a channel with its latest published posts, cut to the limit that the caller
 * sets.
 */
export function channelWithPosts(reader: Reader, channel: StoredInstallation, limit: number): Channel {
  const posts = reader.platform.state.posts
    .filter((post) => post.channelID === channel.id && reader.platform.isPublished(post))
    .sort(newestFirst);
  const data = posts.slice(0, limit).map((post) => postRecord(reader, post));
  // The total counts all published posts, not those sent: 12 posts with a limit of 3 give a total
  // of 12 and three records. A limit of 0 leaves `data` out altogether.
  const articles = { total: posts.length, offset: 0, limit, ...(limit > 0 && { data }) };
  return { ...(installationRecord(reader, channel) as Channel), articles };
}
