/** Uploads a picture that an editor has picked, and cuts the largest part of the wanted shape out of its middle. */
import { useEffect, useEffectEvent, useState } from "react";
import type { PictureFormProps } from "../../content/config/pictureForm";
import type { CropInfo } from "../../content/widgets/cropImage";
import { defaultOnUploadError } from "../../ui-kit/errors/uploadFailures";
import { useFormHold } from "../../ui-kit/form-kit/config-form/formHold";
import { preloadImgProm } from "../../ui-kit/images/preloadImg";
import { largestArea } from "../../ui-kit/media/crop/cropArea";

interface PictureUpload extends Pick<PictureFormProps, "uploadFile"> {
  /** Width by height. */
  aspectRatio: number;
  onUploaded: (url: string, crop: CropInfo) => void;
}

export function usePictureUpload({ uploadFile, aspectRatio, onUploaded }: PictureUpload) {
  const [file, setFile] = useState<File>();
  const [problem, setProblem] = useState<"unsupported" | "failed">();
  // The flag is true from the moment a picture is picked until its upload succeeds, fails or is
  // given up, since `file` goes back to undefined in these cases.
  useFormHold(Boolean(file));

  // Effect events read the props of the latest render without being dependencies. A caller may
  // pass new functions at a render and the upload does not start again; just a change of `file`
  // does that.
  const upload = useEffectEvent(uploadFile);
  const finish = useEffectEvent(
    (url: string, { naturalWidth: width, naturalHeight: height }: HTMLImageElement) =>
      onUploaded(url, largestArea({ width, height }, aspectRatio)),
  );
  useEffect(() => {
    if (!file) return undefined;
    // Belongs to one run of the effect. Another file, giving up and unmounting set it, and a late
    // result then neither reaches `onUploaded` nor clears the newer file. The request itself is
    // not aborted.
    let isGone = false;
    const run = async () => {
      const url = await upload(file);
      const image = await preloadImgProm(url);
      if (!isGone) finish(url, image);
    };
    run()
      .catch((error: unknown) => {
        if (isGone) return;
        setProblem("failed");
        defaultOnUploadError(error);
      })
      .finally(() => !isGone && setFile(undefined));
    return () => {
      isGone = true;
    };
  }, [file]);

  const take = ([picked]: File[]) => {
    // An empty list leaves `picked` undefined, which counts as unsupported, as does a file without
    // a type.
    const isPicture = picked?.type.startsWith("image/");
    setProblem(isPicture ? undefined : "unsupported");
    if (isPicture) setFile(picked);
  };
  return {
    take,
    problem,
    forgetProblem: () => setProblem(undefined),
    isUploading: Boolean(file),
    giveUp: () => setFile(undefined),
  };
}
