/** From one page to another while something is under way, and the steps that this leaves in the history. */
import type { Page } from "@playwright/test";
import { androidPhone, iPhone } from "./phones";
import { expect, test } from "./platform";
import { doubleTap, makeTapsQuick } from "./touch";

/**
 * A string matches any part of the name, in upper or lower case. Use an expression such as
 * `/^News/` where the name has to start with the word.
 */
const entry = (page: Page, name: string | RegExp) => page.locator("#sidebar").getByRole("link", { name });
/**
 * Counts all entries of the tab, also those ahead after a step back. An unchanged number therefore
 * says that nothing was added, not where the reader stands.
 */
const steps = (page: Page) => page.evaluate(() => history.length);

/** The next page waits for its code until the answered function is called. */
async function holdNextPage(page: Page): Promise<() => void> {
  // Replaced at once by the resolver of the promise below, so the function that is answered is the
  // real one.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  // Call this before the tap that needs the code: a script that the page has already loaded is not
  // requested again, and nothing would be held.
  await page.route("**/js/StaticPageRoute-*.js", async (route) => {
    await released;
    // Passes the request on to handlers that were registered earlier, if there are any, where
    // `continue` would send it straight to the network.
    await route.fallback();
  });
  return release;
}

test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

test.describe("on a desktop", () => {
  test.use({ viewport: { width: 1440, height: 900 } });

  test("the last choice counts, however late the one before it answers", async ({ page }) => {
    await page.goto("/");
    await entry(page, "Working here").click();
    const benefits = page.locator(".menuPage").getByRole("link", { name: "Benefits" });
    await benefits.waitFor();
    const release = await holdNextPage(page);
    await benefits.click();
    // Overtakes “Benefits”, whose code is still held. From here on “Services” is the page that
    // counts.
    await entry(page, "Services").click();
    await expect(page).toHaveTitle(/Services/);
    release();
    await expect(page.getByRole("link", { name: "Travelling for Zavik" })).toBeVisible();
    // That a late page does not take over cannot be awaited, so give it half a second to do so
    // wrongly before the title is checked again.
    await page.waitForTimeout(500);
    await expect(page).toHaveTitle(/Services/);
    // One step leads to “Working here”: neither did “Benefits” leave an entry between the two, nor
    // did “Services” take the place of the page before.
    await page.goBack();
    await expect(page).toHaveTitle(/Working here/);
  });

  test("a step back calls off the page that has not come yet", async ({ page }) => {
    await page.goto("/");
    await entry(page, "Working here").click();
    const benefits = page.locator(".menuPage").getByRole("link", { name: "Benefits" });
    await benefits.waitFor();
    const release = await holdNextPage(page);
    await benefits.click();
    // “Working here” is still shown while the next page is on its way. This step only calls that
    // page off, and it takes the second `goBack` to reach the news.
    await page.goBack();
    release();
    await page.waitForTimeout(500);
    await expect(page).toHaveTitle(/Working here/);
    await page.goBack();
    await expect(page).toHaveTitle(/News/);
  });

  test("the entry of the page that is open makes no step", async ({ page }) => {
    // The query makes this address differ from the one in the menu, although both mean the same
    // page. Comparing the bare addresses would add a step.
    await page.goto("/?from=mail");
    await expect(page.locator(".news-feed article").first()).toBeVisible();
    const before = await steps(page);
    await entry(page, /^News/).click();
    await page.waitForTimeout(300);
    expect(await steps(page)).toBe(before);
  });

  test("a link to the post that is open makes no step, from wherever it comes", async ({
    page,
    platform,
  }) => {
    const [post] = await platform.state("posts");
    // A string is run in the page as it stands, so `NavigationMgr` needs no cast there. The two
    // calls differ in `utm_medium` alone: same post, different address.
    const follow = (source: string) =>
      page.evaluate(`NavigationMgr.goTo("/content/news/article/${post?.id}?utm_medium=${source}")`);
    await page.goto("/");
    await page.locator(".news-feed article").first().waitFor();
    await follow("feed");
    await expect(page.locator(".feed-post-detail")).toBeVisible();
    const before = await steps(page);
    await follow("notification_center");
    await page.waitForTimeout(300);
    expect(await steps(page)).toBe(before);
  });

  for (const layer of ["dialog", "photo"]) {
    test(`a reload under a ${layer} leaves one step back to the page before`, async ({ page }) => {
      await page.goto("/");
      await entry(page, "Working here").click();
      await expect(page).toHaveTitle(/Working here/);
      // Either layer gets a part of the address to itself, which is checked before the reload.
      // Without that the reload would have nothing to clean up.
      if (layer === "dialog")
        await page.evaluate("new yq.ui.widget.Dialog({ type: 'alert', headline: 'Hello' })");
      else await page.evaluate("NavigationMgr.goTo(location.pathname + '/photo-view')");
      await expect(page).toHaveURL(layer === "dialog" ? /alert-dialog/ : /photo-view/);
      await page.reload();
      await expect(page).toHaveTitle(/Working here/);
      // The address must end in the 24 characters of the page's id again. `photo-view` at the end
      // would not match, because the run of letters is broken by the hyphen.
      await expect(page).toHaveURL(/[a-z0-9]{24}$/);
      // A single step has to be enough. An entry left over from the layer would lead to “Working
      // here” once more instead of the news.
      await page.goBack();
      await expect(page).toHaveTitle(/News/);
    });
  }
});

