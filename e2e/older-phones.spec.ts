/** Phones that keep the older navigation: what differs there, and what happens when the server fails or is late. */
import { devices, type Page } from "@playwright/test";
import { androidPhone } from "./phones";
import { expect, test } from "./platform";

// Holds for the whole file; the iPhone group further down replaces only the user agent and keeps
// this screen and touch.
test.use(androidPhone);

// Runs before a test opens a page, so the app starts without the feature. The platform is reset
// for each test, so the change does not carry over.
test.beforeEach(({ platform }) => platform.flags("-legendary_client_pages_rework"));

/**
 * Moves within the running app, whereas page.goto would start it anew. The path is pasted into a
 * script between double quotes, so it must not contain any itself.
 */
const navigate = (page: Page, path: string) => page.evaluate(`NavigationMgr.goTo("${path}")`);

test("a channel that is gone leads home, also when the app is opened with it", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  const gone = `/content/news/archive/${"a".repeat(24)}`;
  await page.goto(gone);
  await expect(page.locator(".page.feed article").first()).toBeVisible();
  await expect(page.locator(".page.archive")).toHaveCount(0);
  // Counts the calls so far to wait for one more: with 3 in the log, the next step waits until 4
  // are answered. Without that wait, the check for no archive page could pass before the app had
  // even looked at the address.
  const answers = await platform.log({ path: "/api/installations/*" });
  await navigate(page, gone);
  await platform.log({ path: "/api/installations/*", count: answers.length + 1 });
  await expect(page.locator(".page.archive")).toHaveCount(0);
  await expect(page.locator(".page.feed article").first()).toBeInViewport();
});

test("coming back to the app shows that the news are loaded anew", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  await expect(page.locator(".feed .pull-to-refresh")).toBeAttached();
  // Laid only after the first load, so it holds back just the refresh. The loading class then
  // stays until arrive() is called, however fast the server is.
  const arrive = await platform.rule({ on: { path: "/api/menu/*/dashboard" }, hold: true });
  await page.evaluate("NavigationMgr.refreshTopMostPage('feed')");
  await expect(page.locator(".feed .pull-to-refresh")).toHaveClass(/loading/);
  await arrive();
  await expect(page.locator(".feed .pull-to-refresh")).not.toHaveClass(/loading/);
});

test("comments that cannot be loaded are asked for again, and nothing that was typed is lost", async ({
  page,
  platform,
}) => {
  // Starting from an existing comment gives, by its rootID, a post that surely has comments. Other
  // tests here find their post the same way.
  const [existing] = await platform.state("comments");
  await platform.signIn(page, "employee");
  const end = await platform.rule({ on: { path: "/api/articles/*/comments" }, status: 500 });
  await page.goto(`/content/news/post/${existing?.rootID}/comments`);
  const field = page.getByRole("textbox", { name: /comment/ });
  await field.fill("Half a thought");
  // The failure is lifted before the hold is laid, so the reload meets only a slow answer. The
  // typed text is then checked twice, while the comments are loading and after they have come.
  await end();
  const arrive = await platform.rule({ on: { path: "/api/articles/*/comments" }, hold: true });
  await page.locator(".comments-section").getByRole("button", { name: "Reload" }).click();
  await expect(field).toHaveValue("Half a thought");
  await arrive();
  await expect(page.locator(".comment").first()).toBeVisible();
  await expect(field).toHaveValue("Half a thought");
});

test("numbers that cannot be loaded are asked for again", async ({ page, platform }) => {
  const [existing] = await platform.state("comments");
  await platform.signIn(page, "editor");
  const end = await platform.rule({ on: { path: "/api/branch/analytics/**" }, status: 500 });
  await page.goto(`/content/news/post/${existing?.rootID}/statistics`);
  await expect(page.getByText("An error occurred while loading the statistics")).toBeVisible();
  await end();
  await page.getByRole("button", { name: "Reload" }).click();
  await expect(page.locator(".statistics .bar").first()).toContainText(/Visits \d+/);
});

