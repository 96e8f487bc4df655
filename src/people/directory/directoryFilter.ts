/** What the directory is narrowed down to: for each profile field, the values that somebody may have in it. */
import type { ProfileField } from "../../core/api/records";

/** Lists of values by the fields' slugs, both in the order in which they were chosen. */
export type DirectoryFilterState = Record<string, string[]>;

export function toggleValue(state: DirectoryFilterState, slug: string, value: string): DirectoryFilterState {
  const { [slug]: chosen = [], ...others } = state;
  const values = chosen.includes(value) ? chosen.filter((other) => other !== value) : [...chosen, value];
  return values.length > 0 ? { ...state, [slug]: values } : others;
}

export const countValues = (state: DirectoryFilterState): number => Object.values(state).flat().length;

const quote = (value: string) => `"${value.replace(/["\\]/g, "\\$&")}"`;

/** The condition in the server's words. An empty one is not sent. */
export function buildProfileFieldFilter(state: DirectoryFilterState): { filter: string } {
  const groups = Object.entries(state)
    .filter(([, values]) => values.length > 0)
    .map(([slug, values]) => `(${values.map((value) => `profile.${slug} eq ${quote(value)}`).join(" or ")})`);
  return { filter: groups.join(" and ") };
}

/** What an address asks for may be anything. */
export function readFilter(value: unknown, fields: ProfileField[]): DirectoryFilterState {
  if (typeof value !== "object" || value === null) return {};
  const isKnown = ([slug]: [string, unknown]) => fields.some((field) => field.slug === slug);
  const texts = (values: unknown): string[] =>
    Array.isArray(values) ? values.filter((text): text is string => typeof text === "string") : [];
  const chosen = Object.entries(value).filter(isKnown);
  return Object.fromEntries(
    chosen.map(([slug, values]) => [slug, texts(values)] as const).filter(([, { length }]) => length > 0),
  );
}
