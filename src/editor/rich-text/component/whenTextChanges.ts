/** For marks that exist only while a text is edited: they are put in place anew whenever its blocks may have changed. */
import type { Editor } from "./hugerte";

/** Widgets have been drawn. */
export const widgetsDrawn = "WidgetsDrawn";

export function whenTextChanges(editor: Editor, update: () => void): void {
  editor.on(`SetContent change BlocksDrawn ${widgetsDrawn}`, () => editor.undoManager.ignore(update));
}
