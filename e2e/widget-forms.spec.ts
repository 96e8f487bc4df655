/** Editors set up widgets and blocks in a page. What they do not change stays as it was stored. */
import type { Locator, Page } from "@playwright/test";
import sharp from "sharp";
import type { Id } from "../src/core/api/records";
import { type DemoPlatform, expect, test } from "./platform";

/** Gives a page the content, and opens it as its editor. Answers what its server has stored at any time. */
async function editPage(
  page: Page,
  platform: DemoPlatform,
  content: string,
): Promise<() => Promise<string | undefined>> {
  const { aboutPage = "" } = platform.ids;
  // The menu entry of the page leads to the installation that holds its content. The content is
  // stored under that installation's id, not under the id of the page.
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  const id: Id = node?.installationID ?? "";
  // The content goes straight into the store, past the editor, so a test can begin with markup
  // that the editor itself would write differently.
  await platform.change("installations", id, { contents: { en_US: { title: "Before", content } } });
  await platform.signIn(page, "editor");
  await page.goto(`/content/page/${aboutPage}`);
  await page.getByRole("button", { name: /^Edit/ }).click();
  // Save can be pressed only when the form is ready, so callers may start to work in the editor as
  // soon as this function returns.
  await expect(page.getByRole("button", { name: "Save", exact: true })).toBeEnabled();
  // The state is fetched anew with each call. Call it after save(), or it still answers the
  // content from before.
  return async () => {
    const stored = (await platform.state("installations")).find((installation) => installation.id === id);
    return stored?.contents?.en_US?.content;
  };
}

async function save(page: Page): Promise<void> {
  await page.getByRole("button", { name: "Save", exact: true }).click();
  // Waiting for the message makes sure that the store is read after the server has answered, not
  // while the request is under way.
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
}

/**
 * A locator is looked up anew whenever it is used. With a dialog above another this means the
 * later one in the document, and once that is closed, the one below it.
 */
const dialog = (page: Page): Locator => page.getByRole("dialog").last();
const ok = (page: Page): Locator => dialog(page).getByRole("button", { name: "OK", exact: true });

/**
 * Settings and inner markup are inserted as they are, so the caller writes them already escaped,
 * as in the title "1 &amp;lt;2" below.
 */
const widget = (type: string, settings: string, inner = "") =>
  `<div data-widget-src="internal://quillmere.content.widgets.${type}" ${settings}>${inner}</div>`;

test("whoever looks into the dialogs of a page and confirms them has changed nothing", async ({
  page,
  platform,
}) => {
  const { aboutPage, newsPage } = platform.ids;
  // Several values invite tidying up: a title that is escaped twice, an address without a scheme,
  // an empty color, a heading within a hint. A dialog that rewrites one of them on OK fails the
  // comparison at the end.
  const stored = [
    widget("Section", `data-widget-title="1 &amp;lt;2"`, "<div><p>Inside</p></div>"),
    widget("NewsStage", `data-widget-conf-design="2" data-widget-conf-newspage-id="${newsPage}"`),
    widget(
      "QuickLinks",
      `data-widget-conf-design="2"`,
      `<ul><li><a href="/content/page/${aboutPage}">A</a></li></ul>`,
    ),
    `<button-block link="www.zavik.example/Courses" text-color="">Book</button-block>`,
    `<infobox-block type="hint"><h1>Bring a helmet</h1><p>And <b>gloves</b></p></infobox-block>`,
    `<embedded-block url="https://zavik.example"></embedded-block>`,
    widget("NewsFeed", `data-widget-title="Older"`),
  ].join("");
  const readStored = await editPage(page, platform, stored);
  const text = page.frameLocator(".editor-form iframe");
  const menus = text.locator(`[data-operation-type="edit"], [role="toolbar"] [aria-label="Settings"]`);
  // Seven pieces are stored, but six menus are expected. The count is also what waits for the
  // editor to draw them, because all() below takes what is there at that moment.
  await expect(menus).toHaveCount(6);
  // It would be lost to readers if somebody wrote in it.
  await expect(text.locator(`[data-widget-title="Older"]`)).toHaveAttribute("contenteditable", "false");
  for (const menu of await menus.all()) {
    // They are out of sight until the pointer comes near.
    await menu.dispatchEvent("click");
    await ok(page).click();
    // The dialog must be gone before the next menu is used; otherwise ok() could still find the
    // button of the previous one.
    await expect(ok(page)).toHaveCount(0);
  }
  // Only the title changes, so the save has something to store while the content must come back
  // character for character.
  await page.getByRole("textbox", { name: "Title" }).fill("After");
  await save(page);
  expect(await readStored()).toBe(stored);
});

