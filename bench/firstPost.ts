/**
 * How long a signed-in reader waits for the first post, and how long the same picture takes as a finished page
 * without any code.
 */
import type { DemoPlatform } from "../e2e/platform";
import { median, type SlowBrowser, type Visit } from "./SlowBrowser";

export const POST = "article.news-feed-post";
const STATIC_PAGE = "/finished-news.html";
const RUNS = 5;

interface FirstPost {
  time: number;
  requests: number;
  /** Compressed. */
  scriptBytes: number;
}

export async function measureFirstPost(browser: SlowBrowser, platform: DemoPlatform, path: string) {
  await publishFinishedPage(browser, platform, path);
  const app: FirstPost[] = [];
  const finished: FirstPost[] = [];
  for (let run = 0; run < RUNS; run++) {
    app.push(await timeFirstPost(browser, platform.url + path));
    finished.push(await timeFirstPost(browser, platform.url + STATIC_PAGE));
  }
  const time = median(app.map((run) => run.time));
  const finishedTime = median(finished.map((run) => run.time));
  return {
    time,
    finishedTime,
    ratio: time / finishedTime,
    requests: median(app.map((run) => run.requests)),
    scriptBytes: median(app.map((run) => run.scriptBytes)),
  };
}

async function timeFirstPost(browser: SlowBrowser, address: string): Promise<FirstPost> {
  const visit = await browser.visit();
  try {
    const traffic = watchTraffic(visit);
    await visit.page.addInitScript(tellFirstPost, POST);
    // Looking into the page would put the code that does it into the measured time.
    const message = visit.page.waitForEvent("console", (entry) => entry.text().startsWith("first post: "));
    await visit.page.goto(address, { waitUntil: "commit" });
    const time = Number.parseFloat((await message).text().slice("first post: ".length));
    return { time, ...traffic() };
  } finally {
    await visit.close();
  }
}

/** Runs in the page: tells when the first post has been painted. */
function tellFirstPost(selector: string): void {
  const look = () => {
    if (document.querySelector(selector)?.clientHeight) {
      requestAnimationFrame(() => setTimeout(() => console.log(`first post: ${performance.now()}`)));
    } else {
      requestAnimationFrame(look);
    }
  };
  look();
}

function watchTraffic({ cdp }: Visit): () => Omit<FirstPost, "time"> {
  const scripts = new Set<string>();
  let requests = 0;
  let scriptBytes = 0;
  cdp.on("Network.requestWillBeSent", () => requests++);
  cdp.on("Network.responseReceived", ({ requestId, response }) => {
    if (response.mimeType.includes("javascript")) scripts.add(requestId);
  });
  cdp.on("Network.loadingFinished", ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) scriptBytes += encodedDataLength;
  });
  return () => ({ requests, scriptBytes });
}

/** Puts the page that the app has drawn on the same server: its markup, styles and pictures, and no code. */
async function publishFinishedPage(browser: SlowBrowser, platform: DemoPlatform, path: string) {
  const { page, close } = await browser.visit();
  await page.goto(platform.url + path);
  await page.locator(POST).first().waitFor();
  await page.waitForLoadState("networkidle");
  const text = await page.evaluate(finishedMarkup);
  await close();
  await platform.add("files", { id: STATIC_PAGE, text, type: "text/html; charset=utf-8" });
}

/** Runs in the page. */
function finishedMarkup(): string {
  const styles = [...document.styleSheets].map((sheet) => {
    const folder = new URL(".", sheet.href ?? location.origin).href;
    const text = [...sheet.cssRules].map((rule) => rule.cssText).join("\n");
    return text.replace(/url\("(?!data:|https?:|\/)/g, `url("${folder}`);
  });
  const copy = document.documentElement.cloneNode(true) as HTMLElement;
  copy.querySelectorAll("script, style, link:not([rel=icon])").forEach((element) => element.remove());
  const style = document.createElement("style");
  style.textContent = styles.join("\n");
  copy.querySelector("head")?.append(style);
  return `<!doctype html>${copy.outerHTML}`;
}
