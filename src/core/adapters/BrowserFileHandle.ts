/** A picked file whose bytes the browser holds, and how it enters a request. */
import { isFileHandle, type FileHandle, type UploadMethodValue } from "./FileHandle";
import type { RuntimeRequest } from "./runtime";
import { RuntimeFormData } from "./RuntimeFormData";

const unknownType = "application/octet-stream";

/**
 * Wraps a Blob together with the way it should travel. addToRequest reads that setting when the
 * handle is itself the body; inside a form, the form's entry name counts instead.
 */
export class BrowserFileHandle implements FileHandle {
  readonly type = "FileHandle";
  uploadMethod: UploadMethodValue = "raw";
  readonly blob: Blob;
  readonly name?: string;

  constructor(file: Blob, name?: string) {
    this.blob = file;
    this.name = name;
  }

  static isWebFileHandle(value: unknown): value is BrowserFileHandle {
    // The type tag is common to the handles of every runtime, so the Blob is checked too: only its
    // presence means that the browser can send the file directly.
    return isFileHandle(value) && (value as Partial<BrowserFileHandle>).blob instanceof Blob;
  }

  /** The options with which the browser's fetch sends the request. */
  static addToRequest(request: Omit<RuntimeRequest, "url">): RequestInit {
    const { body, ...options } = request;
    // Spread last, so raw mode replaces the headers with its extended copy. Multipart mode returns
    // no headers key, and those of the request stay.
    if (BrowserFileHandle.isWebFileHandle(body)) return { ...options, ...body.#asBody(options.headers) };
    if (RuntimeFormData.isRuntimeFormData(body)) return { ...options, body: toFormData(body) };
    // Strings, native forms and absent bodies pass through unchanged.
    return { ...options, body: body as BodyInit | null | undefined };
  }

  fileSize(): number {
    return this.blob.size;
  }

  mimeType(): string {
    return this.blob.type;
  }

  fileName(): string | null {
    // A missing and an empty name both answer null, which lets appendFile choose its own fallback.
    return this.name || null;
  }

  /** A new object address per call; the caller revokes it. */
  async previewUri(): Promise<string> {
    return URL.createObjectURL(this.blob);
  }

  setUploadMethod(method: UploadMethodValue): void {
    this.uploadMethod = method;
  }

  async toBlob(): Promise<Blob> {
    // The slice covers all bytes but is a new Blob. The type is passed along because a slice does
    // not inherit it.
    return this.blob.slice(0, this.blob.size, this.blob.type);
  }

  #asBody(given?: Headers): Pick<RequestInit, "headers" | "body"> {
    if (this.uploadMethod === "raw") {
      // Copied, so that the request's own Headers stay untouched.
      const headers = new Headers(given);
      headers.append("Content-Type", this.blob.type || unknownType);
      return { headers, body: this.blob };
    }
    // No Content-Type is set for this form: the browser adds it with the boundary that separates
    // the parts, and a handwritten one would lack that.
    const form = new FormData();
    appendFile(form, this.uploadMethod.fieldName, this);
    return { body: form };
  }
}

function appendFile(form: FormData, name: string, file: BrowserFileHandle): void {
  const type = file.mimeType() || unknownType;
  // Wrapping the Blob in a File gives the part its name and a type. For a handle without either,
  // the part is called "blob" with the generic binary type.
  form.append(name, new File([file.blob], file.fileName() ?? "blob", { type }));
}

function toFormData(data: RuntimeFormData): FormData {
  const form = new FormData();
  // Native forms cannot hold these handles, so each is unwrapped into a File under the entry's
  // name. Repeated names stay repeated parts.
  data.forEach((value, name) => {
    if (BrowserFileHandle.isWebFileHandle(value)) appendFile(form, name, value);
    else form.append(name, value as string);
  });
  return form;
}
