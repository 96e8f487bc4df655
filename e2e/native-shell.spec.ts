/** What only the company's own app on a phone can do, with the pretended device of `demo/shell/`. */
import type { Locator, Page } from "@playwright/test";
import type { NavigationManager } from "../src/core/page/navigationMgr";
import { type DemoPlatform, expect, test } from "./platform";

/**
 * Lives in the page as `window.pretendDevice`, so a test reaches it only through `evaluate`. The
 * type is put on by a cast, which checks nothing: a member renamed on one side fails when the
 * tests run, not when they compile.
 */
interface Device {
  raise(event: string, ...payload: unknown[]): void;
  tapNotification(link: string): void;
  pressBack(): void;
  calls: { name: string; parameters: Record<string, unknown> }[];
}

// An upright phone. The test about covered controls swaps the two numbers later to look at the
// same page lying on its side.
test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

/**
 * Raise events only after this has returned. It waits for exactly one recorded
 * `urlhandler.urlLoaded`; a second one would make the poll fail just as none does.
 */
async function openApp(page: Page, platform: "ios" | "android"): Promise<void> {
  await page.goto(`/shell/${platform}/app`);
  // From then on the app listens to the device.
  await expect.poll(() => callsOf(page, "urlhandler.urlLoaded")).toHaveLength(1);
}

/**
 * The inner function runs in the browser and cannot see `name`, so that goes in as an argument.
 * The answer is a copy of the records at this moment: ask again to see later calls.
 */
const callsOf = (page: Page, name: string) =>
  page.evaluate(
    (call) =>
      (window as unknown as { pretendDevice: Device }).pretendDevice.calls.filter((c) => c.name === call),
    name,
  );
/**
 * The handle belongs to the document that is loaded now. Take it after `openApp`, because a
 * further `goto` or reload makes it useless.
 */
const device = (page: Page) =>
  page.evaluateHandle(() => (window as unknown as { pretendDevice: Device }).pretendDevice);

test("a tapped notification and a link from another app open their pages", async ({ page, platform }) => {
  await openApp(page, "ios");
  const phone = await device(page);
  await phone.evaluate((it, id) => it.tapNotification(`/openlink/profile/${id}`), platform.ids.editor);
  const profile = page.locator(".page.profile");
  await expect(profile).toBeVisible();
  // A notification brings a bare path, another app a whole address with its scheme. The query at
  // the end must not keep the account page from being found.
  await phone.evaluate((it) => it.raise("urlLoaded", { url: "quillmere://settings/account?x=1" }));
  await expect(page.getByRole("heading", { name: "Account" }).first()).toBeVisible();
});

test("the back button closes what lies on top, and at last the app", async ({ page }) => {
  await openApp(page, "android");
  const phone = await device(page);
  const back = () => phone.evaluate((it) => it.pressBack());
  await phone.evaluate((it) => it.raise("urlLoaded", { url: "quillmere://settings" }));
  const settings = page.locator(".overlay.settings");
  await expect(settings).toBeVisible();
  // Five presses in all: the first closes the settings, the second brings up the menu, the third
  // closes it, the fourth shows the hint and the fifth quits. The check after each press lets the
  // next one meet a settled state.
  await back();
  await expect(settings).toBeHidden();
  await back();
  await expect(page.locator("#sidebar")).toBeVisible();
  await back();
  await expect(page.locator("#sidebar")).toBeHidden();
  await back();
  await expect(page.getByText("Press Back again to quit")).toBeVisible();
  await back();
  await expect(page).toHaveURL("about:blank");
});

test("the back button takes a tap back whose page has not come yet", async ({ page }) => {
  await openApp(page, "android");
  const phone = await device(page);
  // Code that has not been asked for before.
  let release = () => {};
  // A promise runs its function at once, so `release` is the real resolver from here on. The empty
  // function above only gives the variable a value that the compiler accepts.
  const held = new Promise<void>((resolve) => (release = resolve));
  // Has to be in place before the link is raised, since the request for the code is what keeps the
  // navigation under way.
  await page.route("**/*Recommend*.js", async (route) => {
    await held;
    await route.continue();
  });
  await phone.evaluate((it) => it.raise("urlLoaded", { url: "quillmere://recommend" }));
  const isUnderWay = () =>
    page.evaluate(() => (window as unknown as { NavigationMgr: NavigationManager }).NavigationMgr.isUnderWay);
  // Polled, because the navigation may start a little after the event. After the press the flag is
  // read just once: by then the navigation must already be called off.
  await expect.poll(isUnderWay).toBe(true);
  await phone.evaluate((it) => it.pressBack());
  expect(await isUnderWay()).toBe(false);
  // The late code now arrives while another page is being opened. It must not bring up the page
  // that was given up.
  release();
  await phone.evaluate((it) => it.raise("urlLoaded", { url: "quillmere://settings" }));
  await expect(page.locator(".overlay.settings")).toBeVisible();
  await expect(page.locator(".overlay.recommend")).toHaveCount(0);
  // The press was used up by calling off the navigation. Had it also counted as a press on the
  // start page, the menu would be open now, as in the test before.
  await expect(page.locator("#sidebar")).toBeHidden();
});

