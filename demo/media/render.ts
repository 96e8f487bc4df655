/** Answers every address of the media server that the demo content uses: pictures drawn to size, documents, sound. */
import type { Sharp } from "sharp";
import { appIconSize, drawAppIcon } from "./pictures/appIcons";
import { writeDocument } from "./documents/documents";
import type { Shape } from "./drawing/drawing";
import { drawPortrait, portraitSize } from "./pictures/portraits";
import { readRecording, recordingScene } from "./recordings";
import { fromCache } from "./pictureCache";
import { pictureSize } from "./pictureSize";
import { drawScene } from "./pictures/scenes";
import { type Cut, type Size, type View, planCut } from "./transformations";

export interface MediaFile {
  body: Uint8Array<ArrayBuffer>;
  type: string;
}

/**
 * Splits the address into kind, transformations, folder, name and extension. The lookahead ends
 * the transformations at the version, so the example below gives "c_limit,w_300/", "scenes",
 * "greenhouse-1" and "jpg"; a segment starting with "sec_" after the version is dropped.
 */
const address =
  /^\/files\/(image|video|raw)\/upload\/((?:(?!v\d+\/)[^/]+\/)*)v\d+\/(?:sec_[^/]+\/)?([a-z]+)\/([\w.-]+)\.(\w+)$/;

const types: Record<string, string> = {
  pdf: "application/pdf",
  wav: "audio/wav",
  mp4: "video/mp4",
  webm: "video/webm",
};

/** `path` is the whole path of the request, such as "/files/image/upload/c_limit,w_300/v1/scenes/greenhouse-1.jpg". */
export async function renderMedia(path: string): Promise<MediaFile | undefined> {
  // An address that does not match leaves all parts empty, and an empty extension finds neither a
  // type nor a format, so the answer is undefined.
  const [, , transformations = "", folder = "", name = "", extension = ""] = address.exec(path) ?? [];
  const type = types[extension];
  if (type) {
    const body =
      folder === "documents" ? writeDocument(`${name}.${extension}`) : readRecording(`${name}.${extension}`);
    return body && { body, type };
  }
  const format = formats[extension.toLowerCase()];
  const drawing = format && findDrawing(folder, name);
  if (!drawing) return undefined;
  return {
    body: await fromCache(path, () => paint(drawing, transformations, format)),
    type: `image/${format}`,
  };
}

interface Drawing {
  draw: () => { shape: Shape; space: View };
  size: Size;
}

function findDrawing(folder: string, name: string): Drawing | undefined {
  const square = (side: number) => ({ x: 0, y: 0, width: side, height: side });
  if (folder === "people") {
    return { draw: () => ({ shape: drawPortrait(name), space: square(800) }), size: square(portraitSize) };
  }
  if (folder === "apps") {
    // Drawn here and not in `draw`, because only the result tells whether an icon of that name
    // exists.
    const shape = drawAppIcon(name);
    return shape ? { draw: () => ({ shape, space: square(400) }), size: square(appIconSize) } : undefined;
  }
  // A picture asked for under "recordings" is the still of a film: "garden-year" leads to the
  // scene "vegetables-5", and an unknown film to no drawing.
  const scene = folder === "recordings" ? recordingScene(name) : name;
  const drawing = scene ? drawScene(scene) : undefined;
  return drawing && { draw: () => drawing, size: pictureSize(scene ?? name) };
}

type Format = "jpeg" | "png" | "webp";
const formats: Partial<Record<string, Format>> = { jpg: "jpeg", jpeg: "jpeg", png: "png", webp: "webp" };

async function paint({ draw, size }: Drawing, transformations: string, format: Format) {
  const cut = planCut(transformations.split("/").filter(Boolean), size);
  const { shape, space } = draw();
  const { default: sharp } = await import("sharp");
  // Cuts are planned in pixels of `size`, while shapes are drawn in units of `space`. With 800
  // units across 1600 pixels the scale is 0.5, and a view starting at x 100 starts at unit 50.
  // Heights use the same factor, so both must have the same proportions.
  const scale = space.width / size.width;
  const svg = ({ view }: Cut, { width, height }: Size) => {
    const box = [space.x + view.x * scale, space.y + view.y * scale, view.width * scale, view.height * scale];
    return Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${box.join(" ")}" preserveAspectRatio="none">${shape}</svg>`,
    );
  };
  let picture = sharp(svg(cut, cut.size), { limitInputPixels: 40_000_000 });
  if (cut.frame) {
    // The backdrop is drawn at 64 by 64 whatever its proportions, blurred at that small size and
    // stretched over the frame; the sharp picture then lies in its middle.
    const blurred = await sharp(svg(cut, { width: 64, height: 64 }))
      .blur(4)
      .toBuffer();
    picture = sharp(blurred)
      .resize({ ...cut.frame, fit: "fill" })
      .composite([{ input: await picture.png().toBuffer(), gravity: "centre" }]);
  }
  return new Uint8Array(await encode(picture, format).toBuffer());
}

/** Flat colours need little: a picture for a card stays well below 60 kB. */
function encode(picture: Sharp, format: Format): Sharp {
  if (format === "png") return picture.png();
  if (format === "webp") return picture.webp({ quality: 84 });
  // JPEG has no transparency, so see-through parts are laid on white first.
  return picture.flatten({ background: "#ffffff" }).jpeg({ quality: 82 });
}
