/**
 * Undo and redo change only what differs, where the component would write the whole text anew: widgets and blocks keep
 * their life, and nothing has to be drawn again.
 */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { Editor } from "./hugerte";
import { isClosed, isElement, isMark, removeMarks } from "./nodes";

interface ContentEvent {
  content: string;
  format?: string;
  set?: boolean;
  no_selection?: boolean;
}

/** So the component brings back a level, unless the caret stood beside an object. */
const isLevel = ({ content, format, set, no_selection }: ContentEvent) =>
  set && format === "raw" && no_selection && content.trim() !== "";

export function undoInPlace(editor: Editor): void {
  editor.on("BeforeSetContent", (event) => {
    if (isLevel(event)) event.preventDefault();
  });
  // Now whoever had to leave the text has done so, and nobody has come back.
  const bringBack = (event: ContentEvent) => {
    if (isLevel(event)) changeText(editor, event.content);
  };
  editor.on("SetContent", bringBack, true);
  editor.on("Undo Redo", () => leaveObject(editor));
}

/** Where the caret stood before an object, the component brings it back into that. */
function leaveObject({ dom, selection }: Editor): void {
  const { collapsed, startContainer: object } = selection.getRng();
  if (collapsed && isClosed(object) && object.parentNode)
    selection.setCursorLocation(object.parentNode, dom.nodeIndex(object));
}

function changeText(editor: Editor, html: string): void {
  const body = editor.getBody();
  // The marks of the component are no part of a level.
  [...body.children].filter(isMark).forEach((element) => element.remove());
  const shown = [...body.childNodes];
  const level = [...parseInert(html.trim()).childNodes];
  const { start, ends } = findChange(shown, level, looksLike);
  // Blocks come to life once they are in their place.
  const place = shown[ends[0]] ?? null;
  shown.slice(start, ends[0]).forEach((node) => node.remove());
  for (const node of level.slice(start, ends[1])) body.insertBefore(node, place);
}

function looksLike(shown: Node, node: Node): boolean {
  const copy = (node.ownerDocument as Document).importNode(shown, true);
  if (isElement(copy)) {
    if (copy.querySelector("[data-mce-caret]")) return false;
    removeMarks(copy);
  }
  return copy.isEqualNode(node);
}

/** Where two rows of nodes begin to differ, and where in each of them the rest is the same again. */
export function findChange(
  first: Node[],
  second: Node[],
  isSame = (one: Node, other: Node) => one.isEqualNode(other),
): { start: number; ends: [number, number] } {
  const same = (index: number, other: number) => {
    const [one, two] = [first[index], second[other]];
    return one !== undefined && two !== undefined && isSame(one, two);
  };
  let start = 0;
  while (same(start, start)) start++;
  const ends: [number, number] = [first.length, second.length];
  while (Math.min(...ends) > start && same(ends[0] - 1, ends[1] - 1)) {
    ends[0]--;
    ends[1]--;
  }
  return { start, ends };
}
