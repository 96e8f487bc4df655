/** Picks a photo or a video by callbacks, for code from outside. The app itself asks the runtime. */
import { dataURItoBlob } from "../../core/common/dataURItoBlob";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { Growl } from "../../ui-kit/growl/Growl";
import { ask } from "../nativeCalls";
import type { ContainerFailure } from "../nativeContainer";
import type { ContainerFile } from "../runtime/ContainerFileHandle";

/**
 * Turns a request with callbacks into a call of the native capture module. With a type of image or
 * video, getNativeFile goes straight to pick; otherwise a select dialog yields kind and source in
 * one id, and pick goes on with those. pick asks for the file, turns it into a Blob if wanted and
 * calls onFinish, or onError after a failure. Outside the native app, or without onFinish, nothing
 * happens and no callback runs.
 */
interface NativeFileOptions {
  /** "image" or "video"; with anything else the user chooses. */
  type?: string;
  /** "camera" or "gallery". */
  source?: string;
  convertToBlob?: boolean;
  width?: number;
  height?: number;
  videoDuration?: number;
  videoQuality?: unknown;
}

interface NativeFileCallbacks {
  onFinish?: (file: ContainerFile | Blob) => unknown;
  onError?: () => unknown;
}

/**
 * Each id is kind and source around one underscore, which the dialog callback splits again; with a
 * dot instead it ends the translation key, as in FileUpload.native.image.camera.
 */
const sources = ["image_camera", "image_gallery", "video_camera", "video_gallery"];
const defaultTypes: Record<string, string> = { image: "image/png", video: "video/mp4" };

export function getNativeFile(options: NativeFileOptions = {}, callbacks: NativeFileCallbacks = {}): void {
  const { type = "", source } = options;
  if (!App.isNative || typeof callbacks.onFinish !== "function") return;
  // An own-property check, so that a type such as "toString" does not pass for a known one.
  if (Object.hasOwn(defaultTypes, type)) {
    void pick(type, source, options, callbacks);
    return;
  }
  // With "camera" the dialog offers image_camera and video_camera; any other source than these two
  // leaves all four.
  const isLimited = source === "camera" || source === "gallery";
  const items = sources
    .filter((id) => !isLimited || id.endsWith(source))
    .map((id) => ({ id, text: i18n.get(`FileUpload.native.${id.replace("_", ".")}`) }));
  new Dialog({ type: "select", headline: i18n.get("FileUpload.native.pick"), items }, (_event, id) => {
    const [kind = "image", chosen = "gallery"] = id?.split("_") ?? [];
    void pick(kind, chosen, options, callbacks);
  });
}

async function pick(
  kind: string,
  source: string | undefined,
  { convertToBlob, width, height, videoDuration, videoQuality }: NativeFileOptions,
  { onFinish, onError }: NativeFileCallbacks,
): Promise<void> {
  const isVideo = kind === "video";
  const size = defaultSize();
  const parameters = isVideo
    ? { source, videoDuration, videoQuality }
    : { source, width: width ?? size, height: height ?? size };
  try {
    const file = await ask<ContainerFile>("capture", isVideo ? "getVideo" : "getImage", parameters);
    // Inside the try, so a failed conversion ends in the catch like a failed capture, and so does
    // an exception thrown by onFinish.
    onFinish?.(convertToBlob ? await toBlob(file, kind) : file);
  } catch (error) {
    const failure = error as ContainerFailure | undefined;
    // A cancelled or timed-out capture shows no message, but onError below still runs.
    if (failure && failure.type !== "EXPECTED_FAILURE") new Growl(failure.message || {});
    if (typeof onError === "function") onError();
  }
}

/** Older Android phones run out of memory with larger pictures. */
function defaultSize(): number {
  // "5.1" parses to 5 and gives 1800, "10" gives 2000. A missing version becomes NaN, which fails
  // the comparison and gives 2000 too.
  return App.isAndroid && Number.parseInt(App.osVersion ?? "", 10) <= 5 ? 1800 : 2000;
}

async function toBlob(file: ContainerFile, kind: string): Promise<Blob> {
  // The file's own type counts only if it fits the kind: a video without a type, or with
  // image/jpeg, becomes video/mp4.
  const type = file.type?.startsWith(`${kind}/`) ? file.type : (defaultTypes[kind] ?? "image/png");
  const blob = dataURItoBlob(`data:${type};base64,${await ask<string>("file", "base64", { file })}`);
  if (!blob) throw new Error("");
  return blob;
}
