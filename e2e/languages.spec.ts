/** The app in a language whose letters are not English ones. */
import type { Page, Response } from "@playwright/test";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

/** Products and what every language borrows. */
const borrowed = /^(?:push|studio|microsoft|name company com)$/;

/** Latin words as they can be compared: without markup, names of fields, signs and accents. */
const wordsOf = (text: string) =>
  text
    .replace(/<[^>]*>|"\w+":|\\./g, " ")
    .toLowerCase()
    .replace(/[^a-z]+/g, " ")
    .trim();

/** Collects what the server sends: content and names may be in any language. */
function collectContent(page: Page): () => Promise<string> {
  const answers: Promise<string>[] = [];
  page.on("response", (response: Response) => {
    if (/\/api\/|\/auth\/|\/app\.json/.test(response.url())) answers.push(response.text().catch(() => ""));
  });
  return async () => wordsOf((await Promise.all(answers)).join(" "));
}

/** All that the page shows or tells screen readers, in pieces without letters of other scripts. */
async function latinTexts(page: Page): Promise<string[]> {
  const texts = await page.evaluate(() => {
    const attributes = ["aria-label", "aria-roledescription", "title", "alt", "placeholder"];
    const shown = [...document.querySelectorAll("body, body *:not(script, style, template)")];
    return shown
      .filter((element) => element.checkVisibility({ visibilityProperty: true }))
      .flatMap((element) => [
        ...attributes.map((name) => element.getAttribute(name) ?? ""),
        ...Array.from(element.childNodes, (node) => (node instanceof Text ? node.data : "")),
      ]);
  });
  const pieces = texts.flatMap((text) => text.split(/[\p{Script=Greek}]+/u)).map(wordsOf);
  return [...new Set(pieces)].filter((piece) => /[a-z]{3}/.test(piece) && !borrowed.test(piece));
}

test.describe("in Greek", () => {
  test.use({ locale: "el-GR", viewport: { width: 1440, height: 900 } });

  test("no room speaks English", async ({ page, platform }) => {
    test.slow();
    const content = collectContent(page);
    const speaksGreek = async (room: string) => {
      await page.waitForLoadState("networkidle");
      const known = await content();
      const english = (await latinTexts(page)).filter((piece) => !known.includes(piece));
      expect(english, room).toEqual([]);
    };
    await page.goto("/");
    await page.getByRole("textbox").first().waitFor();
    expect(await page.evaluate(() => document.documentElement.lang)).toBe("el-GR");
    await speaksGreek("sign-in");

    await platform.signIn(page, "editor");
    const [comment] = await platform.state("comments");
    for (const [address, part] of [
      ["/", "article"],
      [`/content/news/post/${comment?.rootID}`, ".comment"],
      ["/search/brno", ".search-result-item"],
      ["/settings/notifications", ".switch"],
      ["/settings/account", ".switch"],
      [`/profile/${comment?.authorID}`, ".information"],
    ] as const) {
      await page.goto(address);
      await page.locator(part).first().waitFor();
      await speaksGreek(address);
    }
    await page.locator(".notification-bell").click();
    await page.getByRole("row").first().waitFor();
    await speaksGreek("notifications");

    const { aboutPage = "" } = platform.ids;
    const { installationID = "" } = (await platform.state("menu")).find(({ id }) => id === aboutPage) ?? {};
    await platform.change("installations", installationID, {
      contents: { de_DE: null, en_US: { title: "Before", content: "<p>Text</p>" } },
    });
    await page.goto(`/content/page/${aboutPage}`);
    await page.getByRole("button", { name: "Επεξεργασία" }).click();
    await page.frameLocator(".editor-form iframe").getByText("Text").waitFor();
    await speaksGreek("editor");
    await page.getByRole("button", { name: "Προσθήκη widget" }).last().click();
    await page.getByRole("dialog").last().getByRole("button").nth(8).click();
    await page.getByRole("dialog").last().getByRole("textbox").first().waitFor();
    await speaksGreek("form of a widget");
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
      const leftOf = (from: number, to: number) => {
        const range = document.createRange();
        range.setStart(text, from);
        range.setEnd(text, to);
        return range.getBoundingClientRect().left;
      };
      return [leftOf(end - 1, end), leftOf(end + 1, text.length)];
    });
    expect(name).toBeGreaterThan(words ?? 0);
  });
});
