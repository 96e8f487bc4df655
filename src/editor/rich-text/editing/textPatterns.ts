/** Signs that become formats while somebody writes. Where the text cannot keep the format, they stay as they are. */
import type { RawEditorOptions } from "hugerte";
import { titles } from "./labels";

const letters = [
  { start: "*", end: "*", format: "italic" },
  { start: "**", end: "**", format: "bold" },
];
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
  text_patterns_lookup({ block }) {
    if (!hasTools) return [];
    return block.closest(titles) ? letters : [...letters, ...lines];
  },
});