test("the back button comes to what stays above a new page, and to sheets", async ({ page }) => {
  await openApp(page, "android");
  const phone = await device(page);
  const back = () => phone.evaluate((it) => it.pressBack());
  const open = (path: string) =>
    phone.evaluate((it, url) => it.raise("urlLoaded", { url }), `quillmere://${path}`);
  await open("recommend");
  const recommend = page.locator(".overlay.recommend");
  // Text in the field is what makes the app ask before this page is left.
  await recommend.getByRole("textbox").first().fill("somebody@example.com");
  // The question comes up three times. One that is still fading out would otherwise be found
  // beside the new one, and the click would have two candidates.
  const question = page.locator(".dialog:not(.closing)");
  const keepEditing = question.getByRole("button", { name: "Keep editing" });
  // Both ways of leaving must ask: first a link to another page, then the back button. After “Keep
  // editing” the page has to be there still, or the next attempt would bring no question.
  await open("content/news");
  await keepEditing.click();
  await back();
  await keepEditing.click();
  await back();
  await question.getByRole("button", { name: "Discard" }).click();
  await expect(recommend).toBeHidden();

  await open("profile");
  const choices = page.getByRole("dialog").filter({ hasText: "Upload a new profile picture" }).last();
  await page.getByTitle("Change profile picture").click();
  await choices.getByRole("button", { name: "Upload a new profile picture" }).click();
  const sheet = page.getByRole("dialog", { name: "Pick a source" });
  await expect(sheet).toBeVisible();
  await back();
  await expect(sheet).toBeHidden();

  await page.getByTitle("Change profile picture").click();
  await expect(choices).toBeVisible();
  // The sheet before was closed by the back button; here a new page has to clear away the choices
  // that are still open.
  await phone.evaluate((it) => it.tapNotification("/openlink/settings"));
  await expect(page.locator(".overlay.settings")).toBeVisible();
  await expect(choices).toBeHidden();
});

test("a comment outlives the app, which the phone has ended in the background", async ({
  page,
  platform,
}) => {
  // Any comment will do: only its `rootID` is used, to get a post whose page has the form for
  // comments.
  const [existing] = await platform.state("comments");
  const openPost = async (app: Page) => {
    await openApp(app, "android");
    const url = `quillmere://content/news/post/${existing?.rootID}`;
    await (await device(app)).evaluate((it, link) => it.raise("urlLoaded", { url: link }), url);
    return app.locator(".comments-section > form").getByRole("textbox");
  };
  await (await openPost(page)).fill("I was just about to say");
  // A page of the same context shares cookies and local storage with the first, but nothing that
  // was merely in its memory. So the text has to come from what was stored before the first page
  // was closed.
  const next = await page.context().newPage();
  await page.close();
  await expect(await openPost(next)).toHaveValue("I was just about to say");
});

/** Controls in sight that clock or home indicator of the device cover, once everything is scrolled to its end. */
const coveredControls = (page: Page) =>
  page.evaluate(() => {
    // `scrollHeight` is more than can be scrolled; the browser stops at the end by itself.
    for (const element of document.querySelectorAll(".scrolling")) element.scrollTop = element.scrollHeight;
    // The property is text with a unit, and `parseInt` drops the unit: `47px` becomes 47. If it is
    // not set, the result is NaN, and no control counts as covered on that side.
    const inset = (side: string) =>
      Number.parseInt(
        getComputedStyle(document.documentElement).getPropertyValue(`--safe-area-inset-${side}`),
      );
    // With a height of 844 and a lower inset of 34, for example, `lower` is 810: a control with
    // its middle at 820 is covered, one at 800 is not.
    const [upper, lower] = [inset("top"), innerHeight - inset("bottom")];
    const [left, right] = [inset("left"), innerWidth - inset("right")];
    const controls = [...document.querySelectorAll("button, a[href], input, textarea")];
    const covered = controls.filter((control) => {
      const box = control.getBoundingClientRect();
      const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
      // The list runs from the topmost element down. What the pretended device draws itself is
      // passed over, so that a control below its clock is still found. A middle outside the window
      // gives an empty list, and the control counts as out of sight.
      const shown = document.elementsFromPoint(x, y).find((element) => !element.closest("[id^=pretended-]"));
      const isInSight = control.contains(shown ?? null);
      return isInSight && (y < upper || y > lower || x < left || x > right);
    });
    // Elements cannot leave the page, but text can. The start of the markup is enough to recognise
    // a control in the message of a failed test.
    return covered.map((control) => control.outerHTML.slice(0, 120));
  });

