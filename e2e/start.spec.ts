/** The start up to the first page, and what the user sees when it cannot go on. */
import type { Page, Request } from "@playwright/test";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

/**
 * The English heading of the page that stands in when the app cannot start. The tests in other
 * languages bring texts of their own.
 */
const failure = "The app could not be loaded";

test("a signed-in start asks only for what is there, and for little", async ({ page, platform }) => {
  const scripts: string[] = [];
  const failed: string[] = [];
  // The listeners are attached before the first page is opened, as they hear only what happens
  // afterwards.
  page.on("request", (request) => {
    if (request.resourceType() === "script") scripts.push(request.url());
  });
  page.on("requestfailed", (request) => failed.push(request.url()));
  // An answer with an error status still counts as a finished request and does not cause
  // "requestfailed". Both kinds are collected in one list.
  page.on("response", (response) => {
    if (response.status() >= 400) failed.push(`${response.status()} ${response.url()}`);
  });
  await platform.signIn(page, "employee");
  await page.goto("/");
  await expect(page.locator("html")).toHaveClass(/loggedin/);
  await expect(page.locator("#wrapper > *").first()).toBeVisible();
  expect(failed).toEqual([]);
  // On a slow machine some of the shell's later pieces are among them.
  expect(scripts.length).toBeLessThan(30);

  await platform.log({ path: "/api/notifications/inbox", count: 1 });
  await platform.log({ path: "/api/menu/quicklinks", count: 1 });
  // Each call becomes one line of method, path and query, so that equal calls are equal strings.
  // The same path with another query is a different call.
  const calls = (await platform.log({ port: "a" })).map(({ method, path, query }) =>
    [method, path, JSON.stringify(query)].join(" "),
  );
  // Keeps what has occurred before: of A, B, A the last is left, as its first place is 0 and not
  // 2.
  const repeated = calls.filter((call, index) => calls.indexOf(call) !== index);
  // What the first page shows is read from then on, and the counts in the menu change with it.
  expect(repeated.filter((call) => !/ \/api\/menu |tracking/.test(call))).toEqual([]);
});

test("what asks for the session does not wait for the code that pages share", async ({ request }) => {
  const page = await (await request.get("/")).text();
  // Reads the names out of the HTML, without running anything. The letters after the folder are
  // taken up to the first other sign, so "services-1a.js" gives "services".
  const first = Array.from(
    page.matchAll(/<link rel="modulepreload"[^>]*\/js\/([a-z]+)/gi),
    ([, name]) => name,
  );
  expect(first).toContain("services");
  expect(first).not.toContain("shared");
});

test("the browsers of phones that get no newer one are enough", async ({ page, platform }) => {
  const errors: string[] = [];
  page.on("pageerror", ({ message }) => errors.push(message));
  // What Safari 16 does not know.
  await page.addInitScript(() => {
    // An array's iterator inherits from the prototype of array iterators, and that from the one
    // which all built-in iterators share. The helpers live on the latter; the methods of arrays
    // with the same names are not touched.
    const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values())) as object;
    for (const name of ["map", "filter", "some", "every", "find", "forEach", "reduce", "toArray"])
      Reflect.deleteProperty(iterators, name);
    for (const [owner, name] of [
      [URL, "canParse"],
      [URL, "parse"],
      [Promise, "withResolvers"],
      [Object, "groupBy"],
      [Map, "groupBy"],
      [AbortSignal, "any"],
      [Element.prototype, "checkVisibility"],
      [window, "requestIdleCallback"],
    ] as const)
      Reflect.deleteProperty(owner, name);
  });
  await platform.signIn(page, "employee");
  await page.goto("/");
  // Opens a post, so that code beyond the first page has to manage without them too.
  await page.locator(".news-feed-post-image").first().click();
  await expect(page.locator(".comments-section").first()).toBeVisible();
  expect(errors).toEqual([]);
});

test("a start asks once who is there", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  // Signing in may have asked as well. Only the difference counts: one more than before.
  const before = await platform.log({ path: "/auth/discover" });
  await page.goto("/");
  await expect(page.locator("article").first()).toBeVisible();
  expect(await platform.log({ path: "/auth/discover" })).toHaveLength(before.length + 1);
});

