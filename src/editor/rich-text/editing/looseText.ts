/**
 * Text may stand in a part of a widget, or in a quote, without a paragraph of its own. It gets one before it is aligned
 * or indented, or gets other lines beside it: the looks of the part belong to the widget, and are not stored.
 */
import type { Editor } from "../component/hugerte";
import { insertParagraphBefore } from "../component/insertObject";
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
    const holders = editor.selection.getSelectedBlocks();
    const begunWithFormat = holders.filter((holder) => isBegunWithFormat(editor, holder));
    if (/^h\d$/.test(String(value))) begunWithFormat.forEach((entry) => wrapLooseText(editor, entry));
    else if (command === "mceBlockQuote" && begunWithFormat.length > 0 && holders.every(isEntry)) {
      event.preventDefault();
      editor.undoManager.transact(() =>
        holders.forEach((entry) => wrapLooseText(editor, entry, "blockquote")),
      );
      editor.nodeChanged();
    }
    if (!/^(?:Justify\w+|Indent|Outdent)$/i.test(command)) return;
    const { selection, dom } = editor;
    const holder = dom.getParent(selection.getNode(), dom.isBlock) ?? editor.getBody();
    const isPart = holder === editedPart(editor) && holder !== editor.getBody();
    if (isPart || holder.nodeName === "BLOCKQUOTE") wrapLooseText(editor, holder);
  });
}

const isEntry = (holder: Element) => holder.matches("li, td, th");

/** The component would make headings or quotes of single words in there, or none. */
function isBegunWithFormat({ dom }: Editor, holder: Element): boolean {
  const { firstChild } = holder;
  return isEntry(holder) && isElement(firstChild) && firstChild.nodeName !== "BR" && !dom.isBlock(firstChild);
}

export function wrapLooseText(editor: Editor, holder: Element, name?: string): void {
  const { selection, dom } = editor;
  const { startContainer, startOffset, endContainer, endOffset } = selection.getRng();
  const [firstLine] = wrapLines(editor, holder, name);
  if (startContainer === holder) {
    if (firstLine) selection.setCursorLocation(firstLine, 0);
    return;
  }
  const range = dom.createRng();
  range.setStart(startContainer, startOffset);
  range.setEnd(endContainer, endOffset);
  selection.setRng(range);
}

/** What stands side by side is one line. */
export function wrapLines({ dom }: Editor, holder: Element, name = "p"): HTMLElement[] {
  if (!holder.hasChildNodes()) holder.append(dom.create("br"));
  const lines: HTMLElement[] = [];
  let line: HTMLElement | undefined;
  for (const node of Array.from(holder.childNodes)) {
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
