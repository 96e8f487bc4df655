/** What a route rule sees of a navigation, and what it answers. */
import type { LoadPage } from "../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../core/page/Page";
import { pageQuery } from "../../core/session/embedMode";
import { DIALOG_AND_PHOTO_SEGMENTS_REGEX } from "../../navigation/urls/UrlPathUtil";

export interface Visit {
  /** Without leading and trailing slashes, as it was given. */
  path: string;
  /** The parts of the path, without a trailing "overlay". */
  segments: string[];
  data: NavigationData;
}

/** A page to show. */
export interface Destination {
  page: () => Promise<Page>;
  /** Added to the routing data of the caller. */
  data?: NavigationData;
  /** The address that the page is known by. */
  url?: string;
}

/** Something other than a page of its own: the rule does it all. */
export interface Detour {
  take: (load: LoadPage) => unknown;
}

/** Answers nothing when it does not apply. */
export type Rule = (visit: Visit) => Destination | Detour | undefined;

/** The path of the page itself, without what is open above it. */
export function pathWithoutDialogs(path: string): string {
  return path.replace(DIALOG_AND_PHOTO_SEGMENTS_REGEX, "").replace(/^\//, "");
}

/** Adds a part to an address when there is one. */
export function join(...parts: (string | false | undefined)[]): string {
  return parts.filter(Boolean).join("/");
}

/** Query of the navigation ("?a=b"), else of the window's address. */
export function queryOf({ data }: Visit): string {
  return data.search || pageQuery();
}
