import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import type { Page } from "@playwright/test";
import type Axe from "axe-core";

const axe = readFileSync(createRequire(import.meta.url).resolve("axe-core/axe.min.js"), "utf8");

/**
 * What axe calls serious or critical, each with the first element concerned. Initials on a person's colour are
 * decoration beside the name, and the icon font's characters are no text that a label would have to repeat.
 */
export async function seriousFaults(page: Page, runOnly?: string): Promise<string[]> {
  await page.evaluate(axe);
  const { violations } = await page.evaluate(
    (rule) =>
      (window as unknown as { axe: typeof Axe }).axe.run(
        { exclude: [".avatar-initials"] },
        rule ? { runOnly: rule } : { rules: { "label-content-name-mismatch": { enabled: false } } },
      ),
    runOnly,
  );
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .map(({ id, nodes }) => `${id}: ${nodes[0]?.html} ${nodes[0]?.failureSummary}`);
}
