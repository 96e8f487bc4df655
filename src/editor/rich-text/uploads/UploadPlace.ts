/** Keeps the place in the text where files will stand once they have been uploaded. Never stored, nor undone. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { Spinner } from "../../../ui-kit/spinner/Spinner";
import type { Editor } from "../component/hugerte";
import { blockAtCaret } from "../component/selectedBlock";
import { continueBehind, insertBlock, placeAtCaret } from "../component/insertBlock";

export class UploadPlace {
  /** The gallery in which the caret stands: it takes the pictures itself. */
  readonly gallery: HTMLElement | null;
  readonly #element: HTMLElement;
  readonly #spinner: Spinner;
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
    void this.#showPreview(file);
  }

  /** Puts the elements into their place; where that is gone, at the caret. */
  close(elements: HTMLElement[]): void {
    const { editor } = this;
    this.#spinner.hide();
    if (this.#preview) URL.revokeObjectURL(this.#preview);
    if (editor.removed) return;
    const added = elements.filter((element) => element !== this.gallery);
    editor.undoManager.transact(() => {
      if (editor.getBody().contains(this.#element)) {
        this.#element.replaceWith(...added);
        const last = added.at(-1);
        if (last) continueBehind(editor, last);
      } else added.forEach((element) => insertBlock(editor, element));
    });
    editor.nodeChanged();
  }

  async #showPreview(file?: FileHandle): Promise<void> {
    if (!file?.mimeType().startsWith("image")) return;
    this.#preview = (await file.previewUri()) ?? undefined;
    if (!this.#preview) return;
    this.#element.classList.add("with-image");
    this.#element.style.backgroundImage = cssUrl(this.#preview);
  }
}
