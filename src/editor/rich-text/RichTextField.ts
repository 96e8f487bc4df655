/**
 * The field for formatted text. It keeps one text per language and shows the current one in the editor component,
 * whose code comes when the field is drawn. A text that nobody edits stays as it was stored, to the letter.
 */
import type { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { Locale } from "../../core/api/records";
import { App } from "../../core/config/App";
import { isChunkFailure } from "../../core/failures/chunkFailure";
import { i18n } from "../../core/i18n/i18n";
import { startAnew } from "../../core/session/startAnew";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { createElement } from "../../ui-kit/dom/createElement";
import { DomUtil } from "../../ui-kit/dom/DomUtil";
import { highlight } from "../../ui-kit/dom/highlight";
import { tellOfLatePart } from "../../ui-kit/lazy/lateParts";
import { parseInert } from "../../ui-kit/html/inertDocument";
import { Spinner } from "../../ui-kit/spinner/Spinner";
import { createField } from "../fields/createField";
import { LocalizedField, type LocalizedFieldOptions } from "../fields/LocalizedField";
import type { EditedText } from "./component/EditedText";
import { ContentMode } from "./ContentMode";
import type { VideoData } from "./video/readVideo";
import "./rich-text-field.css";

export interface RichTextFieldOptions extends LocalizedFieldOptions<string> {
  contentMode?: ContentMode;
  /** Of the editing area, in px. Default: 400. */
  minHeight?: number;
  /** Default: true. */
  autoFocus?: boolean;
  /** The text's pictures, files and videos are kept beside it. */
  mediaBox?: boolean;
  /** Read-only, without a toolbar. */
  preview?: boolean;
  extended?: boolean;
  enableWidgetsToolbarButtons?: boolean;
  showAnimationButton?: boolean;
  showPersonalizedButton?: boolean;
  /** Whether a page is shown as a card; else the configuration tells. */
  showPageBackground?: boolean;
  installationConfig?: { showPageBackground?: boolean };
  onAdditionalDataChanged?: (data: { showPageBackground: boolean }) => unknown;
  /** Lists the colleagues who can be mentioned. Default: all; null: nobody. */
  accessor?: HypermediaLink | null;
  /** Lets the author choose a video, or change the given one. Without it there is no control for videos. */
  openVideoDialog?: (video: VideoData | undefined, onDone: (video: { html?: string }) => void) => unknown;
  /** The page's address, for links to its anchors. */
  contentPageLink?: string;
  preventEnter?: boolean;
  onFocus?: () => unknown;
  /** The editor has started. */
  onUpdate?: () => unknown;
  onValueChange?: (html: string) => unknown;
}

/** Readers see nothing of them without words. */
const textElements = "p, br, span, strong, b, em, i, u, small, h1, h2, h3, ul, ol, li, blockquote";

export class RichTextField extends LocalizedField<string, RichTextFieldOptions> {
  element?: HTMLElement;
  #edited?: EditedText;
  /** What is shown, or will be once the editor has started. */
  #text = "";
  #isReadonly = false;
  #wantsFocus: boolean;
  #showPageBackground?: boolean;
  /** In which it was switched. */
  #switchedIn?: Locale;
  /** Holds the component. */
  #place?: HTMLElement;
  /** After a failure of the component, which another text may not cause. */
  #startAgain?: () => void;
  readonly #disposal = new AbortController();
  #isStarting = true;
  readonly #releaseForm = this.block();

  constructor(options: RichTextFieldOptions) {
    super({
      ...options,
      slug: options.slug ?? "unnamed-richtext-field",
      minHeight: options.minHeight || 400,
    });
    this.#isReadonly = options.preview === true;
    this.#wantsFocus = options.autoFocus !== false;
  }

  /** The editor component, once it has started. */
  get editor() {
    return this.#edited?.editor;
  }

  render(parent: HTMLElement): void {
    this.element = createField(this.options, parent);
    void this.#start();
  }

  getValue(): string {
    return this.#edited?.getText() ?? this.#text;
  }

  /** With `isEdit`, somebody has written the markup by hand, and can take it back. */
  setValue(html?: string | null, isEdit = false): void {
    if (isEdit && this.#edited) {
      this.#edited.replace(html ?? "");
      return;
    }
    this.#text = html ?? "";
    if (this.#edited) this.#edited.show(this.#text, this.#language).catch(this.#giveUp);
    else this.#startAgain?.();
  }

  override holdsLanguage(): boolean {
    return !this.#isStarting && super.holdsLanguage();
  }

  setReadonly(isReadonly = false): void {
    this.#isReadonly = isReadonly;
    this.editor?.mode.set(isReadonly ? "readonly" : "design");
  }

  focus(): void {
    this.#wantsFocus = true;
    this.#edited?.focus(this.options.contentMode === ContentMode.Comment);
  }

  isDirty(): boolean {
    return this.#edited?.isEdited ?? false;
  }

  override hasContentChanged(locale: Locale | undefined = this.locale): boolean {
    if (!locale) return false;
    if (locale === this.#switchedIn && this.#isPageBackgroundChanged()) return true;
    return !DomUtil.isHTMLEqual(this.contents[locale], this.saved[locale]);
  }

  protected override isBlank(html: string): boolean {
    const root = parseInert(html);
    return super.isBlank(root.textContent ?? "") && !root.querySelector(`:not(${textElements})`);
  }

  onShowPageBackgroundChange(showPageBackground: boolean): void {
    this.#showPageBackground = showPageBackground;
    this.#switchedIn = this.locale;
    this.options.onAdditionalDataChanged?.({ showPageBackground });
    this._registerChange();
  }

  get showsPageBackground(): boolean {
    return this.#showPageBackground ?? this.#storedPageBackground;
  }

  /** Comments are written in any. */
  get #language(): Locale | undefined {
    return this.options.contentMode === ContentMode.Comment ? undefined : this.locale;
  }

  /** Pages that say nothing of it have one. */
  get #storedPageBackground(): boolean {
    const { showPageBackground, installationConfig } = this.options;
    return showPageBackground ?? installationConfig?.showPageBackground ?? true;
  }

  #isPageBackgroundChanged(): boolean {
    return this.#showPageBackground !== undefined && this.#showPageBackground !== this.#storedPageBackground;
  }

  /** For what changes the text without the editor's knowledge. */
  _registerChange(): void {
    this.#edited?.noteChange();
  }

  /** Asks before something goes that cannot be typed again. */
  confirmSelectionDeleteDialog(element: HTMLElement, onConfirm?: () => unknown): void {
    const text = (key: string) => i18n.get(`editor.field.rich-text.delete-element.${key}`);
    const options = {
      type: "confirm",
      headline: text("headline"),
      // Phones have no control to undo it.
      content: text(App.isMobile && App.isCompact ? "text.short" : "text"),
      okButtonText: text("ok"),
      cancelButtonText: text("cancel"),
      okButtonClass: "negative",
    } as const;
    new Dialog(options, () => (onConfirm ? onConfirm() : this.#edited?.remove(element)));
  }

  highlight(): void {
    if (this.element) highlight(this.element);
  }

  dispose(): void {
    this.#disposal.abort();
    this.#edited?.dispose();
    this.element?.remove();
  }

  async #start(): Promise<void> {
    const place = createElement("div", "editor-field-richtext loading");
    place.ariaBusy = "true";
    place.style.minHeight = `${this.options.minHeight}px`;
    this.element?.append(place);
    this.#place = place;
    const spinner = new Spinner({ parent: place });
    try {
      const { startEditor } = await tellOfLatePart(import("./component/startEditor"));
      if (this.#disposal.signal.aborted) return;
      const edited = await startEditor(this, place);
      if (this.#disposal.signal.aborted) return edited.dispose();
      this.#edited = edited;
      await edited.show(this.#text, this.#language);
      if (this.#disposal.signal.aborted) return;
      place.classList.remove("loading");
      place.ariaBusy = null;
      place.style.minHeight = "";
      if (this.#isReadonly) this.setReadonly(true);
      else if (this.#wantsFocus) this.focus();
      this.options.onUpdate?.();
    } catch (error) {
      this.#giveUp(error);
    }
    spinner.hide();
    // Also after a failure: the stored text is safe, and the other fields can be saved.
    this.#isStarting = false;
    this.#releaseForm();
  }

  /** What the component cannot show stays as it was stored. */
  #giveUp = (error: unknown): void => {
    reportError(error);
    if (this.#disposal.signal.aborted) return;
    this.#edited?.dispose();
    this.#edited = undefined;
    const place = this.#place;
    const startAgain = () => {
      place?.remove();
      this.#startAgain = undefined;
      void this.#start();
    };
    const isLost = isChunkFailure(error);
    this.#startAgain = isLost ? undefined : startAgain;
    const retry = createElement("button", "light", i18n.get("editor.field.rich-text.retry"));
    retry.addEventListener("click", isLost ? () => void startAnew() : startAgain);
    place?.classList.add("loading");
    place?.removeAttribute("aria-busy");
    place?.replaceChildren(i18n.get("editor.field.rich-text.load-failed"), retry);
  };
}