test("a banner gets its picture, although the first upload fails", async ({ page, platform }) => {
  const readStored = await editPage(page, platform, "<p>Text</p>");
  await page.getByRole("button", { name: "Add Widget" }).click();
  await dialog(page).getByRole("button", { name: "Hero image" }).click();
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1800" height="900"><rect width="900" height="900"/></svg>`;
  const black = sharp({ create: { width: 600, height: 300, channels: 3, background: "#000" } });
  const logo = { name: "a.svg", mimeType: "image/svg+xml", buffer: Buffer.from(drawing) };
  const picture = { name: "a.png", mimeType: "image/png", buffer: await black.png().toBuffer() };
  const file = dialog(page).locator("input[type=file]");
  // The rule answers a function that lifts it again. Until mend() is called, every upload gets the
  // status 500.
  const mend = await platform.rule({ on: { path: "/api/media" }, status: 500, json: {} });
  await expect(dialog(page)).toHaveAccessibleName("Hero Image Widget");
  await dialog(page).getByRole("textbox", { name: "Title" }).fill("Welcome");
  await file.setInputFiles(logo);
  await expect(dialog(page).getByRole("alert")).toHaveText("File upload failed");
  await mend();
  const cut = dialog(page).getByRole("button", { name: "Crop image" });
  const remove = dialog(page).getByRole("button", { name: "Remove image" });
  // One that never arrives can be given up.
  const answer = await platform.rule({ on: { path: "/api/media" }, hold: true });
  await file.setInputFiles(logo);
  // The upload is still held back here. Removing it has to free the form, which the enabled OK
  // button shows.
  await remove.click();
  await expect(ok(page)).toBeEnabled();
  // The held request is let go only after its picture was given up, and the same file is then
  // chosen once more.
  await answer();
  await file.setInputFiles(logo);
  // The drawing has to have arrived before the missing Crop button says anything, since that
  // button could also be missing during the upload.
  await expect(remove).toBeVisible();
  // The media server has only one form of a drawing.
  await expect(cut).toHaveCount(0);
  await remove.click();
  await file.setInputFiles(picture);
  await cut.click();
  // Cropping opens a dialog of its own above the form. Escape must close that one alone, so the
  // name changes back to that of the widget.
  await expect(dialog(page)).toHaveAccessibleName("Crop image");
  await page.keyboard.press("Escape");
  await expect(dialog(page)).toHaveAccessibleName("Hero Image Widget");
  await ok(page).click();
  await expect(page.frameLocator(".editor-form iframe").getByText("Welcome")).toBeVisible();
  await save(page);
  // The crop dialog was left by Escape, and still the picture is stored with a crop origin.
  expect(await readStored()).toContain(`data-widget-conf-crop-origin-y="50"`);
  // A locator of the page does not look into frames, so this finds the banner in the page itself
  // and not the one in the editor.
  await expect(page.locator(".hero-image-widget")).toBeVisible();
});

