/** The values that a list of hits can be narrowed down to, and those that are chosen already. */
import type { Choice } from "../../core/api/records";
import type { SearchList } from "../lists/useSearchList";

type Answer = Pick<SearchList, "filterSuggestions" | "filterDescriptions">;

export function mergeFilterSuggestions(answer: Answer): Record<string, Choice[]> {
  const { filterSuggestions, filterDescriptions = {} } = answer;
  const merge = (key: string): [string, Choice[]] => {
    const choices = [...Object.values(filterDescriptions[key] ?? {}), ...(filterSuggestions?.[key] ?? [])];
    const distinct = new Map(choices.map((choice) => [choice.id, choice]));
    return [key, [...distinct.values()].sort((a, b) => a.title.localeCompare(b.title))];
  };
  return Object.fromEntries(Object.keys(filterSuggestions ?? filterDescriptions).map(merge));
}
