/** Finds the field in a comment's form. The one with mentions holds text areas that are out of sight. */
export const commentField = ".mention-field, textarea";

/** Puts the cursor behind what a comment field holds already. */
export function focusField(field: HTMLElement | null | undefined): void {
  field?.focus();
  if (field instanceof HTMLTextAreaElement) field.setSelectionRange(field.value.length, field.value.length);
}
