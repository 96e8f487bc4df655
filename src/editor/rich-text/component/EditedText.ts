/** The text in the editor component: as it was stored until somebody changes it, then as the component has it. */
import { debounce } from "../../../core/common/debounce";
import type { Editor } from "./hugerte";

export class EditedText {
  #stored = "";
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
    this.#stored = html;
    editor.setContent(html);
    // Undo must not lead back to another text.
    editor.undoManager.clear();
    editor.undoManager.add();
    editor.setDirty(false);
    this.#isEdited = false;
  }

  getText(): string {
    return this.#isEdited ? this.editor.getContent() : this.#stored;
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
