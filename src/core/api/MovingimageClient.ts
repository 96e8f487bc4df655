/** Puts videos and their preview pictures on the outside video platform and reads its addresses. */
import type { FileHandle } from "../adapters/FileHandle";
import { RuntimeFormData } from "../adapters/RuntimeFormData";
import { parseURL } from "../common/parseURL";
import { App } from "../config/App";
import { type MovingimageConfig, MovingimagePlatformClient } from "./MovingimagePlatformClient";
import { path } from "./path";
import type { MediaRecord, VideoThumbnail } from "./records";
import { type UploadProgress, uploadInParts } from "./uploadInParts";

/**
 * Three requests make an upload, in this order: a POST to /upload answers an id and an address,
 * the bytes go to that address in parts, and a POST to /upload/{id} yields the media record. The
 * methods that judge addresses send nothing; they compare hosts with the app settings and the
 * given configuration.
 */
export class MovingimageClient extends MovingimagePlatformClient {
  /**
   * Separate from the parent's private `instance`: sharing that one could hand out an object
   * without the upload methods.
   */
  private static shared?: MovingimageClient;

  static readonly CHUNK_SIZE = 2_097_152;
  static readonly MAX_RETRIES = 8;
  static readonly MAX_THUMBNAIL_SIZE = 10_485_760;
  /** On the company's own video host, the video's id ends the path. */
  static readonly CUSTOM_DOMAIN_MATCHER = /([^/?#]+)(?:[?#].*)?$/;

  /**
   * A getter, so the settings are read at each use and not when the class is loaded.
   */
  static get DEFAULT_VIDEO_DOMAIN(): string | undefined {
    return hostOf(App.appConfig.settings?.videoEmbedURL);
  }

  static get DEFAULT_THUMBNAIL_DOMAIN(): string | undefined {
    return App.appConfig.settings?.videoImageHosts?.[0];
  }

  static override getInstance(): MovingimageClient {
    return (MovingimageClient.shared ??= new MovingimageClient());
  }

  /** Never settles when aborted. */
  async upload(
    file: FileHandle,
    signal?: AbortSignal,
    onProgress?: (progress: UploadProgress) => void,
  ): Promise<MediaRecord> {
    if (!file.mimeType().startsWith("video")) {
      throw new Error(`Can only upload videos to movingimage, received: ${file.mimeType()}`);
    }
    const fileName = file.fileName() || "unnamed";
    const { uploadId, uploadUrl } = await this.post<{ uploadId: string; uploadUrl: string }>({
      endpoint: "/upload",
      body: { fileName },
      signal,
    });
    // Awaited before the closing request, so a failed part rejects the upload and no record is
    // asked for.
    await uploadInParts(await file.toBlob(), uploadUrl, {
      partSize: MovingimageClient.CHUNK_SIZE,
      maxFailures: MovingimageClient.MAX_RETRIES,
      signal,
      onProgress,
    });
    return this.post<MediaRecord>({ endpoint: path`/upload/${uploadId}`, body: { fileName }, signal });
  }

  uploadThumbnail(file: FileHandle, videoId: string, signal?: AbortSignal): Promise<VideoThumbnail> {
    // The method is not async, so a wrong type throws at the call itself instead of rejecting the
    // promise.
    if (!file.mimeType().startsWith("image")) {
      throw new Error(`Can only set images as movingimage thumbnail, received: ${file.mimeType()}`);
    }
    const body = new RuntimeFormData();
    body.append("file", file);
    return this.post<VideoThumbnail>({ endpoint: path`/${videoId}/thumbnail`, body, signal });
  }

  async deleteThumbnail(videoId: string, thumbnailId: string): Promise<void> {
    await this.delete({ endpoint: path`/${videoId}/thumbnail/${thumbnailId}` });
  }

  listThumbnails(videoId: string): Promise<VideoThumbnail[] | null> {
    return this.get<VideoThumbnail[] | null>({ endpoint: path`/${videoId}/thumbnails` });
  }

  isMovingimageThumbnail(url: string, config?: MovingimageConfig): boolean {
    const host = hostOf(url);
    // Without the check for a host, an address that has none would match a domain that is not set,
    // because `includes(undefined)` finds an undefined element.
    return !!host && [MovingimageClient.DEFAULT_THUMBNAIL_DOMAIN, config?.whitelabelDomain].includes(host);
  }

  getVideoIdFromVideoUrl(url: string, config?: MovingimageConfig): string | null {
    const host = hostOf(url);
    if (!host) return null;
    // The default host carries the id in its query, and an empty `video-id` counts as none.
    if (host === MovingimageClient.DEFAULT_VIDEO_DOMAIN) {
      return new URL(url).searchParams.get("video-id") || null;
    }
    if (host !== config?.whitelabelDomain) return null;
    // On the company's host, a path and query of /watch/abc?t=5 give "abc"; a path that ends in a
    // slash gives null.
    return MovingimageClient.CUSTOM_DOMAIN_MATCHER.exec(url)?.[1] ?? null;
  }
}

const hostOf = (url = ""): string | undefined => parseURL(url)?.host;
