/** The dialog in which a gallery is put together. */
import { nanoid } from "nanoid";
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { api } from "../../../core/api/api";
import type { MediaRecord } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { preloadImg } from "../../../ui-kit/images/preloadImg";
import { ContentMode } from "../ContentMode";
import type { RichTextField } from "../RichTextField";
import { uploadFiles } from "../uploads/uploadFiles";
import { type GalleryEntry, GalleryForm } from "./GalleryForm";
import { readGallery, readGalleryType, renderGallery, toEntry } from "./renderGallery";

/** Elsewhere the type stays as it is. */
const withTypes = [ContentMode.StaticPage, ContentMode.ArticlePost, ContentMode.RichText];

const text = (key: string) => i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`);

/** `onDone` gets a new gallery, in place of the given one. */
export function openGalleryDialog(
  field: RichTextField,
  gallery: HTMLElement | undefined,
  onDone: (gallery: HTMLElement) => void,
): void {
  // The dialog takes a plain element; the form is rendered into it with each `draw`.
  const content = document.createElement("div");
  // Plain variables hold the state, not React. Whoever changes one in a way that should show must
  // call `draw` afterwards.
  let entries: GalleryEntry[] = readGallery(gallery).map((entry) => ({ ...entry, id: nanoid() }));
  let type = readGalleryType(gallery);
  // Order, titles and ids all count. A picture that is removed and uploaded again gets a new id,
  // and so counts as a change.
  const state = () => JSON.stringify([type, entries]);
  let before = state();
  // One controller for each batch of files. While the set is not empty, the OK button shows
  // loading, the form offers to cancel, and the content counts as unsaved.
  const uploads = new Set<AbortController>();
  // An upload may end after the dialog is gone; `draw` must not render into the unmounted content
  // then.
  let isOpen = true;

  const dialog = new Dialog(
    {
      type: "confirm",
      cssClass: "add-gallery wide",
      headline: text("add"),
      content,
      okButtonText: text("ok"),
      cancelButtonText: text("cancel"),
      submitByButton: true,
      onHide() {
        // Must come first: `cancelUploads` draws at its end, and `draw` does nothing once this is
        // false.
        isOpen = false;
        cancelUploads();
        unmountSafely(content);
      },
    },
    () => {
      // An emptied gallery stays as it was.
      if (entries.length > 0 && state() !== before) onDone(renderGallery(entries, null, type));
    },
  );

  // Batches can run side by side. With two of them the set goes from 2 to 1 to 0, and only at 0
  // can the dialog be confirmed again.
  const upload = async (files: FileHandle[], method: "click" | "drop") => {
    void api.trackFileUpload(method, files.length, "editor-content-gallery-image");
    const cancellation = new AbortController();
    uploads.add(cancellation);
    draw();
    // Keeps only images from what was uploaded. It reads the list at the time of the call, so
    // titles written or pictures moved during the upload are kept.
    const add = (records: MediaRecord[]) => {
      const images = records.filter(({ resourceInfo }) => resourceInfo.type === "image");
      entries = [...entries, ...images.map((record) => ({ ...toEntry(record), id: nanoid() }))];
    };
    await uploadFiles(field, files, add, cancellation.signal);
    // After a cancellation the set is empty already, and this changes nothing.
    uploads.delete(cancellation);
    draw();
  };

  /** Readers are shown no picture without a size. */
  const measure = ({ id, src }: GalleryEntry) =>
    preloadImg(src, ({ naturalWidth: width, naturalHeight: height }) => {
      // Asked before the sizes are entered, as they alter the state, too. In an untouched gallery,
      // a picture that goes from 0 by 0 to 800 by 600 moves `before` along, so the dialog does not
      // count it as somebody's change.
      const isUnchanged = state() === before;
      entries = entries.map((entry) => (entry.id === id ? { ...entry, width, height } : entry));
      if (isUnchanged) before = state();
    });
  // Concerns the entries of the given gallery only; uploaded ones come later and bring the sizes
  // of their record.
  entries.filter(({ width, height }) => !width || !height).forEach(measure);

  const cancelUploads = () => {
    uploads.forEach((upload) => upload.abort());
    uploads.clear();
    draw();
  };

  // Brings the unsaved mark, the OK button and the form in line with the variables above.
  function draw(): void {
    if (!isOpen) return;
    content.toggleAttribute("data-unsaved", uploads.size > 0 || state() !== before);
    dialog.okButtonLoading(uploads.size > 0, i18n.get("editor.field.rich-text.plugin.image.uploading"));
    renderInto(
      content,
      <GalleryForm
        entries={entries}
        onChange={(change) => {
          // The function is applied to the current list, which may have grown since the form was
          // last drawn.
          entries = change(entries);
          draw();
        }}
        onPick={(files, method) => void upload(files, method)}
        onCancel={uploads.size > 0 ? cancelUploads : undefined}
        type={withTypes.includes(field.options.contentMode as ContentMode) ? type : undefined}
        onTypeChange={(chosen) => {
          type = chosen;
          draw();
        }}
        startsCollapsed={gallery !== undefined}
      />,
    );
  }
  // Comes last because it needs the dialog and `cancelUploads`, which are constants and cannot be
  // used before their lines have run.
  draw();
}
