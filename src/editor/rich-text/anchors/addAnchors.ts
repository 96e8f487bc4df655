/** The control for anchors, and the buttons on each of them. */
import { i18n } from "../../../core/i18n/i18n";
import { createSlug } from "../../../ui-kit/text/createSlug";
import { followNode } from "../component/followNode";
import type { Editor } from "../component/hugerte";
import { whenTextChanges } from "../component/whenTextChanges";
import type { RichTextField } from "../RichTextField";
import {
  type AnchorAction,
  anchorableAtCaret,
  copyAnchorLink,
  getAnchorControl,
  getAnchors,
  getAnchorText,
  updateAnchorControls,
} from "./anchorControls";
import { keepNames } from "./keepNames";
import { openAnchorDialog } from "./openAnchorDialog";
import "./anchor-control.css";

export function addAnchors(editor: Editor, field: RichTextField): void {
  const urlPrefix = field.options.contentPageLink ?? "";
  // A null name takes the attribute away. The change is one transaction, so a single undo brings
  // the former name back.
  const setName = (anchor: HTMLElement, name: string | null) => {
    editor.undoManager.transact(() => {
      editor.dom.setAttrib(anchor, "id", name);
      field._registerChange();
    });
  };
  const edit = (anchor: HTMLElement) => {
    // Blanks become hyphens before the slug is made, and the suggestion ends after 60 characters.
    // It counts only for a line without a name, since an existing id goes first.
    const suggestion = createSlug(getAnchorText(anchor).trim().replace(/\s+/g, "-")).slice(0, 60);
    // The anchor's own name is not among the taken ones; otherwise an edit could not be confirmed
    // with the name unchanged.
    openAnchorDialog({
      isEdit: anchor.id !== "",
      id: anchor.id || suggestion,
      urlPrefix,
      taken: getAnchors(editor).flatMap((other) => (other === anchor ? [] : other.id)),
      onSubmit: (name) => setName(anchor, name),
    });
  };
  const actions: Record<AnchorAction, (anchor: HTMLElement) => void> = {
    copy: ({ id }) => void copyAnchorLink(urlPrefix, id),
    edit,
    // Only the name goes, while the line and its text stay.
    remove: (anchor) => setName(anchor, null),
  };

  editor.ui.registry.addToggleButton("anchor", {
    icon: "anchor",
    tooltip: i18n.get("editor.field.rich-text.plugin.anchor.title.add"),
    // The same button names a new anchor and edits an existing one, as edit looks at the id. With
    // the caret outside any line that can be an anchor, nothing happens.
    onAction() {
      const anchor = anchorableAtCaret(editor);
      if (anchor) edit(anchor);
    },
    onSetup: followNode(editor, () => Boolean(anchorableAtCaret(editor)?.id)),
  });

  whenTextChanges(editor, () => updateAnchorControls(editor));
  keepNames(editor);
  // Keys would take the buttons behind a line for a part of it.
  const freeLine = ({ target }: KeyboardEvent) => {
    const control = getAnchorControl(anchorableAtCaret(editor));
    // A key pressed on one of the buttons must still find it there, so the control stays in that
    // case.
    if (!control || (target as Element).closest("button")) return;
    control.remove();
    // The timer runs after the key has done its work on the line, and then the buttons come back.
    // The editor may have been removed in the meantime.
    setTimeout(() => editor.removed || updateAnchorControls(editor));
  };
  // The last argument puts this handler in front of those already registered, so the buttons are
  // gone before they deal with the key.
  editor.on("keydown", freeLine, true);
  editor.on("click", (event) => {
    const button = (event.target as Element).closest<HTMLElement>("[data-anchor-action]");
    // From the button it is two steps up: first the control that createControl makes, then the
    // line that holds it. A change to that nesting must be matched here.
    const anchor = button?.parentElement?.parentElement;
    if (!button || !anchor) return;
    event.preventDefault();
    actions[button.dataset.anchorAction as AnchorAction](anchor);
  });
}
