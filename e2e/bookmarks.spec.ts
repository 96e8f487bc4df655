/** What readers keep: the list of it, and a bookmark that goes elsewhere. */
import { iPhone } from "./phones";
import { expect, test } from "./platform";
import { makeTapsQuick } from "./touch";

// `as const` keeps the two names as literal types, so a comparison with a misspelt `form` does not
// compile.
for (const [form, options] of [
  ["a wide window", {}],
  ["a phone", iPhone],
] as const) {
  test.describe(`in ${form}`, () => {
    test.use(options);

    test("a post that is no longer kept leaves the list", async ({ page, platform }) => {
      await platform.signIn(page, "employee");
      await page.goto("/bookmarks");
      const kept = page.locator(".bookmarks article");
      // Relies on the five bookmarks that the demo employee starts with; one less is expected at
      // the end.
      await expect(kept).toHaveCount(5);
      if (form === "a phone") await expect(page.locator(".bookmarks.after-show-overlay")).toBeVisible();
      // Read now, because `kept.nth(1)` is looked up anew at each use and means another post once
      // this one has left the list.
      const title = (await kept.nth(1).getByRole("heading").textContent())!;
      await kept.nth(1).getByRole("heading").getByRole("link").click();
      await page.locator(".feed-post-detail").getByRole("switch", { name: "Bookmark" }).click();
      // Goes back after the platform has logged the removal, so that the list cannot be fetched
      // again before it.
      await platform.log({ method: "DELETE", path: "/api/posts/*/bookmark", count: 1 });
      if (form === "a phone") await page.getByRole("button", { name: "Back" }).click();
      else await page.goBack();
      await expect(kept).toHaveCount(4);
      await expect(page.locator(".bookmarks").getByText(title)).toHaveCount(0);
    });
  });
}

test.describe("on a phone", () => {
  test.use(iPhone);

  test("two quick taps on different posts open one of them, and nothing in it", async ({
    page,
    platform,
  }) => {
    await platform.signIn(page, "employee");
    await page.goto("/bookmarks");
    await expect(page.locator(".bookmarks.after-show-overlay")).toBeVisible();
    const posts = page.locator(".bookmarks article");
    // The places of the first and the fourth post, measured while the list is in view. Later the
    // overlay covers them.
    const places = await Promise.all([0, 3].map((index) => posts.nth(index).boundingBox()));
    // Once it is known, a post opens at once.
    await posts.first().getByRole("heading").getByRole("link").click();
    const opened = page.locator(".feed-post-detail");
    await expect(opened).toBeVisible();
    await page.getByRole("button", { name: "Back" }).click();
    await expect(opened).toHaveCount(0);
    // Taps a point of the screen, whatever lies there by then; a locator would wait until its
    // element could be reached. A box at x 0, y 100, 390 wide and 200 high is tapped at 310, 200.
    // `index` counts in `places`, so `tap(1)` aims at the fourth post.
    const tap = (index: number) => {
      const { x = 0, y = 0, width = 0, height = 0 } = places[index] ?? {};
      return page.touchscreen.tap(x + width - 80, y + height / 2);
    };
    await makeTapsQuick(page);
    await tap(0);
    await expect(opened).toBeAttached();
    // Comes as soon as the first post is in the document, while it may still be on its way in. The
    // tap must neither open the other post nor a picture in this one, hence the look for `.pswp`,
    // the element of PhotoSwipe.
    await tap(1);
    await expect(page.locator(".after-show-overlay .feed-post-detail")).toBeVisible();
    await expect(page.locator(".pswp")).toHaveCount(0);
  });
});

test("whoever comes back to a long list finds the same place", async ({ page, platform }) => {
  const bookmarkIDs = (await platform.state("posts")).slice(0, 40).map(({ id }) => id);
  await platform.change("users", platform.ids.employee!, { bookmarkIDs });
  await platform.signIn(page, "employee");
  await page.goto("/bookmarks");
  const kept = page.locator(".bookmarks article");
  // The list comes in portions: 25 at first, and the other 15 when its end comes into view.
  await expect(kept).toHaveCount(25);
  await kept.last().scrollIntoViewIfNeeded();
  await expect(kept).toHaveCount(40);
  // Index 30 lies beyond the first 25, so the way back has to restore the second portion as well
  // as the scroll position.
  const title = kept.nth(30).getByRole("heading").getByRole("link");
  await title.scrollIntoViewIfNeeded();
  // Whole pixels, as fractions may differ between two layouts. The comparison after the way back
  // is polled, since the list needs a moment to settle.
  const place = async () => Math.round((await title.boundingBox())?.y ?? 0);
  const before = await place();
  await title.click();
  await expect(page.locator(".feed-post-detail")).toBeVisible();
  await page.goBack();
  await expect.poll(place).toBe(before);
});

test("whoever keeps nothing learns how to, also when the server sends no list", async ({
  page,
  platform,
}) => {
  await platform.change("users", platform.ids.employee!, { bookmarkIDs: [] });
  // The user has an empty list already; this makes the answer carry `null` in its place, which the
  // page must treat the same.
  await platform.rule({ on: { path: "/api/bookmarks" }, patch: { data: null } });
  await platform.signIn(page, "employee");
  await page.goto("/bookmarks");
  await expect(page.getByText("Press the star below a post")).toBeVisible();
});
