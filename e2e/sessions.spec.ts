/** Whose page it is: sessions end, and people come and go, in several tabs and frames of one browser. */
import type { BrowserContext, Page } from "@playwright/test";
import { type DemoPlatform, expect, test } from "./platform";

/**
 * Has to run before somebody signs in, since it changes how the session travels. The minus takes
 * the flag for the header away, and the other flag puts the cookie in its place.
 */
async function keepSessionsInCookies(platform: DemoPlatform): Promise<void> {
  await platform.flags("-session_header", "session_cookie");
  await platform.configure("options", { namelessSessions: true });
}

/**
 * Returns right after Enter, without waiting for an answer. Callers therefore go on with a check
 * that waits, such as expectUser.
 */
async function signIn(page: Page, name: string): Promise<void> {
  await page.getByLabel("Email address").fill(`${name}@demo.example`);
  await page.getByLabel("Password", { exact: true }).fill("demo");
  await page.keyboard.press("Enter");
}

/**
 * Reads the user from the classes of the html element, where "loggedin" has to come before the
 * user's ID. As toHaveClass retries, this also waits for a sign-in that is still under way.
 */
const expectUser = (page: Page, platform: DemoPlatform, name: string) =>
  expect(page.locator("html")).toHaveClass(new RegExp(`loggedin.*user-${platform.ids[name]}`));

/**
 * Needs a tab whose user is signed in, and leaves it at the sign-in form, so that signIn can
 * follow directly.
 */
async function signOut(page: Page): Promise<void> {
  await page.goto("/settings");
  await page.getByRole("button", { name: "Sign out" }).click();
  await expect(page.getByLabel("Email address")).toBeVisible();
}

const comment = (page: Page) => page.getByPlaceholder(/comment/);

/** The employee's own tab, with a comment that is half written. */
async function writeComment(page: Page, platform: DemoPlatform) {
  // Starting from an existing comment leads to a post that has comments: its rootID becomes the
  // last part of the path.
  const [existing] = await platform.state("comments");
  const path = `/content/news/post/${existing?.rootID}`;
  const { sessionID = "" } = await platform.signIn(page, "employee");
  await page.goto(path);
  // The field is filled only after the app has started, so that the app notices the text.
  await platform.appStarted();
  await comment(page).fill("Half a thought");
  return { path, sessionID };
}

/** Until the tab has asked who is there. For tests, all tabs are visible. */
async function comeBack(page: Page, platform: DemoPlatform): Promise<void> {
  const path = "/auth/discover";
  // The requests so far are counted before the event is sent. With 3 in the log, the last line
  // waits for the 4th; counted afterwards, the new request might already be among them, and the
  // wait would be for one that never comes.
  const { length } = await platform.log({ path });
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await platform.log({ path, count: length + 1 });
}

/**
 * A tab of the same context shares cookies and localStorage with the others, but has a
 * sessionStorage of its own.
 */
const openTab = async (context: BrowserContext, path = "/") => {
  const page = await context.newPage();
  await page.goto(path);
  return page;
};