test("a page asks at the same time for all that it shows", async ({ page, platform }) => {
  const { employee, companyChannel: channel, editor } = platform.ids;
  const [post] = await platform.state("posts");
  const comment = await platform.add("comments", { parentID: post!.id, authorID: employee, text: "Yes!" });
  await platform.signIn(page, "employee");
  // Each row holds the page's address, the request whose answer is held back, and another that
  // must be sent in spite of it.
  const pages = [
    [`content/news/post/${post!.id}/comments/${comment.id}`, `posts/${post!.id}`, `comments/${comment.id}`],
    [`content/news/channel/${channel}`, `installations/${channel}`, `channels/${channel}/articles`],
    [`profile/${editor}`, `users/${editor}`, `users/${editor}/comments`],
  ] as const;
  for (const [address, held, other] of pages) {
    const release = await platform.rule({ on: { path: `/api/${held}` }, hold: true });
    await page.goto(`/${address}`);
    // The first answer is still held. If the page asked for one thing after the other, this
    // request would not come before the release.
    expect(await platform.log({ path: `/api/${other}`, count: 1 })).toHaveLength(1);
    // Let go before the next round, so that no page has to deal with what was held for the one
    // before.
    await release();
  }
});

test("the start shows that it goes on until there is a page", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  // Without a menu the start gets as far as the signed-in user, but not to a page, which is the
  // state to look at.
  const release = await platform.rule({ on: { path: "/api/menu" }, hold: true });
  await page.goto("/");
  await expect(page.locator("html")).toHaveClass(/loggedin/);
  // The spinner is drawn by a pseudo-element, which no locator can find. The name of its animation
  // tells whether it turns.
  const spinner = () =>
    page.locator("#wrapper").evaluate((wrapper) => getComputedStyle(wrapper, "::before").animationName);
  // Notices have their place by then.
  await expect(page.locator(".growls")).toBeAttached();
  expect(await spinner()).toBe("start-spinner");
  await release();
  // Polled, as the page appears some time after the menu has been let go.
  await expect.poll(spinner).toBe("none");
});

/**
 * Each entry has a name for the test's title, the files that are affected, and the way to break
 * them. The pattern stands apart because the test needs the same one to take the route away.
 */
const breakers: [name: string, files: string, answer: (page: Page, files: string) => Promise<unknown>][] = [
  [
    "no configuration",
    "**/app.json",
    (page, files) => page.route(files, (route) => route.fulfill({ status: 404 })),
  ],
  [
    "a broken one",
    "**/app.json",
    (page, files) => page.route(files, (route) => route.fulfill({ body: "{" })),
  ],
  ["no connection", "**/app.json", (page, files) => page.route(files, (route) => route.abort())],
  [
    "services that cannot be fetched",
    "**/js/services-*.js",
    (page, files) => page.route(files, (route) => route.abort()),
  ],
  [
    "a first screen that cannot be fetched",
    "**/js/shell-*.js",
    (page, files) => page.route(files, (route) => route.abort()),
  ],
];

for (const [name, files, breakStart] of breakers) {
  test(`a start with ${name} says so, and can be tried again`, async ({ page }) => {
    await breakStart(page, files);
    await page.goto("/");
    // With the focus on the heading, a screen reader tells of the failure without being led there.
    await expect(page.getByRole("heading", { name: failure })).toBeFocused();
    // Must come before the button is pressed, or the second try would fail like the first.
    await page.unroute(files);
    await page.getByRole("button", { name: "Try again" }).click();
    await expect(page.locator("html")).toHaveClass(/loggedout/);
    await expect(page.getByText(failure)).toBeHidden();
  });
}

test.describe("in a German browser", () => {
  test.use({ locale: "de-DE" });

  test("the failure is told in German", async ({ page }) => {
    // The configuration fails early in the start, so the German words have to be at hand without
    // it.
    await page.route("**/app.json", (route) => route.abort());
    await page.goto("/");
    await expect(page.getByRole("heading")).toHaveText("Die App konnte nicht geladen werden");
  });
});

test.describe("in a French browser", () => {
  test.use({ locale: "fr-FR" });

  test("a failure that comes after the texts is told in French", async ({ page }) => {
    // Here the configuration arrives and the shell does not, so the failure comes at a later step
    // than in the German test.
    await page.route("**/js/shell-*.js", (route) => route.abort());
    await page.goto("/");
    await expect(page.getByRole("heading")).toHaveText("Impossible de charger l’application");
    await expect(page.getByRole("button")).toHaveText("Réessayer");
  });
});

