/**
 * Finds the parts of the edited text that the caret cannot enter. Its elements belong to the component's frame, so
 * they are no instances of this window's classes.
 */
import type { Editor } from "./hugerte";

export const isElement = (node: Node | null | undefined): node is HTMLElement => node?.nodeType === 1;

/** The nearest element that says whether its content can be edited; nothing where the whole text decides. */
export function editabilityHolder(editor: Editor, node: Node): HTMLElement | undefined {
  const element = isElement(node) ? node : node.parentElement;
  const holder = element?.closest<HTMLElement>("[contenteditable]");
  return holder && holder !== editor.getBody() ? holder : undefined;
}

/** The text in which the caret stands: that of a widget's part, or the whole one. */
export function editedPart(editor: Editor): HTMLElement {
  const node = editor.selection.getRng().startContainer;
  const element = isElement(node) ? node : node.parentElement;
  return element?.closest<HTMLElement>('[contenteditable="true"]') ?? editor.getBody();
}

/** Whether the caret stands in a part of a widget that has no line yet. */
export function isInEmptyPart(editor: Editor): boolean {
  const node = editor.selection.getNode();
  const isPart = node.contentEditable === "true" && editabilityHolder(editor, node) === node;
  return isPart && (!node.firstChild || node.firstChild.nodeName === "BR");
}

/** What stands at the very beginning or end of the node. */
export function innermost(node: Node, side: "firstChild" | "lastChild"): Node {
  const child = node[side];
  return child ? innermost(child, side) : node;
}

/** Leaves no empty texts beside the element: the component's End key would jump over the next widget. */
export function replacePiece(text: Text, start: number, end: number, element: HTMLElement): void {
  const rest = text.splitText(end);
  text.splitText(start).replaceWith(element);
  for (const part of [text, rest]) if (!part.data) part.remove();
}
