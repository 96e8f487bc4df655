/** Colleagues and hashtags in a comment, in a wide window and on a phone. */
import { devices } from "@playwright/test";
import { expect, test } from "./platform";

const { defaultBrowserType: _, ...phone } = devices["Pixel 7"];

for (const [form, options] of [
  ["a wide window", {}],
  ["a phone", phone],
] as const) {
  test.describe(`in ${form}`, () => {
    test.use(options);

    test("“@” finds colleagues, “#” the tags of others, and what was typed before stays", async ({
      page,
      platform,
    }) => {
      await platform.flags("legendary_mentions_poc", "hashtags");
      await platform.signIn(page, "employee");
      const [existing] = await platform.state("comments");
      await page.goto(`/content/news/post/${existing?.rootID}`);
      const form = page.locator(".comments-section > form").first();
      await form.getByRole("textbox", { name: /comment/ }).click();
      await page.keyboard.type("Dear ");
      await expect(form.locator("iframe")).toBeVisible();
      await page.keyboard.type("@anna");
      await expect(form.getByRole("option", { name: /Anna Kowalczyk/ })).toBeVisible();
      await page.keyboard.press("Enter");
      await expect(form.getByRole("listbox")).toHaveCount(0);
      await page.keyboard.type("help the #pla");
      await expect(page.getByRole("menuitem", { name: "#plants" })).toBeVisible();
      await page.keyboard.press("Enter");
      await page.keyboard.type("please!");
      await form.getByRole("button", { name: "Send" }).click();

      const sent = page
        .locator(".comment")
        .filter({ hasText: "Dear @Anna Kowalczyk help the #plants please!" });
      await expect(sent.getByRole("link", { name: "#plants" })).toBeVisible();
      await expect(form.getByRole("textbox", { name: /comment/ })).toHaveValue("");
    });
  });
}

test("the last words are there after a reload", async ({ page, platform }) => {
  await platform.flags("legendary_mentions_poc");
  await platform.signIn(page, "employee");
  const [existing] = await platform.state("comments");
  await page.goto(`/content/news/post/${existing?.rootID}`);
  const form = page.locator(".comments-section > form").first();
  await form.getByRole("textbox", { name: /comment/ }).click();
  await expect(form.locator("iframe")).toBeVisible();
  await page.keyboard.type("Wait, I have an idea");
  await page.reload();
  await expect(form.frameLocator("iframe").getByText("Wait, I have an idea")).toBeVisible();
});
