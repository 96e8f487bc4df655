/** What can be counted of a post, in the order in which it is shown. */
import type { PostStats } from "../../core/api/records";
import type { PostModel } from "../../content/posts/models/PostModel";
import type { IconName } from "../../ui-kit/icons/IconName";

/**
 * `BarChart` builds the text key and the CSS class from `key`, so a new one needs its text
 * `statistics.` plus the key.
 */
export interface PostNumber {
  key: "views" | "viewers" | "acknowledges" | "likes" | "comments" | "shares";
  icon: IconName;
  total: number;
}

export function collectNumbers(post: PostModel, stats: PostStats): PostNumber[] {
  // Views and viewers are always listed; what is switched off for the post enters as false and
  // keeps the order of the others intact. `Boolean` turns a missing or empty address into false,
  // the one value that the filter below removes.
  const numbers: (PostNumber | false)[] = [
    { key: "views", icon: "view", total: stats.registeredVisits },
    { key: "viewers", icon: "group", total: stats.registeredVisitors },
    post.canAcknowledge && {
      key: "acknowledges",
      icon: "checkmark",
      total: post.data.acknowledgements?.total ?? 0,
    },
    post.likesActive && { key: "likes", icon: "happiness", total: post.likeCount },
    post.commentsActive && { key: "comments", icon: "discussion", total: post.commentCount },
    post.shareActive &&
      Boolean(post.data.sharingURLs?.default) && {
        key: "shares",
        icon: "shareAndroid",
        total: stats.shares,
      },
  ];
  // Comparing with false drops the switched-off entries but keeps those whose total is 0. A total
  // missing from the stats becomes 0 here, so the bars can be calculated.
  return numbers
    .filter((number) => number !== false)
    .map((number) => ({ ...number, total: number.total || 0 }));
}
