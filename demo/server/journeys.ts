/** Steps of employee journeys: single posts for one person, with a receipt that they were read. */
import type { JourneyPost } from "../../src/core/api/records";
import type { StoredJourney } from "../state";
import type { Platform } from "./Platform";
import { found, invalid } from "./Refusal";
import { inLocale } from "./titles";
import { type Api, bodyOf } from "./transport";

export function addJourneys(api: Api, platform: Platform): void {
  // Looks in the state at each call, so records replaced by a reset are found too.
  const journey = (id: string) => found(platform.state.journeys.find((candidate) => candidate.id === id));

  api.get("/api/journey/posts/:id", (c) => c.json(show(journey(c.req.param("id")), c.var.reader.locale)));

  api.get("/api/journey/posts/:id/preview", (c) => {
    // Addresses may write "de-DE" where the records use "de_DE". Without the parameter the
    // reader's own locale applies.
    const locale = c.req.query("locale")?.replace("-", "_") ?? c.var.reader.locale;
    return c.json(show(journey(c.req.param("id")), locale));
  });

  api.post("/api/journey/posts/:id/receipts", async (c) => {
    const record = journey(c.req.param("id"));
    if ((await bodyOf<{ type: string }>(c)).type !== "visited") throw invalid("type");
    // The set keeps each person once, so a repeated receipt changes nothing.
    record.visitedBy = [...new Set([...(record.visitedBy ?? []), c.var.reader.me.id])];
    return c.json({});
  });
}

/**
 * Who visited and the texts in other languages stay out of the answer; the fields of the chosen
 * language are laid over the post.
 */
function show({ localization, visitedBy: _, ...post }: StoredJourney, locale: string): JourneyPost {
  return { ...post, ...inLocale(localization, locale) };
}
