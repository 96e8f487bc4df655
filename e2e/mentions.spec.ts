/** Comments in which colleagues can be mentioned, in a wide window and on a phone. */
import type { Page } from "@playwright/test";
import { androidPhone } from "./phones";
import { type DemoPlatform, expect, test } from "./platform";

/**
 * The child combinator passes over forms that are nested deeper in the section.
 */
const form = (page: Page) => page.locator(".comments-section > form").first();
/**
 * The form has two places for text: this box, which takes the first keys, and the body inside the
 * iframe, once the editor is there. After sending, the box must be empty again.
 */
const field = (page: Page) => form(page).getByRole("textbox", { name: /comment/ });
const editedText = (page: Page) => form(page).frameLocator("iframe").locator("body");
/** An employee below a post that others have commented on. */
async function startComment(page: Page, platform: DemoPlatform): Promise<void> {
  await platform.flags("legendary_mentions_poc", "hashtags");
  await platform.signIn(page, "employee");
  // The post is found through a comment, so it surely has one.
  const [existing] = await platform.state("comments");
  await page.goto(`/content/news/post/${existing?.rootID}`);
  await field(page).click();
  // Keys typed after this wait go to the editor. Tests about typing before it has come do not use
  // this helper.
  await expect(form(page).locator("iframe")).toBeVisible();
}

/**
 * hasText looks at everything inside a comment, so one that contains another matches by the inner
 * text, too.
 */
const comment = (page: Page, text: string) => page.locator(".comment").filter({ hasText: text });

