/** What entity selects offer, and where it comes from. */
import type { Id, UserRecord } from "../../../core/api/records";

export interface EntityOption {
  value: Id;
  label: string;
  type: "group" | "user" | "token" | "partialCsvTag";
  /** Users only: the record that the option was made from. */
  user?: UserRecord;
}

export interface OptionLoadResult {
  options: EntityOption[];
  moreOptionsAvailable: boolean;
}

export interface EntitySource {
  /** Heads the source's options. */
  label: string;
  loadOptions: (searchTerm: string, selectedOptions?: readonly EntityOption[]) => Promise<OptionLoadResult>;
}

/** The number of options that a source of groups shows at once. */
export const ENTITY_SELECT_PAGE_SIZE = 10;

export const isUserOption = ({ type }: EntityOption): boolean => type === "user";
export const isGroupOption = ({ type }: EntityOption): boolean => type === "group";
export const isTokenOption = ({ type }: EntityOption): boolean => type === "token";

export const toSearchQuery = (text: string): string => text.toLowerCase();
export const toSearchWords = (text: string): string[] => toSearchQuery(text).split(" ");

/** The select leaves out what is selected, so that much more is asked for. */
export const buildOptionQuery = (selectedOfType: readonly EntityOption[], searchTerm: string) => ({
  limit: ENTITY_SELECT_PAGE_SIZE + selectedOfType.length,
  offset: 0,
  query: toSearchQuery(searchTerm),
});

/** A source that fails has nothing to offer; the next search asks it again. */
export async function orNoOptions(load: () => Promise<OptionLoadResult>): Promise<OptionLoadResult> {
  try {
    return await load();
  } catch {
    return { options: [], moreOptionsAvailable: false };
  }
}
