/** Entries that are drawn anew must not take the focus of someone who is going through them by keyboard. */
export function keepFocus(root: Element, redraw: () => void): void {
  const focused = document.activeElement;
  const id = root.contains(focused) && focused?.getAttribute("data-menu-item-id");
  redraw();
  if (!id) return;
  root.querySelector<HTMLElement>(`[data-menu-item-id="${CSS.escape(id)}"]`)?.focus({ preventScroll: true });
}