// The loop registers each test of the block twice, once for each device. "as const" keeps the
// device names as literals.
for (const [device, options] of [
  ["a wide window", {}],
  ["a phone", androidPhone],
] as const) {
  test.describe(`in ${device}`, () => {
    test.use(options);
    let address: string;
    let sessionID = "";

    test.beforeEach(async ({ page, platform }) => {
      await platform.flags("legendary_mentions_poc", "hashtags");
      // The parentheses are needed: a statement that begins with a brace would be read as a block.
      ({ sessionID = "" } = await platform.signIn(page, "employee"));
      const [existing] = await platform.state("comments");
      address = `/content/news/post/${existing?.rootID}`;
      await page.goto(address);
    });

    test("“@” finds colleagues, “#” the tags of others, and what was typed before stays", async ({
      page,
    }) => {
      await field(page).click();
      // Nothing waits for the editor here, so these letters may land in the plain box and have to
      // move into the iframe with it.
      await page.keyboard.type("Dear ");
      await expect(form(page).locator("iframe")).toBeVisible();
      await page.keyboard.type("@anna");
      await expect(form(page).getByRole("option", { name: /Anna Kowalczyk/ })).toBeVisible();
      await page.keyboard.press("Enter");
      // The list must be gone before typing goes on, or the next keys could still be meant for it.
      await expect(form(page).getByRole("listbox")).toHaveCount(0);
      // No space is typed after the chosen name, yet the sent text reads "Kowalczyk help":
      // choosing a mention adds the space. The same goes for "#plants" and "please!".
      await page.keyboard.type("help the #pla");
      await expect(page.getByRole("menuitem", { name: "#plants" })).toBeVisible();
      await page.keyboard.press("Enter");
      await page.keyboard.type("please!");
      await form(page).getByRole("button", { name: "Send" }).click();

      const sent = comment(page, "Dear @Anna Kowalczyk help the #plants please!");
      await expect(sent.getByRole("link", { name: "#plants" })).toBeVisible();
      await expect(field(page)).toHaveValue("");
    });

    test("“@” typed before the editor has come finds colleagues, too", async ({ page }) => {
      await field(page).click();
      await page.keyboard.type("Dear @ann");
      await expect(form(page).getByRole("option", { name: /Anna Kowalczyk/ })).toBeVisible();
      await page.keyboard.press("Enter");
      // Whitespace is not normalised for a regular expression, so \s stands for the space behind
      // the mention, be it a plain or a non-breaking one.
      await expect(editedText(page)).toHaveText(/^Dear @Anna Kowalczyk\s$/);
    });

    test("a comment is answered, changed in its place, and deleted", async ({ page }) => {
      // Opens the actions of a comment, picks one, and answers the confirmation if an answer is
      // given. last() takes the innermost of nested matches, and first() the button of that
      // comment itself.
      const act = async (text: string, entry: string, answer?: string) => {
        await comment(page, text)
          .last()
          .getByRole("button", { name: "Actions for this comment" })
          .first()
          .click();
        await page.locator(".select-dialog").getByRole("button", { name: entry }).click();
        if (answer) await page.locator(".confirm-dialog").getByRole("button", { name: answer }).click();
      };
      await field(page).click();
      await expect(form(page).locator("iframe")).toBeVisible();
      await page.keyboard.type("Who brings the cake, @anna");
      await expect(form(page).getByRole("option", { name: /Anna/ })).toBeVisible();
      await page.keyboard.press("Enter");
      await page.keyboard.press("Control+Enter");
      const question = comment(page, "the cake, @Anna Kowalczyk");
      await expect(question).toBeVisible();
      if (device === "a wide window") await expect(form(page).locator("iframe")).toBeFocused();

      await question.getByRole("button", { name: "Reply" }).click();
      // The answer is typed in two halves, before and after the editor is known to be there. Both
      // must end up in one text, in order.
      await page.keyboard.type("I do.");
      await expect(page.locator(".comment-replies iframe")).toBeVisible();
      await page.keyboard.type(" Promised!");
      await page.keyboard.press("Control+Enter");
      const answer = page.locator(".comment-replies .comment").filter({ hasText: "I do. Promised!" });
      await expect(answer).toBeVisible();

      await act("I do.", "Edit comment");
      const edited = page.locator(".edit-mode");
      await expect(edited.frameLocator("iframe").locator("body")).toHaveText("I do. Promised!");
      // page.keyboard writes wherever the focus is, so the editor must have it before typing goes
      // on. The new words then have to land at the end of the old text.
      await expect(edited.locator("iframe")).toBeFocused();
      await page.keyboard.type(" And coffee.");
      await edited.getByRole("button", { name: "Save" }).click();
      // The old text is still part of the new one, so both locators can match. last() leaves one,
      // as the assertion accepts no more.
      await expect(answer.or(comment(page, "And coffee.")).last()).toContainText(
        "I do. Promised! And coffee.",
      );

      await act("I do.", "Delete", "Delete");
      await expect(comment(page, "I do.")).toHaveCount(0);
    });

    test("what was written stays until the server has it", async ({ page, platform }) => {
      await field(page).click();
      await expect(form(page).locator("iframe")).toBeVisible();
      await page.keyboard.type("Thanks, @anna");
      await expect(form(page).getByRole("option", { name: /Anna/ })).toBeVisible();
      await page.keyboard.press("Enter");
      await page.keyboard.type("and all!");
      // One pattern serves three moments: after a failed sending, after a new load of the page,
      // and after signing in again.
      const text = /^Thanks, @Anna Kowalczyk\sand all!$/;

      // Until end() is called, each POST to this path is answered with 500, so the comment cannot
      // be stored.
      const end = await platform.rule({ on: { method: "POST", path: "/api/articles/**" }, status: 500 });
      await form(page).getByRole("button", { name: "Send" }).click();
      await expect(page.getByText("Something went wrong")).toBeVisible();
      await expect(editedText(page)).toHaveText(text);
      await end();

      // A fresh load throws away the page's memory, so the text has to come from a place that
      // outlives it.
      await page.goto(address);
      await expect(editedText(page)).toHaveText(text);

      // The session ends on the server while the page stays open, so the next sending leads to
      // signing in. That does not send the comment by itself: Send is pressed once more
      // afterwards.
      await platform.expire(sessionID);
      await form(page).getByRole("button", { name: "Send" }).click();
      await page.getByRole("alert").getByRole("button", { name: "Sign in" }).click();
      await page.getByLabel("Email address").fill("employee@demo.example");
      // Without "exact", each label that contains the word would match, and fill refuses more than
      // one match.
      await page.getByLabel("Password", { exact: true }).fill("demo");
      await page.getByRole("button", { name: "Sign in" }).click();
      await expect(editedText(page)).toHaveText(text);
      await form(page).getByRole("button", { name: "Send" }).click();
      await expect(comment(page, "Thanks, @Anna Kowalczyk and all!")).toBeVisible();
      await expect(field(page)).toHaveValue("");
    });

    test("the first comment can be sent once more, and followed by a second one", async ({
      page,
      platform,
    }) => {
      await platform.flags("-legendary_client_pages_rework");
      const comments = await platform.state("comments");
      // The first comment is also the one beforeEach took the address from, so this empties the
      // very post that is opened again below.
      const rootID = comments[0]?.rootID;
      for (const comment of comments)
        if (comment.rootID === rootID) await platform.remove("comments", comment.id);
      await page.goto(address);
      await page.locator(".feed-post-detail").getByRole("button", { name: "Comment", exact: true }).click();
      await page.keyboard.type("First");
      await expect(form(page).locator("iframe")).toBeVisible();
      const end = await platform.rule({ on: { method: "POST", path: "/api/articles/**" }, status: 500 });
      await page.keyboard.press("Control+Enter");
      await expect(page.getByText("Something went wrong")).toBeVisible();
      // Nothing is clicked after the failure: focus and caret must still be behind "First", or the
      // text would not read "First again".
      await page.keyboard.type(" again");
      await expect(editedText(page)).toHaveText("First again");
      await end();
      await page.keyboard.press("Control+Enter");
      await expect(comment(page, "First again")).toBeVisible();
      if (device === "a wide window") await expect(form(page).locator("iframe")).toBeFocused();
    });

    test("the last words stay, too, when somebody leaves at once", async ({ page }) => {
      await field(page).click();
      await expect(form(page).locator("iframe")).toBeVisible();
      await page.keyboard.type("Nearly lost");
      // The page is left directly after the last key. Text that is only saved after a pause would
      // be lost here.
      await page.goto(address);
      await expect(editedText(page)).toHaveText("Nearly lost");
    });
  });
}

