/** Lets the keyboard write where somebody expects it, however the text has got the focus. */
import type { Editor } from "../component/hugerte";

export function keepFocus(editor: Editor): void {
  editor.on("init", () => {
    // When a dialog gives the focus back to the frame, nothing in it has it. A menu may do so, too, and open a dialog.
    const focusText = () => {
      const hasFrameFocus = !editor.removed && document.activeElement === editor.iframeElement;
      if (hasFrameFocus && !editor.getDoc().querySelector(":focus")) editor.focus();
    };
    editor.getWin().addEventListener("focus", () => setTimeout(focusText));
    const enterPart = ({ target, clientX, clientY }: MouseEvent) => {
      // Else the first click into a part of a widget would put the caret at the start of the text.
      if (!editor.hasFocus()) editor.iframeElement?.focus();
      // While the widget is selected, the caret would fall into the line behind it.
      const part = (target as Element).closest<HTMLElement>("[contenteditable]");
      if (part?.contentEditable === "true" && part.closest("[data-mce-selected]"))
        editor.selection.placeCaretAt(clientX, clientY);
    };
    editor.getBody().addEventListener("mousedown", enterPart, true);
  });
}
