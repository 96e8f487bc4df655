/** The header bar of large screens and what hangs on it; on phones the user's menu and the launchpad. */
import { expect, test } from "./platform";

test.describe("on a desktop", () => {
  test.use({ viewport: { width: 1440, height: 900 } });

  // The sign-in comes first, so that the start page is already loaded as the employee.
  test.beforeEach(async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
  });

  test("the user's picture opens what belongs to the user", async ({ page }) => {
    const button = page.getByRole("button", { name: "Your profile and settings" });
    const settings = page.locator("#header").getByRole("link", { name: "Settings" });
    await button.click();
    await expect(settings).toBeVisible();
    // A click lands in the middle of an element by default, where it could hit a link of the page;
    // the corner avoids that.
    await page.locator("#content").click({ position: { x: 5, y: 5 } });
    await expect(settings).toBeHidden();

    await button.click();
    await settings.click();
    await expect(page).toHaveURL(/\/settings$/);
    await expect(settings).toBeHidden();

    // The third round opens the menu on the settings page and leaves it by the browser's history,
    // without a click on the page.
    await button.click();
    await expect(settings).toBeVisible();
    await page.goBack();
    await expect(settings).toBeHidden();
  });

  test("the launchpad finds, sorts and opens the company's tools", async ({ page, context, platform }) => {
    // The route is set on the context and not on the page, so that it also answers for the tab
    // that the tool opens in.
    await context.route(/zavik\.example/, (route) => route.fulfill({ body: "The tool" }));
    const icon = page.getByRole("button", { name: "Apps" });
    const titles = page.locator(".launchpad-app-title");
    await icon.click();
    await expect(titles.first()).toHaveText("Shift planner");

    await page.getByRole("button", { name: "Sort by" }).click();
    await page.getByLabel("Alphabetical").check();
    await expect(titles.first()).toHaveText("Energy meters");
    // These words are not part of the title "Lunch pre-order", so the search has to look at more
    // than titles. The list with one entry demands that no other tool is left.
    await page.getByPlaceholder("Search apps").fill("ready at noon");
    await expect(titles).toHaveText(["Lunch pre-order"]);

    // The wait for the new tab starts together with the click; started afterwards, it could miss
    // the tab. The click needs exactly one title, which the search has just ensured.
    const [tool] = await Promise.all([context.waitForEvent("page"), titles.click()]);
    await expect(tool).toHaveURL("https://lunch.zavik.example/");
    await expect(titles).toBeHidden();
    // The event may reach the log after the tab is open, hence the polling. The count is 12
    // although the search shows one tool, so it is not the number of matches.
    await expect
      .poll(async () => JSON.stringify(await platform.log({ path: "/tracking/event" })))
      .toMatch(/CLICK_LAUNCHPAD_APP.*"launchpadAppTitle":"Lunch pre-order".*"launchpadAppCount":12/);
  });

  test("the search field leads to the results", async ({ page }) => {
    const field = page.getByPlaceholder("Search Tarvolina...");
    await field.fill("bread & butter");
    await field.press("Enter");
    // The spaces become %20 and the ampersand %26, so the whole search stays one part of the path.
    await expect(page).toHaveURL(/\/search\/bread%20%26%20butter$/);
  });

  test("quick links are entries of the menu", async ({ page }) => {
    await page.locator(".quick-links").getByRole("link", { name: "In an emergency" }).click();
    await expect(page).toHaveTitle(/In an emergency/);
  });

  test("the keyboard jumps to the parts of the screen, and opens and closes what the bar offers", async ({
    page,
  }) => {
    const { keyboard } = page;
    const jump = (name: string) => page.getByRole("link", { name: `Jump to ${name}` });
    // The keys below go to whatever the page has at that moment, so the bar and the jump links
    // must be there first.
    await page.locator(".user-menu-btn").waitFor();
    await jump("content").waitFor();

    await keyboard.press("Tab");
    await expect(jump("content")).toBeFocused();
    // The view is checked and not the visibility, since Playwright also counts an element as
    // visible when it is moved off the screen.
    await expect(jump("settings")).toBeInViewport();
    await keyboard.press("Escape");
    await expect(jump("settings")).not.toBeInViewport();

    // Pressing a key on a locator focuses it first, so this works although Escape has just sent
    // the links out of view.
    await jump("navigation").press("Enter");
    await expect(page.locator("#sidebar").getByRole("link", { name: /^News/ })).toBeFocused();

    const apps = page.getByRole("button", { name: "Apps" });
    await apps.press("Enter");
    await expect(page.getByPlaceholder("Search apps")).toBeFocused();
    await keyboard.press("Escape");
    await expect(apps).toBeFocused();
    await expect(page.getByPlaceholder("Search apps")).toBeHidden();

    const user = page.getByRole("button", { name: "Your profile and settings" });
    await user.press("Space");
    const settings = page.locator("#header").getByRole("link", { name: "Settings" });
    await expect(settings).toBeVisible();
    // The focus goes back to the button and from there to what stands before it; leaving in that
    // direction must close the menu too.
    await user.press("Shift+Tab");
    await expect(settings).toBeHidden();

    // Browsers follow a native link on Enter but not on Space, so the page has to see to this key
    // itself.
    await jump("settings").press("Space");
    await expect(page).toHaveURL(/\/settings$/);
  });

  test("a long title gives way to the bar's controls, down to 720 pixels", async ({ page, platform }) => {
    const title = "Betriebliches Gesundheitsmanagement und Arbeitsschutz in allen Filialen";
    const folder = await platform.add("menu", {
      nodeType: "folder",
      config: { localization: { en_US: { title } } },
    });
    await page.goto(`/content/menu/${folder.id}`);
    const [heading, controls] = [page.getByRole("heading", { name: title }), page.locator("#menu")];
    await page.locator(".user-menu-btn").waitFor();
    // The same page is made narrower step by step. At 720, for example, the title's right edge may
    // reach the left edge of the controls at most, and the controls must end at 720 or before.
    for (const width of [1440, 1280, 1024, 720]) {
      await page.setViewportSize({ width, height: 900 });
      const [left, right] = await Promise.all([heading.boundingBox(), controls.boundingBox()]);
      expect(left!.x + left!.width).toBeLessThanOrEqual(right!.x);
      expect(right!.x + right!.width).toBeLessThanOrEqual(width);
    }
  });
});

