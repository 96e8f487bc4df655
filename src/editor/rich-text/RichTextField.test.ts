/*
 * Checks, without rendering the field, when its text counts as filled and which languages it
 * reports as changed.
 */
import { expect, test } from "vitest";
import { RichTextField } from "./RichTextField";

test.each([
  ["<p>&nbsp; &nbsp;</p><ul><li><br></li></ul>", false],
  ["<p>Hi</p>", true],
  ["<p><img src='/a.png'></p>", true],
  [`<p><br></p><div class="media-box"><div class="video"></div></div>`, true],
  ["<company-block></company-block>", true],
])("readers see something of %s: %s", (en_US, isFilled) => {
  // White space and empty list items do not satisfy a required field, while an image, a video or a
  // block without text does.
  const field = new RichTextField({ contents: { en_US }, required: true });
  expect(field.checkRequired(true)).toBe(isFilled);
});

// The text itself stays "<p>Hi</p>"; the new background alone makes English count as changed.
// German is added afterwards and has no text, so it must not appear.
test("a page that becomes a card has changed in the language that was shown", () => {
  const field = new RichTextField({ contents: { en_US: "<p>Hi</p>" }, showPageBackground: false });
  field.switchLanguage("en_US", true);
  field.onShowPageBackgroundChange(true);
  field.addLanguage("de_DE");
  field.switchLanguage("de_DE");
  expect(field.getUpdatedContents()).toEqual({ en_US: "<p>Hi</p>" });
});
