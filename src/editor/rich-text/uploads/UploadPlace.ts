/** Keeps the place in the text where files will stand once they have been uploaded. Never stored, nor undone. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { i18n } from "../../../core/i18n/i18n";
import { createElement } from "../../../ui-kit/dom/createElement";
import { IconName } from "../../../ui-kit/icons/IconName";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { preloadImg } from "../../../ui-kit/images/preloadImg";
import { Spinner } from "../../../ui-kit/spinner/Spinner";
import type { Editor } from "../component/hugerte";
import { objectAtCaret } from "../component/selectedObject";
import { continueBehind, placeAtCaret } from "../component/insertObject";
import { isMark } from "../component/nodes";
import { whenDrawn } from "../component/whenDrawn";
import "./upload-place.css";

/** For the button that gives up the upload. */
const leastWidth = 96;

export class UploadPlace {
  /** In which the caret stood. */
  readonly #gallery: HTMLElement | undefined;
  readonly #element: HTMLElement;
  readonly #spinner: Spinner;
  readonly #deletion = new AbortController();
  /** The text with the line that was divided for the place. */
  readonly #divided: string;
  readonly #caretBefore;
  /** Behind the place. Whoever has moved it from there goes on writing elsewhere. */
  #caret?: Range;
  #preview?: string;
  /** The text around it is written anew. */
  #isReturning = false;
  /** Where it stood then: how many elements came before it, and before those around it. */
  #path: number[] = [];

  constructor(
    readonly editor: Editor,
    files: FileHandle[],
  ) {
    this.#gallery = objectAtCaret(editor)?.closest<HTMLElement>(".picture-gallery") ?? undefined;
    // Undo leads back to the text as it was before.
    editor.undoManager.add();
    this.#caretBefore = editor.selection.getBookmark(2, true);
    this.#element = editor.dom.create("div", {
      class: "placeholder mceNonEditable",
      contenteditable: "false",
      "data-mce-bogus": "all",
    });
    this.#insert();
    this.#divided = editor.getContent();
    this.#spinner = new Spinner({ parent: this.#element }, { color: "#000" });
    // Phones have no key for it: a selected object opens no keyboard.
    const cancel = createElement("button", "cancel-upload yq-icon", IconName.cancel);
    cancel.ariaLabel = i18n.get("FileUpload.cancel");
    cancel.addEventListener("click", this.#cancel);
    // The component would take the tap, to select the place.
    for (const type of ["touchstart", "touchend", "mousedown"])
      cancel.addEventListener(type, (event) => event.stopPropagation());
    this.#element.append(cancel);
    editor.on("BeforeSetContent", this.#leave);
    editor.on("SetContent", this.#comeBack);
    editor.on("NodeChange input", this.#noticeDeletion);
    void this.#showPreview(files);
  }

  /** It takes the pictures itself. Once the text was written anew, another one stands for it, before this place. */
  get gallery(): HTMLElement | undefined {
    if (!this.#gallery || this.editor.getBody().contains(this.#gallery)) return this.#gallery;
    const before = this.#element.previousElementSibling;
    return before?.matches(".picture-gallery") ? (before as HTMLElement) : undefined;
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
    const { gallery } = this;
    const isCaretHere = this.#isCaretHere;
    const level = editor.undoManager.transact(() => {
      if (!this.#isInText) this.#insert();
      if (editor.selection.getNode() === this.#element) continueBehind(editor, this.#element);
      this.#element.replaceWith(...elements.filter((element) => element !== gallery));
    });
    const levelBefore = level && editor.undoManager.data.at(-2);
    if (levelBefore && isCaretHere) levelBefore.beforeBookmark = this.#caretBefore;
    if (elements.length === 0 && isCaretHere && editor.getContent() === this.#divided) {
      if (level) this.#forgetDivision();
      editor.selection.moveToBookmark(this.#caretBefore);
    }
    editor.nodeChanged();
  }

  #forgetDivision(): void {
    const { undoManager } = this.editor;
    undoManager.undo();
    // Nobody wants to redo it. The controls take note at this event.
    undoManager.data.pop();
    this.editor.dispatch("TypingUndo");
  }

  /** Where the place put it, or on the place itself. */
  get #isCaretHere(): boolean {
    const { selection } = this.editor;
    const { startContainer, startOffset, collapsed } = selection.getRng();
    const isUnmoved =
      collapsed && startContainer === this.#caret?.startContainer && startOffset === this.#caret.startOffset;
    return isUnmoved || selection.getNode() === this.#element;
  }

  #cancel = (): void => {
    this.close([]);
    this.#deletion.abort();
  };

  #insert(): void {
    const { editor } = this;
    editor.undoManager.ignore(() => {
      placeAtCaret(editor, this.#element);
      continueBehind(editor, this.#element);
    });
    this.#caret = editor.selection.getRng().cloneRange();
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
    this.#path = [];
    const body = this.editor.getBody();
    for (let node = this.#element; node !== body && node.parentElement; node = node.parentElement)
      this.#path.unshift(this.#elementsIn(node.parentElement).indexOf(node));
  };

  #comeBack = ({ selection }: { selection?: boolean }): void => {
    if (selection || !this.#isReturning) return;
    // Undo counts it among the lines when it moves the caret, which comes next.
    if (this.#path.length === 1) this.#return();
    // Widgets and blocks have to draw their parts first.
    else void whenDrawn(this.editor).then(() => this.#return());
  };

  #return(): void {
    if (!this.#isReturning || this.editor.removed) return;
    let place: Element | undefined = this.editor.getBody();
    for (const index of this.#path.slice(0, -1)) place = place && this.#elementsIn(place)[index];
    if ((place as HTMLElement | undefined)?.isContentEditable)
      place?.insertBefore(this.#element, this.#elementsIn(place)[this.#path.at(-1) ?? 0] ?? null);
    else this.#insert();
    this.#isReturning = false;
  }

  /** Without what the editor shows between them. */
  #elementsIn(parent: Element): Element[] {
    const elements = Array.from(parent.children);
    return elements.filter((element) => element === this.#element || !isMark(element));
  }

  #noticeDeletion = (): void => {
    if (this.#isInText || this.#isReturning) return;
    this.#end();
    this.#deletion.abort();
  };

  async #showPreview([file, ...others]: FileHandle[]): Promise<void> {
    if (!file?.mimeType().startsWith("image")) return;
    this.#preview = (await file.previewUri()) ?? undefined;
    if (!this.#preview) return;
    this.#element.classList.add("with-image");
    const { style } = this.#element;
    style.backgroundImage = cssUrl(this.#preview);
    if (this.#gallery || others.length > 0) return;
    // It takes the room that the picture will have, so that nothing below moves when it comes.
    preloadImg(this.#preview, ({ naturalWidth: width, naturalHeight: height }) => {
      if (width === 0) return;
      style.maxWidth = `${Math.max(width, leastWidth)}px`;
      style.aspectRatio = `${width} / ${height}`;
    });
  }
}
