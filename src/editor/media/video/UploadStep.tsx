/** An uploaded video, with one of its frames or a picture of its own. */
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { inTime } from "../../../core/api/inTime";
import { MediaClient } from "../../../core/api/MediaClient";
import { MovingimageClient } from "../../../core/api/MovingimageClient";
import type { Image, MediaRecord, PostVideo } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { MissingPart } from "../../../ui-kit/lazy/MissingPart";
import { SectionSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { FileUpload } from "../FileUpload";
import { fullImage, removePlatformPreview, usePlatformPicture } from "./platformPictures";
import { toPreviewImage, uploadedPreview, videoFrame } from "./previewImage";
import type { VideoStepProps } from "./VideoSteps";

/**
 * Lets the author upload a video and settle its picture; change sets the local state and calls
 * onChange together. The service from useVideoService decides between two paths: a video with a
 * platform id gets its picture from the outside platform, which is asked again until it has one,
 * and the pictures of any other video are frames that videoFrame derives from it. Until the
 * service is there, only a spinner or a way to retry is shown.
 */
const frames = ["25p", "50p", "75p"];
/** In ms. The platform takes its time for the picture of a new video, and may fail to make one. */
const picturePatience = 30_000;
/**
 * Marks a publicId that belongs to the platform. The rest is the platform's own id, so
 * "movingimage:abc" gives "abc".
 */
const platformPrefix = "movingimage:";

export function UploadStep({ video: start, onChange, onBusy }: VideoStepProps): ReactNode {
  const t = useTranslate();
  const [video, setVideo] = useState(start);
  const { service, isMissing, retry } = useVideoService();
  const change = (changed?: PostVideo) => {
    setVideo(changed);
    onChange(changed);
  };
  // Does nothing without a video. Called with undefined, it takes the picture away.
  const choose = (thumbnail?: Image) => video && change({ ...video, thumbnail });
  const platformID = service?.platformIDOf(video) ?? null;
  // The arriving picture is taken only when the video has none yet, so one that the author chose
  // during the wait is kept.
  const platformPicture = usePlatformPicture(platformID, (picture) => {
    if (!video?.thumbnail?.url) choose(picture);
  });
  // Calls the latest onBusy without being a dependency of the effect below. A new function from
  // the parent would otherwise restart the timer.
  const setBusy = useEffectEvent(onBusy);
  const [givenUp, setGivenUp] = useState<string>();
  // The video handed in is the same object as start until change is called, so merely opening the
  // step causes no wait. givenUp holds an id and not a flag, so a different video uploaded after a
  // timeout gets a wait of its own.
  const awaitsPicture = video !== start && platformID !== givenUp && !video?.thumbnail?.url;
  // The dialog counts these reports, so each true needs its false, or the OK button would stay
  // disabled. The cleanup sends it when the picture arrives, the id changes, the wait is given up
  // or the step goes. With no picture after 30,000 ms, givenUp becomes the id, awaitsPicture turns
  // false and the cleanup runs.
  useEffect(() => {
    if (!platformID || !awaitsPicture) return undefined;
    setBusy(true);
    const timer = setTimeout(() => setGivenUp(platformID), picturePatience);
    return () => {
      clearTimeout(timer);
      setBusy(false);
    };
  }, [platformID, awaitsPicture]);
  // Stands below the hooks, since React needs them to run in the same order on every render.
  if (!service) return isMissing ? <MissingPart onRetry={retry} /> : <SectionSpinner />;

  const storePreview = async (file: FileHandle, signal: AbortSignal): Promise<Image | undefined> => {
    if (!platformID) return uploadedPreview(await MediaClient.getInstance().upload(file, signal));
    // fullImage gives undefined when the answer holds no finished picture. onDone then leaves the
    // video as it is.
    return fullImage(await MovingimageClient.getInstance().uploadThumbnail(file, platformID, signal));
  };
  const removePreview = async () => {
    if (!video) return;
    onBusy(true);
    try {
      // Falls back to a standard picture: the last in the platform's list, or the frame at "10p",
      // which is not among the three on offer.
      choose(platformID ? await removePlatformPreview(platformID) : videoFrame(video, "10p"));
    } catch (error) {
      defaultOnError(error);
    } finally {
      onBusy(false);
    }
  };
  const candidates = video && !platformID ? frames.map((at) => videoFrame(video, at)) : [];
  const chosen = video?.thumbnail?.url;
  const standard = video && (platformID ? platformPicture : videoFrame(video, "10p").url);
  // The lower upload control shows a picture only if it is neither the standard one nor one of the
  // frames. On the platform, standard is undefined until its picture has been found, so nothing
  // counts as the author's own before that.
  const isOwn = standard && chosen !== standard && !candidates.some(({ url }) => url === chosen);
  return (
    <div className="video-columns">
      <div className="column-upload">
        <strong>{t("VideoDialog.upload.title.upload")}</strong>
        {t(`VideoDialog.upload.descr.upload${App.isCompact ? ".mobile" : ""}`)}
        <FileUpload
          kind="video"
          accept={service.types}
          text={t("VideoDialog.upload.placeholder.upload")}
          preview={video && (chosen ?? standard ?? "")}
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

/** Which files the server takes, and which videos lie on the outside platform. */
function useVideoService() {
  const [service, setService] = useState<{
    types: string;
    platformIDOf: (video?: PostVideo) => string | null;
  }>();
  const [isMissing, setMissing] = useState(false);
  useEffect(() => {
    // A failure sets isMissing, and the effect then runs again only to stop here. retry sets it
    // back to false, and that change starts a new attempt.
    if (isMissing) return undefined;
    const disposal = new AbortController();
    const client = MovingimageClient.getInstance();
    inTime(
      Promise.all([
        MediaClient.getInstance().getSupportedVideoMimeTypes(disposal.signal),
        client.getClientConfig(),
      ]),
    ).then(
      ([types, config]) => {
        // The cleanup has aborted this load, so its result must no longer reach the state. The
        // error branch checks the same, so that an abort is not reported as a failure.
        if (disposal.signal.aborted) return;
        // The prefix decides first, and the address is examined only without it. The default {}
        // allows a call while there is no video.
        const platformIDOf = ({ publicId, url = "" }: Partial<PostVideo> = {}) =>
          publicId?.startsWith(platformPrefix)
            ? publicId.slice(platformPrefix.length)
            : client.getVideoIdFromVideoUrl(url, config);
        setService({ types: types.join(","), platformIDOf });
      },
      (error: unknown) => {
        if (disposal.signal.aborted) return;
        defaultOnError(error);
        setMissing(true);
      },
    );
    return () => disposal.abort();
  }, [isMissing]);
  return { service, isMissing, retry: () => setMissing(false) };
}

function toVideo({ publicID, resourceInfo, transformations = {} }: MediaRecord): PostVideo {
  const { t_mp4, t_preview } = transformations;
  const isOnPlatform = publicID.startsWith(platformPrefix);
  // Phones record in formats that others cannot play.
  const film = (App.isMobile && !isOnPlatform && t_mp4?.resourceInfo) || resourceInfo;
  const { url, width, height, duration, size, format } = film;
  const isReady = t_preview?.status === "FINISHED" && t_preview.resourceInfo.type === "image";
  const ownPicture = isOnPlatform ? undefined : videoFrame(film, "10p");
  // The server's preview is used only when it is finished and an image. Otherwise a video off the
  // platform gets its frame, and one on the platform gets no picture, which makes UploadStep wait
  // for one.
  const thumbnail = isReady ? toPreviewImage(t_preview.resourceInfo) : ownPicture;
  // publicId comes from the record even when the address and the measures are those of the mp4
  // version.
  return { url, width, height, duration, size, format, publicId: publicID, thumbnail };
}
