/** How light a picture is, for text that stands on it. */
import { Deferred, type DeferredPromise } from "../../core/deferred";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { preloadImgProm } from "../../ui-kit/images/preloadImg";
import { getColorLum, toHex } from "../../ui-kit/theme/colors";

/** Enough to find the main colours. */
const side = 50;

/** 0 to 255: the mean over the background and the main colours in front of it. Fails without a picture. */
export function getImageLuminosity(
  image: HTMLImageElement | string | null | undefined,
): DeferredPromise<number, unknown> {
  const result = new Deferred<number, unknown>();
  measure(image).then(
    (luminosity) => result.resolve(luminosity),
    (error: unknown) => result.reject(error),
  );
  return result.promise();
}

async function measure(image: HTMLImageElement | string | null | undefined): Promise<number> {
  if (!image) throw new Error("There is no picture to measure");
  const picture =
    typeof image === "string"
      ? await preloadImgProm(ImageUtil.resizeImage(image, { cMode: "limit", width: side, height: side }))
      : image;
  if (!picture.naturalWidth || !picture.naturalHeight) throw new Error("The picture is empty");
  const luminances = mainColors(picture).map(getColorLum);
  return luminances.reduce((sum, luminance) => sum + luminance, 0) / luminances.length;
}

/** The most frequent colour, which is the background as a rule, and the next three. */
function mainColors(picture: HTMLImageElement): string[] {
  const canvas = Object.assign(document.createElement("canvas"), { width: side, height: side });
  const context = canvas.getContext("2d");
  if (!context) throw new Error("Pictures cannot be measured here");
  // What is transparent shows the white page.
  context.fillStyle = "#fff";
  context.fillRect(0, 0, side, side);
  context.drawImage(picture, 0, 0, side, side);
  const { data } = context.getImageData(0, 0, side, side);
  const frequency = new Map<string, number>();
  for (let index = 0; index < data.length; index += 4) {
    // Sixteen steps a channel, so that shades of one colour count together.
    const [red = 0, green = 0, blue = 0] = data
      .subarray(index, index + 3)
      .map((channel) => (channel >> 4) * 17);
    const color = toHex([red, green, blue]);
    frequency.set(color, (frequency.get(color) ?? 0) + 1);
  }
  return [...frequency]
    .toSorted(([, a], [, b]) => b - a)
    .slice(0, 4)
    .map(([color]) => color);
}
