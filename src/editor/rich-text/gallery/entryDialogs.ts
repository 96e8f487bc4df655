/** The questions about one picture of a gallery. */
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { DomUtil } from "../../../ui-kit/dom/DomUtil";

const text = (key: string) => i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`);

export function editTitle(title: string, onChange: (title: string) => void): void {
  const content = DomUtil.createEl("div", "input-group");
  DomUtil.createEl("p", "description", null, null, content).append(text("edit-title.description"));
  const placeholder = text("edit-title.placeholder");
  const input = DomUtil.createEl("input", null, null, { placeholder, "aria-label": placeholder }, content);
  input.value = title;
  const dialog = new Dialog(
    {
      type: "confirm",
      headline: text("edit-title"),
      content,
      okButtonText: text("ok"),
      cancelButtonText: text("cancel"),
    },
    () => onChange(input.value),
  );
  input.focus();
  input.select();
  dialog.recalcPos();
}

export function askToRemove(onConfirm: () => void): void {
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
