/** Writing posts and pages, in a wide window and on a phone. Nothing that was written gets lost. */
import type { Page } from "@playwright/test";
import type { Id } from "../src/core/api/records";
import { copyingFollowed } from "./copying";
import { androidPhone } from "./phones";
import { type DemoPlatform, expect, test } from "./platform";

/**
 * Describes just the part of `window` that the notification test calls. The page puts it there, so
 * the test has to cast `window` by way of `unknown` to reach it.
 */
interface PretendDevice {
  pretendDevice: { tapNotification(link: string): void };
}

/** A picture of a single point. */
const picture = {
  name: "team.png",
  mimeType: "image/png",
  buffer: Buffer.from(
    "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
    "base64",
  ),
};

/**
 * Signs in, opens the channel by its address and presses the button for a new post. `channel` is a
 * key of `platform.ids`, not an id itself. Each call signs in anew, so the session that it answers
 * is the one of this page, which some tests let expire later.
 */
async function startPost(
  page: Page,
  platform: DemoPlatform,
  channel = "companyChannel",
  author: "editor" | "employee" = "editor",
): Promise<string> {
  const { sessionID = "" } = await platform.signIn(page, author);
  await page.goto(`/content/news/channel/${platform.ids[channel]}/posts/0/page`);
  await page.getByRole("button", { name: /New post/ }).click();
  return sessionID;
}

/**
 * Unlike `startPost`, this does not sign in: the page must have a session already. The button is
 * found by the start of its name, so whatever follows "Edit" does not matter.
 */
async function editPost(page: Page, id: Id): Promise<void> {
  // An editor that closes takes a step back, which would call off another address.
  await expect(page.locator(".dialog")).toHaveCount(0);
  await page.goto(`/content/news/post/${id}`);
  await page.getByRole("button", { name: /^Edit/ }).click();
}

/**
 * A locator is looked up again at every use. That is why the same call serves to fill the title,
 * to read it, and, with a count of 0, to tell that the editor has closed.
 */
const title = (page: Page) => page.getByRole("textbox", { name: "Title" });
/**
 * The text lives in a document of its own inside the iframe. `page.keyboard` types to whatever has
 * the focus, so tests click or tap this body before they type into it.
 */
const textArea = (page: Page) => page.frameLocator(".editor-form iframe").locator("body");
/**
 * Takes the last entry of the stored list, so it means the new post just when nothing else was
 * added after it. An empty list gives `undefined`, which is why callers go on with `?.`.
 */
const latestPost = async (platform: DemoPlatform) => (await platform.state("posts")).at(-1);

/** Adds a picture to the text. */
async function insertImage(page: Page, file = picture): Promise<void> {
  // The wait has to begin before the click, or the event could pass unnoticed. It is not awaited
  // here, since nothing opens the file dialog until the button is pressed in the next line.
  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "Insert image" }).click();
  await (await chooser).setFiles(file);
}

/**
 * Goes through the whole way from the button to the stored post, with or without the question
 * about notifying readers. It suits a post that should arrive now. Tests whose request is held
 * back or refused press the buttons themselves, because the count at the end would not be reached.
 */
async function publish(page: Page, platform: DemoPlatform): Promise<void> {
  // Counted before the button is pressed. Read any later, the number might include the new post
  // already, and the comparison at the end would wait for one too many.
  const before = (await platform.state("posts")).length;
  await page.getByRole("button", { name: "Publish" }).click();
  const isAsked = page.getByRole("button", { name: "Notify readers" });
  // Waits for whichever comes first, the question or the notice, and clicks it. Without `first()`,
  // a moment in which both can be seen would fail, since a click wants a single element.
  await isAsked
    .or(page.getByText("Published", { exact: true }))
    .first()
    .click();
  // The notice on the page and the stored state need not change at the same moment, so the state
  // is asked repeatedly. With 12 posts before, it has to reach 13; a post that was stored twice
  // would make it 14 and fail.
  await expect.poll(async () => (await platform.state("posts")).length).toBe(before + 1);
}

// The same test is registered twice, once with no special options and once with those of the
// phone. The name of the form goes into the title of the group, which keeps the two apart in the
// results.
for (const [form, options] of [
  ["a wide window", {}],
  ["a phone", androidPhone],
] as const) {
  test.describe(`in ${form}`, () => {
    // Holds for the group around it, so the options of the phone do not reach the other tests.
    // Those that need a phone further down open a context of their own.
    test.use(options);

    test("a post is written and published, and stands in the feed", async ({ page, platform }) => {
      await platform.signIn(page, "editor");
      await page.goto(`/content/news/${platform.ids.newsPage}`);
      await page.getByRole("button", { name: /New post/ }).click();
      // Begun on the news page, a post has no channel yet, so one is chosen here. `startPost`
      // opens the channel itself and skips this question.
      await page.getByRole("dialog").getByText("Company news").click();
      await page.getByRole("textbox", { name: "Title" }).fill("The canteen opens at 7");
      await textArea(page).click();
      await page.keyboard.type("Breakfast for everybody.");
      // Both clicks of somebody in a hurry land on the button. The question about the readers
      // still has to stand there afterwards, ready to be answered once.
      await page.getByRole("button", { name: "Publish" }).dblclick();
      await page.getByRole("button", { name: "Notify readers" }).click();
      await expect(page.getByText("Published", { exact: true })).toBeVisible();
      await expect(page.getByRole("textbox", { name: "Title" })).toHaveCount(0);
      await expect(page.getByRole("heading", { name: "The canteen opens at 7" }).first()).toBeVisible();
      const post = (await platform.state("posts")).at(-1);
      // Compares the contents as a whole: a second language, or a field such as an image that
      // nobody asked for, would fail here. The typed line is expected inside a paragraph.
      expect(post?.contents).toEqual({
        en_US: { title: "The canteen opens at 7", content: "<p>Breakfast for everybody.</p>" },
      });
    });
  });
}

test("a picture is posted from a phone", async ({ browser, platform }) => {
  // A context made by hand does not get closed with the `page` of the test, hence the `close` at
  // the end. It is given the address of the platform because `startPost` opens pages by their path
  // alone.
  const context = await browser.newContext({ ...androidPhone, baseURL: platform.url });
  const page = await context.newPage();
  await startPost(page, platform, "snapshotsChannel", "employee");
  // One wait spans two clicks: "Use image" opens the place for the picture, and "Select image" the
  // choice of a file.
  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "Use image" }).click();
  await page.getByRole("button", { name: "Select image" }).click();
  await (await chooser).setFiles(picture);
  await textArea(page).click();
  await page.keyboard.type("Our team");
  await publish(page, platform);
  const post = await latestPost(platform);
  // No title was filled in, and the picture stands beside the text in `image`, not within
  // `content`. The width of 1 is that of the sent picture, a single point.
  expect(post?.contents.en_US).toMatchObject({
    content: "<p>Our team</p>",
    image: { original: { width: 1 } },
  });
  // With the title left empty, the heading is expected to show the text instead.
  await expect(page.getByRole("heading", { name: "Our team" })).toBeVisible();
  await context.close();
});

