/**
 * The filter language of people lists: `field eq "text"` joined by `and`, `or` and brackets, `and` binding
 * tighter. A backslash escapes a backslash or a quotation mark.
 */
import { invalid } from "../platform/Refusal";

/** Answers the values of a field, such as "profile.department". */
export type ValueOf = (field: string) => string | undefined;

export type Filter = (valueOf: ValueOf) => boolean;

/**
 * Sticky, so each match must start exactly where the last one ended. One group is filled per
 * token, and `\b` lets "order" be read as a name, not as the keyword "or".
 */
const token = /\s*(?:([()])|(and|or|eq)\b|"((?:[^"\\]|\\["\\])*)"|([\w.\-/]+))/y;

type Token = { sign?: string; word?: string; text?: string; name?: string };

export function parseFilter(text: string): Filter {
  // Trailing blanks have to go first: `tokensOf` would find no token in them and refuse the
  // filter.
  const tokens = tokensOf(text.trimEnd());
  // Shared by the three nested functions. Reading past the end yields an empty token, so a cut-off
  // filter fails the checks in `comparison`.
  let position = 0;
  const take = () => tokens[position++] ?? {};
  const peek = () => tokens[position] ?? {};

  // The loosest level: `a or b and c` becomes the parts `a` and `b and c`, because each part is a
  // whole `sequence`.
  function alternatives(): Filter {
    const parts = [sequence()];
    while (peek().word === "or") {
      take();
      parts.push(sequence());
    }
    return (valueOf) => parts.some((part) => part(valueOf));
  }
  function sequence(): Filter {
    const parts = [comparison()];
    while (peek().word === "and") {
      take();
      parts.push(comparison());
    }
    return (valueOf) => parts.every((part) => part(valueOf));
  }
  function comparison(): Filter {
    const first = take();
    if (first.sign === "(") {
      const inner = alternatives();
      if (take().sign !== ")") throw invalid("filter");
      return inner;
    }
    const { name } = first;
    const operator = take().word;
    const { text: expected } = take();
    if (name === undefined || operator !== "eq" || expected === undefined) throw invalid("filter");
    return (valueOf) => (valueOf(name) ?? "") === expected;
  }

  if (tokens.length === 0) return () => true;
  const filter = alternatives();
  // Tokens left over, such as a stray closing bracket, refuse the filter.
  if (position !== tokens.length) throw invalid("filter");
  return filter;
}

function tokensOf(text: string): Token[] {
  const tokens: Token[] = [];
  // The expression is shared by all calls and keeps its position between them.
  token.lastIndex = 0;
  while (token.lastIndex < text.length) {
    const match = token.exec(text);
    if (!match) throw invalid("filter");
    const [, sign, word, quoted, name] = match;
    tokens.push({ sign, word, text: quoted?.replace(/\\(["\\])/g, "$1"), name });
  }
  return tokens;
}
