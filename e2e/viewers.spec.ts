/** Photos, documents and videos: opened from a post, shown above or inside the page, and left again. */
import type { Locator, Page } from "@playwright/test";
import { iPhone } from "./phones";
import { type DemoPlatform, expect, test } from "./platform";
import { touch } from "./touch";

// Asks the browser for reduced motion in these tests; the test of photos that are still opening
// sets it back for its own page.
test.use({ contextOptions: { reducedMotion: "reduce" } });

/**
 * Locators are looked up anew at each use, so these stay valid when the viewer closes and reopens
 * or the page reloads.
 */
const photos = (page: Page) => page.getByRole("dialog", { name: "Images" });
const photo = (page: Page) => page.locator(".grid-gallery-item img").first();
const player = (page: Page) => page.locator(".news-detail-post-video");

/** In its first moments the viewer takes neither keys nor gestures. */
async function turnToSecond(page: Page, turn: () => Promise<void>): Promise<void> {
  await expect(photos(page)).toContainText("1 / ");
  // A turn that came too early is repeated after 1.5 seconds without the second photo, so it must
  // do no harm when ignored. The wait for the first photo keeps it from going to the page beneath.
  await expect(async () => {
    await turn();
    await expect(photos(page)).toContainText("2 / ", { timeout: 1500 });
  }).toPass();
}

/** Opens the first post whose record holds the text. */
async function openPost(page: Page, platform: DemoPlatform, text: string): Promise<string> {
  // Signs in and loads the page itself, so flags and rules that the page needs from the start are
  // set before this call.
  await platform.signIn(page, "employee");
  const posts = await platform.state("posts");
  // The text may stand anywhere in the record, in any field, and the first match wins. The search
  // runs over JSON, where a double quote is escaped, so a text holding one would not match.
  const post = posts.find((candidate) => JSON.stringify(candidate).includes(text));
  if (!post) throw new Error(`The demo has no post with ${text}`);
  await page.goto(`/content/news/article/${post.id}`);
  return post.id;
}

test("photos open full screen, and Escape, a step back or the button close them", async ({
  page,
  platform,
}) => {
  await openPost(page, platform, "gallery-image");
  const address = page.url();
  // Functions, so that each way of closing waits for its own round, with a freshly opened viewer.
  const closings = [
    () => page.keyboard.press("Escape"),
    () => page.goBack(),
    () => photos(page).getByRole("button", { name: "Close" }).click(),
  ];
  for (const close of closings) {
    await photo(page).click();
    // Opening changes the address, so each closing must also bring the old one back, not just
    // remove the dialog.
    await expect(page).toHaveURL(/\/photo-view$/);
    await turnToSecond(page, () => page.keyboard.press("ArrowRight"));
    // Tabbing on must not lead focus out of the viewer to the page behind it.
    for (let stop = 0; stop < 6; stop++) await page.keyboard.press("Tab");
    const hasFocus = () => photos(page).evaluate((viewer) => viewer.contains(document.activeElement));
    expect(await hasFocus()).toBe(true);
    await close();
    await expect(photos(page)).toHaveCount(0);
    await expect(page).toHaveURL(address);
    await expect(page.locator(".grid-gallery-item").first()).toBeFocused();
  }
});

test("a step back closes photos that are still opening", async ({ page, platform }) => {
  await page.emulateMedia({ reducedMotion: "no-preference" });
  await openPost(page, platform, "gallery-image");
  const address = page.url();
  await photo(page).click();
  // Waits for the address but not for the counter, so that the step back can come while the photos
  // are still opening.
  await expect(page).toHaveURL(/\/photo-view$/);
  await page.goBack();
  await expect(photos(page)).toHaveCount(0);
  await expect(page).toHaveURL(address);
});