test("a native shell uncovers the failure", async ({ page }) => {
  await page.route("**/app.json", (route) => route.abort());
  await page.goto("/shell/ios/app");
  await expect(page.getByRole("heading", { name: failure })).toBeVisible();
  // The image that covers the start has to be removed, not just the failure drawn beneath it.
  await expect(page.locator("#pretend-launch-image")).toHaveCount(0);
});

test("an address that opens a dialog opens it over the home page", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/settings/groups");
  const dialog = page.getByRole("dialog", { name: "My groups" });
  await expect(dialog).toBeVisible();
  await dialog.getByRole("button", { name: "Close" }).click();
  await expect(dialog).toBeHidden();
  // Closing the dialog leaves the user on the news page under it, and the address no longer names
  // the dialog.
  await expect(page).toHaveURL(/\/content\/news\/\w+$/);
});

test("a browser that keeps nothing starts, with a warning", async ({ page }) => {
  await page.addInitScript(() => {
    // The getter throws as soon as the property is read, not only when an entry is written. Code
    // that merely looks whether there is a storage meets the error too.
    Object.defineProperty(window, "localStorage", {
      get() {
        throw new DOMException("denied", "SecurityError");
      },
    });
  });
  await page.goto("/");
  await expect(page.getByText("does not support storing settings locally")).toBeVisible();
  await expect(page.locator("html")).toHaveClass(/loggedout/);
});

test("a hosting page may keep the code elsewhere", async ({ page, platform }) => {
  const fromElsewhere: string[] = [];
  const note = (request: Request) => {
    if (/\/js\/.*\.js$/.test(request.url())) fromElsewhere.push(new URL(request.url()).pathname);
  };
  // The function runs in the browser and cannot see the variables of the test, so the address is
  // handed over as its argument.
  await page.addInitScript(
    (address) => Object.assign(window, { immutableStaticsUrl: address }),
    `${platform.url}/mirror`,
  );
  await page.route("**/mirror/js/*", (route) => {
    note(route.request());
    // Answers with the built file of the same name: the last part of the address, such as
    // "shell-1.js", is looked up in dist/js.
    return route.fulfill({ path: `dist/js/${route.request().url().split("/").pop()}` });
  });
  await page.goto("/");
  await expect(page.locator("html")).toHaveClass(/loggedout/);
  await expect(page.getByRole("heading", { name: "Sign in" })).toBeVisible();
  // At least three files, so the scripts that are loaded by others have also come from there, not
  // just a first one.
  expect(fromElsewhere.length).toBeGreaterThan(2);
});

test("a part whose code gets lost leaves the rest of the page, and comes when it is asked for again", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "employee");
  await page.route("**/js/{Video,UserSettingsMenu}-*", (route) => route.abort());
  await page.goto("/");
  const notices = page.getByRole("status").filter({ hasText: "Try again" });
  await expect(notices.first()).toBeVisible();
  // One is visible by now, so "not one" means several: each lost part has a notice of its own.
  await expect(notices).not.toHaveCount(1);
  await expect(page.locator("article").first()).toBeVisible();
  // A route is found again by its pattern, so this has to be the same text as above.
  await page.unroute("**/js/{Video,UserSettingsMenu}-*");
  await page.locator("#header").getByRole("button", { name: "Try again" }).click();
  // Only the notice in the header was pressed, and yet those of the videos go with it.
  await expect(notices).toHaveCount(0);
  await expect(page.getByRole("button", { name: /play/i }).first()).toBeAttached();
});

test("what stands around the pages is asked for again when its code or styles got lost", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "employee");
  const lost = "**/js/{ClientSidebar-*.css,DesktopHeader-*.js}";
  await page.route(lost, (route) => route.abort());
  await page.goto("/");
  const retry = page.getByRole("alert").getByRole("button", { name: "Try again" });
  // Styles of one part and code of another are lost, but there is a single notice, and one press
  // on it brings both back.
  await expect(retry).toHaveCount(1);
  await expect(page.locator("article").first()).toBeVisible();
  await page.unroute(lost);
  await retry.click();
  await expect(page.getByRole("navigation").getByRole("link", { name: "News" }).first()).toBeVisible();
  await expect(page.locator("#header").getByRole("search")).toBeVisible();
  await expect(retry).toHaveCount(0);
});

