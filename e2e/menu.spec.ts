/** The ways through the menu: sidebar and folders on a desktop; drawer, toolbar and folders on a phone. */
import type { Locator, Page } from "@playwright/test";
import { expect, test } from "./platform";
import { touch } from "./touch";

/**
 * A string name ignores case and matches parts, so "News" would find "Company news", too. The
 * anchored patterns keep the two apart, and leave room for more text behind the name.
 */
const entry = (page: Page, name: string | RegExp) => page.locator("#sidebar").getByRole("link", { name });

test.describe("on a desktop", () => {
  test.use({ viewport: { width: 1440, height: 900 } });

  test.beforeEach(async ({ page, platform }) => {
    await platform.signIn(page, "employee");
  });

  test("the sidebar leads to a place, and shows which one it is", async ({ page }) => {
    await page.goto("/");
    const news = entry(page, /^News/);
    const channel = entry(page, /^Company news/);
    await expect(news).toHaveAttribute("aria-current", "page");
    await expect(channel).toBeVisible();

    await entry(page, "Working here").click();
    await expect(page).toHaveTitle(/Working here/);
    await expect(entry(page, "Working here")).toHaveAttribute("aria-current", "page");
    // Without a value, this asks that the attribute be absent altogether.
    await expect(news).not.toHaveAttribute("aria-current");
    await expect(channel).toBeHidden();

    await page.locator(".menuPage").getByRole("link", { name: "Learning" }).click();
    await expect(page.getByRole("link", { name: "Zavik Academy" })).toBeVisible();

    // Going back once closes "Learning", and going back again leads to the start page, where the
    // channels must unfold once more.
    await page.goBack();
    await expect(page).toHaveTitle(/Working here/);
    await page.goBack();
    await expect(news).toHaveAttribute("aria-current", "page");
    await expect(channel).toBeVisible();
  });

  test("a post that is still on its way belongs to its channel, too", async ({ page, platform }) => {
    await page.goto("/");
    const channel = entry(page, /^Company news/);
    await expect(channel).toBeVisible();
    const { id } = await platform.add("posts", {
      channelID: platform.ids.companyChannel,
      contents: { en_US: { title: "Found by search" } },
    });
    // The answer for the post is held until arrive() is called. In between, the page knows only
    // the address, and the channels must stay unfolded all the same.
    const arrive = await platform.rule({ on: { path: "/api/posts/*" }, hold: true });
    // The code is passed as a string because NavigationMgr exists only in the page, where
    // TypeScript does not know it.
    const open = (post: string) => page.evaluate(`NavigationMgr.goTo("/content/news/article/${post}")`);
    await open(id);
    await expect(page.locator(".feed-post-page")).toBeVisible();
    await expect(channel).toBeVisible();
    await arrive();
    await expect(channel).toHaveAttribute("aria-current", "page");
    // One that is gone belongs nowhere.
    await open("0".repeat(24));
    // The error is awaited first, so that the check of the mark looks at the final state and not
    // at one on the way to it.
    await expect(page.getByText("An error occurred while loading the page")).toBeVisible();
    await expect(channel).not.toHaveAttribute("aria-current");
  });

  test("a double click opens one place, although the channels above it fold up", async ({ page }) => {
    await page.goto("/");
    await expect(entry(page, /^Company news/)).toBeVisible();
    // The first click folds up the channels, which moves the entries below them under the resting
    // pointer. The second click then hits another entry, and must not open it. The delay gives the
    // first click time to take effect.
    await entry(page, "Our company").dblclick({ delay: 60 });
    await expect(entry(page, /^Company news/)).toBeHidden();
    await expect(page).toHaveTitle(/Our company/);
  });

  test("a change of the menu leaves the sidebar in sight", async ({ page, platform }) => {
    await page.goto("/");
    await expect(entry(page, /^Company news/)).toBeVisible();
    // The slow answer keeps the list of channels in its loading state long enough to be seen.
    await platform.rule({ on: { path: "/api/menu/*/dashboard" }, delay: 2000 });
    await platform.add("menu", {
      nodeType: "folder",
      restrictedPluginID: "news",
      config: { localization: { en_US: { title: "Canteen" } } },
    });
    await page.evaluate("yq.authMgr.refreshMenu()");
    await expect(page.locator("#sidebar .channel-list.loading")).toBeAttached();
    // isVisible answers at once. An assertion that retries would also pass if the sidebar vanished
    // and came back.
    expect(await entry(page, /^Services/).isVisible()).toBe(true);
  });

  test("what a start could not load comes with the next menu", async ({ page, platform }) => {
    const paths = ["/api/menu/*/dashboard", "/api/menu/quicklinks", "/api/launchpad/apps"];
    // Each rule gives back a function that lifts it. All three must be in place before the page
    // loads.
    const rules = await Promise.all(paths.map((path) => platform.rule({ on: { path }, status: 502 })));
    await page.goto("/");
    await page.getByRole("button", { name: "Apps" }).click();
    // The menu itself has to be there first. Otherwise the count of zero would hold simply because
    // nothing had been drawn yet.
    await expect(entry(page, "Services")).toBeVisible();
    const parts = ["#sidebar .channel-list a", ".quick-links a", ".launchpad-app-title"];
    // join() puts commas between the selectors, which makes one list in CSS: a match for one of
    // the three would fail the check.
    await expect(page.locator(parts.join())).toHaveCount(0);
    for (const recover of rules) await recover();
    await page.evaluate("yq.authMgr.refreshMenu()");
    for (const part of parts) await expect(page.locator(part).first()).toBeVisible();
  });

  test("the keyboard is enough", async ({ page }) => {
    await page.goto("/");
    await entry(page, /^News/).focus();
    // The number of stops before "Services" is left open, up to twenty. If it is never reached,
    // Enter opens something else or nothing, and the title check fails.
    for (let step = 0; step < 20; step++) {
      await page.keyboard.press("Tab");
      if (await entry(page, "Services").evaluate((link) => link === document.activeElement)) break;
    }
    await page.keyboard.press("Enter");
    await expect(page).toHaveTitle(/Services/);
  });

  test("what was looked at is no longer unread, and then all is quiet", async ({ page, platform }) => {
    // The test starts away from the news, so that they are still unread when the badge is read.
    await page.goto("/settings");
    const badge = entry(page, /^News/).locator(".unread-count");
    await expect(badge).toHaveAttribute("label", /\d/);
    await entry(page, /^News/).click();
    await expect(badge).toBeHidden();
    // Only the visited place loses its badge; the one beside it must keep its own.
    await expect(entry(page, /^Community/).locator(".unread-count")).toBeVisible();

    await page.waitForTimeout(1500);
    // Records up to this number belong to the visit. After it, 2.5 seconds must pass without a
    // request for the menu.
    const since = (await platform.log()).at(-1)?.no;
    await page.waitForTimeout(2500);
    expect(await platform.log({ path: "/api/menu", since })).toEqual([]);
  });

  test("a long menu scrolls by itself", async ({ page, platform }) => {
    for (let number = 1; number <= 30; number++) {
      const title = `Betriebsvereinbarungen und Arbeitszeitregelungen ${number}`;
      await platform.add("menu", { nodeType: "folder", config: { localization: { en_US: { title } } } });
    }
    await page.goto("/");
    await entry(page, "Services").click();
    await expect(page).toHaveTitle(/Services/);
    // The wheel scrolls what lies under the pointer, so the pointer has to be over the sidebar.
    await entry(page, "Services").hover();
    await page.mouse.wheel(0, 5000);
    await expect(entry(page, /regelungen 30$/)).toBeInViewport();
    // The distance is far more than the list needs. What is left over at its end must not scroll
    // the page behind it.
    expect(await page.evaluate(() => window.scrollY)).toBe(0);
  });

  test("a folder that cannot be loaded can be tried again", async ({ page, platform }) => {
    await page.goto("/settings");
    // News of unread things, too, would load it again.
    await expect(page.locator(".notification-bell")).toHaveText(/3$/);
    const recover = await platform.rule({ on: { method: "GET", path: "/api/menu/*" }, status: 500 });
    await entry(page, "Services").click();
    const failure = page.locator(".menuPage .blank-slate");
    await expect(failure).toContainText("An error occurred while loading this menu");
    // The rule is lifted before the button is pressed, so the second attempt gets a real answer.
    await recover();
    await failure.getByRole("button").click();
    await expect(page.getByRole("link", { name: "Travelling for Zavik" })).toBeVisible();
  });
});

