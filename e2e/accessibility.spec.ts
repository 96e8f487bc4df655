/** Whole pages for those who see nothing, or have only a keyboard. `kit.spec.ts` tests their parts. */
import { iPhone } from "./phones";
import { expect, test } from "./platform";
import { seriousFaults } from "./seriousFaults";

// Pages that honour this setting move less, so the checks meet fewer half-finished transitions.
test.use({ contextOptions: { reducedMotion: "reduce" } });
test.beforeEach(({ page, platform }) => platform.signIn(page, "employee"));

const windows = { desk: {}, phone: iPhone };
// `test.use` applies to the group around it, so every device needs a `describe` of its own.
for (const [name, device] of Object.entries(windows)) {
  test.describe(`at a ${name}`, () => {
    test.use(device);

    test("no page has a serious fault", async ({ page, platform }) => {
      test.slow();
      const { todayPage, colleaguesPage } = platform.ids;
      const [comment] = await platform.state("comments");
      // Maps an address to something that appears there with the content. Post and profile are
      // taken from an existing comment, so that the post has a `.comment` to wait for.
      const places = {
        "/": "feed",
        [`/content/news/post/${comment?.rootID}`]: ".comment",
        [`/content/page/${todayPage}`]: ".slider",
        [`/content/network/${colleaguesPage}`]: ".user-item",
        [`/profile/${comment?.authorID}`]: ".parent-post a",
        "/settings/account": ".switch",
      };
      for (const [address, content] of Object.entries(places)) {
        await page.goto(address);
        // “feed” stands for a role, the other values are CSS selectors.
        const shown = content === "feed" ? page.getByRole("feed") : page.locator(content);
        await expect(shown.first()).toBeVisible();
        // Looks at the page after its content has come, as an empty frame would have little to
        // find fault with. The address is the message of a failure, which otherwise would not tell
        // the page.
        expect(await seriousFaults(page), address).toEqual([]);
      }
    });
  });
}

test("a picture in an article opens by key, and the way back leads to the link that was followed", async ({
  page,
}) => {
  await page.goto("/");
  const link = page.getByRole("heading", { name: "Eleven kettles" }).getByRole("link");
  // Read before the link is followed, to recognise the link after the way back.
  const address = (await link.getAttribute("href")) ?? "";
  await link.focus();
  await page.keyboard.press("Enter");

  const picture = page.locator("figure").getByRole("button");
  // Has to come before `press`, which moves the focus to the picture itself.
  await expect(page.getByRole("main", { name: /Eleven kettles/ })).toBeFocused();
  await picture.press("Enter");
  const photos = page.getByRole("dialog", { name: "Images" });
  await expect(photos).toContainText("1 / ");
  await page.keyboard.press("Escape");
  await expect(photos).toHaveCount(0);
  await expect(picture).toBeFocused();

  await page.goBack();
  // Asks for the focused link by its address, so it does not matter whether the list was built
  // anew in the meantime.
  await expect(page.locator("#content a:focus")).toHaveAttribute("href", address);
});

test("a dialog is out of reach as soon as it closes, although it still fades", async ({ page }) => {
  // Installed before the page loads, so that the page's timers run on this clock from the start.
  await page.clock.install();
  await page.goto("/");
  const likes = page.locator("a.likes").first();
  await likes.click();
  // Two views of one dialog: a role finds just what assistive technology can reach, the class
  // finds the element as long as it is in the document.
  const [dialog, fading] = [page.getByRole("dialog"), page.locator(".dialog.closing")];
  await expect(dialog.getByRole("listitem").first()).toBeVisible();
  // From here the page's timers stand still, and the fading lasts as long as the checks need. The
  // minute ahead keeps the target later than the page's own time, since this clock cannot be set
  // back.
  await page.clock.pauseAt(Date.now() + 60_000);
  await dialog.getByRole("button", { name: "Close" }).click();
  await expect(fading).toBeAttached();
  await expect(dialog).toHaveCount(0);
  await expect(likes).toBeFocused();
  // Tries to put the focus into the fading dialog. It has to stay on the link that opened it.
  await fading.getByText("Close").focus();
  await expect(likes).toBeFocused();
  // 200 ms of page time must be enough for the fading to end and the element to go.
  await page.clock.runFor(200);
  await expect(fading).toHaveCount(0);
});

test.describe("at a phone", () => {
  test.use(iPhone);

  test("an overlay keeps the focus until it closes, and gives it back", async ({ page }) => {
    await page.goto("/");
    const link = page.getByRole("heading", { name: "Brno Centre" }).getByRole("link");
    await link.focus();
    await page.keyboard.press("Enter");
    const back = page.getByRole("button", { name: "Back" });
    await expect(back).toBeFocused();
    // One step back from the first button would reach the page beneath if the overlay did not hold
    // the focus.
    await page.keyboard.press("Shift+Tab");
    await expect(page.locator("#wrapper :focus")).toHaveCount(0);
    await back.press("Enter");
    await expect(link).toBeFocused();
  });
});
