/** What others write while the app is open: it shows when a place is opened again, and counts as read only then. */
import type { Page } from "@playwright/test";
import { newsLayouts } from "./phones";
import { type DemoPlatform, expect, test } from "./platform";

const feed = (page: Page) => page.locator(".news-feed");
const detail = (page: Page) => page.locator(".feed-post-detail");
/**
 * The path is pasted into source text that runs in the page, so a double quote or a backslash in
 * it would break the call. The app must already be loaded there, since NavigationMgr is looked up
 * in the page.
 */
const navigate = (page: Page, path: string) => page.evaluate(`NavigationMgr.goTo("${path}")`);

const comments = (page: Page) => page.locator(".comments-section .comment");

/** After some minutes in another tab. */
async function comeBack(page: Page): Promise<void> {
  // Two minutes on the page's clock, which works only after the test has called
  // page.clock.install(). The tab is never really hidden, so the event is dispatched by hand, and
  // only once the time has passed.
  await page.clock.fastForward(120_000);
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
}

/** A post without comments. */
async function aPost(platform: DemoPlatform): Promise<string> {
  const { id } = await platform.add("posts", {
    channelID: platform.ids.companyChannel,
    contents: { en_US: { title: "An open question", content: "<p>What do you think?</p>" } },
  });
  return id;
}

/**
 * The title is repeated as the content, so a test finds the text whichever of the two is
 * displayed. The app is told nothing; a test that wants it to notice goes on with comeBack or a
 * menu refresh.
 */
const add = (platform: DemoPlatform, title: string) =>
  platform.add("posts", {
    channelID: platform.ids.companyChannel,
    contents: { en_US: { title, content: `<p>${title}</p>` } },
  });

/** An editor publishes a post, and the app learns of it with its next menu. */
async function publish(page: Page, platform: DemoPlatform, title: string): Promise<void> {
  // The post has to exist before the menu is asked for, or the refreshed menu could not count it.
  await add(platform, title);
  await page.evaluate("yq.authMgr.refreshMenu()");
}

