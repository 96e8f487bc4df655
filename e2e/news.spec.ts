/** Reading the news: the feeds of a news page, a post and the way back, in a wide window and on a phone. */
import type { Locator, Page } from "@playwright/test";
import { iPhone, newsLayouts } from "./phones";
import { type DemoPlatform, expect, test } from "./platform";
import { doubleTap, touch } from "./touch";

const cards = (page: Page) => page.locator(".news-feed article");
const detail = (page: Page) => page.locator(".feed-post-detail");

/**
 * Only the event is sent; `visibilityState` still says `visible`, which is just what a page finds
 * when it comes back to the front.
 */
const comeBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));

/** An article that can be commented on. */
async function aPost(platform: DemoPlatform): Promise<{ id: string }> {
  const posts = await platform.state("posts");
  const post = posts.find(({ channelID }) => channelID === platform.ids.companyChannel);
  // Says plainly what the demo lacks, where an undefined post would fail later in an address or a
  // locator.
  if (!post) throw new Error("The demo has no company news");
  return post;
}

/** What was reported about posts that were opened. */
async function visits(platform: DemoPlatform): Promise<string[]> {
  const events = await platform.log({ path: "/tracking/event" });
  // The body is searched as text without spaces, so callers can look for a pair such as
  // `"source":"archive"` wherever it stands in the body.
  return events.map(({ body }) => JSON.stringify(body)).filter((body) => body.includes("SHOW_ARTICLE"));
}

/** How far below the top of the screen something stands. */
const place = async (locator: Locator) => Math.round((await locator.boundingBox())?.y ?? Number.NaN);