test("a sidebar whose code nobody answers for offers a new start", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  // Replaces the timers before the page is opened, so that the 15 seconds below pass at once.
  await page.clock.install();
  let isHeld = true;
  // A handler that does nothing leaves the request open, neither answered nor failed. Once isHeld
  // is false, new requests are passed on.
  await page.route("**/js/ClientSidebar-*.js", (route) => (isHeld ? undefined : route.fallback()));
  // The page counts as loaded only once all that it has asked for is there.
  await page.goto("/", { waitUntil: "commit" });
  // The header shows that the start has come far enough for the wait to run. Time that is skipped
  // earlier would not count towards it.
  await expect(page.locator("#header").getByRole("search")).toBeVisible();
  await page.clock.fastForward(15_000);
  isHeld = false;
  await page.getByRole("alert").getByRole("button", { name: "Try again" }).click();
  await expect(page.locator("#sidebar")).toBeVisible();
});

test("a page whose code nobody answers for offers a new start, which leads to it", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "employee");
  await page.clock.install();
  await page.goto("/");
  // Else other code would be late with it.
  await platform.appStarted();
  let isHeld = true;
  await page.route("**/js/BookmarksPage-*.js", (route) => (isHeld ? undefined : route.fallback()));
  await page.evaluate("NavigationMgr.goTo('/bookmarks')");
  // The class says that the page is being waited for. Only then may the clock go on.
  await expect(page.locator("html")).toHaveClass(/page-on-its-way/);
  await page.clock.fastForward(15_000);
  isHeld = false;
  await page.getByRole("alert").getByRole("button", { name: "Try again" }).click();
  await expect(page.locator("#wrapper").getByRole("article").first()).toBeVisible();
  // The new start does not lead home but to the page that was asked for.
  await expect(page).toHaveURL(/\/bookmarks$/);
  await expect(page.locator("html")).not.toHaveClass(/page-on-its-way/);
});

test("a page whose code got lost comes with a new start, as soon as the server answers", async ({
  page,
  platform,
  context,
}) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  await platform.appStarted();
  // Going offline after the start loses the code of the next page, while what is already shown
  // stays.
  await context.setOffline(true);
  await page.evaluate("NavigationMgr.goTo('/bookmarks')");
  const retry = page.getByRole("alert").getByRole("button", { name: "Try again" });
  // Tried once while still offline: this must bring the notice back, a single one, and leave the
  // old page standing.
  await retry.click();
  await expect(page.getByText("currently offline")).toBeVisible();
  await expect(page.locator("article").first()).toBeVisible();
  await expect(retry).toHaveCount(1);
  await context.setOffline(false);
  await retry.click();
  await expect(page).toHaveURL(/\/bookmarks$/);
  await expect(page.locator("#wrapper").getByRole("article").first()).toBeVisible();
});

test("the notice about lost code ends with the next page that opens", async ({ page, platform, context }) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  await platform.appStarted();
  await context.setOffline(true);
  await page.evaluate("NavigationMgr.goTo('/bookmarks')");
  const notice = page.getByRole("alert").filter({ hasText: "currently offline" });
  await expect(notice).toBeVisible();
  await context.setOffline(false);
  // Another page than the one that failed. Opening it is enough to end the notice, without a press
  // on "Try again".
  await page.evaluate("NavigationMgr.goTo('/about/app')");
  await expect(page.getByRole("heading", { name: "App information" }).first()).toBeVisible();
  await expect(notice).toHaveCount(0);
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("the notice about lost code ends with the way back", async ({ page, platform, context }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
    await platform.appStarted();
    // Opened while there is still a connection, so that there is a page to go back from.
    await page.evaluate("NavigationMgr.goTo('/about/app')");
    const back = page.getByRole("button", { name: "Back" });
    await expect(back).toBeVisible();
    await context.setOffline(true);
    await page.evaluate("NavigationMgr.goTo('/bookmarks')");
    const notice = page.getByRole("alert").filter({ hasText: "currently offline" });
    await expect(notice).toBeVisible();
    // The connection is still gone at this point, so the way back has to work without one.
    await back.tap();
    await expect(notice).toHaveCount(0);
  });
});