test("captions are cleaned, whoever opens the photos", async ({ page, platform }) => {
  await openPost(page, platform, "gallery-image");
  await expect(photo(page)).toBeVisible();
  await page.evaluate(() => {
    const { bridge } = (
      window as unknown as { quillmere: { bridge: { openGallery(items: object[]): void } } }
    ).quillmere;
    // If this markup reached the page unchanged, the missing picture would fail to load and its
    // handler would set the title to "run".
    const title = `<strong>Ann</strong><img src="missing.png" onerror="document.title = 'run'">`;
    const src = document.images[0]?.src;
    bridge.openGallery([{ src, w: 100, h: 100, title }]);
  });
  // This has to come first: the count of zero below would also hold before the viewer had opened.
  await expect(photos(page).getByText("Ann")).toBeVisible();
  await expect(photos(page).locator("[onerror]")).toHaveCount(0);
  await expect(page).not.toHaveTitle("run");
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("a swipe leads to the next photo, a swipe down closes", async ({ page, platform }) => {
    await platform.flags("legendary_client_pages_rework");
    await openPost(page, platform, "gallery-image");
    await photo(page).tap();
    await turnToSecond(page, () => swipe(page, [370, 400], [20, 400]));
    // The counter may show the second photo before the slide has come to rest; the pause keeps the
    // two swipes apart.
    await page.waitForTimeout(500);
    await swipe(page, [190, 250], [190, 560]);
    await expect(photos(page)).toHaveCount(0);
  });

  test("a video in the news stops when another page covers it", async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
    const place = page.locator(".news-feed-post-video").first();
    await place.getByRole("button", { name: "Play video" }).tap();
    const video = place.locator("video");
    await expect.poll(() => isPlaying(video)).toBe(true);
    await page.locator(".news-feed-post-title a").first().tap();
    await expect(page.locator(".feed-post-detail")).toBeVisible();
    // Read once, without polling: the video must have stopped by the time the post shows. It must
    // also still be in the page, as evaluate waits for its element.
    expect(await isPlaying(video)).toBe(false);
  });
});

/**
 * From 370 to 20 the finger makes five moves of 70 to the left: 300, 230, 160, 90, 20. The touch
 * session relies on the DevTools protocol, so this needs Chromium.
 */
async function swipe(page: Page, [startX, startY]: [number, number], end: [number, number]): Promise<void> {
  const finger = await touch(page);
  await finger.press(startX, startY);
  await finger.moveTo(...end);
  await finger.release();
}

test("a document opens above the page, is zoomed and closed", async ({ page, platform }) => {
  await platform.flags("preview_pdf_viewer");
  await openPost(page, platform, ".pdf");
  const link = page.locator("a.attachment.pdf").first();
  await link.click();
  const sheet = page.getByRole("img", { name: "Page 1 of 1" });
  await expect(sheet).toBeVisible();
  // Looks at one pixel near the top of the sheet. An empty canvas gives 0, 0, 0, 0 and blank paper
  // 255 four times, so neither counts; a grey of 120, 120, 120, 255 does. The document needs such
  // a tone at that spot.
  const isDrawn = () =>
    sheet.evaluate((canvas: HTMLCanvasElement) =>
      canvas
        .getContext("2d")
        ?.getImageData(canvas.width / 2, 20, 1, 1)
        .data.some((value) => value > 0 && value < 255),
    );
  await expect.poll(isDrawn).toBe(true);
  await expect(page.getByRole("dialog").getByRole("paragraph")).toContainText(/\w+ \w+/);
  await expect(page.getByRole("link", { name: "Download" })).toHaveAttribute("href", /\.pdf/);

  const width = async () => (await sheet.boundingBox())?.width ?? 0;
  const before = await width();
  const zoomIn = page.getByRole("button", { name: "Zoom in" });
  for (let step = 0; step < 5; step++) await zoomIn.click();
  // Five steps reach the limit at twice the size: a sheet 300 wide must now measure 600.
  expect(await width()).toBeCloseTo(before * 2);
  await expect(zoomIn).toHaveAttribute("aria-disabled", "true");

  await page.keyboard.press("Escape");
  await expect(sheet).toHaveCount(0);
  await expect(link).toBeFocused();
});

test("a document that is gone is told so, and a click beside it closes", async ({ page, platform }) => {
  await platform.flags("preview_pdf_viewer");
  // Set before the page opens, so that the request for the document already meets it.
  await platform.rule({ on: { port: "b", path: "/files/raw/**" }, status: 404 });
  await openPost(page, platform, ".pdf");
  await page.locator("a.attachment.pdf").first().click();
  const failure = page.getByText("There was an error while opening the document.");
  // The click waits for the message to appear, and is itself the click that closes.
  await failure.click();
  await expect(failure).toHaveCount(0);
});

test("a video loads when it is started, and shows its picture again at the end", async ({
  page,
  platform,
}) => {
  await openPost(page, platform, "lifting-right.mp4");
  const play = player(page).getByRole("button", { name: "Play video" });
  await expect(play).toBeVisible();
  // Checked once the button is there; on a page still loading, an empty log would prove nothing.
  expect(await platform.log({ port: "b", path: "/files/video/**/*.mp4" })).toHaveLength(0);
  await play.click();
  await expect.poll(() => isPlaying(player(page).locator("video"))).toBe(true);
  await player(page)
    .locator("video")
    .evaluate((film: HTMLVideoElement) => {
      // A film of 10 seconds jumps to 9.8 and soon ends. The duration is not a number until the
      // film's metadata has loaded, hence the wait for playback before this.
      film.currentTime = film.duration - 0.2;
    });
  await expect(play).toBeVisible();
});

