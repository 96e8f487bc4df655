/** Campaigns that editors assign posts to. */
import type { Campaign } from "../../../src/core/api/records";
import type { Platform } from "../platform/Platform";
import { allow } from "../platform/Reader";
import { found, missing } from "../platform/Refusal";
import { type Api, bodyOf } from "../transport/Call";
import { resultPage } from "../transport/paging";
import { newestFirst, postRecord } from "./postRecord";

/**
 * Manages the campaigns in the shared state and the link that posts hold to them through
 * `campaignId`. A check of the reader's rights runs before the handlers, and the routes for a
 * single campaign look it up with one helper that refuses unknown ids.
 */
export function addCampaigns(api: Api, platform: Platform): void {
  const campaign = (id: string) => found(platform.state.campaigns.find((candidate) => candidate.id === id));

  // In Hono this pattern matches `/api/campaigns` itself too, so the list and creation are
  // covered. It has to be registered before the routes it guards.
  api.use("/api/campaigns/*", (c, next) => {
    const { reader } = c.var;
    // Editing any one installation is enough to work with all campaigns.
    allow(platform.state.installations.some((installation) => reader.edits(installation)));
    return next();
  });

  api.get("/api/campaigns", (c) => {
    // Sorting works on a copy; otherwise one reader's request would reorder the stored list for
    // everybody.
    const sorted = [...platform.state.campaigns];
    if (c.req.query("sort")?.startsWith("title")) sorted.sort((a, b) => a.title.localeCompare(b.title));
    return c.json(resultPage(c, sorted, { show: (record) => record }));
  });

  api.post("/api/campaigns", async (c) => {
    const { title, goal } = await bodyOf<Campaign>(c);
    if (!title) throw missing("title");
    const created = { id: platform.newId(), title, goal };
    platform.state.campaigns.push(created);
    return c.json(created);
  });

  api.get("/api/campaigns/:id", (c) => c.json(campaign(c.req.param("id"))));

  api.put("/api/campaigns/:id", async (c) => {
    const record = campaign(c.req.param("id"));
    const { title = record.title, goal = record.goal } = await bodyOf<Campaign>(c);
    // Changes the stored record in place and takes over just these two fields, so an `id` in the
    // body has no effect. Fields left out keep their value.
    return c.json(Object.assign(record, { title, goal }));
  });

  api.delete("/api/campaigns/:id", (c) => {
    const { id } = campaign(c.req.param("id"));
    platform.state.campaigns = platform.state.campaigns.filter((record) => record.id !== id);
    // Posts outlive their campaign, so their links are cleared; otherwise they would point to an
    // id that no longer exists.
    for (const post of platform.state.posts) if (post.campaignId === id) post.campaignId = undefined;
    return c.body(null, 204);
  });

  api.get("/api/campaigns/:id/references", (c) => {
    const { id } = campaign(c.req.param("id"));
    const posts = platform.state.posts.filter(({ campaignId }) => campaignId === id).sort(newestFirst);
    return c.json(resultPage(c, posts, { show: (post) => postRecord(c.var.reader, post) }));
  });
}