test("what was typed in a dialog is not lost by a slip", async ({ page, platform }) => {
  await editPage(page, platform, "<p>Text</p>");
  await page.getByRole("button", { name: "Add Widget" }).click();
  await dialog(page).getByRole("button", { name: "Infobox" }).click();
  const text = page.getByPlaceholder("Add your text here");
  await text.fill("Two paragraphs of good advice");
  const question = page.getByRole("dialog", { name: "Discard changes?" });
  const cancel = () => dialog(page).getByRole("button", { name: "Cancel" }).click();
  // Each way out must lead to the same question and leave the text alone. Going back comes twice
  // in a row, because the first attempt must not use up the protection against the second.
  for (const slip of [
    cancel,
    () => page.keyboard.press("Escape"),
    () => page.goBack(),
    () => page.goBack(),
    // As a notification or a plugin does it.
    () => page.evaluate(`NavigationMgr.goTo("/settings")`),
  ]) {
    await slip();
    await question.getByRole("button", { name: "Keep editing" }).click();
    await expect(question).toHaveCount(0);
    await expect(text).toHaveValue("Two paragraphs of good advice");
  }
  // The listener has to be there before the reload starts, or the browser's own question could be
  // missed.
  const asked = page.waitForEvent("dialog");
  // The reload is not awaited: it cannot end while the browser asks. When the question is
  // dismissed the page stays, and the failure of the reload is of no interest.
  page.reload().catch(() => undefined);
  await (await asked).dismiss();
  await expect(text).toHaveValue("Two paragraphs of good advice");
  await page.goBack();
  await question.getByRole("button", { name: "Discard" }).click();
  await expect(text).toHaveCount(0);
  // Discarding gives up only the widget's dialog. The editor of the page below it stays open,
  // although the way out was the browser's Back.
  await expect(page.getByRole("textbox", { name: "Title" })).toBeVisible();
});

test("a list that could not be loaded says so, and comes when it is opened again", async ({
  page,
  platform,
}) => {
  await editPage(page, platform, "<p>Text</p>");
  await page.getByRole("button", { name: "Add Widget" }).click();
  const mend = await platform.rule({ on: { path: "/api/groups/managed" }, status: 500, json: {} });
  await dialog(page).getByRole("button", { name: "Text box" }).click();
  await dialog(page).getByText("For selected groups").click();
  const groups = dialog(page).getByRole("combobox", { name: "Search for groups..." });
  await groups.click();
  await expect(dialog(page).getByText("The list could not be loaded.")).toBeVisible();
  // This Escape closes the list and not the dialog, whose group field is used again right
  // afterwards.
  await page.keyboard.press("Escape");
  await mend();
  // The rule is lifted, and opening the list again must be enough to ask the server anew; the
  // dialog is not reopened.
  await groups.click();
  await dialog(page).getByRole("option", { name: "Zavik choir" }).click();
  await expect(dialog(page).getByRole("button", { name: /^Remove: Zavik choir/ })).toBeVisible();
});

test("a block of the company's own is set up by the fields that it asks for", async ({ page, platform }) => {
  // The date is stored as a data address around a JSON text, quotation marks included. The block
  // is saved later with the plain 2027-03-01, although nobody touches that field.
  const date = `data:text/plain;base64,${btoa('"2027-03-01"')}`;
  const stored = `<countdown-block event="the party" date="${date}"></countdown-block>`;
  const readStored = await editPage(page, platform, stored);
  const block = page.frameLocator(".editor-form iframe").locator("body > countdown-block");
  // The event is sent to the button directly, because a real click would need it to be in sight.
  const openForm = () => block.getByRole("button", { name: "Settings" }).dispatchEvent("click");
  const event = dialog(page).getByRole("textbox", { name: "Event" });
  const cancel = dialog(page).getByRole("button", { name: "Cancel" });
  await openForm();
  await expect(event).toHaveValue("the party");
  // Nothing was changed yet, so Cancel closes the form without a question. After the field is
  // emptied below, the same button asks first.
  await cancel.click();
  await expect(event).toHaveCount(0);
  await openForm();
  await event.fill("");
  await cancel.click();
  await page.getByRole("button", { name: "Keep editing" }).click();
  await ok(page).click();
  // An empty required field keeps the form open with a message, so the test can go on in the same
  // dialog.
  await expect(dialog(page).getByRole("alert")).toHaveText("Please fill in this field.");
  await event.fill("the fair");
  await dialog(page).getByText("For selected groups").click();
  await dialog(page).getByRole("combobox", { name: "Search for groups..." }).click();
  await dialog(page).getByRole("option", { name: "Zavik choir" }).click();
  await ok(page).click();
  await expect(block.getByRole("heading", { name: "Countdown" })).toBeVisible();
  await save(page);
  // Three lookaheads from the same place accept the attributes in any order. The id of the group
  // is made by the platform, so any word will do.
  expect(await readStored()).toMatch(
    /(?=.*event="the fair")(?=.*date="2027-03-01")(?=.*group-visibility-onlyif="\w+")/,
  );
});

