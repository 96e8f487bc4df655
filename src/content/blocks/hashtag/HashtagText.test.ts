/*
 * Pins down which texts count as hashtags, how others are cleaned, and what becomes of a hashtag
 * element after typing. The last part works on plain elements with a mocked editor, so that both
 * the resulting HTML and the place of the caret can be checked.
 */
import { expect, test, vi } from "vitest";
import type { ContentEditor } from "../base/contentEditor";
import { ensureHashPrefix, isValidHashtag, revalidateHashtagElement, sanitizeHashtag } from "./HashtagText";

// The first character after "#" must be a letter; digits and "_" may only follow. "#tag\n" fails
// because "$" without the m flag matches at the very end alone.
test.each([
  ["#Über", true],
  ["#日本語", true],
  ["#Ωmega9", true],
  ["#tag_2", true],
  ["#\u{1D400}", true],
  ["#\u0345", true],
  ["#1tag", false],
  ["#_tag", false],
  ["#", false],
  ["##tag", false],
  ["#tag!", false],
  ["#tag\n", false],
  ["tag", false],
])("%s is a hashtag: %s", (text, isValid) => {
  expect(isValidHashtag(text, true)).toBe(isValid);
});

test.each([
  ["#Sommer-2024", "Sommer2024", "#Sommer2024"],
  ["1st_place", "1st_place", "#1st_place"],
  ["!!!", "", ""],
  ["e\u0301 é \u{1D400}", "eé\u{1D400}", "#eé\u{1D400}"],
  // A letter that Unicode 13 does not have, a digit of another script.
  ["a\u0870\u0661", "a", "#a"],
])("%s is cleaned", (text, clean, prefixed) => {
  expect([sanitizeHashtag(text), sanitizeHashtag(text, true)]).toEqual([clean, prefixed]);
});

test.each([
  ["tag", "#tag"],
  ["###tag", "#tag"],
  ["#", "#"],
  ["", ""],
])("%s gets one #", (text, prefixed) => {
  expect(ensureHashPrefix(text)).toBe(prefixed);
});

const tag = (label: string) => `<i label="${label}">#${label}</i>`;

// The third value is the text node and offset of the last caret call. In "a#1b#cd" the match
// starts at index 2 with "1b" before "#cd", so the plain text is "a#1b" and the caret goes to 4.
test.each([
  ["#tags", tag("tags"), undefined],
  ["x#tag", `x${tag("tag")}`, ["x", 1]],
  ["#tag, more", `${tag("tag")}, more`, [", more", 1]],
  ["a #tag, more", `a ${tag("tag")}, more`, [", more", 1]],
  ["##tag", tag("tag"), undefined],
  ["a#1b#cd", `a#1b${tag("cd")}`, ["a#1b", 4]],
  ["#tag\nnext", `${tag("tag")}\nnext`, ["\nnext", 1]],
  ["#1", "#1", ["#1", 2]],
  ["#", "#", ["#", 1]],
  ["tag", "tag", ["tag", 0]],
  ["", "", undefined],
])("typed: %j", (text, html, caret) => {
  const line = document.createElement("p");
  const element = document.createElement("i");
  element.setAttribute("label", "tag");
  element.textContent = text;
  line.append(element);
  const setCursorLocation = vi.fn();
  revalidateHashtagElement(element, { selection: { setCursorLocation } } as unknown as ContentEditor);
  expect(line.innerHTML).toBe(html);
  const [node, offset] = (setCursorLocation.mock.lastCall ?? []) as [Text?, number?];
  expect(node && [node.data, offset]).toEqual(caret);
});

test("the caret stays behind all that has been typed", () => {
  document.body.innerHTML = "<i>#tag, mo</i>";
  const element = document.body.firstChild as HTMLElement;
  // The caret stands at 8 of 8 characters. Four of them belong to "#tag", which leaves offset 4 in
  // ", mo".
  document.getSelection()?.collapse(element.firstChild, 8);
  const setCursorLocation = vi.fn();
  revalidateHashtagElement(element, { selection: { setCursorLocation } } as unknown as ContentEditor);
  expect(setCursorLocation).toHaveBeenLastCalledWith(element.nextSibling, ", mo".length);
});
