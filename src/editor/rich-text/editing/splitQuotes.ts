/** Lets the quote control end a quote inside a quote, quote in a widget that is quoted, and take out what is closed. */
import type { Editor } from "../component/hugerte";
import { editedPart, isClosed, isSilent } from "../component/nodes";
import { wrapLines } from "./looseText";

export function splitQuotes(editor: Editor): void {
  editor.on("BeforeExecCommand", (event) => {
    if (event.command !== "mceBlockQuote") return;
    const node = editor.selection.getNode();
    const quote = node.closest("blockquote");
    if (!quote || event.isDefaultPrevented()) return;
    const isAroundWidget = !editedPart(editor).contains(quote);
    const isNested = quote.parentElement?.closest("blockquote");
    const isObject = isClosed(node) && node.parentElement === quote;
    if (!isAroundWidget && !isNested && !isObject) return;
    event.preventDefault();
    editor.undoManager.transact(() => {
      // The component would end the quote there, and tear the widget.
      if (isAroundWidget) editor.formatter.apply("blockquote");
      else if (isObject) splitAround(editor, quote, node);
      else editor.dom.remove(quote, true);
    });
  });

  // The caret needs a line of its own in there.
  editor.on("NodeChange", ({ element }) => {
    if (element.nodeName !== "BLOCKQUOTE" || element.textContent || element.firstElementChild) return;
    editor.undoManager.ignore(() => {
      const line = editor.dom.create("p", {}, '<br data-mce-bogus="1">');
      element.replaceChildren(line);
      editor.selection.setCursorLocation(line, 0);
    });
  });
}

function splitAround(editor: Editor, quote: HTMLElement, object: HTMLElement): void {
  const children = [...quote.childNodes];
  const position = children.indexOf(object);
  const before = quoteOf(editor, children.slice(0, position));
  const after = quoteOf(editor, children.slice(position + 1));
  quote.replaceWith(...before, object, ...after);
}

function quoteOf(editor: Editor, nodes: ChildNode[]): HTMLElement[] {
  if (nodes.every(isSilent)) return [];
  const quote = editor.dom.create("blockquote");
  quote.append(...nodes);
  wrapLines(editor, quote);
  return [quote];
}