test("keys and drags mean a field of the form, not the dialog around it", async ({ page, platform }) => {
  await editPage(page, platform, "<p>Text</p>");
  await page.getByRole("button", { name: "Add Widget" }).click();
  await dialog(page).getByRole("button", { name: "Link tiles" }).click();
  const form = page.getByRole("dialog", { name: "Link Tiles widget" });
  const mobile = form.getByRole("switch", { name: "Mobile" });
  await mobile.press("Enter");
  // Enter has switched the field off and has not confirmed the form, which is still used below.
  await expect(mobile).not.toBeChecked();
  await form.getByRole("button", { name: "Background" }).click();
  await form.getByRole("textbox", { name: "Hex" }).fill("#aa0000");
  // Here Enter takes the color and closes the picker only: the Hex field goes, while the form
  // stays and shows the value.
  await page.keyboard.press("Enter");
  await expect(form.getByRole("textbox", { name: "Hex" })).toHaveCount(0);
  await expect(form.getByText("#aa0000")).toBeVisible();

  // Five more links, for the counts 3 to 7, make the list longer than its visible part, so that
  // dragging has to scroll it.
  for (let count = 3; count < 8; count++) await form.getByRole("button", { name: "Add link" }).click();
  const titles = form.getByPlaceholder("Title");
  await titles.first().fill("Wanders");
  const list = form.getByRole("list");
  const handle = form.getByRole("button", { name: "Move entry 1", exact: true });
  // The difference of the two heights is the furthest that the list can scroll: with 700 in all
  // and 400 in sight, scrollTop ends at 300.
  const measure = () => list.evaluate(({ scrollHeight, clientHeight }) => [scrollHeight, clientHeight]);
  const size = await measure();
  await handle.hover();
  await page.mouse.down();
  const { x, y, height } = (await list.boundingBox())!;
  // The pointer stops 10 pixels above the lower edge and stays there. The steps produce several
  // moves on the way, as a hand would, instead of a single jump.
  await page.mouse.move(x + 15, y + height - 10, { steps: 5 });
  // The list scrolls on by itself while the pointer rests, so its position is polled until the end
  // is reached.
  await expect.poll(() => list.evaluate((element) => element.scrollTop)).toBe(size[0]! - size[1]!);
  // The entry that is being dragged must not stretch the list, or scrolling would never come to an
  // end.
  expect(await measure()).toEqual(size);
  await page.mouse.up();
  await expect(titles.last()).toHaveValue("Wanders");

  await form.getByText("For selected groups").click();
  await form.getByRole("combobox", { name: "Search for groups..." }).focus();
  // With the focus in the group field but no list opened by a click, Escape is meant for the form,
  // which asks because of the changes made above.
  await page.keyboard.press("Escape");
  await page
    .getByRole("dialog", { name: "Discard changes?" })
    .getByRole("button", { name: "Discard" })
    .click();
  await expect(form).toHaveCount(0);
});

