/** Query parameters as a plain record. Values stay percent-encoded: whoever uses one decides what it is. */

/** `query` comes without its "?"; without an argument the query of the page's own address is read. */
export function parseURLParams(query: string = location.search.slice(1)): Record<string, string> {
  const pairs = query.split("&").filter(Boolean);
  return Object.fromEntries(
    pairs.map((pair) => {
      const equals = pair.indexOf("=");
      return equals < 0 ? [pair, ""] : [pair.slice(0, equals), pair.slice(equals + 1)];
    }),
  );
}

/** The same for a search text as it stands in an address, with its "?". */
export function urlSearchString2Object(search: string): Record<string, string> {
  return parseURLParams(search.replace(/^\?/, ""));
}

/** Nothing when the query does not hold the parameter. The others stay as they are written. */
export function withoutParameter(search: string | undefined, name: string): string | undefined {
  const pairs = (search ?? "").replace(/^\?/, "").split("&");
  const others = pairs.filter((pair) => !new URLSearchParams(pair).has(name));
  if (others.length === pairs.length) return undefined;
  return others.length > 0 ? `?${others.join("&")}` : "";
}
