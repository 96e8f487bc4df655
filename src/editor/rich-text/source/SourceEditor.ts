/** The code editor of the source view. */
import { html } from "@codemirror/lang-html";
import { indentRange, indentUnit } from "@codemirror/language";
import { EditorState } from "@codemirror/state";
import { basicSetup, EditorView } from "codemirror";
import { hugerte } from "../component/hugerte";

/** The words of its search, by those that the text editor has in the user's language. */
const words: Record<string, string> = {
  Find: "Find",
  Replace: "Replace with",
  next: "Next",
  previous: "Previous",
  all: "All",
  "match case": "Match case",
  "by word": "Find whole words only",
  replace: "Replace",
  "replace all": "Replace all",
  close: "Close",
};

const phrases = () =>
  Object.fromEntries(
    Object.entries(words).map(([phrase, text]) => [phrase, String(hugerte.util.I18n.translate(text))]),
  );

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
      EditorState.phrases.of(phrases()),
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