test.describe("on a phone", () => {
  // Playwright refuses taps without hasTouch, so the tests below depend on it.
  test.use({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    userAgent: "Mozilla/5.0 (Linux; Android 15) AppleWebKit/537.36 Chrome/130.0 Mobile Safari/537.36",
  });

  test.beforeEach(async ({ page, platform }) => {
    await platform.signIn(page, "employee");
  });

  test("the user's menu opens from the header, and a tap beside it closes it", async ({ page }) => {
    await page.goto("/");
    const menu = page.locator("body > #menu");
    // The closed menu is in the document but not visible, so the wait is for its presence alone.
    await menu.waitFor({ state: "attached" });
    const open = () => page.getByRole("button", { name: "Menu", exact: true }).tap();
    await open();
    // A list demands exactly these four links in this order.
    await expect(menu.getByRole("link")).toHaveText([/Profile/, /Bookmarks/, /My groups/, /Settings/]);
    // The point has to lie beside the open menu on a screen of 390 by 844; a wider menu could
    // reach it and take the tap.
    await page.touchscreen.tap(60, 700);
    await expect(menu).toBeHidden();

    await open();
    await menu.getByRole("link", { name: "Settings" }).tap();
    await expect(page.getByRole("heading", { name: "Settings", level: 1 })).toBeVisible();
    await expect(menu).toBeHidden();
  });

  test("the launchpad is a page", async ({ page }) => {
    await page.goto("/launchpad/page");
    await expect(page.getByRole("heading", { name: "Apps" })).toBeVisible();
    // The same number that the desktop test expects in the tracked event, so a tool added to the
    // data changes both.
    await expect(page.locator(".launchpad-app")).toHaveCount(12);
    await expect(page.locator(".launchpad-page")).toBeInViewport();
  });
});