test("numbers are those of today whenever they are opened", async ({ page, platform }) => {
  const [existing] = await platform.state("comments");
  const postID = existing?.rootID ?? "";
  await platform.signIn(page, "editor");
  const address = `/content/news/post/${postID}/statistics`;
  await page.goto(address);
  await expect(page.locator(".statistics .key-comments")).toBeVisible();
  // Read before the new comment is added, hence the plus one at the end: with 7 now, the page must
  // say "Comments 8".
  const count = (await platform.state("comments")).filter(({ rootID }) => rootID === postID).length;
  await page
    .locator(".statistics")
    .getByRole("button", { name: /Back|Close/ })
    .click();
  // The first view must be gone before the numbers change, or the check below could read a page
  // that was never opened again.
  await expect(page.locator(".statistics")).toHaveCount(0);
  await platform.add("comments", { parentID: postID, text: "One more" });
  await platform.change("posts", postID, { statistics: { registeredVisits: 4711 } });
  // A move within the app and not a new start, so that numbers remembered from the first visit
  // would show up as wrong.
  await navigate(page, address);
  // Accepts the number with or without a separator, as 4711 or 4,711.
  await expect(page.locator(".statistics .key-views")).toContainText(/4,?711/);
  await expect(page.locator(".statistics .key-comments")).toContainText(`Comments ${count + 1}`);
});

test("older comments come ten at a time", async ({ page, platform }) => {
  const [existing] = await platform.state("comments");
  const parentID = existing?.rootID ?? "";
  // With the comment the post already has, at least 17 are there. The page shows 5, then 5 + 10 =
  // 15, so the step of ten is never cut short by the end of the list.
  for (let number = 1; number <= 16; number++) {
    await platform.add("comments", { parentID, text: `Comment ${number}` });
  }
  await platform.signIn(page, "employee");
  await page.goto(`/content/news/post/${parentID}`);
  // Only direct children of the list count, so a reply nested in a comment does not change the
  // number.
  const comments = page.locator(".comments-section > .comments-list > li");
  await expect(comments).toHaveCount(5);
  await page.getByRole("button", { name: "Show older comments" }).click();
  await expect(comments).toHaveCount(15);
});

test("a post that a colleague withdraws stays with its editors", async ({ page, platform }) => {
  const [existing] = await platform.state("comments");
  const id = existing?.rootID ?? "";
  await platform.signIn(page, "editor");
  await page.goto(`/content/news/post/${id}`);
  await expect(page.locator(".feed-post-detail")).toBeVisible();
  // The title changes together with the withdrawal, because the post on screen was visible before:
  // only the new title proves that it was loaded again.
  const contents = { en_US: { title: "Needs another look" } };
  await platform.change("posts", id, { published: null, contents });
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(page.locator(".feed-post-detail").getByText("Needs another look")).toBeVisible();
});

// Makes two tests. Index 0 is the bookmark whose post was opened just before and lies beneath the
// list, index 1 a different one.
for (const [which, index] of [
  ["the post below it", 0],
  ["another post", 1],
] as const) {
  test(`a bookmark of ${which} opens it above the list`, async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    const [user] = (await platform.state("users")).filter(({ id }) => id === platform.ids.employee);
    // Opens the user's first bookmark. The names of the two cases rest on the list showing the
    // bookmarks in this same order.
    await page.goto(`/content/news/post/${user?.bookmarkIDs?.[0]}`);
    await expect(page.locator(".feed-post-detail")).toBeVisible();
    await navigate(page, "/bookmarks");
    const link = page.locator(".bookmarks article").nth(index).getByRole("heading").getByRole("link");
    const title = (await link.textContent()) ?? "";
    await link.tap();
    await expect(page.locator(".feed-post-detail").getByRole("heading", { name: title })).toBeInViewport();
    await page.getByRole("button", { name: "Back" }).last().tap();
    await expect(link).toBeInViewport();
    // No detail may be left at all, neither the one opened from the list nor the one visited
    // before it.
    await expect(page.locator(".feed-post-detail")).toHaveCount(0);
  });
}

