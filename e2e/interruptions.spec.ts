/** What comes before everything else: new terms, the question about usage data, a complete profile, a new password. */
import type { Page } from "@playwright/test";
import type { Demand, Rule } from "../demo/state";
import { androidPhone, iPhone } from "./phones";
import { type DemoPlatform, expect, test } from "./platform";

/**
 * The keys double as names elsewhere: the tests about the menu look a demand up with
 * demands[name]. The type takes any string as a key, so a misspelt name is not reported as unknown
 * and gives undefined at run time.
 */
const demands: Record<string, Demand> = { profile: 403010, password: 403042, terms: 40325, consent: 40326 };
/**
 * A locator looks the element up anew at each use, so the same expression serves to wait for the
 * question and to see that it has gone.
 */
const question = (page: Page) => page.locator(".terms-confirmation");

/**
 * Signs in before the first address is opened, so that the page loads with a session already
 * there. A rule set before this call meets the app as it starts, one set after it meets the app
 * while it runs. The tests rely on that difference.
 */
async function start(page: Page, platform: DemoPlatform, path = "/"): Promise<void> {
  await platform.signIn(page, "employee");
  await page.goto(path);
}

/**
 * The order matters: that no question is there would also hold on a page that has drawn nothing
 * yet. So the class on the root and a visible page are waited for first, and only then does the
 * count of 0 say something.
 */
async function expectApp(page: Page): Promise<void> {
  await expect(page.locator("html")).toHaveClass(/loggedin/);
  await expect(page.locator("#wrapper > .page").first()).toBeVisible();
  await expect(question(page)).toHaveCount(0);
}

/** The running app asks the server for something; answers how that ends. */
async function use(page: Page, operation = "getGroups"): Promise<() => Promise<string | undefined>> {
  type Ends = { ends?: Record<string, Promise<string>> };
  // The function in the page returns nothing, so this wait ends as soon as the operation has
  // begun. If it returned the promise, Playwright would wait for its end, and a test could never
  // accept the terms that hold the operation back.
  await page.evaluate((name) => {
    const { api } = window.yq as unknown as { api: Record<string, () => PromiseLike<unknown>> };
    // Both outcomes become plain words, so a refused operation leaves no unhandled rejection in
    // the page and can be compared later. Promise.resolve makes a real promise of whatever the
    // operation returns.
    const end = Promise.resolve(api[name]?.()).then(
      () => "done",
      () => "failed",
    );
    // Kept on the window, as a promise cannot be handed over to the test itself. The spread keeps
    // the ends of operations begun earlier, so three of them can wait side by side, each under its
    // own name.
    (window as Ends).ends = { ...(window as Ends).ends, [name]: end };
  }, operation);
  // Here the promise is returned, so Playwright waits for it and hands over "done" or "failed".
  // After a reload the window is a new one without these promises, and the answer is undefined.
  return () => page.evaluate((name) => (window as Ends).ends?.[name], operation);
}