test("a picture that is dropped into the text, or pasted out of an office program, stands there", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await textArea(page).click();
  await page.keyboard.type("Look:");
  // What goes into the page is serialized on the way, so the buffer becomes a plain array of
  // numbers here and is made into bytes again over there.
  const bytes = [...picture.buffer];
  // Both events are built inside the page, since files cannot be dragged or copied there from
  // outside. The drop carries a file alone. The paste carries a file together with HTML whose
  // image points to a path on somebody's disk, as office programs write it, and that address would
  // show nothing here.
  await textArea(page).evaluate((body, given) => {
    const dataTransfer = new DataTransfer();
    dataTransfer.items.add(new File([new Uint8Array(given)], "team.png", { type: "image/png" }));
    body.dispatchEvent(new DragEvent("drop", { dataTransfer, bubbles: true, clientX: 30, clientY: 30 }));
    const clipboardData = new DataTransfer();
    clipboardData.items.add(new File([new Uint8Array(given)], "image.png", { type: "image/png" }));
    clipboardData.setData("text/html", `<p class=MsoNormal><img src="file:///C:/Temp/a.png"><o:p></o:p></p>`);
    body.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  }, bytes);
  // One from the drop and one from the paste. Had the paste brought in both its file and the image
  // of its HTML, there would be three.
  await expect(textArea(page).locator("img")).toHaveCount(2);
  // An image that fails to load has a natural width of 0, so 1 proves that the pasted one has its
  // real bytes and not the path from the HTML.
  await expect(textArea(page).locator("img").last()).toHaveJSProperty("naturalWidth", 1);
});

test("a language waits for the picture that is being uploaded, and keeps its own texts", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("Summer");
  // Uploads get no answer until `release` is called. Everything up to that line therefore happens
  // while pictures are on their way.
  const release = await platform.rule({ on: { path: "/api/media/images" }, hold: true });
  const addImage = async () => {
    const chooser = page.waitForEvent("filechooser");
    await page.getByRole("button", { name: "Use image" }).click();
    await page.getByRole("button", { name: "Select image" }).click();
    await (await chooser).setFiles(picture);
  };
  await addImage();
  // Gives up the first picture while its upload is still held. Publishing has to be possible again
  // at once, without waiting for an answer that nobody needs any more.
  await page.getByRole("button", { name: "Reset" }).click();
  await expect(page.getByRole("button", { name: "Publish" })).toBeEnabled();
  await addImage();
  // With the second picture on its way, neither another language nor publishing is offered.
  await expect(page.getByRole("button", { name: "Add...", exact: true })).toBeDisabled();
  await expect(page.getByRole("button", { name: "Publish" })).toBeDisabled();
  await release();
  // The click waits until the button is enabled, so this line also shows that the released answer
  // has ended the wait.
  await page.getByRole("button", { name: "Add...", exact: true }).click();
  // After this click, the new language must begin without the texts of the first one, as the empty
  // title below confirms.
  await page.getByRole("switch", { name: "Copy Contents" }).click();
  await page.getByRole("button", { name: "Add", exact: true }).click();
  await expect(title(page)).toHaveValue("");
  await title(page).fill("Sommer");
  await page.getByRole("button", { name: "English" }).click();
  await expect(title(page)).toHaveValue("Summer");
  await publish(page, platform);
  const { en_US, de_DE } = (await latestPost(platform))?.contents ?? {};
  // German must have its title and nothing else. The picture was uploaded while English was open,
  // and it belongs there, although the other language was added right after it came.
  expect([en_US?.title, Boolean(en_US?.image), de_DE]).toEqual(["Summer", true, { title: "Sommer" }]);
});

test("a post has a video: one from a video site, then an uploaded one with a picture from it", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("See for yourself");
  await page.getByRole("button", { name: "Use video" }).click();
  // Serves for every opening of the dialog in this test, whichever button leads to it, because it
  // is looked up anew each time. A count of 0 tells that saving has closed it.
  const dialog = page.getByRole("dialog", { name: "Add/Edit video" });
  await dialog.getByRole("button", { name: "Embed external video" }).click();
  await dialog.getByRole("textbox").fill("https://vimeo.com/123456");
  await dialog.getByRole("button", { name: "Save" }).click();
  await expect(dialog).toHaveCount(0);
  await page.getByRole("button", { name: "Edit video" }).click();
  // The button to remove the file is there as long as the video has a picture. So it stands for
  // the picture: visible for the saved address, and gone as soon as another address is entered.
  const still = dialog.getByRole("button", { name: "Remove file" });
  await expect(still).toBeVisible();
  await dialog.getByRole("textbox").fill("https://vimeo.com/654321");
  // It belongs to the other video.
  await expect(still).toHaveCount(0);
  await dialog.getByRole("button", { name: "Save" }).click();
  await expect(dialog).toHaveCount(0);
  await page.getByRole("button", { name: "Remove video" }).click();

  await page.getByRole("button", { name: "Click here to add a video" }).click();
  // The upload needs an answer from this address first. While it fails, the dialog has to say so
  // and offer another try, which succeeds once `mend` has taken the rule back.
  const mend = await platform.rule({ on: { path: "/api/media/mimetypes/video" }, status: 500 });
  await dialog.getByRole("button", { name: "Upload new video" }).click();
  await expect(dialog.getByText("could not be loaded")).toBeVisible();
  await mend();
  await dialog.getByRole("button", { name: "Try again" }).click();
  const upload = async () => {
    const chooser = page.waitForEvent("filechooser");
    await dialog.getByRole("button", { name: "Select video" }).click();
    await (await chooser).setFiles({ name: "film.mp4", mimeType: "video/mp4", buffer: Buffer.from("film") });
  };
  // Answers the upload as too large. The message must name the limit, and the dialog must stay
  // usable: after `accept` the same file is chosen again and goes through.
  const accept = await platform.rule({ on: { path: "/api/media" }, status: 413, json: { type: "TooBig" } });
  await upload();
  await expect(page.getByText("maximum size of 4.0 GB")).toBeVisible();
  await accept();
  await upload();
  // The choice can be traced into what is stored: the second picture is expected to have `so_50p`
  // in its address, which is checked at the end.
  await dialog.getByRole("button", { name: "Image 2 from the video" }).click();
  await dialog.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("button", { name: "Edit video" })).toBeVisible();
  await publish(page, platform);
  const { video } = (await latestPost(platform))?.contents.en_US ?? {};
  expect(video?.url).toMatch(/film\.mp4$/);
  expect(video?.thumbnail?.url).toContain("so_50p");
  expect(video?.html).toContain("data-html");
});

test("a video is the one that its author wants in the end, and keeps the picture that came late", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("See for yourself");
  await page.getByRole("button", { name: "Use video" }).click();
  const dialog = page.getByRole("dialog", { name: "Add/Edit video" });
  await dialog.getByRole("button", { name: "Embed external video" }).click();
  const address = dialog.getByRole("textbox");
  await address.fill("https://vimeo.com/1");
  // Holds the upload of the picture while the address changes from the first video to the second.
  // When the answer comes, the picture has to be added without bringing back the address that was
  // there when the upload began.
  const upload = await platform.rule({ on: { path: "/api/media" }, hold: true });
  const chooser = page.waitForEvent("filechooser");
  await dialog.getByRole("button", { name: "Select image" }).click();
  await (await chooser).setFiles(picture);
  await address.fill("https://vimeo.com/2");
  await upload();
  await expect(dialog.getByRole("button", { name: "Remove file" })).toBeVisible();
  await expect(address).toHaveValue("https://vimeo.com/2");

  // The same race for saving: the answer about the second video is held, and meanwhile the third
  // is entered. The late answer must not close the dialog with the second one, or the next click
  // on "Save" would find no button.
  const answer = await platform.rule({ on: { path: "/api/iframely" }, hold: true });
  await dialog.getByRole("button", { name: "Save" }).click();
  await address.fill("https://vimeo.com/3");
  await answer();
  await dialog.getByRole("button", { name: "Save" }).click();
  await expect(dialog).toHaveCount(0);
  await publish(page, platform);
  const { video } = (await latestPost(platform))?.contents.en_US ?? {};
  // The last address wins, and the picture that was uploaded while the first one stood there is
  // still with it.
  expect([video?.url, Boolean(video?.thumbnail)]).toEqual(["https://vimeo.com/3", true]);
});

