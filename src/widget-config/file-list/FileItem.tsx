/** One file of a list: uploaded when it comes, then named, described and dated. */
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import type { FileListWidgetConfigProps } from "../../content/blocks/file-list/fileListConfigProps";
import type { FormFile } from "../../content/blocks/file-list/FileListValues";
import { useTranslate } from "../../core/adapters/i18n";
import { formatShortDate } from "../../ui-kit/date/shortDate";
import { FileIcon } from "../../ui-kit/file-icons/FileIcon";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { FieldErrorMessage } from "../../ui-kit/form-kit/fields/FieldErrorMessage";
import { DeleteIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import { defaultOnUploadError } from "../../ui-kit/errors/uploadFailures";
import { ErrorText } from "../../ui-kit/form-kit/KitStyles";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import "./file-form.css";

/**
 * Prefix of the class names of the row and its parts, which `file-form.css` is imported for.
 */
const className = "ui-commons__file-list-widget-config__file-item";

/** A file as the form holds it. */
export interface FileListItem extends FormFile {
  /** Until it is uploaded, and after that has failed. */
  file?: File;
  /**
   * True from the moment the item is made until `finish` clears it. The upload starts only for an
   * item that has both this and a `file`.
   */
  isUploading?: boolean;
  /**
   * Text that is already translated. While it is set, the name can't be edited, and the message
   * takes the place of the description and of the address error.
   */
  uploadError?: string;
}

export interface FileItemProps extends Pick<FileListWidgetConfigProps, "uploadFile" | "loader"> {
  /** The path of the file in the form. */
  name: string;
  onRemove: () => void;
  /** While any file is uploaded, only those on their way can be taken away. */
  isFixed: boolean;
}

/**
 * Starts the upload when it is mounted and writes the outcome into the form at `name`. The row has
 * to stay mounted while its file is on its way: a second mount with `isUploading` still set would
 * upload the file again.
 */
export function FileItem({ name, uploadFile, loader, onRemove, isFixed }: FileItemProps): ReactNode {
  const text = useConfigText();
  const t = useTranslate();
  // Kept from the first render and only shown as a placeholder. An empty date stays empty in the
  // form and fails its required rule.
  const [today] = useState(() => formatShortDate(new Date()));
  const { value: item, setValue } = useConfigField<FileListItem>(name);
  // The row may have moved up meanwhile, as others can be taken away.
  const finish = useEffectEvent((url?: string) => {
    // Success stores the address and drops the `File`; failure keeps the `File` and adds the
    // message. Either way `isUploading` ends, which releases the hold on the form.
    const result = url === undefined ? { uploadError: text("File upload failed") } : { url, file: undefined };
    // With no item left at this path there is nothing to complete, and writing would create a
    // broken entry.
    if (item) setValue({ ...item, ...result, isUploading: false });
  });
  // Gives nothing for files that were stored before, so the effect below leaves them alone.
  const upload = useEffectEvent(() => (item?.isUploading && item.file ? uploadFile(item.file) : undefined));
  useEffect(() => {
    // The path holds an index. Without this flag, the late answer for a removed row could be
    // written to the file that has moved into its place.
    let isGone = false;
    upload()?.then(
      (url) => !isGone && finish(url),
      (error: unknown) => {
        if (isGone) return;
        // Without an address, `finish` records the failure, and the row stays until the user
        // removes it.
        finish();
        defaultOnUploadError(error);
      },
    );
    return () => {
      isGone = true;
    };
  }, []);

  // An upload without an answer would hold the form for ever.
  const removeButton = (
    <button
      type="button"
      className={`${className}__remove`}
      aria-label={t("file-item.remove", item?.name)}
      style={{ visibility: isFixed && !item?.isUploading ? "hidden" : undefined }}
      onClick={onRemove}
    >
      <DeleteIcon width={20} height={20} color="#707070" />
    </button>
  );
  if (item?.isUploading) {
    // Without a loader the name is put into the sentence: `menu.pdf` gives "Uploading menu.pdf
    // ..." in English. With one, the bare name stands beside it.
    return (
      <div className={className}>
        {loader && <span className={`${className}__loader-wrapper`}>{loader}</span>}
        <span className={`${className}__loader-text`}>
          {loader ? item.name : text("Uploading {0} ...").replace("{0}", item.name ?? "")}
        </span>
        {removeButton}
      </div>
    );
  }
  // Reached by stored, uploaded and failed files alike; `uploadError` tells the failed ones apart.
  return (
    <div className={className}>
      <FileIcon type={item?.type ?? ""} />
      <div className={`${className}__text-info`}>
        <TextField
          isInline
          name={`${name}.name`}
          placeholder={text("File name")}
          aria-label={text("File name")}
          disabled={Boolean(item?.uploadError)}
        />
        {item?.uploadError ? (
          <ErrorText role="alert">{item.uploadError}</ErrorText>
        ) : (
          <>
            <TextField
              isInline
              name={`${name}.description`}
              placeholder={text("Write a description")}
              aria-label={text("Write a description")}
            />
            <FieldErrorMessage name={`${name}.url`} />
          </>
        )}
      </div>
      <div className={`${className}__date`}>
        <TextField isInline name={`${name}.date`} placeholder={today} aria-label={text("Date of file")} />
      </div>
      {removeButton}
    </div>
  );
}
