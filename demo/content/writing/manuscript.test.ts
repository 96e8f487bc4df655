/*
 * Checks that a Markdown source is read into its head, languages and comments, and that blocks
 * become the expected HTML. One test passes a whole source to readManuscript, while the others
 * hand blocks straight to writeBlocks with one shared context. That context holds a fixed origin,
 * language and date, so the addresses and dates in the results do not depend on when the tests
 * run.
 */
import { expect, test } from "vitest";
import { type WritingContext, readManuscript, writeBlocks } from "./manuscript";
import { mediaLibrary } from "./mediaLibrary";

/**
 * Three days after 30 December is 2 January, so "{+3}" crosses into the next year while "{year}"
 * stays 2026. "{week}" looks seven days back, to 23 December, which lies in week 52.
 */
const context: WritingContext = {
  media: mediaLibrary("http://media.example"),
  language: "en",
  published: new Date("2026-12-30T08:00:00Z"),
  resolveLink: (target) => `/${target.replace(":", "/")}`,
};

test("reads settings, both languages and a conversation", () => {
  const source = [
    "---",
    "author: lena-hofer",
    "age: 3 09:15",
    "---",
    "",
    "# Title",
    "",
    "First.",
    "",
    "Second.",
    "",
    "# Titel",
    "",
    "Erstens.",
    "",
    "```comments",
    "adam-kubik: Note: good!",
    "  hana-markova: Yes.",
    "```",
  ].join("\n");
  expect(readManuscript(source)).toEqual({
    head: { author: "lena-hofer", age: "3 09:15" },
    texts: {
      en: { title: "Title", blocks: ["First.", "Second."] },
      de: { title: "Titel", blocks: ["Erstens."] },
    },
    comments: [
      {
        author: "adam-kubik",
        text: "Note: good!",
        replies: [{ author: "hana-markova", text: "Yes.", replies: [] }],
      },
    ],
  });
});

test.each([
  ["## Who & why", "<h2>Who &amp; why</h2>"],
  [
    "- **a**\n- [b](page:time), c",
    '<ul><li><strong>a</strong></li><li><a href="/page/time">b</a>, c</li></ul>',
  ],
  ["| | |\n| --- | --- |\n| a | b |", "<table><tbody><tr><td>a</td><td>b</td></tr></tbody></table>"],
  ["> Said.\n>\n> Somebody", "<blockquote><p>Said.</p><p>Somebody</p></blockquote>"],
  [
    "[@Ann](person:ann) (#Go)",
    '<p><mention-block user-id="ann" label="@Ann">@Ann</mention-block> (<hashtag-block label="Go">#Go</hashtag-block>)</p>',
  ],
  ["On {+3}, week {week} of {year}", "<p>On Saturday 2 January, week 52 of 2026</p>"],
])("%j", (block, html) => {
  expect(writeBlocks([block], context)).toBe(html);
});

test("pictures in a row become the gallery that readers can open", () => {
  const html = writeBlocks(['![The "first"](store-1)\n![Second](lunch-2-square)'], context);
  // The HTML is parsed rather than compared as text, so the quotes in the title are checked as a
  // reader's browser would decode them.
  const gallery = new DOMParser().parseFromString(html, "text/html").querySelector(".picture-gallery.one");
  const figures = [...(gallery?.querySelectorAll("figure.gallery-image") ?? [])];
  expect(gallery?.getAttribute("data-type")).toBe("thumbnails");
  expect(figures.map((figure) => [figure.getAttribute("title"), figure.getAttribute("width")])).toEqual([
    ['The "first"', "2400"],
    ["Second", "1600"],
  ]);
});
