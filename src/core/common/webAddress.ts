import { parseURL } from "./parseURL";

/** The address of a web page, relative to `base` if that is given; nothing for scripts, files and what is no text. */
export function webAddress(address: unknown, base?: string): URL | undefined {
  const url = typeof address === "string" ? parseURL(address, base) : undefined;
  return url && /^https?:$/.test(url.protocol) ? url : undefined;
}