test("a film on the video platform waits for its picture", async ({ page, platform }) => {
  // Switched on before the page is opened, so that the dialog uploads by way of the video platform
  // from the start.
  await platform.flags("moving_image");
  await startPost(page, platform);
  await title(page).fill("See for yourself");
  await page.getByRole("button", { name: "Use video" }).click();
  const dialog = page.getByRole("dialog", { name: "Add/Edit video" });
  await dialog.getByRole("button", { name: "Upload new video" }).click();
  // Laid over the answer to the upload, this says that the preview is still being made. Together
  // with the empty list of thumbnails from the rule below, the film has arrived but has no picture
  // yet.
  const unfinished = { transformations: { t_preview: { status: "PENDING" } } };
  await platform.rule({ on: { method: "POST", path: "/api/movingimage/upload/*" }, patch: unfinished });
  const finish = await platform.rule({ on: { path: "/api/movingimage/*/thumbnails" }, json: [] });
  const chooser = page.waitForEvent("filechooser");
  await dialog.getByRole("button", { name: "Select video" }).click();
  await (await chooser).setFiles({ name: "film.mp4", mimeType: "video/mp4", buffer: Buffer.from("film") });
  await platform.log({ path: "/api/movingimage/*/thumbnails", count: 1 });
  await expect(dialog.getByRole("button", { name: "Save" })).toBeDisabled();
  // Ends the empty answers. The next click waits until "Save" is enabled, which requires the page
  // to ask again by itself and find the picture.
  await finish();
  await dialog.getByRole("button", { name: "Save" }).click();
  await expect(dialog).toHaveCount(0);
  await publish(page, platform);
  expect((await latestPost(platform))?.contents.en_US?.video?.thumbnail?.url).toBeTruthy();
});

// Three ways in which no usable answer comes. The last is the least obvious: a status of 200 looks
// like success, but its empty body says nothing about a post, so it has to be treated as a
// failure, too.
for (const [reason, rule] of [
  ["the server fails", { status: 500, json: {} }],
  ["the connection breaks", { drop: "before" }],
  ["something answers nothing in the server's place", { status: 200, text: "" }],
] as const) {
  test(`when ${reason}, everything stays and can be published again`, async ({ page, platform }) => {
    await startPost(page, platform);
    await title(page).fill("Still here");
    // Affects just the request that creates a post. Signing in, opening the channel and the rest
    // work as usual, so the alert can be put down to the publishing alone.
    const mend = await platform.rule({
      on: { method: "POST", path: "/api/channels/*/articles" },
      ...rule,
    });
    await page.getByRole("button", { name: "Publish" }).click();
    await page.getByRole("button", { name: "Notify readers" }).click();
    await expect(page.getByRole("alert").first()).toBeVisible();
    await expect(title(page)).toHaveValue("Still here");
    await mend();
    // Counts again from here, so it also shows that the failed attempt adds nothing later: exactly
    // one more post has to be stored.
    await publish(page, platform);
    expect((await latestPost(platform))?.contents.en_US?.title).toBe("Still here");
  });
}

// In the first case the author just waits after the failure. In the second the title is changed
// and sent again while the first request is still open. Both have to end with a single post.
for (const [what, written] of [
  ["as it was sent", "Slowly"],
  ["with what was changed since", "Slowly, but surely"],
] as const) {
  test(`a post whose answer comes late is published once, ${what}`, async ({ page, platform }) => {
    // Has to come before the page is opened, so that the timers of the page run by this clock and
    // can be moved forward below.
    await page.clock.install();
    await startPost(page, platform);
    await title(page).fill("Slowly");
    // Used twice: to hold the request, and to ask the log whether it has been sent.
    const create = { method: "POST", path: "/api/channels/*/articles" };
    const arrive = await platform.rule({ on: create, hold: true });
    const before = (await platform.state("posts")).length;
    // Does not use `publish`, which would wait for a stored post while the answer is held. The
    // name with the dots shows that the request is under way.
    const press = async () => {
      await page.getByRole("button", { name: "Publish" }).click();
      await page.getByRole("button", { name: "Notify readers" }).click();
      await expect(page.getByRole("button", { name: "Publish ..." })).toBeVisible();
    };
    await press();
    // The request must have left before the clock moves. Otherwise the time would pass before
    // there was anything to wait for.
    await expect.poll(() => platform.log(create)).toHaveLength(1);
    // Lets 31 seconds pass for the page at once. By then it has given up waiting and shows an
    // alert, although the request itself is still held and will arrive later.
    await page.clock.fastForward(31_000);
    await expect(page.getByRole("alert").first()).toBeVisible();
    if (written !== "Slowly") {
      await title(page).fill(written);
      await press();
    }
    await arrive();
    await expect(page.getByText("Published", { exact: true })).toBeVisible();
    await expect(title(page)).toHaveCount(0);
    const posts = await platform.state("posts");
    // In the second case two requests were made, with "Slowly" and with "Slowly, but surely".
    // Still, the list may grow by one, and the post must have the later title. With 12 posts
    // before, 13 are right and 14 would mean a duplicate.
    expect(posts).toHaveLength(before + 1);
    expect(posts.at(-1)?.contents.en_US?.title).toBe(written);
  });
}

test("a post that did not arrive is not taken for another one that its author has published meanwhile", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("This week");
  const mend = await platform.rule({ on: { method: "POST", path: "/api/channels/*/articles" }, status: 502 });
  // Used for the attempt that fails as well as for the one that succeeds, so it expects no
  // particular outcome. `publish` would wait for a new post after the first.
  const publishAgain = async () => {
    await page.getByRole("button", { name: "Publish" }).click();
    await page.getByRole("button", { name: "Notify readers" }).click();
  };
  await publishAgain();
  await expect(page.getByRole("alert").first()).toBeVisible();
  await mend();
  const { companyChannel: channelID, editor } = platform.ids;
  const contents = { en_US: { title: "This week", content: "<p>From my phone</p>" } };
  const now = new Date().toISOString();
  const owner = { authorID: editor, creatorId: editor };
  // Puts a post straight into the stored state that looks much like the missing one: same author,
  // same channel, same title. An editor that looks for its lost post has every reason to mistake
  // it, but its text is another.
  const other = await platform.add("posts", { channelID, contents, published: now, updated: now, ...owner });
  await title(page).fill("This week at home");
  await publishAgain();
  await expect(page.getByText("Published", { exact: true })).toBeVisible();
  const posts = await platform.state("posts");
  // The second attempt must create a post of its own, which then stands last. Had the editor taken
  // the other post for its own, that one would have the new title, which the next line rules out.
  expect(posts.at(-1)?.contents.en_US?.title).toBe("This week at home");
  expect(posts.find(({ id }) => id === other.id)?.contents).toEqual(contents);
});