test("whoever leaves a begun mention mentions nobody", async ({ page, platform }) => {
  await startComment(page, platform);
  await page.keyboard.type("One");
  await page.keyboard.press("Shift+Enter");
  await page.keyboard.type("and @ann");
  await expect(form(page).getByRole("option", { name: /Anna Kowalczyk/ })).toBeVisible();
  await page.keyboard.press("Home");
  await expect(form(page).getByRole("listbox")).toHaveCount(0);
  await page.keyboard.type("Two ");
  await expect(editedText(page)).toContainText("Two and @ann");
});

test("whoever clicks a mention, or comes to it by key, writes on behind it", async ({ page, platform }) => {
  await startComment(page, platform);
  await page.keyboard.type("Ask @ann");
  await form(page)
    .getByRole("option", { name: /Anna Kowalczyk/ })
    .click();
  await page.keyboard.type("today");
  // The click must put the caret behind the mention, so that ", b" lands between it and "today".
  await editedText(page).getByText("@Anna Kowalczyk").click();
  await page.keyboard.type(", b");
  // Three steps left pass "b", the space and the comma. The fourth goes up to the mention, yet "!"
  // must come out behind the name and not inside it.
  for (let step = 0; step < 4; step++) await page.keyboard.press("ArrowLeft");
  await page.keyboard.type("!");
  await expect(editedText(page)).toHaveText(/^Ask @Anna Kowalczyk\W*!, b\Wtoday$/);
});

test("a hashtag that a phone's keyboard composes has each letter once", async ({ page, platform }) => {
  await startComment(page, platform);
  await page.keyboard.type("Our #");
  // keyboard.type sends single keys and no composition. The DevTools protocol, which Chromium
  // offers, can send what an input method does.
  const keyboard = await page.context().newCDPSession(page);
  // Each composition replaces the one before: "p", "pl", "pla" must leave "pla" and not "pplpla".
  for (const text of ["p", "pl", "pla"])
    await keyboard.send("Input.imeSetComposition", { text, selectionStart: 3, selectionEnd: 3 });
  await expect(page.getByRole("menuitem", { name: "#plants" })).toBeVisible();
  // This ends the composition: "plan " takes the place of "pla", and its space closes the hashtag.
  // What follows has to stand outside the hashtag's element.
  await keyboard.send("Input.insertText", { text: "plan " });
  await page.keyboard.type("is good");
  await expect(editedText(page)).toHaveText("Our #plan is good");
  await expect(editedText(page).locator("hashtag-block")).toHaveText("#plan");
});

