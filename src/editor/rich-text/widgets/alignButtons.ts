/** Buttons are only as wide as their words, and can be aligned like a line of text. */
import { ALLOW_ALIGN_CLASS } from "../../../content/blocks/base/EditorBlockConstants";
import type { Editor } from "../component/hugerte";

export function alignButtons(editor: Editor): void {
  editor.on("PreInit", () => {
    for (const textAlign of ["left", "center", "right"]) {
      const name = `align${textAlign}`;
      const selector = `.${ALLOW_ALIGN_CLASS}, .button-wrapper`;
      const format = { selector, styles: { textAlign }, ceFalseOverride: true };
      editor.formatter.register(name, [format, ...[editor.formatter.get(name) ?? []].flat()]);
    }
  });
}
