/** How fast a loaded page gives way to another, and whether many changes leave anything behind. */
import type { Page } from "@playwright/test";
import type { DemoPlatform } from "../e2e/platform";
import { POST } from "./firstPost";
import { median, type SlowBrowser, type Visit } from "./SlowBrowser";

export async function measurePageChanges(browser: SlowBrowser, platform: DemoPlatform, paths: string[]) {
  const visit = await browser.visit();
  const { page, cdp } = visit;
  await page.goto(platform.url + paths[0]);
  await page.locator(POST).first().waitFor();
  const times: number[] = [];
  const change = async (count: number) => {
    for (let index = 0; index < count; index++) {
      times.push(await goTo(page, paths[(times.length + 1) % paths.length] ?? "/"));
    }
  };

  await change(20);
  const early = await usedMemory(visit);
  await cdp.send("Emulation.setCPUThrottlingRate", { rate: 1 });
  const slowedTimes = times.slice(paths.length);
  await change(180);
  const late = await usedMemory(visit);
  await visit.close();
  return { time: median(slowedTimes), memoryGrowth: late / early - 1, early, late };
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
