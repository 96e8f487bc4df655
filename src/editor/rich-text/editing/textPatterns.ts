/** Signs that become formats while somebody writes. Where the text cannot keep the format, they stay as they are. */
import type { RawEditorOptions } from "hugerte";
import { titles } from "./labels";

const letters = [
  { start: "*", end: "*", format: "italic" },
  { start: "**", end: "**", format: "bold" },
];
/** Not "40 * 30 * 20 cm". */
const markedWords = /(?:^|[\s("„“])(\*{1,2})[^\s*](?:[^*]*[^\s*])?\1$/;

const lines = [
  ...[1, 2, 3].map((level) => ({ start: "#".repeat(level), format: `h${level}` })),
  { start: "1.", cmd: "InsertOrderedList" },
  { start: "*", cmd: "InsertUnorderedList" },
  { start: "-", cmd: "InsertUnorderedList" },
  { start: ">", cmd: "mceBlockQuote" },
  { start: "---", cmd: "InsertHorizontalRule" },
].map((pattern) => ({ ...pattern, trigger: "space" }) as const);

/** A text without tools has no formats. */
export const textPatterns = (
  hasTools: boolean,
): Pick<RawEditorOptions, "text_patterns" | "text_patterns_lookup"> => ({
  text_patterns: false,
  text_patterns_lookup({ block, text }) {
    if (!hasTools) return [];
    const typed = markedWords.test(text) ? letters : [];
    // At Enter the component would take them from the words behind them, too: from "#winter" and "1.500 Euro".
    return block.closest(titles) ? typed : [...typed, ...lines.filter(({ start }) => start === text)];
  },
});
