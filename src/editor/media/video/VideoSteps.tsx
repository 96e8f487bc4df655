/** Where the video comes from, and the step for that. */
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { inTime } from "../../../core/api/inTime";
import { MovingimageClient } from "../../../core/api/MovingimageClient";
import type { MovingimageConfig } from "../../../core/api/MovingimagePlatformClient";
import type { PostVideo } from "../../../core/api/records";
import { Icon } from "../../../ui-kit/icons/Icon";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import { SectionSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { ExternalVideoStep } from "./ExternalVideoStep";
import { UploadStep } from "./UploadStep";
import "./video-dialog.css";

export interface VideoStepProps {
  video?: PostVideo;
  /** Nothing while there is no video to save. */
  onChange: (video?: PostVideo) => void;
  /** A file is on its way. */
  onBusy: (isBusy: boolean) => void;
}

/** Uploaded through the editor, and not found elsewhere. */
export const isInternalVideo = ({ url, publicId }: PostVideo, config?: MovingimageConfig): boolean =>
  Boolean(publicId) ||
  ImageUtil.mediaServerUrlRegex.test(url) ||
  MovingimageClient.getInstance().getVideoIdFromVideoUrl(url, config) !== null;

/** The company may have a video host of its own, which only the agreement with the video platform tells. */
async function isOnOwnHost(video: PostVideo): Promise<boolean> {
  if (!MovingimageClient.DEFAULT_VIDEO_DOMAIN) return false;
  return isInternalVideo(video, await MovingimageClient.getInstance().getClientConfig());
}

export function VideoSteps(props: VideoStepProps): ReactNode {
  const { video } = props;
  const t = useTranslate();
  const [step, setStep] = useState(video && isInternalVideo(video) ? "upload" : undefined);
  useEffect(() => {
    if (!video || step) return;
    inTime(isOnOwnHost(video)).then(
      (isOwn) => setStep(isOwn ? "upload" : "external"),
      () => setStep("external"),
    );
  }, [video, step]);
  if (step === "upload") return <UploadStep {...props} />;
  if (step === "external") return <ExternalVideoStep {...props} />;
  if (video) return <SectionSpinner />;
  return (
    <div className="choose-actions">
      <button type="button" className="light choose-external" onClick={() => setStep("external")}>
        <Icon char="j" />
        {t("VideoDialog.chooser.external")}
      </button>
      <button type="button" className="light choose-upload" onClick={() => setStep("upload")}>
        <Icon char=")" />
        {t("VideoDialog.chooser.internal")}
      </button>
    </div>
  );
}
