/** Taking part: comments and replies on a post, in a wide window and on a phone. */
import type { Locator, Page } from "@playwright/test";
import { iPhone, newsLayouts } from "./phones";
import { type DemoPlatform, expect, test } from "./platform";

const section = (page: Page) => page.locator(".comments-section").first();
/**
 * The pattern tells this field from the one for replies, whose name is “Write a reply ...”.
 */
const field = (page: Page) =>
  section(page)
    .getByRole("textbox", { name: /comment/ })
    .first();
/**
 * Finds part of a text, regardless of case: “I <3 this & more” also finds “I <3 this & more!”.
 * Tests that count have to choose their words accordingly.
 */
const comment = (page: Page, text: string) => page.locator(".comment").filter({ hasText: text });
/**
 * The child selector leaves out the forms for replies, which lie deeper in the section.
 */
const sendButton = (page: Page) => section(page).locator("> form .save-comment");

/**
 * Used both to hold the request and to count it in the log. One `*` stands for the article's ID.
 */
const creation = { method: "POST", path: "/api/articles/*/comments" };

/** The app has told that the server cannot be reached. The answer lets the comment arrive. */
async function sendUntilGivenUp(page: Page, platform: DemoPlatform): Promise<() => Promise<void>> {
  // Installed just before sending, so the timer that gives up on the request runs on this clock.
  await page.clock.install();
  const arrive = await platform.rule({ on: creation, hold: true });
  await sendButton(page).click();
  // The request must have reached the platform before time is moved. Otherwise the 31 seconds
  // could pass before the app has begun to wait for an answer.
  await expect.poll(() => platform.log(creation)).toHaveLength(1);
  await page.clock.fastForward(31_000);
  await expect(page.getByText("server cannot be reached")).toBeVisible();
  return arrive;
}

/** Chooses an entry of a comment's menu, and presses the button of the question that follows. */
async function act(page: Page, target: Locator, entry: string, answer?: string): Promise<void> {
  await target.getByRole("button", { name: "Actions for this comment" }).click();
  await page.locator(".select-dialog").getByRole("button", { name: entry }).click();
  // Entries that act at once, such as “Edit comment”, come without an answer.
  if (answer) await page.locator(".confirm-dialog").getByRole("button", { name: answer }).click();
}