// Each test in here runs once for every layout. The name of a layout is more than a title: the
// code below compares it and looks for “older” in it, so renaming one changes how its tests run.
for (const [form, options] of newsLayouts) {
  test.describe(`in ${form}`, () => {
    test.use(options);
    const isPhone = form !== "a wide window";
    // On a phone the app's own button is tried, in a wide window the browser's history. The latter
    // needs a page of the app before the current one, so tests that start on a post do not use it
    // there.
    const goBack = async (page: Page) => {
      if (isPhone) await page.getByRole("button", { name: "Back" }).click();
      else await page.goBack();
    };

    test.beforeEach(async ({ page, platform }) => {
      // Set before signing in and loading, so that the first page already runs with it.
      if (form.includes("older")) await platform.flags("-legendary_client_pages_rework");
      await platform.signIn(page, "employee");
    });

    test("a post opens without waiting, and the way back leads to the same place", async ({
      page,
      platform,
    }) => {
      await page.goto("/");
      // Counted from zero, so this is the sixth title: far enough down that the feed usually has
      // to be scrolled, and a return to the top would be noticed.
      const title = page.locator(".news-feed-post-title a").nth(5);
      await title.evaluate((element) => element.scrollIntoView({ block: "center" }));
      await expect(title).toBeInViewport();
      // Whole pixels, as small fractions may differ after the way back. Taken only when the title
      // is in view, since an element without a box would give NaN.
      const before = await place(title);
      const text = (await title.textContent()) ?? "";

      // The post's own request gets no answer until `end` is called. If the heading shows all the
      // same, it came from what the feed had already loaded.
      const end = await platform.rule({ on: { path: "/api/posts/*" }, hold: true });
      await title.click();
      await expect(detail(page).getByRole("heading", { name: text })).toBeInViewport();
      await end();
      await goBack(page);
      await expect(detail(page)).toHaveCount(0);
      // Polled, as the list may reach its old place a little after the post is gone.
      await expect.poll(() => place(title)).toBe(before);
    });

    test("the chosen feed is shown again after a reload", async ({ page }) => {
      await page.goto("/");
      const role = isPhone ? "radio" : "switch";
      const recent = page.getByRole(role, { name: "Recent News" });
      // The channels must be seen first. Otherwise their absence after the click could be that of
      // a page which has not loaded yet.
      await expect(page.locator(".news-feed-channel").first()).toBeVisible();
      await recent.click();
      await expect(page.locator(".news-feed-channel")).toHaveCount(0);
      await expect(cards(page).first()).toBeVisible();
      await page.reload();
      await expect(recent).toBeChecked();
      await expect(cards(page).first()).toBeVisible();
    });

    test("a link to a post opens it, and the news are behind it", async ({ page, platform }) => {
      const post = await aPost(platform);
      await page.goto(`/content/news/post/${post.id}`);
      await expect(detail(page)).toBeVisible();
      // The post was the first page to be loaded, so a step back in a wide window would leave the
      // app. There the menu is the way to the news.
      if (isPhone) await goBack(page);
      else await page.getByRole("link", { name: /^News/ }).first().click();
      await expect(cards(page).first()).toBeVisible();
    });

    test("news that cannot be loaded say so, and come with the next try", async ({ page, platform }) => {
      // Made before the page is loaded, so that the very first request fails. It stays in force
      // until `end`, and only then can “Reload” succeed.
      const end = await platform.rule({ on: { path: "/api/menu/*/dashboard" }, status: 500 });
      await page.goto("/");
      await expect(page.getByText("An error occurred while loading the content")).toBeVisible();
      await end();
      await page.getByRole("button", { name: "Reload" }).click();
      await expect(cards(page).first()).toBeVisible();
    });

    test("a post that is gone says so, and can be left", async ({ page }) => {
      await page.goto(`/content/news/post/${"0".repeat(24)}`);
      // This message speaks of the page, the one for a feed of the content. The wording tells
      // which of the two has failed.
      await expect(page.getByText("An error occurred while loading the page")).toBeVisible();
      if (isPhone) await goBack(page);
      else await page.getByRole("link", { name: /^News/ }).first().click();
      await expect(cards(page).first()).toBeVisible();
    });

    test("a post that the editor has deleted is left", async ({ page, platform }) => {
      const { id } = await aPost(platform);
      await page.goto(`/content/news/article/${id}`);
      await expect(detail(page)).toBeVisible();
      // Changes the state in the browser alone; the server still has the post. So what is tested
      // is how the open page takes the news of a deletion, not a failed request.
      await page.evaluate((deletedID) => {
        const { store } = window as unknown as { store: { dispatch: (action: object) => void } };
        store.dispatch({ type: "POST_UPDATE", payload: { id: deletedID, deleted: true } });
      }, id);
      await expect(detail(page)).toHaveCount(0);
      await expect(cards(page).first()).toBeVisible();
    });

    test("coming back to the app renews the post and leaves a half-written comment alone", async ({
      page,
      platform,
    }) => {
      const post = await aPost(platform);
      await page.goto(`/content/news/article/${post.id}`);
      const field = page.getByPlaceholder(/comment/);
      await field.fill("Half a thought");

      // Fails one request and no more: the renewal that coming back sets off. The post that is
      // already shown must survive it.
      const end = await platform.rule({ on: { path: "/api/posts/*" }, status: 500, times: 1 });
      await comeBack(page);
      // The first request opened the post, the second is the renewal. Looking at the post before
      // the second would prove nothing about the failure.
      await platform.log({ path: "/api/posts/*", count: 2 });
      await expect(detail(page)).toBeVisible();
      await end();

      await platform.change("posts", post.id, { contents: { en_US: { title: "A better title" } } });
      await comeBack(page);
      // The new title proves that the renewal has arrived. The field is checked after it, because
      // the text could be lost just when the post is drawn again.
      await expect(detail(page).getByRole("heading", { name: "A better title" })).toBeVisible();
      await expect(field).toHaveValue("Half a thought");
    });
  });
}

test("titles say in the header what they say in the menu", async ({ page, platform }) => {
  const { newsPage = "", companyChannel = "" } = platform.ids;
  // Escaped once more than it is to be shown: `&amp;amp;` has to come out as `&amp;`. Decoding it
  // twice would leave a bare `&`, and taking the result for markup would swallow the angle
  // brackets.
  const title = (word: string) => ({
    config: { localization: { en_US: { title: `&lt;b&gt; &amp;amp; ${word}` } } },
  });
  await platform.change("menu", newsPage, title("news"));
  await platform.change("installations", companyChannel, title("channel"));
  await platform.signIn(page, "employee");
  // The same check for two sources of a title: the page in the menu, and the channel, whose title
  // was changed in its installation.
  for (const [path, word] of [
    [newsPage, "news"],
    [`channel/${companyChannel}/articles/0`, "channel"],
  ]) {
    await page.goto(`/content/news/${path}`);
    const shown = `<b> &amp; ${word}`;
    await expect(page.locator("#sidebar").getByRole("link", { name: shown })).toBeVisible();
    await expect(page.locator("#header h1")).toHaveText(shown);
    // The text can serve as an expression unescaped, because none of its characters has a special
    // meaning there.
    await expect(page).toHaveTitle(new RegExp(shown));
  }
});