// Each test in the group runs once per layout. The name of the layout also steers the code: goBack
// compares it with "a wide window" and beforeEach looks for "older" in it, so renaming an entry
// changes what is run.
for (const [form, options] of newsLayouts) {
  test.describe(`in ${form}`, () => {
    test.use(options);
    const goBack = async (page: Page) => {
      if (form === "a wide window") await page.goBack();
      else await page.getByRole("button", { name: "Back" }).click();
    };
    // The flag is switched off before the page loads, so that the app starts with it. Tests in
    // this group then begin signed in on the start page, with the feed already reachable and the
    // real clock still running.
    test.beforeEach(async ({ page, platform }) => {
      if (form.includes("older")) await platform.flags("-legendary_client_pages_rework");
      await platform.signIn(page, "employee");
      await page.goto("/");
      await platform.appStarted();
    });

    for (const place of ["newsPage", "companyChannel"]) {
      test(`unread posts are shown before they count as read: ${place}`, async ({ page, platform }) => {
        const id = platform.ids[place] ?? "";
        const isChannel = place === "companyChannel";
        const path = isChannel ? `/content/news/channel/${id}/articles/0/page` : `/content/news/${id}`;
        const posts = isChannel ? "/api/channels/*/articles" : "/api/menu/*/dashboard";
        const badge = page.locator(`.unread-count[data-ref="${id}"]`).first();
        // Requests that take away unread marks, counted from a given log number so that those of
        // earlier rounds stay out.
        const marked = (since: number) => platform.log({ method: "DELETE", path: "/api/unreads/*", since });
        await navigate(page, path);
        await expect(feed(page).getByRole("article").first()).toBeVisible();
        // The first visit must have cleared the mark; otherwise the badge awaited after publishing
        // could be an old one.
        await expect(badge).not.toBeAttached();

        // The first round goes to the path of the place that is still open, the second leaves for
        // another page first and so opens it again. Both must ask for the posts anew.
        for (const title of ["Pressed while it is open", "Opened again"]) {
          if (title === "Opened again") await navigate(page, "/about/app");
          await publish(page, platform, title);
          await expect(badge).toBeAttached();
          // The answer is held until arrive() is called. That opens a gap in which the posts are
          // asked for but not yet there, and nothing may count as read in it.
          const arrive = await platform.rule({ on: { path: posts }, hold: true });
          // Taken after publishing and before navigating, so the requests of the first visit and
          // of the menu refresh are left out. An empty log gives 0.
          const since = (await platform.log()).at(-1)?.no ?? 0;
          await navigate(page, path);
          // Waiting for the request gives the next check its meaning: without it, finding no
          // DELETE could just mean that the app had not reacted yet.
          await expect.poll(() => platform.log({ path: posts, since })).toHaveLength(1);
          expect(await marked(since)).toHaveLength(0);
          await arrive();
          await expect(feed(page).getByText(title).first()).toBeInViewport();
          await expect(badge).not.toBeAttached();
          expect(await marked(since)).toHaveLength(1);
        }
      });
    }

    // Coming back asks for both the menu and the posts, and either may answer last. The path in
    // each pair is the one held back, so both orders are played through.
    for (const [late, path] of [
      ["the menu", "/api/menu"],
      ["the posts", "/api/menu/*/dashboard"],
    ] as const) {
      test(`new posts after a pause count as read once they are seen: ${late} last`, async ({
        page,
        platform,
      }) => {
        const badge = page.locator(`.unread-count[data-ref="${platform.ids.newsPage}"]`).first();
        const firstPost = feed(page).getByRole("article").first();
        await expect(firstPost).toBeVisible();
        // Installed only now, after the feed has loaded in real time; comeBack and the later
        // fastForward depend on it.
        await page.clock.install();
        // Somebody who has pressed "News" before.
        await navigate(page, `/content/news/${platform.ids.newsPage}`);
        await expect(badge).not.toBeAttached();

        await add(platform, "While you were away");
        const arrive = await platform.rule({ on: { path }, hold: true });
        await comeBack(page);
        // Waits for the answer that is not held, to be sure that it came first: with the menu held
        // the new post shows up, with the posts held the badge does.
        if (late === "the menu") await expect(firstPost).toContainText("While you were away");
        else await expect(badge).toBeAttached();
        await arrive();
        await expect(firstPost).toContainText("While you were away");
        await expect(badge).not.toBeAttached();

        // nth counts from zero, so this is the fifth article. Scrolling to it pushes the first one
        // out of view, and the next new post lands above what the reader sees.
        await feed(page).getByRole("article").nth(4).scrollIntoViewIfNeeded();
        await expect(firstPost).not.toBeInViewport();
        await add(platform, "Above what is read");
        await comeBack(page);
        await expect(firstPost).toContainText("Above what is read");
        await expect(badge).toBeAttached();
        // Gives a delayed marking five seconds to go off. The badge has to outlast them, because
        // the new post is in the list but has not been in view.
        await page.clock.fastForward(5000);
        await expect(badge).toBeAttached();
        // Which element scrolls depends on the layout, so both the feed and the window are sent to
        // the top; for the one that does not scroll this has no effect.
        await feed(page).evaluate((frame) => [frame, window].forEach((scroller) => scroller.scrollTo(0, 0)));
        await expect(badge).not.toBeAttached();
      });
    }

    test("new posts count as read once they are seen, also when “News” was pressed before the menu came", async ({
      page,
      platform,
    }) => {
      const badge = page.locator(`.unread-count[data-ref="${platform.ids.newsPage}"]`).first();
      const firstPost = feed(page).getByRole("article").first();
      await feed(page).getByRole("article").nth(4).scrollIntoViewIfNeeded();
      await page.clock.install();
      await add(platform, "Above what is read");
      // With the menu held, the posts arrive first and "News" is opened before the app knows of
      // anything unread. The badge that comes with the late menu must still appear, and go only
      // after scrolling up.
      const arrive = await platform.rule({ on: { path: "/api/menu" }, hold: true });
      await comeBack(page);
      await expect(firstPost).toContainText("Above what is read");
      await navigate(page, `/content/news/${platform.ids.newsPage}`);
      await arrive();
      await expect(badge).toBeAttached();
      await feed(page).evaluate((frame) => [frame, window].forEach((scroller) => scroller.scrollTo(0, 0)));
      await expect(badge).not.toBeAttached();
    });

    test("new posts below the one that is read wait to be seen", async ({ page, platform }) => {
      const badge = page.locator(`.unread-count[data-ref="${platform.ids.newsPage}"]`).first();
      await navigate(page, `/content/news/article/${await aPost(platform)}`);
      await expect(detail(page)).toBeVisible();
      await page.clock.install();
      await add(platform, "Published meanwhile");
      await comeBack(page);
      await expect(badge).toBeAttached();
      // The open post is not the new one, so three more seconds on it must not clear the badge.
      // Going back to the feed, where the new post stands first, does.
      await page.clock.fastForward(3000);
      await expect(badge).toBeAttached();
      await goBack(page);
      await expect(feed(page).getByRole("article").first()).toContainText("Published meanwhile");
      await expect(badge).not.toBeAttached();
    });

    test("a post opened again shows its new comments, and counts them", async ({ page, platform }) => {
      const id = await aPost(platform);
      await navigate(page, `/content/news/article/${id}`);
      await expect(comments(page)).toHaveCount(0);
      // The first comment is added while the post is open and its address is visited again; the
      // second after going back. The counter must follow the list, with 1 and then 2.
      for (const text of ["The first", "The second"]) {
        if (text === "The second") {
          await goBack(page);
          // Waits until the post is really gone, so that the next navigation opens it again
          // instead of meeting the old view.
          await expect(detail(page)).toHaveCount(0);
        }
        await platform.add("comments", { parentID: id, text });
        await navigate(page, `/content/news/article/${id}`);
        await expect(comments(page).filter({ hasText: text })).toBeVisible();
        await expect(detail(page).locator(".scroll-to-comments .number")).toHaveText(
          text === "The first" ? "1" : "2",
        );
      }
    });

    test("a link to a new comment leads there, in the one page of the post", async ({ page, platform }) => {
      const id = await aPost(platform);
      for (let number = 1; number <= 8; number++)
        await platform.add("comments", { parentID: id, text: `No. ${number}` });
      await navigate(page, `/content/news/article/${id}`);
      await expect(comments(page).first()).toBeVisible();
      // These come after the post was loaded, so the open page does not have them yet: a comment
      // with four answers, the one linked to, and three later ones, on top of the eight it began
      // with.
      const replied = await platform.add("comments", { parentID: id, text: "With answers" });
      for (let number = 1; number <= 4; number++)
        await platform.add("comments", { parentID: replied.id, text: `Answer ${number}` });
      const news = await platform.add("comments", { parentID: id, text: "Look here" });
      for (let number = 1; number <= 3; number++)
        await platform.add("comments", { parentID: id, text: `Later ${number}` });
      // With the list held, the linked comment can come into view only by some other request. Once
      // released, the list puts answers before it and later comments after it, and it must still
      // be wholly in view.
      const arrive = await platform.rule({ on: { path: "/api/articles/*/comments" }, hold: true });
      await navigate(page, `/content/news/article/${id}/comments/${news.id}`);
      await expect(comments(page).filter({ hasText: "Look here" })).toBeInViewport();
      await arrive();
      await expect(comments(page).filter({ hasText: "Later 3" })).toBeAttached();
      await expect(comments(page).filter({ hasText: "Answer 4" })).toBeAttached();
      await expect(comments(page).filter({ hasText: "Look here" })).toBeInViewport({ ratio: 1 });
      // Following the link must reuse the open post, not stack a second view of it.
      await expect(detail(page)).toHaveCount(1);

      // Scrolls away and follows the very same link again: it has to lead to the comment although
      // it was followed before.
      await detail(page).evaluate((post) => post.scrollIntoView());
      await expect(comments(page).filter({ hasText: "Look here" })).not.toBeInViewport();
      await navigate(page, `/content/news/article/${id}/comments/${news.id}`);
      await expect(comments(page).filter({ hasText: "Look here" })).toBeInViewport({ ratio: 1 });
    });

    test("a link to a comment that does not come leads to the others, and there the next time", async ({
      page,
      platform,
    }) => {
      // Sixty paragraphs make the post taller than the window, so the heading of the comments is
      // in view only if the app has scrolled there.
      const content = "<p>And so on.</p>".repeat(60);
      const { id } = await platform.add("posts", {
        channelID: platform.ids.companyChannel,
        contents: { en_US: { title: "A long read", content } },
      });
      const oldest = await platform.add("comments", { parentID: id, text: "The oldest" });
      for (let number = 1; number <= 6; number++)
        await platform.add("comments", { parentID: id, text: `No. ${number}` });
      const link = `/content/news/article/${id}/comments/${oldest.id}`;
      // Only the request for this single comment fails; the list still answers. The link then
      // falls back to the heading, and after end() the same link must try again and reach the
      // comment.
      const end = await platform.rule({ on: { path: `/api/comments/${oldest.id}` }, status: 500 });
      await navigate(page, link);
      await expect(page.getByRole("heading", { name: "Comments" })).toBeInViewport();
      await end();
      await navigate(page, link);
      await expect(comments(page).filter({ hasText: "The oldest" })).toBeInViewport();
    });

    test("an answer that is being written stays when others write", async ({ page, platform }) => {
      const id = await aPost(platform);
      const question = await platform.add("comments", { parentID: id, text: "A question" });
      await navigate(page, `/content/news/article/${id}`);
      // There is one comment at this point and so one "Reply" button; with more, the locator would
      // be ambiguous. The click must also focus the field, since the keyboard types into whatever
      // has focus.
      await comments(page).getByRole("button", { name: "Reply" }).click();
      await page.keyboard.type("Half an answer");
      for (let number = 1; number <= 6; number++)
        await platform.add("comments", { parentID: id, text: `No. ${number}` });
      // No clock is installed in this test, so the event is sent alone, without the time jump of
      // comeBack.
      await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
      await expect(comments(page).filter({ hasText: "No. 6" })).toBeAttached();
      const field = page.getByRole("textbox", { name: "Write a reply ..." });
      await expect(field).toHaveValue("Half an answer");
      await expect(field).toBeFocused();

      // Nor does it go with what it answers.
      for (const { id: other } of await platform.state("comments"))
        if (other !== question.id) await platform.remove("comments", other);
      // The answered comment goes last, after the others. The new comment added next gives the
      // test something to wait for: once it is listed, the list has been renewed without the
      // question, and the field must still hold its text.
      await platform.remove("comments", question.id);
      await platform.add("comments", { parentID: id, text: "The last one" });
      await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
      await expect(comments(page).filter({ hasText: "The last one" })).toBeAttached();
      await expect(field).toHaveValue("Half an answer");
    });
  });
}

