/** What the caret cannot enter, such as a gallery, may be selected: what is inserted then does not take its place. */
import { contentWrapperClass } from "../../../content/widgets/static-content/StaticContentWidget";
import type { Editor } from "../component/hugerte";
import { continueBehind, insertParagraphBefore } from "../component/insertBlock";
import { blockAtCaret } from "../component/selectedBlock";

export function insertBesideBlocks(editor: Editor): void {
  editor.on("BeforeExecCommand", ({ command, value }) => {
    if (command !== "mceInsertContent") return;
    const html = String(value);
    const selected = blockAtCaret(editor) ?? emptyBoxAtCaret(editor, html);
    if (!selected) return;
    if (!editor.dom.isBlock(selected)) editor.selection.collapse(false);
    else if (html.startsWith("<table")) insertParagraphBefore(editor, selected);
    else continueBehind(editor, selected);
  });
}

/** Widgets that are added one after the other stand in that order, and not in the text box that came before. */
function emptyBoxAtCaret(editor: Editor, html: string): HTMLElement | null | undefined {
  const box = editor.selection.getNode().closest(`.${contentWrapperClass}`);
  const isWidget = /^<(?:div|\w+-)/.test(html);
  return isWidget && box?.textContent?.trim() === ""
    ? box.closest<HTMLElement>("[data-react-src]")
    : undefined;
}