test("to comment on the post that is shown needs no new page", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  const post = await aPost(platform);
  await page.goto(`/content/news/article/${post.id}`);
  const field = page.getByPlaceholder(/comment/);
  await field.fill("Half a thought");
  // Without `exact` any button with “comment” somewhere in its name would match as well.
  await detail(page).getByRole("button", { name: "Comment", exact: true }).click();
  // The address changes while the page stays. A page built anew would have lost the focus or the
  // half-written text that the next two lines look for.
  await expect(page).toHaveURL(/comments\/create/);
  await expect(field).toBeFocused();
  await expect(field).toHaveValue("Half a thought");
  await page.goBack();
  await expect(page).not.toHaveURL(/comments/);
  await expect(field).toHaveValue("Half a thought");
  // One request for the whole test: neither the way to the form nor the way back may load the post
  // again.
  expect(await platform.log({ path: `/api/posts/${post.id}` })).toHaveLength(1);
});

test("a post counts as read once, however much is written below it", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  const post = await aPost(platform);
  await page.goto(`/content/news/article/${post.id}?utm_medium=newsletter`);
  // Compares the whole list, so a second report fails as well as a missing one. The mark from the
  // address has to be part of the report.
  await expect.poll(() => visits(platform)).toEqual([expect.stringContaining('"utm_medium":"newsletter"')]);
  await page.getByPlaceholder(/comment/).fill("Well done!");
  await page.getByRole("button", { name: "Send" }).click();
  await expect(page.locator(".comments-list").getByText("Well done!")).toBeVisible();
  // Checked after the new comment is on the page, when whatever it renews has had its chance to
  // report the post a second time.
  expect(await visits(platform)).toHaveLength(1);
});

test("further posts come while the reader scrolls", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  await page.getByRole("switch", { name: "Recent News" }).click();
  // The first load brings 15 posts, at the places 0 to 14. Place 15 further down can therefore be
  // filled only by a second load.
  await expect(cards(page)).toHaveCount(15);
  await page.evaluate(() => window.scrollTo(0, document.body.scrollHeight));
  await expect(cards(page).nth(15)).toBeAttached();
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("a double tap on “Comment” opens the post, and presses nothing there", async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
    await platform.appStarted();
    await page.evaluate(() => {
      // Notes for every click whether it fell on a post or elsewhere. The notes are kept on the
      // root element, where the last check can read them as an attribute.
      const note = ({ target }: Event) => {
        const isOnPost = (target as Element).closest(".feed-post-page") !== null;
        document.documentElement.dataset["presses"] += isOnPost ? "post " : "feed ";
      };
      // Has to be set before the first click: adding to a missing entry would start the text with
      // “undefined”.
      document.documentElement.dataset["presses"] = "";
      // `true` makes it listen on the way down, so a click is noted even if a handler further in
      // stops it.
      document.addEventListener("click", note, true);
    });
    const button = page.locator(".news-feed .action-comment").first();
    await button.scrollIntoViewIfNeeded();
    const box = await button.boundingBox();
    await doubleTap(page, (box?.x ?? 0) + 10, (box?.y ?? 0) + 10);
    await expect(page.locator(".feed-post-page")).toBeInViewport();
    // One click on the feed or two are both fine, as in “feed feed ”. A single “post ” means that
    // the second tap went through to the page that had just opened.
    await expect(page.locator("html")).toHaveAttribute("data-presses", /^(feed )+$/);
  });
});

