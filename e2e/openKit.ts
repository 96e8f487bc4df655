import type { Page } from "@playwright/test";
import type { Demo } from "../demo/start";

/** The page of the UI kit, also for tests that use its sources. */
export async function openKit(page: Page, { origins }: Demo): Promise<void> {
  await page.goto(`${origins.a}/kit`);
  // The sources' server may reload a page once, when it meets a package for the first time. A request that gets lost
  // by that may stay counted for ever.
  await page.waitForLoadState("networkidle", { timeout: 15_000 }).catch(() => undefined);
}