test("new posts come as soon as a device that has just woken finds its connection", async ({
  context,
  page,
  platform,
}) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  await platform.appStarted();
  const firstPost = feed(page).getByRole("article").first();
  await expect(firstPost).toBeVisible();
  await page.clock.install();
  await add(platform, "Early in the morning");
  await context.setOffline(true);
  await comeBack(page);
  // The alert shows that the attempt made on waking has failed. Only then is the connection
  // restored, with no further comeBack, so the posts must follow from that alone.
  await expect(page.getByRole("alert")).toContainText("currently offline");
  await context.setOffline(false);
  await expect(firstPost).toContainText("Early in the morning");
});

test("a page that stays open all day learns what a colleague changes", async ({ page, platform }) => {
  const { aboutPage = "" } = platform.ids;
  // The menu entry is found by the page's id, but its text is stored under the entry's
  // installationID in another list, which is what write changes.
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  const write = (content: string) =>
    platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
  await write("<p>Soup today</p>");
  await platform.signIn(page, "employee");
  // Installed before the page loads, so the app takes its times from this clock from the start.
  await page.clock.install();
  await page.goto(`/content/page/${aboutPage}`);
  await expect(page.getByText("Soup today")).toBeVisible();
  await navigate(page, "/about/app");
  await write("<p>Salad today</p>");
  // A little over five minutes, spent on another page. The app is never reloaded, so the new text
  // can come only from asking the server again.
  await page.clock.fastForward(301_000);
  await navigate(page, `/content/page/${aboutPage}`);
  await expect(page.getByText("Salad today")).toBeVisible();
});

