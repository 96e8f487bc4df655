/** How a list of files looks, to readers and to editors. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { FileIcon } from "../../../ui-kit/file-icons/FileIcon";
import { Icon } from "../../../ui-kit/icons/Icon";
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import { BlockUtil } from "../base/BlockUtil";
import type { ContentBlock } from "../base/ContentBlockElement";
import { useRenderTracking } from "../base/useRenderTracking";
import "./file-list.css";
import { type FileListEntry, formatFileDate, parseFiles, serializeFiles } from "./FileListValues";

const FILE_LIST_BLOCK_ATTRIBUTES = [
  { name: "showHeading", attr: "show-heading", type: "boolean", defaultValue: false },
] as const;

/**
 * The heading switch is read from the block itself, the files from its stored form, so the result
 * does not depend on what is drawn at the moment.
 */
const getFileListProps = (block: ContentBlock) => ({
  ...BlockUtil.parseAttributes(block, FILE_LIST_BLOCK_ATTRIBUTES),
  files: parseFiles(block.toStoredForm()),
});

type FileListProps = ReturnType<typeof getFileListProps>;

const FileListBlockConfig = lazyContent(
  async () => (await import("./FileListBlockConfig")).FileListBlockConfig,
);

/**
 * Readers get the tracked list and editors the plain one, both from the same props. The drawn rows
 * carry enough markers for readInnerContent to recover the stored list from them.
 */
export const drawing: WidgetBlockDrawing = {
  renderContent: (block) => <TrackedFileList {...getFileListProps(block)} />,
  renderContentInEditor: (block) => <FileListView {...getFileListProps(block)} isInEditor />,
  renderConfig: (block, close) => (
    <FileListBlockConfig block={block} editor={block.editor} closeModal={close} />
  ),
  // Turns drawn rows back into plain list markup: parseFiles collects the entries from their
  // markers and serializeFiles writes them. Icons, headings and formatted dates are left behind.
  // With no files the result is an empty list.
  readInnerContent: (block) => serializeFiles(parseFiles(block)),
};

/**
 * Builds a class name: "name" becomes "ui-commons__file-list-widget__name".
 */
const part = (name: string) => `ui-commons__file-list-widget__${name}`;

/**
 * A component of its own, because a hook may not be called conditionally: this way the editor's
 * drawing does without the tracking.
 */
function TrackedFileList(props: FileListProps): ReactNode {
  useRenderTracking("render_file_list_widget");
  return <FileListView {...props} />;
}

export function FileListView({
  files,
  showHeading,
  isInEditor,
}: FileListProps & { isInEditor?: boolean }): ReactNode {
  const t = useTranslate();
  // For readers isInEditor is undefined, and React then leaves data-editor out. The message for an
  // empty list is a list item too, since the wrapper has the role of a list.
  return (
    <div className={part("widget-wrapper")} role="list" data-editor={isInEditor}>
      {showHeading && <FileListHeading />}
      {files.length === 0 && (
        <p className={part("no-files")} role="listitem">
          {t("widgets.file-list.no-files")}
        </p>
      )}
      {files.map((file, index) => (
        <FileRow key={String(index)} {...file} isInEditor={isInEditor} />
      ))}
    </div>
  );
}

function FileRow({
  name,
  type,
  description,
  date,
  url,
  isInEditor,
}: FileListEntry & { isInEditor?: boolean }): ReactNode {
  // These markers, with those on the name, description and date below, are what readDrawnFile
  // reads. The type is kept as stored, say "pdf", and only the icon gets it in upper case.
  const markers = { "data-filelist-item": "", "data-filelist-type": type, "data-filelist-url": url };
  // The description is compared with undefined, so an empty one still draws its element and is
  // read back as empty, not as missing. The date's element holds the raw value in its attribute
  // and the formatted one as text.
  const content = (
    <>
      <span className={part("file-type-icon-wrapper")}>
        <FileIcon type={type.toUpperCase()} />
      </span>
      <span className={part("name-and-description")}>
        <span className={part("name")} data-filelist-name="" aria-label={name}>
          {name}
        </span>
        {description !== undefined && (
          <span className={part("description")} data-filelist-description="" aria-label={description}>
            {description}
          </span>
        )}
      </span>
      <span className={part("date-updated-and-download")}>
        <span className={part("date-updated")} data-filelist-date={date}>
          {formatFileDate(date)}
        </span>
        <span className={part("download")}>{url && <Icon name="download" />}</span>
      </span>
    </>
  );
  // Only a file with an address, shown to a reader, becomes a link; in the editor a click must not
  // lead away from the text. Either way exactly one element per file carries the markers. If both
  // the list item and the link had them, parseFiles would count the file twice.
  return url && !isInEditor ? (
    <div role="listitem">
      <a className={part("file-row")} {...markers} href={url} target="_blank" rel="noopener noreferrer">
        {content}
      </a>
    </div>
  ) : (
    <div role="listitem" className={part("file-row")} {...markers}>
      {content}
    </div>
  );
}

/**
 * Reuses the class names of a row's parts, so the headings follow the same columns. It has no
 * data-filelist-item marker, which keeps parseFiles from taking it for a file, and it is hidden
 * from screen readers because it is no item of the list.
 */
function FileListHeading(): ReactNode {
  const t = useTranslate();
  return (
    <div className={`${part("file-row")} ${part("heading")}`} aria-hidden>
      <span className={`${part("file-type-icon-wrapper")} ${part("heading-file-icon")}`}>
        <Icon name="file" />
      </span>
      <span className={`${part("name-and-description")} ${part("heading-title-description")}`}>
        {t("widgets.file-list.title-desc")}
      </span>
      <span className={part("date-updated-and-download")}>
        <span className={`${part("date-updated")} ${part("heading-date")}`}>
          {t("widgets.file-list.date")}
        </span>
        <span className={`${part("download")} ${part("heading-download")}`} />
      </span>
    </div>
  );
}
