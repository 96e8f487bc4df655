/** Steps of employee journeys: single posts for one person, with a receipt that they were read. */
import type { JourneyPost } from "../../../src/core/api/records";
import type { StoredJourney } from "../../state";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import { found, invalid } from "../platform/Refusal";
import { inLocale } from "../texts/titles";
import { type Api, bodyOf } from "../transport/Call";

/**
 * Serves journey posts from the platform's state, where an unknown id is refused through `found`.
 * Both reading routes go through `show`, which puts the texts of one locale into the record, while
 * the receipt route notes the reader on the stored journey.
 */
export function addJourneys(api: Api, platform: Platform): void {
  const journey = (id: string) => found(platform.state.journeys.find((candidate) => candidate.id === id));

  api.get("/api/journey/posts/:id", (c) => c.json(show(journey(c.req.param("id")), c.var.reader.locale)));

  api.get("/api/journey/posts/:id/preview", (c) => {
    // Turns "de-DE" into "de_DE"; without the parameter the reader's own locale counts.
    const locale = c.req.query("locale")?.replace("-", "_") ?? c.var.reader.locale;
    return c.json(show(journey(c.req.param("id")), locale));
  });

  api.post("/api/journey/posts/:id/receipts", async (c) => {
    const record = journey(c.req.param("id"));
    if ((await bodyOf<{ type: string }>(c)).type !== "visited") throw invalid("type");
    // The set keeps a person who visits twice in the list once.
    record.visitedBy = [...new Set([...(record.visitedBy ?? []), c.var.reader.me.id])];
    return c.json({});
  });
}

function show(journey: StoredJourney, locale: string): JourneyPost {
  // The texts come last and so win over fields of the same name. Who visited is held back.
  return { ...omit(journey, "localization", "visitedBy"), ...inLocale(journey.localization, locale) };
}