test("a post that arrived after its tab was closed is not offered again", async ({
  context,
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("In a hurry");
  const create = { method: "POST", path: "/api/channels/*/articles" };
  const arrive = await platform.rule({ on: create, hold: true });
  await page.getByRole("button", { name: "Publish" }).click();
  await page.getByRole("button", { name: "Notify readers" }).click();
  // Closing the tab before the request has left would cancel it. Only once the log shows it does
  // the test become one about a post that arrives without its tab.
  await expect.poll(() => platform.log(create)).toHaveLength(1);
  await page.close();
  const next = await context.newPage();
  await startPost(next, platform);
  // While the outcome is open, the text is offered again: it might not have arrived. All tabs of
  // this test belong to one context and so share what the browser stores.
  await expect(title(next)).toHaveValue("In a hurry");
  await next.close();
  // Called after the second tab has closed, so no open page sees the post arrive. The third tab
  // has to find out by itself that the text is published, and begin empty.
  await arrive();
  const last = await context.newPage();
  await startPost(last, platform);
  await expect(title(last)).toHaveValue("");
});

test("nothing more is written while a post is on its way: it would go with the editor", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("On its way");
  await textArea(page).click();
  await page.keyboard.type("All of it.");
  const arrive = await platform.rule({
    on: { method: "POST", path: "/api/channels/*/articles" },
    hold: true,
  });
  await page.getByRole("button", { name: "Publish" }).click();
  await page.getByRole("button", { name: "Notify readers" }).click();
  await expect(page.getByRole("button", { name: "Publish ..." })).toBeVisible();
  // Without `force`, the click would wait for a text that can be clicked, which it may not be
  // while the post is on its way. This way the attempt is made, and the next lines show that no
  // letter gets in.
  await textArea(page).click({ force: true });
  await page.keyboard.type("Too late");
  await expect(textArea(page)).toHaveText("All of it.");
  // Asking to leave is still possible while the answer is held. The question is left open on
  // purpose: when the post arrives, it has to vanish together with the editor, since there is
  // nothing left to discard.
  await page.getByRole("button", { name: "Cancel" }).click();
  await expect(page.getByRole("dialog", { name: "Discard changes?" })).toBeVisible();
  await arrive();
  await expect(page.getByText("Published", { exact: true })).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(page.getByRole("heading", { name: "On its way" }).first()).toBeVisible();
});

test("what was written comes back after the session has ended, and after the tab was closed", async ({
  context,
  page,
  platform,
}) => {
  // Kept because `expire` ends this very session below, while the page still believes that it is
  // signed in.
  const sessionID = await startPost(page, platform);
  await title(page).fill("Half a");
  await textArea(page).click();
  await page.keyboard.type("Half a text");
  await page.getByRole("button", { name: "Advanced settings" }).click();
  // The switch is on at first, as the last line of the test shows for a fresh post. Turning it off
  // tells whether settings come back as well as texts.
  await page.getByRole("switch", { name: "Comments" }).click();
  await platform.expire(sessionID);
  await page.getByRole("button", { name: "Publish" }).click();
  await page.getByRole("button", { name: "Notify readers" }).click();
  // The failed attempt must lead to an offer to sign in, not to the loss of the text, which the
  // next line finds still in place.
  await expect(page.getByRole("button", { name: "Sign in" }).first()).toBeVisible();
  await expect(title(page)).toHaveValue("Half a");
  await page.close();

  const next = await context.newPage();
  await platform.signIn(next, "editor");
  await startPost(next, platform);
  await expect(title(next)).toHaveValue("Half a");
  await expect(textArea(next)).toHaveText("Half a text");
  await next.getByRole("button", { name: "Advanced settings" }).click();
  // The draft brings back the switch as it was left, turned off, not its usual state.
  await expect(next.getByRole("switch", { name: "Comments" })).not.toBeChecked();
  // Another tab beside it begins something new.
  const beside = await context.newPage();
  // The restored draft is open in `next` at this time. The third tab must therefore not take it as
  // well, or two editors would write the same post.
  await platform.signIn(beside, "editor");
  await startPost(beside, platform);
  await expect(title(beside)).toHaveValue("");
  await beside.close();
  // Starting over asks first, then has to clear everything that was restored: the title is empty,
  // and the switch for comments is on again.
  await next.getByRole("button", { name: "Start over" }).click();
  await next.getByRole("button", { name: "Discard" }).click();
  await expect(title(next)).toHaveValue("");
  await next.getByRole("button", { name: "Advanced settings" }).click();
  await expect(next.getByRole("switch", { name: "Comments" })).toBeChecked();
});

test("whoever has signed out in another tab is not asked about a text, which waits in its own", async ({
  context,
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("Half a text");
  const other = await context.newPage();
  await other.goto("/settings");
  await other.getByRole("button", { name: "Sign out" }).click();
  await expect(other.getByRole("heading", { name: "Sign in" })).toBeVisible();
  // The page checks its session when it becomes visible. Nobody really changes tabs here, so the
  // event is sent by hand after the other tab has signed out.
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(page.getByRole("heading", { name: "Sign in" })).toBeVisible();
  // Signing out elsewhere leads straight to the form. No question about unsaved changes may stand
  // in the way.
  await expect(page.getByRole("dialog")).toHaveCount(0);
  // `localStorage` is shared by all tabs of the site and outlives them, so a text must not remain
  // there once its author has signed out. It still comes back below, in the tab where it was
  // written.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain("Half a text");
  await page.getByLabel("Email address").fill("editor@demo.example");
  await page.getByLabel("Password", { exact: true }).fill("demo");
  await page.locator("form").getByRole("button", { name: "Sign in" }).click();
  // Waits until signing in is complete. `startPost` opens another address right away, which could
  // otherwise interrupt it.
  await expect(page.locator("html.loggedin")).toBeAttached();
  await startPost(page, platform);
  await expect(title(page)).toHaveValue("Half a text");
});

test("on a phone, too, whoever has to sign in again comes back to what was written", async ({
  browser,
  platform,
}) => {
  const context = await browser.newContext({ ...androidPhone, baseURL: platform.url });
  const page = await context.newPage();
  // Signed in by hand because `editPost` leaves that to its caller, and because the session is
  // needed to end it later.
  const { sessionID = "" } = await platform.signIn(page, "editor");
  const { id } = (await platform.state("posts")).find(
    (post) => post.channelID === platform.ids.companyChannel,
  )!;
  await editPost(page, id);
  await title(page).fill("Half a text");
  await platform.expire(sessionID);
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await page.getByRole("button", { name: "Sign in" }).click();
  await page.getByRole("textbox", { name: "Email address" }).fill("editor@demo.example");
  await page.getByRole("textbox", { name: "Password" }).fill("demo");
  await page.getByRole("button", { name: "Sign in" }).click();
  // Nothing opens the editor again here: signing in has to lead back to it, with the changed
  // title. The second attempt to save then uses the new session.
  await expect(title(page)).toHaveValue("Half a text");
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  await expect(page.getByRole("heading", { name: "Half a text" }).first()).toBeVisible();
  await context.close();
});

test("on the way to other things that a notification opened, a text waits for its author", async ({
  page,
  platform,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await platform.signIn(page, "editor");
  // Opens the app as it looks inside the Android shell, where `pretendDevice` can deliver a
  // notification. The narrow window above matches that.
  await page.goto("/shell/android/app");
  // Used twice, before and after the detour, and takes the same way both times: from the start to
  // the same channel. The second time it has to lead to the waiting draft.
  const begin = async () => {
    await page.getByRole("button", { name: "New post" }).click();
    await page.getByRole("dialog").getByText("Company news").click();
  };
  await begin();
  await title(page).fill("Half a text");
  const { id } = (await platform.state("posts")).find(
    ({ channelID }) => channelID === platform.ids.companyChannel,
  )!;
  // The function runs in the page and cannot see the variables of the test, so the link is handed
  // over as an argument.
  await page.evaluate(
    (link) => (window as unknown as PretendDevice).pretendDevice.tapNotification(link),
    `/openlink/content/news/post/${id}`,
  );
  // At once, while the post is still sliding in.
  await page.getByRole("button", { name: /^Edit/ }).dispatchEvent("click");
  await title(page).fill("Another title");
  // Saves the post that the notification opened. The draft of the new post is a different text and
  // must neither be saved with it nor be replaced by it.
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByRole("heading", { name: "Another title" }).first()).toBeVisible();
  await page.getByRole("button", { name: "Back" }).click();
  await begin();
  await expect(title(page)).toHaveValue("Half a text");
});

test("closing asks about what was written; a step back, too", async ({ page, platform }) => {
  await startPost(page, platform);
  await title(page).fill("Not yet");
  await page.getByRole("button", { name: "Cancel" }).click();
  // One locator for the question, whether the button or a step back brings it up. Its name is
  // matched loosely, by any one of three words.
  const question = page.getByRole("dialog", { name: /discard|unsaved|changes/i });
  await question.locator(".cancel-button").click();
  await expect(question).toHaveCount(0);
  // By the time of the step back the first question is gone, so the one answered next can only
  // come from the browser's history. Declining it has to leave the editor open with its title.
  await page.goBack();
  await question.locator(".cancel-button").click();
  await expect(question).toHaveCount(0);
  await expect(title(page)).toHaveValue("Not yet");
  await page.getByRole("button", { name: "Cancel" }).click();
  await question.locator(".ok-button").click();
  await expect(title(page)).toHaveCount(0);
});

test("somebody else's change is not overwritten unasked", async ({ page, platform }) => {
  // The question about a newer version depends on this flag, so it is switched on before the page
  // is opened.
  await platform.flags("outdated_content_warning");
  await platform.signIn(page, "editor");
  const posts = await platform.state("posts");
  const post = posts.find(({ channelID }) => channelID === platform.ids.companyChannel)!;
  await editPost(page, post.id);
  await title(page).fill("Mine");
  const contents = { en_US: { ...post.contents.en_US, title: "Theirs" } };
  // One second ahead, so that the colleague's version is newer than the one in the editor even if
  // both were made in the same moment.
  await platform.change("posts", post.id, { contents, updated: new Date(Date.now() + 1000).toISOString() });
  await page.getByRole("button", { name: "Save", exact: true }).click();
  // Going back settles nothing: the own title stays, and the next attempt to save asks again. Only
  // the choice to discard brings in the colleague's version.
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page.getByRole("dialog", { name: "Save this version?" })).toHaveCount(0);
  await expect(title(page)).toHaveValue("Mine");
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await page.getByRole("button", { name: "Discard my changes and update" }).click();
  await expect(title(page)).toHaveValue("Theirs");
});

