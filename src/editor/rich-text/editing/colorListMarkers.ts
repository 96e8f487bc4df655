/** Gives the marker of a list item the colour of the text beside it. */
import type { Editor } from "../component/hugerte";
import { isElement } from "../component/nodes";

/**
 * Compared letter by letter with the command's name; all other commands run untouched.
 */
const commands = ["InsertUnorderedList", "InsertOrderedList", "mceApplyTextcolor", "mceRemoveTextcolor"];

export function colorListMarkers(editor: Editor): void {
  // The inner `execCommand` fires `BeforeExecCommand` again. Without this flag the handler would
  // call itself without end.
  let isRunning = false;
  // The command runs inside, so that one step back undoes both.
  editor.on("BeforeExecCommand", (event) => {
    if (isRunning || event.isDefaultPrevented() || !commands.includes(event.command)) return;
    event.preventDefault();
    isRunning = true;
    try {
      editor.undoManager.transact(() => {
        editor.execCommand(event.command, event.ui, event.value);
        colorMarkers(editor);
      });
    } finally {
      isRunning = false;
    }
  });
}

function colorMarkers({ selection }: Editor): void {
  const bookmark = selection.getBookmark();
  // Takes all entries of each list touched, nested ones too, not just the selected ones. An entry
  // can turn up several times, hence the set.
  const items = [...selection.getSelectedBlocks(), selection.getNode()].flatMap((line) => [
    ...(line.closest("ol, ul")?.querySelectorAll("li") ?? []),
  ]);
  new Set(items).forEach(colorMarker);
  selection.moveToBookmark(bookmark);
}

/**
 * With a red "a" and a plain " b", the entry turns red and both go into a span with the colour
 * `initial`, in which "a" keeps its own red span. Next time that span is the only node, so nothing
 * is wrapped twice. Nested lists stay outside.
 */
function colorMarker(item: HTMLElement): void {
  const color = firstTextColor(item);
  item.style.color = color;
  if (!item.getAttribute("style")) item.removeAttribute("style");
  const text = [...item.childNodes].filter((node) => !isElement(node) || !node.matches("ol, ul"));
  if (!color || text.length < 2) return;
  // The text behind keeps the colour that it had.
  const rest = item.ownerDocument.createElement("span");
  rest.style.color = "initial";
  text[0]?.before(rest);
  rest.append(...text);
}

/**
 * Follows first children down to the first text. Spans around the list do not count, and `initial`
 * means no colour.
 */
function firstTextColor(item: HTMLElement): string {
  let node: Node | null = item.firstChild;
  while (node?.firstChild) node = node.firstChild;
  const span = node?.parentElement?.closest<HTMLElement>("span[style]");
  const color = span && item.contains(span) ? span.style.color : "";
  return color === "initial" ? "" : color;
}
