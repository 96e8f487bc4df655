/**
 * A page that frames the app says so in the app's address. There the parameter stays, so that a new start in the frame
 * finds it again. Links and navigations go without it: they may be opened outside the frame.
 */
import { withoutParameter } from "../common/urlParams";
import { startParameters } from "./startParameters";

const parameter = "embedMode";

/** The path as the address of the frame. */
export function inFrame(path: string): string {
  const { embedMode } = startParameters;
  if (!embedMode) return path;
  const { pathname, searchParams, hash } = new URL(path, location.origin);
  searchParams.set(parameter, embedMode);
  return `${pathname}?${searchParams}${hash}`;
}

/** Path, query and fragment of the page that is shown. */
export const pageAddress = (): string => location.pathname + pageQuery() + location.hash;

/** The query of the page that is shown. */
export function pageQuery(): string {
  return withoutParameter(location.search, parameter) ?? location.search;
}
