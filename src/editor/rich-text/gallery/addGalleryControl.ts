/** The toolbar's control for galleries: a new one at the caret, or the one on which the caret stands. */
import { i18n } from "../../../core/i18n/i18n";
import type { Editor } from "../component/hugerte";
import { putObject } from "../component/insertObject";
import { followNode } from "../component/followNode";
import type { RichTextField } from "../RichTextField";
import { openGalleryDialog } from "./openGalleryDialog";

/**
 * Also finds the gallery when the selected node lies inside it. `closest` gives null for no match;
 * the dialog and the button's state both expect undefined for that.
 */
const galleryAtCaret = (editor: Editor) =>
  editor.selection.getNode().closest<HTMLElement>(".picture-gallery") ?? undefined;

export function addGalleryControl(editor: Editor, field: RichTextField): void {
  const addGallery = () => {
    // Looked up before the dialog opens, so that the result replaces this gallery wherever the
    // selection is when somebody confirms.
    const edited = galleryAtCaret(editor);
    openGalleryDialog(field, edited, (gallery) => {
      putObject(editor, gallery, edited);
      field._registerChange();
    });
  };
  editor.ui.registry.addToggleButton("gallery", {
    icon: "gallery",
    tooltip: i18n.get("editor.field.rich-text.plugin.image-gallery.add"),
    onAction: addGallery,
    onSetup: followNode(editor, () => galleryAtCaret(editor) !== undefined),
  });
  // The click decides only whether the dialog opens. Which gallery is edited comes from the
  // selection, as with the button.
  editor.on("dblclick", (event) => {
    if ((event.target as Element).closest(".picture-gallery")) addGallery();
  });
}
