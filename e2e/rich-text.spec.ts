/** The rich-text field in a real browser, on the kit's page. */
import { type FrameLocator, type Page, expect, test } from "@playwright/test";
import { type Demo, startDemo } from "../demo/start";
import { openKit } from "./openKit";

/**
 * Shared by the tests of this file: set before the first of them, closed after the last, and read
 * for its origin wherever a page or a module is opened.
 */
let demo: Demo;

// One after the other, as each worker would need a server of its own.
test.describe.configure({ mode: "default", timeout: 90_000 });

test.beforeAll(async () => {
  // Port 0 lets the system choose a free one, so a server that is already running is not in the
  // way. The tests import modules by their path under `/src`, which this server has to deliver.
  demo = await startDemo({ port: 0, dev: true });
});

test.afterAll(() => demo.close());

/** Shows one field with the text, and nothing else. */
async function openField(
  page: Page,
  html: string,
  contentMode = "static-page",
  open: (page: Page, demo: Demo) => Promise<unknown> = openKit,
): Promise<FrameLocator> {
  // The page comes first, because the import below is resolved against its origin. A caller can
  // pass another `open` when the usual way of waiting for the page does not suit it.
  await open(page, demo);
  await page.evaluate(
    async ({ html, contentMode }) => {
      // The path is kept in a variable so that TypeScript does not try to resolve it on disk. The
      // browser loads the module from the demo server, and the cast gives it its types.
      const source = "/src/editor/rich-text/RichTextField.ts";
      const { RichTextField } = (await import(
        source
      )) as typeof import("../src/editor/rich-text/RichTextField");
      // Whatever the kit's page has drawn is removed, so that a search by text or role finds parts
      // of this field and not samples of the kit.
      document.body.innerHTML = `<div id="place"></div>`;
      const place = document.getElementById("place") as HTMLElement;
      const field = new RichTextField({ contentMode: contentMode as never, contents: { en_US: html } });
      field.render(place);
      field.switchLanguage("en_US");
      // Calls of `page.evaluate` share no variables with each other. `textOf` and the tests that
      // set another text reach the field through the window.
      Object.assign(window, { field });
      // The field is blocked while it gets ready. Returning earlier would let a test click or type
      // into a text that is not there yet.
      while (field.isBlocked()) await new Promise((resolve) => setTimeout(resolve, 20));
    },
    { html, contentMode },
  );
  // The text lives in a frame of its own, while toolbar and dialogs belong to the page around it.
  // That is why the tests look for words in `text` but for buttons such as Undo, and for
  // questions, in `page`.
  return page.frameLocator("#place iframe");
}

/**
 * The window as the tests see it. `field` is put there by `openField`; `FlagMgr` is not, so it has
 * to come from the page that was opened.
 */
interface KitWindow extends Window {
  field: import("../src/editor/rich-text/RichTextField").RichTextField;
  FlagMgr: typeof import("../src/core/config/FlagMgr").FlagMgr;
}

/**
 * Gives the markup that the field would hand over for storing, which differs from what the frame
 * shows while blocks and widgets are drawn. Line breaks between blocks are still in it;
 * `flatTextOf` removes them.
 */
const textOf = (page: Page): Promise<string> =>
  page.evaluate(() => (window as unknown as KitWindow).field.getValue());

/**
 * Untidy on purpose: capital tags, single and missing quotes, doubled blanks, an entry that is not
 * closed, a comment, unknown elements and scripts. The test compares exact strings, so a field
 * that tidied up lines nobody touched would fail. The scripts would leave `ranScript` on the outer
 * page.
 */
const stored = `<P CLASS='intro'  title=x data-foreign=y><a href="msteams:/l/chat">The depot</a> opens on Monday.</P>

<!-- note --><div data-widget-src='internal://quillmere.content.widgets.StaticContent'
  data-widget-conf-design="2" data-widget-title="Hours"><p>From 6 to 22</p></div>
<table><thead><tr><th>Gate</th></tr></thead><tbody><tr><td><s>North</s></td></tr></tbody></table>
<button-block link="https://zavik.example">Book</button-block>
<infobox-block type='hint'> <h1>Bring a helmet</h1> nobody reads this </infobox-block>
<x-chart values='{"a": [1]}'></x-chart><img src=x onerror="parent.ranScript=1"><script>parent.ranScript=1</script>
<ul><li>One<li>Two</ul><div data-widget-src="internal://quillmere.content.widgets.Section"
  data-widget-conf-grid-type="100"><div><div data-widget-src="internal://quillmere.content.widgets.StaticContent"
  data-widget-conf-design="2"><p>Alone in its column</p></div></div></div>`;

