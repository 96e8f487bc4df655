/*
 * Ties the palette to the stylesheet: each listed pair passes when the text of base.css declares
 * the custom property with the palette entry's exact value.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import { ColorPalette, type ColorName } from "./ColorPalette";

const baseStyles = readFileSync(join(import.meta.dirname, "base.css"), "utf8");

/** Components of embedded front ends take the palette's values, ours the custom properties. */
test.each<[ColorName, string]>([
  ["text", "text"],
  ["textSecondary", "text-secondary"],
  ["textTertiary", "text-tertiary"],
  ["hairline", "hairline"],
  ["borderSolid", "border"],
  ["backgroundPrimary", "surface"],
  ["backgroundLevel1", "surface-sunken"],
  ["backgroundLevel2", "surface-hover"],
  ["backgroundLevel3", "surface-pressed"],
  ["green", "success"],
  ["red", "danger"],
  ["orangeDark", "warning"],
])("the palette's %s is the same colour as --color-%s", (name, property) => {
  // Compares text, not colours: for `text` it looks for `--color-text: #1c2127;`, so other
  // spacing, letter case or notation fails.
  expect(baseStyles).toContain(`--color-${property}: ${ColorPalette[name]};`);
});