test("a post that comes after its comments is asked for once", async ({ page, platform }) => {
  const id = await aPost(platform);
  const { id: commentID } = await platform.add("comments", { parentID: id, text: "Good question" });
  await platform.signIn(page, "employee");
  const arrive = await platform.rule({ on: { path: `/api/posts/${id}` }, hold: true });
  // Listening starts before the page is opened, or the response could be missed. It is awaited
  // afterwards, up to the end of its body, so that the comments are there before the post is let
  // through.
  const listed = page.waitForResponse((response) => response.url().includes(`/articles/${id}/comments`));
  await page.goto(`/content/news/article/${id}/comments/${commentID}`);
  await (await listed).finished();
  await arrive();
  await expect(comments(page)).toHaveCount(1);
  expect(await platform.log({ path: `/api/posts/${id}` })).toHaveLength(1);
});

test("whoever comes back to a post goes on where they were, not at the comment that led there", async ({
  page,
  platform,
}) => {
  const id = await aPost(platform);
  for (let number = 1; number <= 12; number++)
    await platform.add("comments", { parentID: id, text: `No. ${number}`, authorID: platform.ids.editor });
  // The loop keeps no ids, so the comment is looked up by its text. "No. 12" and "No. 4" each
  // match one comment only, whereas "No. 1" would also match 10, 11 and 12.
  const [newest] = (await platform.state("comments")).filter(({ text }) => text === "No. 12");
  await platform.signIn(page, "employee");
  await page.goto(`/content/news/article/${id}/comments/${newest?.id}`);
  await expect(comments(page).filter({ hasText: "No. 12" })).toBeInViewport();
  await page.getByRole("button", { name: "Show more comments" }).click();
  const read = comments(page).filter({ hasText: "No. 4" });
  // Moves the reader well away from the linked comment, to a place that only the remembered
  // position can explain after going back.
  await read.evaluate((comment) => comment.scrollIntoView({ block: "center" }));
  // The vertical position in the window, rounded so that fractions of a pixel do not matter.
  // Without a box it is NaN, which equals no measured position.
  const place = async () => Math.round((await read.boundingBox())?.y ?? Number.NaN);
  const before = await place();
  await read.locator("a.author").click();
  await expect(page).toHaveURL(/\/profile\//);
  // Waits until the profile is drawn, so that going back starts from a page that has really
  // replaced the post.
  await expect(page.getByRole("heading", { name: "Recent comments" })).toBeVisible();
  await page.goBack();
  await expect(read).toBeInViewport();
  await expect.poll(place).toBe(before);
});

test("whoever presses “News” for new posts learns that they cannot be loaded", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/");
  await platform.appStarted();
  await expect(feed(page).getByRole("article").first()).toBeVisible();
  const badge = page.locator(`.unread-count[data-ref="${platform.ids.newsPage}"]`).first();
  await expect(badge).not.toBeAttached();
  await publish(page, platform, "Not yet");
  await expect(badge).toBeAttached();
  // Set only after the feed has loaded and the badge is there, so just the reload by "News" fails.
  // The old posts must stay on screen and the badge too, as the new post was never shown.
  await platform.rule({ on: { path: "/api/menu/*/dashboard" }, status: 500 });
  await page.getByRole("link", { name: /^News/ }).first().click();
  await expect(page.getByRole("alert")).toContainText("Something went wrong");
  await expect(feed(page).getByRole("article").first()).toBeVisible();
  await expect(badge).toBeAttached();
});

