/** The text in the editor component: as it was stored until somebody changes it, then as the component has it. */
import { debounce } from "../../../core/common/debounce";
import type { Locale } from "../../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { DomUtil } from "../../../ui-kit/dom/DomUtil";
import { sanitizeStored } from "../../../ui-kit/html/sanitize";
import { drawnBlocks } from "../stored/liveBlocks";
import { StoredMarkup } from "../stored/StoredMarkup";
import type { Editor } from "./hugerte";
import { whenDrawn } from "./whenDrawn";

/** What happens in the frame stays there, but this shortcut is for the form around it. */
function passShortcut(this: Editor, event: KeyboardEvent): void {
  if (event.key !== "Enter" || !(event.ctrlKey || event.metaKey)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  this.getContainer().dispatchEvent(new KeyboardEvent("keydown", event));
}

/** Nothing in it is kept from readers. */
const isClean = (html: string) => DomUtil.isHTMLEqual(sanitizeStored(html, { allowComments: true }), html);

const cleansTexts = () => FlagMgr.has(FeatureFlag.EDITOR_VALUE_SANITIZATION);

export class EditedText {
  /** As it was stored, then each that was written by hand: undo leads back through them. */
  #texts = [new StoredMarkup("")];
  #isEdited = false;
  /** Nobody has been told of the last changes. */
  #hasNews = false;

  constructor(
    readonly editor: Editor,
    private readonly onChange?: (html: string) => unknown,
  ) {
    // Every edit counts, whether the component keeps an undo level of it or not.
    editor.on("input change SetContent drop", () => this.noteChange());
    editor.on("ExecCommand", ({ command }) => command === "mceFocus" || this.noteChange());
    // Once their code is there, blocks write in their own way, too.
    editor.on("BlocksDrawn", () => {
      const html = editor.getContent();
      const stored = this.#storedIn(html);
      if (!this.#isEdited) stored.setUntouched(html);
      stored.noteDrawn(html, drawnBlocks(editor));
    });
    editor.on("keydown", passShortcut, true);
    // Whoever leaves does not wait.
    editor.on("blur", this.#tell);
    window.addEventListener("pagehide", this.#tell);
    editor.on("remove", () => window.removeEventListener("pagehide", this.#tell));
  }

  get isEdited(): boolean {
    return this.#isEdited;
  }

  /** Ends when the text can be seen. */
  async show(html: string, locale?: Locale): Promise<void> {
    // For the spelling, and for who listens.
    this.editor.getDoc().documentElement.lang = (locale ?? document.documentElement.lang).replace("_", "-");
    this.#texts = [this.#bring(new StoredMarkup(html, cleansTexts() ? isClean : undefined))];
    // Undo must not lead back to another text.
    this.editor.undoManager.clear();
    this.editor.undoManager.add();
    this.editor.setDirty(false);
    this.#isEdited = this.#hasNews = false;
    const { classList } = this.editor.getBody();
    classList.add("being-drawn");
    await whenDrawn(this.editor);
    classList.remove("being-drawn");
  }

  /** Markup that was written by hand stays to the letter, too, but for what readers never get. */
  replace(html: string): void {
    const before = this.getText();
    const isAllowed = (part: string) => (!cleansTexts() && before.includes(part)) || isClean(part);
    this.editor.undoManager.transact(() => {
      this.#texts.push(this.#bring(new StoredMarkup(html, isAllowed)));
    });
    this.noteChange();
  }

  #bring(stored: StoredMarkup): StoredMarkup {
    this.editor.setContent(stored.marked);
    stored.setUntouched(this.editor.getContent());
    return stored;
  }

  getText(): string {
    if (!this.#isEdited && this.#texts[0]) return this.#texts[0].source;
    const html = this.editor.getContent();
    return this.#storedIn(html).restore(html);
  }

  #storedIn(html: string): StoredMarkup {
    return (this.#texts.findLast((text) => text.isIn(html)) ?? this.#texts.at(-1)) as StoredMarkup;
  }

  focus(behindText: boolean): void {
    const { editor } = this;
    editor.focus();
    if (!behindText) return;
    editor.selection.select(editor.getBody(), true);
    editor.selection.collapse(false);
    editor.dispatch("CaretBehindText");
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
    this.#isEdited = this.#hasNews = true;
    this.#tellLater();
  }

  /** Forms around the field hear an input, too. */
  #tell = (): void => {
    if (this.editor.removed || !this.#hasNews) return;
    this.#hasNews = false;
    this.onChange?.(this.getText());
    this.editor.getContainer().dispatchEvent(new Event("input", { bubbles: true }));
  };

  /** Once typing pauses, as reading the whole text takes its time. */
  #tellLater = debounce(this.#tell, 300);

  dispose(): void {
    // The component would write the text out once more, from a frame that may have gone from the page.
    this.editor.save = () => "";
    this.editor.remove();
  }
}
