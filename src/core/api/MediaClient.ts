/** Stores the files that users attach. */
import type { FileHandle } from "../adapters/FileHandle";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import { mediaMeta } from "./mediaMeta";
import { setMediaUpload } from "./mediaUpload";
import { MovingimageClient } from "./MovingimageClient";
import type { MediaRecord } from "./records";
import { RestClient } from "./RestClient";
import type { UploadProgress } from "./uploadInParts";

export class MediaClient extends RestClient {
  private static instance?: MediaClient;
  private movingimageConfig?: Promise<{ uploadEnabled?: boolean }>;

  static getInstance(): MediaClient {
    return (MediaClient.instance ??= new MediaClient());
  }

  constructor() {
    super({ pathPrefix: "/api/media" });
  }

  /** Videos go to the outside video platform where the company uses it; only there progress is reported. */
  async upload(
    file: FileHandle,
    signal?: AbortSignal,
    onProgress?: (progress: UploadProgress) => void,
  ): Promise<MediaRecord> {
    const type = kindOf(file);
    if (
      type === "video" &&
      FlagMgr.has(FeatureFlag.MOVING_IMAGE) &&
      (await this.isMovingimageUploadEnabled())
    ) {
      return MovingimageClient.getInstance().upload(file, signal, onProgress);
    }
    const headers = mediaMeta(type, file.fileName());
    return this.post<MediaRecord>({ body: file, headers, signal, needsAnswer: true });
  }

  getSupportedVideoMimeTypes(signal?: AbortSignal): Promise<string[]> {
    return this.get<string[]>({ endpoint: "/mimetypes/video", signal });
  }

  /** From then on upload components store their files here. */
  registerMediaUpload(): void {
    setMediaUpload({ upload: (...given) => MediaClient.getInstance().upload(...given) });
  }

  /** The agreement with the video platform is read once; a failed reading is tried again. */
  async isMovingimageUploadEnabled(): Promise<boolean> {
    this.movingimageConfig ??= MovingimageClient.getInstance().getClientConfig();
    try {
      return (await this.movingimageConfig).uploadEnabled === true;
    } catch (error) {
      this.movingimageConfig = undefined;
      throw error;
    }
  }
}

function kindOf(file: FileHandle): "image" | "video" | "raw" {
  if (file.mimeType().includes("image")) return "image";
  return file.mimeType().includes("video") ? "video" : "raw";
}
