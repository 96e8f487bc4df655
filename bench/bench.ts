/** Measures what a reader on a modest device feels, and prints it beside the goals. */
import { startDemo } from "../demo/start";
import { DemoPlatform } from "../e2e/platform";
import { measureOpening, measureTyping } from "./editing";
import { measureFirstPost } from "./firstPost";
import { measureMemoryGrowth, measurePageChange } from "./pageChanges";
import { makeWidgetPage, measureFeed, measureWidgets } from "./scrolling";
import { SlowBrowser } from "./SlowBrowser";

/**
 * A missed goal only puts "!" at the start of the line: nothing is thrown, so the later
 * measurements still run. Lines without a goal keep the default reached = true and are not marked.
 */
function report(what: string, value: string, goal = "", reached = true): void {
  console.log(`${reached ? " " : "!"} ${what.padEnd(46)}${value.padStart(12)}${goal && `   goal: ${goal}`}`);
}

const ms = (value: number) => `${Math.round(value)} ms`;
/**
 * Takes a fraction, so 0.1 prints as "10.0 %". Goals are compared with the unrounded value: 0.1004
 * also prints as "10.0 %" but misses a limit of 0.1.
 */
const percent = (value: number) => `${(value * 100).toFixed(1)} %`;
const kB = (value: number) => `${Math.round(value / 1000)} kB`;

const demo = await startDemo({ port: 0 });
const platform = new DemoPlatform(demo.origins);
// Runs once, before the first measurement. Later ones add a file and change a post and a page, and
// those changes stay for the rest of the run.
await platform.reset();
const browser = await SlowBrowser.open(platform);
const news = `/content/news/${platform.ids.newsPage}`;

console.log("\nProcessor slowed 4 times, 10 Mbit/s, 40 ms\n");
try {
  const first = await measureFirstPost(browser, platform, news);
  report("First post on screen", ms(first.time));
  report("The same as a finished page without code", ms(first.finishedTime));
  report("Ratio", first.ratio.toFixed(2), "at most 2", first.ratio <= 2);
  report(
    "Script until then, compressed",
    kB(first.scriptBytes),
    "at most 200 kB",
    first.scriptBytes <= 200_000,
  );
  report("Requests until then", String(first.requests));

  const posts = await platform.state("posts");
  // With three posts this makes four paths. Page changes go round them by index, so the fourth
  // change is back at the news page.
  const paths = [news, ...posts.slice(0, 3).map(({ id }) => `/content/news/post/${id}`)];
  const change = await measurePageChange(browser, platform, paths);
  report("From one loaded page to another", ms(change), "under 100 ms", change < 100);

  // Opens browsers of its own with different engine flags, so it is not given the shared one.
  const { kept, all } = await measureMemoryGrowth(platform, paths);
  report("Memory kept after 200 page changes against 20", percent(kept), "at most 10 %", kept <= 0.1);
  report("The same with the engine's machine code", percent(all));

  const scrolling = await measureFeed(browser, platform, news);
  report(
    `Frames over 50 ms while scrolling ${scrolling.posts} posts`,
    String(scrolling.longFrames),
    "none",
    scrolling.longFrames === 0,
  );
  report("Longest frame", ms(scrolling.longest));

  // Must come before both measurements that use this path, scrolling here and typing further down.
  const widgetPage = await makeWidgetPage(platform);
  const page = await measureWidgets(browser, platform, widgetPage);
  report(
    `Frames over 50 ms while scrolling ${page.widgets} widgets`,
    String(page.longFrames),
    "none",
    page.longFrames === 0,
  );
  report("Longest frame", ms(page.longest));

  // Only the processor is released from here on; visits still get the slowed network.
  console.log("\nProcessor at full speed\n");
  const opening = await measureOpening(browser, platform);
  report("Editor of a long post, for the first time", ms(opening.first));
  report("The same once more", ms(opening.again), "under 1000 ms", opening.again < 1000);
  const typing = await measureTyping(browser, platform, widgetPage);
  report(
    `Frames over 50 ms while typing among ${typing.widgets} widgets`,
    String(typing.longFrames),
    "none",
    typing.longFrames === 0,
  );
  report("Longest frame", ms(typing.longest));
} finally {
  // The browser goes first, so that no open page is still asking the server for something when it
  // stops.
  await browser.close();
  await demo.close();
}