test("sharing a post leaves the app where it is", async ({ page, platform, context }) => {
  const [existing] = await platform.state("comments");
  // Without the browser's own sharing, the app has to offer links, which a test can follow. It
  // must be removed before the page's scripts run, hence an init script ahead of goto.
  await page.addInitScript("delete Navigator.prototype.share");
  await platform.signIn(page, "employee");
  await page.goto(`/content/news/post/${existing?.rootID}`);
  await page.locator(".feed-post-detail").getByRole("button", { name: "Share" }).click();
  // The wait begins before the click, as the new page could otherwise open unnoticed. It is
  // awaited only afterwards.
  const opened = context.waitForEvent("page");
  await page.getByRole("link", { name: "Share on LinkedIn" }).click();
  await (await opened).close();
  await expect(page.locator(".feed-post-detail")).toBeVisible();
});

test("people who like another post by now do not come to this one's list", async ({ page, platform }) => {
  const posts = await platform.state("posts");
  // Both posts need likes, but few: the list is expected to show everyone in likedBy without
  // scrolling. Posts without the field count as having none.
  const [late, next] = posts.filter(({ likedBy = [] }) => likedBy.length > 0 && likedBy.length < 15);
  await platform.signIn(page, "employee");
  await page.goto("/");
  await expect(page.locator(".page.feed article").first()).toBeVisible();
  // Holds the likes of the first post until the second list is complete, so the older answer
  // arrives last.
  const arrive = await platform.rule({ on: { path: `/api/posts/${late?.id}/likes` }, hold: true });
  await navigate(page, `/content/news/post/${late?.id}/likes`);
  await expect(page.locator(".userList.after-show-overlay")).toBeVisible();
  await navigate(page, `/content/news/post/${next?.id}/likes`);
  const people = page.locator(".userList .user-list-item");
  await expect(people).toHaveCount(next?.likedBy?.length ?? 0);
  const names = await people.allTextContents();
  await arrive();
  // Waits until the held call is answered. The comparison after it looks just once, so without
  // this it could pass before the late names had a chance to appear.
  await platform.log({ path: `/api/posts/${late?.id}/likes`, count: 1 });
  expect(await people.allTextContents()).toEqual(names);
});

test("scripts of tenants lead to the field for a comment, and to the other feed", async ({
  page,
  platform,
}) => {
  const [existing] = await platform.state("comments");
  await platform.signIn(page, "employee");
  await page.goto("/");
  await expect(page.locator(".feed .news-feed-channel").first()).toBeVisible();
  await page.evaluate("NavigationMgr.page.switchType('posts')");
  // The channels must vanish first, since an article alone could still belong to the feed shown
  // before.
  await expect(page.locator(".feed .news-feed-channel")).toHaveCount(0);
  await expect(page.locator(".feed article").first()).toBeVisible();

  await navigate(page, `/content/news/post/${existing?.rootID}`);
  await expect(page.locator(".comments-section").first()).toBeAttached();
  await page.evaluate(() => {
    // The type of window does not know this global, so the cast describes just the one function
    // that is called.
    const { quillmere } = window as unknown as {
      quillmere: { ui: { post: { scrollToCommentSection: (place: string) => void } } };
    };
    quillmere.ui.post.scrollToCommentSection("textarea");
  });
  await expect(page.getByRole("textbox", { name: /comment/ })).toBeFocused();
});

test.describe("in the browser of an iPhone", () => {
  test.use({ userAgent: devices["iPhone 13"].userAgent });

  test("editors see the numbers of a post, and change it elsewhere", async ({ page, platform }) => {
    const [existing] = await platform.state("comments");
    await platform.signIn(page, "editor");
    await page.goto(`/content/news/post/${existing?.rootID}`);
    const header = page.locator(".feed-post-page .header-container");
    await expect(header.getByRole("button", { name: "Statistics" })).toBeVisible();
    // Checked after "Statistics" is visible, when the header has its buttons; on an empty header,
    // a missing "Edit" would prove nothing.
    await expect(header.getByRole("button", { name: "Edit" })).toHaveCount(0);
  });
});

test("visitors of the public area learn who runs the app", async ({ page, platform }) => {
  // Nobody signs in here. The area must be configured before goto, because the app starts with
  // what it finds then.
  await platform.configure("app", { publicArea: { apiToken: "tarvolina-public" } });
  await page.goto(`/content/news/${platform.ids.newsPage}`);
  await page.getByRole("button", { name: "About this app" }).click();
  await expect(page.getByRole("heading", { name: /^About/ }).first()).toBeVisible();
});
