/** Widgets and blocks in stored pages, as readers meet them. */
import type { Locator, Page } from "@playwright/test";
import { copyingFollowed } from "./copying";
import { androidPhone } from "./phones";
import { type DemoPlatform, expect, test } from "./platform";
import { touch } from "./touch";

/** Gives the company's page the content, and opens it. */
async function openPage(page: Page, platform: DemoPlatform, content: string): Promise<void> {
  const { aboutPage = "" } = platform.ids;
  // The menu entry leads to the installation that holds the content, so the two ids are not
  // interchangeable. The change is made before the page is opened, and the app meets it on
  // loading.
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  await platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
  await page.goto(`/content/page/${aboutPage}`);
}

async function openPost(page: Page, platform: DemoPlatform, content: string): Promise<void> {
  // Adds a post of its own for the test instead of changing a stored one, and opens it by the id
  // that comes back.
  const { id } = await platform.add("posts", {
    channelID: platform.ids.companyChannel,
    contents: { en_US: { title: "Join us", content } },
  });
  await page.goto(`/content/news/article/${id}`);
}

/**
 * Both arguments go into the markup as they are, so the attributes have to come with their quotes
 * and the text may itself be markup.
 */
const textBox = (attributes: string, text: string) =>
  `<div data-widget-src="internal://quillmere.content.widgets.StaticContent" ${attributes}>${text}</div>`;

test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

test("links in widgets and blocks lead through the app, also while other widgets wait", async ({
  page,
  platform,
}) => {
  const { boardChannel, communityPage, newsPage } = platform.ids;
  // A handler that neither answers nor passes on leaves the request open for good. The widget that
  // needs this channel thus keeps waiting throughout the test.
  await page.route(`**/api/installations/${boardChannel}*`, () => undefined);
  // newsWidget is defined further down in the module. That works because the body of a test runs
  // only after the whole module has been evaluated.
  const waiting = newsWidget("CreatePost", `data-widget-conf-channel-id="${boardChannel}"`);
  // One link carries the full address and the other only a path, and both have to be followed
  // within the app.
  const toNews = `<button-block link="${platform.url}/content/page/${newsPage}">To the news</button-block>`;
  const toCommunity = `<a href="/content/page/${communityPage}">To the community</a>`;
  await openPage(
    page,
    platform,
    textBox(`data-widget-title="Inside"`, toCommunity + toNews) + toNews + waiting,
  );
  await expect(page.getByRole("heading", { name: "Inside" })).toBeVisible();
  // The same block stands once inside the text box and once beside it, so both places are tried in
  // turn.
  await expect(page.getByRole("link", { name: "To the news" })).toHaveCount(2);
  // A mark that lives only in this document. A full load would bring a new body without it, so
  // finding it at the end shows that all the steps stayed within the app.
  await page.evaluate(() => document.body.classList.add("same-document"));
  for (const index of [0, 1]) {
    await page.getByRole("link", { name: "To the news" }).nth(index).click();
    await expect(page).toHaveURL(new RegExp(`/${newsPage}\\b`));
    await page.goBack();
  }
  await page.getByRole("link", { name: "To the community" }).click();
  await expect(page).toHaveURL(new RegExp(`/${communityPage}\\b`));
  await expect(page.locator("body")).toHaveClass(/same-document/);
});

