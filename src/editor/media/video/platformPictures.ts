/** The pictures that the outside video platform keeps of a video: its own, and those that authors have chosen. */
import { useEffect, useEffectEvent, useState } from "react";
import { MovingimageClient } from "../../../core/api/MovingimageClient";
import type { Image, VideoThumbnail } from "../../../core/api/records";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { toPreviewImage } from "./previewImage";

/** In ms. The platform needs some time to make a picture of a video. */
const pictureInterval = 5000;

/** The address of the picture that the platform itself has made. It stands last, behind those of authors. */
export function usePlatformPicture(
  id: string | null,
  onArrival: (picture: Image) => void,
): string | undefined {
  const [found, setFound] = useState<{ id: string; url: string }>();
  const tell = useEffectEvent(onArrival);
  useEffect(() => {
    if (!id) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isGone = false;
    const look = async () => {
      const own = (await MovingimageClient.getInstance().listThumbnails(id))?.at(-1);
      const picture = own && fullImage(own);
      if (isGone) return;
      if (!picture) {
        timer = setTimeout(() => void look().catch(defaultOnError), pictureInterval);
        return;
      }
      setFound({ id, url: picture.url });
      tell(picture);
    };
    look().catch(defaultOnError);
    return () => {
      isGone = true;
      clearTimeout(timer);
    };
  }, [id]);
  return found?.id === id ? found?.url : undefined;
}

/** The platform's own picture of the video stands last, and takes the place of the one that goes. */
export async function removePlatformPreview(id: string): Promise<Image | undefined> {
  const client = MovingimageClient.getInstance();
  const thumbnails = (await client.listThumbnails(id)) ?? [];
  const own = thumbnails.at(-1);
  const custom = thumbnails.find((thumbnail) => thumbnail.active && thumbnail !== own);
  if (custom) await client.deleteThumbnail(id, custom.id);
  return own && fullImage(own);
}

/** A picture that the platform has not finished yet is none. */
export function fullImage({ items }: VideoThumbnail): Image | undefined {
  const full = items.find(({ quality }) => quality === "Original View");
  return full && toPreviewImage({ url: full.url, ...full.dimension });
}
