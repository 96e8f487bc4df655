/** Cuts and scales an uploaded picture as the transformations in its address ask for. */
import { type Parameters, readSegment } from "../../media/transformations";
import type { Upload } from "../platform/Platform";

/** `segments` such as "c_crop,w_300,h_300,x_10,y_0"; they apply one after the other. `extension` names the format. */
export async function transformImage(file: Upload, segments: string[], extension: string): Promise<Upload> {
  const { default: sharp } = await import("sharp");
  let body: Uint8Array = file.body;
  for (const segment of segments) {
    // Turned upright first, as its sides are those of the picture that people see.
    const { data, info } = await sharp(body).rotate().toBuffer({ resolveWithObject: true });
    body = await apply(sharp(data), readSegment(segment), info).toBuffer();
  }
  const format = { jpg: "jpeg", jpeg: "jpeg", png: "png", webp: "webp", gif: "gif" } as const;
  const target = format[extension.toLowerCase() as keyof typeof format];
  if (!target) return { body: new Uint8Array(body), type: file.type };
  return { body: new Uint8Array(await sharp(body).toFormat(target).toBuffer()), type: `image/${target}` };
}

function apply(
  image: import("sharp").Sharp,
  parameters: Parameters,
  whole: import("sharp").OutputInfo,
): import("sharp").Sharp {
  const number = (name: keyof Parameters) =>
    parameters[name] === undefined ? undefined : Math.round(Number(parameters[name]));
  const [width, height] = [number("w"), number("h")];
  if (parameters.c === "crop" && width && height) {
    // Without a position, the middle.
    const [left, top] =
      (number("x") ?? number("y")) === undefined
        ? [Math.round((whole.width - width) / 2), Math.round((whole.height - height) / 2)]
        : [number("x") ?? 0, number("y") ?? 0];
    return image.extract({ left, top, width, height });
  }
  if (!width && !height) return image;
  if (parameters.c === "limit")
    return image.resize({ width, height, fit: "inside", withoutEnlargement: true });
  if (parameters.c !== "blurpad") return image.resize({ width, height, fit: "cover" });
  const background = `#${parameters.b?.replace("rgb:", "") ?? "ffffff"}`;
  return image.resize({ width, height, fit: "contain", background });
}
