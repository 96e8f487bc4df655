/** The app in a frame of the company's intranet, which is a site of its own. */
import type { Page } from "@playwright/test";
import type { Demo } from "../demo/start";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

/**
 * Reads the list that the intranet's page keeps on its own window, not in the app's frame. It
 * grows with what the app tells the page and starts empty when that page is loaded anew, so the
 * tests compare it as a whole.
 */
const heard = (page: Page) =>
  page.evaluate(() => (window as unknown as { received: { command: string }[] }).received);

/** Until the app in its frame hears what it says. */
async function openIntranet(page: Page, { origins }: Demo): Promise<void> {
  // The address belongs to the second origin, so the app runs in a frame from another site than
  // the page around it.
  await page.goto(`${origins.b}/sharepoint`);
  // The first message shows that the app has started and listens. Tests that navigate afterwards
  // count from here: the next start is the second message.
  await expect.poll(() => heard(page)).toHaveLength(1);
}

/**
 * Runs in the intranet's page, where frames[0] is its first child frame, the app. The command
 * travels as JSON text. The target "*" lets it through although the frame has another origin, and
 * without a frame nothing is sent.
 */
const navigate = (page: Page, url: string) =>
  page.evaluate((to) => frames[0]?.postMessage(JSON.stringify({ command: "navigate", url: to }), "*"), url);

test("links open in a dialog of the intranet, which may also sign out", async ({ page, platform, demo }) => {
  await platform.signIn(page, "employee");
  await page.goto(`${demo.origins.b}/sharepoint`);
  const app = page.frameLocator("#app");
  // For arrays toMatchObject also compares the length, so this passes only while exactly one
  // message has been heard.
  await expect.poll(() => heard(page)).toMatchObject([{ command: "register", data: { loggedIn: true } }]);
  // The locator matches either element, so a count of 0 says that neither is there. It comes after
  // the first message, as an empty frame would pass too.
  await expect(app.locator("#sidebar, .app-header")).toHaveCount(0);

  await app.getByRole("link", { name: "Brno Centre now runs on its own sun" }).first().click();
  // The dialog shows the article in a second frame of the intranet's page, beside the app's own.
  const dialog = page.frameLocator("#page");
  await expect(dialog.getByRole("heading", { name: "Brno Centre now runs on its own sun" })).toBeVisible();
  // The app's frame must still show its list while the dialog shows the article. Had the link been
  // followed in the frame, this text would have to come from the article's page.
  await expect(app.getByText("Company news").first()).toBeVisible();
  await page.getByRole("button", { name: "Close" }).click();

  const root = app.locator("html");
  // The button belongs to the intranet, so the class that appears within the frame is the effect
  // of a message from the parent window.
  await page.getByRole("button", { name: "Scroll bar" }).click();
  await expect(root).toHaveClass(/embed-hide-scroll/);
  // Somebody else says the same.
  await page.evaluate(() => {
    // A frame with srcdoc inherits the origin of the page that holds it. The stranger therefore
    // has the intranet's origin, and only the window that sends the message tells the two apart.
    const stranger = document.createElement("iframe");
    // From inside the stranger, parent.frames[0] is the app's frame again, as it was added to the
    // page first. The command asks for the opposite of what the intranet has set.
    stranger.srcdoc = `<script>parent.frames[0].postMessage('{"command":"setScrollbar","data":{"visible":true}}', "*")</script>`;
    document.body.append(stranger);
    // The expectation that follows is about something that stays as it is, and would pass at once.
    // The 100 ms after the load give the message time to arrive and to have an effect.
    return new Promise((resolve) => stranger.addEventListener("load", () => setTimeout(resolve, 100)));
  });
  // Had the stranger been obeyed, the scroll bar would be visible again and the class gone.
  await expect(root).toHaveClass(/embed-hide-scroll/);

  const channel = `/content/news/archive/${platform.ids.companyChannel}/articles/0`;
  // The address with a script goes first and the channel second. Messages arrive in order, so once
  // the frame stands on the channel the first one has been dealt with as well.
  await navigate(page, "javascript:document.title='stolen'");
  await navigate(page, channel);
  // The first entry of frames() is the page itself, the second the app's frame. The address was
  // sent without embedMode, yet has it on arrival.
  await expect.poll(() => page.frames()[1]?.url()).toBe(`${demo.origins.a}${channel}?embedMode=sharepoint`);
  // The three are the first start, the link that opened the dialog, and the start on the channel.
  // A start caused by the script's address would make them four.
  await expect.poll(() => heard(page)).toHaveLength(3);

  await page.getByRole("button", { name: "Sign out" }).click();
  await platform.log({ method: "DELETE", path: "/api/sessions", count: 1 });
  await expect(app.locator("html")).toHaveClass(/loggedout/);
});

