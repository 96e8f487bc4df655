/** Stored content that wants to do harm: nothing of it runs, and the page around it stays usable. */
import type { Page } from "@playwright/test";
import type { PostContent } from "../src/core/api/records";
import { expect, test } from "./platform";

/**
 * Leaves a mark on the window of the frame in which it runs, which expectNoHarm looks for. It must
 * stay free of quotes and angle brackets, as it is put into attributes and script elements alike.
 */
const script = "window.harmed = true";

/** What must not be loaded comes from `stranger`, an origin that nothing of the app has to do with. */
const hostileBody = (stranger: string) => `
  <script>${script}</script><script src="${stranger}/x.js"></script>
  <img src="x" onerror="${script}"><p onclick="${script}" onmouseover="${script}">Paragraph</p>
  <a id="trap" href="javascript:${script}">Script link</a> <a href="jav&#x09;ascript:${script}">Hidden one</a>
  <object data="${stranger}/object"></object>
  <link rel="stylesheet" href="${stranger}/x.css"><meta http-equiv="refresh" content="0;url=${stranger}">
  <base href="${stranger}/"><form action="${stranger}/form"><button>Send</button></form>
  <svg onload="${script}"><a xlink:href="javascript:${script}"><text>x</text></a></svg>
  <div style="position:fixed;inset:0;z-index:99999;background:red">Covers everything</div>
  <p style="position:absolute;top:-3000px;left:-3000px;width:9000px;height:9000px;z-index:9">Reaches out</p>
  <img src="/huge.png" width="90000" height="90000" style="width:90000px;height:90000px">
  <div class="picture-gallery" data-type="thumbnails">
    <figure data-src="javascript:${script}" title="&lt;img src=x onerror=${script}&gt;" width="3" height="2"></figure>
    <figure data-src='x"); background: url("${stranger}/css' width="3" height="2"></figure>
  </div>
  <div class="video" data-html="${encodeURIComponent(`<video src="x" onerror="${script}"></video>`)}"></div>
  <table><tr><td>Never closed <b><i></table></div></div></section></body></html>
  <p>The end of the text</p>`;

/**
 * Begins by closing a heading, to break out of the one that a title may stand in, and ends with
 * plain words and an entity.
 */
const hostileText = `</h1><img src=x onerror="${script}"><script>${script}</script>Quiet title &amp; more`;

/**
 * Puts the same text into each of the short fields, as each may be shown in a different place. The
 * frame from the stranger is added here and not in hostileBody, so the tests of the editor and of
 * the page do without it.
 */
function hostilePost(stranger: string): PostContent {
  const content = `<iframe src="${stranger}/frame"></iframe>${hostileBody(stranger)}`;
  const text = hostileText;
  return { title: text, teaser: text, kicker: text, imageCaption: text, feedTitle: text, content };
}

/** Nothing ran, nothing was asked of the stranger, and the page is no wider than the screen. */
async function expectNoHarm(page: Page): Promise<void> {
  // A text that is edited stands in a frame of the app, which goes when it is saved.
  const harmed = await Promise.all(
    page.frames().map((frame) =>
      frame
        .evaluate(() => "harmed" in window)
        .catch((error: unknown) => {
          // A frame that went away during the check gives undefined, which does not count as harm.
          // An error from a frame that is still there has another cause and fails the test.
          if (!frame.isDetached()) throw error;
        }),
    ),
  );
  expect(harmed).not.toContain(true);
  // Positive as soon as something sticks out to the right: content 9000 pixels wide in a window of
  // 1280 gives 7720. A vertical scrollbar can make it negative, since innerWidth includes the bar,
  // so the limit is "at most 0" and not "equal to 0".
  const excess = await page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth);
  expect(excess).toBeLessThanOrEqual(0);
}

