/** Keeps the place in the text where files will stand once they have been uploaded. Never stored, nor undone. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { Spinner } from "../../../ui-kit/spinner/Spinner";
import type { Editor } from "../component/hugerte";
import { blockAtCaret } from "../component/selectedBlock";
import { continueBehind, placeAtCaret } from "../component/insertBlock";
import { whenDrawn } from "../component/whenDrawn";

export class UploadPlace {
  /** The gallery in which the caret stands: it takes the pictures itself. */
  readonly gallery: HTMLElement | null;
  readonly #element: HTMLElement;
  readonly #spinner: Spinner;
  readonly #deletion = new AbortController();
  #preview?: string;
  /** The text around it is written anew. */
  #isReturning = false;
  #linesBefore = -1;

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
    this.#insert();
    this.#spinner = new Spinner({ parent: this.#element }, { color: "#000" });
    editor.on("BeforeSetContent", this.#leave);
    editor.on("SetContent", this.#comeBack);
    editor.on("NodeChange input", this.#noticeDeletion);
    void this.#showPreview(file);
  }

  /** Whoever deletes the place does not want the files any more. */
  get deletion(): AbortSignal {
    return this.#deletion.signal;
  }

  /** Puts the elements into their place. Whoever goes on writing meanwhile keeps the caret. */
  close(elements: HTMLElement[]): void {
    const { editor } = this;
    this.#end();
    if (editor.removed || this.deletion.aborted) return;
    const added = elements.filter((element) => element !== this.gallery);
    editor.undoManager.transact(() => {
      if (!this.#isInText) this.#insert();
      const isSelected = editor.selection.getNode() === this.#element;
      this.#element.replaceWith(...added);
      const last = added.at(-1);
      if (isSelected && last) continueBehind(editor, last);
    });
    editor.nodeChanged();
  }

  #insert(): void {
    const { editor } = this;
    editor.undoManager.ignore(() => {
      placeAtCaret(editor, this.#element);
      continueBehind(editor, this.#element);
    });
  }

  #end(): void {
    this.editor.off("BeforeSetContent", this.#leave);
    this.editor.off("SetContent", this.#comeBack);
    this.editor.off("NodeChange input", this.#noticeDeletion);
    this.#isReturning = false;
    this.#spinner.hide();
    if (this.#preview) URL.revokeObjectURL(this.#preview);
  }

  get #isInText(): boolean {
    return this.editor.getBody().contains(this.#element);
  }

  /** Undo levels, and other texts that take the place of the whole one, know nothing of it. */
  #leave = ({ selection }: { selection?: boolean }): void => {
    if (selection || !this.#isInText) return;
    this.#isReturning = true;
    this.#linesBefore = this.#lines.indexOf(this.#element);
  };

  #comeBack = ({ selection }: { selection?: boolean }): void => {
    if (selection || !this.#isReturning) return;
    if (this.#linesBefore < 0) {
      void this.#returnToPart();
      return;
    }
    // Undo counts it among the lines when it moves the caret, which comes next.
    this.editor.getBody().insertBefore(this.#element, this.#lines[this.#linesBefore] ?? null);
    this.#isReturning = false;
  };

  /** Widgets and blocks have to draw their parts first. */
  async #returnToPart(): Promise<void> {
    const { editor } = this;
    await whenDrawn(editor);
    if (!this.#isReturning || editor.removed) return;
    if (!this.#isInText) this.#insert();
    this.#isReturning = false;
  }

  /** Without what the editor shows between them. */
  get #lines(): Element[] {
    const lines = Array.from(this.editor.getBody().children);
    return lines.filter((line) => line === this.#element || !line.matches('[data-mce-bogus="all"]'));
  }

  #noticeDeletion = (): void => {
    if (this.#isInText || this.#isReturning) return;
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
