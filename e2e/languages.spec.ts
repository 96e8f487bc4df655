/** The app in a language whose letters are not English ones. */
import type { Page, Response } from "@playwright/test";
import { readMessages } from "../scripts/messages-plugin";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

/** Products and what every language borrows. */
const borrowed = /^(?:push|studio|microsoft)$/;

/** Latin words as they can be compared: without markup, names of fields, signs and accents. */
const wordsOf = (text: string) =>
  text
    .replace(/<[^>]*>|"\w+":|\\./g, " ")
    .toLowerCase()
    .replace(/[^a-z]+/g, " ")
    .trim();

/** New texts stand there in English until somebody translates them. A text may come in pieces, with names in it. */
function untranslated(locale: string): RegExp[] {
  const translated = readMessages(locale);
  const texts = Object.entries(readMessages("en_US")).filter(([key]) => !(key in translated));
  // "Hello {0}, <b>see more</b>" is cut at its markup into "Hello {0}, ", "see more" and an empty
  // piece, which is dropped. The first becomes ^hello.*$, the second ^see more$. Pieces without
  // Latin words have to go: a mere "{0}" would turn into a pattern that fits everything. What
  // wordsOf leaves is letters and spaces, so nothing needs escaping.
  return texts
    .flatMap(([, text]) => text.split(/<[^>]*>/))
    .filter(wordsOf)
    .map(
      (piece) =>
        new RegExp(
          `^${piece
            .split(/\{\d\}/)
            .map(wordsOf)
            .join(".*")}$`,
        ),
    );
}

/** Collects what the server sends: content and names may be in any language. */
function collectContent(page: Page): () => Promise<string> {
  // Holds promises, so the listener need not wait for a body. It has to be registered before the
  // page is opened, or the first answers are missed.
  const answers: Promise<string>[] = [];
  page.on("response", (response: Response) => {
    // Some bodies cannot be read, such as those of redirects. They count as empty, since one
    // rejected promise would spoil the whole collection.
    if (/\/api\/|\/auth\/|\/app\.json/.test(response.url())) answers.push(response.text().catch(() => ""));
  });
  return async () => wordsOf((await Promise.all(answers)).join(" "));
}

/** All that the page shows or tells screen readers, in pieces without letters of other scripts. */
async function latinTexts(page: Page): Promise<string[]> {
  const texts = await page.evaluate(() => {
    const attributes = ["aria-label", "aria-roledescription", "title", "alt", "placeholder"];
    // Leaves out elements whose text is code or not drawn. Of each element only its own text nodes
    // are taken further down, as its whole text would appear again for every ancestor, glued
    // together with that of its neighbours.
    const shown = [...document.querySelectorAll("body, body *:not(script, style, template)")];
    return shown
      .filter((element) => element.checkVisibility({ visibilityProperty: true }))
      .flatMap((element) => [
        ...attributes.map((name) => element.getAttribute(name) ?? ""),
        ...Array.from(element.childNodes, (node) => (node instanceof Text ? node.data : "")),
      ]);
  });
  // Cut at Greek letters first, so Latin words from two ends of a sentence stay separate pieces.
  // wordsOf alone would drop the Greek between them and join them into a phrase nobody wrote.
  const pieces = texts.flatMap((text) => text.split(/[\p{Script=Greek}]+/u)).map(wordsOf);
  // Needs three letters in a row, so short units and abbreviations do not count. A borrowed word
  // is let through only if it is the whole piece.
  return [...new Set(pieces)].filter((piece) => /[a-z]{3}/.test(piece) && !borrowed.test(piece));
}