test("what is not for this reader, or cannot be loaded, leaves no trace", async ({ page, platform }) => {
  // Cuts off the code that draws buttons, so the block called lost cannot appear although nothing
  // hides it from this reader.
  await page.route("**/buttonDrawing-*.js", (route) => route.abort());
  const hidden = textBox(`data-widget-visible-onlyif-groups="board"`, "For the board");
  // The condition sits on a block within the text here, and on the whole widget in the line above.
  const hiddenInText = textBox("", `<button-block group-visibility-onlyif="board">Agenda</button-block>`);
  // Meant for phones only, while this test runs without any settings of a phone.
  const block = `<button-block device-visibility="mobile">On phones</button-block>`;
  const lost = `<button-block link="/x">Lost</button-block>`;
  const nowhere = `<embedded-block widget-title="Page" url="javascript:alert(1)"></embedded-block>`;
  const others = hidden + hiddenInText + block + lost + nowhere;
  await openPage(page, platform, `<p>Before</p>${others}<p>After</p>`);
  await expect(page.getByText("After")).toBeVisible();
  // Reads the text as it is drawn. With the usual text content, words in hidden elements would
  // count as well, and the two paragraphs would not be parted.
  await expect(page.locator(".rich-text")).toHaveText("Before After", { useInnerText: true });
});

test("widgets whose code got lost come whole when they are asked for again", async ({ page, platform }) => {
  const code = "**/StaticContent-*.js";
  await page.route(code, (route) => route.abort());
  const image = `<img src="/img/app-icon-192.png" alt="Harbour">`;
  await openPage(page, platform, textBox("", `<p>One</p>${image}`) + textBox("", "<p>Two</p>"));
  // Two widgets lack their code, yet the locator has to find a single button, as Playwright
  // refuses to check one element when several match.
  const retry = page.getByRole("button", { name: "Try again" });
  await expect(retry).toBeVisible();
  // Has to come before the click, or the second attempt would be cut off like the first.
  await page.unroute(code);
  await retry.click();
  // The text of the second widget shows that one click brought back both, and the picture below
  // that the first came with all it holds.
  await expect(page.getByText("Two")).toBeVisible();
  await expect(page.getByAltText("Harbour")).toHaveAttribute("src", /app-icon/);
});

test("a banner grows with its words", async ({ page, platform }) => {
  await page.setViewportSize({ width: 700, height: 800 });
  // Twelve times 44 characters make 528, which takes many lines at a width of 700. A banner of
  // fixed height would let them run over its edge.
  const description = "Everybody who works here has a word to say. ".repeat(12);
  await openPage(
    page,
    platform,
    `<div data-widget-src="internal://quillmere.content.widgets.HeroImage"><div data-heading="">Welcome to all of you</div><div data-description="">${description}<b>The end</b></div></div>`,
  );
  const bottomOf = async (element: Locator) => {
    // An element that is not drawn has no box and counts as 0. The text is therefore waited for
    // before anything is measured.
    const { y, height } = (await element.boundingBox()) ?? { y: 0, height: 0 };
    return y + height;
  };
  const end = page.getByText("The end");
  await expect(end).toBeVisible();
  const banner = page.locator(".ui-commons__hero_image__wrapper");
  // The last words have to end above the lower edge, such as 480 against 500.
  expect(await bottomOf(end)).toBeLessThan(await bottomOf(banner));
});

test("a link and a search open the panel that holds their target", async ({ page, platform }) => {
  const panel = (title: string, content: string) =>
    `<div data-panel=""><div data-title="">${title}</div><div data-content="">${content}</div></div>`;
  const panels =
    panel("First", `<p>One</p>`) +
    panel("Second", `<h2 id="target">Target</h2><img src="/img/app-icon-192.png">`);
  // The link names the very page it stands on, so following it means a jump to the target and not
  // another page.
  await openPage(
    page,
    platform,
    `<a href="/content/page/${platform.ids.aboutPage}#target">Go there</a><accordion-block>${panels}</accordion-block>`,
  );
  // Opens the other panel first, so the one with the target is still closed when the link is
  // followed.
  await page.getByRole("button", { name: "First" }).click();
  await expect(page.getByText("One")).toBeVisible();
  await page.getByRole("link", { name: "Go there" }).click();
  await expect(page.getByRole("heading", { name: "Target" })).toBeVisible();
  await expect(page.getByRole("button", { name: "Second" })).toHaveAttribute("aria-expanded", "true");
  // The picture was in a closed panel, so its address has to be in place once the panel has
  // opened.
  await expect(page.locator("accordion-block img")).toHaveAttribute("src", /app-icon/);
  // A new visit, this time with a word to search for. The hit lies in the second panel and becomes
  // visible only if that panel is opened for it.
  await page.goto(`/content/page/${platform.ids.aboutPage}?search=target`);
  await expect(page.locator("mark.current")).toBeVisible();
});

