/** Where the pieces of stored markup begin and end in its text. */

/** All positions count from the beginning of the text. */
export interface StoredPiece {
  start: number;
  /** Behind the name in the start tag. */
  nameEnd: number;
  contentStart: number;
  contentEnd: number;
  end: number;
}

/** Comments, and tags with their attributes, whose values may hold any sign. */
const tokens = /<!--[\s\S]*?-->|<(\/?)([a-z][^\s/>]*)((?:"[^"]*"|'[^']*'|[^"'>])*)>/gi;

/** Elements with lines of their own, and the parts of tables. The names of content blocks have a hyphen. */
const pieceName =
  /^(?:p|h[1-6]|ul|ol|li|d[dlt]|pre|blockquote|table|thead|tbody|tfoot|tr|td|th|div|section|article|center|figure|video|.+-.+)$/;

/** The pieces in the order in which they begin. Only what has an end tag of its own counts. */
export function findPieces(source: string): StoredPiece[] {
  const found: StoredPiece[] = [];
  const open: (Omit<StoredPiece, "contentEnd" | "end"> & { name: string })[] = [];
  for (const { 0: tag, 1: slash, 2: rawName, 3: attributes, index } of source.matchAll(tokens)) {
    const name = rawName?.toLowerCase() ?? "";
    const isAttachment = name === "a" && (slash || /\battachment\b/.test(attributes ?? ""));
    if (!pieceName.test(name) && !isAttachment) continue;
    if (!slash) {
      const nameEnd = index + 1 + name.length;
      if (!attributes?.endsWith("/"))
        open.push({ name, start: index, nameEnd, contentStart: index + tag.length });
      continue;
    }
    const [piece] = open.splice(open.findLastIndex((candidate) => candidate.name === name) >>> 0);
    if (piece) found.push({ ...piece, contentEnd: index, end: index + tag.length });
  }
  return found.toSorted((a, b) => a.start - b.start);
}