test("whoever takes a colleague's version has nothing of their own left; one's own save is no colleague's", async ({
  page,
  platform,
}) => {
  await platform.flags("outdated_content_warning");
  await platform.signIn(page, "editor");
  await page.goto(`/content/page/${platform.ids.locationsPage}`);
  await page.getByRole("button", { name: /^Edit/ }).click();
  await page.getByRole("button", { name: "German" }).click();
  // Reading a value does not wait for the other language to appear. This line does, so `german`
  // cannot be the English title by accident.
  await expect(title(page)).not.toHaveValue("Stores and sites");
  const german = await title(page).inputValue();
  const card = page.getByRole("switch", { name: "Show page as card" });
  // Remembered instead of assumed, since the test only needs to see the switch return to where it
  // was. It is clicked next, which makes it the own change that has to go.
  const isCard = await card.isChecked();
  await card.click();
  const pages = (await platform.state("installations")).filter(({ contents }) => contents);
  const later = new Date(Date.now() + 1000).toISOString();
  // Gives every page with contents a later date, which spares finding the one that belongs to the
  // open address. Their texts stay the same, so the German title must, too.
  for (const { id } of pages) await platform.change("installations", id, { updated: later });
  const save = page.getByRole("button", { name: "Save", exact: true });
  await save.click();
  await page.getByRole("button", { name: "Discard my changes and update" }).click();
  await expect(card).toBeChecked({ checked: isCard });
  await expect(title(page)).toHaveValue(german);

  await title(page).fill("Written once");
  // The change is stored, but its answer gets lost. The stored version is then newer than the
  // editor knows, and it is the author's own. Saving again has to go through without the question
  // about a colleague.
  const mend = await platform.rule({ on: { path: "/api/installations/*" }, drop: "after" });
  await save.click();
  await expect(page.getByRole("alert").first()).toBeVisible();
  await mend();
  await save.click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
});

test("a post changes where it was edited, and stays as it was elsewhere", async ({ page, platform }) => {
  await platform.signIn(page, "editor");
  const posts = await platform.state("posts");
  const post = posts.find(({ channelID }) => channelID === platform.ids.companyChannel)!;
  await editPost(page, post.id);
  await title(page).fill("A new title");
  // Saving becomes possible once the contents have been loaded. Waiting for that makes sure that
  // the other fields are there to be kept.
  await expect(page.getByRole("button", { name: "Save", exact: true })).toBeEnabled();
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  const saved = (await platform.state("posts")).find(({ id }) => id === post.id);
  // The date of the change is bound to differ, so it is taken out of what is expected. The rest of
  // the old post is compared, with the new title put in: a language or setting lost while saving
  // would fail.
  const { updated: _updated, ...expected } = {
    ...post,
    contents: { ...post.contents, en_US: { ...post.contents.en_US, title: "A new title" } },
  };
  expect(saved).toMatchObject(expected);
  await expect(page.getByRole("heading", { name: "A new title", exact: true })).toBeVisible();
});

test("an editor opens with what is stored now, and without an answer with what the device remembers, which asks before it is saved", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "editor");
  const posts = await platform.state("posts");
  const post = posts.find(({ channelID }) => channelID === platform.ids.companyChannel)!;
  // Keeps the old title apart from the other texts. It is what the device remembers, and the rest
  // is needed to build the changed version.
  const { title: known, ...texts } = post.contents.en_US!;
  await page.goto(`/content/news/post/${post.id}`);
  const edit = page.getByRole("button", { name: /^Edit/ });
  await expect(edit).toBeVisible();
  const contents = { en_US: { ...texts, title: "Changed at home" } };
  await platform.change("posts", post.id, { contents, updated: new Date().toISOString() });
  // Makes loading this one post fail, after it has been shown and then changed elsewhere. The
  // editor has to fall back on the remembered version, which is out of date by now.
  const mend = await platform.rule({ on: { method: "GET", path: `/api/posts/${post.id}` }, status: 500 });
  await edit.click();
  await expect(title(page)).toHaveValue(known!);
  await title(page).fill("Changed here");
  await mend();
  // The server answers again, so saving could work. But the editor began with a version that
  // nobody confirmed, and must ask before it writes over the newer one.
  await page.getByRole("button", { name: "Save", exact: true }).click();
  const question = page.getByRole("dialog", { name: "Save this version?" });
  await question.getByRole("button", { name: "Back" }).click();
  await page.getByRole("button", { name: "Cancel" }).click();
  await page.getByRole("button", { name: "Discard", exact: true }).click();
  // Opened again with the server answering, the editor must take the stored title. Neither the
  // remembered version nor the discarded text may reappear.
  await edit.click();
  await expect(title(page)).toHaveValue("Changed at home");
});

test("a post is withdrawn, and deleted", async ({ page, platform }) => {
  await platform.signIn(page, "editor");
  const posts = await platform.state("posts");
  const post = posts.find(({ channelID }) => channelID === platform.ids.companyChannel)!;
  await editPost(page, post.id);
  // Nothing is stored before the text has come.
  await expect(page.getByRole("button", { name: "Save", exact: true })).toBeEnabled();
  await page.getByRole("button", { name: "Advanced settings" }).click();
  await page.getByRole("button", { name: "Unpublish post" }).click();
  await page.getByRole("button", { name: "Unpublish", exact: true }).click();
  await expect(page.getByText("No longer published")).toBeVisible();
  // Reads the state anew at each call, since `posts` was fetched before the change and does not
  // follow it.
  const find = async () => (await platform.state("posts")).find(({ id }) => id === post.id);
  // Withdrawing takes away the date of publication.
  expect((await find())?.published).toBeUndefined();

  // Deletion is tried on a second post of the same channel. It is picked from the old list, where
  // comparing the objects themselves is enough to leave out the first.
  const other = posts.find((next) => next !== post && next.channelID === post.channelID)!;
  await editPost(page, other.id);
  await page.getByRole("button", { name: "Advanced settings" }).click();
  await page.getByRole("button", { name: "Delete post" }).click();
  await page.getByRole("button", { name: "Delete", exact: true }).click();
  await expect
    .poll(async () => (await platform.state("posts")).some(({ id }) => id === other.id))
    .toBe(false);
});