for (const contentType of ["articles", "updates", "pictures"] as const) {
  test(`hostile ${contentType} harm nobody`, async ({ page, platform }) => {
    const { a: app, c: stranger } = platform.origins;
    // Collected from before the first page load to the end of the test, so errors in the list and
    // in the detail view both count.
    const errors: Error[] = [];
    page.on("pageerror", (error) => errors.push(error));
    page.on("dialog", (dialog) => void dialog.dismiss());

    const example = (await platform.state("posts")).find((post) => post.contentType === contentType);
    // Copying a stored post of the same type brings along the other fields that such a post has.
    // The likes are emptied so that the switch starts off and the click further down turns it on.
    const post = await platform.add("posts", {
      ...example,
      id: undefined,
      likedBy: [],
      contents: { en_US: hostilePost(stranger) },
      published: new Date().toISOString(),
    });
    await platform.signIn(page, "employee");

    await page.goto(`${app}/content/news/archive/${post.channelID}/${contentType}/0`);
    await expect(page.locator(`[data-post-id="${post.id}"]`).first()).toBeVisible();
    await expectNoHarm(page);

    // The path of a single post has the type in the singular: "articles" becomes "article",
    // "updates" becomes "update".
    await page.goto(`${app}/content/news/${contentType.slice(0, -1)}/${post.id}`);
    const detail = page.locator(".feed-post-detail");
    await expect(detail).toBeVisible();
    // The last paragraph follows tags that are never closed and others that close too much; seeing
    // it shows that they did not swallow the rest. The click on the trap is forced, so Playwright
    // does not wait for the link to be free of anything above it.
    if (contentType !== "pictures") {
      await expect(detail.getByText("The end of the text")).toBeVisible();
      await detail.locator("#trap").click({ force: true });
    }
    await expectNoHarm(page);
    // What covers everything would take the click.
    const like = detail.getByRole("switch", { name: "Like" });
    // Not forced, unlike the click on the trap: Playwright waits until the switch itself would
    // receive the click, and fails if that does not happen.
    await like.click();
    await expect(like).toBeChecked();

    expect(errors).toEqual([]);
    // The log for the stranger's origin has to be empty after both views, so no address in the
    // post was requested from there.
    expect(await platform.log({ port: "c" })).toEqual([]);
  });
}

test("a hostile text harms no editor, and can be edited", async ({ page, platform }) => {
  const { a: app, c: stranger } = platform.origins;
  // JSON in base64, so an empty object becomes "e30=". The "?" in the marks below is not a base64
  // character and stands for a value that cannot be decoded.
  const encoded = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64");
  // Marks of the editor's own, under which it keeps widgets while somebody writes.
  const pretended = `
    <div data-react-src="alert" data-react-values="${encoded({})}">Drawn by nobody</div>
    <div data-react-src="quillmere.content.widgets.Button" data-react-values="?">A broken button</div>
    <div data-kept-widget="${encoded(`<img src="x" onerror="${script}">`)}">Kept</div>
    <div data-kept-widget="?">Not kept</div>`;
  const example = (await platform.state("posts")).find(({ contentType }) => contentType === "articles");
  const contents = { en_US: { title: "Title", content: pretended + hostileBody(stranger) } };
  const post = await platform.add("posts", { ...example, id: undefined, contents });
  await platform.signIn(page, "editor");
  await page.goto(`${app}/content/news/article/${post.id}`);
  await page.getByRole("button", { name: /^Edit/ }).click();
  // The text being edited is a document of its own inside an iframe, so locators of the page do
  // not reach into it.
  const text = page.frameLocator(".editor-form iframe").locator("body");
  // Where the text is covered, what covers it gets the click.
  await text.getByText("The end of the text").click({ force: true });
  // Typing goes to the focused element, so the click before it must have put the cursor into the
  // text.
  await page.keyboard.type("Written here");
  const copied = `<p>Pasted</p><infobox-block>${hostileBody(stranger)}</infobox-block>`;
  // The event is built inside the frame, as DataTransfer and ClipboardEvent exist only in the
  // browser. A paste event made by a script inserts nothing by itself, so "Pasted" can appear only
  // if the editor handles it. It bubbles and can be cancelled, as a real one does.
  await text.evaluate((body, html) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData("text/html", html);
    body.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  }, copied);
  await expect(text.getByText("Pasted")).toBeAttached();
  // Checked while the editor is still open, so its frame is among those examined; the check at the
  // end covers the page after saving.
  await expectNoHarm(page);
  await page.getByRole("button", { name: "Save" }).click();
  // Reads the content from the platform's state and not from the screen, so the checks below are
  // about what was really saved.
  const stored = async () => {
    const posts = await platform.state("posts");
    return posts.find(({ id }) => id === post.id)?.contents.en_US?.content;
  };
  await expect.poll(stored).toContain("Written here");
  // Marks that only look like widgets must not cost the writer any text. One reading for each is
  // enough, as the poll has already seen the saved version.
  for (const text of ["Drawn by nobody", "A broken button", "Not kept"])
    expect(await stored()).toContain(text);
  await expectNoHarm(page);
});

