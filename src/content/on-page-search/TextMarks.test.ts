/*
 * Runs TextMarks over small detached elements to pin down what it finds, what it skips, and that
 * unmarking restores the text without overwriting newer changes.
 */
import { expect, test } from "vitest";
import { TextMarks } from "./TextMarks";

function textWith(...parts: (string | Node)[]): HTMLElement {
  const root = document.createElement("div");
  root.append(...parts);
  return root;
}

// In turn: case is ignored, signs of regular expressions count literally, any run of white space
// matches any other, and markup is plain text.
test.each([
  ["store", "Stores, a STORE", ["Store", "STORE"]],
  ["a.b*", "a.b* and aab", ["a.b*"]],
  ["two  words", "two\n words", ["two\n words"]],
  ["<b>", "<b>bold</b>", ["<b>"]],
])("finds %s", (term, text, words) => {
  const root = textWith(text);
  const marks = new TextMarks(root, term);
  marks.mark();
  expect(marks.matches.map(({ textContent }) => textContent)).toEqual(words);
  expect(root.textContent).toBe(text);
  marks.unmark();
  // A single node again: the added pieces are gone and the first node has its whole text back.
  expect(root.childNodes).toHaveLength(1);
  expect(root.textContent).toBe(text);
});

test("what a widget has written meanwhile stays", () => {
  const text = new Text("12 stores today");
  const root = textWith(text);
  const marks = new TextMarks(root, "stores");
  marks.mark();
  // Marking has left "12 " in this node. As it now holds something else, unmark does not put the
  // old text back.
  text.data = "13 stores today";
  marks.unmark();
  expect(root.textContent).toBe("13 stores today");
});

test("what is out of sight is left out, but not a page that lies below another one", () => {
  const slide = textWith("stores");
  slide.toggleAttribute("inert", true);
  const root = textWith("stores", slide);
  // Inert from outside the root, which does not count; the slide within it does.
  textWith(root).toggleAttribute("inert", true);
  const marks = new TextMarks(root, "stores");
  marks.mark();
  expect(marks.matches).toHaveLength(1);
});
