/** Imported articles have their tables in a `div`, or in several. What stands beside it is beside the table. */
import type { Editor } from "../component/hugerte";
import { isElement, isSilent } from "../component/nodes";

export type Direction = "previousSibling" | "nextSibling";

/** Not the part of a widget or block that is still to be drawn. */
export function isWrapper(node: Node | null): node is HTMLElement {
  if (!isElement(node) || !node.matches("div:not([contenteditable], [data-widget-src])")) return false;
  const { parentElement } = node;
  return (
    parentElement?.matches('[contenteditable="true"], td, th, li, blockquote') || isWrapper(parentElement)
  );
}

function neighbourOf(node: Node, direction: Direction): Node | null {
  const next = node[direction];
  return next && isSilent(next) ? neighbourOf(next, direction) : next;
}

/** The outermost wrapper that has nothing else on this side of the element. */
export function withWrappers(element: HTMLElement, direction: Direction): HTMLElement {
  const { parentElement } = element;
  return isWrapper(parentElement) && !neighbourOf(element, direction)
    ? withWrappers(parentElement, direction)
    : element;
}

/** What somebody meets who comes from beside the node, also in wrappers. */
export function withoutWrappers(node: Node, direction: Direction): Node {
  const edge = isWrapper(node) && node[direction === "nextSibling" ? "firstChild" : "lastChild"];
  const met = edge && isSilent(edge) ? neighbourOf(edge, direction) : edge;
  return met ? withoutWrappers(met, direction) : node;
}

/** Beside a table in a wrapper the caret stands in no line. What is written there gets one. */
export function leaveWrapper({ dom, selection, undoManager }: Editor): void {
  const { collapsed, startContainer, startOffset } = selection.getRng();
  if (!collapsed || !isWrapper(startContainer)) return;
  const [previous, next] = [
    startContainer.childNodes[startOffset - 1],
    startContainer.childNodes[startOffset],
  ];
  const line = dom.create("p", {}, "<br>");
  const isTable = (node?: Node): node is HTMLElement => node?.nodeName === "TABLE";
  if (!isTable(previous) && !isTable(next)) return;
  undoManager.ignore(() => {
    if (isTable(previous)) withWrappers(previous, "nextSibling").after(line);
    else if (isTable(next)) withWrappers(next, "previousSibling").before(line);
    selection.setCursorLocation(line, 0);
  });
}
