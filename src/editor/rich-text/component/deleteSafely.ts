/**
 * Safari's engine ends the whole page when a range is deleted that holds a content block, a mention or any other element
 * that hears of leaving the document. To take the same nodes out does no harm.
 */
import { type Editor, hugerte } from "./hugerte";

export function deleteSafely(editor: Editor): void {
  if (!hugerte.Env.browser.isSafari()) return;
  editor.on("PreInit", () => {
    const { prototype } = (editor.getWin() as Window & typeof globalThis).Range;
    prototype.deleteContents = function deleteContents() {
      this.extractContents();
    };
  });
}