test.describe("on a laptop whose screen can be touched", () => {
  test.use({ hasTouch: true });

  test("whoever chooses by keyboard goes on from there", async ({ page, platform }) => {
    await editPage(page, platform, "<p>Text</p>");
    await page.getByRole("button", { name: "Add Widget" }).click();
    await dialog(page).getByRole("button", { name: "News feed" }).click();
    const source = dialog(page).getByRole("combobox", { name: "News Page" });
    await source.press("Enter");
    // Enter can choose something only when the options have arrived.
    await dialog(page).getByRole("option").first().waitFor();
    await page.keyboard.press("Enter");
    await expect(source).toHaveAttribute("aria-expanded", "false");
    // The focus must return to the field, so that the next Tab goes on from there, even on a
    // device that reports touch.
    await expect(source).toBeFocused();
  });
});

test("no message comes between a press and its click", async ({ page, platform }) => {
  await editPage(page, platform, "<p>Text</p>");
  await page.getByRole("button", { name: "Add Widget" }).click();
  await dialog(page).getByRole("button", { name: "News feed" }).click();
  await dialog(page).getByText("Limit number of posts").click();
  await dialog(page).getByRole("spinbutton", { name: "Number of posts" }).fill("0");
  // Pressing the button takes the focus from the invalid number. If the message appeared at once,
  // it could push the button away before the release and the click would be lost. Both the message
  // and the opened section must show.
  await dialog(page).getByRole("button", { name: "Advanced" }).click();
  await expect(dialog(page).getByText("Number of posts must be")).toBeVisible();
  await expect(dialog(page).getByRole("spinbutton", { name: "Skip posts" })).toBeVisible();
});

test("widgets that are added one after the other stand in that order, where the writer was", async ({
  page,
  platform,
}) => {
  const readStored = await editPage(page, platform, "<p>Above</p><p>Below</p>");
  const text = page.frameLocator(".editor-form iframe");
  await text.getByText("Above").click();
  // Each name also serves as the text that is filled in, so the order can be read from the stored
  // markup. An empty placeholder means that there is nothing to fill.
  for (const [name, field] of [
    ["Infobox", "Add your text here"],
    ["Accordion", "Title"],
    ["Text box", ""],
  ] as const) {
    await page.getByRole("button", { name: "Add Widget" }).click();
    await dialog(page).getByRole("button", { name, exact: true }).click();
    if (field) await dialog(page).getByPlaceholder(field).last().fill(name);
    await ok(page).click();
    await expect(ok(page)).toHaveCount(0);
  }
  await expect(text.locator("[data-react-src]")).toHaveCount(3);
  // No click comes before the typing: the cursor has to stand in the text box that was added last.
  await page.keyboard.type("Typed at once");
  await save(page);
  // Line breaks are taken out because a dot does not match them. The part after StaticContent runs
  // to the end of its opening tag, so the typed text must lie directly inside the box.
  expect((await readStored())?.replaceAll("\n", "")).toMatch(
    /Above.*Infobox.*Accordion.*StaticContent[^<]*>Typed at once<.*Below/,
  );
});

test("a block is set up by keyboard, and its dialog gets what is typed", async ({ page, platform }) => {
  const box = widget("StaticContent", `data-widget-conf-design="2"`, "<ul><li>Gate</li></ul>");
  await editPage(
    page,
    platform,
    `<p>Before</p><infobox-block type="hint"><h1>Helmets</h1></infobox-block>${box}`,
  );
  const text = page.frameLocator(".editor-form iframe");
  const settings = text.locator("body > infobox-block").getByRole("button", { name: "Settings" });
  const form = page.getByRole("dialog", { name: "Infobox widget" });
  const title = form.getByRole("textbox", { name: "Title", exact: true });
  await text.getByText("Before").click();
  // Keyboard and mouse must both put the focus into the title. They are functions, so that the
  // second way starts only after the first dialog is closed.
  for (const open of [() => settings.press("Enter"), () => settings.click()]) {
    await open();
    await expect(title).toBeFocused();
    await page.keyboard.press("Escape");
    await expect(title).toHaveCount(0);
  }
  // None of the keys may have reached the text behind the dialog, where the cursor was before.
  await expect(text.locator("body > p")).toHaveText("Before");

  for (const block of ["infobox-block", ".static-content-wrapper"]) {
    const place = text.locator(`body > ${block}`);
    await place.getByRole("button", { name: "Delete" }).press("Space");
    const keep = page.getByRole("button", { name: "Keep it" });
    // The question starts on the harmless answer, so a second press of Space or Enter deletes
    // nothing. Tab moves on to the other button, and Enter there confirms.
    await expect(keep).toBeFocused();
    for (const key of ["Tab", "Enter"]) await page.keyboard.press(key);
    await expect(place).toHaveCount(0);
    await expect(keep).toHaveCount(0);
  }
});

