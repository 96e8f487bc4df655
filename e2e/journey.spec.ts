/** The first visit: sign in, find the news, read a post, like it, say something, and find it all again. */
import type { Page } from "@playwright/test";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

const cards = (page: Page) => page.locator(".news-feed article.news-feed-post");

for (const [form, options] of [
  ["a desk", { viewport: { width: 1440, height: 900 } }],
  ["a phone", iPhone],
] as const) {
  test.describe(`on ${form}`, () => {
    test.use(options);

    test("a person signs in, reads the news and takes part", async ({ page, platform }) => {
      await page.goto("/");
      await page.getByLabel("Email address").fill("employee@demo.example");
      await page.getByLabel("Password", { exact: true }).fill("demo");
      await page.getByRole("button", { name: "Sign in" }).click();

      // Takes the second card. Its title is read before the click, as it is needed afterwards to
      // find the right post page.
      const card = cards(page).nth(1);
      const title = (await card.locator(".news-feed-post-title").textContent()) ?? "";
      await card.locator(".news-feed-post-title a").click();
      const post = page.locator(".feed-post-page").filter({ hasText: title });
      const like = post.locator(".action-like").first();
      // The demo's post may be liked already, so the test expects the opposite of what it finds
      // and not a fixed state.
      const wasLiked = (await like.getAttribute("aria-checked")) === "true";
      await like.click();
      await expect(like).toHaveAttribute("aria-checked", String(!wasLiked));

      await post
        .getByRole("textbox", { name: /comment/ })
        .first()
        .fill("That made my day.");
      await post.locator(".comments-section > form .save-comment").first().click();
      await expect(post.locator(".comment").filter({ hasText: "made my day" })).toBeVisible();

      // The address of the request tells which post it was. "/api/articles/7/comments" splits at
      // the slashes into "", "api", "articles", "7" and "comments", so index 3 is the id.
      const [created] = await platform.log({ method: "POST", path: "/api/articles/*/comments", count: 1 });
      // Opens the post afresh, so that comment and like have to come from the server and not from
      // what the page remembered.
      await page.goto(`/content/news/post/${created?.path.split("/")[3]}`);
      await expect(post.locator(".comment").filter({ hasText: "made my day" })).toBeVisible();
      await expect(like).toHaveAttribute("aria-checked", String(!wasLiked));
    });
  });
}
