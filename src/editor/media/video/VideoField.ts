/** The video of a post. */
import type { Locale, PostVideo } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { loadDialog } from "../../../ui-kit/dialog/loadDialog";
import { createElement } from "../../../ui-kit/dom/createElement";
import { highlight } from "../../../ui-kit/dom/highlight";
import { IconName } from "../../../ui-kit/icons/IconName";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { createField } from "../../fields/createField";
import { LocalizedField, type LocalizedFieldOptions } from "../../fields/LocalizedField";
import "./video-field.css";

/**
 * Keeps one video and shows either a button to add it or its picture with buttons to edit and
 * delete. Adding and editing open the same dialog, whose code is loaded on demand, and its result
 * returns through setValue, which stores the value and switches the view.
 */
interface VideoFieldOptions extends LocalizedFieldOptions<PostVideo> {
  editBtnText: string;
}

export class VideoField extends LocalizedField<PostVideo, VideoFieldOptions> {
  element?: HTMLElement;
  #value: PostVideo | null = null;
  /**
   * Made with the object and not in render, so setValue can be called earlier. The base
   * constructor must have set options by then.
   */
  readonly #add = this.#createButton("video-upload-placeholder", this.options.placeholder ?? "");
  readonly #preview = createElement("div", "video-buttons-container");

  render(parent: HTMLElement): void {
    this.element = createField(this.options, parent);
    this.element.classList.add("video-upload");
    const remove = createElement("button", "light yq-icon video-delete-btn", IconName.trash);
    remove.setAttribute("aria-label", i18n.get("VideoDialog.remove"));
    remove.addEventListener("click", () => this.setValue(null));
    this.#preview.append(this.#createButton("light video-edit-btn", this.options.editBtnText), remove);
    this.element.append(this.#add, this.#preview);
    // Hides one of the two parts even if no value was ever set.
    this.setValue(this.#value);
  }

  async openVideoDialog(): Promise<void> {
    // Blocks before the code is loaded, so PrimaryMediaField refuses to switch from the click on.
    // The dialog releases the block when it is left; if no code came, the else branch does.
    const onHide = this.block();
    const code = await loadDialog(import("./openVideoDialog"));
    // Read after the wait, so the dialog starts from the value as it is by then.
    const video = this.#value ?? undefined;
    if (code) code.openVideoDialog({ video, onDone: (chosen) => this.setValue(chosen), onHide });
    else onHide();
  }

  getValue(): PostVideo | undefined {
    return this.#value ?? undefined;
  }

  setValue(value?: PostVideo | null): void {
    this.#value = value ?? null;
    const still = value?.thumbnail?.url;
    this.#add.hidden = Boolean(value);
    this.#preview.hidden = !value;
    this.#preview.style.backgroundImage = still ? cssUrl(still) : "";
  }

  override hasContentChanged(locale: Locale): boolean {
    // A different title or html alone is no change. A missing video equals null, since both are
    // described as [null,null,null,null].
    return describe(this.contents[locale]) !== describe(this.saved[locale]);
  }

  highlight(): void {
    highlight(this.element);
  }

  dispose(): void {
    this.element?.remove();
  }

  #createButton(className: string, text: string): HTMLButtonElement {
    const button = createElement("button", className, text);
    button.addEventListener("click", () => void this.openVideoDialog());
    return button;
  }
}

/** What makes it another video, or another picture for it. */
const describe = (video?: PostVideo | null): string =>
  JSON.stringify([video?.url, video?.thumbnail?.url, video?.thumbnail?.width, video?.thumbnail?.height]);