test("a change leaves all around it as it was stored, and can be taken back", async ({ page }) => {
  const text = await openField(page, stored);
  await expect(text.getByText("x-chart")).toBeVisible();
  await expect(text.getByText("Bring a helmet")).toBeVisible();
  await text.getByText("on Monday").click();
  await page.keyboard.press("End");
  await page.keyboard.type(" Come!");
  // The expected text is the stored one with one sentence replaced, so each other character, down
  // to quotes and blanks, is compared as well.
  expect(await textOf(page)).toBe(stored.replace("Monday.", "Monday. Come!"));

  await text.getByText("From 6 to 22").click();
  await page.keyboard.press("End");
  await page.keyboard.type("h");
  expect(await textOf(page)).toBe(stored.replace("Monday.", "Monday. Come!").replace("22", "22h"));

  await text.getByText("Book").hover();
  // The button sits on the block inside the frame, but the question that it raises opens in the
  // page outside.
  await text.locator("button-block").getByRole("button", { name: "Delete" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await expect(text.getByText("Book")).toHaveCount(0);
  expect(await textOf(page)).not.toContain("button-block");

  // How many steps the typing was divided into is not fixed, so Undo is pressed until the text is
  // the stored one again, character by character.
  await expect(async () => {
    await page.getByRole("button", { name: "Undo" }).click();
    expect(await textOf(page)).toBe(stored);
  }).toPass();
  await expect(text.getByText("Book")).toBeVisible();
  // The scripts in the stored text write to `parent`, which for the frame is this page. The name
  // must be missing here after drawing, editing and undoing.
  expect(await page.evaluate(() => "ranScript" in window)).toBe(false);
});

/**
 * Each entry has a label for failures, a stored text, and the same text once "!" is typed behind
 * the word "here". Parts with odd spelling, such as `<p  id=b>` with two blanks, stand beside the
 * changed line to show that they come through untouched. Some changed lines are rewritten, as when
 * a `<form>` becomes a `<div>`.
 */
const olderTexts: [what: string, html: string, changed: string][] = [
  [
    "a cell changes alone, and the title of its table becomes the line that readers see",
    `<table><caption>Prices</caption><tr><td>here</td><td><a href='/a'>A</a></td></tr></table><p  id=b>B</p>`,
    `<p>Prices</p><table><tbody><tr><td>here!</td><td><a href='/a'>A</a></td></tr></tbody></table><p  id=b>B</p>`,
  ],
  [
    "rows keep their letters",
    `<TABLE><THEAD><TR><TH rowspan=2>a</TH><TD>here</TD></TR></THEAD><tr ><td bgcolor=red>b</td></tr></TABLE>`,
    `<TABLE><THEAD><TR><TH rowspan=2>a</TH><TD>here!</TD></TR></THEAD><tr ><td bgcolor=red>b</td></tr></TABLE>`,
  ],
  [
    "what has no place in a list is there once",
    `<p>here</p><ul><p>loose</p><li>One</li><div>Two</div></ul>`,
    `<p>here!</p><ul><p>loose</p><li>One</li><div>Two</div></ul>`,
  ],
  [
    "a format around lines stays with each of them, and ends with the last",
    `<b><p>One</p>here</b><p  id=b>Two</p>`,
    `<p><b>One</b></p><p><b>here!</b></p><p  id=b>Two</p>`,
  ],
  [
    "a link around lines becomes one in each, where lists can be made of them",
    `<a href="https://a.example/" id="a"><p>One</p>here</a><p  id=b>Two</p>`,
    `<p><a id="a" href="https://a.example/">One</a></p><p><a href="https://a.example/">here</a>!</p><p  id=b>Two</p>`,
  ],
  [
    "what readers see of elements that nobody can edit stays as text",
    `<p>here <textarea>One</textarea></p><svg><text>Two</text></svg><p  id=b>Three</p>`,
    `<p>here! One</p><svg><text>Two</text></svg><p  id=b>Three</p>`,
  ],
  [
    "a letter that is taken back behind a format leaves the space there as it was",
    `<p>x <b>here</b> y</p>`,
    `<p>x <b>here!</b> y</p>`,
  ],
  [
    "elements that the app does not have stay around what changes in them",
    `<h4  id=a>One</h4><dl><dt>Two</dt><dd>here</dd></dl><pre>a\nb</pre><section  class=b><h5>Three</h5></section>`,
    `<h4  id=a>One</h4><dl><dt>Two</dt><dd>here!</dd></dl><pre>a\nb</pre><section  class=b><h5>Three</h5></section>`,
  ],
  [
    "the last rows of a table stay before the others",
    `<table  id=a><tfoot><tr><td>Sum</td></tr></tfoot><tbody><tr><td>One</td></tr></tbody></table><p>here</p>`,
    `<table  id=a><tfoot><tr><td>Sum</td></tr></tfoot><tbody><tr><td>One</td></tr></tbody></table><p>here!</p>`,
  ],
  [
    "a listing keeps its indentation",
    `<pre>if x\n    here</pre>`,
    `<pre>if x<br>&nbsp;&nbsp;&nbsp; here!</pre>`,
  ],
  [
    "marks of the component hide and delete nothing",
    `<p>here</p><p data-mce-bogus="all">One</p><p class="a mce-offscreen-selection" data-mce-style="color: red">Two</p><p>a <span id="_mce_caret" data-mce-type="format-caret">b</span></p>`,
    `<p>here!</p><p data-mce-bogus="all">One</p><p class="a mce-offscreen-selection" data-mce-style="color: red">Two</p><p>a <span id="_mce_caret" data-mce-type="format-caret">b</span></p>`,
  ],
  [
    "and stay where they stand in a changed line",
    `<p data-mce-bogus="all">One <b data-mce-bogus="1">Two</b> here</p>`,
    `<p data-mce-bogus="all">One <b data-mce-bogus="1">Two</b> here!</p>`,
  ],
  [
    "fields of a form take no place of its own",
    `<form><p>here</p><input name="matches"><input name="closest"><input name="children"><input name="parentNode"><input name="remove"></form><p  id=b>Two</p>`,
    `<div><p>here!</p></div><p  id=b>Two</p>`,
  ],
  [
    "raised letters and the numbers of a list stay",
    `<ol start="3"><li>0<sup>99</sup> € here</li><li value="7">H<sub>2</sub>O</li></ol>`,
    `<ol start="3"><li>0<sup>99</sup> € here!</li><li value="7">H<sub>2</sub>O</li></ol>`,
  ],
  [
    "all that readers get stays in a changed line",
    `<p><mark>x</mark> here <img src="https://a.example/a.png" border="0"><a name="links">L</a> <a href="msteams:/l/chat">C</a></p>`,
    `<p><mark>x</mark> here! <img src="https://a.example/a.png" border="0"><a name="links">L</a> <a href="msteams:/l/chat">C</a></p>`,
  ],
];

test("a stored listing may have any number of lines", async ({ page }) => {
  // No field is needed here. The page is opened so that the module can be imported from its
  // origin.
  await page.goto(`${demo.origins.a}/kit`);
  const clean = await page.evaluate(async () => {
    const source = "/src/ui-kit/html/sanitize.ts";
    const { sanitize } = (await import(source)) as typeof import("../src/ui-kit/html/sanitize");
    // With 130,000 lines, code that called itself once for each line would run out of stack. The
    // listing becomes a paragraph with `<br>` between its lines, and the last line must still be
    // there at the end.
    return sanitize(`<pre>${"\n".repeat(130_000)}x</pre>`, "basic", { isStored: true });
  });
  expect(clean).toMatch(/<br>x<\/p>$/);
});

test("a letter in texts of other editors changes nothing that readers see beside it", async ({ page }) => {
  const text = await openField(page, "");
  // One field serves the whole list, so each text also has to replace the one before it without
  // leaving traces.
  for (const [what, html, changed] of olderTexts) {
    await page.evaluate(
      (shown) => (window as unknown as { field: { setValue(html: string): void } }).field.setValue(shown),
      html,
    );
    // The evaluation waits until a body without this class exists, so the caret is not set into a
    // text that is still being drawn and replaced.
    const body = text.locator("body:not(.being-drawn)");
    await body.evaluate(({ ownerDocument }) => {
      const walker = ownerDocument.createTreeWalker(ownerDocument.body, NodeFilter.SHOW_TEXT);
      while (walker.nextNode()) {
        const { data, parentElement } = walker.currentNode as Text;
        // `indexOf` gives -1 when the word is missing, which makes 3 here; a word at the very
        // beginning makes 4. So `end > 3` means that it was found, and `end` is the place right
        // behind it.
        const end = data.indexOf("here") + 4;
        // Elements with this mark are passed over, since they can be the component's own helpers
        // and not part of the text.
        if (end > 3 && !parentElement?.closest("[data-mce-bogus]"))
          ownerDocument.getSelection()?.collapse(walker.currentNode, end);
      }
    });
    await page.keyboard.type("!");
    // Breaks between blocks are taken out on both sides, as they say nothing about the content.
    // The label names the entry that failed.
    expect(await flatTextOf(page), what).toBe(changed.replaceAll("\n", ""));
    await page.keyboard.press("Backspace");
    // Compared with its line breaks and odd spelling. Taking the letter back must give the stored
    // string itself and not a tidied version, even for entries whose changed line had been
    // rewritten.
    expect(await textOf(page), what).toBe(html);
  }
});

test("a button is aligned, by another alignment anew, and back", async ({ page }) => {
  const older = `<div style="text-align: right;" data-widget-src="internal://quillmere.content.widgets.Button">Go</div>`;
  // The same steps run for both forms in which a button can be stored. The older one begins with
  // an alignment of its own, which has to be replaced and not joined by a second one.
  for (const button of [`<button-block link="https://zavik.example">Go</button-block>`, older]) {
    const text = await openField(page, `<p>Above</p>${button}`);
    await text.locator("body > .button-block, body > .button-wrapper").click({ position: { x: 150, y: 10 } });
    await page.getByRole("button", { name: "Align center" }).click();
    // The pattern allows one `style` with the centre alignment alone, so a leftover `text-align:
    // right;` would not match.
    expect(await textOf(page)).toMatch(/^<p>Above<\/p><\S+ style="text-align: center;"[^>]*>Go<\/[\w-]+>$/);
    await page.getByRole("button", { name: "Undo" }).click();
    // One Undo takes back the whole change, and the older form returns as it was written instead
    // of being turned into the newer one.
    expect(await textOf(page)).toBe(`<p>Above</p>${button}`);
  }
});

test("no key joins an older widget with the lines beside it", async ({ page }) => {
  const links = `<div data-widget-src="internal://quillmere.content.widgets.QuickLinks"><ul><li><a href="/a">Gate</a></li></ul></div>`;
  const stored = `<p>Above</p>${links}<p>Below</p><ul><li>Entry</li></ul>${links}`;
  const text = await openField(page, stored);
  // The first three places touch a widget from outside: before it, behind it, and from a list.
  // There the key raises a question. At the end of "Gate", inside the widget, Delete does nothing
  // and asks nothing.
  for (const [words, keys, isAsked] of [
    ["Above", ["End", "Delete"], true],
    ["Below", ["Home", "Backspace"], true],
    ["Entry", ["End", "Delete"], true],
    ["Gate", ["End", "Delete"], false],
  ] as const) {
    await text.getByText(words).first().click();
    for (const key of keys) await page.keyboard.press(key);
    const question = page.getByRole("dialog", { name: "Delete this element?" });
    await expect(question).toHaveCount(isAsked ? 1 : 0);
    // Escape declines. The dialog must be gone before the next round, or it would be counted there
    // as that round's question.
    if (isAsked) await page.keyboard.press("Escape");
    await expect(question).toHaveCount(0);
  }
  // Four attempts later the text is the stored one, so neither the keys nor the declined questions
  // have left a change.
  expect(await textOf(page)).toBe(stored);
});

test("the keyboard writes where somebody has clicked, and nothing replaces a widget", async ({ page }) => {
  const widget = `<div data-widget-src="internal://quillmere.content.widgets.StaticContent"
    data-widget-conf-design="2"><p>Hours</p></div>`;
  const table = `<table><tbody><tr><td>Gate</td></tr></tbody></table>`;
  const text = await openField(page, `<p>Above</p>${widget}<p>Below</p>${table}`);
  // Takes the focus away, so that the click on "Hours" has to bring it back by itself before a
  // letter can arrive.
  await page.evaluate(() => (document.activeElement as HTMLElement).blur());
  await text.getByText("Hours").click();
  await page.keyboard.type("!");
  expect(await textOf(page)).toContain("<p>Hours!</p>");

  await text.getByText("Below").click();
  await page.getByRole("button", { name: "Source code" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  // No click comes between closing the dialog and typing. The field must have the focus again,
  // with the caret where it was, behind "Below".
  await page.keyboard.type("!");
  expect(await textOf(page)).toContain("<p>Below!</p>");

  await text.getByText("Gate").click();
  // Without `exact`, a button whose name merely contains the word would match as well.
  await page.getByRole("button", { name: "Table", exact: true }).click();
  await page.getByRole("menuitem", { name: "Table properties" }).click();
  await expect(page.getByRole("dialog").getByRole("textbox").first()).toBeFocused();
  // No stored text can keep one.
  await expect(page.getByRole("dialog").getByText("Caption")).toHaveCount(0);
  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toHaveCount(0);

  const undo = page.getByRole("button", { name: "Undo" });
  // The toolbar is one stop for the Tab key: Undo can be reached by it, and the arrow keys lead on
  // from there, first to Redo and then to Bold.
  await expect(undo).toHaveAttribute("tabindex", "0");
  await undo.focus();
  for (const control of ["Redo", "Bold"]) {
    await page.keyboard.press("ArrowRight");
    await expect(page.getByRole("button", { name: control })).toBeFocused();
  }

  // A click at the very edge selects the widget as a whole, where one on its words would put the
  // caret into them. The horizontal line must then come behind the widget and not take its place.
  await text.locator("[data-react-src]").click({ position: { x: 2, y: 2 } });
  await page.getByRole("button", { name: "Horizontal line" }).click();
  expect(await textOf(page)).toMatch(/Hours!<\/p><\/div>\s*<hr>\s*<p>Below!/);

  await text.getByText("Below").click();
  await page.keyboard.press("ControlOrMeta+a");
  await page.getByRole("button", { name: "Clear formatting" }).click();
  // Everything is selected when the formatting is cleared, yet the widget's settings are no
  // formatting: its design attribute and its words have to survive.
  expect(await textOf(page)).toMatch(/data-widget-conf-design="2"><p>Hours!<\/p><\/div>/);
});

test("all lines between two blocks are selected and replaced, and the blocks stay", async ({ page }) => {
  const block = `<infobox-block><h1>Hint</h1></infobox-block>`;
  const table = `<table><tbody><tr><td>Gate</td></tr></tbody></table>`;
  const text = await openField(page, `${block}<p>One</p>${table}${block}`);
  await text.getByText("One").click();
  // The text is copied and pasted over itself. "One" and "Gate" must be there once afterwards:
  // gone would mean that the paste was lost, twice that it was added instead of replacing.
  for (const key of ["a", "c", "v"]) await page.keyboard.press(`ControlOrMeta+${key}`);
  await expect(text.getByText("Gate")).toHaveCount(1);
  // "Hint" is expected twice because the same block stands at both ends. The order of the words
  // shows that nothing has moved.
  expect((await textOf(page)).match(/Hint|One|Gate/g)).toEqual(["Hint", "One", "Gate", "Hint"]);
});

test("what is typed takes the place of what is selected beside a block", async ({ page }) => {
  const block = `<infobox-block><h1>Hint</h1></infobox-block>`;
  const column = `<div data-widget-src="internal://quillmere.content.widgets.Section"
    data-widget-conf-design="2" data-widget-conf-grid-type="100"><div><p>Two</p>${block}</div></div>`;
  const box = `<div data-widget-src="internal://quillmere.content.widgets.StaticContent"
    data-widget-conf-design="2"><p>Box</p></div>`;
  const text = await openField(page, `<p>Above</p>${box}<p>One</p>${column}`);
  // From the end of "One", two steps up stretch the selection over the line and into the range of
  // the box above. In the column, the shortcut covers the line and the block. Either way "N" takes
  // the place of the line, and box and block stay.
  for (const [line, keys] of [
    ["One", ["End", "Shift+ArrowUp", "Shift+ArrowUp"]],
    ["Two", ["ControlOrMeta+a"]],
  ] as const) {
    await text.getByText(line).click();
    for (const key of [...keys, "N"]) await page.keyboard.press(key);
  }
  // The pattern takes words that stand directly between two tags, so names and values in the
  // widgets' attributes are not counted.
  expect((await textOf(page)).match(/>\w+</g)).toEqual([">Above<", ">Box<", ">N<", ">N<", ">Hint<"]);
});

test("over the end of a line, typing and deleting join it with the next one without the looks of that", async ({
  page,
}) => {
  // Builds a table with a single cell, for the cases in which the lines to be joined stand inside
  // one.
  const cell = (inner: string) => `<table><tbody><tr><td>${inner}</td></tr></tbody></table>`;
  // In the first case the selection holds just the border between the two lines, and "Q" replaces
  // it: "Head" and "para" become "HeadQpara" in the heading. The second line loses its own block
  // but keeps bold words. In the last case a `<br>` keeps "c" on a line of its own once the
  // paragraph before it is dissolved.
  for (const [before, keys, after] of [
    ["<h2>Head</h2><p>para</p>", ["Shift+ArrowRight", "Q"], "<h2>HeadQpara</h2>"],
    ["<h2>Head</h2><ul><li>entry</li></ul>", ["Delete"], "<h2>Headentry</h2>"],
    [
      "<ul><li>Head</li></ul><p>a <b>b</b> c</p>",
      ["ArrowRight", "Backspace"],
      "<ul><li>Heada <b>b</b> c</li></ul>",
    ],
    [cell("<p>Head</p><p>a <b>b</b></p>"), ["Shift+ArrowRight", "Q"], cell("<p>HeadQa <b>b</b></p>")],
    [cell("<i>Head</i><p>a <b>b</b></p>c"), ["Delete"], cell("<i>Head</i>a <b>b</b><br>c")],
  ] as const) {
    const text = await openField(page, before);
    await text.getByText("Head").click();
    for (const key of ["End", ...keys]) await page.keyboard.press(key);
    expect(await flatTextOf(page)).toBe(after);
    // Joining and typing are one step, so a single undo must restore both lines exactly.
    await page.keyboard.press("ControlOrMeta+z");
    expect(await textOf(page)).toBe(before);
  }
});

/**
 * Makes a table of one row with a cell for each argument: `row("One", "Two")` has two, and an
 * empty string gives an empty cell.
 */
const row = (...cells: string[]) =>
  `<table><tbody><tr>${cells.map((inner) => `<td>${inner}</td>`).join("")}</tr></tbody></table>`;

const mention = `<mention-block user-id="1" label="@Ann Lee">@Ann Lee</mention-block>`;

/** Another text in the same field. */
async function showText(page: Page, text: FrameLocator, html: string): Promise<void> {
  // Cheaper than `openField`, as the page and the field stay. The wait afterwards is needed
  // because blocks and widgets are drawn after the value is set.
  await page.evaluate((shown) => (window as unknown as KitWindow).field.setValue(shown), html);
  await text.locator("body:not(.being-drawn)").waitFor();
}

/** A key of a phone, which does not say which one it is. */
async function pressOnPhone(page: Page, command: string): Promise<void> {
  // A DevTools session, which Chromium alone offers. It can send a key without a usable name
  // together with the editing command that the browser is to carry out, which `keyboard.press`
  // cannot.
  const keyboard = await page.context().newCDPSession(page);
  const key = { key: "Unidentified", windowsVirtualKeyCode: 229 };
  await keyboard.send("Input.dispatchKeyEvent", { type: "rawKeyDown", ...key, commands: [command] });
  await keyboard.send("Input.dispatchKeyEvent", { type: "keyUp", ...key });
}

test("Backspace behind a horizontal line removes the line alone", async ({ page }) => {
  const text = await openField(page, "");
  // Each line is tried in the open text, in a column and in a cell, which makes six texts.
  // `inColumn` and `flatTextOf` are constants from further down; that works because a test's body
  // runs after the whole module has been evaluated.
  for (const hold of [(html: string) => html, inColumn, row])
    for (const line of ["<h2>Head</h2>", "<blockquote><p>Head</p></blockquote>"]) {
      const before = hold(`<p>Above</p><hr>${line}`);
      await showText(page, text, before);
      await text.getByText("Head").first().click();
      for (const key of ["Home", "Backspace"]) await page.keyboard.press(key);
      // The heading or quote must stay what it was. Joining it with "Above" would be the usual
      // effect of the key at this place.
      expect(await flatTextOf(page)).toBe(hold(`<p>Above</p>${line}`));
      await page.keyboard.press("ControlOrMeta+z");
      expect(await textOf(page)).toBe(before);
    }
});

test("no key takes a block without a question", async ({ page }) => {
  const block = `<button-block link="https://zavik.example">Book</button-block>`;
  const text = await openField(page, "");
  // The keys reach the block from either side: by word, by letter, and by commands of a phone. In
  // two rows a mention stands between the block and the words, and must neither shield the block
  // nor be taken in its stead.
  for (const [rest, words, keys] of [
    ["Below", "Below", ["Home", "Control+Backspace"]],
    ["Below", "Above", ["End", "Control+Delete"]],
    [`${mention} below`, "Above", ["End", "Control+Delete"]],
    [`${mention} below`, "below", ["Home", "Backspace"]],
    ["Below", "Below", ["Home", "deleteBackward"]],
    ["Below", "Below", ["Home", "deleteToBeginningOfLine"]],
  ] as const) {
    const stored = `<p>Above</p>${block}<p>${rest}</p>`;
    await showText(page, text, stored);
    await text.getByText(words).click();
    for (const key of keys)
      if (key.startsWith("delete")) await pressOnPhone(page, key);
      else await page.keyboard.press(key);
    // Checked while the question is still open: nothing may be removed before somebody has agreed.
    expect(await textOf(page)).toBe(stored);
    const question = page.getByRole("dialog", { name: "Delete this element?" });
    await question.getByRole("button", { name: "Delete" }).click();
    await expect(text.locator("button-block")).toHaveCount(0);
    // After agreeing, the block alone is gone. The lines on both sides are not joined, and a
    // mention beside it is whole.
    expect(await flatTextOf(page)).toBe(`<p>Above</p><p>${rest}</p>`);
    await expect(question).toHaveCount(0);
  }
});

test("what is deleted in a cell leaves the others alone, and the caret stays in it", async ({ page }) => {
  const text = await openField(page, "");
  const two = row("One", "Two");
  // "|" is the caret.
  for (const [before, keys, after] of [
    [row("One", "|Two"), ["Control+Backspace"], row("One", "!Two")],
    [row("One|", "Two"), ["Control+Delete"], row("One!", "Two")],
    [row("One", "Two|"), ["Delete"], row("One", "Two!")],
    [row("One", "Two|"), ["Control+Backspace", "Control+Backspace"], row("One", "!")],
    [row("One|", "Two"), ["Control+Backspace", "Backspace"], row("!", "Two")],
    [row("<h2>A|</h2>", "Two"), ["Backspace", "Backspace"], row("!", "Two")],
    [row("<ul><li>|One</li></ul>", "Two"), ["Backspace"], row("<p>!One</p>", "Two")],
    [row("|One", "Two", "Three"), ["Shift+End", "Shift+ArrowRight", "Delete"], row("!", "", "Three")],
    [row("|", "Two", "Three"), ["Shift+ArrowRight", "Delete"], row("!", "", "Three")],
    // An empty line at its edge goes.
    [row("<p><br>|One</p>", "Two"), ["Backspace"], row("<p>!One</p>", "Two")],
    [row("One|<p>&nbsp;</p>", "Two"), ["Delete"], row("One!", "Two")],
    [row("One", "<ul><li>|Two</li></ul>"), ["deleteBackward"], row("One", "<p>!Two</p>")],
    [`<p>Above|</p>${two}`, ["Control+Delete"], `<p>Above!</p>${two}`],
    [`${two}<p>A|</p>`, ["Backspace", "Backspace"], row("One", "Two!")],
    [`${two}<h2>|Below</h2>`, ["deleteBackward"], `${two}<h2>!Below</h2>`],
    [`<div>${two}</div><p>|Below</p>`, ["deleteBackward"], `<div>${two}</div><p>!Below</p>`],
  ] as const) {
    await showText(page, text, before);
    await text.locator("body").focus();
    // The sign is looked up in the drawn text, removed, and the caret set to its index. Keys alone
    // could not reach such places reliably, since moving by keys is part of what is being tested.
    await text.locator("body").evaluate(({ ownerDocument }) => {
      const walker = ownerDocument.createTreeWalker(ownerDocument.body, NodeFilter.SHOW_TEXT);
      while (walker.nextNode()) {
        const letters = walker.currentNode as Text;
        const caret = letters.data.indexOf("|");
        if (caret < 0) continue;
        // The sign goes before the caret is set. Its index is then exactly the place between the
        // letters that stood on both sides of it, and an empty cell is left with the caret at 0.
        letters.deleteData(caret, 1);
        ownerDocument.getSelection()?.collapse(letters, caret);
      }
    });
    for (const key of keys)
      if (key === "deleteBackward") await pressOnPhone(page, key);
      else await page.keyboard.press(key);
    await page.keyboard.type("!");
    expect(await flatTextOf(page), `${before}: ${keys.join()}`).toBe(after);
  }
});

test("whoever deletes a mention that stands alone in its cell writes on there", async ({ page }) => {
  const text = await openField(page, row("One", mention, "Three"));
  // The second of the three cells, which holds the mention and nothing else. One Backspace removes
  // the mention as a whole, and the "!" must land in the same cell instead of in a neighbour.
  await text.locator("td").nth(1).click();
  for (const key of ["End", "Backspace", "!"]) await page.keyboard.press(key);
  expect(await flatTextOf(page)).toBe(row("One", "!", "Three"));
});

test("what an input method composes takes the place of what is selected over several lines", async ({
  page,
}) => {
  const stored = "<h2>Head</h2><ul><li>entry</li></ul>";
  const text = await openField(page, stored);
  await text.getByText("Head").click();
  for (const key of ["End", "Shift+ArrowRight"]) await page.keyboard.press(key);
  const keyboard = await page.context().newCDPSession(page);
  const process = { key: "Process", windowsVirtualKeyCode: 229 };
  // The key that starts the input method is announced before anything is composed, so the
  // selection over both lines can be dealt with at that moment.
  await keyboard.send("Input.dispatchKeyEvent", { type: "rawKeyDown", ...process });
  for (const composed of ["に", "にほ"])
    await keyboard.send("Input.imeSetComposition", { text: composed, selectionStart: 2, selectionEnd: 2 });
  // Commits the final letters in place of the provisional ones, so neither of the two earlier
  // stages may be left in the text.
  await keyboard.send("Input.insertText", { text: "日本" });
  expect(await textOf(page)).toBe("<h2>Head日本entry</h2>");
  // The join of heading and entry and the composed word count as one step for undo.
  await page.keyboard.press("ControlOrMeta+z");
  expect(await textOf(page)).toBe(stored);
});

test("a mention at the end of a line is selected with it", async ({ page }) => {
  const text = await openField(page, `<p>See <mention-block user-id="1">@Ann Lee</mention-block></p>`);
  await text.getByText("See").click();
  // Shift+End has to reach beyond the mention. If it stopped before it, "X" would replace just
  // "See" and the mention would remain.
  for (const key of ["Home", "Shift+End", "X"]) await page.keyboard.press(key);
  expect(await textOf(page)).toBe("<p>X</p>");
});

test("from between two widgets, Shift and an arrow key select one of them and no more", async ({ page }) => {
  const widget = (hours: string) =>
    `<div data-widget-src="internal://quillmere.content.widgets.StaticContent"><p>${hours}</p></div>`;
  for (const [key, rest] of [
    ["Shift+ArrowRight", ["Above", "Summer", "Below"]],
    ["Shift+ArrowLeft", ["Above", "Winter", "Below"]],
  ] as const) {
    const text = await openField(page, `<p>Above</p>${widget("Summer")}${widget("Winter")}<p>Below</p>`);
    await text.getByText("Above").click();
    // These steps lead from the end of "Above" past the first widget, to the place between the
    // two.
    for (const step of ["End", "ArrowRight", "ArrowRight", "ArrowRight"]) await page.keyboard.press(step);
    // Pressed more often than needed: further presses must not stretch the selection beyond the
    // one widget. To the right "Winter" is then cut, to the left "Summer".
    for (let times = 0; times < 5; times++) await page.keyboard.press(key);
    await page.keyboard.press("ControlOrMeta+x");
    await expect
      .poll(async () => (await textOf(page)).match(/Above|Summer|Winter|Below/g), { timeout: 5000 })
      .toEqual(rest);
  }
});

test("a changed widget keeps what only its company knows, and those added at the end leave no empty line", async ({
  page,
}) => {
  // The argument ends the opening tag itself: `box(">")` is an empty widget, while a longer text
  // can add attributes before the sign and contents behind it.
  const box = (rest: string) =>
    `<div data-widget-src="internal://quillmere.content.widgets.StaticContent" data-widget-conf-design="2"${rest}</div>`;
  const text = await openField(
    page,
    box(` tenant="x" onclick="parent.ranScript=1"><p>Hours</p><x-chart title="a"></x-chart>`),
  );
  await text.locator("[data-react-src]").click({ position: { x: 2, y: 2 } });
  await text.getByRole("button", { name: "Show on a card" }).first().click();
  // The switch rewrites the widget's tag. The unknown attribute `tenant` has to be carried over,
  // `onclick` must be dropped, and the unknown element inside has to stay.
  await expect
    .poll(() => textOf(page))
    .toMatch(/^<div [^>]*on-card="true"[^>]* tenant="x"><p>Hours<.*<x-chart/);
  // The widget is still selected after it has been drawn anew, which the next step relies on: what
  // is inserted then comes behind it.
  await expect(text.locator("body > [data-mce-selected]")).toBeVisible();
  expect(await textOf(page)).not.toContain("ranScript");

  const add = (html: string) =>
    page.evaluate((html) => {
      const { hugerte } = window as unknown as { hugerte: typeof import("hugerte").default };
      hugerte.activeEditor?.insertContent(html);
    }, html);
  await add("<embedded-block></embedded-block>");
  await expect.poll(() => textOf(page)).toMatch(/<\/div>\s*<embedded-block><\/embedded-block>\s*$/);
  await add(box(">"));
  await expect(text.locator("body > [data-react-src]")).toHaveCount(2);
  // No click comes first, as the caret has to be in the new widget already. The pattern ends with
  // that widget, so an empty paragraph behind it would fail.
  await page.keyboard.type("Closed");
  expect(await textOf(page)).toMatch(/<\/embedded-block>\s*<div [^>]*>Closed<\/div>\s*$/);

  const quoted = await openField(page, "<blockquote><p>Here</p></blockquote><p>Below</p>");
  await quoted.getByText("Here").click();
  await page.keyboard.press("End");
  await add(box(">"));
  await expect(quoted.locator("[data-react-src]")).toBeVisible();
  await page.keyboard.type("New");
  // The same inside a quote: the new widget is the last thing in it, and "Below" follows outside
  // without an empty line between them.
  expect(await textOf(page)).toMatch(/>New<\/div>\s*<\/blockquote>\s*<p>Below/);
});

test("where texts are cleaned, a changed one is stored without what readers never get", async ({ page }) => {
  const old = `<p onclick="alert(1)">One</p><p>Two<script>alert(2)</script></p><p><a href="javascript:alert(3)">x</a></p>`;
  const text = await openField(page, "");
  await page.evaluate((html) => {
    const { FlagMgr, field } = window as unknown as KitWindow;
    // Set before the value, so that the text is already taken in under this flag.
    FlagMgr.setDeployedFlags(["legendary_editor_value_sanitization"]);
    field.setValue(html);
  }, old);
  // Reading alone cleans nothing. Until somebody changes it, the text is handed back as stored,
  // scripts included.
  expect(await textOf(page)).toBe(old);
  await text.getByText("One").click();
  await page.keyboard.press("End");
  await page.keyboard.type("!");
  // One letter in the first line is enough to have the whole text cleaned: the script in the
  // second line and the address in the third are gone too, while the words stay.
  expect(await textOf(page)).toMatch(/^<p>One!<\/p>\s*<p>Two<\/p>\s*<p><a>x<\/a><\/p>$/);
});

test("typed signs become formats only where the text can keep them", async ({ page }) => {
  const panel = `<div data-panel=""><div data-title="">Title</div><div data-content=""><p>Content</p></div></div>`;
  const title = `<accordion-block>${panel}</accordion-block>`;
  // In a comment "1. " and "# " stay plain signs. A page turns them into a list and a heading. The
  // title of an accordion, although on a page, keeps them as well, with `<br>` between its lines.
  for (const [mode, stored, expected] of [
    ["comment", "<p>Title</p>", /^<p>Title<\/p>\s*<p>1\. One<\/p>\s*<p># Two<\/p>$/],
    ["static-page", "<p>Title</p>", /<ol>\s*<li>One<\/li>\s*<\/ol>\s*<h1>Two<\/h1>/],
    ["static-page", title, />Title<br>1\. One<br># Two</],
  ] as const) {
    const text = await openField(page, stored, mode);
    await text.getByText("Title").click();
    for (const key of ["End", "Enter"]) await page.keyboard.press(key);
    await page.keyboard.type("1. One");
    await page.keyboard.press("Enter");
    // An empty entry ends the list.
    if (expected.source.includes("<ol>")) await page.keyboard.press("Enter");
    await page.keyboard.type("# Two");
    // This shortcut must not alter the last line in these cases either: on the page, for instance,
    // "Two" is still expected as `<h1>`.
    await page.keyboard.press("Alt+Shift+4");
    expect(await textOf(page)).toMatch(expected);
  }
});

test("words and numbers keep signs that mark no format", async ({ page }) => {
  const text = await openField(page, "<p>Lines</p>", "static-page");
  await text.getByText("Lines").click();
  // The empty first entry moves the caret to the end of "Lines" instead of typing. In the others a
  // sign becomes a format only if it fits: "#winter" and "1.500" lack the blank, and the stars in
  // "40 * 30 * 20 cm" have blanks on both sides. "a *new* box" is the counterexample, whose stars
  // are used up.
  for (const line of ["", "#winter", "1.500 Euro", "-5 degrees", "40 * 30 * 20 cm", "a *new* box"]) {
    if (line) await page.keyboard.type(line);
    else await page.keyboard.press("End");
    await page.keyboard.press("Enter");
  }
  // The last entry is the empty line that the final Enter opens.
  expect(await text.locator("body > *").allInnerTexts()).toEqual([
    "Lines",
    "#winter",
    "1.500 Euro",
    "-5 degrees",
    "40 * 30 * 20 cm",
    "a new box",
    expect.stringMatching(/^\s*$/),
  ]);
});

test("what comes from an office program is clean", async ({ page }) => {
  const text = await openField(page, "<p>Before</p>", "article-post");
  await text.getByText("Before").click();
  await page.keyboard.press("End");
  await page.keyboard.press("Enter");
  await text.locator("body").evaluate((body) => {
    const data = new DataTransfer();
    const item = `<span style='mso-list:Ignore'>·<span>&nbsp;&nbsp;</span></span>First`;
    data.setData(
      "text/html",
      `<html><head><style>p{color:red}</style></head><body><p class=MsoNormal style='margin:0'><span
        style='font-weight:bold;color:white'><x-time>Bold</x-time></span><o:p></o:p></p><p class=MsoListParagraph
        style='mso-list:l0 level1 lfo1'>${item}</p></body></html>`,
    );
    // The event carries its own data, so the test needs neither the system's clipboard nor
    // permission to use it.
    body.dispatchEvent(new ClipboardEvent("paste", { clipboardData: data, bubbles: true, cancelable: true }));
  });
  await expect(text.getByRole("listitem")).toHaveText("First");
  // The style for bold becomes `<strong>`, the colour and the foreign elements go, and the
  // paragraph marked as a list entry becomes a real one without its typed bullet.
  expect((await textOf(page)).replace(/\n/g, "")).toBe(
    "<p>Before</p><p><strong>Bold</strong></p><ul><li>First</li></ul>",
  );
});

test("a list that is pasted beside a block in a list's entry divides the entry there", async ({ page }) => {
  const text = await openField(page, "<ul><li>One<p>Two</p>Three</li></ul>");
  const paste = (entry: string) =>
    text.locator("body").evaluate((body, entry) => {
      const clipboardData = new DataTransfer();
      clipboardData.setData("text/html", `<ul><li>${entry}</li></ul>`);
      body.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
    }, entry);
  const entries = text.getByRole("listitem");
  await text.getByText("Two").click();
  await page.keyboard.press("End");
  // One step beyond the end of "Two" puts the caret between the paragraph and "Three". The pasted
  // list therefore divides the entry there instead of becoming a list inside it.
  await page.keyboard.press("ArrowRight");
  await paste("Behind");
  await expect(entries).toHaveText(["OneTwo", "Behind", "Three"]);
  await text.getByText("Two").click();
  await page.keyboard.press("Home");
  await page.keyboard.press("ArrowLeft");
  await paste("Before");
  // The second paste divides what the first one left: "OneTwo" becomes "One" and "Two", with
  // "Before" between them.
  await expect(entries).toHaveText(["One", "Before", "Two", "Behind", "Three"]);
  // Each paste is one step, so two presses bring back the single entry.
  await page.getByRole("button", { name: "Undo" }).click();
  await page.getByRole("button", { name: "Undo" }).click();
  await expect(entries).toHaveText(["OneTwoThree"]);
});

const widget = (type: string, inner: string) =>
  `<div data-widget-src="internal://quillmere.content.widgets.${type}" data-widget-conf-design="2">${inner}</div>`;
/**
 * A string pattern replaces its first match alone, so the grid type is added once, in front of the
 * outer tag's attributes, whatever the columns contain. One column gives "100", another number
 * "50-50", so this suits one or two columns.
 */
const section = (...columns: string[]) =>
  widget("Section", columns.map((column) => `<div>${column}</div>`).join("")).replace(
    " data",
    ` data-widget-conf-grid-type="${columns.length === 1 ? "100" : "50-50"}" data`,
  );
const panel = (title: string, content: string) =>
  `<div data-panel=""><div data-title="">${title}</div><div data-content="">${content}</div></div>`;
const banner = (heading: string, text: string) =>
  widget("HeroImage", `<div data-heading="">${heading}</div><div data-description="">${text}</div>`);

/** Without the line breaks that the component writes between blocks. */
const flatTextOf = async (page: Page): Promise<string> => (await textOf(page)).replace(/\n/g, "");

const insert = (page: Page, html: string): Promise<void> =>
  page.evaluate((html) => {
    const { hugerte } = window as unknown as { hugerte: typeof import("hugerte").default };
    hugerte.activeEditor?.insertContent(html);
  }, html);

test("the first click into a selected widget writes there", async ({ page }) => {
  const text = await openField(
    page,
    `<p>Above</p>${section("<p>One</p>", widget("StaticContent", "<p>Two</p>"))}${banner("Three", "Four")}<p>Below</p>`,
  );
  for (const word of ["One", "Two", "Three", "Four"]) {
    const selected = text.locator("body > [data-react-src]", { hasText: word });
    await selected.click({ position: { x: 2, y: 2 } });
    // The widget must be selected as a whole before the second click. The point is that this one
    // click is enough to put the caret into the word.
    await expect(selected).toHaveAttribute("data-mce-selected");
    await text.getByText(word, { exact: true }).first().click();
    await page.keyboard.press("End");
    await page.keyboard.type("!");
    expect(await textOf(page)).toContain(`${word}!<`);
  }
  // Selecting and writing in the widgets has left no empty line behind the last paragraph.
  expect(await textOf(page)).toMatch(/<p>Below<\/p>$/);

  // Aims at the edge of the widget inside the section. Cutting must take that one along with
  // "Two!" and leave the section and its other column.
  await text.locator("[data-react-src] > div [data-react-src]").click({ position: { x: 1, y: 1 } });
  await page.keyboard.press("ControlOrMeta+x");
  await expect.poll(() => textOf(page)).not.toContain("Two!");
  expect(await textOf(page)).toContain("One!");
});

test("beside what stands in a panel one can write, and blocks are deleted one after the other", async ({
  page,
}) => {
  const button = `<button-block link="https://zavik.example">Book</button-block>`;
  const text = await openField(
    page,
    `<accordion-block>${panel("One", button)}</accordion-block><h2>Between</h2>${button}`,
  );
  // An empty helper line stands behind the button in the panel. It becomes a stored paragraph when
  // something is typed into it.
  await text.locator("[data-content] [data-helper-paragraph]").last().click();
  await page.keyboard.type("Or call us");
  expect(await flatTextOf(page)).toContain(`${button}<p>Or call us</p>`);

  // The accordion goes first. It contains a button block too, and with it gone `button-block`
  // means the one at the end.
  for (const [block, words] of [
    ["accordion-block", "One"],
    ["button-block", "Book"],
  ] as const) {
    await text.locator(block).getByText(words, { exact: true }).hover();
    // The accordion's block may hold a Delete button of the block inside it as well, so the last
    // one is taken.
    await text.locator(block).getByRole("button", { name: "Delete" }).last().click();
    await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
    await expect(text.locator(block)).toHaveCount(0);
    await expect(page.getByRole("dialog")).toHaveCount(0);
  }
  expect(await textOf(page)).toBe("<h2>Between</h2>");
});

test("a click leads from the beginning of a link into a widget", async ({ page }) => {
  const text = await openField(page, `<p>a<a href="https://zavik.example">b</a></p>${section("<p>One</p>")}`);
  await page.evaluate(() => {
    const { hugerte } = window as unknown as { hugerte: typeof import("hugerte").default };
    const editor = hugerte.activeEditor;
    editor?.focus();
    const link = editor?.getBody().querySelector("a")?.firstChild as Node;
    // The caret is set to offset 0 inside the link's own text node, a place that is easily
    // confused with the one before the link. The click must still move it into the widget.
    editor?.getDoc().getSelection()?.collapse(link, 0);
  });
  await text.getByText("One").click();
  await page.keyboard.type("!");
  expect(await textOf(page)).toContain("One!");
});

test("parts of widgets stay editable whatever is put into them, and when they are dragged", async ({
  page,
}) => {
  // All of it can be seen, for the drag.
  await page.setViewportSize({ width: 1280, height: 1000 });
  const accordion = `<accordion-block>${panel("Title", "<p>Three</p>")}</accordion-block>`;
  const text = await openField(
    page,
    `${section("<p>One</p>", widget("StaticContent", "<p>Two</p>"))}${accordion}<p>Below</p>`,
  );
  // When something is selected, the component may keep a copy of it out of sight. Editable parts
  // in that copy are left out, as they would spoil the count.
  const parts = text.locator(':not(.mce-offscreen-selection *)[contenteditable="true"]');
  // The number to which the checks below return: content that is inserted or dragged may neither
  // lock a part nor add another.
  const count = await parts.count();
  for (const word of ["One", "Two", "Three"]) {
    for (const html of ["<p>a</p><p>b</p>", "<hr>", "<ul><li>c</li></ul>"]) {
      await text.getByText(word, { exact: true }).click();
      await page.keyboard.press("End");
      await insert(page, html);
      await page.keyboard.type("+");
      await expect(parts).toHaveCount(count);
    }
    // The word is clicked anew in each round, so the latest insertion stands nearest to it. First
    // come "a" and "b+". Then the line goes in before them, and the next "+" lands at the
    // beginning of "a". The list comes last and stands right behind the word.
    expect(await flatTextOf(page)).toContain(`<p>${word}</p><ul><li>c+</li></ul><hr><p>+a</p><p>b+</p>`);
  }

  const { mouse } = page;
  const [from, to] = [text.locator("[data-react-src]").first(), text.getByText("Below")];
  const [start, end] = [await from.boundingBox(), await to.boundingBox()];
  if (!start || !end) throw new Error("Both can be seen.");
  // Close to the corner, so that the widget itself is taken and not a word in it.
  await mouse.move(start.x + 2, start.y + 2);
  await mouse.down();
  // A first movement with the button held makes the component begin its drag before the target is
  // approached.
  await mouse.move(start.x + 30, start.y + 30);
  // A point in the lower part of "Below" means a place behind that line, where the section is
  // expected afterwards.
  await mouse.move(end.x + 20, end.y + end.height * 0.7, { steps: 3 });
  // Proves that a drag is under way. Without it, letting go would be a plain click.
  await expect(text.locator(".mce-drag-container")).toBeVisible();
  await mouse.up();
  await expect.poll(() => flatTextOf(page)).toMatch(/^<accordion-block>.*<p>Below<\/p><div data-widget/);
  await expect(parts).toHaveCount(count);
  await text.getByText("One", { exact: true }).first().click();
  await page.keyboard.type("!");
  expect(await textOf(page)).toContain("!");
});

test("undo leads through an accordion step by step, and redo back", async ({ page }) => {
  const accordion = (title: string, content: string) =>
    `<accordion-block>${panel(title, content)}</accordion-block>`;
  const text = await openField(
    page,
    accordion("Title", `<p>One</p>${widget("StaticContent", "<p>Two</p>")}`),
  );
  // The value after each step, beginning with the untouched one. The walk back and forth below is
  // compared with this list, so each change has to be noted before the next.
  const steps = [await textOf(page)];
  const note = async () => steps.push(await textOf(page));
  const write = async (word: string, letters: string) => {
    await text.getByText(word).click();
    await page.keyboard.press("End");
    await page.keyboard.type(letters);
    await note();
  };
  await write("Two", "2");
  await write("One", "1");
  await insert(page, widget("StaticContent", ""));
  await expect(text.locator("[data-react-src]")).toHaveCount(2);
  await note();
  await page.keyboard.type("Three");
  await note();
  await write("Title", "!");
  // The caret is in the title here, which cannot keep a heading or an alignment. Back in the
  // paragraph the control works again.
  await expect(page.getByRole("button", { name: "Align center" })).toBeDisabled();
  await expect(page.getByRole("button", { name: "Heading 1" })).toBeDisabled();
  await text.getByText("Three").click();
  await expect(page.getByRole("button", { name: "Heading 1" })).toBeEnabled();
  // As dictated.
  await page.keyboard.insertText("3");
  await note();
  await page.getByRole("button", { name: "Align center" }).click();
  await note();
  // The click puts the caret somewhere in "Three", so the "3" may stand between any of its
  // letters. The pattern leaves the place open but demands the alignment.
  expect(steps.at(-1)).toMatch(/<p style="text-align: center;">T?h?r?e?e?3T?h?r?e?e?<\/p>/);

  const press = async (name: string, expected: string) => {
    await page.getByRole("button", { name }).click();
    // The value is awaited after each press. Pressing faster could skip a wrong state in between.
    await expect.poll(() => textOf(page)).toBe(expected);
    // The block draws itself anew.
    await expect(text.locator("[data-mce-contentblock-loading]")).toHaveCount(0);
  };
  // There are eight states. Undo starts from the last and meets the seven before it in reverse;
  // Redo then meets the seven after the first in their order.
  for (const step of steps.slice(0, -1).toReversed()) await press("Undo", step);
  for (const step of steps.slice(1)) await press("Redo", step);
  await page.keyboard.type("!");
  // The sign may have been typed inside the word, just like the "3", so both are removed before
  // looking for it.
  expect((await textOf(page)).replace(/[!3]/g, "")).toContain("Three</p>");
});

test("undo leaves a block alone that it does not change", async ({ page }) => {
  const text = await openField(
    page,
    `<accordion-block>${panel("Title", "<p>One</p>")}</accordion-block><p>Two</p>`,
  );
  // A handle holds on to this very node, not to a description of it. If undo built the block anew,
  // the old node would no longer be connected, though the page looked the same.
  const block = await text.locator("accordion-block").elementHandle();
  await text.getByText("Two").click();
  await page.keyboard.press("Enter");
  await page.keyboard.press("ControlOrMeta+z");
  // Waits until the second paragraph is gone, so the block is examined after undo has done its
  // work.
  await expect(text.locator("body > p")).toHaveCount(1);
  expect(await block?.evaluate(({ isConnected }) => isConnected)).toBe(true);
});

test("a text in a quoted widget is quoted and back, and the widget stays whole", async ({ page }) => {
  const stored = `<blockquote>${widget("StaticContent", "<p>Quoted</p>")}</blockquote>`;
  const text = await openField(page, stored);
  await text.getByText("Quoted").click();
  const quote = page.getByRole("button", { name: "Blockquote" });
  await quote.click();
  // The new quote must arise inside the widget, though the widget stands in a quote already.
  // Pressing again takes away the inner one and leaves the outer one.
  await expect(text.locator("blockquote [data-react-src] blockquote")).toHaveText("Quoted");
  await quote.click();
  expect(await textOf(page)).toBe(stored);
});

test("a block that is taken out of a quote leaves the sentences beside it whole", async ({ page }) => {
  const block = `<button-block link="https://zavik.example">Book</button-block>`;
  const text = await openField(page, `<blockquote>One <b>two</b> three${block}four</blockquote>`);
  await text.getByText("Book").click();
  await page.getByRole("button", { name: "Blockquote" }).click();
  // The quote is divided around the block. The loose words on each side become one paragraph, so
  // the bold word is not torn from its sentence.
  expect(await flatTextOf(page)).toBe(
    `<blockquote><p>One <b>two</b> three</p></blockquote>${block}<blockquote><p>four</p></blockquote>`,
  );
});

test("Delete takes a picture in a column, and nothing that stands behind the column", async ({ page }) => {
  const picture = `<img src="/img/app-icon-192.png" width="192" height="192">`;
  const stored = `${inColumn(`<p>${picture}</p>`)}<p>Two</p>`;
  const text = await openField(page, stored);
  await text.locator("img").click();
  await page.keyboard.press("ArrowRight");
  await page.keyboard.press("Delete");
  // Behind the picture the column ends. Delete finds nothing to take there and must not pull "Two"
  // across the border.
  expect(await textOf(page)).toBe(stored);
  // Leads back to the picture, which the next Delete then removes.
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("Delete");
  await expect(text.locator("img")).toHaveCount(0);
  await expect(text.getByText("Two")).toBeVisible();
});

test("from between two blocks, Delete takes the next one", async ({ page }) => {
  const block = (name: string) => `<button-block link="https://zavik.example">${name}</button-block>`;
  const text = await openField(page, `<p>Above</p>${block("One")}${block("Two")}`);
  await text.getByText("One").click();
  // The click has selected the first block, and this step leaves it for the place between the two.
  // Delete looks forward from there, so the question concerns "Two".
  await page.keyboard.press("ArrowRight");
  await page.keyboard.press("Delete");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await expect(text.getByText("Two")).toHaveCount(0);
  expect(await flatTextOf(page)).toBe(`<p>Above</p>${block("One")}`);
});

/** "|" is the caret, and "T" what is typed next. */
const places = [
  ["<p>a|b</p>", "<p>a</p><p>+</p><p>Tb</p>"],
  ["<ul><li>a|b</li><li>c</li></ul>", "<ul><li>a<p>+</p>Tb</li><li>c</li></ul>"],
  ["<blockquote>a|b</blockquote>", "<blockquote>a<p>+</p>Tb</blockquote>"],
  [section("|", "<p>c</p>"), "<div><p>+</p><p>T</p></div><div><p>c</p></div></div>"],
  [widget("StaticContent", "|"), "><p>+</p><p>T</p></div>"],
  [`<p><a href="https://zavik.example">a|b</a></p>`, "a</a></p><p>+</p><p>"],
  [`${banner("a|b", "c")}<p>d</p>`, `<div data-description="">c</div></div><p>+</p><p>Td</p>`],
] as const;

test("undo leads to the first state also when somebody writes before all blocks are drawn", async ({
  page,
}) => {
  let draw = () => {};
  const mayDraw = new Promise<void>((resolve) => (draw = resolve));
  // Holds back the code that draws the button until `draw()` is called. It has to be in place
  // before the field is opened, or the code might already be on its way.
  await page.route(/buttonDrawing/, async (route) => {
    await mayDraw;
    await route.continue();
  });
  const old = `<p>Above</p><button-block link="https://zavik.example">Go</button-block>`;
  // The kit's page may ask for the same code, and would be waited for.
  const text = await openField(page, old, "static-page", () => page.goto(`${demo.origins.a}/kit`));
  await text.getByText("Above").click();
  await page.keyboard.press("End");
  // Written while the block is not drawn yet. The drawing that follows must not become a step of
  // its own, nor replace the first state.
  await page.keyboard.type("X");
  draw();
  // The block's Delete button appears with its drawing, so its presence tells that the block is
  // finished.
  const drawn = text.locator("button-block").getByRole("button", { name: "Delete" });
  await expect(drawn).toHaveCount(1);
  await page.getByRole("button", { name: "Undo" }).click();
  await expect(text.getByText("Above", { exact: true })).toBeVisible();
  // One Undo has to lead to the stored text, neither to a state with the block half drawn nor to
  // one that still has the "X".
  expect(await textOf(page)).toBe(old);
  await expect(drawn).toHaveCount(1);
});

test("behind a pasted section with a widget in it, typing goes on", async ({ page }) => {
  const box = `<div data-widget-src="internal://quillmere.content.widgets.StaticContent"><p>Box</p></div>`;
  // Inside this test the name stands for a stored text and hides the helper `section` from above.
  const section = `<div data-widget-src="internal://quillmere.content.widgets.Section" data-widget-conf-design="2"
    data-widget-conf-grid-type="100"><div><p>Column</p>${box}</div></div>`;
  const text = await openField(page, `${section}<p>Below</p>`);
  await text
    .locator(".section-wrapper")
    .first()
    .click({ position: { x: 2, y: 2 } });
  await page.keyboard.press("ControlOrMeta+c");
  await text.getByText("Below").click();
  for (const key of ["End", "ControlOrMeta+v"]) await page.keyboard.press(key);
  // Waits until the copy has arrived. "New" would otherwise be typed before it.
  await expect(text.getByText("Column")).toHaveCount(2);
  await page.keyboard.type("New");
  // The first two words belong to the original section and are skipped. "New" is last, outside the
  // pasted box and column.
  expect((await textOf(page)).match(/>\w+</g)?.slice(2)).toEqual([">Below<", ">Column<", ">Box<", ">New<"]);
});

test("a picture stands where the caret was, and not in a title", async ({ page }) => {
  await openField(page, "");
  for (const [before, after] of places) {
    await page.evaluate(async (html) => {
      const source = "/src/editor/rich-text/component/insertObject.ts";
      const { insertObject } = (await import(
        source
      )) as typeof import("../src/editor/rich-text/component/insertObject");
      const { hugerte } = window as unknown as { hugerte: typeof import("hugerte").default };
      const editor = hugerte.activeEditor;
      if (!editor) throw new Error("There is no text.");
      // The sign is wrapped in an element so that it can be found and selected. Deleting it
      // afterwards leaves the caret in its place, also in columns and titles.
      editor.setContent(html.replace("|", '<span id="caret">|</span>'));
      // A widget loses this attribute once it is drawn. The caret has to wait for that, as drawing
      // replaces the elements.
      while (editor.getBody().querySelector("[data-widget-src]"))
        await new Promise((resolve) => setTimeout(resolve, 20));
      editor.selection.select(editor.dom.get("caret") as Element);
      editor.execCommand("Delete");
      const block = editor.dom.create("p", {}, "+");
      // A paragraph with "+" stands for the picture. In `<p>a|b</p>` it divides the line, and the
      // "T" typed next comes before "b". In a banner's title there is no place for it, so it goes
      // behind the whole widget.
      insertObject(editor, block);
    }, before);
    await page.keyboard.type("T");
    expect(await flatTextOf(page)).toContain(after);
  }
});

test("a selected block or picture stays when somebody thinks better of deleting it, or presses Enter", async ({
  page,
}) => {
  const block = `<button-block link="https://zavik.example">Book</button-block>`;
  const picture = `<img src="/img/app-icon-192.png" width="192" height="192">`;
  const text = await openField(page, `<p>Above</p>${block}<p>Below</p><p>${picture}</p><p>Last</p>`);
  await text.getByText("Book").click();
  await page.keyboard.press("Delete");
  await page.getByRole("dialog").getByRole("button", { name: "Keep it" }).click();
  // Declining leaves the block selected, so the Enter that follows is pressed on the block and not
  // in some line.
  await expect(text.locator("button-block[data-mce-selected]")).toBeVisible();
  await page.keyboard.press("Enter");
  await page.keyboard.type("New");
  await text.locator("img").click();
  await page.keyboard.press("Enter");
  await page.keyboard.type("Caption");
  const html = (await textOf(page)).replaceAll("\n", "");
  // For the block, Enter opens a line before it, where "New" stands. For the picture the line
  // comes behind it and takes "Caption". Neither is replaced.
  expect(html).toBe(`<p>Above</p><p>New</p>${block}<p>Below</p><p>${picture}</p><p>Caption</p><p>Last</p>`);
});

test("the caret beside a block is as high as the block", async ({ page }) => {
  const text = await openField(
    page,
    `<p>Above</p><button-block link="https://zavik.example">Book</button-block>`,
  );
  await text.getByText("Above").click();
  await page.keyboard.press("End");
  await page.keyboard.press("ArrowRight");
  const caret = await text
    .locator(".mce-visual-caret")
    .evaluate((element) => element.getBoundingClientRect().top);
  const block = await text.locator("button-block").evaluate((element) => element.getBoundingClientRect().top);
  // Compares the upper edges of caret and block, with less than two pixels for rounding.
  expect(Math.abs(caret - block)).toBeLessThan(2);
});

test("entries that begin with a bold word become headings or quotes as a whole, and entries again", async ({
  page,
}) => {
  const entry = `<strong>Day 1: <a href="https://zavik.example">a tour</a></strong> and lunch`;
  const list = (...entries: string[]) => `<ul>${entries.map((inner) => `<li>${inner}</li>`).join("")}</ul>`;
  const text = await openField(page, list(entry, entry));
  const html = async () => (await textOf(page)).replaceAll("\n", "");
  for (const [control, name] of [
    ["Heading 2", "h2"],
    ["Blockquote", "blockquote"],
  ] as const) {
    const button = page.getByRole("button", { name: control, exact: true });
    const made = `<${name}>${entry}</${name}>`;
    // The position is near the beginning, on "Day 1". The middle of the bold words might hit the
    // link.
    await text
      .getByText("Day 1")
      .first()
      .click({ position: { x: 15, y: 10 } });
    await button.click();
    // The second entry must stay as it was. In the first, bold words, link and rest end up in one
    // heading or quote instead of being split where the format changes.
    expect(await html()).toBe(list(made, entry));
    await button.click();
    // Now both entries are selected, and each gets a heading or quote of its own. The next press
    // takes both away again.
    await page.keyboard.press("Control+a");
    await button.click();
    expect(await html()).toBe(list(made, made));
    await button.click();
    expect(await html()).toBe(list(entry, entry));
  }
});

test("whoever deletes the line between two blocks can write there again", async ({ page }) => {
  const block = `<infobox-block type="info"><h1>Helmets</h1></infobox-block>`;
  const text = await openField(page, `${block}<p>q</p>${block}`);
  for (const key of ["Backspace", "Delete"]) {
    await text.getByRole("paragraph").click();
    await page.keyboard.press("End");
    // Removes the "q" and leaves an empty line. The key of this round then removes that line
    // itself, backwards or forwards, without touching the blocks.
    await page.keyboard.press("Backspace");
    await page.keyboard.press(key);
    await page.keyboard.type("q");
    // The typed "q" restores the text of the beginning, so the second key is tried from the same
    // state in the same field.
    expect((await textOf(page)).replaceAll("\n", "")).toBe(`${block}<p>q</p>${block}`);
  }
});

const sheet = `<table><tbody><tr><td>A1</td><td>B1</td></tr></tbody></table>`;

/** As from another program. */
const paste = (text: FrameLocator, html: string) =>
  text.locator("body").evaluate((body, html) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData("text/html", html);
    // The event starts at the element with the focus and rises from there. That way a nested
    // editable part gets it first, as with a real paste.
    body.ownerDocument.activeElement?.dispatchEvent(
      new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }),
    );
  }, html);

test("tables that are pasted stand one below the other, and one writes on below them", async ({ page }) => {
  const text = await openField(page, "<p>OneTwo</p>");
  await text.getByText("OneTwo").click();
  await page.keyboard.press("Home");
  // Three steps from the beginning lead behind "One", so the word is divided there.
  for (let letter = 0; letter < 3; letter++) await page.keyboard.press("ArrowRight");
  await paste(text, sheet);
  // Pasted with no click in between. The second table must stand below the first, not inside one
  // of its cells, and the caret goes on before "Two".
  await paste(text, sheet);
  await page.keyboard.type("!");
  expect((await textOf(page)).replaceAll("\n", "")).toBe(`<p>One</p>${sheet}${sheet}<p>!Two</p>`);
});

test("a widget that ends what was copied on a page arrives in an empty text, too", async ({ page }) => {
  const text = await openField(page, "");
  await text.locator("body").click();
  // Builds what a copied page carries: the markup as JSON, encoded as base64, in an attribute of
  // the copied element. `Buffer` exists because this part runs in Node and not in the browser.
  const copied = Buffer.from(JSON.stringify(`<p>Ask</p>${widget("UserProfile", "")}`)).toString("base64");
  await paste(text, `<section data-kept-widget="${copied}">Ask</section>`);
  await page.keyboard.type("New");
  // The kept markup is what arrives, not the visible "Ask" alone. As a widget ends it, a new
  // paragraph is needed for "New".
  expect(await flatTextOf(page)).toMatch(/^<p>Ask<\/p><div [^>]*UserProfile.*<\/div><p>New<\/p>$/);
});

test("a single cell joins the text of the cell where it is pasted", async ({ page }) => {
  const text = await openField(page, sheet);
  await text.getByText("A1").click();
  await page.keyboard.press("End");
  await paste(text, "<table><tbody><tr><td>: 42</td></tr></tbody></table>");
  await page.keyboard.type("!");
  // The pasted table is dissolved, since a single cell carries nothing but its text. The result is
  // "A1: 42!" in the old cell.
  expect(await textOf(page)).toBe(sheet.replace("A1", "A1: 42!"));
});

test("a link and a picture without a host stay so in a changed line, and get one in a copy", async ({
  page,
}) => {
  // Called without a host it gives addresses that begin with a slash; with the origin it gives the
  // same markup with full ones. So one helper describes both what is stored and what is copied.
  const link = (host = "") =>
    `<a href="${host}/content/page/1">here</a><img src="${host}/img/app-icon-192.png" width="20">`;
  const origin = demo.origins.a;
  const text = await openField(page, `<p>Look ${link()}</p>`);
  await text.getByText("Look").click();
  await page.keyboard.press("Home");
  await page.keyboard.type("Do ");
  await paste(text, `<a href="/content/page/2">or</a>`);
  const added = `<a href="${origin}/content/page/2">or</a>`;
  // The pasted link gets the full address, while the one beside it, in the same changed line,
  // stays as it was stored.
  expect(await textOf(page)).toBe(`<p>Do ${added}Look ${link()}</p>`);
  await page.keyboard.press("ControlOrMeta+a");
  const copy = await text.locator("body").evaluate((body) => {
    const clipboardData = new DataTransfer();
    body.dispatchEvent(new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true }));
    return clipboardData.getData("text/html");
  });
  // In another program an address without a host would lead nowhere, so the copy has to name it
  // for links and pictures.
  expect(copy).toContain(link(origin));
});

/** Another text in the open field. */
const show = (page: Page, html: string) =>
  page.evaluate((html) => (window as unknown as KitWindow).field.setValue(html), html);

/** Selects the letters, or puts the caret beside them. */
const select = (text: FrameLocator, letters: string, side?: "start" | "end") =>
  text.locator("body").evaluate(
    (body, { letters, side }) => {
      const walker = body.ownerDocument.createTreeWalker(body, NodeFilter.SHOW_TEXT);
      // The walk begins at the body, which has no value of its own, and ends only at a match. So
      // the letters must stand together in one text node, not divided by a format.
      while (!walker.currentNode.nodeValue?.includes(letters)) walker.nextNode();
      const { currentNode: node } = walker;
      const start = node.nodeValue?.indexOf(letters) ?? 0;
      const [from, to] = [start, start + letters.length];
      body.focus();
      body.ownerDocument
        .getSelection()
        ?.setBaseAndExtent(node, side === "end" ? to : from, node, side === "start" ? from : to);
    },
    { letters, side },
  );

test("a word that is cut with its blank and pasted stays apart from others", async ({ page, context }) => {
  // Cut and paste go through the real clipboard here, as the handling of blanks on the way is what
  // matters.
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  const text = await openField(page, "");
  // Each row names the text, what is cut, and the word and side where it is pasted. Cutting "two "
  // leaves "one three", and before "one" it gives "two one three". Behind "three" at the end of
  // the line the same "two " loses its blank.
  for (const [html, word, target, side, changed] of [
    ["<p>one two three</p>", "two ", "one", "start", "<p>two one three</p>"],
    ["<p>one two three</p>", " two", "three", "end", "<p>one three two</p>"],
    ["<p>one two <b>three</b></p>", "one ", "three", "start", "<p>two one <b>three</b></p>"],
    // The blank has no use there.
    ["<p>one two three</p>", "two ", "three", "end", "<p>one threetwo</p>"],
    ["<p>one two (three)</p>", " two", "three", "start", "<p>one (twothree)</p>"],
    ["<p>one two three.</p>", "two ", "three", "end", "<p>one threetwo.</p>"],
    ["<p>10&nbsp;km to 9</p>", "10\u00a0", "9", "start", "<p>km to 10&nbsp;9</p>"],
  ] as const) {
    await show(page, html);
    await select(text, word);
    await page.keyboard.press("ControlOrMeta+x");
    await expect(text.getByText(word, { exact: true })).toHaveCount(0);
    await select(text, target, side);
    await page.keyboard.press("ControlOrMeta+v");
    await expect.poll(() => textOf(page)).toBe(changed);
  }
});

test("a blank that is pasted behind a format stays, and so do the words and blanks around it", async ({
  page,
}) => {
  const text = await openField(page, "<p>one <b>three</b></p>");
  await select(text, "one", "start");
  // The first letter is one of an icon font.
  await paste(text, "\ue000<i>two</i> ");
  // The blank behind the italic word is what keeps "two" and "one" apart, and the bold word
  // further on must be unchanged.
  expect(await textOf(page)).toBe("<p>\ue000<i>two</i> one <b>three</b></p>");
});

test("a word that is dragged with its blank moves like one that is cut and pasted", async ({ page }) => {
  const html = "<p>two one</p><p>three</p>";
  const text = await openField(page, html);
  await select(text, "two ");
  const places = [text.getByText("two one"), text.getByText("three")];
  const [from, to] = await Promise.all(places.map((place) => place.boundingBox()));
  if (!from || !to) throw new Error("Both can be seen.");
  // The button goes down on the selected letters, since a press elsewhere would start a new
  // selection instead of a drag.
  await page.mouse.move(from.x + 10, from.y + from.height / 2);
  await page.mouse.down();
  await page.mouse.move(from.x + 20, from.y + from.height / 2, { steps: 3 });
  // One pixel into the line is before its first letter, so the word is dropped in front of
  // "three".
  await page.mouse.move(to.x + 1, to.y + to.height / 2, { steps: 3 });
  await page.mouse.up();
  await expect.poll(() => flatTextOf(page)).toBe("<p>one</p><p>two three</p>");
  // Taking the word away and putting it elsewhere are one step for undo.
  await page.keyboard.press("ControlOrMeta+z");
  await expect.poll(() => flatTextOf(page)).toBe(html);
});

test("a click below the table or block at the end of a text writes there, and changes nothing by itself", async ({
  page,
}) => {
  for (const last of [sheet, "<infobox-block><h1>Note</h1></infobox-block>"]) {
    const text = await openField(page, `<p>One</p>${last}`);
    const { x, y, height } = (await text.locator("table, infobox-block").boundingBox())!;
    // The point lies 30 pixels below the last table or block, where the text has no line of its
    // own.
    await page.mouse.click(x + 20, y + height + 30);
    // The click may show a place to write, but the value must not change until something is typed.
    expect(await textOf(page)).toBe(`<p>One</p>${last}`);
    await page.keyboard.type("Two");
    expect(await textOf(page)).toBe(`<p>One</p>${last}\n<p>Two</p>`);
  }
});

/**
 * A section with one column and no design. The contents stand in the inner `<div>`, which is the
 * column, so an argument without a paragraph gives loose text.
 */
const inColumn = (html: string) =>
  `<div data-widget-src="internal://quillmere.content.widgets.Section" data-widget-conf-grid-type="100"><div>${html}</div></div>`;

test("Home and End stay in an empty column", async ({ page }) => {
  const text = await openField(page, `<p>One</p>${inColumn("")}<p>Two</p>`);
  for (const key of ["Home", "End"]) {
    await text.locator(".ui-commons__section__column").click();
    await page.keyboard.press(key);
    // Had the key led out of the column, the sign would stand in "One" or "Two".
    await page.keyboard.type("!");
    expect(await textOf(page)).toBe(`<p>One</p>${inColumn("!")}<p>Two</p>`);
    // Empties the column again, so that End starts from the same state as Home.
    await page.keyboard.press("Backspace");
  }
});

test("an empty line at the end of a column goes by Delete", async ({ page }) => {
  const text = await openField(page, inColumn("One<p>&nbsp;</p>"));
  await text.getByText("One").click({ position: { x: 10, y: 10 } });
  for (const key of ["End", "Delete", "!"]) await page.keyboard.press(key);
  // The empty paragraph is gone, and "One" has not been wrapped into one.
  expect(await textOf(page)).toBe(inColumn("One!"));
});

test("the keys to the ends of a text lead before and behind tables and blocks", async ({ page }) => {
  for (const block of [sheet, inColumn("<p>Three</p>")]) {
    const text = await openField(page, `${block}<p>One</p><p>Two</p>${block}`);
    await text.getByText("One").click();
    // The text begins with a table or section, so there is no line before it. The key has to offer
    // one, which becomes `<p>a</p>` on typing; at the other end the same gives `<p>b</p>`.
    await page.keyboard.press("Control+Home");
    await page.keyboard.type("a");
    await page.keyboard.press("Control+End");
    await page.keyboard.type("b");
    expect((await textOf(page)).replaceAll("\n", "")).toBe(
      `<p>a</p>${block}<p>One</p><p>Two</p>${block}<p>b</p>`,
    );
  }
});

test("behind a table or block that ends the text, one arrow too many costs no words", async ({ page }) => {
  for (const block of [sheet, inColumn("<p>Three</p>")]) {
    const text = await openField(page, `<p>One</p>${block}`);
    await text.getByText("One").click();
    // More presses than there are lines. The surplus ones must not select the table or section,
    // because the "!" would then replace it.
    for (let press = 0; press < 6; press++) await page.keyboard.press("ArrowDown");
    await page.keyboard.type("!");
    expect((await textOf(page)).replaceAll("\n", "")).toBe(`<p>One</p>${block}<p>!</p>`);
  }
});

test("lines of other programs are in sight while they are edited, and in infoboxes", async ({ page }) => {
  // Long enough to go beyond the frame's width if it were not allowed to wrap.
  const words = "Our shops open early. ".repeat(20);
  const text = await openField(page, "");
  for (const style of ["white-space: nowrap", "margin-left: -40px", "text-indent: -40px"]) {
    const line = `<p style="${style};">${words}</p>`;
    for (const html of [line, `<infobox-block>${line}</infobox-block>`]) {
      await show(page, html);
      const place = await text.locator("p", { hasText: "Our shops" }).evaluate((paragraph) => {
        // The range measures the letters. The paragraph's own box could lie within the frame while
        // its text sticks out on one side.
        const range = document.createRange();
        range.selectNodeContents(paragraph);
        const { left, right } = range.getBoundingClientRect();
        return { left, isInside: right <= paragraph.ownerDocument.documentElement.clientWidth };
      });
      expect(place.left).toBeGreaterThanOrEqual(0);
      expect(place.isInside).toBe(true);
    }
  }
});

test("keys lead out of a table in a wrapper as out of any other", async ({ page }) => {
  const wrapped = `<div>${sheet}</div>`;
  const text = await openField(page, "");
  for (const [cell, key, html, changed] of [
    ["A1", "ArrowUp", `<p>One</p>${wrapped}`, `<p>One!</p>${wrapped}`],
    ["B1", "ArrowDown", `${wrapped}<p>One</p>`, `${wrapped}<p>One!</p>`],
    ["B1", "ArrowDown", wrapped, `${wrapped}<p>!</p>`],
    ["A1", "ArrowLeft", wrapped, `<p>!</p>${wrapped}`],
    ["B1", "ArrowRight", `${wrapped}${wrapped}`, `${wrapped}<p>!</p>${wrapped}`],
    ["A1", "Control+Home", `<div>${wrapped}</div><p>One</p>`, `<p>!</p><div>${wrapped}</div><p>One</p>`],
    ["B1", "Control+End", `<p>One</p>${wrapped}`, `<p>One</p>${wrapped}<p>!</p>`],
  ] as const) {
    await show(page, html);
    await text.getByText(cell).first().click();
    // Puts the caret at the edge of the table from which the key is to lead out: the beginning of
    // the first cell or the end of the last.
    await page.keyboard.press(cell === "A1" ? "Home" : "End");
    await page.keyboard.press(key);
    // Reaching the place outside changes nothing. A line that did not exist before is stored only
    // after something has been typed.
    expect(await textOf(page)).toBe(html);
    // The sign may land inside the word, so the check below turns a line such as "O!ne" into
    // "One!". A new line with the sign alone has fewer than four characters and is compared as it
    // is.
    await page.keyboard.type("!");
    // Up and down lead to where the line above or below is nearest.
    expect((await flatTextOf(page)).replace(/<p>[One!]{4}</, "<p>One!<")).toBe(changed);
  }
});

test("whoever selects all copies and cuts all, also the blocks at both ends", async ({ page, context }) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  const block = "<infobox-block><h1>Note</h1></infobox-block>";
  const all = inColumn(`${block}<p>One</p><p>Two</p>${block}`);
  const text = await openField(page, `${all}<p>Three</p>`);
  const column = text.locator(".ui-commons__section__column");
  await column.getByText("One").click();
  // Within a column, the shortcut takes the column's content and not the whole text, so "Three" is
  // not part of it.
  await page.keyboard.press("ControlOrMeta+a");
  await page.keyboard.press("ControlOrMeta+x");
  // The column is empty although both its ends were blocks, where a selection by letters alone
  // would have left them behind.
  await expect(column).toHaveText("");
  await page.keyboard.press("ControlOrMeta+v");
  await expect(column.locator("infobox-block")).toHaveCount(2);
  await column.getByText("One").click();
  await page.keyboard.press("ControlOrMeta+a");
  await page.keyboard.press("ControlOrMeta+c");
  await text.getByText("Three").click();
  await page.keyboard.press("ControlOrMeta+v");
  // Two blocks are in the column and two came with the copy below "Three".
  await expect(text.locator("infobox-block")).toHaveCount(4);
});

