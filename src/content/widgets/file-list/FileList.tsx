/*
 * Keeps a list of files as a widget whose content is the markup of the file list block. The files
 * live in that markup and not in the settings: opening the form parses them out, submitting
 * normalizes them, and writing the code serializes them into the placeholder. When the form has
 * given no files, those in the editor's markup are written back.
 */
import type { ReactNode } from "react";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { fileListConfigMessages, fileListForm } from "../../blocks/file-list/FileListBlockConfig";
import { FILE_LIST_BLOCK_TAG } from "../../blocks/file-list/fileListBlock";
import type { FileListConfigValues } from "../../blocks/file-list/fileListConfigProps";
import {
  type FileListEntry,
  normalizeFiles,
  parseFiles,
  serializeFiles,
  toFormFiles,
} from "../../blocks/file-list/FileListValues";
import type { CommonConfigProps } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { BlockBackedWidget } from "../BlockBackedWidget";
import type { WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";

const id = "quillmere.content.widgets.FileList";

interface FileListValues extends WidgetValues {
  /** As the form has submitted them; else those in the editor count. */
  files?: FileListEntry[];
}

/**
 * Markup without the block's tag is searched as a whole, so a missing wrapper is read like an
 * empty one.
 */
function readEditedFiles(wrapperHTML = ""): FileListEntry[] {
  const wrapper = parseInert(wrapperHTML);
  return parseFiles(wrapper.querySelector(FILE_LIST_BLOCK_TAG) ?? wrapper);
}

export default class FileList extends BlockBackedWidget<FileListValues, FileListConfigValues> {
  protected override readonly id = id;
  protected override readonly tag = FILE_LIST_BLOCK_TAG;
  protected override readonly kind = "file-list";
  protected override readonly messages = fileListConfigMessages;

  /**
   * A missing setting stays missing; "true" stays "true", and other text such as "yes" becomes
   * "false".
   */
  protected override readBlockAttributes({ "show-heading": showHeading }: WidgetConfig) {
    return { "show-heading": showHeading && String(showHeading === "true") };
  }

  /**
   * The settings hold no files, so nothing is taken from them here.
   */
  protected override readValues() {
    return {};
  }

  getCode({ files, onCard = true, ...values }: FileListValues, wrapperHTML?: string): string {
    // Only missing files fall back to the editor's markup. An empty list from the form is kept, so
    // that the last file can be removed.
    const list = serializeFiles(files ?? readEditedFiles(wrapperHTML));
    return writePlaceholder(id, { ...values, onCard }, {}, list);
  }

  override async _prepareInitialValues(values?: FileListValues, wrapperHTML?: string) {
    const files = toFormFiles(readEditedFiles(wrapperHTML));
    // Without values there is nothing to edit, and the result is undefined even if files were
    // found.
    return values && { ...(await super._prepareInitialValues(values)), files };
  }

  protected override renderForm(form: CommonConfigProps<FileListConfigValues>): ReactNode {
    return <ConfigForm form="FileListWidgetConfig" {...form} {...fileListForm} />;
  }

  protected override readForm({ files }: FileListConfigValues): FileListValues {
    return { files: normalizeFiles(files) };
  }
}

registerWidget(id, FileList);
