/** The dialog in which a gallery is put together. */
import { nanoid } from "nanoid";
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { api } from "../../../core/api/api";
import type { MediaRecord } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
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
  const content = document.createElement("div");
  let entries: GalleryEntry[] = readGallery(gallery).map((entry) => ({ ...entry, id: nanoid() }));
  let type = readGalleryType(gallery);
  const state = () => JSON.stringify([type, entries]);
  const before = state();
  let uploads = 0;
  const closing = new AbortController();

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
        closing.abort();
        unmountSafely(content);
      },
    },
    () => {
      // An emptied gallery stays as it was.
      if (entries.length > 0 && state() !== before) onDone(renderGallery(entries, null, type));
    },
  );

  const upload = async (files: FileHandle[], method: "click" | "drop") => {
    void api.trackFileUpload(method, files.length, "editor-content-gallery-image");
    uploads += 1;
    draw();
    const add = (records: MediaRecord[]) => {
      const images = records.filter(({ resourceInfo }) => resourceInfo.type === "image");
      entries = [...entries, ...images.map((record) => ({ ...toEntry(record), id: nanoid() }))];
    };
    await uploadFiles(field, files, add, closing.signal);
    uploads -= 1;
    draw();
  };

  function draw(): void {
    if (closing.signal.aborted) return;
    content.toggleAttribute("data-unsaved", uploads > 0 || state() !== before);
    dialog.okButtonLoading(uploads > 0, i18n.get("editor.field.rich-text.plugin.image.uploading"));
    renderInto(
      content,
      <GalleryForm
        entries={entries}
        onChange={(changed) => {
          entries = changed;
          draw();
        }}
        onPick={(files, method) => void upload(files, method)}
        isUploading={uploads > 0}
        type={withTypes.includes(field.options.contentMode as ContentMode) ? type : undefined}
        onTypeChange={(chosen) => {
          type = chosen;
          draw();
        }}
        startsCollapsed={gallery !== undefined}
      />,
    );
  }
  draw();
}