test.describe("new terms", () => {
  test("are read and accepted before the app opens", async ({ page, platform }) => {
    await platform.rule({ demand: demands.terms });
    await start(page, platform, "/about");
    await expect(question(page).getByRole("heading", { name: "Read and Confirm" })).toBeFocused();
    // Escape must not get rid of the question: the link and the buttons used next are part of it,
    // and the test would stall there if it had closed.
    await page.keyboard.press("Escape");
    await page.getByRole("link", { name: "Terms of use" }).last().click();
    await expect(page.getByRole("heading", { name: "Who may use the app" })).toBeVisible();
    await page.getByRole("button", { name: "Back" }).click();
    await page.getByRole("button", { name: "Accept" }).click();
    await expectApp(page);
    // The address asked for at first has to survive the question, the document that was read and
    // the way back from it.
    expect(new URL(page.url()).pathname).toBe("/about");
  });

  test("hold back what a running app asks for, and let it go on in order", async ({ page, platform }) => {
    await start(page, platform);
    await expectApp(page);
    await platform.rule({ demand: demands.terms });
    // Belongs to the operations below by position: index 1 is getGroups and "/api/groups".
    // Changing one list without the other makes the test wait for the wrong request.
    const paths = ["/api/users/me/achievements", "/api/groups", "/api/bookmarks"];
    const ends: (() => Promise<string | undefined>)[] = [];
    for (const [index, operation] of ["getAchievements", "getGroups", "getBookmarks"].entries()) {
      ends.push(await use(page, operation));
      // Waits until the server has logged this request before the next operation starts. Without
      // it the three could arrive in any order, and the comparison of the order further down would
      // depend on chance.
      await platform.log({ path: paths[index], count: 1 });
    }
    // Three operations are held back by now, yet there is one question for them all.
    await expect(question(page)).toHaveCount(1);
    await page.getByRole("button", { name: "Accept" }).click();
    // The ends are asked for only after the click, since none of them has to come before the terms
    // are accepted. A single "failed" would mean that an operation was given up and not repeated.
    expect(await Promise.all(ends.map((end) => end()))).toEqual(["done", "done", "done"]);
    // The log also holds requests that were not answered with 200, so those are left out. What
    // remains is narrowed to the three paths, as the app asks for other things too. Comparing with
    // the whole list checks the order and that each path succeeded exactly once.
    const answered = (await platform.log()).filter(({ status }) => status === 200).map(({ path }) => path);
    expect(answered.filter((path) => paths.includes(path))).toEqual(paths);
    await expectApp(page);
  });

  for (const moment of ["at the start", "in the running app"]) {
    test(`sign out who declines them ${moment}`, async ({ page, platform }) => {
      const rule: Rule = { demand: demands.terms };
      // Set before the sign-in, the rule meets the first requests of the app. The other case sets
      // it only once the app is open, and then needs a request that runs into it.
      if (moment === "at the start") await platform.rule(rule);
      await start(page, platform);
      if (moment !== "at the start") {
        await expectApp(page);
        await platform.rule(rule);
        // Nobody clicks anything here, so this supplies the request that is refused. How it ends
        // does not matter, and the function that would tell is dropped.
        await use(page);
      }
      await page.getByRole("button", { name: "Sign Out" }).click();
      await expect(page.locator("html")).toHaveClass(/loggedout/);
      await expect(page.getByLabel("Email address")).toBeVisible();
    });
  }

  test("are asked for while signing in", async ({ page, platform }) => {
    await platform.rule({ demand: demands.terms });
    await page.goto("/");
    await page.getByLabel("Email address").fill("employee@demo.example");
    await page.getByLabel("Password", { exact: true }).fill("demo");
    const signIn = page.getByRole("button", { name: "Sign in" });
    await signIn.click();
    // Within the sign-in form the refusal is called "Decline". Whoever already has a session finds
    // "Sign Out" in its place, as the tests above show.
    await page.getByRole("button", { name: "Decline" }).click();
    await expect(question(page)).toHaveCount(0);
    // Declining leads back to a form that can be used again, without an error message. The second
    // click sends what was typed before, as nothing is filled in anew.
    await expect(signIn).toBeEnabled();
    await expect(page.getByRole("alert")).toHaveCount(0);
    await signIn.click();
    await page.getByRole("button", { name: "Accept" }).click();
    await expectApp(page);
  });
});

test("the question about usage data is answered with what its documents say", async ({ page, platform }) => {
  await platform.rule({ demand: demands.consent });
  await start(page, platform);
  await page.getByRole("button", { name: "Read more in our documents" }).click();
  await page.getByRole("button", { name: "View Privacy notice" }).click();
  await expect(page.getByRole("heading", { name: "Privacy notice", exact: true })).toBeVisible();
  await page.getByRole("button", { name: "Back" }).click();
  await page.getByRole("button", { name: "Decline" }).click();
  await expectApp(page);
  // Looks at what the server has stored, as the closed question alone would not show which answer
  // arrived. "Decline" has to end up as preventTracking being true.
  const employee = (await platform.state("users")).find(({ id }) => id === platform.ids.employee);
  expect(employee?.config?.preventTracking).toBe(true);
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("the question fills the screen, below the logo, and documents lie over it", async ({
    page,
    platform,
  }) => {
    await platform.rule({ demand: demands.terms });
    await start(page, platform);
    // A function, so that each round of the poll measures again. The box is null as long as the
    // element is not visible, and the width is then undefined and the poll goes on.
    const box = () => question(page).locator(".dialog-inner").boundingBox();
    await expect.poll(async () => (await box())?.width).toBe(iPhone.viewport.width);
    // Measured only once the width has reached that of the screen, so the position is not read
    // from a layout that is still changing.
    expect((await box())?.y).toBeGreaterThanOrEqual(160);
    await page.getByRole("link", { name: "Privacy notice" }).first().tap();
    await expect(page.getByRole("button", { name: "Back" })).toBeInViewport();
    await page.getByRole("button", { name: "Back" }).tap();
    await page.getByRole("button", { name: "Accept" }).tap();
    await expectApp(page);
  });
});