test("the word behind a hashtag has each letter once, although a slow phone is still busy with the hashtag", async ({
  page,
  platform,
}) => {
  await startComment(page, platform);
  await page.keyboard.type("Our #plan");
  await expect(editedText(page).locator("hashtag-block")).toHaveText("#plan");
  await page.evaluate(() => {
    // From here on, each timer started through this window takes at least 300 ms: 0 becomes 300,
    // while 600 stays 600. Work put off by the editor thus falls into the middle of the next word.
    window.setTimeout = new Proxy(window.setTimeout, {
      apply: (start, _window, [run, delay = 0, ...rest]) => start(run, Math.max(delay, 300), ...rest),
    });
  });
  const keyboard = await page.context().newCDPSession(page);
  await page.keyboard.type(" ");
  await keyboard.send("Input.imeSetComposition", { text: "i", selectionStart: 1, selectionEnd: 1 });
  // 600 ms is longer than the raised delay, so work put off by the space or the "i" runs while the
  // composition is still open.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 600)));
  await keyboard.send("Input.imeSetComposition", { text: "is", selectionStart: 2, selectionEnd: 2 });
  await keyboard.send("Input.insertText", { text: "is" });
  await expect(editedText(page).locator("hashtag-block")).toHaveText("#plan");
  await expect(editedText(page)).toHaveText(/^Our #plan\sis$/);
});

test("a comment takes no pictures, which its readers would not see", async ({ page, platform }) => {
  await startComment(page, platform);
  const isTaken = await editedText(page).evaluate((body) => {
    const clipboardData = new DataTransfer();
    clipboardData.items.add(new File(["picture"], "image.png", { type: "image/png" }));
    const init = { clipboardData, bubbles: true, cancelable: true };
    // dispatchEvent returns false if a listener called preventDefault, so true here means that the
    // page dealt with the paste itself. The event has to be cancelable for that to show.
    return !body.dispatchEvent(new ClipboardEvent("paste", init));
  });
  expect(isTaken).toBe(true);
  await page.keyboard.type("Look");
  await page.keyboard.press("Control+Enter");
  await expect(comment(page, "Look")).toBeVisible();
  // The log is read after the comment has appeared, when an upload begun by the paste would be on
  // record.
  expect(await platform.log({ path: "/api/media" })).toEqual([]);
});

test("the last words are there after a reload", async ({ page, platform }) => {
  await startComment(page, platform);
  await page.keyboard.type("Wait, I have an idea");
  await page.reload();
  await expect(editedText(page)).toContainText("Wait, I have an idea");
});

test("what an input method has begun before the editor has come stays whole", async ({ page, platform }) => {
  // The steps of startComment are written out here because that helper waits for the iframe, which
  // must not come yet.
  await platform.flags("legendary_mentions_poc");
  await platform.signIn(page, "employee");
  const [existing] = await platform.state("comments");
  let bringEditor = () => {};
  // A promise runs its function at once, so bringEditor is already the real resolve when the route
  // waits for it.
  const isWanted = new Promise<void>((resolve) => (bringEditor = resolve));
  await page.route("**/js/startEditor-*.js", async (route) => {
    await isWanted;
    await route.continue();
  });
  await page.goto(`/content/news/post/${existing?.rootID}`);
  await field(page).click();
  const keyboard = await page.context().newCDPSession(page);
  const compose = (text: string) =>
    keyboard.send("Input.imeSetComposition", {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    });
  await compose("にほ");
  // The script is let through while "にほ" is still being composed in the plain box. The composition
  // then goes on, and the final "日本" must replace all of it, with no kana left over.
  bringEditor();
  await expect(form(page).frameLocator("iframe").locator("body[contenteditable]")).toBeAttached();
  await compose("にほん");
  await keyboard.send("Input.insertText", { text: "日本" });
  await expect(editedText(page)).toHaveText("日本");
});
