/**
 * The name of an anchor stands once in a text: it moves with what is cut out, but a copy has none, and a line that is
 * divided keeps it in front.
 */
import { changeHtml } from "../../../ui-kit/html/inertDocument";
import { aroundInsertion } from "../component/aroundInsertion";
import type { Editor } from "../component/hugerte";
import { getAnchors } from "./anchorControls";

export function keepNames(editor: Editor): void {
  editor.on("PastePreProcess", (event) => {
    const range = editor.selection.getRng();
    const staying = getAnchors(editor).filter((anchor) => range.collapsed || !range.intersectsNode(anchor));
    event.content = changeHtml(event.content, (root) => {
      for (const copy of root.querySelectorAll("[id]")) {
        const holder = staying.find(({ id }) => id === copy.id);
        if (!holder) continue;
        // What has been cut out leaves an empty line.
        (editor.dom.isEmpty(holder) ? holder : copy).removeAttribute("id");
      }
    });
  });
  keepNameOfDividedLine(editor);
}

/** What has no place in a line divides it, and the component would leave the name to the second half. */
function keepNameOfDividedLine(editor: Editor): void {
  const mark = "data-mce-divided";
  aroundInsertion(editor, () => {
    const { startContainer } = editor.selection.getRng();
    const anchor = getAnchors(editor).findLast((element) => element.contains(startContainer));
    if (!anchor) return undefined;
    const { id } = anchor;
    anchor.removeAttribute("id");
    anchor.setAttribute(mark, "");
    return () => {
      const parts = editor.getBody().querySelectorAll(`[${mark}]`);
      parts.forEach((part) => part.removeAttribute(mark));
      if (parts[0]) parts[0].id = id;
    };
  });
}
