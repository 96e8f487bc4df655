/**
 * What is searched, in which kind of content, and how it is narrowed down. It never changes: each change is a new
 * query, and the same query means that nothing has changed. Its address can be shared.
 */
import type { SearchType } from "../../core/api/records";
import { decodeURLText } from "../../core/common/decodeURLText";
import { decodeHTML, plainText, sanitize } from "../../ui-kit/html/sanitize";
import { searchPath } from "../../ui-kit/search-field/searchTerm";

/** Chosen identifiers, or the named parts of a choice, such as the two ends of a range of dates. */
export type FilterValue = readonly string[] | Readonly<Record<string, string>>;
export type SearchFilters = Readonly<Record<string, FilterValue>>;

const isList = (value: FilterValue): value is readonly string[] => Array.isArray(value);

export class SearchQuery {
  readonly searchTerm: string;
  /** Absent: all kinds. */
  readonly type?: SearchType;
  readonly filters: SearchFilters;

  constructor(searchTerm?: unknown, type?: string | null, filters: SearchFilters = {}) {
    this.searchTerm = decodeHTML(sanitize(searchTerm, "basic"));
    this.type = (type || undefined) as SearchType | undefined;
    this.filters = filters;
  }

  replaceSearchTerm(searchTerm: string): SearchQuery {
    return new SearchQuery(searchTerm, this.type, this.filters);
  }

  /** Filters belong to their kind of content, so a new kind begins without any. */
  replaceType(type?: string | null): SearchQuery {
    return (type || undefined) === this.type ? this : new SearchQuery(this.searchTerm, type);
  }

  replaceFilters(type: string | null | undefined, filters: SearchFilters): SearchQuery {
    return new SearchQuery(this.searchTerm, type, filters);
  }

  toUrl(base: string): string {
    const url = new URL(searchPath(this.searchTerm), base);
    const query = url.searchParams;
    if (this.type) query.append("type", this.type);
    for (const [key, value] of Object.entries(this.filters)) {
      if (isList(value)) query.append(key, value.join(","));
      else for (const [part, text] of Object.entries(value)) query.append(`${key}.${part}`, text);
    }
    return url.href.replaceAll("%2C", ",");
  }

  /** Any address gives a query: what it does not say, or says wrongly, is empty. */
  static fromUrl(address: string): SearchQuery {
    const { pathname, searchParams } = new URL(address);
    const [area, term = ""] = pathname.split("/").slice(-2);
    return new SearchQuery(
      area === "search" ? plainText(decodeURLText(term)) : "",
      plainText(searchParams.get("type")),
      readFilters(searchParams),
    );
  }
}

function readFilters(parameters: URLSearchParams): SearchFilters {
  // Names come from outside: one like "__proto__" must be a name like any other.
  const filters = Object.create(null) as Record<string, FilterValue>;
  for (const [name, value] of parameters) {
    const [key = "", part] = name.split(".");
    const group = filters[key];
    if (name === "type") continue;
    if (part === undefined) filters[key] = value.split(",").map((text) => plainText(text));
    else filters[key] = { ...(group && !isList(group) && group), [part]: plainText(value) };
  }
  return filters;
}
