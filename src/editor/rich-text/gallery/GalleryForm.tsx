/** The pictures of a gallery: added, put in order, named and removed; and how readers will see them. */
import { type DragEvent, type ReactNode, useState } from "react";
import type { StoredGalleryType } from "../../../content/rich-text/replaceGalleries";
import { useTranslate } from "../../../core/adapters/i18n";
import { containerBridge } from "../../../core/adapters/containerBridge";
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { getRuntimeAdapter } from "../../../core/adapters/runtime";
import { SortableList } from "../../../ui-kit/form-kit/sortable-list/SortableList";
import { TileChooser } from "../../../ui-kit/form-kit/TileChooser";
import { Icon } from "../../../ui-kit/icons/Icon";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { convertFileHandles } from "../uploads/convertFileHandles";
import { askToRemove, editTitle } from "./entryDialogs";
import "./gallery-form.css";
import type { GalleryImageEntry } from "./renderGallery";

/**
 * The id belongs to the open form and is not written into the gallery's markup. Titles, removals
 * and measured sizes find their entry by it, since one picture may stand in a gallery twice and
 * its address would then match both.
 */
export type GalleryEntry = GalleryImageEntry & { id: string };

/**
 * The parent owns the entries, the type and the uploads. The form reports what somebody does and
 * is drawn anew with the result.
 */
export interface GalleryFormProps {
  /**
   * In the order in which they are listed and later rendered.
   */
  entries: GalleryEntry[];
  /** The entries may be others by then: pictures arrive while somebody writes a title. */
  onChange: (change: (entries: GalleryEntry[]) => GalleryEntry[]) => void;
  /**
   * Gets the chosen files as they are, before any upload. The method tells whether they came from
   * the file chooser or were dropped.
   */
  onPick: (files: FileHandle[], method: "click" | "drop") => void;
  /** As long as something is uploaded. */
  onCancel?: () => void;
  /** Without a type there is no choice of it. */
  type?: StoredGalleryType;
  /**
   * Called from the type switch, which is drawn only when a type is given.
   */
  onTypeChange: (type: StoredGalleryType) => void;
  /**
   * Counts only when the type switch appears; a later change of it has no effect while the switch
   * stays.
   */
  startsCollapsed: boolean;
}

/**
 * The order of the tiles. Each value is also part of a translation key and of the name of the
 * tile's picture, so a new type needs both.
 */
const types: StoredGalleryType[] = ["thumbnails", "slideshow"];

/**
 * Holds no list of its own. A new title or a removal goes up as a function of the list, and finds
 * its entry by id in whatever the list is when the small dialog is confirmed, not when it was
 * opened. Moving hands over the whole list in its new order.
 */
export function GalleryForm(props: GalleryFormProps): ReactNode {
  const { entries, onChange, onCancel, type, onTypeChange, startsCollapsed } = props;
  const t = useTranslate();
  // Shortens the keys of this plugin; further values are passed on to the translation.
  const text = (key: string, ...values: unknown[]) =>
    t(`editor.field.rich-text.plugin.image-gallery.${key}`, ...values);
  return (
    <div className="gallery-form">
      {type && <GalleryTypeSwitch type={type} onChange={onTypeChange} startsCollapsed={startsCollapsed} />}
      <DropZone {...props} />
      {onCancel && (
        <button type="button" className="light" onClick={onCancel}>
          {t("FileUpload.cancel")}
        </button>
      )}
      {entries.length === 0 && <p className="blank-slate">{text("blankslate")}</p>}
      <SortableList
        items={entries}
        onMove={(moved) => onChange(() => moved)}
        maxHeight={400}
        renderItem={(entry) => (
          <>
            <figure style={{ backgroundImage: cssUrl(preview(entry)) }} />
            <div className="gallery-form-title">
              {entry.title}
              <small>{entry.label || entry.src.split("/").at(-1)}</small>
            </div>
            <button
              type="button"
              className="light edit-title"
              aria-label={text("edit-title")}
              title={text("edit-title")}
              onClick={() =>
                editTitle(entry.title, (title) =>
                  onChange((all) =>
                    all.map((other) => (other.id === entry.id ? { ...other, title } : other)),
                  ),
                )
              }
            >
              <Icon name="edit" />
            </button>
            <button
              type="button"
              className="light negative remove-image"
              aria-label={text("remove")}
              title={text("remove")}
              onClick={() =>
                askToRemove(() => onChange((all) => all.filter((other) => other.id !== entry.id)))
              }
            >
              <Icon name="trash" />
            </button>
          </>
        )}
      />
    </div>
  );
}

