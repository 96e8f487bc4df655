/** Colleagues: how a person is shown to others and to themselves, the directory with its search and filters. */
import type { Platform } from "../platform/Platform";
import { allow } from "../platform/Reader";
import { found, invalid, missing } from "../platform/Refusal";
import { normalize } from "../texts/normalize";
import { type Api, bodyOf } from "../transport/Call";
import { resultPage, wholeNumber } from "../transport/paging";
import { listPeople, personFilter, profileValue } from "./findPeople";
import { ownRecord, personById, userRecord } from "./userRecord";

export function addPeople(api: Api, platform: Platform): void {
  api.get("/api/users", (c) => {
    const people = listPeople(c, platform.state.users);
    // The record depends on who asks: emails and the chat link differ from reader to reader.
    return c.json(resultPage(c, people, { show: (user) => userRecord(c.var.reader, user) }));
  });

  api.get("/api/users/profileFieldValues/:slug", (c) => {
    const slug = c.req.param("slug");
    const { query = "", filter, after = "" } = c.req.query();
    const limit = wholeNumber(c, "limit") ?? 60;
    const people = platform.state.users.filter(personFilter(filter));
    // The set leaves each value once, however many people share it. Both sides of the search are
    // normalized, so they compare alike.
    const values = [...new Set(people.map((user) => profileValue(user, slug) ?? ""))]
      .filter((value) => normalize(value).includes(normalize(query)))
      .sort();
    // `after` is the `after_key` of the page before. With the values A, B, C and a limit of 2, the
    // first page holds A and B and gives "=B"; the next keeps what is greater than "=B", which is
    // C, and gives no key. This works only while the sort order and this comparison agree.
    const rest = after ? values.filter((value) => `=${value}` > after) : values;
    const results = rest.slice(0, limit);
    return c.json({ results, ...(rest.length > limit && { after_key: `=${results.at(-1)}` }) });
  });

  api.get("/api/users/import/csv/partial/tags", (c) => {
    allow(c.var.reader.isAdmin);
    return c.json(resultPage(c, [] as { id: string; name: string }[], { show: (tag) => tag }));
  });

  api.get("/api/users/:id", (c) => {
    const { reader } = c.var;
    const id = c.req.param("id");
    // Only "me" gives the full record with configuration and rights; one's own id gives the record
    // that others see, plus emails.
    if (id === "me") return c.json(ownRecord(platform, reader.me));
    return c.json(found(personById(reader, id)));
  });

  api.post("/api/recommendations", async (c) => {
    const body = await bodyOf<{ emails: unknown[] }>(c);
    if (!body.emails?.length) throw missing("emails");
    const emails = body.emails.map((address) => String(address).trim());
    // Refuses whoever is not signed in, before any mail goes out.
    const { me } = c.var.reader;
    const { name, config } = platform.state.branch;
    // All addresses are checked before the first mail is sent, so one bad address means that
    // nobody is invited.
    for (const address of emails) {
      if (!/^\S+@\S+\.\S+$/.test(address)) throw invalid("emails");
    }
    for (const address of emails) {
      platform.sendMail(
        address,
        `Join ${config.displayName ?? name}`,
        `${me.firstName} ${me.lastName} invites you.`,
      );
    }
    return c.json({});
  });
}
