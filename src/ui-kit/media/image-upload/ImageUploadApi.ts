/** Stores the pictures that people attach to what they write, and answers each in the sizes that screens use. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { RuntimeFormData } from "../../../core/adapters/RuntimeFormData";
import type { Images } from "../../../core/api/records";
import { RestClient } from "../../../core/api/RestClient";
import { toErrorRecord } from "../../errors/errorText";

export type ImageKind = "comment" | "simple" | "image" | "raw";

export class ImageUploadApi extends RestClient {
  static #instance?: ImageUploadApi;

  static getInstance(): ImageUploadApi {
    return (this.#instance ??= new ImageUploadApi());
  }

  constructor() {
    super({ pathPrefix: "/api/media" });
  }

  /** Rejects with the server's error record; its type holds "wrong-type" when the file is no such picture. */
  async uploadImage(kind: ImageKind, file: FileHandle): Promise<Images> {
    const body = new RuntimeFormData();
    body.append("file", file);
    try {
      const call = { endpoint: "/images", queryParams: { kind }, body, needsAnswer: true };
      const images = await this.post<Images | null>(call);
      if (images) return images;
      throw { type: "unknown-error" };
    } catch (error) {
      throw toErrorRecord(error);
    }
  }
}