for (const [form, options] of newsLayouts) {
  test.describe(`in ${form}`, () => {
    test.use(options);
    // Set anew by `beforeEach` for the tests of this layout; `sessionID` serves the test in which
    // the session ends.
    let rootID = "";
    let address: string;
    let sessionID = "";

    test.beforeEach(async ({ page, platform }) => {
      if (form.includes("older")) await platform.flags("-legendary_client_pages_rework");
      // The post of an existing comment, so the section is not empty when a test opens it.
      const [existing] = await platform.state("comments");
      rootID = existing?.rootID ?? "";
      address = `/content/news/post/${rootID}`;
      // The parentheses make this an assignment to the outer variable; without them the brace
      // would open a block.
      ({ sessionID = "" } = await platform.signIn(page, "employee"));
    });

    test("a comment is sent once, shows at once, and is still there after a reload", async ({ page }) => {
      await page.goto(address);
      await field(page).fill("Where can I sign up?\nI have two left hands.");
      // The second click must not send a second comment. The count of 1 after the reload proves
      // it, as the list then comes from the server.
      await sendButton(page).dblclick();
      await expect(comment(page, "sign up?")).toBeVisible();
      await expect(field(page)).toHaveValue("");
      await comment(page, "sign up?").getByRole("button", { name: "Like" }).click();
      // The like has to count on the page first, and again at the end of the test, when the server
      // has been asked anew.
      await expect(comment(page, "sign up?").locator(".count")).toHaveText("1");

      await page.goto(address);
      await expect(comment(page, "sign up?")).toHaveCount(1);
      await expect(comment(page, "sign up?").locator(".count")).toHaveText("1");
    });

    test("a comment is answered, changed in its place, and deleted", async ({ page, platform }) => {
      const authorID = platform.ids.employee;
      // Written in the employee's name, because the test goes on to change and delete it as its
      // author.
      await platform.add("comments", { text: "Who brings the cake?", parentID: rootID, authorID });
      await page.goto(address);
      const question = comment(page, "the cake?");
      await question.getByRole("button", { name: "Reply" }).click();
      // `keyboard.type` writes wherever the focus is, so the field must have it before the typing
      // starts.
      await expect(page.getByRole("textbox", { name: "Write a reply ..." }).first()).toBeFocused();
      await page.keyboard.type("I do.");
      await page.keyboard.press("Control+Enter");
      await expect(page.locator(".comment-replies .comment").filter({ hasText: "I do." })).toBeVisible();

      await act(page, question, "Edit comment");
      await expect(page.locator(".edit-mode textarea")).toBeFocused();
      // Typed without a click into the field: the cursor has to stand behind the old text, or “the
      // cake? And the coffee?” would not come out.
      await page.keyboard.type(" And the coffee?");
      await page.getByRole("button", { name: "Save" }).click();
      await expect(comment(page, "the cake? And the coffee?")).toBeVisible();

      // The reply goes first, so that its own deletion is tested and not its disappearance along
      // with the question. `question` still matches after the change, since “the cake?” is part of
      // the new text.
      await act(page, comment(page, "I do."), "Delete", "Delete");
      await expect(comment(page, "I do.")).toHaveCount(0);
      await act(page, question, "Delete", "Delete");
      await expect(question).toHaveCount(0);
    });

    test("what was written stays until the server has it", async ({ page, platform }) => {
      await page.goto(address);
      await section(page).locator("> form").evaluate(dropPicture);
      await expect(page.getByRole("button", { name: "Remove image" })).toBeVisible();
      await field(page).fill("Thank you all!");

      // The first of three hindrances: the server answers with an error. Then the browser is
      // offline, and at last the page is reloaded. Text and picture have to outlast them all.
      const end = await platform.rule({ on: { method: "POST", path: "/api/articles/**" }, status: 500 });
      await sendButton(page).click();
      await expect(page.getByText("Something went wrong")).toBeVisible();
      await expect(field(page)).toHaveValue("Thank you all!");
      await end();
      await page.context().setOffline(true);
      await sendButton(page).click();
      await expect(page.getByText("offline")).toBeVisible();
      await page.context().setOffline(false);
      // Makes the page act as if somebody had returned to it, which lets it fetch the comments
      // again.
      await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
      // One request came from opening the page, the second from the return. The field is looked at
      // after the second, because fresh comments must not wipe out what is being written.
      await platform.log({ path: "/api/articles/*/comments", method: "GET", count: 2 });
      await expect(field(page)).toHaveValue("Thank you all!");

      await page.reload();
      if (form !== "a wide window") await page.goto(address);
      await expect(field(page)).toHaveValue("Thank you all!");
      // The picture has to be kept as well as the text, although a reload clears the page's
      // memory.
      await expect(page.getByRole("button", { name: "Remove image" })).toBeVisible();

      await sendButton(page).click();
      // The same draft finally goes out with its picture, and the form is empty only now.
      await expect(comment(page, "Thank you all!").locator(".comment-image-container img")).toBeVisible();
      await expect(field(page)).toHaveValue("");
    });

    test("an unsent reply and an unsaved change open again after a reload", async ({ page, platform }) => {
      const authorID = platform.ids.employee;
      // One text is for the reply, the other for the change. Both belong to the employee, who may
      // then edit the second.
      for (const text of ["Who brings the cake?", "I like it."])
        await platform.add("comments", { text, parentID: rootID, authorID });
      await page.goto(address);
      await comment(page, "the cake?").getByRole("button", { name: "Reply" }).click();
      await page.keyboard.type("I do.");
      await act(page, comment(page, "I like it."), "Edit comment");
      await expect(page.locator(".edit-mode textarea")).toBeFocused();
      await page.keyboard.type(" A lot.");
      await page.goto(address);
      await expect(page.locator(".comment-replies textarea")).toHaveValue("I do.");
      await expect(page.locator(".edit-mode textarea")).toHaveValue("I like it. A lot.");
    });

    test("when the session has ended, the sign-in leads back to it", async ({ page, platform }) => {
      await page.goto(address);
      await field(page).fill("I was just about to say");
      // The app has to be up before its session ends, or it would start out signed out and the
      // test would miss the case.
      await platform.appStarted();
      await platform.expire(sessionID);
      await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
      // Waits for the second request of this kind, which follows the simulated return to the page.
      // The button is pressed after it.
      await platform.log({ path: "/auth/discover", count: 2 });
      await sendButton(page).click();
      await page.getByRole("alert").getByRole("button", { name: "Sign in" }).click();

      await page.getByLabel("Email address").fill("employee@demo.example");
      await page.getByLabel("Password", { exact: true }).fill("demo");
      await page.getByRole("button", { name: "Sign in" }).click();
      // No `goto` comes before this: the sign-in itself has to lead back to the post, and the
      // draft has to be there.
      await expect(field(page)).toHaveValue("I was just about to say");
    });

    test("“Comment” leads to the field, however often it is pressed", async ({ page, platform }) => {
      await page.goto("/");
      await platform.appStarted();
      await page.locator(".news-feed .action-comment").first().click();
      await expect(field(page)).toBeFocused();
      await expect(field(page)).toBeInViewport();

      // Without this the field would still have the focus from the first press, and the next check
      // would prove nothing.
      await field(page).blur();
      await page.locator(".feed-post-detail .action-comment").click();
      await expect(field(page)).toBeFocused();
      await expect(field(page)).toBeInViewport();
    });
  });
}

