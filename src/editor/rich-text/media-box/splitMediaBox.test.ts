/*
 * Checks that a text is split from its media and joined again without loss, both with the box as
 * stored and with one written anew, and that line breaks among the media become blanks.
 */
import { expect, test } from "vitest";
import { splitMediaBox, writeMediaBox } from "./splitMediaBox";

const picture = `<img src="https://zavik.example/a.png" title="A">`;

test.each([
  [`<p>Hi</p>\n<div class="media-box">${picture}</div>`, "<p>Hi</p>", 1],
  [
    `<p>Hi</p>\n<div class="media-box"><div class="picture-gallery"><figure></figure></div>${picture}</div>`,
    "<p>Hi</p>",
    2,
  ],
  ["<p>media-box</p>", "<p>media-box</p>", 0],
])("%j is taken apart and put together again", (html, text, count) => {
  const parts = splitMediaBox(html);
  expect([parts.text, parts.media.length]).toEqual([text, count]);
  expect(parts.text + parts.box).toBe(html);
  // Holds since these examples already have the written form; without media, nothing is added.
  expect(parts.text + writeMediaBox(parts.media)).toBe(html);
});

test("the media stand on one line, which ends with them", () => {
  // Single quotes are recognised too, but double ones are written, with a line break in front.
  const { media } = splitMediaBox(`<div class='media-box'><p>\n${picture}\n</p></div>`);
  expect(writeMediaBox(media)).toBe(`\n<div class="media-box"><p> ${picture} </p></div>`);
});
