/** The search: what shows while somebody types, the page with everything that was found, and the search of phones. */
import { expect, test } from "./platform";

test.describe("the header's field", () => {
  test.use({ viewport: { width: 1440, height: 900 } });

  test.beforeEach(async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
  });

  test("shows people and content at once, whatever the order of the answers", async ({ page, platform }) => {
    const field = page.getByPlaceholder("Search Tarvolina...");
    const flyout = page.getByTestId("search-flyout");
    const release = await platform.rule({ on: { path: "/api/search", body: { q: "sto" } }, hold: true });
    const asked = page.waitForRequest((request) => request.postData()?.includes('"sto"') ?? false);
    await field.pressSequentially("sto");
    await asked;
    await field.fill("horvathova");
    await expect(flyout.getByRole("link")).toContainText(["Eva Horváthová"]);
    await release();
    await expect(flyout.getByRole("status")).toHaveText(/results? found for Horvathova/);
    await expect(flyout.getByRole("heading", { name: /Users/ })).toHaveText("Users (1 result)");

    await field.press("Tab");
    await page.keyboard.press("Tab");
    await expect(flyout.getByRole("link", { name: "Eva Horváthová" })).toBeFocused();
    await page.keyboard.press("Enter");
    await expect(page).toHaveURL(/\/profile\/\w+/);
    await expect(flyout).toBeHidden();
    await expect
      .poll(async () => JSON.stringify(await platform.log({ path: "/tracking/event" })))
      .toMatch(/OPEN_SEARCH_RESULT".*"source":"MainSearchFlyout","eventType":"keyboard"/);
  });

  test("tells a failure from an empty result, and tries again", async ({ page, platform }) => {
    const field = page.getByPlaceholder("Search Tarvolina...");
    const flyout = page.getByTestId("search-flyout");
    const end = await platform.rule({ on: { path: "/api/search" }, status: 500 });
    await field.fill("store");
    await expect(flyout).toContainText("The search did not work");
    await expect(page.locator(".growl.error")).toHaveCount(1);
    await end();
    await flyout.getByRole("button", { name: "Try again" }).click();
    await expect(flyout.getByRole("heading", { name: /Content/ })).toBeVisible();

    await field.fill(`"<img src=x onerror=alert(1)>" & 'more'`);
    await expect(flyout).toContainText(`Sorry, your search for "" & 'more' did not match any content`);
    await field.press("Escape");
    await expect(flyout).toBeHidden();
  });
});