test("a tenant's script brings a block of its own", async ({ page, platform }) => {
  // 86,400,000 milliseconds are one day, which the countdown has to show as "1 day to go".
  const tomorrow = new Date(Date.now() + 86_400_000).toISOString();
  const countdown = `<countdown-block widget-title="Soon" event="until the party" date="${tomorrow}"></countdown-block>`;
  await openPage(page, platform, countdown);
  await expect(page.getByRole("heading", { name: "Soon" })).toBeVisible();
  await expect(page.getByText("1 day to go")).toBeVisible();
});

test("what a tenant's block draws stands as it likes", async ({ page, platform }) => {
  // Its basis is all of the 300 pixels of the surrounding box, but the minimum raises it to 700
  // and it may not shrink. It is meant to be wider than its place.
  const slide = `<div class="slide" style="flex:0 0 100%;min-width:700px;white-space:nowrap">Slide</div>`;
  const drawing = `<div style="display:flex;width:300px;overflow:hidden">${slide}${slide}</div>`;
  // Stands in for the tenant's script. JSON.stringify turns the markup, quotes included, into a
  // valid string within that code.
  const body = `window.defineBlock({ blockDefinition: { name: "countdown-block", attributes: [],
    factory: (Block) => class extends Block {
      renderBlock(place) { place.innerHTML = ${JSON.stringify(drawing)}; }
      unmountBlock() {}
    } } });`;
  // The header lets a page from another origin use the script.
  await page.route("**/blocks/countdown.js*", (route) =>
    route.fulfill({ contentType: "text/javascript", body, headers: { "Access-Control-Allow-Origin": "*" } }),
  );
  await openPage(page, platform, `<countdown-block></countdown-block><p style="margin-left:-9px">After</p>`);
  // The paragraph with the negative margin gets this mark, so the content has been fitted by the
  // time the slides are measured.
  await expect(page.locator("p[data-fit~=wide]")).toBeVisible();
  const first = await page.locator(".slide").first().boundingBox();
  const second = await page.locator(".slide").last().boundingBox();
  // Same height and same line as the first slide, exactly one width further: if that starts at 20,
  // this one starts at 720. Any margin, wrapping or limit put on the drawing would change the
  // numbers.
  expect(second).toEqual({ ...first, x: (first?.x ?? 0) + 700, width: 700 });
});

test("a widget with a script from outside is for those who may try such widgets", async ({
  page,
  platform,
}) => {
  const address = "https://widgets.example/harbour.js";
  // Needs an element of the widget and a helper of the app, so the text changes only if both are
  // there when the script runs. Without its tags "<i>Low</i> tide" becomes "Low tide".
  const script = `document.querySelector(".external-script-widget b").textContent =
    yq.util.text.stripTags("<i>Low</i> tide")`;
  // The stars at the end let the address match even when something is added to it.
  await page.route(`${address}**`, (route) =>
    route.fulfill({ contentType: "text/javascript", body: script }),
  );
  const widget = `<div data-widget-src="internal://quillmere.content.widgets.ExternalScript"
    data-widget-conf-script-src="${address}">Now: <b>unknown</b></div><p>After</p>`;
  await openPage(page, platform, widget);
  // Without the flag even the text within the widget is missing, and only the paragraph after it
  // remains.
  await expect(page.locator(".rich-text")).toHaveText("After");
  await platform.flags("preview_external_script_widget");
  // Nothing else asks for what scripts find in the app.
  await platform.configure("branch", { config: { customJS: [] } });
  // The flag and the settings were changed on the server while the page was open, and it meets
  // them on loading again.
  await page.reload();
  await expect(page.getByText("Now: Low tide")).toBeVisible();
});

