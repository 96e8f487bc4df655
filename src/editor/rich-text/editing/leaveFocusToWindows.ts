/** The component's own windows lie above the dialog around the field, which would take the focus back or close. */
import { getTopDialog, trapDialogFocus, untrapDialogFocus } from "../../../navigation/urls/DialogHistoryUtil";
import { ModalCounter } from "../../../navigation/urls/ModalCounter";
import { catchSecondClick } from "../../../ui-kit/dialog/doubleClick";
import type { Editor } from "../component/hugerte";

export function leaveFocusToWindows(editor: Editor): void {
  // A window may report its end twice, and not at all when the editor goes away under it.
  const open = new Set<unknown>();
  let lastClick: MouseEvent | undefined;
  const close = (window: unknown) => {
    if (!open.delete(window)) return;
    if (lastClick) catchSecondClick(lastClick);
    ModalCounter.unregisterModal();
    if (ModalCounter.modalCount === 0) trapDialogFocus(getTopDialog());
  };
  editor.on("OpenWindow", ({ dialog }) => {
    open.add(dialog);
    ModalCounter.registerModal();
    if (ModalCounter.modalCount === 1) untrapDialogFocus(getTopDialog());
  });
  editor.on("CloseWindow", ({ dialog }) => close(dialog));
  const keepEscape = (event: KeyboardEvent) => {
    if (event.key === "Escape" && (event.target as Element).closest(".tox-hugerte-aux"))
      event.preventDefault();
  };
  const noteClick = (event: MouseEvent) => {
    lastClick = event;
  };
  document.addEventListener("keydown", keepEscape, true);
  document.addEventListener("click", noteClick, true);
  editor.on("remove", () => {
    open.forEach(close);
    document.removeEventListener("keydown", keepEscape, true);
    document.removeEventListener("click", noteClick, true);
  });
}
