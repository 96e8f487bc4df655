/** Where the video comes from, and the step for that. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { MovingimageClient } from "../../../core/api/MovingimageClient";
import type { PostVideo } from "../../../core/api/records";
import { Icon } from "../../../ui-kit/icons/Icon";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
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
export const isInternalVideo = ({ url, publicId }: PostVideo): boolean =>
  Boolean(publicId) ||
  ImageUtil.mediaServerUrlRegex.test(url) ||
  MovingimageClient.getInstance().getVideoIdFromVideoUrl(url) !== null;

export function VideoSteps(props: VideoStepProps): ReactNode {
  const { video } = props;
  const t = useTranslate();
  const [step, setStep] = useState(video && (isInternalVideo(video) ? "upload" : "external"));
  if (step === "upload") return <UploadStep {...props} />;
  if (step === "external") return <ExternalVideoStep {...props} />;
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
