/**
 * A plain text, which is seen whole while it is written. One that nobody edits stays as it was stored, whatever the
 * control makes of it.
 */
import type { Locale } from "../../core/api/records";
import { autogrow } from "../../ui-kit/dom/autogrow";
import { createElement } from "../../ui-kit/dom/createElement";
import { highlight } from "../../ui-kit/dom/highlight";
import { onceLaidOut } from "../../ui-kit/dom/onceLaidOut";
import { createField } from "./createField";
import { LocalizedField, type LocalizedFieldOptions } from "./LocalizedField";

export interface TextFieldOptions extends LocalizedFieldOptions<string> {
  /** The text may have several lines. */
  isLong?: boolean;
}

export class TextField extends LocalizedField<string, TextFieldOptions> {
  element?: HTMLElement;
  readonly #control: HTMLTextAreaElement;
  #stored: string | null = null;
  #isEdited = false;
  readonly #disposal = new AbortController();
  /** Lines break elsewhere when the window changes. */
  readonly #fit = () => autogrow(this.#control);

  constructor(options: TextFieldOptions) {
    super(options);
    const { isLong, placeholder = "", headline = "", required = false } = options;
    this.#control = createElement("textarea", "editor-field-text");
    this.#control.rows = isLong ? 2 : 1;
    this.#control.placeholder = placeholder;
    this.#control.setAttribute("aria-label", headline);
    this.#control.setAttribute("aria-required", String(required));
    this.#control.addEventListener("beforeinput", (event) => {
      if (!isLong && event.inputType === "insertLineBreak") event.preventDefault();
    });
    this.#control.addEventListener("input", () => {
      this.#isEdited = true;
      this.#fit();
    });
    window.addEventListener("resize", this.#fit, { signal: this.#disposal.signal });
  }

  render(parent: HTMLElement): void {
    this.element = createField(this.options, parent);
    this.element.append(this.#control);
  }

  getValue(): string {
    // An added language that was looked at has an empty text, and misses it where it is required.
    if (!this.#isEdited) return this.#stored ?? "";
    const { value } = this.#control;
    // Line breaks can still be pasted.
    return this.options.isLong ? value : value.replace(/\s*\n\s*/g, " ");
  }

  setValue(text?: string | null): void {
    this.#stored = text ?? null;
    this.#isEdited = false;
    this.#control.value = text ?? "";
    onceLaidOut(this.#control, this.#fit);
  }

  override hasContentChanged(locale: Locale): boolean {
    return (this.contents[locale] ?? "") !== (this.saved[locale] ?? "");
  }

  focus(): void {
    this.#control.focus();
  }

  highlight(): void {
    highlight(this.#control);
  }

  dispose(): void {
    this.#disposal.abort();
    this.element?.remove();
  }
}
