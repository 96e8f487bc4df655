/*
 * Checks which rendition is picked for a frame and screen, and which size and mode are then asked
 * of the image server. Resizing is replaced by a readable string of mode, file name and size, so
 * one comparison covers all three. The choice of blur padding and the fitting of sizes run for
 * real.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { yq } from "../../../core/yq";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import { choosePicture } from "./choosePicture";

const picture = (name: string, width: number, height: number, format = "jpg") => ({
  url: `https://media/${name}.${format}`,
  width,
  height,
});
const renditions = {
  compact: picture("compact", 1000, 560),
  compact_first: picture("compact_first", 1600, 900),
  wide: picture("wide", 1200, 675),
  wide_first: picture("wide_first", 2000, 1125),
};

beforeEach(() => {
  // Format, background and retina setting are dropped from the string, so a change to them goes
  // unnoticed here.
  vi.spyOn(ImageUtil, "resizeImage").mockImplementation(
    (url, { cMode, width, height }) => `${cMode} ${url.split("/").pop()} ${width}x${height}`,
  );
});

// The small frame is 178x100 times 1.5, hence 267x150; the minimal one stays at 178x100 and takes
// the compact rendition on a wide screen too.
test.each([
  [false, "small", "limit wide.jpg 267x150"],
  [false, "large", "limit wide_first.jpg 800x450"],
  [false, "minimal", "fill compact.jpg 178x100"],
  [true, "small", "limit compact.jpg 267x150"],
  [true, "detail", "limit compact_first.jpg 800x450"],
] as const)("compact screen: %s, %s frame: %s", (compact, styling, expected) => {
  yq.compact = compact;
  expect(choosePicture(renditions, { contentType: "articles", styling })?.src).toBe(expected);
});

test("the editor's own crop comes first, and without a suitable rendition there is no picture", () => {
  yq.compact = false;
  const crop = picture("crop", 1600, 900);
  expect(choosePicture({ ...renditions, crop }, { styling: "large" })?.src).toBe("limit crop.jpg 800x450");
  expect(choosePicture({ compact: renditions.compact }, { styling: "large" })).toBeUndefined();
});

test("high pictures are padded with a blurred copy; where the server cannot do that, one lies behind", () => {
  const high = (format: string) =>
    choosePicture({ crop: picture("high", 900, 1200, format) }, { styling: "detail" });
  expect(high("jpg")).toMatchObject({ src: "blurpad high.jpg 800x450" });
  expect(high("webp")).toMatchObject({ src: "limit high.webp 338x450", width: 338, height: 450 });
  // 1600x400 fitted into 800x450 becomes 800x200, and the free 250 pixels call for a backdrop.
  const panorama = choosePicture({ crop: picture("panorama", 1600, 400) }, { styling: "detail" });
  expect(panorama).toMatchObject({ width: 800, height: 200, backdrop: "fill panorama.jpg 10x10" });
});
