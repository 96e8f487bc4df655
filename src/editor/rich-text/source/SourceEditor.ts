/** The code editor of the source view. */
import { html } from "@codemirror/lang-html";
import { indentRange, indentUnit } from "@codemirror/language";
import { basicSetup, EditorView } from "codemirror";

export function createSourceEditor(parent: HTMLElement, source: string, label: string): EditorView {
  const view = new EditorView({
    parent,
    doc: source,
    extensions: [
      basicSetup,
      html({ autoCloseTags: false }),
      indentUnit.of("  "),
      EditorView.lineWrapping,
      EditorView.contentAttributes.of({ "aria-label": label }),
    ],
  });
  view.dispatch({ changes: indentRange(view.state, 0, view.state.doc.length) });
  view.focus();
  return view;
}
