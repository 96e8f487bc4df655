/** Notifications arrive while the app is open, are counted, seen and read: below the bell of a desktop, on a phone's page. */
import type { Page } from "@playwright/test";
import { type DemoPlatform, expect, test } from "./platform";

/**
 * The locator searches anew at each use, so one made before a reload still finds the current row.
 * It matches part of the text, so callers add first() where several rows may fit.
 */
const listed = (page: Page, text: string) => page.getByRole("row").filter({ hasText: text });

/** A colleague's post is announced; the app hears of it at its next check. */
async function announce(page: Page, platform: DemoPlatform, text: string): Promise<string> {
  // The link needs a post that exists, because one test follows it and checks the address.
  const [post] = await platform.state("posts");
  const link = `/content/news/article/${post?.id}`;
  const { id } = await platform.add("inbox", { text, link });
  // Taken only after the entry was added, since an earlier check could not have brought it. With
  // an empty log this is undefined, which log() leaves out of its query.
  const since = (await platform.log()).at(-1)?.no;
  // The app plans its next look for new ones only when the last one has ended.
  await expect
    .poll(async () => {
      // Jumps the clock that beforeEach installed; a timer that is due fires at most once per
      // jump, so every round of the poll jumps again.
      await page.clock.fastForward(31_000);
      const calls = await platform.log({ path: "/api/notifications/inbox", since });
      // Other calls to the inbox do not end the wait: one parameter, whatever its name, must have
      // the value "updated".
      return calls.some(({ query }) => query.some(([, value]) => value === "updated"));
    })
    .toBe(true);
  return id;
}

async function isRead(platform: DemoPlatform, id: string): Promise<boolean> {
  // An entry that is not found counts as unread, so a poll on this keeps waiting instead of
  // throwing.
  const entry = (await platform.state("inbox")).find((candidate) => candidate.id === id);
  return entry?.readAt !== undefined;
}

test.beforeEach(async ({ page, platform }) => {
  // Session and clock both have to be in place before the page loads: signIn only prepares the
  // next goto, and timers which the app starts earlier would run on the real clock.
  await platform.signIn(page, "employee");
  await page.clock.install();
  await page.goto("/");
});

