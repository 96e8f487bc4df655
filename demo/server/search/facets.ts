/** Filters: which hits pass them, and the values on offer with the number of hits that each would leave. */
import type { Choice, SearchRequest } from "../../../src/core/api/records";
import type { Reader } from "../platform/Reader";
import { titleFor } from "../texts/titles";
import type { Candidate } from "./candidates";

/**
 * The filters as a request carries them, without the undefined of a request that has none.
 */
export type Filters = NonNullable<SearchRequest["filters"]>;

/**
 * Filters that hold a list of chosen values. Testing, counting and describing all run over these
 * keys; updatedAt is a range and is handled on its own.
 */
const listKeys = ["author", "newsChannel", "hashtag"] as const;
type ListKey = (typeof listKeys)[number];

/**
 * One value, a list or nothing: all become a list, so "x" gives ["x"] and undefined gives [].
 */
const valuesOf = (candidate: Candidate, key: ListKey): string[] => [candidate[key] ?? []].flat();

export function passes(candidate: Candidate, filters: Filters): boolean {
  const { from, to } = filters.updatedAt ?? {};
  // Compared by day, both ends included: up to 2026-02-01T00:00 still takes in a hit from that day
  // at 15:00. Without a date the day is "", which is before every from.
  const day = candidate.updated?.slice(0, 10) ?? "";
  const isInTime = (!from || day >= from.slice(0, 10)) && (!to || day <= to.slice(0, 10));
  return (
    isInTime &&
    listKeys.every((key) => {
      const chosen = filters[key];
      // Within a key one match is enough, between keys all must match. An empty choice filters
      // nothing.
      return !chosen?.length || valuesOf(candidate, key).some((value) => chosen.includes(value));
    })
  );
}

/** A filter's own choice does not narrow down what it offers. */
export function suggestions(reader: Reader, found: Candidate[], filters: Filters): Record<string, Choice[]> {
  const offer = (key: ListKey): Choice[] => {
    // With author A chosen, the other authors still appear with their counts, while a chosen
    // hashtag goes on narrowing them down.
    const others = { ...filters, [key]: undefined };
    const counts = new Map<string, number>();
    for (const candidate of found.filter((hit) => passes(hit, others))) {
      // A hit with two hashtags counts for both, so the numbers can add up to more than the hits.
      for (const value of valuesOf(candidate, key)) counts.set(value, (counts.get(value) ?? 0) + 1);
    }
    return [...counts].map(([id, count]) => ({ id, title: `${titleOf(reader, key, id)} (${count})` }));
  };
  return Object.fromEntries(listKeys.map((key) => [key, offer(key)]));
}

/** The titles of the chosen values, which may not be among the suggestions. */
export function descriptions(reader: Reader, filters: Filters): Record<string, Record<string, Choice>> {
  const describe = (key: ListKey) =>
    Object.fromEntries((filters[key] ?? []).map((id) => [id, { id, title: titleOf(reader, key, id) }]));
  return Object.fromEntries(
    listKeys.filter((key) => filters[key]?.length).map((key) => [key, describe(key)]),
  );
}

/**
 * Falls back to the id when a channel or person is unknown or has no name, so a choice has a title
 * in any case.
 */
function titleOf({ platform, locale }: Reader, key: ListKey, id: string): string {
  if (key === "hashtag") return id;
  if (key === "newsChannel") return titleFor(platform.installation(id)?.config, locale) || id;
  const { firstName, lastName } = platform.user(id) ?? {};
  return [firstName, lastName].filter(Boolean).join(" ") || id;
}
