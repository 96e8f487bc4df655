/** Writing posts and pages, in a wide window and on a phone. */
import { devices, type Page } from "@playwright/test";
import { expect, test } from "./platform";

const { defaultBrowserType: _, ...phone } = devices["Pixel 7"];

const textArea = (page: Page) => page.frameLocator(".editor-form iframe").locator("body");

for (const [form, options] of [
  ["a wide window", {}],
  ["a phone", phone],
] as const) {
  test.describe(`in ${form}`, () => {
    test.use(options);

    test("a post is written and published, and stands in the feed", async ({ page, platform }) => {
      await platform.signIn(page, "editor");
      await page.goto(`/content/news/${platform.ids.newsPage}`);
      await page.getByRole("button", { name: /New post/ }).click();
      await page.getByRole("dialog").getByText("Company news").click();
      await page.getByRole("textbox", { name: "Title" }).fill("The canteen opens at 7");
      await textArea(page).click();
      await page.keyboard.type("Breakfast for everybody.");
      await page.getByRole("button", { name: "Publish" }).click();
      await page.getByRole("button", { name: "Continue" }).click();
      await expect(page.getByText("Published", { exact: true })).toBeVisible();
      await expect(page.getByRole("textbox", { name: "Title" })).toHaveCount(0);
      await expect(page.getByRole("heading", { name: "The canteen opens at 7" }).first()).toBeVisible();
      const post = (await platform.state("posts")).at(-1);
      expect(post?.contents).toEqual({
        en_US: { title: "The canteen opens at 7", content: "<p>Breakfast for everybody.</p>" },
      });
    });
  });
}
