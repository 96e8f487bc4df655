/** Keeps the place in the text where files will stand once they have been uploaded. Never stored, nor undone. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { Spinner } from "../../../ui-kit/spinner/Spinner";
import type { Editor } from "../component/hugerte";
import { blockAtCaret } from "../component/selectedBlock";
import { continueBehind, placeAtCaret } from "../component/insertBlock";

export class UploadPlace {
  /** The gallery in which the caret stands: it takes the pictures itself. */
  readonly gallery: HTMLElement | null;
  readonly #element: HTMLElement;
  readonly #spinner: Spinner;
  readonly #deletion = new AbortController();
  #preview?: string;

  constructor(
    readonly editor: Editor,
    file?: FileHandle,
  ) {
    this.gallery = blockAtCaret(editor)?.closest<HTMLElement>(".picture-gallery") ?? null;
    // Undo leads back to the text as it was before.
    editor.undoManager.add();
    this.#element = editor.dom.create("div", {
      class: "placeholder mceNonEditable",
      contenteditable: "false",
      "data-mce-bogus": "all",
    });
    editor.undoManager.ignore(() => placeAtCaret(editor, this.#element));
    this.#spinner = new Spinner({ parent: this.#element }, { color: "#000" });
    editor.on("Undo Redo SetContent", this.#comeBack);
    editor.on("NodeChange input", this.#noticeDeletion);
    void this.#showPreview(file);
  }

  /** Whoever deletes the place does not want the files any more. */
  get deletion(): AbortSignal {
    return this.#deletion.signal;
  }

  /** Puts the elements into their place. */
  close(elements: HTMLElement[]): void {
    const { editor } = this;
    this.#end();
    if (editor.removed || this.deletion.aborted) return;
    const added = elements.filter((element) => element !== this.gallery);
    editor.undoManager.transact(() => {
      this.#element.replaceWith(...added);
      const last = added.at(-1);
      if (last) continueBehind(editor, last);
    });
    editor.nodeChanged();
  }

  #end(): void {
    this.editor.off("Undo Redo SetContent", this.#comeBack);
    this.editor.off("NodeChange input", this.#noticeDeletion);
    this.#spinner.hide();
    if (this.#preview) URL.revokeObjectURL(this.#preview);
  }

  get #isInText(): boolean {
    return this.editor.getBody().contains(this.#element);
  }

  /** Texts that take the place of the whole one know nothing of it. */
  #comeBack = ({ selection }: { selection?: boolean }): void => {
    if (selection || this.#isInText) return;
    this.editor.undoManager.ignore(() => placeAtCaret(this.editor, this.#element));
  };

  #noticeDeletion = (): void => {
    if (this.#isInText) return;
    this.#end();
    this.#deletion.abort();
  };

  async #showPreview(file?: FileHandle): Promise<void> {
    if (!file?.mimeType().startsWith("image")) return;
    this.#preview = (await file.previewUri()) ?? undefined;
    if (!this.#preview) return;
    this.#element.classList.add("with-image");
    this.#element.style.backgroundImage = cssUrl(this.#preview);
  }
}
