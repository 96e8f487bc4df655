/** Parts of widgets that nobody has written in say what belongs there. Browsers leave a line break in them. */
import type { Editor } from "../component/hugerte";
import { widgetsDrawn } from "../component/whenTextChanges";

export function markEmptyParts(editor: Editor): void {
  editor.on(`NodeChange ${widgetsDrawn}`, () => {
    for (const part of editor.getBody().querySelectorAll("[data-placeholder]"))
      part.toggleAttribute("data-empty", editor.dom.isEmpty(part));
  });
}