test("the frame stays one through questions, new starts and a new sign-in", async ({
  page,
  platform,
  demo,
}) => {
  // The session's ID is kept so that the session can be ended later behind the app's back.
  const { sessionID = "" } = await platform.signIn(page, "employee");
  const channel = `/content/news/archive/${platform.ids.companyChannel}/articles/0`;
  await page.goto(`${demo.origins.b}/sharepoint`);
  const app = page.frameLocator("#app");
  // Expects exactly so many messages, each of them a start: starts(2) compares with two "register"
  // entries and fails on a third message or on another command.
  const starts = (count: number) =>
    expect
      .poll(() => heard(page))
      .toMatchObject(Array.from({ length: count }, () => ({ command: "register" })));
  // The first start has to be heard before the command is sent, or the message could reach a frame
  // that does not listen yet.
  await starts(1);
  await navigate(page, channel);
  await starts(2);
  // Both boxes are measured from the corner of the browser's page, even for an element within a
  // frame, so the frame's own place is taken off. With a page at x = 110 and a frame at x = 100
  // the room is 10, which is below 40.
  const { x = 0, y = 0 } = (await app.locator(".page").boundingBox()) ?? {};
  const frame = await page.locator("#app").boundingBox();
  expect([x - (frame?.x ?? 0), y - (frame?.y ?? 0)].every((room) => room < 40)).toBe(true);

  // This dialog is one of the app's own and opens within the frame. The later counts accept
  // nothing but starts, so they also show that the intranet was not asked to open it.
  await app.getByRole("button", { name: "Share" }).first().click();
  await expect(app.getByRole("dialog")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(app.getByRole("dialog")).toBeHidden();

  await platform.expire(sessionID);
  // Only the frame is loaded again. Loading the intranet's page would empty the list of messages,
  // and the count would begin anew.
  await page.frames()[1]?.evaluate(() => location.reload());
  await app.getByLabel("Email address").fill("employee@demo.example");
  await app.getByLabel("Password", { exact: true }).fill("demo");
  await app.getByRole("button", { name: "Sign in", exact: true }).click();
  await expect.poll(() => page.frames()[1]?.url()).toBe(`${demo.origins.a}${channel}?embedMode=sharepoint`);
  await expect(app.locator("html.loggedin.embed-mode")).toBeAttached();
  // Two starts came before the session ended; the reload and the sign-in bring one more each,
  // which makes 4.
  await starts(4);

  // A page of the same context is another tab of the same browser, so a sign-out there reaches the
  // app in the frame.
  const other = await page.context().newPage();
  await other.goto("/settings");
  await other.getByRole("button", { name: "Sign out" }).click();
  await expect(app.getByLabel("Email address")).toBeVisible();
  // The frame shows the sign-in again, but has not announced a fifth start.
  await starts(4);
});

test("frames that wait for a sign-in go on together, each with its own page", async ({
  page,
  platform,
  demo,
}) => {
  const { companyChannel, employee, newsPage } = platform.ids;
  // Two paths that name their page, and "/", which leads on to the home page. That makes the third
  // frame's address differ from what it was opened with.
  const paths = [`/content/news/archive/${companyChannel}/articles/0`, `/profile/${employee}`, "/"];
  await page.goto(demo.origins.b);
  await page.evaluate(
    (addresses) => {
      // The address is set before the frame is attached, so each frame loads once and does not
      // begin with an empty document.
      for (const src of addresses)
        document.body.append(Object.assign(document.createElement("iframe"), { src }));
    },
    paths.map((path) => `${demo.origins.a}${path}?embedMode=sharepoint`),
  );
  const frames = paths.map((_path, index) => page.frameLocator("iframe").nth(index));
  // The first frame is the page itself and is left out. Only the path is compared, without the
  // embedMode in the query.
  const shown = () =>
    page
      .frames()
      .slice(1)
      .map((frame) => new URL(frame.url()).pathname);
  // Signs in within the middle frame alone and expects all three to go on. It is used twice: for
  // frames that were opened signed out, and for frames that were signed out while open.
  const signInToAll = async () => {
    // Each frame must show its form first. One that still loaded would start with the new session
    // by itself, and would not show that waiting frames go on.
    for (const frame of frames) await expect(frame.getByLabel("Email address")).toBeVisible();
    await frames[1]!.getByLabel("Email address").fill("employee@demo.example");
    await frames[1]!.getByLabel("Password", { exact: true }).fill("demo");
    await frames[1]!.getByRole("button", { name: "Sign in", exact: true }).click();
    for (const frame of frames) await expect(frame.locator("html.loggedin .page").first()).toBeVisible();
    // The first two frames keep their own paths and the third has moved from "/" to the news page.
    // A frame that took over the address of the one with the form would show here.
    await expect.poll(shown).toEqual([paths[0], paths[1], `/content/news/${newsPage}`]);
  };
  await signInToAll();

  const other = await page.context().newPage();
  await other.goto("/settings");
  await other.getByRole("button", { name: "Sign out" }).click();
  // The sign-out has to be complete in its own tab before the frames are looked at again.
  await expect(other.getByLabel("Email address")).toBeVisible();
  await signInToAll();
});

test("a link asks for a new sign-in in the frame once the session has ended", async ({
  page,
  platform,
  demo,
}) => {
  const { sessionID = "" } = await platform.signIn(page, "employee");
  await openIntranet(page, demo);
  // The session ends only after the app has started with it, so the app learns of it from the
  // request that the link causes.
  await platform.expire(sessionID);
  const app = page.frameLocator("#app");
  await app.getByRole("link", { name: "Brno Centre now runs on its own sun" }).first().click();
  await app.getByRole("alert").getByRole("button", { name: "Sign in" }).click();
  await expect(app.getByLabel("Email address")).toBeVisible();
  // A locator of the page does not look into frames, so this is about the intranet's dialog, not
  // about one in the app.
  await expect(page.getByRole("dialog")).toBeHidden();
});

test("of two links that wait for a slow server, the one that was pressed last opens", async ({
  page,
  platform,
  demo,
}) => {
  await platform.signIn(page, "employee");
  await openIntranet(page, demo);
  // The rule is set after the app's start, which would use it up otherwise. It holds for one
  // request: the first press waits 700 ms and the second is answered before it.
  await platform.rule({ on: { path: "/auth/discover" }, delay: 700, times: 1 });
  const app = page.frameLocator("#app");
  for (const name of ["Brno Centre now runs on its own sun", "Company news"])
    await app.getByRole("link", { name }).first().click();
  await expect(page.getByRole("dialog")).toBeVisible();
  // Both presses have their answers, as have the app and the dialog.
  await platform.log({ path: "/auth/discover", count: 4 });
  // Read once without polling, as all answers are there by now. The empty object stands for the
  // start and matches whatever it holds; the length of 2 leaves no room for a message from the
  // first link.
  expect(await heard(page)).toMatchObject([{}, { url: expect.stringContaining("/archive/") }]);
});

test("a link that is pressed while the rest of the app still loads opens in the dialog", async ({
  page,
  platform,
  demo,
}) => {
  await platform.signIn(page, "employee");
  // The company's own scripts come before the menus.
  await page.route(/\/uiUtil-[^/]+\.js/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 2000));
    await route.continue();
  });
  await page.goto(`${demo.origins.b}/sharepoint`);
  const app = page.frameLocator("#app");
  // There is no wait for the app's first message here, as that would let the loading finish before
  // the press.
  await app.getByRole("link", { name: "Brno Centre now runs on its own sun" }).first().click();
  await expect(page.getByRole("dialog")).toBeVisible();
});