test("mentions lead to the profile, hashtags to the search", async ({ page, platform }) => {
  const { employee = "" } = platform.ids;
  const text = `<p>Ask <mention-block user-id="${employee}" label="@Old name">@Old name</mention-block>
    about <hashtag-block label="plants">#plants</hashtag-block></p>`;
  await openPage(page, platform, text);
  await page.getByRole("link", { name: "@Lena Hofer" }).click();
  await expect(page).toHaveURL(new RegExp(`/profile/${employee}`));
  await page.goBack();
  await page.getByRole("link", { name: "#plants" }).click();
  await expect(page).toHaveURL(/\/search\/plants/);
});

for (const place of ["page", "post"]) {
  test(`a button joins a group, and what is only for members appears: ${place}`, async ({
    page,
    platform,
  }) => {
    const choir = (await platform.state("groups")).find(({ name }) => name === "Zavik choir")?.id;
    const button = `<group-subscription-block group-id="${choir}"></group-subscription-block>`;
    const hidden = textBox(`data-widget-visible-onlyif-groups="${choir}"`, "The next rehearsal");
    // Installed before the page opens, so the timers that the app sets belong to this clock and
    // can be moved forward later.
    await page.clock.install();
    // The same content is tried in a page and in a post, as both functions take the same
    // arguments.
    await (place === "page" ? openPage : openPost)(page, platform, button + hidden);
    const join = page.getByRole("button", { name: "Join Group" });
    const leave = page.getByRole("button", { name: "Leave Group" });
    await join.click();
    await expect(page.getByText("The next rehearsal")).toBeVisible();
    // Joining replaces the button that was clicked. The focus has to move on to its successor, or
    // whoever uses the keyboard would have to start at the top again.
    await expect(leave).toBeFocused();
    await leave.click();
    await expect(join).toBeFocused();
    await expect(page.getByText("The next rehearsal")).toHaveCount(0);

    // A server that never answers is no reason to wait for ever.
    const end = await platform.rule({ on: { method: "POST", path: "/api/groups/**" }, hold: true });
    await join.click();
    // The rule holds the answer back, so the button stays disabled until the app gives up by
    // itself.
    await expect(join).toBeDisabled();
    // Lets 31 seconds pass at once. The app's own limit has to lie within that time, or no alert
    // appears.
    await page.clock.fastForward(31_000);
    await expect(page.getByRole("alert")).toContainText("This group is unavailable");
    await expect(join).toBeEnabled();
    // Called only after the button can be used again, so the recovery above owes nothing to an
    // answer of the server.
    await end();
  });
}

test("whoever joins a group by key goes on from there", async ({ page, platform }) => {
  const choir = (await platform.state("groups")).find(({ name }) => name === "Zavik choir")?.id;
  await openPost(page, platform, `<group-subscription-block group-id="${choir}"></group-subscription-block>`);
  await page.getByRole("button", { name: "Join Group" }).press("Enter");
  await expect(page.getByRole("button", { name: "Leave Group" })).toBeFocused();
});

test("a plugin greets the app that shows it, and leads through it", async ({ page, platform }) => {
  // The block needs the id of the installation, which is looked up by the plugin it belongs to.
  const plugin = (await platform.state("installations")).find(({ pluginID }) => pluginID === "shifts")?.id;
  await openPage(page, platform, `<plugin-block installation-id="${plugin}"></plugin-block>`);
  const frame = page.frameLocator("plugin-block iframe");
  await expect(frame.getByText("Zavik · 4.")).toBeVisible();
  await frame.getByRole("button", { name: "Open my news" }).click();
  // Either form will do: an address with the id of the news page, or one that ends in a slash,
  // such as that of the start page.
  await expect(page).toHaveURL(new RegExp(`/${platform.ids.newsPage}|/$`));
  await expect(page.locator("plugin-block")).toHaveCount(0);
});