test("nothing that can be pressed ends up below clock or home indicator", async ({ page, platform }) => {
  const { chatPage, colleaguesPage, companyChannel } = platform.ids;
  const [post] = (await platform.state("posts")).filter(({ channelID }) => channelID === companyChannel);
  await openApp(page, "ios");
  const show = (path: string) =>
    page.evaluate((it) => {
      (window as unknown as { NavigationMgr: { goTo(path: string): void } }).NavigationMgr.goTo(it);
    }, path);

  const chat = page.locator(".demo-chat");
  await show(`/content/chat/${chatPage}`);
  await chat.getByText("Eva Horváthová").click();
  await expect(chat.getByRole("button", { name: "Send" })).toBeVisible();
  expect(await coveredControls(page)).toEqual([]);

  await show(`/content/network/${colleaguesPage}`);
  await page.getByRole("button", { name: "Filters" }).click();
  await expect(page.getByRole("button", { name: /Show \d+ employees/ })).toBeVisible();
  expect(await coveredControls(page)).toEqual([]);
  await page.getByRole("button", { name: /Show \d+ employees/ }).click();

  for (const path of [
    "/notifications",
    "/bookmarks",
    "/settings/account",
    `/content/news/post/${post?.id}`,
  ]) {
    await show(path);
    const overlay = page.locator(".after-show-overlay").last();
    // A page without its content has no controls and would pass the check below, so wait until
    // there is something to press.
    await expect(overlay.locator(".scrolling :is(a, button)").last()).toBeAttached();
    await expect.poll(() => coveredControls(page)).toEqual([]);
  }
  // Lying on its side, the device can have insets at left and right. This looks at the last page
  // of the loop, which is still open.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(() => coveredControls(page)).toEqual([]);
});

/** A plugin that needs a tab of its own. */
async function openShifts(page: Page, platform: DemoPlatform): Promise<Locator> {
  // Changed before the app is opened, so that it starts with a plugin meant for a tab on `ios`.
  // The answered locator does not wait: the caller has to check that the tab is there.
  await platform.change("plugins", "shifts", { nativeViewTargets: ["ios"] });
  await openApp(page, "ios");
  const phone = await device(page);
  await phone.evaluate(
    (it, url) => it.raise("urlLoaded", { url }),
    `quillmere://content/shifts/${platform.ids.shiftsPage}`,
  );
  return page.locator(".pretended-tab");
}

test("a plugin that needs a tab of its own talks to the app from there", async ({ page, platform }) => {
  const tab = await openShifts(page, platform);
  await expect(tab.getByText("Shift planner")).toBeVisible();
  const plugin = tab.locator("iframe").contentFrame();
  await expect(plugin.getByText("Zavik · 4.9")).toBeVisible();
  await plugin.getByRole("button", { name: "Open my news" }).click();
  await expect(tab).toBeHidden();
});

test("a plugin's tab is opened again once, however often that is asked for", async ({ page, platform }) => {
  const tab = await openShifts(page, platform);
  await tab.getByRole("button", { name: "Close" }).click();
  // The page beside the menu, which stays open for such plugins.
  await page.locator(".drawer-overlay").evaluate((overlay: HTMLElement) => {
    // Both clicks happen in one go inside the page, with no time for an answer in between. Two
    // clicks by Playwright would each wait for the element to be ready.
    overlay.click();
    overlay.click();
  });
  await expect(tab.locator("iframe").contentFrame().getByText("Zavik · 4.9")).toBeVisible();
  // One call comes from `openShifts` and one from the two clicks together; a third would mean that
  // each click had opened a tab.
  expect(await callsOf(page, "tabs.open")).toHaveLength(2);
});

test("the phone sends a photo of its library itself", async ({ page }) => {
  await openApp(page, "ios");
  await (await device(page)).evaluate((it) => it.raise("urlLoaded", { url: "quillmere://profile" }));
  await page.getByTitle("Change profile picture").click();
  await page.getByRole("button", { name: "Upload a new profile picture" }).click();
  await page.getByRole("button", { name: "Photo Library" }).click();
  await expect(page.getByRole("dialog", { name: "Crop image" }).locator("img")).toBeVisible();
  // Read once and without polling, so the upload must be on record by the time the image stands in
  // the crop dialog. That is why the dialog is awaited first.
  const [upload] = await callsOf(page, "request.httpx");
  expect(upload?.parameters.files).toMatchObject([{ name: "avatar", resource: "/camera/IMG_1.jpeg" }]);
});
