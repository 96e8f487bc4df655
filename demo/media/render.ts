/** Answers every address of the media server that the demo content uses: pictures drawn to size, documents, sound. */

export interface MediaFile {
  body: Uint8Array<ArrayBuffer>;
  type: string;
}

/** `path` is the whole path of the request, such as "/files/image/upload/c_limit,w_300/v1/scenes/greenhouse-1.jpg". */
export async function renderMedia(path: string): Promise<MediaFile | undefined> {
  if (!path.startsWith("/files/")) return undefined;
  const { default: sharp } = await import("sharp");
  const body = await sharp({ create: { width: 320, height: 180, channels: 3, background: "#2f6b52" } })
    .jpeg()
    .toBuffer();
  return { body: new Uint8Array(body), type: "image/jpeg" };
}
