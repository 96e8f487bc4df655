/** A photo or video that the native shell holds. It travels to the server without passing through the page. */
import { type FileHandle, isFileHandle, type UploadMethodValue } from "../../core/adapters/FileHandle";
import { App } from "../../core/config/App";
import { dataURItoBlob } from "../../core/common/dataURItoBlob";
import { ask, nativeModule } from "../nativeCalls";

/** As the shell's camera or file module answers. Other fields are passed back to it unchanged. */
export interface ContainerFile {
  /** Newer file module: the file's path. */
  resource?: string;
  /** Older one: "image", "video" or a MIME type. */
  type?: string;
  uri?: string;
  [field: string]: unknown;
}

/**
 * The keys are lower case, as `#extension` answers them. An extension that is not listed makes
 * `mimeType` throw.
 */
const mimeTypes: Record<string, string> = {
  mov: "video/quicktime",
  mp2: "video/mpeg",
  mpeg: "video/mpeg",
  mp4: "video/mp4",
  avi: "video/avi",
  heic: "image/heic",
  bmp: "image/bmp",
  tif: "image/tiff",
  tiff: "image/tiff",
  gif: "image/gif",
  jpg: "image/jpeg",
  jpeg: "image/jpeg",
  png: "image/png",
};

/**
 * Only for the older module. Types without an entry, such as "image/webp", leave the file without
 * a name.
 */
const olderNames: Record<string, string> = {
  "image/jpeg": "image.jpg",
  "video/quicktime": "video.mov",
  "video/mp4": "video.mp4",
};

/**
 * Looks at the window on each call, so the answer follows the shell that is there at that moment.
 */
export const hasNewerFileModule = (): boolean =>
  Boolean(window.nativeContainer?.file?.getFileFromSourceDirectory);

export class ContainerFileHandle implements FileHandle {
  readonly type = "FileHandle";
  uploadMethod: UploadMethodValue = "raw";

  constructor(readonly containerFile: ContainerFile) {}

  static isContainerFileHandle(value: unknown): value is ContainerFileHandle {
    return isFileHandle(value) && Boolean((value as Partial<ContainerFileHandle>).containerFile);
  }

  /** The shell doesn't tell. */
  fileSize(): null {
    return null;
  }

  /**
   * "/a/IMG_1.HEIC" gives "heic". Without a dot, `lastIndexOf` gives -1 and the whole of
   * `resource` counts as the extension.
   */
  get #extension(): string {
    const { resource = "" } = this.containerFile;
    return resource.slice(resource.lastIndexOf(".") + 1).toLowerCase();
  }

  mimeType(): string {
    const { resource, type = "", uri } = this.containerFile;
    if (!hasNewerFileModule()) {
      if (type === "image") return "image/jpeg";
      if (type === "video") return uri?.endsWith("?ext=MOV") ? "video/quicktime" : "video/mp4";
      return type;
    }
    // `hasOwn` keeps out what objects inherit: "b.constructor" would otherwise find a function in
    // place of a type.
    const mimeType = Object.hasOwn(mimeTypes, this.#extension) && mimeTypes[this.#extension];
    if (!mimeType) throw new Error(`${resource} extension not supported`);
    return mimeType;
  }

  fileName(): string | null {
    const mimeType = this.mimeType();
    if (!hasNewerFileModule()) return olderNames[mimeType] ?? null;
    // Made from type and extension, not from the path's own name: "clip.MOV" becomes "video.mov".
    return `${mimeType.split("/")[0]}.${this.#extension}`;
  }

  /**
   * A preview that cannot be had is null. `toBlob` calls `#scriptURL` itself, so there the failure
   * reaches the caller.
   */
  async previewUri(): Promise<string | null> {
    return this.#scriptURL().catch(() => null);
  }

  async #scriptURL(): Promise<string> {
    const file = this.containerFile;
    // The older module has another name for the same call.
    return ask<string>("file", nativeModule("file").getScriptURL ? "getScriptURL" : "URL", { file });
  }

  setUploadMethod(method: UploadMethodValue): void {
    this.uploadMethod = method;
  }

  /**
   * The type comes first, so an unsupported extension throws before anything is read. On iOS the
   * shell hands over the content as base64; elsewhere the page fetches it from the shell's
   * address.
   */
  async toBlob(): Promise<Blob> {
    const type = this.mimeType();
    if (App.isIOS) {
      const base64 = await ask<string>("file", "base64", { file: this.containerFile });
      const blob = dataURItoBlob(`data:${type};base64,${base64}`);
      if (!blob) throw new Error("The file cannot be read");
      return blob;
    }
    const response = await fetch(await this.#scriptURL());
    if (!response.ok) throw new Error(`The file cannot be read: ${response.status}`);
    // Built from the bytes, so that the blob bears the type found above and not the one that the
    // response names.
    return new Blob([await response.arrayBuffer()], { type });
  }
}
