/**
 * Words are often copied with the blank beside them. Between two others it stays when they are pasted: the component
 * would drop it, or make it one at which no line can end.
 */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { Editor } from "../component/hugerte";
import { lineEnds } from "./nameFormats";

/** In place of a blank until the component has looked at what is pasted. No text holds this character. */
const stand = "\ufdd0";

/** Alone, it becomes the link of the selected words, or a picture. */
const address = /^https?:\S+$/i;

export function markBlanks(editor: Editor, html: string, isPlainText: boolean): string {
  if (address.test(html.trim()) || parseInert(html).querySelector(lineEnds)) return html;
  // Those of plain text come as no-break ones.
  const blank = isPlainText ? "(?: |&nbsp;)" : " ";
  const [before, behind] = textAround(editor);
  return html
    .replace(new RegExp(`^${blank}(?=\\S)`), (found) => blankBeside(before.at(-1), found))
    .replace(new RegExp(`(?<=\\S)${blank}$`), (found) => blankBeside(behind[0], found));
}

/** At the ends of a line, behind an opening bracket and before a comma, it is left to the component. */
function blankBeside(letter = "\n", blank: string): string {
  if (/[ \u00a0]/.test(letter)) return "";
  return /[\s\p{Ps}\p{Pe}.,;:!?…]/u.test(letter) ? blank : stand;
}

/** In the line of the caret, or around the selected words that will go. */
function textAround({ dom, selection }: Editor): [before: string, behind: string] {
  const range = selection.getRng();
  const line = dom.getParent(range.startContainer, dom.isBlock) ?? dom.getRoot();
  const [before, behind] = [range.cloneRange(), range.cloneRange()];
  before.collapse(true);
  before.setStart(line, 0);
  behind.collapse(false);
  behind.setEnd(line, line.childNodes.length);
  return [textOf(before), textOf(behind)];
}

function textOf(range: Range): string {
  const part = range.cloneContents();
  part.querySelectorAll(lineEnds).forEach((line) => line.replaceWith("\n"));
  return part.textContent ?? "";
}

export function keepBlanks(editor: Editor): void {
  // The last one in a line is a no-break one only because somebody has typed it there.
  editor.on("GetContent", (event) => {
    if (event.selection && event.content.endsWith("&nbsp;") && !/^\S/.test(textAround(editor)[1]))
      event.content = event.content.replace(/(?<=\S)&nbsp;$/, " ");
  });
  let isLast = false;
  editor.on("BeforeSetContent", (event) => {
    if (!event.paste) return;
    isLast = event.content.endsWith(stand);
    event.content = event.content.replaceAll(stand, " ");
  });
  // Beside it, the component makes the last blank before a format a no-break one afterwards.
  let pasted: string | null = null;
  const remember = ({ inputType }: InputEvent) => {
    pasted =
      isLast && inputType === "insertFromPaste" ? editor.selection.getRng().startContainer.nodeValue : null;
    isLast = false;
  };
  editor.on("input", remember, true);
  editor.on("init", () => {
    editor.on("input", () => {
      const { startContainer, startOffset } = editor.selection.getRng();
      if (pasted === null || startContainer.nodeValue === pasted) return;
      startContainer.nodeValue = pasted;
      editor.selection.setCursorLocation(startContainer, startOffset);
    });
  });
}
