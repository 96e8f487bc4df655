/** Takes one file, dropped or picked, stores it and shows a picture of it. */
import { type DragEvent, type ReactNode, useEffect, useRef, useState } from "react";
import { BrowserFileHandle } from "../../core/adapters/BrowserFileHandle";
import type { FileHandle } from "../../core/adapters/FileHandle";
import { useTranslate } from "../../core/adapters/i18n";
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import { App } from "../../core/config/App";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { defaultOnUploadError, refuseTooBig } from "../../ui-kit/errors/uploadFailures";
import { Icon } from "../../ui-kit/icons/Icon";
import { cssUrl } from "../../ui-kit/images/cssUrl";
import { checkMimeType } from "../../ui-kit/images/fileInputs";
import { getMaxFileUploadSize, getMaxVideoUploadSize } from "../../ui-kit/text/uploadLimits";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import "./file-upload.css";

export type Upload<Result> = (
  file: FileHandle,
  signal: AbortSignal,
  onProgress: (progress: { loaded: number; total: number }) => void,
) => Promise<Result>;

export interface FileUploadProps<Result> {
  kind: "image" | "video";
  /** MIME types. Default: all of the kind. */
  accept?: string;
  /** Where files can be dropped. Phones invite to choose one. */
  text: string;
  /** In bytes. Default: what the server takes. */
  maximum?: number;
  /** Address of a picture of what is there already; the empty text when there is no picture of it. */
  preview?: string;
  isDisabled?: boolean;
  upload: Upload<Result>;
  onDone: (result: Result) => void;
  /** What depends on the file has to wait. */
  onBusy?: (isBusy: boolean) => void;
  onRemove?: () => void;
}

export function FileUpload<Result>(props: FileUploadProps<Result>): ReactNode {
  const { kind, accept = `${kind}/*`, text, preview, isDisabled, onRemove } = props;
  const t = useTranslate();
  const [progress, setProgress] = useState<number>();
  const { take, isLoading, cancel } = useUpload({ ...props, accept }, setProgress);
  const isOff = isDisabled || isLoading;
  const hasFile = preview !== undefined;
  const removal = t(isLoading ? "FileUpload.cancel" : "FileUpload.removeBtnTitle");
  const label = t(`FileUpload.accessibility.placeholder.${kind}`);
  const pick = () => getRuntimeAdapter().requestFile({ type: kind, [`${kind}Accept`]: accept }, take);
  const drop = (event: DragEvent) => {
    event.preventDefault();
    const [file] = event.dataTransfer.files;
    if (file && !isOff) take(new BrowserFileHandle(file, file.name));
  };
  return (
    <div className="file-upload">
      <button
        type="button"
        // The room for the picture is there before it: nothing below moves away from a finger when it comes.
        className={hasFile || isLoading ? "file-upload-place with-preview" : "file-upload-place"}
        style={preview ? { backgroundImage: cssUrl(preview) } : undefined}
        aria-label={label}
        disabled={isOff}
        onClick={pick}
        onDragOver={(event) => event.preventDefault()}
        onDrop={drop}
      >
        {isLoading && <LoaderSpinner />}
        {!preview && !isLoading && <Icon name={kind} />}
        {!hasFile && !isLoading && <span>{App.isMobile ? label : text}</span>}
      </button>
      {isLoading && progress !== undefined && (
        <progress value={progress} max={100} aria-label={text}>
          {progress} %
        </progress>
      )}
      {(isLoading || (hasFile && onRemove)) && (
        <button
          type="button"
          className="file-upload-remove"
          aria-label={removal}
          title={removal}
          disabled={isDisabled}
          onClick={isLoading ? cancel : onRemove}
        >
          <Icon name={isLoading ? "cancel" : "trash"} />
        </button>
      )}
    </div>
  );
}

function useUpload<Result>(
  props: FileUploadProps<Result> & { accept: string },
  setProgress: (percent?: number) => void,
) {
  const [isLoading, setLoading] = useState(false);
  const stop = useRef(() => {});
  // What the file is for may have changed since it was chosen.
  const onDone = useRef(props.onDone);
  useEffect(() => {
    onDone.current = props.onDone;
  });
  useEffect(() => () => stop.current(), []);

  const store = async (file: FileHandle) => {
    if (!checkMimeType({ type: file.mimeType() }, props.accept)) {
      defaultOnError({ type: "wrong-type" });
      return;
    }
    const isVideo = props.kind === "video";
    const { maximum = isVideo ? getMaxVideoUploadSize() : getMaxFileUploadSize() } = props;
    // Of videos, the server has the last word.
    if (!isVideo && refuseTooBig(file, maximum)) return;
    const upload = new AbortController();
    const { signal } = upload;
    const end = () => {
      if (signal.aborted) return;
      upload.abort();
      setLoading(false);
      props.onBusy?.(false);
    };
    stop.current = end;
    setLoading(true);
    setProgress(undefined);
    props.onBusy?.(true);
    try {
      const onProgress = ({ loaded, total }: { loaded: number; total: number }) =>
        setProgress(Math.round((loaded / total) * 100));
      const result = await props.upload(file, signal, onProgress);
      if (!signal.aborted) onDone.current(result);
    } catch (error) {
      if (!signal.aborted) defaultOnUploadError(error, maximum);
    }
    end();
  };
  return { isLoading, take: (file: FileHandle) => void store(file), cancel: () => stop.current() };
}