test("a page with widgets is changed in place, and every widget stays as it was", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "editor");
  const pages = (await platform.state("installations")).filter(({ pluginID }) => pluginID === "page");
  // The page with the most widgets comes first, as the hardest to keep unchanged.
  const [edited] = pages.sort((a, b) => countWidgets(b) - countWidgets(a));
  // Pages are opened by the id of their entry in the menu, while their contents belong to an
  // installation. This finds the entry that leads to the chosen one.
  const node = (await platform.state("menu")).find(({ installationID }) => installationID === edited?.id);
  await page.goto(`/content/page/${node?.id}`);
  await page.getByRole("button", { name: /^Edit/ }).click();
  await expect(textArea(page).locator("p").first()).toBeVisible();
  await expect(page.getByRole("button", { name: "Save", exact: true })).toBeEnabled();
  await title(page).fill("Renamed");
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  const saved = (await platform.state("installations")).find(({ id }) => id === edited?.id);
  // Apart from the title, the contents must be the same to the letter. Any attribute that the
  // editor adds to a widget, or leaves out, would show here.
  expect(saved?.contents?.en_US).toEqual({ ...edited?.contents?.en_US, title: "Renamed" });
  expect(saved?.contents?.de_DE).toEqual(edited?.contents?.de_DE);
  await expect(page.getByRole("heading", { name: "Renamed" }).first()).toBeVisible();
});

test("what was copied on a page is whole in another one, without what its reader does not see", async ({
  page,
  platform,
}) => {
  // Writes the given content to a page, opens it for reading and answers the id of its
  // installation. The caller needs that to look up what was saved.
  const show = async (name: string, content: string) => {
    const node = (await platform.state("menu")).find(({ id }) => id === platform.ids[name]);
    const contents = { en_US: { title: "Page", content } };
    await platform.change("installations", node?.installationID ?? "", { contents });
    await page.goto(`/content/page/${node?.id}`);
    return node?.installationID;
  };
  const box = (attributes: string, text: string) =>
    `<div data-widget-src="internal://quillmere.content.widgets.StaticContent" ${attributes}>${text}</div>`;
  // One of each kind that is easily damaged when copied. The inner box is meant for one group
  // alone, and the person signed in here does not see it, so its words must not travel along.
  const parts = [
    `<p style="text-align: center;">Ask <mention-block user-id="7" label="@Ann">@Ann</mention-block></p>`,
    `<accordion-block><div data-panel=""><div data-title="">Closed</div><div data-content=""><p>Inside</p></div></div></accordion-block>`,
    `<div class="picture-gallery" data-type="slideshow"><figure data-src="/img/app-icon-192.png"></figure></div>`,
    `<a class="attachment pdf" href="/a.pdf"><span class="inner"><span class="title">Plan</span></span></a>`,
    `<infobox-block type="hint"><h1>Bring</h1><p>a helmet</p></infobox-block>`,
    `<ul><li>10<sup>6</sup> nails</li></ul>`,
    box("", `<p>In a box</p>${box(`data-widget-visible-onlyif-groups="board"`, "For the board")}`),
    `<button-block link="https://zavik.example">Book</button-block>`,
  ];
  // Reading the clipboard from a script needs permission, and the test does so below to check the
  // plain text.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await platform.signIn(page, "editor");
  await show("aboutPage", parts.join(""));
  await expect(page.getByText("In a box")).toBeVisible();
  await expect(page.getByRole("link", { name: "Book" })).toBeVisible();
  await copyingFollowed(page);
  await page.keyboard.press("Control+a");
  await page.keyboard.press("Control+c");
  const plain = await page.evaluate(() => navigator.clipboard.readText());
  expect(plain).toContain("In a box");
  // Icons are letters of a font.
  expect(plain).not.toMatch(/^[a-z]$/im);

  const target = await show("restaurantPage", "<p>Old</p>");
  await page.getByRole("button", { name: /^Edit/ }).click();
  await textArea(page).getByText("Old").click();
  // Selects the whole text of the target page, so that what is pasted replaces "Old" instead of
  // standing beside it.
  await page.keyboard.press("Control+a");
  await page.keyboard.press("Control+v");
  await expect(textArea(page).getByText("In a box")).toBeVisible();
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  const saved = (await platform.state("installations")).find(({ id }) => id === target);
  const { content = "" } = saved?.contents?.en_US ?? {};
  // Checks order and structure, not every letter: pasting may change spaces and attributes. The
  // flag `s` lets the dots run across line breaks, so the parts can stand on different lines.
  const words =
    /center.*user-id="7".*data-title="">Closed<.*<p>Inside<.*slideshow.*app-icon.*attachment.*Plan.*<h1>Bring<.*helmet.*<ul>\s<li>10<sup>6<.*In a box.*"https:\/\/zavik.example">Book</s;
  expect(content).toMatch(words);
  expect(content).not.toContain("For the board");
});

test("a block is changed by its menu, another one in place, and both are saved", async ({
  page,
  platform,
}) => {
  const { aboutPage = "" } = platform.ids;
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  // Builds both the stored block and the expected one. The test calls it with "Three" first and
  // with "Three!" at the end, so any other change to the block would be noticed.
  const accordion = (text: string) =>
    `<accordion-block><div data-panel=""><div data-title="">One</div><div data-content=""><p>${text}</p></div></div></accordion-block>`;
  const infobox = `<infobox-block><h1>Two</h1></infobox-block>`;
  const change = { contents: { en_US: { content: accordion("Three") + infobox } } };
  await platform.change("installations", node?.installationID ?? "", change);
  await platform.signIn(page, "editor");
  await page.goto(`/content/page/${aboutPage}`);
  await page.getByRole("button", { name: /^Edit/ }).click();
  await textArea(page).getByText("Three").click();
  await page.keyboard.press("End");
  await page.keyboard.type("!");
  // The pointer is brought over the block before its menu is used. `last()` then picks the button
  // of the infobox, which stands behind the accordion.
  await textArea(page).locator("infobox-block").hover();
  await textArea(page).getByRole("button", { name: "Card" }).last().click();
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  const saved = (await platform.state("installations")).find(({ id }) => id === node?.installationID);
  // Line breaks between the blocks do not count. The infobox gains exactly one attribute, while
  // the accordion, which was changed by typing, gains none.
  expect(saved?.contents?.en_US?.content?.replaceAll("\n", "")).toBe(
    accordion("Three!") + infobox.replace("<infobox-block>", `<infobox-block on-card="false">`),
  );
});

/**
 * Cuts the text at each mark of a widget, which gives one piece more than there are widgets: three
 * pieces for two of them, 1 for a text with none, and 0 for a page without an English text. For
 * sorting, this is as good as the exact number.
 */
const countWidgets = ({ contents }: { contents?: Record<string, { content?: string }> }): number =>
  contents?.en_US?.content?.split("data-widget-src").length ?? 0;