test("a hostile page harms nobody", async ({ page, platform }) => {
  const { a: app, c: stranger } = platform.origins;
  // The menu entry only points to the page's content, which belongs to an installation; that is
  // the record to change.
  const node = (await platform.state("menu")).find(({ id }) => id === platform.ids.aboutPage);
  await platform.change("installations", node?.installationID ?? "", {
    contents: { en_US: { content: hostileBody(stranger) } },
  });
  await platform.signIn(page, "employee");
  await page.goto(`${app}/content/page/${platform.ids.aboutPage}`);
  await expect(page.getByText("The end of the text")).toBeVisible();
  await page.locator("#trap").click({ force: true });
  await expectNoHarm(page);
  expect(await platform.log({ port: "c" })).toEqual([]);
});

test("an address that anybody can write shows a notice, but no page of its writer", async ({ page }) => {
  const cover = `<a href="https://evil.example" style="position:fixed;inset:0">Sign in here</a>`;
  // The same markup comes once as a bare string and once inside an object. The notice is compared
  // as a whole, so nothing from the address may be added to it.
  for (const failure of [cover, { type: cover }]) {
    await page.goto(`/?error=${encodeURIComponent(JSON.stringify(failure))}`);
    await expect(page.getByRole("alert")).toHaveText("Something went wrong. Please try again.");
    // The parameter has to be gone from the address once the notice is shown, so that a reload
    // does not bring it back.
    expect(new URL(page.url()).search).toBe("");
  }
  await expectNoHarm(page);
});

test("a session that the address brings along stays neither in it nor in what the browser keeps", async ({
  page,
  context,
  platform,
}) => {
  // Signing in on a second page supplies a real session, which the page under test then receives
  // through its address.
  const { sessionID = "" } = await platform.signIn(await context.newPage(), "employee");
  const referrers: string[] = [];
  // Has to be registered before the first load, since the requests of that load are the ones made
  // while the address may still hold the session.
  page.on("request", (request) => referrers.push(request.headers().referer ?? ""));
  await page.goto(`/?sessionID=${sessionID}`);
  await expect(page.locator("html")).toHaveClass(/loggedin/);
  await expect(page.locator("article").first()).toBeVisible();
  // Going to another page and back adds to the history and causes further requests, which could
  // both carry the first address along.
  await page.getByRole("link", { name: "Services" }).click();
  await page.goBack();
  await expect(page.locator("article").first()).toBeVisible();
  const kept = await page.evaluate(() =>
    [location.href, JSON.stringify(history.state), JSON.stringify(sessionStorage)].join(),
  );
  expect(kept + referrers.join()).not.toContain(sessionID);
});

test("a text takes neither the place nor the look of the parts around it", async ({ page, platform }) => {
  const { aboutPage = "" } = platform.ids;
  const address = `/content/page/${aboutPage}`;
  // Ids that the text claims for its own headings; the header and the menu in it are looked up by
  // two of them below.
  const parts = ["header", "menu", "sidebar", "toolbar", "mega-menu", "content", "wrapper"];
  // Each heading is followed by 4400 characters. "Our menu" is the second, so one such paragraph
  // already pushes it below the screen.
  const places = parts.map((id) => `<h2 id="${id}">Our ${id}</h2><p>${"And so on. ".repeat(400)}</p>`);
  const content = `<p><a href="${address}#menu">To the menu</a></p>${places.join("")}`;
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  await platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
  const update = (await platform.state("posts")).find(({ contentType }) => contentType === "updates");
  await platform.change("posts", update?.id ?? "", {
    contents: { en_US: { content: '<p id="menu">Soup today</p>' } },
    published: new Date().toISOString(),
  });
  await platform.signIn(page, "employee");
  // The path from the body downwards picks the real bar, even when an element of the text has the
  // id "menu" too.
  const headerSearch = page.locator("body > #header > #menu").getByRole("searchbox");
  await page.goto(`/content/news/archive/${update?.channelID}/updates/0`);
  await expect(page.getByText("Soup today")).toBeVisible();
  await expect(headerSearch).toBeVisible();
  await page.goto(address);
  await expect(headerSearch).toBeVisible();
  const heading = page.locator(".rich-text").getByRole("heading", { name: "Our menu" });
  // The heading must be out of view before the click; otherwise its being in view afterwards would
  // not prove a jump.
  await expect(heading).not.toBeInViewport();
  await page.getByRole("link", { name: "To the menu" }).click();
  await expect(heading).toBeInViewport();
});
