/** Takes in-app addresses apart and puts them together, and knows the segments that stand for open dialogs. */
import type { NavigationData } from "../../core/page/Page";
import { yq } from "../../core/yq";

export const EDGE_SLASHES_REGEX = /^\/+|\/+$/g;
export const TRAILING_SLASHES_REGEX = /\/+$/;
export const DIALOG_SEGMENTS_REGEX = /(^|\/)(?:alert|confirm|select)-dialog(?=\/|$)/g;
export const DIALOG_AND_PHOTO_SEGMENTS_REGEX =
  /(^|\/)(?:(?:alert|confirm|select)-dialog|photo-view)(?=\/|$)/g;

/** Of a relative address only path, query and fragment mean anything. */
export function parseUrl(url: string): URL {
  return new URL(url, window.location.origin);
}

export function toRelativeUrl({ pathname, search, hash }: URL): string {
  return pathname + search + hash;
}

export function appendPathSegment(url: string, segment: string): string {
  const target = parseUrl(url);
  const name = segment.replace(EDGE_SLASHES_REGEX, "");
  if (name) target.pathname = `${target.pathname.replace(TRAILING_SLASHES_REGEX, "")}/${name}`;
  return toRelativeUrl(target);
}

/** The path of a page, without the segments of what is open above it; always with a leading slash. */
export function getPagePath(pathname: string): string {
  let path = pathname.replace(DIALOG_AND_PHOTO_SEGMENTS_REGEX, "");
  if (yq.component !== "client") path = path.replace(/\/1$/, "");
  return path.startsWith("/") ? path : `/${path}`;
}

/** The path, and what travels with it: the address's query counts unless it is empty. */
export function splitNavigationUrl(url: URL, data: NavigationData): { path: string; data: NavigationData } {
  return {
    path: url.pathname,
    data: { ...data, search: url.search || data.search || "", hash: url.hash || data.hash || "" },
  };
}

let parsedQuery = { text: "", params: new URLSearchParams() };

export function getQueryParam(name: string, search: string = window.location.search): string | null {
  if (parsedQuery.text !== search) parsedQuery = { text: search, params: new URLSearchParams(search) };
  return parsedQuery.params.get(name);
}
