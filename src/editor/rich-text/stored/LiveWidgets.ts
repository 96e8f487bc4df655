/**
 * Widgets stand in the edited text as they look, and are stored as placeholders. What is drawn is plain markup, parts
 * of which can be edited; a widget's code runs for its drawing and its dialog only.
 */
import { nanoid } from "nanoid";
import { editorWidgetSelector } from "../../../content/widgets/EditorWidgetTypes";
import { WidgetMgr } from "../../../content/widgets/WidgetMgr";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { copyComponentStyles } from "../component/copyPageStyles";
import type { Editor } from "../component/hugerte";
import { removeMarks } from "../component/nodes";
import { widgetsDrawn } from "../component/whenTextChanges";
import { storeWidgets, type UntouchedWidgets } from "./storeWidgets";

export class LiveWidgets {
  readonly #untouched: UntouchedWidgets = new Map();
  readonly #drawing = new WeakSet<Element>();

  constructor(readonly editor: Editor) {
    // Placeholders come with the text, by pasting, from the widgets' dialogs, and when a block draws its content anew.
    const observer = new MutationObserver(() => {
      closeOlderWidgets(editor.getBody());
      void this.#draw();
    });
    editor.on("PreInit", () => observer.observe(editor.getBody(), { childList: true, subtree: true }));
    editor.on("remove", () => observer.disconnect());
    editor.on("SetContent", ({ selection }) => {
      if (!selection) return;
      void this.#draw().then(([widget]) => {
        if (!widget || editor.removed) return;
        if (isRightBehind(editor, widget) || editor.selection.getNode() === widget) enterBox(editor, widget);
      });
    });
  }

  store(copy: HTMLElement): void {
    storeWidgets(copy, this.#untouched);
    for (const place of copy.querySelectorAll("[data-closed-widget]")) {
      place.removeAttribute("data-closed-widget");
      place.removeAttribute("contenteditable");
    }
  }

  /** Only the outermost placeholders: those inside belong to the widget around them. */
  async #draw(): Promise<HTMLElement[]> {
    const selector = editorWidgetSelector();
    const places = Array.from(this.editor.getBody().querySelectorAll<HTMLElement>(selector)).filter(
      (place) => !this.#drawing.has(place) && !place.parentElement?.closest(selector),
    );
    if (places.length === 0) return [];
    places.forEach((place) => this.#drawing.add(place));
    try {
      const drawn = await Promise.all(places.map((place) => this.#drawWidget(place)));
      return drawn.filter((widget) => widget !== undefined);
    } finally {
      if (!this.editor.removed) {
        this.editor.dispatch(widgetsDrawn);
        this.editor.undoManager.add();
      }
    }
  }

  async #drawWidget(place: HTMLElement): Promise<HTMLElement | undefined> {
    const { editor } = this;
    const { outerHTML } = place;
    const holder = document.createElement("div");
    holder.append(document.importNode(place, true));
    // The component's copy of the style would outlive a change of it among the attributes that the widget keeps.
    holder
      .querySelectorAll("[data-widget-src]")
      .forEach((stored) => stored.removeAttribute("data-mce-style"));
    const placeholders = holder.querySelectorAll<HTMLElement>("[data-widget-src][data-stored]");
    const stored = new Map(
      Array.from(placeholders, (stored) => [stored.dataset.stored ?? "", stored.outerHTML]),
    );
    const manager = new WidgetMgr(nanoid(), true);
    await manager.render(holder);
    // The editor may have been closed meanwhile.
    const drawn = editor.getDoc()?.importNode(holder.firstElementChild as HTMLElement, true);
    manager.dispose();
    // The place may have been deleted, and undo brings another element back.
    if (!drawn || !editor.getBody()?.contains(place)) return undefined;
    // Somebody has written in it while the widget's code was on its way.
    if (place.outerHTML !== outerHTML) return this.#drawWidget(place);
    markEditability(drawn);
    copyComponentStyles(editor.getDoc());
    // A widget that has just been added: the next one goes behind it.
    const { selection } = editor;
    const hasCaret = [selection.getNode(), selection.getRng().startContainer].some((node) =>
      place.contains(node),
    );
    editor.undoManager.ignore(() => place.replaceWith(drawn));
    if (hasCaret) selection.select(drawn);
    storeWidgets(parseInert(drawn.outerHTML), this.#untouched, stored);
    return drawn;
  }
}

/** The caret may stand behind a quote that the widget has been added to. */
function isRightBehind({ dom, selection }: Editor, widget: HTMLElement): boolean {
  const { startContainer, startOffset } = selection.getRng();
  const isBehind = widget.compareDocumentPosition(startContainer) & Node.DOCUMENT_POSITION_FOLLOWING;
  if (!isBehind) return false;
  const range = dom.createRng();
  range.setStartAfter(widget);
  range.setEnd(startContainer, startOffset);
  const between = range.cloneContents();
  removeMarks(between);
  return !between.textContent?.trim();
}

/** Whoever has added a box for texts goes on in it. */
function enterBox({ selection }: Editor, widget: HTMLElement): void {
  const part = widget.querySelector<HTMLElement>('[contenteditable="true"]');
  if (part?.textContent?.trim() === "") selection.setCursorLocation(part, 0);
}

/** Editors see where older widgets stand. What somebody wrote in such a place, no reader would see. */
function closeOlderWidgets(text: HTMLElement): void {
  const empty = `[data-widget-src]:not([data-widget-src=""], [contenteditable], :has(> :not(br)))`;
  for (const place of text.querySelectorAll<HTMLElement>(empty)) {
    if (place.matches(editorWidgetSelector()) || place.textContent?.trim()) continue;
    place.contentEditable = "false";
    place.dataset.closedWidget = "";
  }
}

/** The component reads these classes only from markup that it parses itself. */
function markEditability(drawn: HTMLElement): void {
  for (const element of [drawn, ...drawn.querySelectorAll<HTMLElement>(".mceNonEditable, .mceEditable")]) {
    if (element.matches(".mceNonEditable")) element.contentEditable = "false";
    else if (element.matches(".mceEditable")) element.contentEditable = "true";
  }
}
