/** A block that draws itself anew writes the parts anew in which somebody may be writing. The caret stays in its place. */
export function keepCaret(block: Element, draw: () => void): void {
  const selection = block.ownerDocument.getSelection();
  const anchor = pathTo(block, selection?.anchorNode, selection?.anchorOffset);
  const focus = pathTo(block, selection?.focusNode, selection?.focusOffset);
  draw();
  if (anchor && focus) selection?.setBaseAndExtent(...follow(block, anchor), ...follow(block, focus));
}

const partsOf = (block: Element): Node[] => [...block.querySelectorAll('[contenteditable="true"]')];

/** The number of the part, then the way from there. What the drawing has around its parts may change. */
function pathTo(block: Element, node: Node | null = null, offset = 0): number[] | undefined {
  const parts = partsOf(block);
  const path = [offset];
  for (let at = node; at && block.contains(at); at = at.parentNode) {
    const part = parts.indexOf(at);
    if (part >= 0) return [part, ...path];
    path.unshift([...(at.parentNode?.childNodes ?? [])].indexOf(at as ChildNode));
  }
  return undefined;
}

/** As far as the way leads. */
function follow(block: Element, [part = 0, ...path]: number[]): [node: Node, offset: number] {
  let node = partsOf(block)[part] ?? block;
  for (const index of path.slice(0, -1)) node = node.childNodes[index] ?? node;
  const length = node.nodeType === Node.TEXT_NODE ? (node.nodeValue ?? "").length : node.childNodes.length;
  return [node, Math.min(path.at(-1) ?? 0, length)];
}
