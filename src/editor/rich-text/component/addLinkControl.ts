/** The component's own link dialog, under the name that toolbars have for it. */
import { followNode } from "./followNode";
import type { Editor } from "./hugerte";

export function addLinkControl(editor: Editor): void {
  const linkAtCaret = () => editor.selection.getNode().closest("a[href]") !== null;
  editor.ui.registry.addToggleButton("hyperlink", {
    icon: "link",
    tooltip: "Insert/edit link",
    onAction: () => void editor.execCommand("mceLink"),
    onSetup: followNode(editor, linkAtCaret),
  });
  editor.on("PreInit", () => {
    const { quicklink } = editor.ui.registry.getAll().contextToolbars;
    // The one name that the component does not translate.
    if (quicklink && "label" in quicklink) quicklink.label = editor.translate("Link");
  });
}
