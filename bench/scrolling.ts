/** How smoothly long pages scroll to their end on the slow processor of a phone. */
import type { Page } from "@playwright/test";
import type { DemoPlatform } from "../e2e/platform";
import { POST } from "./firstPost";
import type { SlowBrowser } from "./SlowBrowser";

export const LONG_FRAME = 50;

/** "Recent News" holds every post. */
export async function measureFeed(browser: SlowBrowser, platform: DemoPlatform, path: string) {
  const { page, close } = await browser.visit({ width: 390, height: 844 });
  await page.goto(platform.url + path);
  await page.getByRole("radio", { name: "Recent News" }).dispatchEvent("click");
  const result = await scrollThrough(page, POST);
  await close();
  return result;
}

export const WIDGET = ".content-widget-wrapper, .connected";

/** Makes a page that holds the widgets of the company's own page many times, and answers its path. */
export async function makeWidgetPage(platform: DemoPlatform): Promise<string> {
  const { aboutPage = "" } = platform.ids;
  const { installationID = "" } = (await platform.state("menu")).find(({ id }) => id === aboutPage) ?? {};
  const { contents } = (await platform.state("installations")).find(({ id }) => id === installationID) ?? {};
  const content = contents?.en_US?.content?.repeat(4) ?? "";
  await platform.change("installations", installationID, { contents: { en_US: { content } } });
  return `/content/page/${aboutPage}`;
}

export async function measureWidgets(browser: SlowBrowser, platform: DemoPlatform, path: string) {
  const { page, close } = await browser.visit({ width: 390, height: 844 });
  await page.goto(platform.url + path);
  const result = await scrollThrough(page, WIDGET);
  const widgets = await page.locator(WIDGET).count();
  await close();
  return { ...result, widgets };
}

async function scrollThrough(page: Page, selector: string) {
  await page.locator(selector).first().waitFor();
  // Until then the app is still starting.
  await page.waitForLoadState("networkidle");
  return page.evaluate(
    async ({ selector, longFrame }) => {
      const frames: number[] = [];
      const seen = new Set<string>();
      let resting = 0;
      let last = await new Promise<number>(requestAnimationFrame);
      // The end is reached when nothing has moved for three seconds.
      while (resting < 180) {
        const before = scrollPosition();
        scroller().scrollBy(0, 60);
        const now = await new Promise<number>(requestAnimationFrame);
        frames.push(now - last);
        last = now;
        resting = scrollPosition() === before ? resting + 1 : 0;
        if (frames.length % 10 === 0) {
          document
            .querySelectorAll<HTMLElement>(selector)
            .forEach((post) => seen.add(post.dataset.postId ?? ""));
        }
      }
      return {
        posts: seen.size,
        longFrames: frames.filter((time) => time > longFrame).length,
        longest: Math.max(...frames),
      };

      /** The page itself, or the element inside it that holds the feed. */
      function scroller(): Element {
        let element = document.querySelector(selector)?.parentElement;
        while (element) {
          const { overflowY } = getComputedStyle(element);
          if (/auto|scroll/.test(overflowY) && element.scrollHeight > element.clientHeight) return element;
          element = element.parentElement;
        }
        return document.scrollingElement ?? document.documentElement;
      }
      function scrollPosition(): number {
        return scroller().scrollTop;
      }
    },
    { selector, longFrame: LONG_FRAME },
  );
}
