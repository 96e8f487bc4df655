/** What a choice in the filter box makes of the chosen filters. A filter without any value is left out. */
import type { ChosenFilters } from "../lists/useSearchList";
import type { FilterKey } from "./filterDefinitions";

type ListFilterKey = Exclude<FilterKey, "updatedAt">;
export type DateSide = "from" | "to";

export function toggleListFilter(filters: ChosenFilters, key: ListFilterKey, id: string): ChosenFilters {
  const { [key]: chosen = [], ...others } = filters;
  const left = chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id];
  return left.length > 0 ? { ...others, [key]: left } : others;
}

/** An empty text clears that side. */
export function mergeDateFilter(filters: ChosenFilters, side: DateSide, date: string): ChosenFilters {
  const { updatedAt, ...others } = filters;
  const range = Object.fromEntries(Object.entries({ ...updatedAt, [side]: date }).filter(([, text]) => text));
  return Object.keys(range).length > 0 ? { ...others, updatedAt: range } : others;
}

/** A range of dates is one choice. */
export const countChoices = (filters: ChosenFilters): Record<string, number> =>
  Object.fromEntries(
    Object.entries(filters).map(([key, value]) => [key, Array.isArray(value) ? value.length : 1]),
  );