/** As when somebody drops a file from another window. */
async function dropPicture(form: Element): Promise<void> {
  // Runs in the page and not in the test, so it can use nothing from this module. A canvas gives a
  // real PNG, the default format of `convertToBlob`, with its left half black and the rest
  // transparent.
  const canvas = new OffscreenCanvas(600, 400);
  canvas.getContext("2d")?.fillRect(0, 0, 300, 400);
  const file = new File([await canvas.convertToBlob()], "thanks.png", { type: "image/png" });
  const data = new DataTransfer();
  data.items.add(file);
  // Made by a script, the event bubbles and can be cancelled just if told so. A real drop does
  // both, and handlers further up or those that call `preventDefault` depend on it.
  form.dispatchEvent(new DragEvent("drop", { dataTransfer: data, bubbles: true, cancelable: true }));
}

test("editors hide a comment for moderation, remove it or delete it", async ({ page, platform }) => {
  const comments = await platform.state("comments");
  // Starts from a reply to find a comment that has one. `answer.parentID` is then the comment to
  // moderate, and the reply shows at the end what becomes of the answers.
  const answer = comments.find(({ parentType }) => parentType === "comment");
  await platform.signIn(page, "editor");
  await page.goto(`/content/news/post/${answer?.rootID}`);
  const root = page.locator(`[data-comment-id="${answer?.parentID}"]`);
  const content = root.locator(".comment-content");
  // Kept before the comment is hidden, as its content then leaves the page. “Show Comment” must
  // bring back the same words.
  const text = (await content.textContent()) ?? "";

  await act(page, root, "Hide for Moderation", "Hide");
  await expect(root).toContainText("This comment is awaiting moderation.");
  await expect(content).toHaveCount(0);
  await root.getByRole("button", { name: "Show Comment" }).click();
  await expect(content).toHaveText(text);

  await act(page, root, "Remove", "Continue");
  await expect(root).toContainText("This comment was removed by the moderation team.");

  await act(page, root, "Delete", "Delete");
  await expect(root).toHaveCount(0);
  // Deleting a comment takes its replies along.
  await expect(page.locator(`[data-comment-id="${answer?.id}"]`)).toHaveCount(0);
});

test.describe("beside a phone's keyboard", () => {
  test.use(iPhone);

  test("the button that sends a comment stays in sight", async ({ page, platform }) => {
    const [existing] = await platform.state("comments");
    await platform.signIn(page, "employee");
    await page.goto(`/content/news/post/${existing?.rootID}`);
    await field(page).tap();
    // The emulated phone shows no keyboard, so the window is made as low as a keyboard would leave
    // it.
    await page.setViewportSize({ width: 390, height: 450 });
    await expect(sendButton(page)).toBeInViewport({ ratio: 1 });
    // Each line break makes the field higher and pushes at the button. Typed key by key, the
    // breaks must not send the comment either.
    await field(page).pressSequentially("Who\nbrings\nthe\ncake?");
    await expect(sendButton(page)).toBeInViewport({ ratio: 1 });
  });
});

