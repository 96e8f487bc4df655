/*
 * Runs `tenantColors` over a grid of backgrounds with four text colours and measures the contrast
 * of the results, then pins down single cases and the rounding of `mixColors`.
 */
import { describe, expect, test } from "vitest";
import { contrast, mixColors } from "./colors";
import { tenantColors } from "./tenantColors";

const steps = ["00", "33", "66", "99", "cc", "ff"];
/**
 * Six steps in each of three channels give 6 × 6 × 6 = 216 backgrounds.
 */
const everyColor = steps.flatMap((r) => steps.flatMap((g) => steps.map((b) => `#${r}${g}${b}`)));

describe("tenantColors", () => {
  test.each(["#ffffff", "#000000", "#ff0000", "#777777"])(
    "keeps text readable on and in any colour, with %s as the tenant's text",
    (textColor) => {
      for (const bgColor of everyColor) {
        // The darkened shade is the plain background here, so the accent gets no head start and
        // `darkenUntilReadable` has to reach the contrast itself.
        const colors = tenantColors({ bgColor, textColor, bgColorDarkened2: bgColor });
        if (!colors) throw new Error("The tenant has a colour");
        const pairs = [
          [colors.onBar, colors.bar],
          [colors.onPrimary, colors.primary],
          [colors.onPrimary, colors.primaryHover],
          [colors.accent, colors.accentSoft],
          [colors.accent, "#ebedf0"],
          [colors.accent, "#ffffff"],
        ] as const;
        // One assertion on the lowest of the six ratios covers all pairs; its message names the
        // failing combination.
        const weakest = Math.min(...pairs.map(([text, background]) => contrast(text, background)));
        expect(weakest, `${textColor} on ${bgColor}: ${JSON.stringify(colors)}`).toBeGreaterThanOrEqual(4.5);
      }
    },
  );

  test("leaves a readable pair as the tenant chose it", () => {
    expect(tenantColors({ bgColor: "#00005f", textColor: "#ffffff" })).toMatchObject({
      bar: "#00005f",
      onBar: "#ffffff",
      primary: "#00005f",
    });
  });

  // White against white has a contrast of 1, below the 1.25 that counts as pale, so the text
  // colour becomes the brand.
  test("shows the colour of a white tenant in buttons and links", () => {
    expect(tenantColors({ bgColor: "#ffffff", textColor: "#e2001a" })).toMatchObject({
      bar: "#ffffff",
      primary: "#e2001a",
    });
  });
});

test("mixes colours by the share of the second", () => {
  // Red is 0.2 × 255 = 51, green 51 + 0.8 × 164 = 182.2, blue 51 + 0.8 × 253 = 253.4, each then
  // rounded.
  expect(mixColors("#ffffff", "#00a4fd", 0.8)).toBe("rgba(51,182,253,1)");
});
