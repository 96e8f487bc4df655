/** The controls that add widgets, and what editors do with those in the text. */
import { configFormDirectory } from "../../../content/config/configFormDirectory";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { loadDialog } from "../../../ui-kit/dialog/loadDialog";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import type { Editor } from "../component/hugerte";
import type { RichTextField } from "../RichTextField";
import { addAnimation } from "./addBlock";
import { alignButtons } from "./alignButtons";
import { buildWidgetMenuEntries } from "./buildWidgetMenuEntries";
import { loadEditableWidget } from "./editableWidget";
import { findWidget, toggleCard, editWidget } from "./editWidget";
import { WidgetMenu } from "./WidgetMenu";

/**
 * Sets up the buttons and two listeners on the editor. The double click finds its widget around
 * the target, while a click goes by the id written on the operation button.
 */
export function addWidgetControls(editor: Editor, field: RichTextField): void {
  const text = i18n.get("editor.toolbar.widgets.menu.add-widget");
  const onAction = () => openWidgetMenu(editor, field);
  // Stands in for both callbacks, because this first list is only counted. The menu builds its own
  // list with working callbacks each time it opens.
  const nothing = () => undefined;
  // What there is to add depends on the company.
  if (buildWidgetMenuEntries(nothing, nothing, editor, field).length > 0)
    editor.ui.registry.addButton("widgets", { icon: "plus", text, onAction });
  editor.ui.registry.addButton("animation", {
    icon: "animation",
    tooltip: i18n.get("editor.toolbar.widgets.animation"),
    onAction: () => void addAnimation(editor),
  });

  alignButtons(editor);
  editor.on("dblclick", (event) => {
    // What stands in a part that can be edited, such as a gallery, has a dialog of its own.
    const wrapper = (event.target as Element).closest<HTMLElement>(
      '[data-react-widget-id], [contenteditable="true"]',
    );
    // The search stops at the nearer of the two: a click inside an editable part of a widget meets
    // that part first, which has no widget id, and is left to other handlers.
    if (!wrapper?.dataset.reactWidgetId) return;
    event.preventDefault();
    // Handlers that were registered later do not see this double click any more, so no second
    // dialog opens for it.
    event.stopImmediatePropagation();
    void editWidget(editor, wrapper).catch(defaultOnError);
  });
  editor.on("click", (event) => {
    const button = (event.target as Element).closest<HTMLElement>("[data-operation-type]");
    // The button names its widget by id instead of relying on where it stands. If no such widget
    // is in the text, the click goes on as usual.
    const wrapper = button && findWidget(editor, button.dataset.targetWidgetId);
    if (!wrapper) return;
    event.preventDefault();
    // The editor would take the focus back from the dialog.
    event.stopImmediatePropagation();
    // The click has been held back by now, so an operation with any other name does nothing at
    // all. Deleting goes through the field, which asks first.
    const operation = button.dataset.operationType;
    if (operation === "edit") void editWidget(editor, wrapper).catch(defaultOnError);
    else if (operation === "toggle-card") toggleCard(editor, wrapper);
    else if (operation === "delete") field.confirmSelectionDeleteDialog(wrapper);
  });
}

/**
 * Steps build on each other: the entries need `close`, which needs the dialog, which needs the
 * content element. The menu is therefore rendered into that element last.
 */
function openWidgetMenu(editor: Editor, field: RichTextField): void {
  // What all forms need comes while somebody chooses. Whoever opens one hears of a failure.
  configFormDirectory.load?.().catch(() => undefined);
  const content = document.createElement("div");
  const dialog = new Dialog({
    cssClass: "wide",
    label: i18n.get("editor.toolbar.widgets.menu.add-widget"),
    content,
    okButton: false,
    // Runs when the dialog is hidden, so the React tree is taken down whether an entry was chosen
    // or the menu cancelled.
    onHide: () => unmountSafely(content),
  });
  const close = () => dialog.hide();
  // The two undefined arguments are where `editWidget` passes its reselecting callback and the
  // present values; a new widget has neither. A widget that cannot be loaded opens no dialog.
  const openDialog = async (widgetId: string, options?: { type: string }) => {
    const widget = await loadDialog(loadEditableWidget(widgetId));
    await widget?.renderDialog((placeholder) => editor.insertContent(placeholder), undefined, undefined, {
      ...options,
      isEdit: false,
    });
  };
  // Menu entries do not wait for a result, so a failure while loading or drawing the dialog is
  // reported here and would otherwise go unhandled.
  const open = (widgetId: string, options?: { type: string }) =>
    void openDialog(widgetId, options).catch(defaultOnError);
  const entries = buildWidgetMenuEntries(close, open, editor, field);
  renderInto(content, <WidgetMenu entries={entries} onCancel={close} />);
}