// Each row has a name for the title, the files that come back empty, and what to run to need them.
// Parts with undefined are needed by the start itself.
for (const [what, file, open] of [
  ["the sidebar", "ClientSidebar-*.js", undefined],
  ["what the sidebar is built from", "menu-*.js", undefined],
  ["the sidebar's styles", "ClientSidebar-*.css", undefined],
  ["a page", "BookmarksPage-*.js", "NavigationMgr.goTo('/bookmarks')"],
  ["a page's styles", "BookmarksPage-*.css", "NavigationMgr.goTo('/bookmarks')"],
  ["a dialog", "openShareDialog-*.js", "document.querySelector('article .action-share').click()"],
] as const) {
  test(`an empty file counts as lost: ${what}`, async ({ page, platform }) => {
    // The type is the right one for the file. An empty script is valid and runs without an error,
    // so the browser reports no failure and the app has to notice that nothing came.
    const contentType = file.endsWith("js") ? "text/javascript" : "text/css";
    await platform.signIn(page, "employee");
    await page.route(`**/js/${file}`, (route) => route.fulfill({ contentType, body: "" }));
    await page.goto("/");
    await platform.appStarted();
    // Pages and dialogs are opened only after the start is over, so that their notice is not mixed
    // up with its own work.
    if (open) await page.evaluate(open);
    await expect(page.getByRole("alert").getByRole("button", { name: "Try again" })).toHaveCount(1);
    await expect(page.locator("article").first()).toBeVisible();
  });
}

test("widgets and blocks whose code got lost are missing only until they are asked for again", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "employee");
  const lost = "**/js/{NewsFeed,drawBlock}-*.js";
  await page.route(lost, (route) => route.abort());
  await page.goto("/");
  await page.getByRole("link", { name: "Today at Zavik" }).click();
  const retry = page.getByRole("alert").getByRole("button", { name: "Try again" });
  // Two files are lost, and one notice stands for both.
  await expect(retry).toHaveCount(1);
  await expect(page.locator(".news-feed-widget")).toHaveCount(0);
  await page.unroute(lost);
  await retry.click();
  await expect(page.locator(".news-feed-widget").first()).toBeVisible();
  await expect(page.locator("button-block a, button-block button").first()).toBeVisible();
});

test("who cannot be taken along to the company's new server reads why, and can try again", async ({
  page,
  platform,
}) => {
  const former = "https://old.example";
  await platform.configure("app", { settings: { formerBackendURLs: [former] } });
  const migration = { method: "POST", path: "/api/sessions/migrations" };
  const end = await platform.rule({ on: migration, status: 403 });
  // Puts a session of the former server into the storage under a key that begins with its address.
  // Init scripts run with each loading, so it is there for the next try as well.
  await page.addInitScript(
    (key) => localStorage.setItem(key, JSON.stringify({ sessionID: "s1", token: { user: { id: "u1" } } })),
    `${former}__sessionInfo`,
  );
  await page.goto("/");
  await expect(page.getByRole("heading", { name: "We cannot reach the server" })).toBeVisible();
  // Takes back the refusal before the user tries again.
  await end();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByRole("button", { name: "Login" })).toBeVisible();
});

test("a start that waits for an answer offers a new one", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.clock.install();
  const release = await platform.rule({ on: { path: "/auth/discover" }, hold: true });
  await page.goto("/");
  const retry = page.getByRole("status").getByRole("button", { name: "Try again" });
  // A wait is nothing unusual at first; the offer may come only after some time.
  await expect(retry).toHaveCount(0);
  await page.clock.fastForward(15_000);
  await expect(retry).toBeVisible();
  await retry.click();
  // The new try begins with a wait of its own, so the offer goes although the answer is still
  // held.
  await expect(retry).toHaveCount(0);
  await release();
  await expect(page.locator("article").first()).toBeVisible();
});

test("a start that gets no menu says so, and the next try leads home", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  const end = await platform.rule({ on: { path: "/api/menu" }, status: 503 });
  await page.goto("/");
  await expect(page.getByRole("heading", { name: "We cannot reach the server" })).toBeVisible();
  // The menu has to be there again before the button is pressed, as the button starts over at
  // once.
  await end();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.locator("article").first()).toBeVisible();
});

test("terms that are due, but cannot be shown, can be asked for again", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await platform.rule({ demand: 40325 });
  const dialog = "**/js/TermsConfirmationDialog-*.js";
  // The terms are demanded, but the code of their dialog does not arrive. The user gets the
  // failure instead of an app without the terms.
  await page.route(dialog, (route) => route.abort());
  await page.goto("/");
  await expect(page.getByRole("heading", { name: "We cannot reach the server" })).toBeVisible();
  await page.unroute(dialog);
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByRole("dialog")).toContainText("Terms of use");
});