test("folders of a menu open within the page", async ({ page, platform }) => {
  const settings = `data-widget-conf-expandable-folders="true" data-widget-conf-highlight-current-page="true"`;
  const menu = `<div data-widget-src="internal://quillmere.content.widgets.Navigation" ${settings}></div>`;
  const company = (await platform.state("menu")).find(
    ({ config }) => config?.localization?.en_US?.title === "Our company",
  );
  // Its content is asked for again when somebody opens it.
  await platform.rule({ on: { path: `/api/menu/${company?.id}` }, status: 500, times: 1 });
  // The rule above spoils one answer. Asked again, the server gives the content, so the click on
  // the folder succeeds.
  await openPage(page, platform, menu);
  const tree = page.locator(".navigation-widget");
  await tree.getByRole("button", { name: "Our company" }).click();
  // The menu stands in the page that this link leads to, which is why it is marked as the current
  // one.
  await expect(tree.getByRole("link", { name: "This is Zavik" })).toHaveAttribute("aria-current", "page");
  await tree.getByRole("button", { name: "Who speaks for you" }).click();
  // Closes the outer folder while the inner one is open. On opening it again, the inner one must
  // be closed and not as it was left.
  await tree.getByRole("button", { name: "Our company" }).click();
  await expect(tree.getByRole("link", { name: "Works council" })).toBeHidden();
  await tree.getByRole("button", { name: "Our company" }).click();
  await expect(tree.getByRole("button", { name: "Who speaks for you" })).toHaveAttribute(
    "aria-expanded",
    "false",
  );
  await tree.getByRole("link", { name: "What we stand for" }).click();
  await expect(page.getByRole("heading", { name: "What we stand for" }).first()).toBeVisible();
});

/**
 * The title is the type itself, so tests can find a widget by its heading. A widget that leaves
 * nothing behind shows no heading, which is how they count those that remain.
 */
const newsWidget = (type: string, settings: string) =>
  `<div data-widget-src="internal://quillmere.content.widgets.${type}" data-widget-title="${type}" ${settings}></div>`;