test.describe("on a desktop", () => {
  test.use({ viewport: { width: 1440, height: 900 } });

  test("a new one is counted, seen when the bell is opened, read when it is followed", async ({
    page,
    platform,
  }) => {
    const bell = page.locator("#header").getByRole("button", { name: /^Notifications/ });
    // Waiting for the 3 first makes sure that the 4 below comes from the announced entry and not
    // from a late start.
    await expect(bell).toHaveText(/3$/);
    const id = await announce(page, platform, "Coffee is ready");
    await expect(bell).toHaveText(/4$/);

    await bell.click();
    // Seen and read are two states: opening the bell clears the count, while the row keeps its
    // unread class until its link is followed.
    await expect(bell).not.toHaveText(/\d/);
    const entry = listed(page, "Coffee is ready");
    await expect(entry).toHaveClass(/unread/);

    await entry.getByRole("link").click();
    await expect(entry).toBeHidden();
    await expect(page).toHaveURL(/\/content\/news\/article\//);
    await expect.poll(() => isRead(platform, id)).toBe(true);
    // After the reload nothing is left of the page's memory, so a bell without a number shows that
    // the server knows the entries as seen.
    await page.reload();
    await expect(bell).toBeVisible();
    await expect(bell).not.toHaveText(/\d/);
  });

  test("while the list is open, new ones wait above it", async ({ page, platform }) => {
    await page.locator("#header .notification-bell").click();
    await expect(listed(page, "New in People").first()).toBeVisible();
    await announce(page, platform, "Coffee is ready");
    // Also met when there is no such row at all. The button must then both bring the row in and
    // have it within view.
    await expect(listed(page, "Coffee is ready")).toBeHidden();
    await page.getByRole("button", { name: "New Notifications" }).click();
    await expect(listed(page, "Coffee is ready")).toBeInViewport();
  });

  test("whoever comes back to the app learns of new ones by one call, also while the list is open", async ({
    page,
    platform,
  }) => {
    const bell = page.locator("#header .notification-bell");
    await expect(bell).toHaveText(/3$/);
    // Before its start is complete the app does not look after its session, and the call to
    // /auth/discover awaited below might not come.
    await platform.appStarted();
    const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
    // Added directly, because announce() would move the clock until a planned check; here the
    // return alone must cause the call.
    await platform.add("inbox", { text: "Coffee is ready" });
    const since = (await platform.log()).at(-1)?.no;
    await comeBack();
    await expect(bell).toHaveText(/4$/);
    // Gives a second, delayed call the time to show up before the calls are counted.
    await page.clock.fastForward(1000);
    // Serves only as a wait: with a count, log() throws unless that many calls are answered in
    // time.
    await platform.log({ path: "/auth/discover", since, count: 1 });
    expect(await platform.log({ path: "/api/notifications/inbox", since })).toHaveLength(1);

    await bell.click();
    await expect(listed(page, "Coffee is ready")).toBeInViewport();
    await platform.add("inbox", { text: "So is the cake" });
    await comeBack();
    await page.getByRole("button", { name: "New Notifications" }).click();
    await expect(listed(page, "So is the cake")).toBeInViewport();
  });

  test("the keyboard is enough", async ({ page, platform }) => {
    const bell = page.locator("#header .notification-bell");
    await bell.focus();
    await page.keyboard.press("Enter");
    await expect(listed(page, "New in People").first()).toBeVisible();
    await page.keyboard.press("Tab");
    // Follows the focus: the same locator stands for another row after each key that moves it.
    const focused = page.locator(".notifications__entry:focus-within");
    await expect(focused).toHaveAttribute("aria-rowindex", "1");
    await page.keyboard.press("ArrowDown");
    await expect(focused).toHaveAttribute("aria-rowindex", "2");
    await page.keyboard.press("Tab");
    await page.keyboard.press("Enter");
    await expect(focused.getByRole("button", { name: "Mark as unread" })).toBeFocused();

    // The end comes nearer while more entries load.
    await page.keyboard.press("End");
    // The state holds the entries of all recipients, so only the employee's are counted. Row
    // indexes start at 1, so the last row's index equals this total.
    const total = (await platform.state("inbox")).filter(
      ({ recipientID }) => recipientID === platform.ids["employee"],
    ).length;
    // End reaches only the last row loaded so far. The short timeout lets the loop press again
    // soon, instead of waiting long for an index that cannot come without another key.
    await expect(async () => {
      await page.keyboard.press("End");
      await expect(focused).toHaveAttribute("aria-rowindex", String(total), { timeout: 100 });
    }).toPass();

    await page.keyboard.press("Escape");
    await expect(bell).toBeFocused();
    await expect(bell).toHaveAttribute("aria-expanded", "false");
  });

  test("without a connection to the inbox, the list can be asked for again", async ({ page, platform }) => {
    // The first load in beforeEach went well, so the page is reloaded under the rule to meet the
    // failure.
    const recover = await platform.rule({ on: { path: "/api/notifications/inbox" }, status: 500 });
    await page.reload();
    await page.locator("#header .notification-bell").click();
    await expect(page.getByText("Failed to load notifications.")).toBeVisible();
    await recover();
    await page.getByRole("button", { name: "Reload" }).click();
    await expect(listed(page, "New in People").first()).toBeVisible();
  });
});

test.describe("on a phone", () => {
  test.use({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    userAgent: "Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148",
  });

  test("the bell in the menu leads to a page of their own", async ({ page, platform }) => {
    await page.getByRole("button", { name: "Navigation" }).tap();
    const bell = page.locator("#sidebar").getByRole("link", { name: "Notifications" });
    await expect(bell).toHaveText(/3$/);
    const id = await announce(page, platform, "Coffee is ready");
    await expect(bell).toHaveText(/4$/);
    // The new entry is the sign that the menu was drawn again; the bell is tapped only after that,
    // so it has to survive the refresh.
    await platform.add("menu", {
      nodeType: "folder",
      config: { localization: { en_US: { title: "Canteen" } } },
    });
    await page.evaluate("yq.authMgr.refreshMenu()");
    await expect(page.locator("#sidebar").getByText("Canteen")).toBeVisible();

    await bell.tap();
    const inbox = page.getByRole("dialog", { name: "Notifications" });
    const entry = listed(page, "Coffee is ready");
    await expect(entry).toBeInViewport();
    await expect.poll(() => platform.log({ path: "/api/notifications/inbox/receipts" })).toHaveLength(1);
    const visits = await platform.log({ path: "/tracking/event" });
    // The body is searched as text, so the test does not depend on where in the event the name
    // stands.
    const views = visits.filter(({ body }) => JSON.stringify(body).includes("NOTIFICATION_CENTER_VIEWED"));
    expect(views).toHaveLength(1);

    await entry.getByRole("link").tap();
    // The post opens above the inbox, which stays in the page; the last dialog is the upper one.
    const post = page.getByRole("dialog").last();
    await expect(post.getByRole("heading", { level: 1 }).last()).toBeInViewport();
    await expect.poll(() => isRead(platform, id)).toBe(true);
    await post.getByRole("button", { name: "Back" }).tap();
    await expect(entry).toBeInViewport();
    await expect(entry).not.toHaveClass(/unread/);
    await inbox.getByRole("button", { name: "Close" }).tap();
    await expect(inbox).toBeHidden();
  });
});
