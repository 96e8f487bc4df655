/** The text in the editor component: as it was stored until somebody changes it, then as the component has it. */
import { debounce } from "../../../core/common/debounce";
import { StoredMarkup } from "../stored/StoredMarkup";
import type { Editor } from "./hugerte";

export class EditedText {
  #stored = new StoredMarkup("");
  #isEdited = false;

  constructor(
    readonly editor: Editor,
    private readonly onChange?: (html: string) => unknown,
  ) {
    // Every edit counts, whether the component keeps an undo level of it or not.
    editor.on("input ExecCommand SetContent Undo Redo drop", () => this.noteChange());
  }

  get isEdited(): boolean {
    return this.#isEdited;
  }

  show(html: string): void {
    const { editor } = this;
    const stored = new StoredMarkup(html);
    editor.setContent(stored.marked);
    stored.setUntouched(editor.getContent());
    // Undo must not lead back to another text.
    editor.undoManager.clear();
    editor.undoManager.add();
    editor.setDirty(false);
    this.#stored = stored;
    this.#isEdited = false;
  }

  getText(): string {
    return this.#isEdited ? this.#stored.restore(this.editor.getContent()) : this.#stored.source;
  }

  remove(element: HTMLElement): void {
    const { editor } = this;
    editor.undoManager.transact(() => {
      editor.selection.select(element);
      editor.selection.collapse(true);
      editor.dom.remove(element);
    });
    editor.nodeChanged();
    editor.focus();
    this.noteChange();
  }

  noteChange(): void {
    this.#isEdited = true;
    if (this.onChange) this.#tell();
  }

  /** Once typing pauses, as reading the whole text takes its time. */
  #tell = debounce(() => {
    if (!this.editor.removed) this.onChange?.(this.getText());
  }, 300);

  dispose(): void {
    this.editor.remove();
  }
}
