/** The component's own link dialog, under the name that toolbars have for it. */
import { followNode } from "./followNode";
import type { Editor } from "./hugerte";

/** A web address as people type it, without its beginning. */
const bareAddress = /^[\w-]+(?:\.[\w-]+)*\.[a-z]{2,}(?:[:/?#]|$)/i;

/** Opens another program. The component takes it for a path when one slash follows. */
const appAddress = /^(?!https?:|javascript:)[a-z][\w+.-]*:\/(?!\/)/i;

export function addLinkControl(editor: Editor): void {
  const convert = editor.convertURL.bind(editor);
  const convertURL: typeof convert = (url, name, element) => {
    if (bareAddress.test(url)) return `https://${url}`;
    return appAddress.test(url) ? url : convert(url, name, element);
  };
  editor.convertURL = convertURL;
  // For the text that leaves the component.
  editor.options.set("url_converter", convertURL);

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
