/** Who likes a post: in a dialog of wide windows, on a page of phones. */
import { holdCode } from "./holdCode";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

for (const [form, options] of [
  ["a wide window", {}],
  ["a phone", iPhone],
] as const) {
  // `test.use` holds for the group around it, so the phone's settings do not reach the run in the
  // wide window.
  test.describe(`in ${form}`, () => {
    test.use(options);

    test("the people who like a post come page by page, and lead to their profiles", async ({
      page,
      platform,
    }) => {
      await platform.signIn(page, "employee");
      const { companyChannel } = platform.ids;
      const post = (await platform.state("posts")).find(({ channelID }) => channelID === companyChannel);
      const users = await platform.state("users");
      // With pages of 20, 45 people make two full pages and one of 5, so offsets 0, 20 and 40 are
      // expected.
      const likedBy = users.slice(0, 45).map(({ id }) => id);
      await platform.change("posts", post!.id, { likedBy });
      const secondPage = { path: "/api/posts/*/likes", query: { offset: "20" } };
      // Fails the second page once. The first 20 rows stay, and the Reload button asks for the
      // same offset again.
      const end = await platform.rule({ on: secondPage, status: 500, times: 1 });
      await page.goto("/");
      await page.locator(`[data-post-id="${post!.id}"] a.likes`).click();

      const rows = page.locator(".userList .user-list-item");
      await expect(rows).toHaveCount(20);
      // A page that fails leaves what is there.
      await rows.last().scrollIntoViewIfNeeded();
      await page.locator(".userList").getByRole("button", { name: "Reload" }).click();
      await end();
      // Scrolling to the last row makes the list load on, and that row is another one after each
      // page: 20, then 40, then 45. The short timeout hands control back to the loop, which
      // scrolls again.
      await expect(async () => {
        await rows.last().scrollIntoViewIfNeeded();
        await expect(rows).toHaveCount(45, { timeout: 500 });
      }).toPass();
      const calls = await platform.log({ path: "/api/posts/*/likes" });
      // The failed call has offset 20 as well and would appear as a second 20, so it is left out.
      const asked = calls.filter(({ status }) => status === 200).map(({ query }) => query);
      expect(asked.map((query) => Number(new URLSearchParams(query).get("offset")))).toEqual([0, 20, 40]);

      const name = (await rows.last().textContent())!.trim();
      await rows.last().click();
      await expect(page.locator(".page.profile").getByRole("heading", { name }).first()).toBeVisible();
    });
  });
}

for (const [what, file, button] of [
  ["the ways to share a post", "openShareDialog", ".action-share"],
  ["the people who like it", "UserListPage", "a.likes"],
] as const) {
  test(`pressed again before they are there, ${what} come once`, async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    // The code of the dialog is held back until `arrive()`, so both clicks fall into the time in
    // which nothing is there yet.
    const arrive = await holdCode(page, file);
    await page.goto("/");
    await page
      .locator("article", { has: page.locator("a.likes") })
      .first()
      .locator(button)
      .dblclick();
    arrive();
    await expect(page.getByRole("dialog")).toBeVisible();
    // A count of 1 is true as soon as the first dialog opens. The pause gives a second one time to
    // appear.
    await page.waitForTimeout(500);
    await expect(page.getByRole("dialog")).toHaveCount(1);
  });
}

test("what arrives late does not open over the page to which one has gone meanwhile", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "employee");
  const arrive = await holdCode(page, "openShareDialog");
  await page.goto("/");
  await page.locator("article .action-share").first().click();
  await page.getByRole("link", { name: "Colleagues", exact: true }).click();
  await expect(page).toHaveTitle(/Colleagues/);
  arrive();
  // No dialog is there at first anyway, so the count of 0 means something only after the released
  // code has had time to run.
  await page.waitForTimeout(500);
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("editors see how many people a post has reached, and who they are", async ({ page, platform }) => {
  await platform.signIn(page, "editor");
  const posts = await platform.state("posts");
  const { id } = posts.find(({ channelID }) => channelID === platform.ids.companyChannel)!;
  await platform.change("posts", id, {
    likedBy: (await platform.state("users")).slice(0, 5).map((user) => user.id),
  });
  await page.goto(`/content/news/article/${id}`);
  // Without `times` the failure lasts until `end()`, so the error is certain to show first, and
  // Reload succeeds only after the rule is gone.
  const end = await platform.rule({ on: { path: "/api/branch/analytics/posts/stats" }, status: 500 });
  await page.getByRole("button", { name: "Statistics" }).click();
  const dialog = page.getByRole("dialog", { name: "Statistics" });
  await expect(dialog.getByText("An error occurred while loading the statistics")).toBeVisible();
  await end();
  await dialog.getByRole("button", { name: "Reload" }).click();
  await expect(dialog.getByRole("listitem").filter({ hasText: "Likes 5" })).toBeVisible();
  await dialog.getByRole("button", { name: "Show all users who liked this" }).click();
  await expect(page.locator(".userList .user-list-item")).toHaveCount(5);
});
