/** Shows the text as markup, to be changed there. */
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { loadDialog } from "../../../ui-kit/dialog/loadDialog";
import { DomUtil } from "../../../ui-kit/dom/DomUtil";
import type { Editor } from "../component/hugerte";
import type { RichTextField } from "../RichTextField";
import "./source-view.css";

const text = (key: string) => i18n.get(`editor.field.rich-text.plugin.source.${key}`);

export function addSourceView(editor: Editor, field: RichTextField): void {
  editor.ui.registry.addButton("source", {
    icon: "sourcecode",
    tooltip: text("headline"),
    onAction() {
      // Whoever has changed the markup goes on in the text, also where nobody has clicked before.
      editor.focus();
      void openSourceView(field);
    },
  });
}

/**
 * Reads the field after the module has loaded, so what was typed while waiting is in the source.
 * Nothing opens when loadDialog gives no module.
 */
async function openSourceView(field: RichTextField): Promise<void> {
  const code = await loadDialog(import("./SourceEditor"));
  if (!code) return;
  const content = document.createElement("div");
  const source = field.getValue();
  const options = {
    type: "confirm",
    cssClass: "source-view wide",
    headline: text("headline"),
    content,
    okButtonText: text("ok"),
    cancelButtonText: text("cancel"),
    submitByButton: true,
    preventFocus: true,
    // Names a constant that is declared further down, which works because hiding comes after
    // createSourceEditor has run.
    onHide: () => sourceEditor.destroy(),
  } as const;
  // The field is set when more than indents differ; otherwise its stored value stays as it was.
  new Dialog(options, () => {
    const changed = sourceEditor.getSource();
    if (!DomUtil.isHTMLEqual(withoutIndents(source), withoutIndents(changed))) field.setValue(changed, true);
  });
  // Stands after the dialog because createSourceEditor focuses the view at once, and focus needs
  // an element in the document.
  const sourceEditor = code.createSourceEditor(content, source, text("headline"));
}

/**
 * Drops spaces right after line breaks: "a\n  b" becomes "a\nb". Tabs stay.
 */
const withoutIndents = (html: string) => html.replace(/([\r\n]+) +/g, "$1");
