/**
 * A content block: a custom element in stored content that draws itself where it is attached, and takes its stored
 * form again when the editor reads the content. The class is part of every start, so it holds nothing that draws:
 * that code comes with the first block on a page.
 */
import type { EmotionCache } from "@emotion/cache";
import type { ReactNode } from "react";
import { App } from "../../../core/config/App";
import { isChunkFailure, showChunkFailure } from "../../../core/failures/chunkFailure";
import { ClientErrorHandler } from "../../../core/reporting/ClientErrorHandler";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { setHtml } from "../../../ui-kit/html/writeHtml";
import { waitForPart } from "../../../ui-kit/lazy/lateParts";
import { unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { rememberStored } from "../../rich-text/storedForms";
import type { BlockWindow } from "./BlockDefinition";
import { type BlockKind, loadDrawing } from "./BlockKind";
import { BlockUtil } from "./BlockUtil";
import type { ContentEditor } from "./contentEditor";
import {
  ALLOW_ALIGN_CLASS,
  CONNECTED_CLASS,
  LOADING_ATTRIBUTE,
  NESTED_EDITABLES_CLASS,
  NON_EDITABLE_CLASS,
} from "./EditorBlockConstants";
import { keepCaret } from "./keepCaret";

/** Rules for the tag itself, next to those that all blocks have. */
export interface GlobalStyleProps {
  defaultDisplay?: "block" | "inline-block" | "inline";
  hostStyles?: string;
  extraStyles?: string;
}

/** The element, as the code that draws it sees it. */
export interface ContentBlock extends HTMLElement {
  readonly blockName: string;
  readonly isInline: boolean;
  readonly hasNestedEditables: boolean;
  readonly allowAlign: boolean;
  readonly globalStyleProps: GlobalStyleProps;
  readonly isInEditor: boolean;
  readonly editor: ContentEditor | undefined;
  /** Shared by all elements of the class. */
  stylesCache: EmotionCache | undefined;
  isInitRendered: boolean;
  renderContent(): ReactNode;
  renderContentInEditor(): ReactNode;
  /** A plain element with the block's attributes and stored inner HTML, to read its values from. */
  toStoredForm(): HTMLElement;
  extractInnerContent(): string;
  setInnerContent(html: string): void;
  renderSelf(): void;
  unmount(): void;
}

/** While a drawing changes, the blocks in it cannot end theirs: that has to wait. */
let changes = 0;

function changeDrawing(change: () => void): void {
  changes++;
  try {
    change();
  } finally {
    changes--;
  }
}

const loadCode = (kind: BlockKind) => Promise.all([import("./drawBlock"), loadDrawing(kind)]);

/** The class of one kind of block in one window. */
export function ContentBlockElement(win: BlockWindow = window, kind: BlockKind) {
  return class ContentBlockElement extends win.HTMLElement implements ContentBlock {
    static observedAttributes: readonly string[] = kind.observedAttributes ?? kind.attributes;
    static stylesCache?: EmotionCache;
    static dispose?(): void {
      this.stylesCache = undefined;
    }

    isInitRendered = false;
    /** The drawing has taken the place of the stored content, or is about to. */
    #isDrawn = false;
    /** What the drawing has replaced. In an editor it is in the drawing, as people change it there. */
    #replaced?: string;
    #drawings = 0;
    #stopWaiting?: () => void;

    get blockName(): string {
      return kind.name;
    }
    get isInline(): boolean {
      return kind.isInline ?? false;
    }
    get hasNestedEditables(): boolean {
      return kind.hasNestedEditables ?? false;
    }
    get allowAlign(): boolean {
      return kind.allowAlign ?? false;
    }
    get globalStyleProps(): GlobalStyleProps {
      return { defaultDisplay: this.isInline ? "inline-block" : "block" };
    }
    get isInEditor(): boolean {
      return BlockUtil.isInEditor(this);
    }
    get editor(): ContentEditor | undefined {
      return BlockUtil.getEditor(this);
    }
    get stylesCache(): EmotionCache | undefined {
      return (this.constructor as typeof ContentBlockElement).stylesCache;
    }
    set stylesCache(cache: EmotionCache | undefined) {
      (this.constructor as typeof ContentBlockElement).stylesCache = cache;
    }

    /** The editor treats blocks as the elements that it knows. */
    override get nodeName(): string {
      const isOldCopy = App.browser === "msie" && BlockUtil.isInOffScreenSelection(this);
      if (!this.isInEditor || isOldCopy) return super.nodeName;
      return this.isInline ? "SPAN" : "DIV";
    }

    renderContent(): ReactNode {
      return kind.drawing?.renderContent(this);
    }

    renderContentInEditor(): ReactNode {
      return kind.drawing?.renderContentInEditor(this);
    }

    extractInnerContent(): string {
      const source = this.#replaced === undefined ? this : this.#copyWith(this.#replaced);
      // Until the drawing is there, no block can be in any other than its stored form.
      return kind.drawing ? (kind.drawing.readInnerContent?.(source) ?? "") : source.innerHTML;
    }

    setInnerContent(html: string): void {
      if (this.innerHTML !== html) setHtml(this, html as SafeHtml); // has been in this document
    }

    toStoredForm(): HTMLElement {
      return this.#copyWith(this.extractInnerContent());
    }

    #copyWith(innerHtml: string): HTMLElement {
      const root = parseInert(innerHtml);
      const copy = root.ownerDocument.createElement(this.localName);
      for (const { name, value } of this.attributes) copy.setAttribute(name, value);
      copy.append(...root.childNodes);
      return copy;
    }

    connectedCallback(): void {
      // What moves a block may tell it late, when it has gone on.
      if (!this.isConnected || BlockUtil.isInOffScreenSelection(this)) return;
      this.renderSelf();
      this.classList.add(CONNECTED_CLASS);
      if (this.isInEditor && !BlockUtil.isLegacyWrapped(this)) {
        this.classList.add(this.blockName, NON_EDITABLE_CLASS);
        this.contentEditable = "false";
        if (this.hasNestedEditables) this.classList.add(NESTED_EDITABLES_CLASS);
        if (this.allowAlign) this.classList.add(ALLOW_ALIGN_CLASS);
      }
      this.isInitRendered = true;
    }

    attributeChangedCallback(_name: string): void {
      if (this.isInitRendered) this.renderSelf();
    }

    disconnectedCallback(): void {
      if (!this.#isDrawn || this.isConnected) return;
      // A view may be in the middle of an update, too, and may only have moved the block.
      if (!this.editor || changes > 0) queueMicrotask(() => this.isConnected || this.#endDrawing());
      else {
        const html = this.extractInnerContent();
        this.#endDrawing();
        this.classList.remove(CONNECTED_CLASS);
        this.setInnerContent(html);
      }
    }

    /** Draws the block, at the earliest when the code that has attached or changed it has ended. */
    renderSelf(): void {
      if (!BlockUtil.shouldRender(this)) {
        this.unmount();
        // A widget around it is on its way. Until that stands, the block's code can be there.
        if (this.closest("[data-widget-src]")) loadCode(kind).catch(() => undefined);
        return;
      }
      const { isInEditor } = this;
      if (!this.#isDrawn) {
        this.#isDrawn = true;
        // Blocks inside would else draw themselves twice. What the editor reads meanwhile has to be complete.
        if (isInEditor) this.setAttribute(LOADING_ATTRIBUTE, "true");
        else {
          this.#replaced = this.innerHTML;
          rememberStored(this);
          // Within a text the words stay until then.
          if (!this.isInline) {
            // The place of panels and files depends on their number.
            this.style.setProperty("--parts", String(this.querySelectorAll(":scope > div, li").length));
            this.replaceChildren();
          }
        }
      }
      this.#beginDrawing();
    }

    #beginDrawing(): void {
      const { isInEditor } = this;
      if (isInEditor) BlockUtil.updateRenderingCounter(this, 1);
      this.#draw()
        .catch((error: unknown) => this.#fail(error))
        .finally(() => {
          if (!isInEditor) return;
          BlockUtil.updateRenderingCounter(this, -1);
          BlockUtil.addEditorUndo(this);
        });
    }

    async #draw(): Promise<void> {
      const drawing = ++this.#drawings;
      this.#stopWaiting?.();
      this.#stopWaiting = waitForPart();
      const [{ drawBlock }] = await loadCode(kind).finally(this.#stopWaiting);
      if (drawing !== this.#drawings || !this.#isDrawn) return;
      this.removeAttribute(LOADING_ATTRIBUTE);
      changeDrawing(() => keepCaret(this, () => drawBlock(this)));
    }

    /** Readers see nothing of it; editors keep what is stored. */
    #fail(error: unknown): void {
      const isLost = isChunkFailure(error);
      if (isLost) showChunkFailure(error);
      else void ClientErrorHandler.handleError(error);
      if (this.isInEditor) this.removeAttribute(LOADING_ATTRIBUTE);
      else if (!isLost) this.remove();
    }

    #endDrawing(): void {
      this.#stopWaiting?.();
      this.#isDrawn = false;
      this.#replaced = undefined;
      this.#drawings++;
      this.removeAttribute(LOADING_ATTRIBUTE);
      // An editor may have emptied a block whose parts it edits: then there is nothing left to take out.
      const isEmptied = this.hasNestedEditables && !this.hasChildNodes();
      if (!isEmptied) changeDrawing(() => unmountSafely(this));
      this.replaceChildren();
    }

    unmount(): void {
      const html = this.extractInnerContent();
      if (this.#isDrawn) this.#endDrawing();
      this.classList.remove(
        ALLOW_ALIGN_CLASS,
        NESTED_EDITABLES_CLASS,
        NON_EDITABLE_CLASS,
        this.blockName,
        CONNECTED_CLASS,
      );
      if (this.classList.length === 0) this.removeAttribute("class");
      this.removeAttribute(LOADING_ATTRIBUTE);
      this.isInitRendered = false;
      this.setInnerContent(html);
    }
  };
}
