/** The picture of a post, in all the sizes in which it is shown. */
import type { Locale, PostImage } from "../../core/api/records";
import { highlight } from "../../ui-kit/dom/highlight";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { ImageUploadApi } from "../../ui-kit/media/image-upload/ImageUploadApi";
import { createField } from "../fields/createField";
import { LocalizedField } from "../fields/LocalizedField";
import { FileUpload } from "./FileUpload";

/**
 * Holds one picture value and redraws its upload control whenever that value is set: an upload, a
 * removal and a call from outside all go through setValue, which stores and then draws. The
 * control is rendered into an element that exists before render is called, so a value may be set
 * before the field is on the page. While an upload runs the field is blocked.
 */
export class ImageField extends LocalizedField<PostImage> {
  element?: HTMLElement;
  #value: PostImage | null = null;
  #place = document.createElement("div");
  /** Ends with the upload. */
  #release?: () => void;
  /**
   * Serves as the key of FileUpload: a new number makes React drop the old control with its state
   * and mount a fresh one. A plain setValue(null) keeps the number, so the control stays mounted.
   */
  #clearings = 0;

  render(parent: HTMLElement): void {
    this.element = createField(this.options, parent);
    this.element.append(this.#place);
    this.#draw();
  }

  getValue(): PostImage | undefined {
    return this.#value ?? undefined;
  }

  setValue(value?: PostImage | null): void {
    this.#value = value ?? null;
    this.#draw();
  }

  /** Gives up what is being uploaded, too. */
  clear(): void {
    // Must go up before setValue, which draws with it.
    this.#clearings += 1;
    this.setValue(null);
  }

  override hasContentChanged(locale: Locale): boolean {
    // Both sides fall back to null, so a language without an entry equals one stored as null.
    return JSON.stringify(this.contents[locale] ?? null) !== JSON.stringify(this.saved[locale] ?? null);
  }

  highlight(): void {
    highlight(this.element);
  }

  dispose(): void {
    unmountSafely(this.#place);
    this.element?.remove();
  }

  #draw(): void {
    const { crop, compact, original } = this.#value ?? {};
    renderInto(
      this.#place,
      <FileUpload
        key={this.#clearings}
        kind="image"
        text={this.options.placeholder ?? ""}
        preview={(crop ?? compact ?? original)?.url}
        upload={(file) => ImageUploadApi.getInstance().uploadImage("simple", file)}
        onDone={(images) => this.setValue(images)}
        onBusy={(isBusy) => {
          if (isBusy) this.#release = this.block();
          else this.#release?.();
        }}
        onRemove={() => this.setValue(null)}
      />,
    );
  }
}
