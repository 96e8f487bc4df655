/** Puts the cursor behind what a comment field holds already. */
export function focusField(area: Element | null | undefined): void {
  if (!(area instanceof HTMLTextAreaElement)) return;
  area.focus();
  area.setSelectionRange(area.value.length, area.value.length);
}