for (const kind of ["post", "page"] as const) {
  test(`a text from weeks ago does not undo unasked what a colleague has done since: ${kind}`, async ({
    context,
    page,
    platform,
  }) => {
    const { companyChannel, locationsPage = "" } = platform.ids;
    const isPost = kind === "post";
    const [post] = (await platform.state("posts")).filter(({ channelID }) => channelID === companyChannel);
    const node = (await platform.state("menu")).find(({ id }) => id === locationsPage);
    const id = (isPost ? post?.id : node?.installationID) ?? "";
    const list = isPost ? "posts" : "installations";
    // Plays the colleague: it writes straight to the platform, with the present time as the moment
    // of change, past any open editor.
    const store = (texts: object) =>
      platform.change(list, id, { contents: { en_US: texts }, updated: new Date().toISOString() });
    const open = async (tab: Page) => {
      await platform.signIn(tab, "editor");
      await tab.goto(isPost ? `/content/news/post/${id}` : `/content/page/${locationsPage}`);
      await tab.getByRole("button", { name: /^Edit/ }).click();
      await expect(title(tab)).toBeVisible();
    };
    const title = (tab: Page) => tab.getByRole("textbox", { name: "Title" });
    // Matches both questions, the one on opening an outdated text and the one on saving it.
    const question = (tab: Page) => tab.getByRole("dialog", { name: /newer version|Save this version/ });

    await open(page);
    await title(page).fill("Begun long ago");
    // Closes the tab without running its beforeunload handlers. The unsaved title must already be
    // kept by then; the next tab belongs to the same context and shares its storage.
    await page.close({ runBeforeUnload: false });
    await store({ title: "By a colleague" });

    const later = await context.newPage();
    await open(later);
    // "Back" answers the question at opening without deciding anything: the old text stays in the
    // editor, and saving must therefore ask again.
    await question(later).getByRole("button", { name: "Back" }).click();
    await expect(question(later)).toHaveCount(0);
    await expect(title(later)).toHaveValue("Begun long ago");
    await later.getByRole("button", { name: "Save", exact: true }).click();
    await question(later).getByRole("button", { name: "Discard my changes and update" }).click();
    await expect(title(later)).toHaveValue("By a colleague");
    await title(later).fill("Stored in the end");
    await later.close();
    // Now the stored title is the same as the one left behind in the closed tab. Nothing is in
    // conflict, so the next opening must not greet the editor with a kept text.
    await store({ title: "Stored in the end" });

    const last = await context.newPage();
    await open(last);
    await expect(last.getByText("Welcome back")).toHaveCount(0);
    await title(last).fill("Written at the same time");
    // Here the colleague saves while this text is being written, not long after it was left.
    // Saving goes through without a question, which sets this case apart from the first one.
    await store({ title: "By somebody else" });
    await last.getByRole("button", { name: "Save", exact: true }).click();
    await expect(last.getByText("Saved", { exact: true })).toBeVisible();
  });
}

