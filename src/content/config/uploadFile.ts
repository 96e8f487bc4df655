/** Puts a file that an editor has picked for a widget on the media service. */
import { api } from "../../core/api/api";

type MediaKind = "image" | "video";

/** Answers the file's address. Kinds that are not named are stored as they are. */
export async function uploadFile(file: File, ...kinds: MediaKind[]): Promise<string> {
  const form = new FormData();
  form.append("file", file);
  const type = kinds.find((kind) => file.type.toLowerCase().startsWith(`${kind}/`)) ?? "raw";
  const { resourceInfo } = await api.uploadMedia(form, null, { type });
  return resourceInfo.url;
}
