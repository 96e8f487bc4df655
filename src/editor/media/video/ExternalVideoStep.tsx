/** A video of a video site or any other address, with a picture for it. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { MediaClient } from "../../../core/api/MediaClient";
import type { Image } from "../../../core/api/records";
import { isURL } from "../../../ui-kit/text/urls";
import { FileUpload } from "../FileUpload";
import { uploadedPreview } from "./previewImage";
import type { VideoStepProps } from "./VideoSteps";

/**
 * Takes a typed address and an optional picture, and reports the two together through onChange.
 * Typing, uploading a picture and removing it all pass through change, which keeps the local state
 * in step with what is reported. An address that isURL refuses is reported as undefined, and the
 * picture part is shown only beside a valid one.
 */
export function ExternalVideoStep({ video, onChange, onBusy }: VideoStepProps): ReactNode {
  const t = useTranslate();
  const [url, setUrl] = useState(video?.url ?? "");
  const [thumbnail, setThumbnail] = useState(video?.thumbnail);
  const isValid = isURL(url);
  const change = (changedUrl: string, changed?: Image) => {
    // The stored picture shows the stored video.
    const fits = changed !== video?.thumbnail || changedUrl === video?.url;
    // Say the stored video has address A and picture P. Typing address B passes P along, so fits
    // is false and P is dropped, while a picture uploaded in this step is another object than P
    // and moves on to B. An invalid address clears either from the state.
    const kept = isURL(changedUrl) && fits ? changed : undefined;
    setUrl(changedUrl);
    setThumbnail(kept);
    onChange(isURL(changedUrl) ? { url: changedUrl, thumbnail: kept } : undefined);
  };
  return (
    <div className="video-columns">
      <label className="column-url">
        <strong>{t("VideoDialog.url.title.url")}</strong>
        {t("VideoDialog.url.descr.url")}
        <input
          type="url"
          autoFocus={!video}
          value={url}
          placeholder={t("VideoDialog.url.placeholder.url")}
          onChange={({ target }) => change(target.value, thumbnail)}
        />
      </label>
      {isValid && (
        <div className="column-preview">
          <strong>{t("VideoDialog.url.title.preview")}</strong>
          {t("VideoDialog.url.descr.preview")}
          <FileUpload
            kind="image"
            text={t("VideoDialog.upload.placeholder.preview")}
            preview={thumbnail?.url}
            upload={(file, signal) => MediaClient.getInstance().upload(file, signal)}
            onDone={(record) => change(url, uploadedPreview(record))}
            onBusy={onBusy}
            onRemove={() => change(url)}
          />
        </div>
      )}
    </div>
  );
}
