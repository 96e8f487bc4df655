/** The first day: the tutorial shows itself once, and can be left at any time. */
import { iPhone } from "./phones";
import { expect, test } from "./platform";

test.use({ scenario: "welcome" });

/**
 * One description serves two purposes: the log is searched for this request, and in the app's
 * tests a rule disturbs the same one.
 */
const hasBeenSeen = { method: "PUT", path: "/api/users/me/config" };

test("leads from page to page, back, and out", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  const tutorial = page.getByRole("dialog", { name: "Welcome!" });
  const [go, back] = ["Continue", "Back"].map((name) => tutorial.getByRole("button", { name, exact: true }));
  await expect(back!).toBeHidden();
  await expect(tutorial.getByRole("button", { name: "2 / 3" })).toBeVisible();
  await go!.click();
  await back!.click();
  // The first page is recognised by its missing Back button. Going forward and back again must end
  // there.
  await expect(back!).toBeHidden();
  // Its focus has gone to the other button.
  await page.keyboard.press("Enter");
  await expect(back!).toBeVisible();
  await go!.click();
  await tutorial.getByRole("button", { name: "Done" }).click();
  await expect(tutorial).toHaveCount(0);
  // The pages were turned four times before Done, yet only one request may report the tutorial as
  // seen.
  expect(await platform.log(hasBeenSeen)).toHaveLength(1);
  await page.reload();
  // An article has to be there first. On a page that is still loading, the tutorial would be
  // missing anyway and the next check would prove nothing.
  await expect(page.getByRole("article").first()).toBeVisible();
  await expect(tutorial).toHaveCount(0);
});

test("is left by Escape, whichever button has the focus", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  const tutorial = page.getByRole("dialog", { name: "Welcome!" });
  await tutorial.getByRole("button", { name: "Continue" }).focus();
  await page.keyboard.press("Escape");
  await expect(tutorial).toHaveCount(0);
  await platform.log({ ...hasBeenSeen, count: 1 });
});

test("groups can be chosen at leisure while another tab, which has waited too, goes on", async ({
  page,
  platform,
}) => {
  await platform.reset();
  const other = await page.context().newPage();
  // Both tabs reach the sign-in form before either is used, so the other one is already waiting
  // when the sign-in happens here.
  for (const tab of [other, page]) {
    await tab.goto("/");
    await expect(tab.getByLabel("Email address")).toBeVisible();
  }
  await page.getByLabel("Email address").fill("employee@demo.example");
  await page.getByLabel("Password", { exact: true }).fill("demo");
  await page.keyboard.press("Enter");
  // Nobody has touched this tab: it gets past its sign-in form because of what was typed in the
  // first one, which still has its groups to choose.
  await expect(other.getByRole("dialog", { name: "Welcome!" })).toBeVisible();
  await page.getByRole("checkbox", { name: "Running group" }).check();
  await page.getByRole("button", { name: "Finish group setup" }).click();
  await expect(page.locator("html")).toHaveClass(/loggedin/);
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("is skipped with one tap", async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
    // A tap works only in a browser context with touch, which has to come from the phone's
    // settings above.
    await page.getByRole("button", { name: "Skip" }).tap();
    await expect(page.getByRole("heading", { name: "Welcome!" })).toHaveCount(0);
    await platform.log({ ...hasBeenSeen, count: 1 });
  });
});

test.describe("in the company's own app", () => {
  test.use({ viewport: { width: 390, height: 844 } });

  for (const [platformName, answer, disturbance] of [
    ["ios", "does not take note", { status: 500 }],
    ["android", "never answers", { hold: true }],
  ] as const) {
    test(`can be read and left on ${platformName}, even when the server ${answer}`, async ({
      page,
      platform,
    }) => {
      // The rule stands before the app is opened, so that it meets the first attempt. One server
      // refuses with 500, the other holds its answer back; in both cases the tutorial must close
      // without a success.
      await platform.rule({ on: hasBeenSeen, ...disturbance });
      await platform.signIn(page, "employee");
      await page.goto(`/shell/${platformName}/app`);
      const tutorial = page.getByRole("dialog", { name: "Welcome!" });
      await expect(tutorial.locator(".body-headline").first()).toBeVisible();
      await tutorial.getByRole("button", { name: "Skip" }).click();
      await expect(tutorial).toHaveCount(0);
    });
  }
});