test("over all that is selected one writes anew: tables go, and the blocks at both ends stay", async ({
  page,
}) => {
  const block = "<infobox-block><h1>Note</h1></infobox-block>";
  for (const [html, changed] of [
    [`<p>One</p>${sheet}`, "<p>!</p>"],
    [`${sheet}<p>One</p>${block}`, `<p>!</p>${block}`],
    [`${block}${inColumn("<p>One</p>")}`, `${block}${inColumn("<p>One</p>")}<p>!</p>`],
  ] as const) {
    // Shift changes nothing, so in that round the sign is typed right over the selection. With
    // Delete the selection is emptied first. Both ways have to end in the same text.
    for (const key of ["Delete", "Shift"]) {
      const text = await openField(page, html);
      // A text that begins with the block is entered through the block itself, the others through
      // their line. In that third text nothing can be overwritten, so the sign gets a new line at
      // the end.
      await text.getByText(html.startsWith(block) ? "Note" : "One").click();
      await page.keyboard.press("ControlOrMeta+a");
      await page.keyboard.press(key);
      await page.keyboard.type("!");
      expect((await textOf(page)).replaceAll("\n", "")).toBe(changed);
    }
  }
});

test("a text that consists of blocks can be copied, too, and one that ends with widgets without words", async ({
  page,
  context,
}) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  const weather = `<div data-widget-src="internal://quillmere.content.widgets.Weather" data-widget-conf-design="2"></div>`;
  // The first text has no plain line at all, and the second ends with two widgets without words.
  // Pasting over the selection must leave each text there once, with the caret in a new line
  // behind it.
  for (const html of [
    `<infobox-block><h1>Note</h1></infobox-block>${inColumn("<p>One</p>")}`,
    `<p>Note</p>${weather}${weather}`,
  ]) {
    const text = await openField(page, html);
    await text.getByText("Note").click();
    for (const key of ["a", "c", "v"]) await page.keyboard.press(`ControlOrMeta+${key}`);
    await page.keyboard.type("!");
    expect((await textOf(page)).replaceAll("\n", "")).toBe(`${html}<p>!</p>`);
  }
});

