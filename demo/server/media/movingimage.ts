/** The outside video platform: uploads in parts, tokens for players, thumbnails. */
import type { MediaRecord, VideoThumbnail } from "../../../src/core/api/records";
import type { Platform } from "../platform/Platform";
import { Refusal, found, missing } from "../platform/Refusal";
import { type Api, bodyOf } from "../transport/Call";
import { rendition, storeFile, uploadedFile } from "./uploads";

/**
 * `total` stays 0 until the first accepted part announces it. `parts` is keyed by the part's
 * number, counted from 1, so parts may arrive in any order and one that is sent again replaces its
 * earlier bytes.
 */
export interface VideoUpload {
  total: number;
  parts: Map<number, Uint8Array>;
}

const playerId = "demo-player";

export function addMovingimage(api: Api, platform: Platform): void {
  api.get("/api/movingimage/config", (c) => {
    // `host` keeps a port if the address has one, which `hostname` would drop.
    const whitelabelDomain = new URL(platform.origins.b).host;
    return c.json({
      uploadEnabled: platform.hasFlag("moving_image"),
      whitelabelDomain,
      expiryTimeSeconds: 3600,
    });
  });

  api.post("/api/movingimage/upload", (c) => {
    const uploadId = platform.newId();
    // The entry must exist before a part arrives, as takeVideoPart answers 404 to an ID that is
    // not in this map.
    platform.videoUploads.set(uploadId, { total: 0, parts: new Map() });
    return c.json({ uploadId, uploadUrl: `${platform.origins.b}/video-platform/uploads/${uploadId}` });
  });

  api.post("/api/movingimage/upload/:id", async (c) => {
    const { fileName = "video.mp4" } = await bodyOf<{ fileName: string }>(c);
    const { total, parts } = found(platform.videoUploads.get(c.req.param("id")));
    // Parts are stored only under numbers from 1 to the announced total. As long as the parts
    // agree on that total, comparing the count is enough to rule out a gap.
    if (total === 0 || parts.size !== total) throw missing("parts");
    // A Map iterates in order of arrival, so the chunks are fetched by number instead: if part 2
    // came before part 1, index 0 still reads part 1.
    const chunks = Array.from({ length: total }, (_, index) => parts.get(index + 1)!);
    const file = { name: fileName, type: "video/mp4", body: new Uint8Array(Buffer.concat(chunks)) };
    const record = await storeFile(platform, file, { userID: c.var.reader.me.id });
    // The parts go only once the file is stored. If storeFile refuses, they are still there for
    // another attempt.
    platform.videoUploads.delete(c.req.param("id"));
    return c.json(asPlatformVideo(platform, record));
  });

  api.get("/api/movingimage/:id/token", (c) => c.json({ token: platform.mediaToken, playerId }));

  api.get("/api/movingimage/:id/thumbnails", (c) => c.json(thumbnailsOf(platform, c.req.param("id"))));

  api.post("/api/movingimage/:id/thumbnail", async (c) => {
    const file = await uploadedFile(c, "file");
    if (!file.type.startsWith("image/")) throw new Refusal("wrong-type");
    const { resourceInfo } = await storeFile(platform, file, { userID: c.var.reader.me.id });
    const thumbnail = thumbnailOf(platform.newId(), resourceInfo.url);
    // thumbnailsOf falls back to the film's own frame, so the first picture somebody uploads keeps
    // that frame as an inactive choice. The new one stands in front, which keeps the rule that the
    // first entry is the active one.
    const others = thumbnailsOf(platform, c.req.param("id")).map((other) => ({ ...other, active: false }));
    platform.videoThumbnails.set(c.req.param("id"), [thumbnail, ...others]);
    return c.json(thumbnail);
  });

  api.delete("/api/movingimage/:id/thumbnail/:thumbnailID", (c) => {
    const { id, thumbnailID } = c.req.param();
    const rest = thumbnailsOf(platform, id).filter((thumbnail) => thumbnail.id !== thumbnailID);
    // If the active first entry was removed, the next one takes over; otherwise this changes
    // nothing. When the last one goes, an empty list is stored, and thumbnailsOf then returns that
    // list and not the film's frame.
    if (rest[0]) rest[0].active = true;
    platform.videoThumbnails.set(id, rest);
    return c.body(null, 204);
  });
}

/** The same file under the platform's own id and page, with a first preview picture. */
function asPlatformVideo(platform: Platform, record: MediaRecord): MediaRecord {
  // storeFile builds the public ID as the media ID, a slash and the file name, so "abc/film.mp4"
  // gives "abc", the `id` of the entry in `state.media`.
  const videoID = record.publicID.split("/")[0]!;
  const media = found(platform.state.media.find(({ id }) => id === videoID));
  const url = `${platform.origins.b}/video?video-id=${videoID}&player-id=${playerId}`;
  const still = { type: "image" as const, publicID: videoID, ...found(stillOf(platform, videoID)) };
  // Copies are needed here, because storeFile uses one `resourceInfo` object for both the record
  // and its `t_mp4`. Writing the player page's address into that object would also change `t_mp4`,
  // from which stillOf derives its picture.
  const changed: MediaRecord = {
    ...record,
    publicID: `movingimage:${videoID}`,
    resourceInfo: { ...record.resourceInfo, url, publicID: `movingimage:${videoID}` },
    transformations: { ...record.transformations, t_preview: { status: "FINISHED", resourceInfo: still } },
  };
  // The stored entry takes over the new public ID and address but keeps its plain `id`, by which
  // stillOf goes on finding it.
  Object.assign(media, changed);
  return changed;
}

/** A frame of an uploaded film, by the address of its file. */
function stillOf({ state }: Platform, videoID: string) {
  // A missing entry, or one without `t_mp4`, ends in undefined, and so does the whole method.
  const film = state.media.find(({ id }) => id === videoID)?.transformations?.t_mp4?.resourceInfo.url;
  // For example, ".../upload/v1/abc/film.mp4" becomes ".../upload/so_10p/v1/abc/film.jpg".
  const url = film?.replace("/upload/", "/upload/so_10p/").replace(/\.\w+$/, ".jpg");
  return url === undefined ? undefined : { url, width: 1280, height: 720 };
}

function thumbnailsOf(platform: Platform, videoID: string): VideoThumbnail[] {
  const still = stillOf(platform, videoID);
  return platform.videoThumbnails.get(videoID) ?? (still ? [thumbnailOf(videoID, still.url)] : []);
}

function thumbnailOf(id: string, url: string): VideoThumbnail {
  const small = rendition(url, "fill", 320, 180);
  const sized = (
    quality: "thumbnail" | "Original View",
    image: { url: string; width: number; height: number },
  ) => ({
    quality,
    url: image.url,
    dimension: { width: image.width, height: image.height },
  });
  return {
    id,
    active: true,
    items: [sized("thumbnail", small), sized("Original View", { url, width: 1280, height: 720 })],
  };
}

/** One part of a film, sent straight to the video platform. */
export function takeVideoPart(platform: Platform, id: string, headers: Headers, part: Uint8Array): number {
  const upload = platform.videoUploads.get(id);
  const total = Number(headers.get("Mi24-Upload-Total-Chunks"));
  const current = Number(headers.get("Mi24-Upload-Current-Chunk"));
  if (!upload) return 404;
  // The range is tested in the positive and then negated because a header that is no number
  // becomes NaN, for which both comparisons are false. An absent header counts as 0 and fails as
  // well. A part of exactly 2,097,152 bytes is still accepted.
  if (!(current >= 1 && current <= total) || part.length > 2_097_152) return 400;
  upload.total = total;
  upload.parts.set(current, part);
  return 200;
}
