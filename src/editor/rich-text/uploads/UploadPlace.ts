/** Keeps the place in the text where files will stand once they have been uploaded. Never stored, nor undone. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { Spinner } from "../../../ui-kit/spinner/Spinner";
import type { Editor } from "../component/hugerte";
import { insertHTML } from "../component/insertHTML";
import { blockAtCaret } from "../component/nodes";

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
    this.gallery = editor.selection.getNode().closest<HTMLElement>(".picture-gallery");
    // Undo leads back to the text as it was before.
    editor.undoManager.add();
    this.#element = editor.dom.create("div", {
      class: "placeholder mceNonEditable",
      contenteditable: "false",
      "data-mce-bogus": "all",
    });
    editor.undoManager.ignore(() => insertAtCaret(editor, this.#element, this.gallery));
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
        continueBehind(editor, added.at(-1));
      } else added.forEach((element) => insertHTML(editor, element));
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

function insertAtCaret(editor: Editor, element: HTMLElement, gallery: HTMLElement | null): void {
  const block = gallery ?? blockAtCaret(editor);
  const node = editor.selection.getNode();
  const line = node.closest("p, h1, h2, h3");
  const list = node.closest("ul, ol, table");
  if (block ?? list) (block ?? list)?.after(element);
  else if (!line) editor.getBody().append(element);
  else if (editor.dom.isEmpty(line)) line.before(element);
  else {
    const mark = editor.dom.create("span", {}, "\u200b");
    editor.selection.collapse();
    editor.selection.getRng().insertNode(mark);
    editor.dom.split(line, mark, element);
  }
}

/** So that the writer can go on. */
function continueBehind(editor: Editor, element?: HTMLElement): void {
  if (!element) return;
  const next = element.nextElementSibling;
  const line = next?.matches("p, h1, h2, h3") ? next : editor.dom.create("p", {}, "<br>");
  if (line !== next) element.after(line);
  editor.selection.setCursorLocation(line, 0);
}
