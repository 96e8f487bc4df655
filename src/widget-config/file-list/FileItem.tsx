/** One file of a list: uploaded when it comes, then named, described and dated. */
import { css } from "@emotion/react";
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import type { FileListWidgetConfigProps } from "../../content/blocks/file-list/fileListConfigProps";
import type { FormFile } from "../../content/blocks/file-list/FileListValues";
import { useTranslate } from "../../core/adapters/i18n";
import { formatShortDate } from "../../ui-kit/date/shortDate";
import { FileIcon } from "../../ui-kit/file-icons/FileIcon";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { DeleteIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import { ErrorText } from "../../ui-kit/form-kit/KitStyles";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { BREAKPOINT_SMALL } from "../../ui-kit/form-kit/uiCommons";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";

/** A file as the form holds it. */
export interface FileListItem extends FormFile {
  /** Until it is uploaded, and after that has failed. */
  file?: File;
  isUploading?: boolean;
  uploadError?: string;
}

const rowClass = "ui-commons__file-list-widget-config__file-item";
const className = (part: string) => `${rowClass}__${part}`;

export interface FileItemProps extends Pick<FileListWidgetConfigProps, "uploadFile" | "loader"> {
  /** The path of the file in the form. */
  name: string;
  onRemove: () => void;
  /** While any file is uploaded, the list stays as it is. */
  isFixed: boolean;
}

export function FileItem({ name, uploadFile, loader, onRemove, isFixed }: FileItemProps): ReactNode {
  const text = useConfigText();
  const t = useTranslate();
  const [today] = useState(() => formatShortDate(new Date()));
  const { value: item, setValue } = useConfigField<FileListItem>(name);
  const upload = useEffectEvent(async () => {
    if (!item?.isUploading || !item.file) return;
    const { file, uploadError: _uploadError, ...entry } = item;
    try {
      const url = await uploadFile(file);
      setValue({ ...entry, url, isUploading: false });
    } catch {
      setValue({ ...entry, file, isUploading: false, uploadError: text("File upload failed") });
    }
  });
  useEffect(() => void upload(), []);

  if (item?.isUploading) {
    return (
      <div className={className("loader-wrapper")} css={look}>
        {loader}
        <span className={className("loader-text")}>
          {loader ? item.name : text("Uploading {0} ...").replace("{0}", item.name ?? "")}
        </span>
      </div>
    );
  }
  return (
    <div className={rowClass} css={look}>
      <FileIcon type={item?.type ?? ""} />
      <div className={className("text-info")}>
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
          <TextField
            isInline
            name={`${name}.description`}
            placeholder={text("Write a description")}
            aria-label={text("Write a description")}
          />
        )}
      </div>
      <div className={className("date")}>
        <TextField isInline name={`${name}.date`} placeholder={today} aria-label={text("Date of file")} />
      </div>
      <button
        type="button"
        className={className("remove")}
        aria-label={t("file-item.remove", item?.name)}
        style={{ visibility: isFixed ? "hidden" : undefined }}
        onClick={onRemove}
      >
        <DeleteIcon width={20} height={20} color="#707070" />
      </button>
    </div>
  );
}

const look = css`
  display: flex;
  flex: 1;
  gap: 8px;
  align-items: center;
  min-width: 0;
  min-height: 64px;

  > svg {
    flex: none;
  }

  > .${className("text-info")} {
    flex: 1;
    min-width: 0;

    > * {
      min-height: 32px;
    }

    input {
      height: 32px;
      min-height: 0;
    }

    > * + * {
      color: var(--color-text-tertiary);
    }
  }

  > .${className("date")} {
    flex: none;
    width: 124px;
  }

  > .${className("remove")} {
    display: grid;
    flex: none;
    place-items: center;
    width: 44px;
    height: 44px;
  }

  @media (max-width: ${BREAKPOINT_SMALL}px) {
    flex-wrap: wrap;

    > .${className("date")} {
      order: 1;
      width: 100%;
      padding-left: 32px;
    }
  }
`;