test("an empty field is low again after the window was narrow", async ({ page, platform }) => {
  const [existing] = await platform.state("comments");
  await platform.signIn(page, "employee");
  await page.goto(`/content/news/post/${existing?.rootID}/comments`);
  // A missing box counts as 0.
  const height = async () => (await field(page).boundingBox())?.height ?? 0;
  const initial = await height();
  // So narrow that even the empty field needs more height. Polled, since the field adapts some
  // time after the window does.
  await page.setViewportSize({ width: 150, height: 700 });
  await expect.poll(height).toBeGreaterThan(initial);
  await page.setViewportSize({ width: 1280, height: 720 });
  // The height must come down again to exactly what it was; a field that just grows would stay
  // high.
  await expect.poll(height).toBe(initial);
});

test.describe("a comment on its way", () => {
  let address: string;

  test.beforeEach(async ({ page, platform }) => {
    const [existing] = await platform.state("comments");
    address = `/content/news/post/${existing?.rootID}`;
    await platform.signIn(page, "employee");
    await page.goto(address);
    // The characters `<` and `&` are changed when the text is stored. The app has to recognise its
    // own comment all the same when the server's version comes back.
    await field(page).fill("I <3 this & more");
  });

  test("counts when only its answer gets lost", async ({ page, platform }) => {
    // Not a rule of the platform: browsers themselves repeat what a server cuts off.
    await page.route("**/api/articles/*/comments**", async (route) => {
      // Reading the comments has to go on working, since that is how the app can learn that its
      // comment has arrived.
      if (route.request().method() !== "POST") return route.continue();
      // The server gets the request and stores the comment; the browser then sees a failure.
      await route.fetch();
      return route.abort();
    });
    await sendButton(page).click();
    await expect(comment(page, "I <3 this & more")).toHaveCount(1);
    await expect(field(page)).toHaveValue("");
    // The stored text is escaped: `&` becomes `&amp;`, so “& more” ends in “; more”. The server
    // must hold it once.
    const sent = (await platform.state("comments")).filter(({ text }) => text.endsWith("; more"));
    expect(sent).toHaveLength(1);
  });

  test("is sent once when its answer comes late, with what was changed since", async ({ page, platform }) => {
    const arrive = await sendUntilGivenUp(page, platform);
    // The app has given up on the first request, which is still held. The author changes the text
    // and sends again, and the form stays locked until it is known what became of the first one.
    await field(page).fill("I <3 this & more!");
    await sendButton(page).click();
    await expect(field(page)).not.toBeEditable();
    await arrive();
    await expect(field(page)).toHaveValue("");
    // Matches the old wording as well as the new. Together with the next line it shows that there
    // is one comment and that it carries the change.
    await expect(comment(page, "I <3 this")).toHaveCount(1);
    await expect(comment(page, "I <3 this & more!")).toHaveCount(1);
    // The change may not go out as a second creation.
    expect(await platform.log(creation)).toHaveLength(1);
  });

  test("leaves its form when it arrives after its author was told that it had not", async ({
    page,
    platform,
  }) => {
    const arrive = await sendUntilGivenUp(page, platform);
    // The app believes the comment lost, so the draft has to remain. Once the comment does arrive,
    // the form has to let go of it without another press.
    await expect(field(page)).toHaveValue("I <3 this & more");
    await arrive();
    await expect(comment(page, "I <3 this & more")).toHaveCount(1);
    await expect(field(page)).toHaveValue("");
    expect(await platform.log(creation)).toHaveLength(1);
  });

  test("is not sent again when it has arrived after a reload", async ({ page, platform }) => {
    const create = { method: "POST", path: "/api/articles/*/comments" };
    const arrive = await platform.rule({ on: create, hold: true });
    await sendButton(page).click();
    // Reloads after the request has reached the platform; an earlier reload could cancel it before
    // it was sent.
    await expect.poll(() => platform.log(creation)).toHaveLength(1);
    await page.reload();
    // The new page has the draft from storage, and no request of its own that it could wait for.
    await expect(field(page)).toHaveValue("I <3 this & more");
    await arrive();
    await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
    await expect(comment(page, "I <3 this & more")).toHaveCount(1);
    // The comment is already in the list, but the draft is still in the form. Pressing the button
    // has to clear it without another request: the log still holds one creation.
    await sendButton(page).click();
    await expect(field(page)).toHaveValue("");
    await expect(comment(page, "I <3 this & more")).toHaveCount(1);
    expect(await platform.log(creation)).toHaveLength(1);
  });

  test("is not offered again to somebody who comes back", async ({ page, platform }) => {
    const arrive = await platform.rule({ on: { method: "POST", path: "/api/articles/**" }, hold: true });
    await sendButton(page).click();
    // Leaves by a link within the app, without a reload, so the request goes on in the background.
    // The selector covers both kinds of side navigation.
    await page.locator("#sidebar, .client-sidebar").getByRole("link").first().click();
    // Makes sure that the form is really gone before the way back builds it again.
    await expect(section(page)).toHaveCount(0);
    await page.goBack();
    await expect(field(page)).toHaveValue("I <3 this & more");
    // The new form has to know of the request that the old one started, and stay locked until it
    // is answered.
    await expect(field(page)).not.toBeEditable();
    await arrive();
    await expect(comment(page, "I <3 this & more")).toHaveCount(1);
    await expect(field(page)).toHaveValue("");
  });
});

