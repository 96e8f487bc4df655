/** The rich-text editor, as far as the blocks and widgets inside its content know it. */

export interface ContentEditor {
  undoManager: {
    add(): unknown;
    /** The operation's changes create no undo level. */
    ignore(operation: () => void): unknown;
    /** All changes of the operation are one undo level. */
    transact(operation: () => void): unknown;
  };
  insertContent(html: string): void;
  selection: { setCursorLocation(node?: Node, offset?: number): void; select(node: Node): unknown };
  options: { get(name: string): unknown };
}

/** How many blocks are being drawn; the editor's option "contentBlocks". */
export interface RenderingState {
  renderingCounter: number;
}

interface RichTextField {
  /** Asks, and then deletes the element. */
  confirmSelectionDeleteDialog(element: Element): unknown;
  /** Hears of changes that nobody has typed. */
  _registerChange(): void;
}

/** The editor in whose frame the element stands. */
export function getEditor(element: Element): ContentEditor | undefined {
  const { hugerte } = globalThis as { hugerte?: { get(id: string): ContentEditor | null } };
  return hugerte?.get(element.ownerDocument.body?.getAttribute("data-id") ?? "") ?? undefined;
}

export function renderingState(editor: ContentEditor): RenderingState | undefined {
  return editor.options.get("contentBlocks") as RenderingState | undefined;
}

export function updateContentBlocksRenderingCounter(delta: number, editor?: ContentEditor): void {
  const state = editor && renderingState(editor);
  if (state) state.renderingCounter = Math.max(0, state.renderingCounter + Math.sign(delta));
}

/** What somebody changes by a menu or a dialog: one undo step, which is saved like what was typed. */
export function changeByHand(operation: () => void, editor?: ContentEditor): void {
  if (!editor) {
    operation();
    return;
  }
  editor.undoManager.transact(() => {
    operation();
    // Before the step is taken: a text that nobody has changed has none.
    (editor.options.get("richTextField") as RichTextField)._registerChange();
  });
}

/** Asks the user within an editor; elsewhere the element goes at once. */
export function removeElementOnConfirm(element: Element, editor?: ContentEditor): void {
  if (!editor) element.remove();
  else (editor.options.get("richTextField") as RichTextField).confirmSelectionDeleteDialog(element);
}
