/** Files that people upload: checked, kept in memory, and served by the media server from then on. */
import type { Id, Image, Images, MediaInfo, MediaRecord } from "../../../src/core/api/records";
import { isRecord } from "../platform/mergePatch";
import { type Platform, withoutExtension } from "../platform/Platform";
import { Refusal, missing } from "../platform/Refusal";
import { type Api, type Call } from "../transport/Call";

/**
 * The common form for files from a multipart form, from a bare request body and from joined film
 * parts. `type` is what the sender declared; storeFile tests it only in part.
 */
export interface UploadedFile {
  name: string;
  type: string;
  body: Uint8Array<ArrayBuffer>;
}

/**
 * storeFile refuses other video types, and clients get the same list from the route for mimetypes,
 * so a type added here takes effect in both places.
 */
const videoTypes = ["video/mp4", "video/quicktime", "video/webm", "video/x-m4v", "video/3gpp"];

/** The standard text that every virus scanner reports, harmless in itself. */
const scannerTest = "EICAR-STANDARD-ANTIVIRUS-TEST-FILE";

/** The address with one more transformation in front. */
export function rendition(url: string, mode: string, width: number, height: number): Required<Image> {
  // Only the first "/upload/" is replaced, so a transformation added later comes to stand, and to
  // be applied, before those already in the address. Width and height are those of the requested
  // box.
  return { url: url.replace("/upload/", `/upload/c_${mode},w_${width},h_${height}/`), width, height };
}

/** The file in a field of a multipart form. */
export async function uploadedFile(c: Call, field: string): Promise<UploadedFile> {
  // A body that cannot be read as a form is treated like a form without the field, so both end in
  // the same refusal.
  const form = await c.req.formData().catch(() => undefined);
  const file = form?.get(field);
  if (!file || typeof file === "string") throw missing(field);
  return { name: file.name, type: file.type, body: new Uint8Array(await file.arrayBuffer()) };
}

/**
 * The checks and the measuring come first and the two writes to the platform last, so a refused
 * file leaves no trace. `more` goes into the stored entry only and is not part of the returned
 * record.
 */
export async function storeFile(
  platform: Platform,
  file: UploadedFile,
  more: { userID: Id; searchable?: boolean },
): Promise<MediaRecord> {
  if (file.body.length === 0) throw missing("file");
  if (Buffer.from(file.body.subarray(0, 200)).includes(scannerTest))
    throw new Refusal("MalwareFoundException");
  // Whatever is neither an image nor a video is "raw", including a file without a declared type.
  const type = file.type.startsWith("image/") ? "image" : file.type.startsWith("video/") ? "video" : "raw";
  if (type === "video" && !videoTypes.includes(file.type)) throw new Refusal("UploadRefusedException");

  const id = platform.newId();
  // Normalising comes first because a separate combining mark is no letter to this pattern and
  // would turn into a hyphen. "Löwe 1.png" becomes "Löwe-1.png". No slash survives, so the public
  // ID can be split at its first one. If nothing is left, the kind of file serves as its name.
  const name = file.name.normalize("NFC").replace(/[^\p{L}\p{N}._-]+/gu, "-") || type;
  // The ID in the path keeps files of the same name apart, even within one second.
  const path = `/files/${type}/upload/v${Math.floor(Date.now() / 1000)}/${id}/${encodeURIComponent(name)}`;
  const format = /\.(\w+)$/.exec(name)?.[1];
  const resourceInfo: MediaInfo = {
    type,
    url: platform.origins.b + path,
    publicID: `${id}/${name}`,
    format: format?.toLowerCase(),
    size: file.body.length,
    ...(type === "image" && (await measure(file))),
    // The stand-in decodes no films: players find out the real size by themselves.
    ...(type === "video" && { width: 1280, height: 720 }),
  };
  const contentType = file.type || "application/octet-stream";
  // The key has no extension, so an address with another ending still leads to these bytes: a
  // picture stored as png can be asked for as jpg. The original ending is kept beside them.
  platform.uploads.set(withoutExtension(path), { body: file.body, type: contentType, extension: format });
  const record: MediaRecord = { publicID: resourceInfo.publicID, label: file.name, resourceInfo };
  // `t_mp4` shares the object with the record itself, so a change made in place would show in
  // both.
  if (type === "video") record.transformations = { t_mp4: { resourceInfo } };
  platform.state.media.push({ id, created: platform.now(), ...more, ...record });
  return record;
}

async function measure({ body, type }: UploadedFile): Promise<Partial<Image>> {
  // An SVG is stored without width and height.
  if (type === "image/svg+xml") return {};
  const { default: sharp } = await import("sharp");
  const {
    width,
    height,
    orientation = 1,
  } = await sharp(body)
    .metadata()
    .catch(() => {
      throw new Refusal("wrong-type");
    });
  // Orientations 5 to 8 mean that the picture is turned by a quarter, so its sides swap: 4000 by
  // 3000 with orientation 6 is reported as 3000 by 4000. This agrees with transformImage, which
  // turns pictures upright before it cuts them.
  return orientation > 4 ? { width: height, height: width } : { width, height };
}

export function addUploads(api: Api, platform: Platform): void {
  api.post("/api/media", async (c) => {
    const { me } = c.var.reader;
    // Without a Content-Type header this is undefined, and the body is read as a bare file.
    const isForm = c.req.header("Content-Type")?.startsWith("multipart/form-data");
    const file = isForm ? await uploadedFile(c, "file") : await rawFile(c);
    return c.json(await storeFile(platform, file, { userID: me.id }));
  });

  api.post("/api/media/images", async (c) => {
    const { me } = c.var.reader;
    const file = await uploadedFile(c, "file");
    // Stricter than storeFile, which would take an SVG, and tested before it, so that a refused
    // type is not stored.
    if (!/^image\/(png|jpeg|gif|webp)$/.test(file.type)) throw new Refusal("wrong-type");
    return c.json(imagesOf((await storeFile(platform, file, { userID: me.id })).resourceInfo));
  });

  api.get("/api/media/mimetypes/video", (c) => c.json(videoTypes));

  api.get("/api/media/token", (c) => c.json({ token: platform.mediaToken }));
}

/** The bytes alone, described by a header. */
async function rawFile(c: Call): Promise<UploadedFile> {
  let meta: unknown;
  try {
    meta = JSON.parse(c.req.header("Quillmere-Media-Meta") ?? "");
  } catch {
    // Malformed JSON gets the same refusal as a description without a file name.
    throw missing("Quillmere-Media-Meta");
  }
  if (!isRecord(meta) || typeof meta.fileName !== "string") throw missing("Quillmere-Media-Meta");
  const type = c.req.header("Content-Type") ?? "application/octet-stream";
  return { name: decodeURIComponent(meta.fileName), type, body: new Uint8Array(await c.req.arrayBuffer()) };
}

/** All renditions that posts and comments use. */
function imagesOf({ url, width = 1, height = 1 }: MediaInfo): Images {
  const limited = (most: number): Image => {
    // The share never exceeds 1, so a small picture is not declared larger than it is. A width of
    // 1000 gives 0.8 for a limit of 800, but 1 for a limit of 1200, which leaves 1000 by 500
    // unchanged.
    const share = Math.min(1, most / width);
    return {
      url: url.replace("/upload/", `/upload/c_limit,w_${most}/`),
      width: Math.round(width * share),
      height: Math.round(height * share),
    };
  };
  return {
    crop: limited(800),
    compact: limited(800),
    compact_first: limited(1200),
    wide: limited(1000),
    wide_first: limited(1600),
    original_scaled: limited(1600),
    original: { url, width, height },
  };
}