test("what lies below a reply can be pressed right after it", async ({ page, platform }) => {
  const [existing] = await platform.state("comments");
  const parentID = existing?.rootID ?? "";
  // Added one after the other, so that their order is settled and the second question lies below
  // the reply.
  for (const text of ["First question", "Second question"])
    await platform.add("comments", { text, parentID });
  await platform.signIn(page, "employee");
  await page.goto(`/content/news/post/${parentID}`);
  await comment(page, "First question").getByRole("button", { name: "Reply" }).click();
  await page.keyboard.type("An answer");
  await page.locator(".comment-replies .save-comment").click();
  await expect(comment(page, "An answer")).toBeVisible();
  const like = comment(page, "Second question").getByRole("button", { name: "Like" });
  // 50 ms lie between pressing and letting go. If the form above shrank in that time, the button
  // would move away from under the pointer and the press would be lost.
  await like.click({ delay: 50 });
  await expect(like).toHaveAttribute("aria-pressed", "true");
  // The form for replies has to fold up all the same, after the press has counted.
  await expect(page.locator(".comment-replies .comment-compose")).toHaveClass(/preview/);
});

for (const [form, options] of [
  ["a wide window", {}],
  ["a phone with the older navigation", iPhone],
] as const) {
  test.describe(`in ${form}`, () => {
    test.use(options);
    test("a notification leads to its comment, however old, and to a reply", async ({ page, platform }) => {
      const [existing] = await platform.state("comments");
      const parentID = existing?.rootID ?? "";
      // Comes first, so that the seven comments added below are newer and push it out of what the
      // page shows at once. The same goes for the oldest reply.
      const old = await platform.add("comments", { text: "The oldest", parentID });
      const reply = {
        text: "The oldest reply",
        parentID: old.id,
        parentType: "comment",
        rootID: parentID,
      } as const;
      const { id: replyID } = await platform.add("comments", reply);
      // Stays below 10, because “Comment 1” would also find “Comment 10” in the count at the end.
      for (let number = 1; number <= 7; number++) {
        await platform.add("comments", { text: `Comment ${number}`, parentID });
        // The later `text` replaces the one spread from `reply`; parent and root stay the same.
        await platform.add("comments", { ...reply, text: `Reply ${number}` });
      }
      if (form.includes("older")) await platform.flags("-legendary_client_pages_rework");
      await platform.signIn(page, "employee");
      for (const id of [old.id, replyID]) {
        // Each of the two is opened by its own address, as from a notification, and has to be
        // scrolled into view.
        await page.goto(`/content/news/post/${parentID}/comments/${id}`);
        await expect(page.locator(`[data-comment-id="${id}"]`)).toBeInViewport();
      }
      // The layouts name this button differently.
      await page.getByRole("button", { name: /^Show (more|older) comments$/ }).click();
      await expect(comment(page, "Comment 1")).toHaveCount(1);
      // The oldest comment was on the page already, fetched on its own. Loading the others must
      // not show it twice.
      await expect(page.locator(`[data-comment-id="${old.id}"]`)).toHaveCount(1);
    });
  });
}