test("widgets that never come and texts that cannot be shown stay as they were; the rest is written", async ({
  page,
  platform,
}) => {
  const { aboutPage = "" } = platform.ids;
  const { installationID = "" } =
    (await platform.state("menu")).find(({ id }) => id === aboutPage) ?? ({} as never);
  const section = `<div data-widget-src="internal://quillmere.content.widgets.Section"><div>In a box</div></div>`;
  const contents = {
    en_US: { title: "About", content: `${section}<p>Below</p>` },
    de_DE: { title: "Wir", content: "<p>Unten</p>" },
  };
  await platform.change("installations", installationID, { contents });
  await platform.signIn(page, "editor");
  // Neither answers nor refuses the request, so the code of this widget stays on its way for the
  // whole test.
  await page.route(/\/Section-.*js$/, () => undefined);
  await page.goto(`/content/page/${aboutPage}`);
  await page.getByRole("button", { name: /^Edit/ }).click();
  await textArea(page).getByText("Below").click();
  await page.keyboard.type("!");
  // From here on, putting any text into the editor throws. English is already shown and can be
  // changed, but German cannot be displayed when it is chosen.
  await page.evaluate(`hugerte.get()[0].on("BeforeSetContent", () => { throw new Error("Too much") })`);
  await page.getByRole("button", { name: "German" }).click();
  await expect(page.getByText("The text editor could not be loaded.")).toBeVisible();
  // The title is outside the text editor and still works. It has to be saved, while the German
  // text that could not be shown must not be replaced by an empty one.
  await title(page).fill("Über uns");
  await page.getByRole("button", { name: "English" }).click();
  await expect(textArea(page).getByText("Below!")).toBeVisible();
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  const stored = (await platform.state("installations")).find(({ id }) => id === installationID);
  // The section is stored exactly as it was, although it was never drawn, and the typed mark
  // stands behind "Below".
  expect(stored?.contents).toEqual({
    en_US: { title: "About", content: `${section}<p>Below!</p>` },
    de_DE: { title: "Über uns", content: "<p>Unten</p>" },
  });
});

test("whoever deletes a picture that is still on its way need not wait for it", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("Summer");
  await platform.rule({ on: { path: "/api/media" }, hold: true });
  await textArea(page).click();
  await page.keyboard.type("Look");
  await insertImage(page);
  await expect(textArea(page).locator(".placeholder")).toBeVisible();
  // Typing a letter and undoing it changes the history while the picture is on its way. The
  // picture must still count as awaited afterwards, which the disabled button shows.
  await page.keyboard.type("x");
  await page.getByRole("button", { name: "Undo" }).click();
  await expect(page.getByRole("button", { name: "Publish" })).toBeDisabled();
  await textArea(page).locator(".placeholder").click();
  await page.keyboard.press("Delete");
  // Deleting asks first. The upload is held to the end of the test, so publishing can only work if
  // the editor stops waiting for it.
  await page.getByRole("dialog").last().getByRole("button", { name: "Delete" }).click();
  await publish(page, platform);
  expect((await latestPost(platform))?.contents.en_US?.content).not.toContain("img");
});

test("on a phone, a tap gives up a picture that never arrives", async ({ browser, platform }) => {
  const context = await browser.newContext({ ...androidPhone, baseURL: platform.url });
  const page = await context.newPage();
  await startPost(page, platform);
  await platform.rule({ on: { path: "/api/media" }, hold: true });
  await textArea(page).tap();
  await page.keyboard.type("Look");
  await insertImage(page);
  await expect(page.getByRole("button", { name: "Publish" })).toBeDisabled();
  await textArea(page).getByRole("button", { name: "Cancel upload" }).tap();
  // Publishing is possible again although the server has not answered and will not. The text is
  // left without any trace of the picture.
  await expect(page.getByRole("button", { name: "Publish" })).toBeEnabled();
  await expect(textArea(page)).toHaveText("Look");
  await context.close();
});

test("a picture that is still on its way keeps its place when something else is undone", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("Summer");
  const answer = await platform.rule({ on: { path: "/api/media" }, hold: true });
  await textArea(page).click();
  await page.keyboard.type("Look");
  await page.keyboard.press("Enter");
  await page.keyboard.type("Bye");
  // Leads the caret from the second line to the end of the first, so the picture has to come
  // between the two.
  await page.keyboard.press("ArrowUp");
  await page.keyboard.press("End");
  await insertImage(page);
  await expect(textArea(page).locator(".placeholder")).toBeVisible();
  await page.keyboard.type("x");
  await page.getByRole("button", { name: "Undo" }).click();
  // The answer arrives after the undo, which has restored an earlier state of the text. The upload
  // must find its place in that state.
  await answer();
  await publish(page, platform);
  const content = (await latestPost(platform))?.contents.en_US?.content;
  // Expects the picture in a paragraph between the two lines, and "Look" without the letter that
  // was undone.
  expect(content).toMatch(/^<p>Look<\/p>\s*<p><img [^>]*><\/p>\s*<p>Bye<\/p>$/);
});

test("pictures on their way into a cell and a gallery arrive there, although something is undone", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "editor");
  const { id } = (await platform.state("posts")).find(
    ({ channelID }) => channelID === platform.ids.companyChannel,
  )!;
  // Has one picture from the start. Together with the uploaded one, the gallery must hold two in
  // the end.
  const gallery = `<div class="picture-gallery plugin mceNonEditable one" data-type="slideshow"><figure data-src="/a.png"></figure></div>`;
  const content = `<p>Look</p><table><tbody><tr><td>Here</td></tr></tbody></table>${gallery}<p>Bye</p>`;
  await platform.change("posts", id, { contents: { en_US: { title: "Summer", content } } });
  await editPost(page, id);
  const text = textArea(page);
  const answer = await platform.rule({ on: { path: "/api/media" }, hold: true });
  await text.getByText("Here", { exact: true }).click();
  await page.keyboard.press("End");
  await insertImage(page);
  await expect(text.locator("td .placeholder")).toBeVisible();
  // Clicking the gallery selects it, so the next picture goes into it and not into the text around
  // it.
  await text.locator(".picture-gallery").click();
  await insertImage(page);
  await expect(text.locator(".placeholder")).toHaveCount(2);
  await text.getByText("Look").click();
  // Written far away from both pictures, and taken back. Undoing it may restore the cell and the
  // gallery, too, and both uploads must still find their places.
  await page.keyboard.type("x");
  await page.getByRole("button", { name: "Undo" }).click();
  await expect(text.getByText("Look", { exact: true })).toBeVisible();
  await answer();
  await expect(text.locator("td img")).toBeVisible();
  await expect(text.locator(".picture-gallery[data-type=slideshow] figure")).toHaveCount(2);
  await expect(text.locator(".placeholder")).toHaveCount(0);
});

test("pictures join a gallery while others get a title, and those that never arrive are given up", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await title(page).fill("Summer");
  await page.getByRole("button", { name: "Image gallery" }).click();
  const dialog = page.getByRole("dialog", { name: "Image gallery" });
  const add = async () => {
    const chooser = page.waitForEvent("filechooser");
    await dialog.getByRole("button", { name: "Drop images here" }).click();
    await (await chooser).setFiles(picture);
  };
  await add();
  await expect(dialog.locator("figure")).toHaveCount(1);
  // Set after the first picture has arrived, so that just the second one is still on its way while
  // the title is written.
  const answer = await platform.rule({ on: { path: "/api/media" }, hold: true });
  await add();
  await dialog.getByRole("button", { name: "Edit title" }).click();
  await page.getByRole("textbox", { name: "Title of the image" }).fill("Our team");
  // The second picture arrives while the title is being typed. The box must keep both its text and
  // the focus, because the next key, Enter, is meant for it.
  await answer();
  await expect(dialog.locator("figure")).toHaveCount(2);
  await page.keyboard.press("Enter");
  await expect(dialog.getByText("Our team")).toBeVisible();
  // Holds the third picture for good. Cancelling it has to be enough to close the dialog and
  // publish.
  await platform.rule({ on: { path: "/api/media" }, hold: true });
  await add();
  await dialog.getByRole("button", { name: "Cancel upload" }).click();
  await dialog.getByRole("button", { name: "OK" }).click();
  await publish(page, platform);
  const content = (await latestPost(platform))?.contents.en_US?.content;
  // Two titles for two pictures, the second one empty. A third match would mean that the cancelled
  // picture was stored.
  expect(content?.match(/title="[^"]*"/g)).toEqual(['title="Our team"', 'title=""']);
});

