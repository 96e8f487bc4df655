/** Sets up a list of files. */
import type { ReactNode } from "react";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import type { ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { UploadLoader } from "../../config/pictureForm";
import { type BlockConfigProps, BlockConfigForm } from "../base/BlockConfigForm";
import { FILE_LIST_BLOCK_TAG } from "./fileListBlock";
import type { FileListConfigValues } from "./fileListConfigProps";
import {
  normalizeFiles,
  parseFiles,
  serializeFiles,
  toFormFiles,
  uploadFileListFile,
} from "./FileListValues";

const key = (name: string) => `widgets.config.${name}`;

/**
 * Pairs the form's English texts with translation keys: "File" leads to
 * "widgets.config.file-item". The texts for a single file sit under "file-item", those for the
 * whole list under "file-list".
 */
export const fileListConfigMessages: ConfigMessageKeys = {
  "File list widget": key("file-list.heading"),
  Files: key("file-list.files.label"),
  "<0>Drop your files here </0><1>or click here to select</1>": key("file-list.files.placeholder"),
  File: key("file-item"),
  "File name": key("file-item.name"),
  "Date of file": key("file-item.date"),
  "Invalid date": key("file-item.date.invalid"),
  "File URL": key("file-item.url"),
  "Write a description": key("file-item.description"),
  "File upload failed": key("file-item.upload-error"),
  "Uploading {0} ...": key("file-item.uploading"),
  "You have to upload at least one file": key("file-list.errors.min-items"),
};

/**
 * What this form needs beyond the common props. Built once for the module, so each render passes
 * the same loader and the same function.
 */
export const fileListForm = { loader: <UploadLoader />, uploadFile: uploadFileListFile };

/**
 * Reading goes from the stored form through parseFiles to toFormFiles, which writes dates in the
 * user's language. Saving runs the other way: normalizeFiles restores ISO dates and drops the
 * form's ids, then serializeFiles builds the list markup that replaces the block's inner content.
 */
export function FileListBlockConfig(props: BlockConfigProps): ReactNode {
  return (
    <BlockConfigForm<FileListConfigValues>
      {...props}
      tag={FILE_LIST_BLOCK_TAG}
      messages={fileListConfigMessages}
      read={(block) => ({ files: toFormFiles(parseFiles(block.toStoredForm())) })}
      write={(block, { files }) => block.setInnerContent(serializeFiles(normalizeFiles(files)) as SafeHtml)}
    >
      {(form) => <ConfigForm form="FileListWidgetConfig" {...form} {...fileListForm} />}
    </BlockConfigForm>
  );
}
