/**
 * Text may stand in a part of a widget, or in a quote, without a paragraph of its own. It gets one before it is aligned
 * or indented, or gets other lines beside it: the looks of the part belong to the widget, and are not stored.
 */
import type { Editor } from "../component/hugerte";
import { insertParagraphBefore } from "../component/insertBlock";
import { editedPart, isElement, isSilent } from "../component/nodes";
import { prepareCommand } from "../component/prepareCommand";
import { paragraphCommands } from "./labels";

export function alignLooseText(editor: Editor): void {
  // Beside a widget the caret stands in a line of the component's own, which goes away with all that is put there.
  const makeLine = () => {
    const line = editor.selection.getNode().closest<HTMLElement>("[data-mce-caret]");
    if (line) editor.undoManager.ignore(() => insertParagraphBefore(editor, line));
  };
  editor.on("compositionstart", makeLine);
  prepareCommand(editor, (event) => {
    const { command, value } = event;
    if (!paragraphCommands.test(command)) return;
    makeLine();
    const blocks = editor.selection.getSelectedBlocks();
    const begunWithFormat = blocks.filter((block) => isBegunWithFormat(editor, block));
    if (/^h\d$/.test(String(value))) begunWithFormat.forEach((entry) => wrapLooseText(editor, entry));
    else if (command === "mceBlockQuote" && begunWithFormat.length > 0 && blocks.every(isEntry)) {
      event.preventDefault();
      editor.undoManager.transact(() =>
        blocks.forEach((entry) => wrapLooseText(editor, entry, "blockquote")),
      );
      editor.nodeChanged();
    }
    if (!/^(?:Justify\w+|Indent|Outdent)$/i.test(command)) return;
    const { selection, dom } = editor;
    const block = dom.getParent(selection.getNode(), dom.isBlock) ?? editor.getBody();
    const isPart = block === editedPart(editor) && block !== editor.getBody();
    if (isPart || block.nodeName === "BLOCKQUOTE") wrapLooseText(editor, block);
  });
}

const isEntry = (block: Element) => block.matches("li, td, th");

/** The component would make headings or quotes of single words in there, or none. */
function isBegunWithFormat({ dom }: Editor, block: Element): boolean {
  const { firstChild } = block;
  return isEntry(block) && isElement(firstChild) && firstChild.nodeName !== "BR" && !dom.isBlock(firstChild);
}

export function wrapLooseText(editor: Editor, block: Element, name?: string): void {
  const { selection, dom } = editor;
  const { startContainer, startOffset, endContainer, endOffset } = selection.getRng();
  const [firstLine] = wrapLines(editor, block, name);
  if (startContainer === block) {
    if (firstLine) selection.setCursorLocation(firstLine, 0);
    return;
  }
  const range = dom.createRng();
  range.setStart(startContainer, startOffset);
  range.setEnd(endContainer, endOffset);
  selection.setRng(range);
}

/** What stands side by side is one line. */
export function wrapLines({ dom }: Editor, block: Element, name = "p"): HTMLElement[] {
  if (!block.hasChildNodes()) block.append(dom.create("br"));
  const lines: HTMLElement[] = [];
  let line: HTMLElement | undefined;
  for (const node of Array.from(block.childNodes)) {
    if (isElement(node) && dom.isBlock(node)) line = undefined;
    else if (line) line.append(node);
    else if (!isSilent(node)) {
      line = dom.create(name);
      lines.push(line);
      node.replaceWith(line);
      line.append(node);
    }
  }
  return lines;
}