test("a widget does not get into the heading of another", async ({ page, platform }) => {
  const banner = widget("HeroImage", "", `<div data-heading="">Welcome</div><div data-description=""></div>`);
  const readStored = await editPage(page, platform, `${banner}<p>Below</p>`);
  const text = page.frameLocator(".editor-form iframe");
  // The cursor stands within the banner's heading when the widget is added. It must move out of
  // the banner and become a child of the body.
  await text.getByText("Welcome").click();
  await page.getByRole("button", { name: "Add Widget" }).click();
  await dialog(page).getByRole("button", { name: "Navigation" }).click();
  await ok(page).click();
  await expect(text.locator("body > .navigation-wrapper")).toBeVisible();
  await save(page);
  expect(await readStored()).toMatch(/>Welcome<\/div>.*"Navigation".*Below/s);
});

test("a dialog that is on its way says so at once, and takes nothing that was meant for the text", async ({
  page,
  platform,
}) => {
  const block = `<infobox-block type="hint"><h1>Helmets</h1></infobox-block>`;
  const readStored = await editPage(page, platform, `<p>Text</p>${block.repeat(9)}`);
  const dialogs = page.getByRole("dialog");
  const waiting = page.getByRole("dialog", { name: "Loading" });
  // The function given to a promise runs at once, so release is the real one from the next
  // statement on. Once called, it lets later requests through as well.
  let release = () => {};
  const gate = new Promise<void>((resolve) => (release = resolve));
  // Only the script of the video dialog is held up, and the route is set before the first click
  // asks for it.
  await page.route(/openVideoDialog.*js$/, async (route) => {
    await gate;
    await route.continue();
  });
  const video = page.getByRole("button", { name: "Insert video" });
  await video.dblclick();
  // The button was clicked twice, yet one waiting dialog is allowed: a locator that finds two
  // would fail here.
  await expect(waiting).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(waiting).toHaveCount(0);
  await video.click();
  release();
  await expect(dialog(page)).toHaveAccessibleName("Add/Edit video");
  // Two dialogs are the page's editor and the video form. The request that was given up by Escape
  // must not bring a second form when the script arrives.
  await expect(dialogs).toHaveCount(2);
  await dialog(page).getByRole("button", { name: "Cancel" }).click();

  const answer = await platform.rule({ on: { path: "/api/plugins/managable" }, hold: true });
  await page.getByRole("button", { name: "Add Widget" }).click();
  await dialog(page).getByRole("button", { name: "Plugin" }).click();
  await expect(dialog(page).getByTestId("loader")).toBeVisible();
  await answer();
  const plugin = dialog(page).getByRole("combobox", { name: "Plugin" });
  // As every other list, it opens by Enter, which does not confirm the form.
  await plugin.press("Enter");
  await expect(plugin).toHaveAttribute("aria-expanded", "true");
  await page.keyboard.press("Escape");
  await expect(dialog(page).getByRole("alert")).toHaveCount(0);
  // Below the button lies a block that opens its own dialog by a double click.
  await dialog(page).getByRole("button", { name: "Cancel" }).dblclick();
  // Only the page's editor is left, so the second click has not opened the block underneath. Nine
  // blocks were stored to have one there.
  await expect(dialogs).toHaveCount(1);
  await save(page);
  expect(await readStored()).toContain(block.repeat(9));
});