test("a video that does not come can be started again", async ({ page, platform }) => {
  await openPost(page, platform, "lifting-right.mp4");
  // Fails one request and lets the next through, so the second click can succeed.
  await page.route("**/*.mp4", (route) => route.abort(), { times: 1 });
  const play = player(page).getByRole("button", { name: "Play video" });
  await play.click();
  await expect(page.getByRole("alert")).toContainText("Something went wrong");
  await play.click();
  await expect.poll(() => isPlaying(player(page).locator("video"))).toBe(true);
});

test("a video of the video platform plays in the platform's own player", async ({ page, platform }) => {
  // Posts without a video add nothing to the list, so the first entry is a real one; its film is
  // lent to the new media record.
  const { url } = (await platform.state("posts")).flatMap(({ contents }) => contents.en_US?.video ?? [])[0]!;
  await platform.add("media", {
    id: "film1",
    transformations: { t_mp4: { resourceInfo: { type: "video", publicID: "film1", url } } },
  });
  const id = await openPost(page, platform, "lifting-right.mp4");
  const video = { url: `${platform.origins.b}/video?video-id=film1&player-id=p1` };
  // Changed after the post is opened, since openPost finds it by the old file name; the reload
  // then fetches the new record.
  await platform.change("posts", id, { contents: { en_US: { video } } });
  await page.reload();
  await player(page).getByRole("button", { name: "Play video" }).click();
  await expect.poll(() => isPlaying(player(page).locator("video"))).toBe(true);
  // Without a request the token is undefined, and the check of its status fails.
  const [token] = await platform.log({ path: "/api/movingimage/film1/token" });
  expect(token?.status).toBe(200);
});

/**
 * A film that was started but has not loaded is no longer paused, yet its time is still 0; only
 * both together show that it runs.
 */
const isPlaying = (video: Locator) =>
  video.evaluate((film: HTMLVideoElement) => !film.paused && film.currentTime > 0);

test("the players of video sites see nothing of the app's page", async ({ page, platform }) => {
  // Answers every https request in place of the network. The app must therefore come over plain
  // http, or it would be replaced too.
  await page.route("https://**/*", (route) => route.fulfill({ body: "A player" }));
  const id = await openPost(page, platform, ".mp4");
  // The address ends in .mp4 though it is no file, so judging by the ending alone would choose the
  // wrong player.
  const video = { url: "https://www.youtube.com/watch?v=aqz-KE-bpKQ&from=film.mp4" };
  await platform.change("posts", id, { contents: { en_US: { video } } });
  await page.reload();
  await player(page).getByRole("button", { name: "Play video" }).click();
  await expect(player(page).frameLocator("iframe").getByText("A player")).toBeVisible();
  await expect(page.locator("script[src^=https]")).toHaveCount(0);
});

test("a stream whose player gets lost leaves the post as it is", async ({ page, platform }) => {
  const id = await openPost(page, platform, ".mp4");
  const video = { url: `${platform.origins.b}/files/video/film.m3u8` };
  await platform.change("posts", id, { contents: { en_US: { video } } });
  await page.reload();
  const play = player(page).getByRole("button", { name: "Play video" });
  await expect(play).toBeVisible();
  // Blocked after the button shows, when the app's own scripts have run; earlier, the page itself
  // would not start.
  await page.route("**/*.js", (route) => route.abort());
  await play.click();
  await expect(player(page).getByRole("button", { name: "Try again" })).toBeVisible();
  await expect(page.locator(".comments-section").first()).toBeVisible();
});

test("a photo keeps its proportions where its size is not stored", async ({ page, platform }) => {
  // Takes the first image address in the users' records, up to its closing quote. The check below
  // needs that image to be square.
  const square = JSON.stringify(await platform.state("users")).match(/http[^"]*\/files\/image[^"]*/)?.[0];
  const id = await openPost(page, platform, "media-box");
  const content = `<div class="media-box"><img src="${square}"></div>`;
  await platform.change("posts", id, { contents: { en_US: { content } } });
  await page.reload();
  await photo(page).click();
  const ratio = async () => {
    const box = await photos(page).locator(".pswp__img").last().boundingBox();
    // While there is no box this gives 0 / 1 = 0, and the poll goes on.
    return (box?.width ?? 0) / (box?.height ?? 1);
  };
  // One digit allows a difference below 0.05: 300 by 310 gives 0.97 and passes, 400 by 300 gives
  // 1.33 and fails.
  await expect.poll(ratio).toBeCloseTo(1, 1);
});
