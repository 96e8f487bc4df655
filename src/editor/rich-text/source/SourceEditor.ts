/** The code editor of the source view. */
import { html } from "@codemirror/lang-html";
import { indentRange, indentUnit } from "@codemirror/language";
import { basicSetup, EditorView } from "codemirror";

export interface SourceEditor {
  /** With all that was changed, and without the indents that it is shown with. */
  getSource(): string;
  destroy(): void;
}

type Changes = NonNullable<ReturnType<typeof indentRange>>;

export function createSourceEditor(parent: HTMLElement, source: string, label: string): SourceEditor {
  let changes: Changes | undefined;
  const view = new EditorView({
    parent,
    doc: source,
    extensions: [
      basicSetup,
      html({ autoCloseTags: false }),
      indentUnit.of("  "),
      EditorView.lineWrapping,
      EditorView.contentAttributes.of({ "aria-label": label }),
      EditorView.updateListener.of((update) => {
        if (!update.docChanged) return;
        changes = changes?.compose(update.changes) ?? update.changes;
        parent.dataset.unsaved = "";
      }),
    ],
  });
  const { doc } = view.state;
  const indents = indentRange(view.state, 0, doc.length);
  view.dispatch({ changes: indents });
  changes = undefined;
  delete parent.dataset.unsaved;
  view.focus();
  return {
    getSource: () => changes?.map(indents.invert(doc)).apply(doc).toString() ?? source,
    destroy: () => view.destroy(),
  };
}