test.describe("in Greek", () => {
  test.use({ locale: "el-GR", viewport: { width: 1440, height: 900 } });

  let findEnglish: () => Promise<string[]>;
  test.beforeEach(({ page }) => {
    // Runs before a test opens its first address, so the answers to the very first requests are
    // collected too.
    const content = collectContent(page);
    const expected = untranslated("el_GR");
    findEnglish = async () => {
      // The page is read before the answers are awaited. An answer whose text is already shown is
      // thus in the collection by the time the two are compared.
      const shown = await latinTexts(page);
      const known = await content();
      return shown.filter(
        (piece) => !known.includes(piece) && !expected.some((pattern) => pattern.test(piece)),
      );
    };
  });

  test("nobody is asked in English to sign in", async ({ page }) => {
    await page.goto("/");
    await page.getByRole("textbox").first().waitFor();
    await expect(page.locator("html")).toHaveAttribute("lang", "el-GR");
    // Polled, as the page may still be filling up. Each round reads the page again and takes in
    // the answers that have come since.
    await expect.poll(findEnglish).toEqual([]);
  });

  for (const [room, part] of [
    ["/", "article"],
    ["/content/news/post/{rootID}", ".comment"],
    ["/search/brno", ".search-result-item"],
    ["/settings/notifications", ".switch"],
    ["/settings/account", ".switch"],
    ["/profile/{authorID}", ".information"],
  ] as const) {
    test(`${room} does not speak English`, async ({ page, platform }) => {
      await platform.signIn(page, "employee");
      const [comment] = await platform.state("comments");
      // Fills the place in the address from a stored comment: {rootID} becomes the post it stands
      // under, {authorID} the person who wrote it. Addresses without braces stay as they are.
      await page.goto(room.replace(/\{(\w+)\}/, (_place, id) => String(comment?.[id as "rootID"])));
      await page.locator(part).first().waitFor();
      // Opens the notifications as well, so that their texts are searched together with those of
      // the room.
      await page.locator(".notification-bell").click();
      await page.getByRole("row").first().waitFor();
      await expect.poll(findEnglish).toEqual([]);
    });
  }

  test("the editor and the forms of widgets do not speak English", async ({ page, platform }) => {
    const { aboutPage = "" } = platform.ids;
    const { installationID = "" } = (await platform.state("menu")).find(({ id }) => id === aboutPage) ?? {};
    await platform.change("installations", installationID, {
      contents: { de_DE: null, en_US: { title: "Before", content: "<p>Text</p>" } },
    });
    await platform.signIn(page, "editor");
    await page.goto(`/content/page/${aboutPage}`);
    await page.getByRole("button", { name: "Επεξεργασία" }).click();
    // The editor's text lies in a frame, which the search through the document does not enter.
    // This only waits until the editor is ready.
    await page.frameLocator(".editor-form iframe").getByText("Text").waitFor();
    await expect.poll(findEnglish).toEqual([]);
    await page.getByRole("button", { name: "Προσθήκη widget" }).last().click();
    // The dialog opened last lies on top, hence the last one each time. The names are the Greek
    // ones, so the test has to follow when those translations change.
    await page.getByRole("dialog").last().getByRole("button", { name: "Βιτρίνα νέων" }).click();
    await page.getByRole("dialog").last().getByRole("textbox").first().waitFor();
    await expect.poll(findEnglish).toEqual([]);
  });

  test("posts and pages name the language that they are in", async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    const [post] = await platform.state("posts");
    for (const address of [`/content/news/post/${post?.id}`, `/content/page/${platform.ids.aboutPage}`]) {
      await page.goto(address);
      // The app is in Greek here while the content is English. The section has to say so itself,
      // or screen readers would read it by the rules of the language around it.
      await expect(page.locator("section.rich-text").first()).toHaveAttribute("lang", "en-US");
    }
  });
});

test.describe("in Urdu", () => {
  test.use({ ...iPhone, locale: "ur-PK" });

  test("sentences run from right to left, also those that begin with a name", async ({ page }) => {
    await page.goto("/access");
    const heading = page.getByRole("heading", { name: /Tarvolina/ });
    const [name, words] = await heading.evaluate((element) => {
      const text = element.firstChild as Text;
      const end = text.data.indexOf("Tarvolina") + "Tarvolina".length;
      // Gives the left edge of some letters of the heading, which no element of their own
      // surrounds. A range can measure them without changing the page.
      const leftOf = (from: number, to: number) => {
        const range = document.createRange();
        range.setStart(text, from);
        range.setEnd(text, to);
        return range.getBoundingClientRect().left;
      };
      // Measures the last letter of the name, and then all that follows the character after it.
      return [leftOf(end - 1, end), leftOf(end + 1, text.length)];
    });
    // From right to left the name comes first and stands further right: its last letter may begin
    // at 250 and the rest at 40. From left to right it might be 90 and 100, and the check would
    // fail.
    expect(name).toBeGreaterThan(words ?? 0);
  });
});
