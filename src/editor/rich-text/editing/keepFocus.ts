/** Lets the keyboard write where somebody expects it, however the text has got the focus. */
import type { Ui } from "hugerte";
import type { Editor } from "../component/hugerte";
import { closed, editedPart } from "../component/nodes";

export function keepFocus(editor: Editor): void {
  leaveTools(editor);
  // What a widget can do stands in the text, too: keys on its buttons write nothing.
  const leaveToButtons = (event: KeyboardEvent) => {
    if (!event.ctrlKey && !event.metaKey && (event.target as Element).closest("button"))
      event.stopImmediatePropagation();
  };
  editor.on("keydown keypress", leaveToButtons, true);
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
      // The component would bring the caret back to where it was, or to another line when a selected widget is left.
      const part = (target as Element).closest("[contenteditable]");
      const hasSelected = editor.getBody().querySelector(".mce-offscreen-selection") !== null;
      if ((target as HTMLElement).isContentEditable && (hasSelected || part !== editedPart(editor)))
        editor.selection.placeCaretAt(clientX, clientY);
    };
    editor.getBody().addEventListener("mousedown", enterPart, true);
    // After a click the component gives the focus to the part around a selected widget, where the selection ends.
    editor.on("click", () => {
      const selected = editor.getBody().querySelector(`[data-mce-selected]${closed}`);
      if (selected && !editor.selection.getSel()?.rangeCount) editor.selection.select(selected);
    });
  });
}

/** Who has pressed a tool by key goes on in the text, not on the tool, once its dialog has closed. */
function leaveTools(editor: Editor): void {
  const wrap = () => {
    for (const tool of Object.values(editor.ui.registry.getAll().buttons) as Ui.Toolbar.ToolbarButtonSpec[]) {
      const { onAction } = tool;
      // Menus have none.
      if (!onAction) continue;
      tool.onAction = (api) => {
        if (editor.getContainer().contains(document.activeElement)) editor.focus();
        onAction(api);
      };
    }
  };
  // Before the toolbar is built.
  editor.on("SkinLoaded", wrap, true);
}