test.describe("a new password", () => {
  for (const moment of ["at the start", "in the running app"]) {
    test(`is set ${moment}`, async ({ page, platform }) => {
      const rule: Rule = { demand: demands.password };
      if (moment === "at the start") await platform.rule(rule);
      await start(page, platform);
      if (moment !== "at the start") {
        await expectApp(page);
        await platform.rule(rule);
        // The running app learns of the demand only from an answer of the server, so one request
        // is made for that purpose.
        await use(page);
      }
      await page.getByPlaceholder("Enter your new password").fill("a new one");
      await page.getByRole("button", { name: "Change password" }).click();
      await expectApp(page);
    });
  }
});

for (const [name, layout] of [
  ["on a desktop", {}],
  ["on a phone", androidPhone],
] as const) {
  test.describe(`a new password that is asked for ${name}`, () => {
    // The empty object changes nothing and leaves the usual desktop settings in place, so one body
    // of tests serves both layouts.
    test.use(layout);

    test("waits for whoever writes, and leads back to the text", async ({ page, platform }) => {
      const questions: string[] = [];
      // With a listener in place Playwright no longer closes the browser's own dialogs by itself,
      // and the page would stand still if nobody answered them. They are accepted and noted by
      // type, so the test can go on and still fail at its end if one appeared.
      page.on("dialog", (question) => {
        questions.push(question.type());
        void question.accept();
      });
      const { id } = (await platform.state("posts")).find(
        ({ channelID }) => channelID === platform.ids.companyChannel,
      )!;
      await platform.signIn(page, "editor");
      await page.goto(`/content/news/post/${id}`);
      const edit = page.getByRole("button", { name: /^Edit/ });
      await edit.click();
      const title = page.getByRole("textbox", { name: "Title" });
      await title.fill("Half a text");
      await platform.rule({ demand: demands.password });
      const save = page.getByRole("button", { name: "Save", exact: true });
      await save.click();
      // The refused attempt has to be over before more is typed. Otherwise the longer text might
      // still be part of that attempt.
      await expect(save).toBeEnabled();
      // Differs from what was sent when saving, so the check at the end tells the latest text from
      // the one that was refused.
      await title.fill("Half a longer text");
      await page.getByRole("alert").getByRole("button", { name: "Set password" }).click();
      await page.getByPlaceholder("Enter your new password").fill("a new one");
      await page.getByRole("button", { name: "Change password" }).click();
      // On a desktop the way back ends at the post, and the editor has to be opened once more. On
      // a phone the title is there without that click.
      if (name === "on a desktop") await edit.click();
      await expect(title).toHaveValue("Half a longer text");
      expect(questions).toEqual([]);
    });

    test("leads back to a comment that is being written", async ({ page, platform }) => {
      const [existing] = await platform.state("comments");
      await start(page, platform, `/content/news/post/${existing?.rootID}`);
      const comment = page.getByPlaceholder(/comment/);
      await comment.fill("I agree");
      await platform.rule({ demand: demands.password });
      // Brings up the demand by a request that has nothing to do with the comment, so the text is
      // still unsent when the question comes.
      await use(page);
      await page.getByRole("alert").getByRole("button", { name: "Set password" }).click();
      await page.getByPlaceholder("Enter your new password").fill("a new one");
      await page.getByRole("button", { name: "Change password" }).click();
      await expect(comment).toHaveValue("I agree");
    });
  });
}