// Each test in the block runs twice, once for each way of carrying the session. "as const" keeps
// the pairs as tuples, so that prepare is known to be a function.
for (const [transport, prepare] of [
  ["a header", async () => {}],
  ["a cookie alone", keepSessionsInCookies],
] as const) {
  test.describe(`with the session in ${transport}`, () => {
    // Runs before the test signs anybody in, as keepSessionsInCookies requires.
    test.beforeEach(({ platform }) => prepare(platform));

    test("a tab belongs to whoever signs in next, and what was written to its author", async ({
      page,
      platform,
      context,
    }) => {
      const { path, sessionID } = await writeComment(page, platform);
      // Ends the session on the server only. The open tab has not been told, and its half-written
      // comment is still there.
      await platform.expire(sessionID);
      const other = await openTab(context);
      await signIn(other, "editor");
      await expectUser(other, platform, "editor");
      // The first tab has to follow the new user by itself: it is neither reloaded nor brought
      // back with comeBack.
      await expectUser(page, platform, "editor");
      await page.goto(path);
      // The editor opens the very post on which the employee was writing and must not see the
      // text.
      await expect(comment(page)).toHaveValue("");

      await signOut(other);
      await signIn(other, "employee");
      await expectUser(other, platform, "employee");
      await page.goto(path);
      await expectUser(page, platform, "employee");
      // The session ended without the employee signing out, so the text was kept and returns to
      // its author, although the editor has signed in and out in between.
      await expect(comment(page)).toHaveValue("Half a thought");
      // None of the changes of user may have sent the unfinished comment.
      expect(await platform.log({ method: "POST", path: "/api/articles/*/comments" })).toEqual([]);
    });

    test("a tab keeps its page while the same person signs in again in another one", async ({
      page,
      platform,
      context,
    }) => {
      const { path, sessionID } = await writeComment(page, platform);
      // This tab takes part in the employee's session from the start, so both tabs lose it when it
      // expires.
      const other = await openTab(context, "/about");
      await expectUser(other, platform, "employee");
      await platform.expire(sessionID);
      await comeBack(page, platform);
      // Looked for inside the alert, because the sign-in form has a button of the same name.
      const notice = page.getByRole("alert").getByRole("button", { name: "Sign in" });
      await expect(notice).toBeVisible();
      await other.goto("/");
      await expect(other.getByLabel("Email address")).toBeVisible();
      // Asks again while the other tab already shows the sign-in form. Even so, the first tab has
      // to stay on its post with the text in place.
      await comeBack(page, platform);
      await expect(comment(page)).toHaveValue("Half a thought");

      await signIn(other, "employee");
      // The notice goes away without any action in this tab, because the same person is back.
      await expect(notice).toBeHidden();
      await page.getByRole("button", { name: "Send" }).click();
      // Exactly one comment: the text was neither lost nor sent twice. The unchanged address
      // afterwards shows that the page was never left.
      await expect(page.locator(".comment").filter({ hasText: "Half a thought" })).toHaveCount(1);
      await expect(page).toHaveURL(path);
    });

    test("whoever signs out leaves all tabs, and no texts", async ({ page, platform, context }) => {
      const { path } = await writeComment(page, platform);
      // Signing out on purpose, unlike a session that expires, also discards what was written.
      // That is why the employee finds an empty field at the end of this test, but the old text in
      // the first one.
      await signOut(await openTab(context));
      // Lets the first tab notice the sign-out, so that it shows the form that signIn fills in
      // next.
      await comeBack(page, platform);
      await signIn(page, "editor");
      await expectUser(page, platform, "editor");
      await signOut(page);
      await signIn(page, "employee");
      await expectUser(page, platform, "employee");
      await page.goto(path);
      await expect(comment(page)).toHaveValue("");
    });
  });
}

test("what somebody sends while the next one signs in is not sent as theirs", async ({
  page,
  platform,
  context,
}) => {
  // Cookies are needed here: all tabs send the same one, so a request from the employee's tab
  // would go out with the editor's session.
  await keepSessionsInCookies(platform);
  const { sessionID } = await writeComment(page, platform);
  await platform.expire(sessionID);
  const other = await openTab(context);
  // The form shows that the new tab has found the session ended, before the sign-in is
  // intercepted.
  await expect(other.getByLabel("Email address")).toBeVisible();
  // The answer to the sign-in brings the cookie before the app can know of it.
  await other.route("**/api/sessions", async (route) => {
    // The sign-in really happens here, but the tab that asked for it does not get the answer yet.
    // "Send" is clicked in exactly this gap, and then the request is aborted, so that the app has
    // to find out about the new user in another way.
    await route.fetch();
    await page.getByRole("button", { name: "Send" }).click();
    await route.abort();
  });
  await signIn(other, "editor");
  // Both have to hold: the employee's tab passes to the editor, and the comment was not posted
  // under the editor's name.
  await expectUser(page, platform, "editor");
  expect(await platform.log({ method: "POST", path: "/api/articles/*/comments" })).toEqual([]);
});

test("whoever signs out in the control panel, which shares the session, leaves the app, too", async ({
  page,
  platform,
  context,
}) => {
  const { sessionID } = await writeComment(page, platform);
  const { baseURL } = (await platform.state("app")).system;
  // A bare page under the same origin is enough, since it shares localStorage with the app. None
  // of the app's code runs in it, so it cannot react to the sign-out itself.
  await context.route("/admin/", (route) => route.fulfill({ contentType: "text/html", body: "Users" }));
  const controlPanel = await openTab(context, "/admin/");
  await platform.expire(sessionID);
  // Does what the control panel leaves behind after a sign-out: the session is over on the server,
  // and the shared entry is gone. The key begins with the baseURL from the app's configuration.
  await controlPanel.evaluate((key) => localStorage.removeItem(key), `${baseURL}__sessionInfo`);
  await comeBack(page, platform);
  await expect(page.getByLabel("Email address")).toBeVisible();
});

