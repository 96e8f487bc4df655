/*
 * Checks which numbers `collectNumbers` lists for a post, and in which order. Each case adds
 * fields to a bare post, wraps it in a real `PostModel` and counts it with the same `stats`. The
 * result is flattened to "key total" texts, so one comparison covers selection, order and totals.
 */
import { expect, test } from "vitest";
import type { Post, PostStats } from "../../core/api/records";
import { PostModel } from "../../content/posts/models/PostModel";
import { collectNumbers } from "./collectNumbers";

/**
 * Shares are counted here for all cases, so whether they appear depends on the post's fields
 * alone.
 */
const stats = { registeredVisits: 20, registeredVisitors: 9, shares: 3 } as PostStats;
const liking = { likingAllowed: true, likingEnabled: true, likes: { total: 4 } };
const sharing = { sharingAllowed: true, sharingEnabled: true };

// The third case shows that likes which are switched on but missing are listed as 0 and not left
// out.
test.each([
  [{}, ["views 20", "viewers 9"]],
  [liking, ["views 20", "viewers 9", "likes 4"]],
  [{ ...liking, likes: undefined }, ["views 20", "viewers 9", "likes 0"]],
  // The address is what is shared.
  [sharing, ["views 20", "viewers 9"]],
  [{ ...sharing, sharingURLs: { default: "https://a.example" } }, ["views 20", "viewers 9", "shares 3"]],
])("of a post with %j is counted: %j", (fields, expected) => {
  const post = new PostModel({ id: "1", ...fields } as Post);
  expect(collectNumbers(post, stats).map(({ key, total }) => `${key} ${total}`)).toEqual(expected);
});
