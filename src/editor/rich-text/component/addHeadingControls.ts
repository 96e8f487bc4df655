/** Toggles for the three levels of headings. The component's own show a short text that is not part of their name. */
import type { Editor } from "./hugerte";

const letter = "M4 6v12M12 6v12M4 12h8";
const digits = [
  "M16 9.5l3-2V18",
  "M15.5 9.5a2.5 2.5 0 1 1 4.5 1.5L15.5 18H21",
  "M15.5 7.5H20.5L17.5 12a3 3 0 1 1-2.5 5",
];

export function addHeadingControls(editor: Editor): void {
  digits.forEach((digit, index) => {
    const name = `heading${index + 1}`;
    const format = `h${index + 1}`;
    const path = `<path d="${letter}${digit}" fill="none" stroke="currentColor" stroke-width="1.8"/>`;
    editor.ui.registry.addIcon(name, `<svg width="24" height="24">${path}</svg>`);
    editor.ui.registry.addToggleButton(name, {
      icon: name,
      tooltip: `Heading ${index + 1}`,
      onAction: () => editor.execCommand("mceToggleFormat", false, format),
      onSetup: (api) => {
        api.setActive(editor.formatter.match(format));
        return editor.formatter.formatChanged(format, api.setActive).unbind;
      },
    });
  });
}
