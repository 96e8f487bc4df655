/** Nothing can be dropped into what the caret cannot enter. */
import type { Editor } from "../component/hugerte";
import { editabilityHolder, isElement } from "../component/nodes";

export function refuseDrops(editor: Editor): void {
  editor.on("drop", (event) => {
    const target = editor.getDoc().elementFromPoint(event.clientX, event.clientY);
    if (!isElement(target)) return;
    const holder = editabilityHolder(editor, target);
    // Elements the component marks as bogus are left out, and without a holder nothing is refused
    // here.
    const isInside = holder?.contentEditable === "false" && !holder.dataset.mceBogus;
    // The selected image dropped where it already stands: refused even in editable text, while
    // other images there let the drop through.
    const isOntoItself = target.nodeName === "IMG" && target === editor.selection.getNode();
    if (isInside || isOntoItself) event.preventDefault();
  });
}