test("a text from weeks ago asks before it is saved also when the server did not answer at its opening", async ({
  page,
  platform,
}) => {
  const { companyChannel } = platform.ids;
  const post = (await platform.state("posts")).find(({ channelID }) => channelID === companyChannel);
  const address = `/content/news/post/${post?.id}`;
  const title = page.getByRole("textbox", { name: "Title" });
  const edit = page.getByRole("button", { name: /^Edit/ });
  await platform.signIn(page, "editor");
  await page.goto(address);
  await edit.click();
  await title.fill("Begun long ago");
  // Leaves the app with the title unsaved, then loads it afresh in the same tab.
  await page.goto("about:blank");
  await page.goto(address);
  // The post must have loaded before the colleague's change and the failure are set up; the app
  // then holds the old version and cannot learn of the newer one when "Edit" is pressed.
  await expect(edit).toBeVisible();
  const updated = new Date().toISOString();
  await platform.change("posts", post?.id ?? "", { contents: { en_US: { title: "Theirs" } }, updated });
  const mend = await platform.rule({ on: { method: "GET", path: `/api/posts/${post?.id}` }, status: 500 });
  await edit.click();
  await expect(title).toHaveValue("Begun long ago");
  // The server answers again before saving, so the check that failed at opening can be made up for
  // now.
  await mend();
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByRole("dialog", { name: "Save this version?" })).toBeVisible();
});

test("whoever left an editor open overnight is asked before a colleague's changes are undone", async ({
  page,
  platform,
}) => {
  const { companyChannel } = platform.ids;
  const post = (await platform.state("posts")).find(({ channelID }) => channelID === companyChannel);
  // Only the page's clock is replaced. The colleague's time of change below comes from the test's
  // own clock, which does not jump.
  await page.clock.install();
  await platform.signIn(page, "editor");
  await page.goto(`/content/news/post/${post?.id}`);
  await page.getByRole("button", { name: /^Edit/ }).click();
  await page.getByRole("textbox", { name: "Title" }).fill("Begun in the evening");
  const updated = new Date().toISOString();
  await platform.change("posts", post?.id ?? "", { contents: { en_US: { title: "Theirs" } }, updated });
  // Fourteen hours, as hours, minutes and seconds. The colleague's change falls at the start of
  // them, and this gap is what makes saving ask, unlike a change made moments before.
  await page.clock.fastForward("14:00:00");
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByRole("dialog", { name: "Save this version?" })).toBeVisible();
});