test("the first link after a single sign-on opens in the dialog", async ({ page, platform, demo }) => {
  await platform.flags("skip_sharepoint_dialog_opening_after_sso_signin");
  await platform.configure("app", { ssoConfig: { zavik: { id: "zavik", type: "OpenID", name: "Zavik" } } });
  // The app is configured before it is opened, so that its first start already offers the
  // company's account.
  await openIntranet(page, demo);
  await navigate(page, `/content/news/archive/${platform.ids.companyChannel}/articles/0`);
  await expect.poll(() => heard(page)).toHaveLength(2);
  const app = page.frameLocator("#app");
  await app.getByRole("button", { name: /Zavik/ }).click();
  // The three are the start at home, the start on the channel and the one after the sign-on. Only
  // the last is asked whether somebody is signed in.
  await expect.poll(() => heard(page)).toMatchObject([{}, {}, { data: { loggedIn: true } }]);
  await app.getByRole("link", { name: "Brno Centre now runs on its own sun" }).first().click();
  await expect(page.getByRole("dialog")).toBeVisible();
});

test("a sign-out that comes before the app is ready counts; the next sign-in starts it once", async ({
  page,
  platform,
  demo,
}) => {
  await platform.signIn(page, "employee");
  // Holds the answer about the session for one second, so that the sign-out is pressed while the
  // start still waits for it.
  await platform.rule({ on: { path: "/auth/discover" }, delay: 1000, times: 1 });
  await page.goto(`${demo.origins.b}/sharepoint`);
  await page.getByRole("button", { name: "Sign out" }).click();
  const app = page.frameLocator("#app");
  await app.getByLabel("Email address").fill("employee@demo.example");
  await app.getByLabel("Password", { exact: true }).fill("demo");
  await app.getByRole("button", { name: "Sign in", exact: true }).click();
  await expect(app.getByRole("heading", { name: "Company news" })).toBeVisible();
  // A second start after the sign-in would come late. Once the frame's requests have ended, the
  // list can be read a single time.
  await page.frames()[1]?.waitForLoadState("networkidle");
  // Signed in, signed out, signed in: exactly three messages in this order. A lost sign-out would
  // leave fewer, a doubled start more.
  const starts = [true, false, true].map((loggedIn) => ({ command: "register", data: { loggedIn } }));
  expect(await heard(page)).toMatchObject(starts);
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("what needs more than its address opens in the frame", async ({ page, platform, demo }) => {
    await platform.signIn(page, "editor");
    await page.goto(`${demo.origins.b}/sharepoint`);
    const app = page.frameLocator("#app");
    await expect.poll(() => heard(page)).toHaveLength(1);
    await app
      .getByRole("link", { name: /Likes?$/ })
      .first()
      .click();
    // The heading is looked for in the app's frame, so the list has not gone to a dialog of the
    // intranet.
    await expect(app.getByRole("heading", { name: "Likes" })).toBeVisible();
    await app.getByRole("button", { name: "Back" }).click();
    await app.getByRole("button", { name: "New post" }).click();
    await app.getByRole("dialog").getByText("Company news").click();
    await expect(app.getByLabel("Title")).toBeVisible();
  });

  test("a channel that the frame was opened with is followed by home, not by a dialog", async ({
    page,
    platform,
    demo,
  }) => {
    await platform.signIn(page, "employee");
    await openIntranet(page, demo);
    await navigate(page, `/content/news/archive/${platform.ids.companyChannel}/articles/0`);
    await expect.poll(() => heard(page)).toHaveLength(2);
    const app = page.frameLocator("#app");
    await app.getByRole("button", { name: "Back" }).click();
    await expect(app.getByRole("heading", { name: "News", exact: true })).toBeVisible();
    // Going back has led home within the running app: there is no third start, nor a message that
    // asks for a dialog.
    expect(await heard(page)).toMatchObject([{ command: "register" }, { command: "register" }]);
  });

  test("the intranet leads to another page, and back home", async ({ page, platform, demo }) => {
    await platform.signIn(page, "employee");
    await openIntranet(page, demo);
    const heading = page.frameLocator("#app").getByRole("heading", { level: 1 });
    await navigate(page, `/profile/${platform.ids.editor}`);
    await expect.poll(() => heard(page)).toHaveLength(2);
    await navigate(page, "/");
    // From the profile, "/" is a new start and the third message. Waiting for it keeps the next
    // command apart from this one.
    await expect.poll(() => heard(page)).toHaveLength(3);
    await expect(heading).toHaveText("News");
    await navigate(page, "/");
    // Nothing is supposed to happen, so there is nothing to wait for. The second gives an unwanted
    // start the time to be heard.
    await page.waitForTimeout(1000);
    expect(await heard(page), "home has been opened once more").toHaveLength(3);
  });

  test("the way around is that of the intranet", async ({ page, platform, demo }) => {
    await platform.signIn(page, "employee");
    await page.goto(`${demo.origins.b}/sharepoint`);
    const app = page.frameLocator("#app");
    // The heading comes first, since a count of 0 would also be right for a page that is still
    // empty.
    await expect(app.getByRole("heading", { name: "News", exact: true })).toBeVisible();
    await expect(app.getByRole("button", { name: "Navigation" })).toHaveCount(0);
  });
});
