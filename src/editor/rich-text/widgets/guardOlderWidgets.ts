/**
 * Widgets of older kinds stand in the text as they are stored, and what is written in them can be edited. No key joins it
 * with a line beside them: that would tear the widget.
 */
import type { Editor } from "../component/hugerte";
import { isCaretAtEdge, isElement, isMark } from "../component/nodes";
import type { RichTextField } from "../RichTextField";

const olderWidget = `[data-widget-src]:not([data-widget-src=""])`;

export function guardOlderWidgets(editor: Editor, field: RichTextField): void {
  const guard = (event: KeyboardEvent) => {
    if (event.key !== "Backspace" && event.key !== "Delete") return;
    const direction = event.key === "Delete" ? "nextSibling" : "previousSibling";
    const neighbour = elementBeyondCaret(editor, direction);
    const around = editor.selection.getNode().closest(olderWidget);
    if (!neighbour || around?.contains(neighbour)) return;
    const widget = neighbour.closest<HTMLElement>(olderWidget);
    if (!around && !widget) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    if (widget && !widget.contains(around)) field.confirmSelectionDeleteDialog(widget);
  };
  editor.on("keydown", guard, true);
}

/** With which the key would join the line; nothing where something else comes first. */
function elementBeyondCaret(
  editor: Editor,
  direction: "nextSibling" | "previousSibling",
): HTMLElement | undefined {
  const { dom, selection } = editor;
  const line = dom.getParent(selection.getRng().startContainer, dom.isBlock);
  if (!line || line === editor.getBody()) return undefined;
  // Cells keep to themselves. Backspace first takes an entry out of its list, and an empty line goes by itself.
  const leavesList = line.nodeName === "LI" && direction === "previousSibling";
  if (line.closest("td, th") || (!line.closest(olderWidget) && (leavesList || dom.isEmpty(line))))
    return undefined;
  if (!isCaretAtEdge(editor, line, direction)) return undefined;
  let at: Node | null = line;
  while (at && at !== editor.getBody()) {
    const next: Node | null = at[direction];
    if (isElement(next) && !isMark(next)) return next;
    at = next ?? at.parentNode;
  }
  return undefined;
}