test("a line can end before a word for which bold was switched on", async ({ page }) => {
  const text = await openField(page, "<p>One</p>");
  await text.getByText("One").click();
  await page.keyboard.press("End");
  await page.keyboard.type(" two ");
  await page.keyboard.press("ControlOrMeta+b");
  await page.keyboard.type("three ");
  await page.keyboard.press("ControlOrMeta+b");
  await page.keyboard.type("four  ");
  await page.keyboard.press("ControlOrMeta+b");
  await page.keyboard.type("five");
  // The blank before each bold word is a plain one, so the line can end there. Of the two blanks
  // behind "four" the first becomes `&nbsp;`, as two plain ones would be shown as one.
  expect(await textOf(page)).toBe("<p>One two <strong>three </strong>four&nbsp; <strong>five</strong></p>");
});

test("spaces at which no line may end stay so where somebody writes beside them", async ({ page }) => {
  const text = await openField(page, "<p>It costs 10&nbsp;000&nbsp;€ a day</p>");
  await text.getByText("a day").click();
  await page.keyboard.press("End");
  await page.keyboard.type(" or  so");
  await page.keyboard.press("Home");
  await page.keyboard.type("No: ");
  // The sentence "It costs 10 000 " has 16 characters, and so many steps lead from behind "No: "
  // to the place right before "€".
  for (let i = 0; i < "It costs 10 000 ".length; i++) await page.keyboard.press("ArrowRight");
  await page.keyboard.type("$");
  await page.keyboard.press("Backspace");
  await page.keyboard.type("¥/");
  // Divides the line beside the spaces and joins it again, which must not turn them into plain
  // ones either.
  await page.keyboard.press("Enter");
  await page.keyboard.press("Backspace");
  expect(await textOf(page)).toBe("<p>No: It costs 10&nbsp;000&nbsp;¥/€ a day or&nbsp; so</p>");
});

