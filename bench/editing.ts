/** How soon an editor can write, and how the text follows the keys, on an ordinary machine. */
import type { Page } from "@playwright/test";
import type { DemoPlatform } from "../e2e/platform";
import { LONG_FRAME, WIDGET } from "./scrolling";
import type { SlowBrowser } from "./SlowBrowser";

/**
 * The text stands in a frame of its own. The locator is resolved anew at each use, so it also
 * holds after the page has been loaded again.
 */
const editedText = (page: Page) => page.frameLocator(".editor-form iframe").locator("body");

/** From the press of "Edit" until the text of a long post stands in the editor. */
export async function measureOpening(browser: SlowBrowser, platform: DemoPlatform) {
  const articles = (await platform.state("posts")).filter(({ contentType }) => contentType === "articles");
  const [post] = articles;
  const { en_US = {} } = post?.contents ?? {};
  // Joins up to twenty articles, the edited one included, into one long text. The closing
  // paragraph added below marks its end, and its appearance stops the clock.
  const content = articles.slice(0, 20).map(({ contents }) => contents.en_US?.content ?? "");
  await platform.change("posts", post?.id ?? "", {
    contents: { en_US: { ...en_US, content: `${content.join("")}<p>The end</p>` } },
  });
  const { page, close } = await browser.visit({ account: "editor", slowdown: 1 });
  const open = async () => {
    await page.goto(`${platform.url}/content/news/post/${post?.id}`);
    // Loading the post is left out of the time: the clock starts only when the network is quiet.
    await page.waitForLoadState("networkidle");
    const started = performance.now();
    await page.getByRole("button", { name: /^Edit/ }).click();
    await editedText(page).getByText("The end", { exact: true }).waitFor();
    return performance.now() - started;
  };
  const first = await open();
  // The same page in the same browser context, so this opening can use what the first one left in
  // the caches.
  const again = await open();
  await close();
  return { first, again };
}

export async function measureTyping(browser: SlowBrowser, platform: DemoPlatform, path: string) {
  const { page, close } = await browser.visit({ account: "editor", slowdown: 1 });
  await page.goto(platform.url + path);
  await page.getByRole("button", { name: /^Edit/ }).click();
  const text = editedText(page);
  await text.locator("p").first().click();
  // Until then widgets are still being drawn.
  await page.getByRole("button", { name: "Save", disabled: false }).waitFor();
  // Every frame from here on counts, so work that goes on after the button is enabled gets three
  // more seconds to finish.
  await page.waitForTimeout(3000);
  const widgets = await text.locator(WIDGET).count();
  // Not awaited here: the loop ends only when the title changes, which happens after the typing,
  // so waiting at this point would never end.
  const frames = page.evaluate(async () => {
    const times: number[] = [];
    // The promise hands its resolve function to requestAnimationFrame and so yields the time stamp
    // of the frame. This first one is only the start for the first difference.
    let last = await new Promise<number>(requestAnimationFrame);
    while (!document.title.startsWith("typed")) {
      const now = await new Promise<number>(requestAnimationFrame);
      times.push(now - last);
      last = now;
    }
    return times;
  });
  // 47 characters at 100 ms each give about 4.7 seconds of frames.
  await page.keyboard.type("Nobody should notice how much else stands here.", { delay: 100 });
  await page.evaluate(() => {
    document.title = "typed";
  });
  const times = await frames;
  await close();
  return {
    widgets,
    longFrames: times.filter((time) => time > LONG_FRAME).length,
    longest: Math.max(...times),
  };
}