test("a feed shows the newest posts of its source, and leads to them", async ({ page, platform }) => {
  const source = `data-widget-conf-channel-id="${platform.ids.companyChannel}"`;
  const settings = `${source} data-widget-conf-limit="2" data-widget-conf-show-all-link="Everything"`;
  // The offset lies far beyond the posts there are, so this feed is empty and has to vanish with
  // its title.
  const empty = `${source} data-widget-conf-offset="5000" data-widget-conf-hide-if-empty="true"`;
  await openPage(page, platform, newsWidget("NewsFeed", settings) + newsWidget("NewsFeed", empty));
  await expect(page.locator(".news-feed-widget").first().getByRole("article")).toHaveCount(2);
  await expect(page.getByRole("heading", { name: "NewsFeed" })).toHaveCount(1);
  await page.getByRole("link", { name: "Everything" }).click();
  await expect(page).toHaveURL(new RegExp(`/channel/${platform.ids.companyChannel}/posts/0`));
  await page.goBack();
  await page.locator(".news-feed-widget h2 a").first().click();
  await expect(page).toHaveURL(/\/content\/news\/article\//);
});

test.describe("on a phone", () => {
  test.use(androidPhone);

  test("who pulls a page down gets the news in it", async ({ page, platform }) => {
    const { companyChannel = "", editor } = platform.ids;
    await openPage(page, platform, newsWidget("NewsFeed", `data-widget-conf-channel-id="${companyChannel}"`));
    await expect(page.locator(".news-feed-widget").getByRole("article").first()).toBeVisible();
    // Waits until pulling is provided for, as a gesture made before that would have no effect.
    await expect(page.locator(".staticPage .pull-to-refresh")).toBeAttached();
    // Added while the page is already open, so only a new request can bring it. With the present
    // moment as its date it counts among the newest.
    await platform.add("posts", {
      channelID: companyChannel,
      authorID: editor,
      contentType: "articles",
      published: new Date().toISOString(),
      contents: { en_US: { title: "The lime tree blossoms" } },
    });
    const finger = await touch(page);
    await finger.press(200, 200);
    // Moves 400 pixels down from where the finger was set, starting with the page at its top.
    await finger.moveTo(200, 600);
    await finger.release();
    await expect(page.getByText("The lime tree blossoms").first()).toBeVisible();
  });
});

test("only who may write in a channel is invited to", async ({ page, platform }) => {
  const { companyChannel, boardChannel } = platform.ids;
  // Follows the order of the ids: the company's channel is closed to this reader, the board's is
  // open. Mixing them up would turn the test around.
  const [closed, open] = [companyChannel, boardChannel].map((id) => `data-widget-conf-channel-id="${id}"`);
  await openPage(page, platform, newsWidget("CreatePost", `${closed}`) + newsWidget("CreatePost", `${open}`));
  // Of the two widgets only the one for the open channel remains, together with its title.
  await expect(page.getByRole("heading", { name: "CreatePost" })).toHaveCount(1);
  await page.getByRole("button", { name: "Lena! Share a post here..." }).press("Enter");
  await expect(page.getByRole("dialog")).toContainText("New update");
});

test("posts and pictures one at a time", async ({ page, platform }) => {
  const stage = newsWidget("NewsStage", `data-widget-conf-newspage-id="${platform.ids.newsPage}"`);
  // There is no news page with this id, so the widget must leave no heading, which is counted
  // below.
  const lost = newsWidget("NewsStage", `data-widget-conf-newspage-id="gone"`);
  // The name in the query makes two addresses of one picture, and as the title it lets the test
  // tell them apart.
  const figure = (name: string) =>
    `<figure data-src="/img/app-icon-192.png?${name}" title="${name}" width="192" height="192"></figure>`;
  const gallery = `<div class="picture-gallery" data-type="slideshow">${figure("One")}${figure("Two")}</div>`;
  await openPage(page, platform, stage + lost + gallery);
  const posts = page.getByRole("region", { name: "Carousel" }).first();
  await posts.getByRole("button", { name: "Next article" }).click();
  await expect(posts.getByRole("button", { name: "Slide 2 of 5" })).toHaveAttribute("aria-current", "true");
  await expect(page.getByRole("heading", { name: "NewsStage" })).toHaveCount(1);
  await page.getByRole("button", { name: "Next image" }).click();
  // The slideshow has moved on to the second picture. Clicking it opens the large view at that
  // same place, "2 / 2", and not at the beginning.
  await page.getByRole("button", { name: "Two" }).click();
  await expect(page.getByText("2 / 2")).toBeVisible();
});

test("the text below stays where it is when widgets arrive", async ({ page, platform }) => {
  const { newsPage, employee } = platform.ids;
  const stage = newsWidget("NewsStage", `data-widget-conf-newspage-id="${newsPage}"`);
  const person = newsWidget(
    "UserProfile",
    `data-widget-conf-user-id="${employee}" data-widget-on-card="true"`,
  );
  let letThrough = () => {};
  // The function given to a promise runs at once, so letThrough is already the real one before any
  // request can wait for it.
  const isLetThrough = new Promise<void>((resolve) => (letThrough = resolve));
  await page.route(/(NewsStage|UserProfile)-.*\.js/, (route) => isLetThrough.then(() => route.continue()));
  await openPage(page, platform, `${stage}${person}<p>Below</p>`);
  const below = page.getByText("Below", { exact: true });
  // Measured while the code of both widgets is held back, so this is the position with nothing but
  // their places kept free.
  const before = await below.boundingBox();
  letThrough();
  await expect(page.locator(".news-slider-slide").first()).toBeVisible();
  await expect(page.locator(".user-profile-name")).toBeVisible();
  // With -1 digits the two may differ by less than 5 pixels: 812 and 816 pass, 812 and 818 do not.
  expect((await below.boundingBox())?.y).toBeCloseTo(before?.y ?? 0, -1);
});

// Each row gives where the selection starts and ends, what the editor must find in the copy, and
// the words left for other programs. The flag s lets a dot match line breaks too. The last row
// expects nothing in either form, as the selection stays within one panel.
for (const [selected, from, to, expected, words] of [
  [
    "From a panel to the words below",
    "Inside",
    "Below",
    /^<accordion-block.*Inside.*Other.*<p>Below<\/p>$/s,
    "Inside Closed Other Below",
  ],
  [
    "From words to a panel's title",
    "Above",
    "Open",
    /^<p style="[^"]+">Above<\/p> ?<acc.*Inside.*Other/s,
    "Above Open",
  ],
  ["Words in a panel alone", "Inside", "Inside", /^$/, ""],
] as const) {
  test(`${selected}: what is copied holds blocks as a whole for the editor, and what is selected for others`, async ({
    page,
    platform,
  }) => {
    const panel = (title: string, text: string) =>
      `<div data-panel=""><div data-title="">${title}</div><div data-content=""><p>${text}</p></div></div>`;
    const panels = panel("Open", "Inside") + panel("Closed", "Other");
    // The first panel opens by itself, so "Inside" can be seen and selected, while "Other" stays
    // in a closed one.
    const block = `<accordion-block expand-first-by-default="true">${panels}</accordion-block>`;
    await openPage(page, platform, `<p style="margin-left:-20px">Above</p>${block}<p>Below</p>`);
    await expect(page.getByText("Inside")).toBeVisible();
    await copyingFollowed(page);
    // Hands over the elements themselves, as the selection has to be made inside the page.
    const find = (text: string) => page.getByText(text, { exact: true }).elementHandle();
    const html = await page.evaluate(
      ([start, end]) => {
        // Begins before the first child of the one element and ends after the last child of the
        // other, so the words of both are selected in full.
        if (start && end) getSelection()?.setBaseAndExtent(start, 0, end, end.childNodes.length);
        // An event made by the test carries its own store for the data. What the app writes can be
        // read from it without the clipboard of the system.
        const clipboardData = new DataTransfer();
        document.body.dispatchEvent(
          new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true }),
        );
        return clipboardData.getData("text/html");
      },
      [await find(from), await find(to)] as const,
    );
    // The form for the editor travels within the copied markup, as base64 in an attribute. If
    // there is none, the text stays empty and is not parsed, since JSON.parse fails on an empty
    // string.
    const stored = /data-kept-widget="([^"]*)"/.exec(html)?.[1] ?? "";
    const text = Buffer.from(stored, "base64").toString();
    expect(text ? JSON.parse(text) : "").toMatch(expected);
    // A run of neighbouring tags becomes one space: "<p>Above</p><p>Open</p>" turns into "Above
    // Open". This is what a program sees that knows nothing of the attribute.
    expect(html.replace(/(?:<[^>]*>)+/g, " ").trim()).toBe(words);
  });
}

test("a long table is copied at once, however often", async ({ page, platform }) => {
  // 8 cells in 500 rows make 4000 cells, enough for work that grows faster than the table to show
  // in the time.
  const row = `<tr>${"<td>Cell</td>".repeat(8)}</tr>`;
  await openPage(
    page,
    platform,
    `<infobox-block><h1>A</h1></infobox-block><table>${row.repeat(500)}</table>`,
  );
  await copyingFollowed(page);
  // Measured within the page, so the way between test and browser does not count. Handlers run
  // before dispatchEvent returns, which puts their work between the two readings.
  const time = await page.evaluate(() => {
    const start = performance.now();
    for (let times = 0; times < 4; times++) {
      const clipboardData = new DataTransfer();
      document.body.dispatchEvent(new ClipboardEvent("copy", { clipboardData, bubbles: true }));
    }
    return performance.now() - start;
  });
  // Four copies in under 4000 milliseconds, so less than a second for each on average.
  expect(time).toBeLessThan(4000);
});
