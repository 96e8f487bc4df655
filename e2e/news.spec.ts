/** Reading the news: the feeds of a news page, a post and the way back, in a wide window and on a phone. */
import { devices, type Locator, type Page } from "@playwright/test";
import { expect, test } from "./platform";

const { defaultBrowserType: _, ...phone } = devices["iPhone 13"];

const cards = (page: Page) => page.locator(".news-feed article");
const detail = (page: Page) => page.locator(".feed-post-detail");

/** How far below the top of the screen something stands. */
const place = async (locator: Locator) => Math.round((await locator.boundingBox())?.y ?? Number.NaN);

for (const [form, options] of [
  ["a wide window", {}],
  ["a phone", phone],
] as const) {
  test.describe(`in ${form}`, () => {
    test.use(options);
    const isPhone = form === "a phone";
    const goBack = async (page: Page) => {
      if (isPhone) await page.getByRole("button", { name: "Back" }).click();
      else await page.goBack();
    };

    test.beforeEach(async ({ page, platform }) => {
      await platform.signIn(page, "employee");
    });

    test("a post opens without waiting, and the way back leads to the same place", async ({
      page,
      platform,
    }) => {
      await page.goto("/");
      const title = page.locator(".news-feed-post-title a").nth(5);
      await title.evaluate((element) => element.scrollIntoView({ block: "center" }));
      await expect(title).toBeInViewport();
      const before = await place(title);
      const text = (await title.textContent()) ?? "";

      const end = await platform.rule({ on: { path: "/api/posts/*" }, hold: true });
      await title.click();
      await expect(detail(page).getByRole("heading", { name: text })).toBeInViewport();
      await end();
      await goBack(page);
      await expect(detail(page)).toHaveCount(0);
      await expect.poll(() => place(title)).toBe(before);
    });

    test("the chosen feed is shown again after a reload", async ({ page }) => {
      await page.goto("/");
      const role = isPhone ? "radio" : "switch";
      const recent = page.getByRole(role, { name: "Recent News" });
      await expect(page.locator(".news-feed-channel").first()).toBeVisible();
      await recent.click();
      await expect(page.locator(".news-feed-channel")).toHaveCount(0);
      await expect(cards(page).first()).toBeVisible();
      await page.reload();
      await expect(recent).toBeChecked();
      await expect(cards(page).first()).toBeVisible();
    });

    test("a link to a post opens it, and the news are behind it", async ({ page, platform }) => {
      const [post] = await platform.state("posts");
      await page.goto(`/content/news/post/${post?.id}`);
      await expect(detail(page)).toBeVisible();
      if (isPhone) await goBack(page);
      else await page.getByRole("link", { name: /^News/ }).first().click();
      await expect(cards(page).first()).toBeVisible();
    });

    test("news that cannot be loaded say so, and come with the next try", async ({ page, platform }) => {
      const end = await platform.rule({ on: { path: "/api/menu/*/dashboard" }, status: 500 });
      await page.goto("/");
      await expect(page.getByText("An error occurred while loading the content")).toBeVisible();
      await end();
      await page.getByRole("button", { name: "Reload" }).click();
      await expect(cards(page).first()).toBeVisible();
    });

    test("a post that is gone says so, and can be left", async ({ page }) => {
      await page.goto(`/content/news/post/${"0".repeat(24)}`);
      await expect(page.getByText("An error occurred while loading the page")).toBeVisible();
      if (isPhone) await goBack(page);
      else await page.getByRole("link", { name: /^News/ }).first().click();
      await expect(cards(page).first()).toBeVisible();
    });

    test("a failed refresh after a pause leaves the post as it is", async ({ page, platform }) => {
      const [post] = await platform.state("posts");
      await page.goto(`/content/news/post/${post?.id}`);
      await expect(detail(page)).toBeVisible();
      await platform.rule({ on: { path: "/api/posts/*" }, status: 500 });
      await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
      await platform.log({ path: "/api/posts/*", count: 2 });
      await expect(page.getByText("An error occurred")).toHaveCount(0);
      await expect(detail(page)).toBeVisible();
    });
  });
}

test("further posts come while the reader scrolls", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  await page.getByRole("switch", { name: "Recent News" }).click();
  await expect(cards(page)).toHaveCount(15);
  await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight));
  await expect(cards(page).nth(15)).toBeAttached();
});