test.describe("on a phone", () => {
  // tap() throws without hasTouch, and isMobile makes the page's own viewport settings count.
  test.use({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    userAgent: "Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148",
  });

  test.beforeEach(async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
    // On a phone the sidebar is in the document but hidden, so waiting for it to be visible would
    // never end.
    await page.locator("#sidebar").waitFor({ state: "attached" });
    await expectAt(page, "News");
  });

  test("the page gives way to the menu, and comes back with the chosen place", async ({ page }) => {
    const sidebar = page.locator("#sidebar");
    await expect(sidebar).toBeHidden();
    await page.getByRole("button", { name: "Navigation" }).tap();
    await expect(sidebar).toHaveClass(/open/);
    await expect(sidebar.getByText("Lena Hofer")).toBeInViewport();
    await expect(sidebar.getByPlaceholder("Search Tarvolina...")).toBeInViewport();

    await entry(page, "Services").tap();
    await expect(page.getByRole("heading", { name: "Services" })).toBeInViewport();
    await expect(sidebar).toBeHidden();
    expect(await offsetOf(page)).toBe(0);
  });

  test("the menu follows the finger", async ({ page }) => {
    const finger = await touch(page);
    await finger.press(350, 600);
    await finger.moveTo(200);
    // The page moves exactly as far as the finger: from 350 to 200 is -150.
    expect(await offsetOf(page)).toBe(-150);
    await finger.moveTo(150);
    await finger.release();
    await expect(page.locator("#sidebar")).toHaveClass(/open/);
    // At release the finger had come only 200 pixels, from 350 to 150. The page goes on by itself
    // to the full -320.
    expect(await offsetOf(page)).toBe(-320);

    // With the page at -320 in a window 390 wide, its last 70 pixels remain in sight on the left.
    // A tap at 30 hits them and closes the menu.
    await page.touchscreen.tap(30, 600);
    await expect(page.locator("#sidebar")).toBeHidden();

    // Up and down is scrolling, not opening.
    await finger.press(350, 600);
    // The first move goes 10 pixels sideways and 300 up, which settles the gesture as scrolling.
    // The 140 pixels sideways that follow must no longer open the menu.
    await finger.moveTo(340, 300);
    await finger.moveTo(200, 290);
    await finger.release();
    expect(await offsetOf(page)).toBe(0);
  });

  test("the toolbar leads to the tenant's choice, and folders open one above the other", async ({ page }) => {
    const toolbar = page.locator("#toolbar");
    const titles = ["News", "Community", "Working here", "Colleagues", "Chat"];
    // An array asks for exactly these titles, in this order and with no others.
    await expect(toolbar.locator(".toolbar-item-title")).toHaveText(titles);
    await toolbar.getByText("Working here").tap();
    await expectAt(page, "Working here");
    await page.getByRole("link", { name: "Learning" }).tap();
    const nested = page.getByRole("dialog", { name: "Learning" });
    await expect(nested.getByRole("link", { name: "Zavik Academy" })).toBeInViewport();
    await nested.getByRole("button", { name: "Back" }).tap();
    // Closing the upper folder must uncover the lower one, with the toolbar still marking the same
    // place.
    await expect(nested).toBeHidden();
    await expectAt(page, "Working here");
  });

  test("a folder is there at once as far as it is known", async ({ page, platform }) => {
    await page.locator("#toolbar").getByText("Working here").tap();
    const learning = page.getByRole("link", { name: "Learning" });
    await expect(learning).toBeVisible();
    // While the answer is held, the folder can show only what the page already knows, such as its
    // title. The entries come after recover().
    const recover = await platform.rule({ on: { method: "GET", path: "/api/menu/*" }, hold: true });
    await learning.tap();
    const nested = page.getByRole("dialog", { name: "Learning" });
    await expect(nested.getByRole("heading", { name: "Learning" })).toBeInViewport();
    await recover();
    await expect(nested.getByRole("link", { name: "Zavik Academy" })).toBeInViewport();
    await nested.getByRole("button", { name: "Back" }).tap();
    await expect(nested).toBeHidden();

    // This time the folder has been loaded before. The failure is reported, but the entries known
    // from then must stay in view.
    await platform.rule({ on: { method: "GET", path: "/api/menu/*" }, status: 500 });
    await learning.tap();
    await expect(page.getByText("Something went wrong")).toBeVisible();
    await expect(nested.getByRole("link", { name: "Zavik Academy" })).toBeInViewport();
  });

  test("a long press shows the channels of a news page without opening it", async ({ page }) => {
    // The test begins away from the news, where their channels are folded up, so that only the
    // long press can bring them out.
    await page.locator("#toolbar").getByText("Working here").tap();
    await expect(page.getByRole("link", { name: "Benefits" })).toBeVisible();
    await page.getByRole("button", { name: "Navigation" }).tap();
    await expect(page.locator("#sidebar")).toHaveClass(/open/);
    const channel = entry(page, /^Company news/);
    await expect(channel).toBeHidden();

    const finger = await touch(page);
    await finger.press(...(await centreOf(entry(page, /^News/))));
    // The finger stays down until the channels show, however long the press has to last. Letting
    // go must then not count as a tap, so the place is still the same.
    await expect(channel).toBeVisible();
    await finger.release();
    await expectAt(page, "Working here");
  });
});

/** The toolbar marks the place. */
function expectAt(page: Page, title: string): Promise<void> {
  // The assertion accepts a single match only, so it fails if two items are marked. Callers have
  // to await the promise.
  return expect(page.locator("#toolbar [aria-current] .toolbar-item-title")).toHaveText(title);
}

/** How far the page has been moved aside. */
function offsetOf(page: Page): Promise<number> {
  // Negative means moved to the left. The value is read once and not retried, so callers first
  // wait for the state they expect.
  return page.locator("#wrapper").evaluate((wrapper) => wrapper.getBoundingClientRect().left);
}

async function centreOf(target: Locator): Promise<[x: number, y: number]> {
  // The box is null for an element that is not visible. Its numbers count from the corner of the
  // window, as the touch positions do.
  const box = await target.boundingBox();
  if (!box) throw new Error("The element is not on screen.");
  return [box.x + box.width / 2, box.y + box.height / 2];
}