test("a translation stays while it is read, and can be asked for again", async ({ page, platform }) => {
  const post = (await platform.state("posts")).find(({ contentType }) => contentType === "articles");
  // With no English text of its own, the post has something to translate for this reader.
  await platform.change("posts", post?.id ?? "", { contents: { en_US: null } });
  await platform.signIn(page, "employee");
  await page.goto("/");
  await page.goto(`/content/news/article/${post?.id}`);
  // The comments below have such buttons, too.
  const translate = page.getByRole("button", { name: "See translation" }).first();
  const title = page.locator(".news-detail-post-title");
  await translate.click();
  // Translated text is recognised by the `[en]` at its start; the original has none.
  await expect(title).toHaveText(/^\[en\]/);
  await expect(page).toHaveTitle(/\[en\]/);
  await page.getByRole("switch", { name: "Bookmark" }).click();
  // Bookmarking loads the post again, which is the second request. Only after it do the next lines
  // show that the translation has outlived the fresh copy.
  await platform.log({ path: "/api/posts/*", method: "GET", count: 2 });
  await expect(page.getByRole("switch", { name: "Bookmark" })).toBeChecked();
  await expect(title).toHaveText(/^\[en\]/);

  await page.locator("#sidebar").getByRole("link", { name: /^News/ }).click();
  await expect(title).toHaveCount(0);
  await page.goBack();
  // The translation belongs to one visit. Coming back shows the original, and the button has to be
  // there for another try.
  await expect(title).not.toHaveText(/^\[en\]/);
  await expect(translate).toBeVisible();
});

test.describe("on a phone with the older navigation", () => {
  test.use(iPhone);

  test("the next post takes the place of the one that is open, above the list it came from", async ({
    page,
    platform,
  }) => {
    await platform.flags("-legendary_client_pages_rework");
    await platform.signIn(page, "employee");
    await page.goto("/bookmarks");
    const kept = page.locator(".bookmarks article");
    const next = await aPost(platform);
    // Here and below each page has to be fully up before the next one is opened. The pile is then
    // bookmarks, a post and its author's profile.
    await expect(page.locator(".bookmarks.after-show-overlay")).toBeVisible();
    await kept.first().getByRole("heading").getByRole("link").click();
    await expect(page.locator(".feed-post-page.after-show-overlay")).toBeVisible();
    await detail(page).locator(".news-feed-post-author-link").first().click();
    await expect(page.locator(".profile.after-show-overlay")).toBeVisible();
    // The new post takes the place of the old post and of the profile above it. That leaves one
    // post on top of the bookmarks, so a single “Back” is enough to reach them.
    await page.evaluate(`NavigationMgr.goTo("/content/news/article/${next.id}")`);
    await expect(page.locator(`.feed-post-page.post-${next.id}`)).toBeVisible();
    await expect(page.locator(".page.profile")).toHaveCount(0);
    await expect(detail(page)).toHaveCount(1);
    await page.getByRole("button", { name: "Back" }).click();
    await expect(kept.first()).toBeInViewport();
    await expect(detail(page)).toHaveCount(0);
  });

  test("pulling the older posts down looks for news about the session, too; a post tells from where it was opened", async ({
    page,
    platform,
  }) => {
    await platform.flags("-legendary_client_pages_rework");
    await platform.signIn(page, "employee");
    await page.goto(`/content/news/archive/${platform.ids.companyChannel}`);
    await expect(page.locator(".archive.after-show-overlay article").first()).toBeVisible();
    await expect(page.locator(".archive .pull-to-refresh")).toBeAttached();
    const discovery = { path: "/auth/discover" };
    // Signing in and loading may have asked already, so the pull is measured against this number
    // and not against zero.
    const before = await platform.log(discovery);
    const finger = await touch(page);
    // A pull of 300 pixels straight down. It comes after the check that the list has its
    // `pull-to-refresh`, without which the movement would do nothing.
    await finger.press(200, 200);
    await finger.moveTo(200, 500);
    await finger.release();
    await platform.log({ ...discovery, count: before.length + 1 });

    await page.locator(".archive article").getByRole("heading").getByRole("link").first().click();
    await expect(detail(page)).toBeVisible();
    // Exactly one report, and it names the archive as the place from which the post was opened.
    await expect.poll(() => visits(platform)).toEqual([expect.stringContaining('"source":"archive"')]);
  });
});