/**
 * Asks for a small picture of 100 by 50 for the row in the list, instead of loading the one at the
 * entry's own address.
 */
const preview = ({ src }: GalleryEntry) =>
  ImageUtil.resizeImage(src, { cMode: "fill", width: 100, height: 50, adjustToRetina: true });

/**
 * A single button for clicking and dropping. That `onCancel` is given doubles as the sign of a
 * running upload: a spinner then takes the place of icon and words, and only the label still names
 * the button. It is not disabled meanwhile, so further files can be added.
 */
function DropZone({ onPick, onCancel }: Pick<GalleryFormProps, "onPick" | "onCancel">): ReactNode {
  const t = useTranslate();
  const text = t("editor.field.rich-text.plugin.image-gallery.add-image");
  // Browsers let nothing be dropped on an element unless its dragover event is prevented.
  const allow = (event: DragEvent) => {
    event.preventDefault();
    event.dataTransfer.dropEffect = "copy";
  };
  // Without preventing the default, a browser may open the dropped file in place of the page.
  // Stopping the event keeps handlers further up from taking the same files again.
  const drop = (event: DragEvent) => {
    event.preventDefault();
    event.stopPropagation();
    // Renamed because `types` is the list of gallery types in this module. Dragged text or a
    // dragged link has no "Files" among its kinds, and is ignored.
    const { types: kinds, files } = event.dataTransfer;
    if (kinds.includes("Files")) onPick(convertFileHandles(files), "drop");
  };
  return (
    <button
      type="button"
      className="dropzone"
      aria-label={text}
      onClick={() => getRuntimeAdapter().requestFiles({ type: "image" }, (files) => onPick(files, "click"))}
      onDragOver={allow}
      onDrop={drop}
    >
      {onCancel ? (
        <LoaderSpinner />
      ) : (
        <>
          <Icon name="image" />
          {text}
        </>
      )}
    </button>
  );
}

interface GalleryTypeSwitchProps {
  type: StoredGalleryType;
  onChange: (type: StoredGalleryType) => void;
  startsCollapsed: boolean;
}

/**
 * Whether the tiles are shown is known only here, while the type comes from the parent. The button
 * names the current type, so it can be read while the tiles are hidden.
 */
function GalleryTypeSwitch({ type, onChange, startsCollapsed }: GalleryTypeSwitchProps): ReactNode {
  const t = useTranslate();
  // The prop is the first value only; from then on the button decides.
  const [isCollapsed, setCollapsed] = useState(startsCollapsed);
  // Calls can be nested: the inner one translates the name of the type, the outer one puts it into
  // the label of the button.
  const text = (key: string, value?: string) =>
    t(`editor.field.rich-text.plugin.image-gallery.${key}`, value);
  return (
    <div>
      <button
        type="button"
        className="gallery-type-toggle"
        aria-expanded={!isCollapsed}
        onClick={() => setCollapsed(!isCollapsed)}
      >
        {text("toggle", text(`type-${type}`))}
        <Icon char="J" />
      </button>
      {!isCollapsed && (
        <TileChooser
          items={types.map((value) => ({
            value,
            title: text(`type-${value}`),
            image: containerBridge().getMutableStaticFilePath(`/img/shared/gallery-type-${value}.svg`),
          }))}
          selected={type}
          onChange={onChange}
          aria-label={text("toggle", "")}
        />
      )}
    </div>
  );
}
