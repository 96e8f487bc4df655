/** Pictures and other files enter a text by a control of the toolbar, by dropping and by pasting them. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { getRuntimeAdapter } from "../../../core/adapters/runtime";
import { i18n } from "../../../core/i18n/i18n";
import type { Editor } from "../component/hugerte";
import type { RichTextField } from "../RichTextField";
import { convertFileHandles } from "./convertFileHandles";
import { uploadFilesWithPlaceholder } from "./uploadFilesWithPlaceholder";

export function addUploads(editor: Editor, field: RichTextField): void {
  const upload = (files: FileHandle[], method: "click" | "drop") =>
    void uploadFilesWithPlaceholder(editor, field, files, method);

  for (const [name, icon, type] of [
    ["image", "image", "image"],
    ["attachment", "attachment", "all"],
  ] as const) {
    editor.ui.registry.addButton(name, {
      icon,
      tooltip: i18n.get(`editor.field.rich-text.plugin.${name}.add`),
      onAction: () => getRuntimeAdapter().requestFiles({ type }, (files) => upload(files, "click")),
    });
  }

  editor.on("drop", (event) => {
    const files = event.dataTransfer?.files;
    if (!files?.length || event.isDefaultPrevented()) return;
    event.preventDefault();
    const range = editor.getDoc().caretRangeFromPoint(event.clientX, event.clientY);
    if (range) editor.selection.setRng(range);
    upload(convertFileHandles(files), "drop");
  });

  // A screenshot, say. Copied text may come with a picture of itself.
  editor.on("paste", (event) => {
    const data = event.clipboardData;
    if (!data?.files.length || data.types.includes("text/html") || data.types.includes("text/plain")) return;
    event.preventDefault();
    upload(convertFileHandles(data.files), "drop");
  });
}
