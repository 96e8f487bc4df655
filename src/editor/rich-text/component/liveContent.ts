/** Widgets and content blocks are alive in the edited text, and leave it as they are stored. */
import { liveBlocks, storeBlocks } from "../blocks/liveBlocks";
import { LiveWidgets } from "../widgets/LiveWidgets";
import type { Editor } from "./hugerte";
import { keepUndoLevels } from "./keepUndoLevels";
import { undoInPlace } from "./undoInPlace";

export function liveContent(editor: Editor): void {
  liveBlocks(editor);
  const widgets = new LiveWidgets(editor);
  keepUndoLevels(editor);
  undoInPlace(editor);
  editor.on("PreProcess", ({ node }) => {
    const copy = node as HTMLElement;
    copy.querySelectorAll("[data-mce-selected]").forEach((element) => {
      element.removeAttribute("data-mce-selected");
    });
    // A format is chosen for letters that nobody has typed yet.
    copy.querySelectorAll('[data-mce-type="format-caret"]').forEach((caret) => {
      if (!caret.textContent?.replaceAll("\ufeff", "")) caret.remove();
    });
    storeBlocks(editor, copy);
    widgets.store(copy);
  });
}