test("the menu comes, though not all that the tenant's scripts need does", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.clock.install();
  await page.route("**/js/uiUtil-*.js", () => undefined);
  // Begins to listen before the page is opened, and is awaited only afterwards. Otherwise the
  // request could have passed already.
  const request = page.waitForRequest("**/js/uiUtil-*.js");
  await page.goto("/", { waitUntil: "commit" });
  // The wait for the script has to be under way before the clock jumps by five seconds.
  await request;
  await page.clock.fastForward(5000);
  await expect(page.getByRole("navigation").getByRole("link", { name: "News" }).first()).toBeVisible();
});

test("English stands in for texts that do not arrive", async ({ browser, platform }) => {
  // The language belongs to the browser context, so the test opens a page of its own and closes it
  // at the end.
  const page = await browser.newPage({ locale: "de-DE" });
  await platform.signIn(page, "employee");
  await page.clock.install();
  await page.route("**/resources/quz.de_DE.json", () => undefined);
  const request = page.waitForRequest("**/resources/quz.de_DE.json");
  await page.goto(platform.url);
  await request;
  await page.clock.fastForward(10_000);
  // The words are English although the browser asks for German.
  await expect(page.getByRole("link", { name: "Read more" }).first()).toBeVisible();
  await page.close();
});

test("without any texts, nobody sees an app that speaks in keys", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.clock.install();
  await page.route("**/resources/quz.*.json", () => undefined);
  const request = page.waitForRequest("**/resources/quz.*.json");
  await page.goto("/");
  await request;
  await page.clock.fastForward(10_000);
  // A jump fires the timers that are due; one that is set as a result starts from the new time.
  // The second jump reaches it.
  await page.clock.fastForward(10_000);
  await expect(page.getByRole("status").getByRole("button", { name: "Try again" })).toBeVisible();
  // Nothing of the app has been drawn, so there are no keys where texts should be.
  await expect(page.locator("#wrapper")).toBeEmpty();

  await page.unroute("**/resources/quz.*.json");
  // Now the server answers, but with an error. The failure is certain then, and shows without a
  // jump of the clock.
  await page.route("**/resources/quz.*.json", (route) => route.fulfill({ status: 502 }));
  await page.goto("/");
  await expect(page.getByRole("heading", { name: failure })).toBeVisible();
});

test("styles that get lost are asked for again, and nothing is shown without them", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "employee");
  let losses = 2;
  await page.route("**/js/shell-*.css", (route) => {
    // With 2 to begin with, the first request leaves 1 and is aborted, the second leaves 0 and
    // gets a web page, the third leaves -1 and gets the styles.
    losses -= 1;
    if (losses > 0) return route.abort();
    // The sign-in page of a hotel's network, say.
    if (losses === 0) return route.fulfill({ contentType: "text/html", body: "<h1>Welcome</h1>" });
    return route.fallback();
  });
  await page.goto("/");
  await expect(page.locator("article").first()).toBeVisible();
  // Below zero only after a third request, so both kinds of loss were noticed and the styles asked
  // for again.
  expect(losses).toBeLessThan(0);

  // More losses than the start puts up with: nine requests would be aborted before anything else
  // came, and the failure is shown instead.
  losses = 10;
  await page.reload();
  await expect(page.getByRole("heading", { name: failure })).toBeVisible();
});

test("a page that waits for an answer can be told to ask again", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.clock.install();
  let isHeld = true;
  // Holds the content of the page, while the menu and what stands around it arrive.
  await page.route("**/dashboard?*", (route) => (isHeld ? undefined : route.fallback()));
  await page.goto("/");
  await expect(page.locator("#sidebar")).toBeVisible();
  await page.clock.fastForward(15_000);
  const notice = page.getByRole("alert").filter({ hasText: "longer than usual" });
  await expect(notice).toBeVisible();
  // Let go before the press, as the request that is already held stays open; it is the new one
  // that gets through.
  isHeld = false;
  await notice.getByRole("button", { name: "Try again" }).click();
  await expect(page.locator("article").first()).toBeVisible();
  await expect(notice).toHaveCount(0);
});
