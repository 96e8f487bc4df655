/** The sign-in page that the server describes: every way that it offers leads into the app. */
import { devices, type Page } from "@playwright/test";
import { expect, test } from "./platform";

// Stands outside any group, so it holds for the tests with and without a layout.
test.use({ scenario: "signin" });

const email = "employee@demo.example";
/**
 * One code serves for recovery, access, verification and invitation alike.
 */
const code = "123456";

const layouts = {
  phone: {
    viewport: { width: 390, height: 844 },
    userAgent: devices["iPhone 13"].userAgent,
    isMobile: true,
    hasTouch: true,
  },
  desktop: { viewport: { width: 1440, height: 900 } },
};

/**
 * Gives no boolean: it is an assertion that waits for the class and throws if it never comes.
 * Without await a failure would go unnoticed by the test.
 */
const isSignedIn = (page: Page) => expect(page.locator("html")).toHaveClass(/loggedin/);
/**
 * The exact name keeps "Sign in with Zavik" apart from a longer one such as "Sign in with Zavik
 * account".
 */
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

// Some tests set the password to "tulips" while others sign in with "demo", so they must not
// inherit each other's changes.
test.beforeEach(({ platform }) => platform.reset());

/** What the server does not know of a newcomer. */
async function completeProfile(page: Page, fields: string[]): Promise<void> {
  await expect(page.getByRole("heading", { name: "Complete profile" })).toBeVisible();
  // A label containing "email" gets the address and any other gets "Nina", the password included.
  // Filling moves the focus, so the Enter afterwards is pressed in the last field named.
  for (const field of fields)
    await page.getByLabel(field).fill(field.includes("email") ? "nina@demo.example" : "Nina");
  await page.keyboard.press("Enter");
}

// Runs the five ways in once per layout, which makes ten tests.
for (const [name, layout] of Object.entries(layouts)) {
  test.describe(`on a ${name}`, () => {
    test.use(layout);

    test("a wrong password can be corrected", async ({ page }) => {
      await page.goto("/");
      await page.getByLabel("Your email address").fill(email);
      await page.getByLabel("Your password").fill("wrong");
      await page.keyboard.press("Enter");
      // The message is looked for in the field's accessible description, so it has to be tied to
      // the password field and not just stand somewhere on the page.
      await expect(page.getByLabel("Your password")).toHaveAccessibleDescription(/do not match/);
      await expect(page.getByLabel("Your email address")).toHaveValue(email);
      await page.getByLabel("Your password").fill("demo");
      await page.keyboard.press("Enter");
      await isSignedIn(page);
    });

    test("a forgotten password is replaced in two steps", async ({ page }) => {
      await page.goto("/");
      await press(page, "Forgot password?");
      await page.getByLabel("Your email address").fill(email);
      await press(page, "Continue");
      // While the code is asked for, the address it belongs to stays visible but can no longer be
      // changed.
      await expect(page.getByLabel("Your email address")).toBeDisabled();
      await page.getByLabel("Your recovery code").fill(code);
      await press(page, "Continue");
      await expect(page.getByRole("heading", { name: "Set password" })).toBeVisible();
      await page.getByLabel("Your new password").fill("tulips");
      await press(page, "Save password");
      // Saving the new password also signs in; it is not asked for a second time.
      await isSignedIn(page);
    });

    test("an access code leads to a profile, and into the app", async ({ page }) => {
      await page.goto("/");
      await press(page, "I have an access code");
      // A wrong code first: the complaint has to appear at the field, and the same field must then
      // accept the right one.
      await page.getByLabel("Your access code").fill("000000");
      await press(page, "Continue");
      await expect(page.getByLabel("Your access code")).toHaveAccessibleDescription(/not valid/);
      await page.getByLabel("Your access code").fill(code);
      await press(page, "Continue");
      await completeProfile(page, [
        "Your first name",
        "Your last name",
        "Your new email address",
        "Your new password",
      ]);
      await isSignedIn(page);
    });

    test("a work address is proved by a code", async ({ page }) => {
      await page.goto("/");
      await press(page, "I have a Zavik email address");
      await page.getByLabel("Your company email address").fill("nina@demo.example");
      await press(page, "Continue");
      await page.getByLabel("Your verification code").fill(code);
      await press(page, "Continue");
      // No address is asked for here, unlike after an access code, since the code has just proved
      // it.
      await completeProfile(page, ["Your first name", "Your last name", "Your new password"]);
      await isSignedIn(page);
    });

    test("the company's account opens the app", async ({ page }) => {
      await page.goto("/");
      await press(page, "Sign in with Zavik");
      await page.getByRole("button", { name: "Sign in with Zavik account" }).click();
      await isSignedIn(page);
    });
  });
}