for (const [button, field] of [
  ["Set password", "New password"],
  ["Sign in", "Email address"],
] as const) {
  test(`"${button}" also leads there from a page that opens for everybody`, async ({ page, platform }) => {
    const { sessionID = "" } = await platform.signIn(page, "employee");
    await page.goto("/recommend");
    await page.getByRole("textbox", { name: /email/i }).fill("rosa@demo.example");
    // Each button has its own cause: an ended session calls for "Sign in", a demand for a new
    // password calls for "Set password". The request below lets the page notice either of them.
    if (button === "Sign in") await platform.expire(sessionID);
    else await platform.rule({ demand: demands.password });
    await use(page);
    await page.getByRole("alert").getByRole("button", { name: button }).click();
    await expect(page.getByLabel(field, { exact: true })).toBeVisible();
  });
}

test.describe("on a phone of a company with a public area", () => {
  test.use(androidPhone);

  test("signing in again leads back to the text", async ({ page, platform }) => {
    // Comes before the sign-in, so that the app already finds the public area in its settings when
    // it starts.
    await platform.configure("app", { publicArea: { apiToken: "tarvolina-public" } });
    const [existing] = await platform.state("comments");
    const { sessionID = "" } = await platform.signIn(page, "employee");
    await page.goto(`/content/news/post/${existing?.rootID}`);
    const comment = page.getByPlaceholder(/comment/);
    await comment.fill("I agree");
    await platform.expire(sessionID);
    await use(page);
    await page.getByRole("alert").getByRole("button", { name: "Sign in" }).click();
    // With a public area the button in the alert does not lead straight to the form. A second
    // "Sign in" on the page opens it, and the first match is taken as there may be several.
    await page.getByRole("button", { name: "Sign in" }).first().click();
    await page.getByLabel("Email address").fill("employee@demo.example");
    await page.getByLabel("Password", { exact: true }).fill("demo");
    await page.keyboard.press("Enter");
    await expect(comment).toHaveValue("I agree");
  });
});

test.describe("a profile that is not complete", () => {
  test.beforeEach(({ platform }) =>
    platform.flags("preview_signin_rework", "preview_signin_rework_complete_profile"),
  );

  test("is completed before the app opens", async ({ page, platform }) => {
    await platform.rule({ demand: demands.profile });
    await start(page, platform);
    await page.getByPlaceholder("Choose a password").fill("a new one");
    await page.getByRole("button", { name: "Continue" }).click();
    await expectApp(page);
  });

  test("is completed over the page that was open", async ({ page, platform }) => {
    await start(page, platform, "/about");
    await expectApp(page);
    await platform.rule({ demand: demands.profile });
    await use(page);
    // Everything is looked for within the dialog, because the page that was open still lies
    // beneath it.
    const form = page.locator(".dialog.login");
    await form.getByPlaceholder("Choose a password").fill("a new one");
    await form.getByRole("button", { name: "Continue" }).click();
    // Has to be checked by itself: the class on the root, the page beneath and the missing terms
    // could satisfy expectApp while this dialog is still open.
    await expect(form).toBeHidden();
    await expectApp(page);
  });
});

