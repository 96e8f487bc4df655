/** The first day: the tutorial shows itself once, and can be left at any time. */
import { iPhone } from "./phones";
import { expect, test } from "./platform";

test.use({ scenario: "welcome" });

const hasBeenSeen = { method: "PUT", path: "/api/users/me/config" };

test("leads from page to page, back, and out", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  const tutorial = page.getByRole("dialog", { name: "Welcome!" });
  const [go, back] = ["Continue", "Back"].map((name) => tutorial.getByRole("button", { name, exact: true }));
  await expect(back!).toBeHidden();
  await expect(tutorial.getByRole("button", { name: "Go to slide 2" })).toBeVisible();
  await go!.click();
  await back!.click();
  await expect(back!).toBeHidden();
  await go!.click();
  await go!.click();
  await tutorial.getByRole("button", { name: "Done" }).click();
  await expect(tutorial).toHaveCount(0);
  expect(await platform.log(hasBeenSeen)).toHaveLength(1);
  await page.reload();
  await expect(page.getByRole("article").first()).toBeVisible();
  await expect(tutorial).toHaveCount(0);
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("is skipped with one tap", async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
    await page.getByRole("button", { name: "Skip" }).tap();
    await expect(page.getByRole("heading", { name: "Welcome!" })).toHaveCount(0);
    await platform.log({ ...hasBeenSeen, count: 1 });
  });
});