test("a new picture of one's own shows beside what one has written", async ({ page, platform }) => {
  const [existing] = await platform.state("comments");
  const authorID = platform.ids.employee;
  await platform.add("comments", { text: "My view", parentID: existing?.rootID, authorID });
  await platform.signIn(page, "employee");
  await page.goto(`/content/news/post/${existing?.rootID}`);
  await expect(comment(page, "My view")).toBeVisible();
  // No server has this picture, so the test answers for it. Set before the update, which makes the
  // page ask for it.
  await page.route("**/new-face*", (route) =>
    route.fulfill({ contentType: "image/svg+xml", body: '<svg xmlns="http://www.w3.org/2000/svg"/>' }),
  );
  // A string, because `yq` is a global of the page that TypeScript does not know here. The spread
  // keeps the user's other data and replaces the avatar.
  await page.evaluate(`yq.authMgr.updateUser({
    ...yq.authMgr.getUser(), avatar: { thumb: { url: "/new-face.svg" } },
  })`);
  // The comment is not fetched anew in between: the picture has to follow the user's data.
  await expect(comment(page, "My view").locator(".comment-avatar img")).toHaveAttribute("src", /new-face/);
});

test("links in comments and folders ask before they leave the app", async ({ page, platform }) => {
  const text = "See https://elsewhere.example/page";
  await platform.configure("app", { options: { showExternalLinkWarning: true } });
  const [existing] = await platform.state("comments");
  await platform.add("comments", { text, parentID: existing?.rootID });
  // The ID of the folder is looked up by its English title in the demo data.
  const folder = (await platform.state("menu")).find(
    ({ config }) => config?.localization?.en_US?.title === "Services",
  );
  // The description holds the same text as the comment, so one loop can look for the same link in
  // both places.
  const config = { localization: { en_US: { description: text } } };
  await platform.change("menu", folder?.id ?? "", { config });
  await platform.signIn(page, "employee");
  for (const address of [`/content/news/post/${existing?.rootID}`, `/content/menu/${folder?.id}`]) {
    await page.goto(address);
    await page.getByRole("link", { name: "elsewhere.example/page" }).click();
    // The question has to come before the browser leaves; the next round then opens the second
    // address.
    await expect(page.getByText("You are about to open an external link")).toBeVisible();
  }
});

test.describe("on a phone with the older navigation", () => {
  test.use(iPhone);

  test("a post without comments invites to write the first one", async ({ page, platform }) => {
    await platform.flags("-legendary_client_pages_rework");
    await platform.signIn(page, "employee");
    const comments = await platform.state("comments");
    const [existing] = comments;
    // Empties the whole post. The loop runs over the list fetched before, so the removals do not
    // disturb it.
    for (const { id, rootID } of comments) {
      if (rootID === existing?.rootID) await platform.remove("comments", id);
    }
    const address = `/content/news/post/${existing?.rootID}`;
    await page.goto(address);
    await expect(page.getByRole("button", { name: "Be the first to comment" })).toBeVisible();
    // Without `exact`, “Be the first to comment” would match too, as names are otherwise compared
    // by parts and regardless of case.
    await page.locator(".feed-post-detail").getByRole("button", { name: "Comment", exact: true }).click();
    await expect(field(page)).toBeFocused();
    await field(page).fill("Half a thought");
    await page.goto(address);
    // The draft has to bring the field back by itself, without another press on the invitation.
    await expect(field(page)).toHaveValue("Half a thought");
  });
});
