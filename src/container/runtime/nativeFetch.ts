/** Requests that hold files of the native shell: it reads and sends them itself. */
import type { RuntimeFormData } from "../../core/adapters/RuntimeFormData";
import type { RuntimeRequest, RuntimeResponse } from "../../core/adapters/runtime";
import { nativeModule, required } from "../nativeCalls";
import { type ContainerFile, ContainerFileHandle } from "./ContainerFileHandle";

const ONE_HOUR = 3_600_000;

interface Upload {
  /**
   * `name` is the form field under which the file is sent.
   */
  files: (ContainerFile & { name: string })[];
  data: Record<string, string>;
  fileUploadMethod?: "raw";
}

interface UploadFailure {
  statusCode?: unknown;
  content?: string;
}

/**
 * Builds the upload before the promise exists, so a form that the shell cannot take throws at
 * once. `ContainerRuntime.fetch` is async and turns that into a rejection.
 */
export function nativeFetch(
  request: RuntimeRequest,
  body: ContainerFileHandle | RuntimeFormData,
): Promise<RuntimeResponse> {
  const { method, url, headers, signal } = request;
  const upload = ContainerFileHandle.isContainerFileHandle(body) ? fileUpload(body) : formUpload(body);
  const call = required(nativeModule("request").ajax, "nativeContainer.request.ajax");
  const parameters = {
    type: method,
    url: url.toString(),
    headers: Object.fromEntries(new Headers(headers)),
    timeout: ONE_HOUR,
    ...upload,
  };
  return new Promise((resolve, reject) => {
    // The shell sends the file to its end, whoever has stopped waiting.
    const settle = (response: RuntimeResponse) => {
      // The signal is looked at only when the shell answers. An aborted request thus rejects at
      // its end, whether the upload succeeded or failed.
      if (signal?.aborted) reject(new DOMException(`request to ${url} was aborted`, "AbortError"));
      else resolve(response);
    };
    // The shell tells no status: an answer without text is most likely one without content.
    const succeeded = (text: string, answered?: Record<string, string>) =>
      settle({
        status: text ? 200 : 204,
        headers: new Headers(answered ?? {}),
        text: async () => text ?? "",
      });
    // Resolves instead of rejecting, as `fetch` does for error statuses. The default covers a call
    // without an argument. A missing `statusCode` becomes the text "undefined" and so a status of
    // NaN, which is in no range of success.
    const failed = ({ statusCode, content }: UploadFailure = {}) =>
      settle({
        status: Number.parseInt(String(statusCode), 10),
        headers: new Headers(),
        text: async () => content ?? "",
      });
    call(parameters, succeeded, failed as (failure: unknown) => void);
  });
}

/**
 * "raw" sends the file as the body itself, and the shell is told so by `fileUploadMethod`. Any
 * other method is an object whose `fieldName` names the form field.
 */
function fileUpload({ containerFile, uploadMethod }: ContainerFileHandle): Upload {
  if (uploadMethod === "raw") {
    return { files: [{ ...containerFile, name: "file" }], data: {}, fileUploadMethod: "raw" };
  }
  return { files: [{ ...containerFile, name: uploadMethod.fieldName }], data: {} };
}

/**
 * Files go into a list, so several may share a name. Texts go into a record with one place per
 * name, where a second text would replace the first; hence the error.
 */
function formUpload(form: RuntimeFormData): Upload {
  const upload: Upload = { files: [], data: {} };
  form.forEach((value, name) => {
    if (ContainerFileHandle.isContainerFileHandle(value)) upload.files.push({ ...value.containerFile, name });
    else if (upload.data[name]) {
      throw new Error("The container does not support multiple form data values with the same key");
    } else upload.data[name] = value as string;
  });
  return upload;
}
