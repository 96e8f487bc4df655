/** The component's own link dialog, under the name that toolbars have for it. */
import { followNode } from "./followNode";
import type { Editor } from "./hugerte";

/** A web address as people type it, without its beginning. */
const bareAddress = /^[\w-]+(?:\.[\w-]+)*\.[a-z]{2,}(?:[:/?#]|$)/i;

/** Also of other programs, as in "msteams:/l/chat". */
const fullAddress = /^[a-z][\w+.-]*:/i;

export function addLinkControl(editor: Editor): void {
  editor.options.set(
    "urlconverter_callback",
    (url: string, _element: unknown, _onSave: boolean, name: string) => {
      if (name === "href" && bareAddress.test(url)) return `https://${url}`;
      return !url || fullAddress.test(url) ? url : editor.documentBaseURI.toAbsolute(url);
    },
  );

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
