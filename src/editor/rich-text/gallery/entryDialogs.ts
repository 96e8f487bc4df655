/** The questions about one picture of a gallery. */
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { createElement } from "../../../ui-kit/dom/createElement";

const text = (key: string) => i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`);

/**
 * `onChange` gets the text once, on confirmation, even if it is the same as before. Cancelling
 * calls nothing.
 */
export function editTitle(title: string, onChange: (title: string) => void): void {
  const input = createElement("input");
  input.value = title;
  input.placeholder = text("edit-title.placeholder");
  input.ariaLabel = input.placeholder;
  const description = createElement("p", "description", text("edit-title.description"));
  const content = createElement("div", "input-group", description, input);
  // Compares with the first title instead of noting that something was typed: whoever adds a
  // letter and deletes it again has nothing unsaved.
  input.addEventListener("input", () => content.toggleAttribute("data-unsaved", input.value !== title));
  const dialog = new Dialog(
    {
      type: "confirm",
      cssClass: "edit-gallery-title",
      headline: text("edit-title"),
      content,
      okButtonText: text("ok"),
      cancelButtonText: text("cancel"),
    },
    () => onChange(input.value),
  );
  // An element can take the focus only when it is in the document, so this follows the making of
  // the dialog. With the old title selected, the first key replaces it.
  input.focus();
  input.select();
  dialog.recalcPos();
}

export function askToRemove(onConfirm: () => void): void {
  // `as const` keeps "confirm" a literal type; as a plain string it would be too wide for an
  // option with fixed values.
  const options = {
    type: "confirm",
    headline: text("remove-image"),
    content: text("remove-image.warning"),
    okButtonText: text("remove"),
    okButtonClass: "negative",
    cancelButtonText: text("cancel"),
  } as const;
  new Dialog(options, onConfirm);
}
