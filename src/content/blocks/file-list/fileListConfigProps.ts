/*
 * Types the form of a file list: its values hold the files in their form shape, and its props add
 * a loader and an upload function to the common ones.
 */
import type { ReactNode } from "react";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import type { CommonConfigProps } from "../../config/commonConfig";
import type { FormFile } from "./FileListValues";

export interface FileListConfigValues extends WidgetConfigValues {
  files: FormFile[];
}

export interface FileListWidgetConfigProps extends CommonConfigProps<FileListConfigValues> {
  /** Shown while a file is uploaded. */
  loader: ReactNode;
  uploadFile: (file: File) => Promise<string>;
}