test("the end of a line is where its hashtag ends, not behind the next widget", async ({
  page,
  platform,
}) => {
  await platform.flags("hashtags");
  const readStored = await editPage(page, platform, `<p>About</p>${widget("Section", "", "<div></div>")}`);
  await page.frameLocator(".editor-form iframe").getByText("About").click();
  await page.keyboard.press("End");
  await page.keyboard.type(" #plants");
  // The whole line becomes a heading after the hashtag was typed. The next End must still lead
  // behind the hashtag, but not out of the line.
  await page.getByRole("button", { name: "Heading 2" }).click();
  await page.keyboard.press("End");
  await page.keyboard.type(".");
  await save(page);
  // The full stop stands after the closing tag of the hashtag and right before the end of the
  // heading, so it is neither part of the label nor behind the section.
  expect(await readStored()).toMatch(
    /^<h2>About <hashtag-block label="plants">#plants<\/hashtag-block>\.<\/h2>/,
  );
});

test("an anchor keeps its place, whatever is added there, and copies have none", async ({
  page,
  platform,
}) => {
  await platform.flags("anchor_link_plugin");
  const readStored = await editPage(
    page,
    platform,
    `<h2 id="hours">Hours</h2><p> today</p><ul><li id="gate">Gate</li></ul>`,
  );
  const text = page.frameLocator(".editor-form iframe");
  await text.getByText("Gate").click();
  // Everything is copied, including both anchors, and the copy is pasted only at the end.
  for (const keys of ["a", "c"]) await page.keyboard.press(`ControlOrMeta+${keys}`);
  await text.getByText("Hours").click();
  // The line behind joins the heading, whose buttons lie between them.
  for (const key of ["End", "Delete", "End"]) await page.keyboard.press(key);
  await page.getByRole("button", { name: "Horizontal line" }).click();
  await text.getByText("Gate").click();
  await page.keyboard.press("End");
  // Enter splits the item that carries an anchor. The new one, which gets "Yard", must not take
  // the id along.
  await page.keyboard.press("Enter");
  await page.keyboard.type("Yard");
  await page.keyboard.press("ControlOrMeta+v");
  await save(page);
  const stored = (await readStored()) ?? "";
  expect(stored).toMatch(
    /^<h2 id="hours">Hours ?today<\/h2>\s*<hr>\s*<ul>\s*<li id="gate">Gate<\/li>\s*<li>Yard/,
  );
  // The pasted copy brings the heading and the item again, but without ids: hours and gate remain
  // the only two.
  expect(stored.match(/ id=/g)).toHaveLength(2);
});

test("an anchor moves with a line that is cut out", async ({ page, platform }) => {
  await platform.flags("anchor_link_plugin");
  const readStored = await editPage(page, platform, `<h2 id="hours">Hours</h2><p>Gate</p>`);
  const text = page.frameLocator(".editor-form iframe");
  await text.getByText("Hours").click();
  for (const key of ["Home", "Shift+End", "ControlOrMeta+x"]) await page.keyboard.press(key);
  // The line must be gone before the cursor is placed anew, since the same text is looked for
  // again after the paste.
  await expect(text.getByText("Hours")).toHaveCount(0);
  await text.getByText("Gate").click();
  for (const key of ["End", "Enter", "ControlOrMeta+v"]) await page.keyboard.press(key);
  await expect(text.getByText("Hours")).toBeVisible();
  await save(page);
  // The emptied heading stays behind without its id, and the pasted one has it. Unlike a copy, a
  // cut line has left no other owner of the anchor.
  expect(await readStored()).toMatch(/^<h2><\/h2>\s*<p>Gate<\/p>\s*<h2 id="hours">Hours<\/h2>$/);
});
