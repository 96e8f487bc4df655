/** What the caret cannot enter is dragged in its stored form, and nothing can be dropped into it. */
import type { Editor } from "../component/hugerte";
import { editabilityHolder, isElement } from "../component/nodes";

export function dragBlocks(editor: Editor): void {
  editor.on("dragstart", ({ target, dataTransfer }) => {
    // It would come back as it is drawn, and without life.
    if (isElement(target as Node) && (target as HTMLElement).contentEditable === "false")
      dataTransfer?.setData("text/html", editor.selection.getContent());
  });
  editor.on("drop", (event) => {
    const target = editor.getDoc().elementFromPoint(event.clientX, event.clientY);
    if (!isElement(target)) return;
    const holder = editabilityHolder(editor, target);
    const isInside = holder?.contentEditable === "false" && !holder.dataset.mceBogus;
    const isOntoItself = target.nodeName === "IMG" && target === editor.selection.getNode();
    if (isInside || isOntoItself) event.preventDefault();
  });
}
