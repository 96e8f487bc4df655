/** What is counted: the reach of posts, reports over time, and the events that the app sends. */
import type { Platform } from "../platform/Platform";
import { allow } from "../platform/Reader";
import { found, invalid } from "../platform/Refusal";
import type { Api } from "../transport/Call";
import { wholeNumber } from "../transport/paging";

/**
 * Figures are worked out from the stored posts and comments at each request: the reach of one
 * post, a ranking by likes, and the number of comments per day or week. Both reports get their
 * time span from `period`, whose ISO strings in UTC can be compared as text with the stored dates.
 */
const day = 24 * 60 * 60 * 1000;

export function addAnalytics(api: Api, platform: Platform): void {
  // Events stay in the log of calls; nothing else is made of them.
  api.post("/tracking/event", (c) => c.body(null, 204));

  api.get("/api/branch/analytics/posts/stats", (c) => {
    const { reader } = c.var;
    // Only this one form of filter is understood, with an id of 24 lowercase hex digits. Anything
    // else, an absent filter included, is refused.
    const id = /^post\.id eq "([0-9a-f]{24})"$/.exec(c.req.query("filter") ?? "")?.[1];
    if (!id) throw invalid("filter");
    const post = found(platform.state.posts.find((candidate) => candidate.id === id));
    allow(reader.changes(post));
    const { likedBy = [], acknowledgedBy = [], statistics } = post;
    // Whoever liked or acknowledged a post has been there.
    const known = new Set([...likedBy, ...acknowledgedBy.map(({ userID }) => userID)]).size;
    // The known people are a lower bound: 4 likes and 2 acknowledgements with one person in both
    // make 5, so a stored count of 3 is reported as 5.
    return c.json({
      registeredVisits: Math.max(statistics?.registeredVisits ?? 0, known),
      registeredVisitors: Math.max(statistics?.registeredVisitors ?? 0, known),
      shares: statistics?.shares ?? 0,
    });
  });

  api.get("/api/analytics/ranking/:name", (c) => {
    const { since, until } = period(c.req.query());
    const limit = wholeNumber(c, "limit") ?? 10;
    // Posts without a publishing date count as an empty string, which lies before any start, and
    // so drop out.
    const posts = platform.state.posts
      .filter(({ published = "" }) => published >= since && published <= until)
      .sort((a, b) => (b.likedBy?.length ?? 0) - (a.likedBy?.length ?? 0));
    return c.json({
      data: posts.slice(0, limit).map(({ id, likedBy = [] }) => ({ id, value: likedBy.length })),
    });
  });

  api.get("/api/analytics/timeseries/:name", (c) => {
    const { since, until } = period(c.req.query());
    const step = c.req.query("intervals") === "weekly" ? 7 * day : day;
    const data: { date: string; value: number }[] = [];
    // Intervals include their start and exclude their end, so no comment is counted twice. The
    // last may reach beyond `until`: nine days in weekly steps give two full weeks.
    for (let start = Date.parse(since); start < Date.parse(until); start += step) {
      const [from, to] = [start, start + step].map((time) => new Date(time).toISOString()) as [
        string,
        string,
      ];
      const written = platform.state.comments.filter(({ created }) => created >= from && created < to);
      data.push({ date: from, value: written.length });
    }
    return c.json({ data });
  });
}

function period({ since, until }: Record<string, string | undefined>): { since: string; until: string } {
  const start = Date.parse(since ?? "");
  const end = until === undefined ? Date.now() : Date.parse(until);
  // An absent `since` parses to NaN and is refused, while an absent `until` means now. The limit
  // of 3660 days also bounds how many intervals a report can have.
  if (Number.isNaN(start) || Number.isNaN(end) || end - start > 3660 * day) throw invalid("since");
  return { since: new Date(start).toISOString(), until: new Date(end).toISOString() };
}
