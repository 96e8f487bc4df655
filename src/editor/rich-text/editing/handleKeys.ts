/** Keys beside and inside elements that the caret cannot enter, such as galleries and widgets. */
import type { Editor } from "../component/hugerte";
import { insertParagraphBefore } from "../component/insertBlock";
import { editabilityHolder, isElement } from "../component/nodes";
import type { RichTextField } from "../RichTextField";

export function handleKeys(editor: Editor, field: RichTextField): void {
  const leaveToButtons = (event: KeyboardEvent) => {
    if (!event.ctrlKey && !event.metaKey && (event.target as Element).closest("button"))
      event.stopImmediatePropagation();
  };
  const preventEnter = (event: KeyboardEvent) => {
    if (event.key === "Enter" && field.options.preventEnter) event.preventDefault();
  };
  // What a widget can do stands in the text, too.
  editor.on("keydown keypress", leaveToButtons, true);
  editor.on("keydown", (event) => {
    preventEnter(event);
    if (event.isDefaultPrevented()) return;
    const node = editor.selection.getNode();
    const holder = editabilityHolder(editor, node);
    const isBackspace = event.key === "Backspace";
    if (isBackspace || event.key === "Delete") {
      if (refusesDeletion(editor, node, holder, isBackspace)) event.preventDefault();
      else if (deletesBlock(editor, field, node, isBackspace)) event.preventDefault();
      else if (deletesEmptyParagraph(editor, node, isBackspace)) event.preventDefault();
    } else if (event.key === "Enter" && holder?.contentEditable === "false") {
      event.preventDefault();
      insertParagraphBefore(editor, holder);
    } else if (event.key === "Enter" && !event.shiftKey && dividesEntry(editor)) event.preventDefault();
    else if (event.shiftKey && selectsBlock(editor, node, holder, event.key)) event.preventDefault();
  });
}

/** Beside a block, browsers would select nothing or all the rest of the text: it is the block alone. */
function selectsBlock(
  editor: Editor,
  node: HTMLElement,
  holder: HTMLElement | undefined,
  key: string,
): boolean {
  const isForward = key === "ArrowRight" || key === "ArrowDown";
  if (!isForward && key !== "ArrowLeft" && key !== "ArrowUp") return false;
  // The selection of a block lies in its hidden copy, and would grow from there into the end of the text.
  if (!node.dataset.mceCaret) return holder?.matches('[data-mce-selected][contenteditable="false"]') ?? false;
  const next = isForward ? "nextElementSibling" : "previousElementSibling";
  let block = node[next];
  while (isElement(block) && block.dataset.mceBogus) block = block[next];
  if (!isElement(block) || block.contentEditable !== "false") return false;
  editor.selection.select(block);
  return true;
}

/** What stands behind a rule or a table in an entry of a list is no beginning, for which the component takes it. */
function dividesEntry(editor: Editor): boolean {
  const { collapsed, startContainer: text, startOffset } = editor.selection.getRng();
  const { parentNode: entry, previousSibling: previous } = text;
  if (!collapsed || startOffset > 0 || entry?.nodeName !== "LI" || !previous || !editor.dom.isBlock(previous))
    return false;
  editor.undoManager.transact(() => {
    const rest = editor.dom.createRng();
    rest.setStartBefore(text);
    rest.setEnd(entry, entry.childNodes.length);
    const next = editor.dom.create("li");
    next.append(rest.extractContents());
    editor.dom.insertAfter(next, entry);
    editor.selection.setCursorLocation(text, 0);
  });
  return true;
}

/** An editable part of a widget stays, however often it is emptied, and the caret does not leave it by deleting. */
function refusesDeletion(
  editor: Editor,
  node: HTMLElement,
  holder: HTMLElement | undefined,
  isBackspace: boolean,
): boolean {
  if (holder?.contentEditable !== "true") return false;
  if (node === holder && (!node.firstChild || node.firstChild.nodeName === "BR")) return true;
  const { collapsed, startOffset, startContainer } = editor.selection.getRng();
  const edge = isBackspace ? 0 : (startContainer.textContent?.length ?? 0);
  if (!collapsed || startOffset !== edge) return false;
  for (let at: Node | null = startContainer; at && at !== holder; at = at.parentNode) {
    if (isBackspace ? at.previousSibling : at.nextSibling) return false;
  }
  return true;
}

/** Asks first. What stands in a line, such as a mention, goes like a letter. */
function deletesBlock(
  editor: Editor,
  field: RichTextField,
  node: HTMLElement,
  isBackspace: boolean,
): boolean {
  const neighbour = isBackspace ? node.previousElementSibling : node.nextElementSibling;
  const target = node.dataset.mceCaret ? neighbour : node;
  if (!isElement(target) || target.contentEditable !== "false" || !editor.dom.isBlock(target)) return false;
  field.confirmSelectionDeleteDialog(target);
  return true;
}

/** Else the component would delete the widget beside the empty paragraph. */
function deletesEmptyParagraph(editor: Editor, node: HTMLElement, isBackspace: boolean): boolean {
  const neighbour = isBackspace ? node.previousElementSibling : node.nextElementSibling;
  if (node.nodeName !== "P" || !neighbour || !editor.dom.isEmpty(node)) return false;
  editor.undoManager.transact(() => {
    node.remove();
    editor.selection.select(neighbour, true);
    editor.selection.collapse(!isBackspace);
  });
  return true;
}