test("pictures that were stored without a size get theirs with a title", async ({ page, platform }) => {
  await platform.signIn(page, "editor");
  const { id, contents } = (await platform.state("posts")).find(
    ({ channelID }) => channelID === platform.ids.companyChannel,
  )!;
  // Borrowed from the picture that the post already has, since the size can be found out only from
  // an address that loads.
  const src = String(contents.en_US?.image?.original?.url);
  const figure = `<figure class="gallery-image" data-src="${src}"></figure>`;
  const content = `<p>Look</p><div class="picture-gallery plugin mceNonEditable single">${figure}</div>`;
  await platform.change("posts", id, { contents: { en_US: { title: "Summer", content } } });
  await editPost(page, id);
  await textArea(page).locator(".picture-gallery").dblclick();
  const dialog = page.getByRole("dialog", { name: "Image gallery" });
  await dialog.getByRole("button", { name: "Edit title" }).click();
  await page.getByRole("textbox", { name: "Title of the image" }).fill("Our team");
  await page.keyboard.press("Enter");
  // Waits until the browser has loaded and decoded the picture. Before that, its size cannot be
  // known, and "OK" would come too early.
  await page.evaluate((address) => Object.assign(new Image(), { src: address }).decode(), src);
  await dialog.getByRole("button", { name: "OK" }).click();
  const changed = textArea(page).locator("figure[title='Our team']");
  // Any width other than zero will do, as the size depends on the borrowed picture.
  await expect(changed).toHaveAttribute("width", /[1-9]/);
});

test("a picture that cannot be uploaded leaves the line as it was", async ({ page, platform }) => {
  await startPost(page, platform);
  await textArea(page).click();
  await page.keyboard.type("Look here");
  // Five steps back from the end of "Look here" put the caret right behind "Look", so the picture
  // would divide the line there.
  for (let letter = 0; letter < 5; letter++) await page.keyboard.press("ArrowLeft");
  await platform.rule({ on: { path: "/api/media" }, status: 500, json: {} });
  await insertImage(page);
  await expect(page.getByText("An error occurred during the upload")).toBeVisible();
  await expect(textArea(page).locator("p")).toHaveText(["Look here"]);
  // The failed picture must leave no step in the history that could be had again.
  await expect(page.getByRole("button", { name: "Redo" })).toBeDisabled();
  // Typed without another click: the result "Look out, here" shows that the caret is back behind
  // "Look" once the two halves have been joined.
  await page.keyboard.type(" out,");
  await expect(textArea(page)).toHaveText("Look out, here");
  await page.keyboard.press("End");
  await insertImage(page);
  // The first failed upload counts, too, so the second one is the one to look for here. Without
  // it, the missing placeholder might just mean that nothing has begun yet.
  await platform.log({ path: "/api/media", count: 2 });
  await expect(textArea(page).locator(".placeholder")).toHaveCount(0);
  await page.keyboard.type("!");
  await expect(textArea(page)).toHaveText("Look out, here!");
});

test("undo takes a picture out of the line that it divided, and the caret back", async ({
  page,
  platform,
}) => {
  await startPost(page, platform);
  await textArea(page).click();
  await page.keyboard.type("Look here");
  // Puts the caret behind "Look", as in the test above. This time the upload succeeds, and it is
  // undo that has to join the halves.
  for (let letter = 0; letter < 5; letter++) await page.keyboard.press("ArrowLeft");
  await insertImage(page);
  await expect(textArea(page).locator("img")).toBeVisible();
  await page.getByRole("button", { name: "Undo" }).click();
  // Given a list, the check wants exactly one paragraph with this text. Two halves, or an empty
  // line left by the picture, would fail.
  await expect(textArea(page).locator("p")).toHaveText(["Look here"]);
  await page.keyboard.type(" out,");
  await expect(textArea(page)).toHaveText("Look out, here");
});

test("whoever goes on writing while a picture is on its way keeps the caret", async ({ page, platform }) => {
  await startPost(page, platform);
  await title(page).fill("Summer");
  const answer = await platform.rule({ on: { path: "/api/media" }, hold: true });
  await textArea(page).click();
  await page.keyboard.type("Look");
  await page.keyboard.press("Enter");
  await insertImage(page);
  await expect(textArea(page).locator(".placeholder")).toBeVisible();
  await page.keyboard.type("Nice");
  // Back in the first line, the author is in the middle of a sentence when the picture arrives
  // further down.
  await textArea(page).getByText("Look").click();
  await page.keyboard.press("End");
  await page.keyboard.type(" a");
  await answer();
  await expect(textArea(page).locator("img")).toBeVisible();
  // The other half of the word, typed after the picture has come. "Look at this" results only if
  // the caret has stayed; otherwise the letters would land beside the picture.
  await page.keyboard.type("t this");
  await publish(page, platform);
  const content = (await latestPost(platform))?.contents.en_US?.content;
  expect(content).toMatch(/^<p>Look at this<\/p>\s*<p><img [^>]*><\/p>\s*<p>Nice<\/p>$/);
});

test("a picture on its way takes the room that it will have", async ({ page, platform }) => {
  await startPost(page, platform);
  // The usual picture is a single point, too small to move anything. This one is drawn in the page
  // at 300 by 400, and the part of its address behind the comma is the file in base64.
  const drawn = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 300, height: 400 });
    return canvas.toDataURL().split(",")[1]!;
  });
  const answer = await platform.rule({ on: { path: "/api/media" }, hold: true });
  await textArea(page).click();
  await insertImage(page, { ...picture, buffer: Buffer.from(drawn, "base64") });
  await expect(textArea(page).locator(".placeholder")).toHaveCSS("aspect-ratio", "300 / 400");
  await page.keyboard.type("Below");
  // How far down the line below the picture stands. If the placeholder had another height than the
  // finished picture, this number would change when the answer comes.
  const place = () =>
    textArea(page)
      .getByText("Below")
      .evaluate((line: HTMLElement) => line.offsetTop);
  const before = await place();
  await answer();
  await expect(textArea(page).locator("img")).toBeVisible();
  expect(await place()).toBe(before);
});

test("on a phone, who wants a picture for a post sees where to choose it", async ({ browser, platform }) => {
  // The height decides how much can be seen without scrolling, so the test sets its own instead of
  // relying on that of the phone.
  const viewport = { width: 390, height: 664 };
  const context = await browser.newContext({ ...androidPhone, viewport, baseURL: platform.url });
  const page = await context.newPage();
  await startPost(page, platform);
  // Then the two buttons stand at the upper edge.
  await textArea(page).tap();
  // A real click would first scroll the button into view and change what the test is about. The
  // event leaves the page where it is, so the app itself has to bring the place for the picture
  // into view, and the whole of it.
  await page.getByRole("button", { name: "Use image" }).dispatchEvent("click");
  const place = page.getByRole("button", { name: "Select image" });
  await expect(place).toBeInViewport({ ratio: 1 });
  // Nothing can be dragged there.
  await expect(place).toContainText("Select image");
  await context.close();
});
