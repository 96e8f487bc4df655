/** An uploaded video, with one of its frames or a picture of its own. */
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { MediaClient } from "../../../core/api/MediaClient";
import { MovingimageClient } from "../../../core/api/MovingimageClient";
import type { Image, MediaRecord, PostVideo, VideoThumbnail } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { SectionSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { FileUpload } from "../FileUpload";
import { toPreviewImage, uploadedPreview, videoFrame } from "./previewImage";
import type { VideoStepProps } from "./VideoSteps";

const frames = ["25p", "50p", "75p"];
const platformPrefix = "movingimage:";

export function UploadStep({ video: start, onChange, onBusy }: VideoStepProps): ReactNode {
  const t = useTranslate();
  const [video, setVideo] = useState(start);
  const service = useVideoService();
  const change = (changed?: PostVideo) => {
    setVideo(changed);
    onChange(changed);
  };
  if (!service) return <SectionSpinner />;

  const platformID = service.platformIDOf(video);
  const choose = (thumbnail?: Image) => video && change({ ...video, thumbnail });
  const storePreview = async (file: FileHandle, signal: AbortSignal): Promise<Image | undefined> => {
    if (!platformID) return uploadedPreview(await MediaClient.getInstance().upload(file, signal));
    return fullImage(await MovingimageClient.getInstance().uploadThumbnail(file, platformID, signal));
  };
  const removePreview = async () => {
    if (!video) return;
    onBusy(true);
    try {
      choose(platformID ? await removePlatformPreview(platformID) : videoFrame(video, "10p"));
    } catch (error) {
      defaultOnError(error);
    } finally {
      onBusy(false);
    }
  };
  const candidates = video && !platformID ? frames.map((at) => videoFrame(video, at)) : [];
  const chosen = video?.thumbnail?.url;
  const isOwn =
    Boolean(chosen) && !candidates.some(({ url }) => url === chosen) && chosen !== defaultFrame(video);
  return (
    <div className="video-columns">
      <div className="column-upload">
        <strong>{t("VideoDialog.upload.title.upload")}</strong>
        {t(`VideoDialog.upload.descr.upload${App.isCompact ? ".mobile" : ""}`)}
        <FileUpload
          kind="video"
          accept={service.types}
          maximum={null}
          text={t("VideoDialog.upload.placeholder.upload")}
          preview={video && (chosen ?? defaultFrame(video))}
          upload={(file, signal, onProgress) => MediaClient.getInstance().upload(file, signal, onProgress)}
          onDone={(record) => change(toVideo(record))}
          onBusy={onBusy}
          onRemove={() => change()}
        />
      </div>
      {video && (
        <div className="column-preview">
          <strong>{t("VideoDialog.upload.title.preview")}</strong>
          {t("VideoDialog.upload.descr.preview")}
          {candidates.length > 0 && (
            <div className="preview-container">
              {candidates.map((frame, index) => (
                <button
                  key={frame.url}
                  type="button"
                  className="image-preview"
                  aria-label={t("VideoDialog.upload.frame", String(index + 1))}
                  aria-pressed={frame.url === chosen}
                  style={{ backgroundImage: cssUrl(frame.url) }}
                  onClick={() => choose(frame.url === chosen ? videoFrame(video, "10p") : frame)}
                />
              ))}
            </div>
          )}
          <FileUpload
            kind="image"
            accept={platformID ? "image/jpeg,image/png,image/svg+xml" : undefined}
            maximum={platformID ? MovingimageClient.MAX_THUMBNAIL_SIZE : undefined}
            text={t("VideoDialog.upload.placeholder.preview")}
            preview={isOwn ? chosen : undefined}
            upload={storePreview}
            onDone={(image) => image && choose(image)}
            onBusy={onBusy}
            onRemove={() => void removePreview()}
          />
        </div>
      )}
    </div>
  );
}

const defaultFrame = (video?: PostVideo) => video && videoFrame(video, "10p").url;

/** Which files the server takes, and which videos lie on the outside platform. */
function useVideoService() {
  const [service, setService] = useState<{
    types: string;
    platformIDOf: (video?: PostVideo) => string | null;
  }>();
  useEffect(() => {
    const disposal = new AbortController();
    const client = MovingimageClient.getInstance();
    Promise.all([
      MediaClient.getInstance().getSupportedVideoMimeTypes(disposal.signal),
      client.getClientConfig(),
    ]).then(([types, config]) => {
      if (disposal.signal.aborted) return;
      const platformIDOf = ({ publicId, url = "" }: Partial<PostVideo> = {}) =>
        publicId?.startsWith(platformPrefix)
          ? publicId.slice(platformPrefix.length)
          : client.getVideoIdFromVideoUrl(url, config);
      setService({ types: types.join(","), platformIDOf });
    }, defaultOnError);
    return () => disposal.abort();
  }, []);
  return service;
}

function toVideo({ publicID, resourceInfo, transformations = {} }: MediaRecord): PostVideo {
  const { t_mp4, t_preview } = transformations;
  const isOnPlatform = publicID.startsWith(platformPrefix);
  // Phones record in formats that others cannot play.
  const film = (App.isMobile && !isOnPlatform && t_mp4?.resourceInfo) || resourceInfo;
  const { url, width, height, duration, size, format } = film;
  const isReady = t_preview?.status === "FINISHED" && t_preview.resourceInfo.type === "image";
  const thumbnail = isReady ? toPreviewImage(t_preview.resourceInfo) : videoFrame(film, "10p");
  return { url, width, height, duration, size, format, publicId: publicID, thumbnail };
}

/** The platform's own picture of the video stands last, and takes the place of the one that goes. */
async function removePlatformPreview(id: string): Promise<Image | undefined> {
  const client = MovingimageClient.getInstance();
  const thumbnails = (await client.listThumbnails(id)) ?? [];
  const own = thumbnails.at(-1);
  const custom = thumbnails.find((thumbnail) => thumbnail.active && thumbnail !== own);
  if (custom) await client.deleteThumbnail(id, custom.id);
  return own && fullImage(own);
}

/** A picture that the platform has not finished yet is none. */
function fullImage({ items }: VideoThumbnail): Image | undefined {
  const full = items.find(({ quality }) => quality === "Original View");
  return full && toPreviewImage({ url: full.url, ...full.dimension });
}
