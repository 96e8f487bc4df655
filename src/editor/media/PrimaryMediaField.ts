/**
 * Lets the author choose between a picture and a video. The two fields hold the values; this one says which of them is
 * on show.
 */
import type { Locale } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { createElement } from "../../ui-kit/dom/createElement";
import { highlight } from "../../ui-kit/dom/highlight";
import { IconName } from "../../ui-kit/icons/IconName";
import { createField } from "../fields/createField";
import { LocalizedField, type LocalizedFieldOptions } from "../fields/LocalizedField";
import type { ImageField } from "./ImageField";
import type { VideoField } from "./video/VideoField";
import "./primary-media.css";

export enum PrimaryMediaMode {
  CHOOSER,
  IMAGE,
  VIDEO,
}

interface PrimaryMediaOptions extends LocalizedFieldOptions<never> {
  imageField: ImageField;
  videoField: VideoField;
  imgBtnText: string;
  videoBtnText: string;
  switchLabel: string;
}

export class PrimaryMediaField extends LocalizedField<never, PrimaryMediaOptions> {
  mode = PrimaryMediaMode.CHOOSER;
  element?: HTMLElement;
  #chooser?: HTMLElement;
  #reset?: HTMLElement;

  /** The two fields stand before it already. */
  render(parent: HTMLElement): void {
    const { imgBtnText, videoBtnText, switchLabel } = this.options;
    this.element = createElement("div", "primary-media");
    parent.append(this.element);
    this.#chooser = createField(this.options, this.element);
    this.#chooser.classList.add("primary-media-toggle");
    const buttons = createElement(
      "div",
      "upload-btn-container",
      createButton("light image-upload-btn", imgBtnText, IconName.image, () =>
        this.#choose(PrimaryMediaMode.IMAGE),
      ),
      i18n.get("or"),
      createButton("light video-upload-btn", videoBtnText, IconName.video, () =>
        this.#choose(PrimaryMediaMode.VIDEO),
      ),
    );
    this.#chooser.append(buttons);
    this.#reset = createButton("primary-media-cancel-btn", switchLabel, "", () =>
      this.#choose(PrimaryMediaMode.CHOOSER),
    );
    this.element.append(this.#reset);
    this.switchMode(this.mode);
  }

  switchMode(mode: PrimaryMediaMode): void {
    this.mode = mode;
    const { imageField, videoField } = this.options;
    const show = (element: HTMLElement | undefined, isShown: boolean) =>
      element?.classList.toggle("hidden-media", !isShown);
    show(imageField.element, mode === PrimaryMediaMode.IMAGE);
    show(videoField.element, mode === PrimaryMediaMode.VIDEO);
    show(this.#chooser, mode === PrimaryMediaMode.CHOOSER);
    show(this.#reset, mode !== PrimaryMediaMode.CHOOSER);
  }

  /** What the language has is shown, and stays as it is. To be called after the two fields have changed theirs. */
  override switchLanguage(locale: Locale): void {
    this.locale = locale;
    const { imageField, videoField } = this.options;
    if (videoField.getContents(true)[locale]) this.switchMode(PrimaryMediaMode.VIDEO);
    else if (imageField.getContents(true)[locale]) this.switchMode(PrimaryMediaMode.IMAGE);
    else this.switchMode(PrimaryMediaMode.CHOOSER);
  }

  override refreshContents(): void {
    if (this.locale) this.switchLanguage(this.locale);
  }

  override checkRequired(): boolean {
    const { required, imageField, videoField } = this.options;
    return !required || Boolean(videoField.getValue() ?? imageField.getValue());
  }

  highlight(): void {
    const { imageField, videoField } = this.options;
    if (this.mode === PrimaryMediaMode.IMAGE) imageField.highlight();
    else if (this.mode === PrimaryMediaMode.VIDEO) videoField.highlight();
    else highlight(this.#chooser);
  }

  dispose(): void {
    this.element?.remove();
  }

  // It has no contents of its own.
  override saveValue(): void {}
  override addLanguage(): void {}
  override removeLanguage(): void {}
  override setValue(): void {}
  override getValue(): undefined {}

  /** There is a picture or a video, never both. */
  #choose(mode: PrimaryMediaMode): void {
    const { imageField, videoField } = this.options;
    // Its dialog is on its way.
    if (videoField.isBlocked()) return;
    if (mode !== PrimaryMediaMode.IMAGE) imageField.clear();
    if (mode !== PrimaryMediaMode.VIDEO) videoField.setValue(null);
    this.switchMode(mode);
    // The browser holds still what stands below, and would push a taller field out of sight.
    if (mode === PrimaryMediaMode.IMAGE) imageField.element?.scrollIntoView({ block: "nearest" });
    if (mode === PrimaryMediaMode.VIDEO) void videoField.openVideoDialog();
  }
}

function createButton(
  className: string,
  text: string,
  glyph: string,
  onClick: () => void,
): HTMLButtonElement {
  const icon = createElement("span", "yq-icon", glyph);
  icon.setAttribute("aria-hidden", "true");
  const button = createElement("button", className, glyph && icon, text);
  button.addEventListener("click", onClick);
  return button;
}
