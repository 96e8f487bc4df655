/** The web access area: from the code of an invitation to the app. */
import type { Page } from "@playwright/test";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

// The tests here enter the same code, 123456, and register the same address, so the platform has
// to be put back before each one.
test.beforeEach(({ platform }) => platform.reset());

/**
 * Tries a wrong code first. Its refusal must be on the page before the right code is typed, or the
 * two answers could get mixed up. Returns right after the last Enter; the first `fill` of
 * `completeProfile` waits for the next form.
 */
async function register(page: Page): Promise<void> {
  await page.goto("/access");
  await page.getByLabel("Your access code").fill("000000");
  await page.keyboard.press("Enter");
  await expect(page.getByLabel("Your access code")).toHaveAccessibleDescription(/not valid/);
  await page.getByLabel("Your access code").fill("123456");
  await page.keyboard.press("Enter");
}

/**
 * The first address belongs to the demo employee and is refused. Just the address is typed again,
 * so the names and the password have to survive the refusal; the heading with “Nina Holm” later
 * shows that the names did.
 */
async function completeProfile(page: Page): Promise<void> {
  await page.getByLabel("Your first name").fill("Nina");
  await page.getByLabel("Your last name").fill("Holm");
  await page.getByLabel("Choose a password").fill("tulips");
  await page.getByLabel("Your email address").fill("employee@demo.example");
  await page.keyboard.press("Enter");
  await expect(page.getByLabel("Your email address")).toHaveAccessibleDescription(/already in use/);
  await page.getByLabel("Your email address").fill("nina@demo.example");
  await page.keyboard.press("Enter");
}

test("newcomers register, choose groups, and find the app", async ({ page, platform }) => {
  // Adds the step with the checkboxes between profile and welcome. The other tests leave this out
  // and get from the profile straight to the end.
  await platform.configure("branch", { config: { signupGroupsActive: true } });
  await register(page);
  await completeProfile(page);
  await page.getByRole("checkbox").first().click();
  await page.getByRole("button", { name: "Complete group setup" }).click();
  await expect(page.getByRole("heading", { name: "All set, Nina Holm!" })).toBeVisible();
  await expect(page.getByRole("link", { name: "Open Tarvolina" })).toHaveAttribute("href", /^http/);
});

test("with the session in a cookie, the browser brings the code to the server", async ({
  page,
  platform,
}) => {
  // Has to be set before `register` loads the first page.
  await platform.flags("session_cookie", "-session_header");
  await register(page);
  await completeProfile(page);
  await expect(page.getByRole("heading", { name: "All set, Nina Holm!" })).toBeVisible();
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("the way on leads into the installed app", async ({ page }) => {
    await register(page);
    await completeProfile(page);
    // A path within the site here, where a wide window gets a full address.
    await expect(page.getByRole("link", { name: "Open Tarvolina" })).toHaveAttribute("href", "/openlink/");
  });
});