for (const [what, isOver] of [
  ["a missing right", false],
  ["an ended session", true],
] as const) {
  test(`the server may refuse by any name: ${what}`, async ({ page, platform }) => {
    const { sessionID = "" } = await platform.signIn(page, "employee");
    await page.goto("/");
    await platform.appStarted();
    if (isOver) await platform.expire(sessionID);
    // Both cases get the same status and the same type, so the answer alone does not tell them
    // apart. They differ only in whether the session was ended in the line above.
    await platform.rule({ on: { path: "/api/**" }, status: 401, json: { type: "Unauthorized" } });
    await page.getByRole("switch", { name: "Like" }).first().click();
    await expect(page.getByRole("alert")).toContainText(isOver ? "session has expired" : "went wrong");
    // One failure must not be reported by two messages.
    await expect(page.getByRole("alert")).toHaveCount(1);
    await page.goto("/settings");
    if (isOver) await expect(page.getByLabel("Email address")).toBeVisible();
  });
}

test("an ended session can be left", async ({ page, platform }) => {
  const { sessionID = "" } = await platform.signIn(page, "employee");
  await page.goto("/settings");
  await platform.appStarted();
  await platform.expire(sessionID);
  // The server no longer knows this session, but signing out has to lead to the sign-in form all
  // the same.
  await page.getByRole("button", { name: "Sign out" }).click();
  await expect(page.getByLabel("Email address")).toBeVisible();
});

test("two frames of a tab keep what was written in each", async ({ page, platform }) => {
  const posts = (await platform.state("posts")).filter(
    (post) => post.channelID === platform.ids.companyChannel,
  );
  const paths = posts.slice(0, 2).map(({ id }) => `/content/news/post/${id}`);
  await platform.signIn(page, "employee");
  const body = paths.map((path) => `<iframe src="${path}" width="600" height="800"></iframe>`).join("");
  // The surrounding page comes from the app's own origin. Its two frames therefore share one
  // sessionStorage, where texts could overwrite each other.
  await page.route("/two-posts", (route) => route.fulfill({ contentType: "text/html", body }));
  await page.goto("/two-posts");
  const fields = paths.map((_path, index) =>
    page
      .frameLocator("iframe")
      .nth(index)
      .getByPlaceholder(/comment/),
  );
  // The first field is written again after the second one, so the test also covers a frame that
  // saves after its neighbour: "One more" has to replace "One" and leave "Two" alone.
  for (const [index, text] of [
    [0, "One"],
    [1, "Two"],
    [0, "One more"],
  ] as const)
    await fields[index]!.fill(text);
  await page.reload();
  await expect(fields[0]!).toHaveValue("One more");
  await expect(fields[1]!).toHaveValue("Two");
});

test("whoever is sent by the control panel returns there, also in a tab that has shown the sign-in", async ({
  page,
  platform,
}) => {
  // The sign-in is shown once before there is any address to return to, and only then is the
  // address stored and the tab reloaded.
  await page.goto("/");
  await expect(page.getByLabel("Email address")).toBeVisible();
  const { baseURL } = (await platform.state("app")).system;
  // The value is stored as JSON, which is why the path stands in double quotes inside the string.
  await page.evaluate((key) => localStorage.setItem(key, '"/admin/users"'), `${baseURL}__after-signin-url`);
  await page.reload();
  await page.route("/admin/users", (route) => route.fulfill({ contentType: "text/html", body: "All users" }));
  await signIn(page, "admin");
  await expect(page.getByText("All users")).toBeVisible();
});

test("with a cookie, a visitor's tab learns who has signed in in another one, and begins with them", async ({
  page,
  platform,
  context,
}) => {
  await keepSessionsInCookies(platform);
  // With a public area, a visitor sees pages without signing in. The form is not shown at once, so
  // the test has to click a "Sign in" button first.
  await platform.configure("app", { publicArea: { apiToken: "tarvolina-public" } });
  await page.goto("/");
  const signInButton = (tab: Page) => tab.getByRole("button", { name: "Sign in" }).first();
  await expect(signInButton(page)).toBeVisible();
  // The tab has to finish its start as a visitor before anybody signs in elsewhere; otherwise it
  // might learn of the editor while still loading.
  await page.waitForLoadState("networkidle");
  const other = await openTab(context);
  await signInButton(other).click();
  await signIn(other, "editor");
  await expectUser(other, platform, "editor");
  // Nobody signs in or reloads in this tab. Asking who is there has to be enough for it to take
  // over the editor's session from the cookie.
  await comeBack(page, platform);
  await expectUser(page, platform, "editor");
});
