/** For marks that exist only while a text is edited: put in place anew whenever lines and objects may have changed. */
import type { Editor } from "./hugerte";

/** Widgets have been drawn. */
export const widgetsDrawn = "WidgetsDrawn";

/** There is another line to write in, which nobody has used yet. */
export const lineOffered = "LineOffered";

export function whenTextChanges(editor: Editor, update: () => void): void {
  editor.on(`SetContent change BlocksDrawn ${widgetsDrawn} ${lineOffered}`, () =>
    editor.undoManager.ignore(update),
  );
}
