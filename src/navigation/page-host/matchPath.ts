/** Compares a path with the patterns of the content screens. Only its leading segments have to match. */

/** What a parameter of a pattern may hold, written behind its name in brackets. */
export const RoutePattern = {
  CHANNEL_TYPE: "articles|pictures|updates|posts",
  CHANNEL_PAGE_MODE: "archive|channel",
  /** "collection" is an older name that links from outside still use. */
  POST_TYPE: "article|picture|update|post|collection",
  OBJECT_ID: "[a-zA-Z0-9]{24}",
  NUMBER: "[0-9]+",
} as const;

export type RouteParams = Record<string, string | undefined>;

/** What the path gives the parameters of a pattern such as "/content/:kind/:id([0-9]+)", if it matches. */
export function matchPath(pattern: string, path: string): RouteParams | undefined {
  const expression = pattern.replace(
    /:(\w+)(?:\(([^/]+)\))?/g,
    (_, name: string, constraint = "[^/]+") => `(?<${name}>${constraint})`,
  );
  const match = new RegExp(`^${expression}(?=/|$)`, "i").exec(path);
  return match ? { ...match.groups } : undefined;
}
