/**
 * From where a post is opened. The place of a click is remembered until the post page records the visit, and
 * travels in the post's address, so that a copied or reloaded link still tells it.
 */
import { navigationMgr } from "../../core/page/navigationMgr";
import { parseUrl, toRelativeUrl } from "../urls/UrlPathUtil";
import { PostReferrer } from "./PostReferrer";

/** The query parameters of a post's address that name its origin. */
export interface ReferrerParams {
  /** Default: "in-app". */
  utm_source?: string;
  /** A `PostReferrer` or the id of the page that was left. Default: "unknown". */
  utm_medium?: string;
  utm_campaign?: string;
  utm_term?: string;
  utm_content?: string;
}

const defaults = { utm_source: "in-app", utm_medium: "unknown" };
const optional = ["utm_campaign", "utm_term", "utm_content"] as const;

/** The first match counts: a feed may stand in a widget, and a widget in a page of search results. */
const places: [selector: string, referrer: PostReferrer][] = [
  [".news-feed-wrapper", PostReferrer.FEED_WIDGET],
  [".news-stage-wrapper", PostReferrer.STAGE_WIDGET],
  [".content-widget-wrapper", PostReferrer.CONTENT_WIDGET],
  ["[data-post-referrer=archive]", PostReferrer.ARCHIVE],
  [".news-feed", PostReferrer.FEED],
  [".notifications__inbox", PostReferrer.NC],
  [".page.searchResult, .page.search-results, .search-entries-container", PostReferrer.SEARCH],
  [".page.bookmarks", PostReferrer.BOOKMARKS],
  [".comment", PostReferrer.COMMENTS],
];

class ReferrerMemory {
  #referrer: string = PostReferrer.DEFAULT;

  /** A `PostReferrer`, or the id of the page from which the post was opened. */
  get postReferrer(): string {
    return this.#referrer;
  }

  /** Without a value, the page on top is the referrer. */
  setPostReferrer(referrer?: string): void {
    this.#referrer = referrer || navigationMgr()?.getPage()?.id || PostReferrer.DEFAULT;
  }

  resetPostReferrer(): void {
    this.#referrer = PostReferrer.DEFAULT;
  }

  derivePostReferrerFromEvent({ target }: { target: EventTarget | null }): void {
    if (!(target instanceof Element)) return;
    this.setPostReferrer(places.find(([selector]) => target.closest(selector))?.[1]);
  }

  /** The address with exactly the given origin; its other parameters stay. */
  setReferrerToRelativeURL(url: string, params: ReferrerParams = {}): string {
    const target = parseUrl(url);
    const query = target.searchParams;
    query.set("utm_source", params.utm_source || defaults.utm_source);
    query.set("utm_medium", params.utm_medium || defaults.utm_medium);
    for (const name of optional) {
      const value = params[name];
      if (value) query.set(name, value);
      else query.delete(name);
    }
    return toRelativeUrl(target);
  }

  createReferrerSearchParams(
    medium: string,
    campaign?: string,
    term?: string,
    content?: string,
  ): URLSearchParams {
    const params = new URLSearchParams({ utm_source: defaults.utm_source, utm_medium: medium });
    [campaign, term, content].forEach((value, index) => {
      const name = optional[index];
      if (value && name) params.set(name, value);
    });
    return params;
  }

  derivePostReferrerFromURLSearchParams(
    query: URLSearchParams,
  ): ReferrerParams & Required<Pick<ReferrerParams, "utm_source" | "utm_medium">> {
    const given = optional.map((name) => [name, query.get(name)]).filter(([, value]) => value);
    return {
      utm_source: query.get("utm_source") || defaults.utm_source,
      utm_medium: query.get("utm_medium") || defaults.utm_medium,
      ...Object.fromEntries(given),
    };
  }
}

export const PostReferrerMgr = new ReferrerMemory();
