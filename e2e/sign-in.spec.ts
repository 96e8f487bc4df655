/** Signing in, in a browser of a phone and of a desktop: by password, with the company's account, by invitation. */
import { devices, type Page, type Route } from "@playwright/test";
import { type DemoPlatform, expect, test } from "./platform";

const email = "employee@demo.example";

/**
 * Each entry becomes a group of tests that is named after its key. Four tests in two layouts make
 * eight.
 */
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
 * Fills in the form and sends it, but does not wait for the outcome, as it also serves for a wrong
 * password. The caller says what is to follow.
 */
async function signIn(page: Page, password: string): Promise<void> {
  await page.getByLabel("Email address").fill(email);
  // Without exact, a label needs only to contain the word, and "New password" or "Choose a
  // password" would match as well.
  await page.getByLabel("Password", { exact: true }).fill(password);
  await page.keyboard.press("Enter");
}

/**
 * Gives back the promise of the expectation, so it has to be awaited to count.
 */
const isSignedIn = (page: Page) => expect(page.locator("html")).toHaveClass(/loggedin/);

// Also for tests that ask nothing of the platform: the one before may have changed the ways to sign in.
test.beforeEach(({ platform }) => platform.reset());

for (const [name, layout] of Object.entries(layouts)) {
  test.describe(`on a ${name}`, () => {
    // Within the group, so that a layout applies to its own tests and not to the rest of the file.
    test.use(layout);

    test("a wrong password can be corrected, the right one opens the app", async ({ page }) => {
      await page.goto("/");
      await signIn(page, "wrong");
      await expect(page.getByRole("alert")).toContainText("do not match");
      const password = page.getByLabel("Password", { exact: true });
      // The message stands twice, in the notice and at the field. A press on the notice takes that
      // one away, and exactly one is left.
      await expect(password).toHaveAccessibleDescription(/do not match/);
      await page.getByRole("alert").click();
      await expect(page.getByText("do not match")).toHaveCount(1);
      await expect(page.getByLabel("Email address")).toHaveValue(email);
      await password.fill("demo");
      // Changing the password withdraws the complaint before anything is sent.
      await expect(page.getByText("do not match")).toHaveCount(0);
      await page.keyboard.press("Enter");
      await isSignedIn(page);
      await expect(page.getByLabel("Email address")).toBeHidden();
    });

    test("a forgotten password is replaced by mail", async ({ page, platform }) => {
      await page.goto("/");
      await page.getByLabel("Email address").fill(email);
      await page.getByRole("link", { name: "Forgot password?" }).click();
      // The address is carried over to the form for a forgotten password, and back again at the
      // end.
      await expect(page.getByLabel("Email address")).toHaveValue(email);
      await page.getByRole("button", { name: "Reset password" }).click();
      await expect(page.getByText("sent it to")).toContainText(email);
      // Compares the whole list of mails: one was sent, to this address and to nobody else.
      expect((await platform.state("mails")).map(({ to }) => to)).toEqual([email]);
      await page.getByRole("button", { name: "Back to" }).click();
      await expect(page.getByLabel("Email address")).toHaveValue(email);
    });

    test("the link to a post leads there after signing in", async ({ page, platform }) => {
      // Too old to stand on the first page.
      const post = (await platform.state("posts")).at(-1);
      const title = post?.contents.en_US?.title ?? "";
      await page.goto(`/content/news/article/${post?.id}`);
      await signIn(page, "demo");
      await isSignedIn(page);
      await expect(page.getByRole("heading", { name: title, exact: true })).toBeVisible();
      // The log is asked for something that must not be in it. That says little before the start
      // is over, as the request could still come.
      await platform.appStarted();
      expect(
        await platform.log({ method: "DELETE", path: "/api/unreads/**" }),
        "home has been shown",
      ).toEqual([]);
    });

    test("the company's account opens the app", async ({ page, platform }) => {
      const provider = { id: "zavik", type: "OpenID", name: "Zavik", forced: true };
      await platform.configure("app", { ssoConfig: { zavik: provider } });
      await page.goto("/");
      // The button's text is made with the name from the configuration above.
      await page.getByRole("button", { name: "Sign in with Zavik account" }).click();
      await isSignedIn(page);
    });
  });
}

/** A tenant whose people may still create their accounts themselves. */
const offerSignUp = (platform: DemoPlatform) =>
  platform.flags("-preview_signin_rework", "-preview_signin_rework_email");