test("what was typed stays when the server asks for it once more", async ({ page, platform }) => {
  await page.goto("/");
  await press(page, "I have an access code");
  await page.getByLabel("Your access code").fill(code);
  // The wait begins before the button is pressed, so a quick answer cannot slip by. Its body
  // describes the profile form and is used again below.
  const demand = page.waitForResponse(/accesscode/);
  await press(page, "Continue");
  const json: unknown = await (await demand).json();
  // The first attempt to save gets the same demand back with a 403. Because the rule applies once,
  // the second attempt reaches the server.
  await platform.rule({ on: { method: "POST", path: "/api/users/me" }, times: 1, status: 403, json });
  const names = ["Your first name", "Your last name", "Your new email address"];
  await completeProfile(page, [...names, "Your new password"]);
  // The emptied password is the sign that the form has been asked for again. Checked first, it
  // keeps the loop below from looking at the form as it was before sending.
  await expect(page.getByLabel("Your new password")).toHaveValue("");
  for (const name of names) await expect(page.getByLabel(name)).toHaveValue(/^nina/i);
  await page.getByLabel("Your new password").fill("tulips");
  await page.keyboard.press("Enter");
  await isSignedIn(page);
});

test("with the session in a cookie, the browser itself brings the form to the server", async ({
  page,
  platform,
}) => {
  // The flags are set before the page is opened, so that it starts with the session in a cookie.
  await platform.flags("session_cookie", "-session_header");
  await page.goto("/");
  await page.getByLabel("Your email address").fill(email);
  await page.getByLabel("Your password").fill("demo");
  await page.keyboard.press("Enter");
  await isSignedIn(page);
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('demo"');
  // Read after the sign-in has shown on the page. One sign-in is expected to make exactly two
  // posts.
  const posts = await platform.log({ method: "POST", path: "/api/sessions" });
  expect(posts).toHaveLength(2);
});

test("with the session in a cookie, a code leads to the profile, and into the app", async ({
  page,
  platform,
}) => {
  await platform.flags("session_cookie", "-session_header");
  await page.goto("/");
  await press(page, "I have an access code");
  await page.getByLabel("Your access code").fill(code);
  await press(page, "Continue");
  // The form here asks to "Choose a password", a label that the other profile form does not have,
  // so the fields are filled one by one instead of through completeProfile.
  await page.getByLabel("First name").fill("Nina");
  await page.getByLabel("Last name").fill("Holm");
  await page.getByLabel("Email address").fill("nina@demo.example");
  await page.getByLabel("Choose a password").fill("tulips");
  await page.keyboard.press("Enter");
  await expect(page).toHaveURL(/\/content\//);
});

test("with the session in a cookie, a code for a forgotten password goes with its address", async ({
  page,
  platform,
}) => {
  await platform.flags("session_cookie", "-session_header");
  await page.goto("/");
  await press(page, "Forgot password?");
  await page.getByLabel("Your email address").fill(email);
  await press(page, "Continue");
  await page.getByLabel("Your recovery code").fill(code);
  await press(page, "Continue");
  await page.getByLabel("New password").fill("tulips");
  await page.keyboard.press("Enter");
  // Arrival is judged by the address of the content page, not by the class that isSignedIn looks
  // for.
  await expect(page).toHaveURL(/\/content\//);
});

test("a link from a mail fills in the form, and leaves no password in the address", async ({ page }) => {
  await page.goto(`/?action=signin&identifier=${encodeURIComponent(email)}&password=demo`);
  await isSignedIn(page);
  // Only the part after the @ is compared, because the @ itself is written %40 in the link and a
  // search for the plain address would miss it.
  expect(page.url()).not.toContain("demo.example");
});

test("newcomers choose their groups before the app opens", async ({ page, platform }) => {
  await platform.configure("branch", { config: { signupGroupsActive: true } });
  // The setting is made for the branch and for the user, both before the sign-in that has to lead
  // to the groups.
  await platform.change("users", platform.ids.employee!, { config: { signupGroupsActive: true } });
  await page.goto("/");
  await page.getByLabel("Your email address").fill(email);
  await page.getByLabel("Your password").fill("demo");
  await page.keyboard.press("Enter");
  await page.getByRole("checkbox").first().click();
  await press(page, "Complete group setup");
  // Comes after the groups are completed, since the app is expected to open only then.
  await isSignedIn(page);
});

// Each row holds a name for the title, the query of the link and the heading it must lead to. The
// recovery link skips address and code and lands on the new password; the invitation lands on the
// profile.
for (const [name, query, heading] of [
  [
    "forgotten password",
    `action=recovery&identifier=${encodeURIComponent(email)}&recoveryCode=${code}`,
    "Set password",
  ],
  ["invitation", `action=use-invitation&company=zavik&code=${code}`, "Complete profile"],
]) {
  test(`the link of a mail about a ${name} takes the first steps`, async ({ page }) => {
    await page.goto(`/?${query}`);
    await expect(page.getByRole("heading", { name: heading })).toBeVisible();
    // Checked once the heading shows, when the link has been used. Both queries carry 123456, and
    // it must be gone from the address by then.
    expect(page.url()).not.toContain(code);
  });
}
