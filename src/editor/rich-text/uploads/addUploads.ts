/** Pictures and other files enter a text by a control of the toolbar, by dropping and by pasting them. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { api } from "../../../core/api/api";
import { getRuntimeAdapter } from "../../../core/adapters/runtime";
import type { MediaRecord } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { type Editor, hugerte } from "../component/hugerte";
import type { MediaBox } from "../media-box/MediaBox";
import { toOwnFormats } from "../paste/cleanPaste";
import { ContentMode } from "../ContentMode";
import type { RichTextField } from "../RichTextField";
import { convertFileHandles } from "./convertFileHandles";
import { renderMedia } from "./renderMedia";
import { uploadFiles } from "./uploadFiles";
import { UploadPlace } from "./UploadPlace";

/** Readers are shown no files in them. */
const textOnly: (ContentMode | undefined)[] = [ContentMode.Comment, ContentMode.PicturePost];

export function addUploads(editor: Editor, field: RichTextField, mediaBox?: MediaBox): void {
  const upload = (files: FileHandle[], method: "click" | "drop") => {
    // The drop and paste handlers have stopped the browser's own action by now, so in these modes
    // the files are ignored and not even counted.
    if (files.length === 0 || textOnly.includes(field.options.contentMode)) return;
    void api.trackFileUpload(method, files.length, "editor-content-attachment");
    void (mediaBox ? uploadIntoBox(field, mediaBox, files) : uploadIntoText(editor, field, files));
  };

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
    // Drops without files, such as moved text, stay with the component, and so do those that
    // another handler has already dealt with.
    if (!files?.length || event.isDefaultPrevented()) return;
    event.preventDefault();
    const { getCaretRangeFromPoint } = hugerte.dom.RangeUtils;
    // UploadPlace inserts itself at the caret, so the caret has to move under the pointer first.
    // Otherwise the files would land where the author last wrote.
    editor.selection.setRng(getCaretRangeFromPoint(event.clientX, event.clientY, editor.getDoc()));
    upload(convertFileHandles(files), "drop");
  });

  editor.on("paste", (event) => {
    const data = event.clipboardData;
    // Words win over files: if the clipboard holds both, nothing is prevented here and no upload
    // starts.
    if (!data?.files.length || holdsText(data)) return;
    event.preventDefault();
    // Counted as a drop, since the method knows only that and a click.
    upload(convertFileHandles(data.files), "drop");
  });
}

/**
 * Copied text may come with a picture of itself. Copied pictures come with markup, too, which often names a file of
 * the author's device.
 */
function holdsText(data: DataTransfer): boolean {
  const html = data.getData("text/html");
  // Markup, if there is some, decides alone: when cleaning leaves nothing of it, the files are
  // uploaded even if the plain text has words.
  return (html ? toOwnFormats(html) : data.getData("text/plain")).trim() !== "";
}

async function uploadIntoText(editor: Editor, field: RichTextField, files: FileHandle[]): Promise<void> {
  // Made before anything is awaited, so that it takes the caret's place at the moment of the
  // choice, drop or paste.
  const place = new UploadPlace(editor, files);
  // The gallery is asked for only when the records are there, because undo may have put another
  // element in its stead meanwhile.
  const close = async (records: MediaRecord[]) => place.close(await renderMedia(records, place.gallery));
  await uploadFiles(field, files, close, place.deletion);
  field._registerChange();
}

async function uploadIntoBox(field: RichTextField, box: MediaBox, files: FileHandle[]): Promise<void> {
  const { signal, end } = box.startLoading();
  // Unlike in the text, no gallery is passed on, and the box takes the rendered elements one by
  // one as arguments.
  const add = async (records: MediaRecord[]) => box.add(...(await renderMedia(records)));
  await uploadFiles(field, files, add, signal);
  end();
}
