/** Loads single images, with the session's cookie where the media server asks for it. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { ImageUtil, secureMediaUrlRegex } from "./ImageUtil";

/** Secured media of the tenant's own server come only to who shows the session's cookie. */
export const needsCookie = (url: string) =>
  FlagMgr.has(FeatureFlag.SECURE_MEDIA_COOKIE) &&
  secureMediaUrlRegex.test(url) &&
  ImageUtil.mediaServerUrlRegex.test(url);

/** Hands over the image once it has loaded, and also when it has failed: its natural size is then 0. */
export function preloadImg(
  url: string | null | undefined,
  callback: (image: HTMLImageElement) => unknown,
): void {
  if (!url) return;
  const image = new Image();
  image.crossOrigin = needsCookie(url) ? "use-credentials" : "anonymous";
  image.addEventListener("load", () => callback(image));
  image.addEventListener("error", () => callback(image));
  image.src = url;
}

export function preloadImgProm(url: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    preloadImg(url, (image) => {
      if (image.naturalWidth > 0) resolve(image);
      else reject(new Error(`The image could not be loaded: ${url}`));
    });
  });
}

/** Tries one time less than `attempts`; null when none of them worked. */
export async function preloadImgWithRetry(url: string, attempts = 3): Promise<HTMLImageElement | null> {
  for (let left = attempts - 1; left > 0; left--) {
    try {
      return await preloadImgProm(url);
    } catch {
      // The next attempt may have more luck.
    }
  }
  return null;
}