test("people join with their work address and the code from the mail", async ({ page, platform }) => {
  await offerSignUp(platform);
  await page.goto("/");
  await page.getByRole("button", { name: "company email" }).click();
  await page.getByLabel("Email address").fill("nina.neu@demo.example");
  await page.getByRole("button", { name: "Sign up" }).click();
  await expect(page.getByLabel("Verification code")).toBeFocused();
  // The focus on the field for the code shows that the address has been sent, so the mail can be
  // looked up now.
  const [mail] = await platform.state("mails");
  await page.getByLabel("Verification code").fill(mail?.code ?? "");
  await page.getByRole("button", { name: "Verify address" }).click();
  // Nothing but the address has been given so far: "nina.neu" is enough to suggest "Nina".
  await expect(page.getByLabel("First name")).toHaveValue("Nina");
  await page.getByLabel("Choose a password").fill("tulips");
  await page.getByRole("button", { name: "Finish signup" }).click();
  await isSignedIn(page);
});

test("an invitation asks only for what it does not know", async ({ page, platform }) => {
  await offerSignUp(platform);
  await page.goto("/?action=use-invitation&company=zavik&code=123456");
  // The field has to be there before the address is read, because page.url() is looked at once and
  // does not wait.
  await expect(page.getByLabel("First name")).toBeFocused();
  // The code must not stay in the address bar, and so neither in a bookmark nor in a copied link.
  expect(page.url()).not.toContain("123456");
});

test("a password that has to be set opens the app again", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  // Comes after the sign-in, so that it is the opening of the app that meets the demand.
  await platform.rule({ demand: 403042 });
  await page.goto("/");
  await page.getByLabel("New password").fill("tulips");
  await page.getByRole("button", { name: "Change password" }).click();
  await expect(page).toHaveURL(/\/content\//);
});

test("in the public area the sign-in lies over the page, and goes when it is closed", async ({
  page,
  platform,
}) => {
  await platform.configure("app", { publicArea: { apiToken: "tarvolina-public" } });
  await page.goto("/");
  await page.getByRole("button", { name: "Sign in" }).first().click();
  const dialog = page.getByRole("dialog");
  await expect(dialog.getByLabel("Email address")).toBeFocused();
  // The dialog is closed once and opened again, so the sign-in below also shows that closing it
  // has left it usable.
  await page.keyboard.press("Escape");
  await expect(dialog).toBeHidden();
  await page.getByRole("button", { name: "Sign in" }).first().click();

  const places: string[] = [];
  // Notes each address that a frame of the page goes to from now on. Short stops on the way count
  // too, which the final address would not show.
  page.on("framenavigated", (frame) => places.push(frame.url()));
  const slowly = async (route: Route) => {
    // Only the loading of documents is slowed down, by half a second. A detour would thus stand
    // long enough to happen and be noted, while scripts and data come as usual.
    if (route.request().isNavigationRequest()) await new Promise((resolve) => setTimeout(resolve, 500));
    await route.continue();
  };
  await page.route(`${platform.url}/**`, slowly);
  await signIn(page, "demo");
  await isSignedIn(page);
  // The sign-in may load the page anew, but must not pass through a profile on its way.
  expect(places.filter((url) => url.includes("/profile/"))).toEqual([]);
});

test("from the public area, a sign-in leads to what the tab was opened with", async ({ page, platform }) => {
  await platform.configure("app", { publicArea: { apiToken: "tarvolina-public" } });
  // Tabs of one context share their localStorage. The second tab leaves a different address
  // behind, which the sign-in in the first one must not take for its own.
  const other = await page.context().newPage();
  await other.goto(`/content/news/archive/${platform.ids.companyChannel}/articles/0`);
  await expect(other.getByRole("button", { name: "Sign in" }).first()).toBeVisible();
  await page.bringToFront();
  await page.goto(`/profile/${platform.ids.editor}`);
  await page.getByRole("button", { name: "Sign in" }).first().click();
  await signIn(page, "demo");
  await isSignedIn(page);
  // Each tab goes back to its own address: the profile, and not the channel that the other was
  // opened with.
  await expect(page).toHaveURL(`/profile/${platform.ids.editor}`);
});

test("a browser without room for the app's entries can sign in all the same", async ({ page }) => {
  await page.goto("/");
  await page.evaluate(() => {
    // The sizes go from 4,194,304 characters down to 1, halved each time. Large entries fill the
    // storage quickly and small ones close the gaps.
    for (let size = 2 ** 22; size >= 1; size /= 2) {
      try {
        // Ends only when setItem throws because nothing more fits. The length grows with each
        // entry, so the keys are new and no entry is overwritten.
        for (;;) localStorage.setItem(`other ${localStorage.length}`, "x".repeat(size));
      } catch {
        // Smaller ones may still find room.
      }
    }
  });
  // The storage outlives the reload, so the app now starts without room for entries of its own.
  await page.reload();
  await expect(page.getByRole("alert").or(page.getByRole("status"))).toContainText("no room left");
  await signIn(page, "demo");
  await isSignedIn(page);
  await page.getByRole("link", { name: "Colleagues", exact: true }).click();
  // Loaded once more after signing in: the session has to last although localStorage could not
  // take it.
  await page.reload();
  await expect(page.getByRole("heading", { name: "Colleagues" }).first()).toBeVisible();
  await isSignedIn(page);
});
