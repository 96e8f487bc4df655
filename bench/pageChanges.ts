/** How fast a loaded page gives way to another, and whether many changes leave anything behind. */
import type { Page } from "@playwright/test";
import type { DemoPlatform } from "../e2e/platform";
import { POST } from "./firstPost";
import { median, SlowBrowser, type Visit } from "./SlowBrowser";

/**
 * The engine makes machine code of functions that run often and counts it as the page's memory, some 12 % here. Without
 * it, what the app itself keeps is left.
 */
const WITHOUT_MACHINE_CODE = "--no-turbofan --no-maglev";

/** In ms, with pages and their posts loaded before. */
export async function measurePageChange(browser: SlowBrowser, platform: DemoPlatform, paths: string[]) {
  const visit = await openFeed(browser, platform, paths);
  const times = await changePages(visit, paths, 20);
  await visit.close();
  return median(times.slice(paths.length));
}

/** How much more memory is in use after 200 page changes than after 20: 0.1 for a tenth. */
export async function measureMemoryGrowth(platform: DemoPlatform, paths: string[]) {
  const growth = { all: 0, kept: 0 };
  for (const [part, flags] of [
    ["all", ""],
    ["kept", WITHOUT_MACHINE_CODE],
  ] as const) {
    const browser = await SlowBrowser.open(platform, flags);
    const visit = await openFeed(browser, platform, paths);
    await visit.cdp.send("Emulation.setCPUThrottlingRate", { rate: 1 });
    await changePages(visit, paths, 20);
    const early = await usedMemory(visit);
    await changePages(visit, paths, 180);
    growth[part] = (await usedMemory(visit)) / early - 1;
    await browser.close();
  }
  return growth;
}

async function openFeed(browser: SlowBrowser, platform: DemoPlatform, [path]: string[]): Promise<Visit> {
  const visit = await browser.visit();
  await visit.page.goto(`${platform.url}${path}`);
  await visit.page.locator(POST).first().waitFor();
  return visit;
}

async function changePages({ page }: Visit, paths: string[], count: number): Promise<number[]> {
  const times: number[] = [];
  for (let index = 1; index <= count; index++)
    times.push(await goTo(page, paths[index % paths.length] ?? "/"));
  return times;
}

/** From the call to the painted page, in ms. */
function goTo(page: Page, path: string): Promise<number> {
  return page.evaluate(async (target) => {
    const manager = (globalThis as unknown as { NavigationMgr: Navigation }).NavigationMgr;
    interface Navigation {
      goTo(path: string): void;
      on(event: "onNavigate", listener: () => void): void;
      off(event: "onNavigate", listener: () => void): void;
    }
    const start = performance.now();
    await new Promise<void>((resolve) => {
      const arrived = () => {
        manager.off("onNavigate", arrived);
        resolve();
      };
      manager.on("onNavigate", arrived);
      manager.goTo(target);
    });
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    return performance.now() - start;
  }, path);
}

async function usedMemory({ page, cdp }: Visit): Promise<number> {
  await page.waitForTimeout(1500);
  await cdp.send("HeapProfiler.enable");
  await cdp.send("HeapProfiler.collectGarbage");
  await cdp.send("HeapProfiler.collectGarbage");
  return (await cdp.send("Runtime.getHeapUsage")).usedSize;
}
