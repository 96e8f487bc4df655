/** Toggles for the three levels of headings. The component's own show a short text that is not part of their name. */
import type { Editor } from "./hugerte";

export function addHeadingControls(editor: Editor, hasTools: boolean): void {
  // Its keys make lines that a text cannot keep, too.
  editor.on("PreInit", () => {
    for (const key of hasTools ? "45689" : "123456789") editor.shortcuts.remove(`access+${key}`);
  });
  for (const level of [1, 2, 3]) {
    editor.ui.registry.addToggleButton(`heading${level}`, {
      icon: `heading${level}`,
      tooltip: `Heading ${level}`,
      onAction: () => editor.execCommand("mceToggleFormat", false, `h${level}`),
      onSetup: (api) => {
        const update = () => api.setEnabled(editor.selection.isEditable());
        editor.on("NodeChange", update);
        api.setActive(editor.formatter.match(`h${level}`));
        const { unbind } = editor.formatter.formatChanged(`h${level}`, api.setActive);
        return () => {
          unbind();
          editor.off("NodeChange", update);
        };
      },
    });
  }
}
