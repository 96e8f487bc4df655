/** The files of a list: dropped or chosen, put in order and removed. */
import { useFormikContext } from "formik";
import { nanoid } from "nanoid";
import { type ReactNode, useEffect } from "react";
import { formatShortDate } from "../../ui-kit/date/shortDate";
import { ConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { useFormHold } from "../../ui-kit/form-kit/config-form/formHold";
import { DropZone } from "../../ui-kit/form-kit/drop-zone/DropZone";
import { FieldFrame } from "../../ui-kit/form-kit/FieldFrame";
import { SortableList } from "../../ui-kit/form-kit/sortable-list/SortableList";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import { FileItem, type FileItemProps, type FileListItem } from "./FileItem";
import "./file-form.css";

const className = "ui-commons__file-list-widget-config__files";

/**
 * The type is what follows the last dot: `Menu.Final.PDF` gives `pdf`. Without a dot `lastIndexOf`
 * gives -1, so the whole name is taken and `README` becomes `readme`. A `lastModified` of 0 counts
 * as missing and gives the current date.
 */
const toItem = (file: File): FileListItem => ({
  id: nanoid(),
  file,
  type: file.name.slice(file.name.lastIndexOf(".") + 1).toLowerCase(),
  name: file.name,
  date: formatShortDate(new Date(file.lastModified || Date.now())),
  isUploading: true,
});

/**
 * Adding, moving and removing replace the whole array, while each `FileItem` writes to its own
 * index in it. Removal compares the `id`, as two files may have the same name.
 */
export function FilesField(upload: Pick<FileItemProps, "uploadFile" | "loader">): ReactNode {
  const { value: files = [], setValue, frameProps } = useConfigField<FileListItem[]>("files");
  // One file on its way is enough to hold the form, stop the sorting and hide the remove buttons
  // of the other rows.
  const isUploading = files.some((file) => file.isUploading);
  useFormHold(isUploading);
  const { validateForm } = useFormikContext();
  // Runs when the last upload has ended, and also on mount if nothing is on its way then.
  useEffect(() => {
    // Of files that arrive together, each was checked without the address of the others.
    if (!isUploading) void validateForm();
  }, [isUploading, validateForm]);
  // Rows find their file by index, so after the removal of `files.0` the former `files.1` is
  // reached as `files.0`. New files go to the end and leave the paths of the others as they are.
  return (
    <>
      <FieldFrame {...frameProps}>
        <DropZone
          className={`${className}__dropzone`}
          multiple
          isInvalid={Boolean(frameProps.error)}
          onFiles={(added) => setValue([...files, ...added.map(toItem)])}
        >
          <ConfigText
            id="<0>Drop your files here </0><1>or click here to select</1>"
            elements={[
              <b key="0" className={`${className}__dropzone-message`} />,
              <small key="1" className={`${className}__dropzone-hint`} />,
            ]}
          />
        </DropZone>
      </FieldFrame>
      <div className={`${className}__list`}>
        <SortableList
          items={files}
          onMove={setValue}
          disabled={isUploading}
          maxHeight={250}
          renderItem={(file, index) => (
            <FileItem
              name={`files.${index}`}
              {...upload}
              isFixed={isUploading}
              onRemove={() => setValue(files.filter(({ id }) => id !== file.id))}
            />
          )}
        />
      </div>
    </>
  );
}
