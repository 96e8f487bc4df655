/** One field out of contents: its value in each language; null where there is none. */
import type { Localized } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { plainText } from "../../ui-kit/html/sanitize";
import type { FieldContents } from "./LocalizedField";

export function readField<Value = unknown>(
  contents: Localized<Record<string, unknown> | null>,
  slug = "",
): FieldContents<Value> {
  const values = Object.entries(contents).map(([locale, fields]) => {
    const value = fields?.[slug] || null;
    // Formatted texts are cleaned by their field, which knows the blocks in them.
    const isPlain = typeof value === "string" && slug !== "content";
    return [locale, isPlain && FlagMgr.has(FeatureFlag.EDITOR_VALUE_SANITIZATION) ? plainText(value) : value];
  });
  return Object.fromEntries(values) as FieldContents<Value>;
}