test.describe("what only the menu is refused for", () => {
  // Limits a rule to one path. The other requests are answered as usual, so the app gets further
  // in its start than with a demand on everything.
  const onMenu = { path: "/api/menu" };

  for (const [name, answer] of [
    ["terms", "Accept"],
    ["consent", "Decline"],
  ] as const) {
    test(`${name}: the app opens once the question is answered`, async ({ page, platform }) => {
      await platform.rule({ on: onMenu, demand: demands[name] });
      await start(page, platform);
      await page.getByRole("button", { name: answer }).click();
      await expectApp(page);
      // Content has to appear too, since a frame without any news would already pass expectApp.
      await expect(page.locator("article").first()).toBeVisible();
    });
  }

  test("a new password: it is asked for, after one reload at most", async ({ page, platform }) => {
    let starts = 0;
    page.on("request", (request) => {
      // Counts loads of a document and not the requests for scripts or data. The first visit makes
      // 1, a reload makes 2, and a loop of reloads would soon pass the limit below.
      if (request.isNavigationRequest()) starts += 1;
    });
    await platform.rule({ on: onMenu, demand: demands.password });
    await start(page, platform);
    await page.getByPlaceholder("Enter your new password").fill("a new one");
    // Stands after the field was filled, which waits for the form, and before the password is
    // sent. So loads that follow the change of the password do not count.
    expect(starts).toBeLessThanOrEqual(2);
    await page.getByRole("button", { name: "Change password" }).click();
    await expectApp(page);
  });

  test("a profile that is not complete: it can be completed", async ({ page, platform }) => {
    await platform.flags("preview_signin_rework", "preview_signin_rework_complete_profile");
    await platform.rule({ on: onMenu, demand: demands.profile });
    await start(page, platform);
    await page.getByPlaceholder("Choose a password").fill("a new one");
    await page.getByRole("button", { name: "Continue" }).click();
    await expectApp(page);
  });
});

test("whoever signs in again in one tab goes on in the others", async ({ page, platform }) => {
  const { sessionID = "" } = await platform.signIn(page, "employee");
  await page.goto("/");
  // The session may end only after the app has started. Otherwise the first tab would meet the
  // ended session at its start and show the form by itself.
  await platform.appStarted();
  await platform.expire(sessionID);
  // A page of the same context shares cookies and storage with the first one, as two tabs of one
  // browser do.
  const other = await page.context().newPage();
  await other.goto("/");
  await other.getByLabel("Email address").fill("employee@demo.example");
  await other.getByLabel("Password", { exact: true }).fill("demo");
  await other.keyboard.press("Enter");
  await expect(other.locator("html")).toHaveClass(/loggedin/);
  await page.bringToFront();
  await page.getByRole("switch", { name: "Like" }).first().click();
  // The first tab was neither reloaded nor signed in again. That its like is answered with 200
  // shows that it goes on with the session from the other tab.
  const [like] = await platform.log({ path: "/api/posts/*/likes", count: 1 });
  expect(like?.status).toBe(200);
});

test("what was typed into the profile is there again after the session has ended", async ({
  page,
  platform,
}) => {
  const { sessionID = "" } = await platform.signIn(page, "employee");
  await page.goto("/profile");
  await page.getByLabel("Ask me about").fill("Herbs and tomatoes");
  await platform.expire(sessionID);
  // Saving is what runs into the ended session here, so the text was typed but never stored when
  // the form for signing in appears.
  await page.getByRole("button", { name: "Save profile" }).click();
  await page.getByRole("alert").getByRole("button", { name: "Sign in" }).click();
  await page.getByLabel("Email address").fill("employee@demo.example");
  await page.getByLabel("Password", { exact: true }).fill("demo");
  await page.getByRole("button", { name: "Sign in" }).click();
  await expect(page.getByLabel("Ask me about")).toHaveValue("Herbs and tomatoes");
  // The text in the field could be a mere copy kept in the browser. Saving it again shows that the
  // new session is in use.
  await page.getByRole("button", { name: "Save profile" }).click();
  await expect(page.getByText("Saved!")).toBeVisible();
});

test("a comment that new terms hold back is sent once they are accepted", async ({ page, platform }) => {
  const [existing] = await platform.state("comments");
  await start(page, platform, `/content/news/post/${existing?.rootID}`);
  await page.getByPlaceholder(/comment/).fill("I agree");
  // Concerns only the sending of comments, so the page opens and the text can be typed
  // undisturbed.
  await platform.rule({ on: { method: "POST", path: "/api/articles/*/comments" }, demand: demands.terms });
  await page.getByRole("button", { name: "Send" }).click();
  await page.getByRole("button", { name: "Accept" }).click();
  // Exactly one: none would mean that the comment was lost with the refusal, two that it was sent
  // again although it had arrived.
  await expect(page.locator(".comment").filter({ hasText: "I agree" })).toHaveCount(1);
  await expect(page.getByRole("alert")).toHaveCount(0);
  await expect(page.getByPlaceholder(/comment/)).toHaveValue("");
});