test.describe("on an iPhone", () => {
  test.use(iPhone);

  test("another page comes although a post is still sliding in", async ({ page }) => {
    await page.goto("/");
    await page.locator("#toolbar").getByText("Working here").waitFor();
    // Done inside the page to hit the moment of the movement: it looks at each frame and clicks as
    // soon as the overlay exists. A tap by Playwright would wait until the target stands still and
    // is uncovered.
    await page.evaluate(async () => {
      document.querySelector<HTMLElement>(".news-feed-post-title a")?.click();
      while (!document.querySelector(".overlay")) await new Promise(requestAnimationFrame);
      document.querySelector<HTMLElement>("#toolbar a:nth-child(3)")?.click();
    });
    await expect(page.locator(".overlay")).toHaveCount(0);
    await expect(page.getByRole("heading", { name: "Working here" })).toBeInViewport();
  });

  test("closing a page calls off what was opened from it", async ({ page }) => {
    await page.goto("/");
    await page.locator("#toolbar").getByText("Working here").tap();
    await page.getByRole("link", { name: "Learning" }).tap();
    const nested = page.getByRole("dialog", { name: "Learning" });
    const academy = nested.getByRole("link", { name: "Zavik Academy" });
    await academy.waitFor();
    const release = await holdNextPage(page);
    await academy.tap();
    // Closes the page from which the academy was opened while its code is still held. When the
    // code comes, there is no longer a page that it could lie upon.
    await nested.getByRole("button", { name: "Back" }).tap();
    release();
    await page.waitForTimeout(500);
    await expect(page.locator(".overlay")).toHaveCount(0);
    await expect(page.getByRole("heading", { name: "Working here" })).toBeInViewport();
  });

  test("an entry of the menu that is tapped twice opens once, and stays marked", async ({ page }) => {
    await page.goto("/");
    for (const name of ["Services", "Working here"]) {
      await page.getByRole("button", { name: "Navigation" }).tap();
      // `delay` is how long each of the two presses is held. The second may meet a menu that is
      // already closing, and must neither open the page again nor take the mark off the entry.
      await entry(page, name).dblclick({ delay: 40 });
      await expect(page.getByRole("heading", { name })).toBeInViewport();
      await expect(page.locator("#sidebar [aria-current=page]")).toContainText(name);
    }
  });
});

test.describe("on an Android phone", () => {
  test.use(androidPhone);

  test("a tap on something else counts at once, although an overlay is still closing", async ({ page }) => {
    await page.goto("/settings");
    // Until then the page, and the link with it, is on its way up.
    await page.locator(".settings.after-show-overlay").waitFor();
    // Measured while the link is uncovered. The tap further down goes to bare coordinates, because
    // a tap on the locator would wait until the closing overlay is out of the way.
    const language = await page.getByRole("link", { name: "Language" }).boundingBox();
    await page.getByRole("link", { name: "Notifications" }).tap();
    await page.locator(".settings-notifications").getByRole("button", { name: /^Back/ }).tap();
    // A little inside the upper left corner of the link, at the place where it stood before the
    // overlay came.
    await page.touchscreen.tap(language!.x + 40, language!.y + 20);
    await expect(page.locator("#languageChooser")).toBeInViewport();
    await expect(page.locator(".settings-notifications")).toHaveCount(0);
  });

  test("of two quick taps in the bar below the second counts", async ({ page }) => {
    await page.goto("/");
    const bar = page.locator("#toolbar");
    await expect(bar.getByText("Colleagues")).toBeVisible();
    await makeTapsQuick(page);
    await bar.getByText("Colleagues").tap();
    // Enough that the page is there; it need not have come to rest, so the second tap can fall
    // into the change of pages.
    await expect(page.locator(".page.network")).toBeVisible();
    await bar.getByText("Community").tap();
    await expect(page.getByRole("heading", { name: "Community" })).toBeInViewport();
  });

  test("a double tap on the menu's button opens the menu, and nothing in it", async ({ page, platform }) => {
    await page.goto("/");
    await platform.appStarted();
    const box = await page.getByRole("button", { name: "Navigation" }).boundingBox();
    // The taps go to a point and not to an element, so the second one lands on whatever lies there
    // by then, which may be an entry of the menu.
    await doubleTap(page, (box?.x ?? 0) + 20, (box?.y ?? 0) + 20);
    await expect(page.locator("#sidebar.open")).toBeVisible();
    await expect(page.locator(".overlay")).toHaveCount(0);
  });

  test("a double tap on Back closes the post, and opens nothing", async ({ page }) => {
    await page.goto("/");
    await page.locator(".news-feed-post-title a").first().tap();
    const back = page.getByRole("dialog").getByRole("button", { name: /^Back/ });
    await expect(back).toBeInViewport();
    // `toBeInViewport` is content with the first visible edge. The pause lets the post come to
    // rest, or the box would be measured on the way.
    await page.waitForTimeout(400);
    const box = await back.boundingBox();
    await doubleTap(page, (box?.x ?? 0) + 20, (box?.y ?? 0) + 20);
    // The overlay may be gone for a moment and something else open after it. Only after this pause
    // does the count of zero speak for the second tap as well.
    await page.waitForTimeout(600);
    await expect(page.locator(".overlay")).toHaveCount(0);
    await expect(page.locator("#sidebar")).toBeHidden();
  });
});
