/** A comment in the editor's field, where colleagues can be mentioned. */
import type {
  CommentContents,
  CommentEditorForm,
  CommentEditorOptions,
} from "../../content/comments/form/commentEditor";
import { ContentMode } from "../rich-text/ContentMode";
import { RichTextField } from "../rich-text/RichTextField";

/** The only language that a comment has here, whatever it is written in. */
const locale = "en_US";

/**
 * Translates between two shapes around a single field: CommentContents nests the text as { en_US:
 * { content: text } }, while the field takes and returns { en_US: text }.
 */
export class CommentForm implements CommentEditorForm {
  readonly #field: RichTextField;

  constructor(options: CommentEditorOptions) {
    this.#field = new RichTextField({
      slug: "content",
      contentMode: ContentMode.Comment,
      contents: { [locale]: options.contents[locale]?.content },
      minHeight: options.minRichTextHeight,
      autoFocus: options.autoFocusRichText,
      placeholder: options.richTextPlaceholder,
      accessor: options.accessor,
      onFocus: options.onRichTextFocus,
      onUpdate: options.onUpdate,
    });
    this.#field.render(options.parent);
    // Follows render, the same order as in Form. A LocalizedField without a current language
    // stores nothing of what is typed.
    this.#field.switchLanguage(locale, true);
  }

  getField(): RichTextField {
    return this.#field;
  }

  /**
   * A missing or null text becomes an empty string, so the entry for en_US is there even for an
   * empty comment.
   */
  getContents(): CommentContents {
    return { [locale]: { content: this.#field.getContents()[locale] ?? "" } };
  }

  applyChanges(contents: CommentContents): void {
    this.#field.refreshContents({ [locale]: contents[locale]?.content });
  }

  dispose(): void {
    this.#field.dispose();
  }
}