test("an accent that is typed while a block is selected stands behind the block", async ({ page }) => {
  const block = "<infobox-block><h1>Note</h1></infobox-block>";
  const text = await openField(page, inColumn(`<p>One</p>${block}<p>Two</p>`));
  await text.getByText("Note").click();
  const keyboard = await page.context().newCDPSession(page);
  // Begins the composition while the block is still selected. The accent must not replace the
  // block, and has to find a place in the line behind it.
  await keyboard.send("Input.imeSetComposition", { text: "´", selectionStart: 1, selectionEnd: 1 });
  await keyboard.send("Input.insertText", { text: "é" });
  expect((await textOf(page)).replaceAll("\n", "")).toBe(inColumn(`<p>One</p>${block}<p>éTwo</p>`));
});

test("on a tablet, taps make a line between two blocks and press the buttons of a block", async ({
  browser,
}) => {
  // The usual page has no touch, so this test opens one of its own and closes it at the end.
  const page = await browser.newPage({ hasTouch: true });
  const block = "<infobox-block><h1>Note</h1></infobox-block>";
  const text = await openField(page, block + block);
  // The second hint is the one between the two blocks, as the expected text shows. It is gone once
  // "One" stands there.
  await text.getByText("Add text here").nth(1).tap();
  await page.keyboard.type("One");
  expect((await textOf(page)).replaceAll("\n", "")).toBe(`${block}<p>One</p>${block}`);
  // The first tap selects the block, and the second presses its button. The tap on the button must
  // reach it and open the question.
  await text.getByText("Note").first().tap();
  await text.locator("infobox-block").first().getByRole("button", { name: "Delete" }).tap();
  await expect(page.getByRole("dialog")).toBeVisible();
  await page.close();
});
