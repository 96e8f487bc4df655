/** A text whose media are kept in a box beside it. Both are stored as one. */
import type { Locale } from "../../../core/api/records";
import { EditedText } from "../component/EditedText";
import type { Editor } from "../component/hugerte";
import type { MediaBox } from "./MediaBox";
import { splitMediaBox, type TextAndMedia, writeMediaBox } from "./splitMediaBox";

export class TextWithMedia extends EditedText {
  /**
   * What was last shown, in parts and as a whole, so that getText can give back unchanged parts
   * letter by letter.
   */
  #shown: TextAndMedia & { source: string } = { text: "", media: [], box: "", source: "" };

  constructor(
    editor: Editor,
    onChange: ((html: string) => unknown) | undefined,
    private readonly mediaBox: MediaBox,
  ) {
    super(editor, onChange);
  }

  override show(html: string, locale?: Locale): Promise<void> {
    this.#shown = { ...splitMediaBox(html), source: html };
    // The box gets the same array that is kept here, which getText relies on.
    this.mediaBox.show(this.#shown.media);
    return super.show(this.#shown.text, locale);
  }

  override getText(): string {
    const { media, box, source } = this.#shown;
    // Joining the parts could differ from the source, for example where text followed the media.
    if (!this.isEdited) return source;
    const { items } = this.mediaBox;
    // While the array is still the same, the stored markup is used as it was; otherwise it is
    // written anew from the items.
    return super.getText() + (items === media ? box : writeMediaBox(items));
  }

  override dispose(): void {
    this.mediaBox.dispose();
    super.dispose();
  }
}
