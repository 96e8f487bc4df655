/*
 * Runs the shell's runtime against a make-believe shell on `window.nativeContainer`. `startShell`
 * installs it before each test, as the newer or the older file module, and it is removed
 * afterwards. The mocks `ajax` and `getImage` stand for the shell's side: a test either lets them
 * answer at once or keeps their callback to answer later. The tests follow files from picking,
 * through their type and name, to the request that sends them, and end with colours and older
 * request builders.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BrowserFileHandle } from "../../core/adapters/BrowserFileHandle";
import { UploadMethod } from "../../core/adapters/FileHandle";
import { RuntimeFormData } from "../../core/adapters/RuntimeFormData";
import { ApiClient } from "../../core/api/ApiClient";
import { RequestBuilder } from "../../core/api/RequestBuilder";
import { setRuntimeAdapter } from "../../core/adapters/runtime";
import { yq } from "../../core/yq";
import type { NativeContainer } from "../nativeContainer";
import { ColorUtil } from "./ColorUtil";
import { type ContainerFile, ContainerFileHandle } from "./ContainerFileHandle";
import { ContainerRuntime } from "./ContainerRuntime";
import { getContainerFile, getFileForPlugin } from "./getContainerFile";
import { LegacyRequestBuilderAdapter } from "./LegacyRequestBuilderAdapter";

/**
 * The shell's calls answer through two callbacks and not through a promise.
 */
type Answer = (
  parameters: object,
  succeeded: (...results: unknown[]) => void,
  failed: (f: unknown) => void,
) => void;

/**
 * Succeeds at once unless a test puts another implementation in its place.
 */
const ajax = vi.fn<Answer>((_parameters, succeeded) =>
  succeeded("{}", { "content-type": "application/json" }),
);
/**
 * Calls nothing back by itself: a picker stays open until a test answers for the user.
 */
const getImage = vi.fn<Answer>();
/**
 * The extension in capitals checks that case doesn't matter, and `size` that unknown fields reach
 * the shell unchanged.
 */
const photo: ContainerFile = { resource: "/a/IMG_1.HEIC", size: 3 };
const url = new URL("https://api.example/uploads");

/**
 * Only the presence of `getFileFromSourceDirectory` makes the module a newer one, so its mock
 * needs no behaviour.
 */
function startShell({ isNewer = true } = {}): void {
  window.nativeContainer = {
    is: { ios: true },
    request: { ajax },
    capture: { getImage },
    file: isNewer ? { getFileFromSourceDirectory: vi.fn() } : {},
  } as unknown as NativeContainer;
}

beforeEach(() => {
  yq._test = true;
  // Forgets recorded calls but keeps the default answer of `ajax`. Tests can therefore read
  // `mock.calls[0]` as their own first call.
  vi.clearAllMocks();
  startShell();
});
afterEach(() => delete window.nativeContainer);

test("files of the device are sent by the device", async () => {
  const form = new RuntimeFormData();
  form.append("title", "Summer");
  form.append("file", new ContainerFileHandle(photo));
  const headers = new Headers({ "x-session": "S" });
  const response = await ContainerRuntime.fetch({ method: "POST", url, headers, body: form });
  expect([response.status, await response.text()]).toEqual([200, "{}"]);
  // The text lands in `data` and the file in `files`, named after its form field. A form carries
  // no `fileUploadMethod`.
  expect(ajax.mock.calls[0]?.[0]).toEqual({
    type: "POST",
    url: url.href,
    headers: { "x-session": "S" },
    data: { title: "Summer" },
    files: [{ ...photo, name: "file" }],
    timeout: 3_600_000,
  });
});

test("the page sends a form that holds files of both", async () => {
  const send = vi.spyOn(globalThis, "fetch").mockResolvedValue(new Response());
  const picked = new ContainerFileHandle(photo);
  // The make-believe shell has no "base64" call, so the content is given here.
  vi.spyOn(picked, "toBlob").mockResolvedValue(new Blob(["abc"], { type: "image/heic" }));
  const form = new RuntimeFormData();
  form.append("file", picked);
  // The same name twice is fine here, as the page sends the form.
  form.append("file", new BrowserFileHandle(new Blob(["d"]), "notes.txt"));
  await ContainerRuntime.fetch({ method: "POST", url, body: form });
  expect(ajax).not.toHaveBeenCalled();
  const sent = send.mock.calls[0]?.[1]?.body as FormData;
  const files = sent.getAll("file") as File[];
  // "image.heic" is made from type and extension, not from "IMG_1". The 3 is the length of "abc".
  // The order of the form is kept.
  expect(files.map(({ name, size }) => [name, size])).toEqual([
    ["image.heic", 3],
    ["notes.txt", 1],
  ]);
  // `clearAllMocks` would leave the spy on `fetch` in place for the tests that follow.
  send.mockRestore();
});

test.each([
  [UploadMethod.raw(), { files: [{ ...photo, name: "file" }], fileUploadMethod: "raw" }],
  [UploadMethod.multiPart("upload"), { files: [{ ...photo, name: "upload" }] }],
])("one file as %j", async (method, sent) => {
  const file = new ContainerFileHandle(photo);
  file.setUploadMethod(method);
  await ContainerRuntime.fetch({ method: "POST", url, body: file });
  // Compares only the fields listed in the row, so the second row says nothing about
  // `fileUploadMethod`.
  expect(ajax.mock.calls[0]?.[0]).toMatchObject(sent);
});

test("an upload without status is a failure, one without text is done, an aborted one tells so at its end", async () => {
  setRuntimeAdapter(ContainerRuntime);
  const requestBuilder = new RequestBuilder({ baseUrl: url.origin });
  const client = new ApiClient({ baseUrl: "", requestBuilder });
  // The failure has no `statusCode`, so the status is NaN. The client must take that for an error.
  ajax.mockImplementationOnce((_parameters, _succeeded, failed) => failed({ type: "EXPECTED_FAILURE" }));
  await expect(client.post({ body: new ContainerFileHandle(photo) })).rejects.toMatchObject({
    name: "HttpError",
  });

  // An empty text becomes status 204, for which the client answers null even though an answer is
  // needed.
  ajax.mockImplementationOnce((_parameters, succeeded) => succeeded(""));
  expect(await client.post({ body: new ContainerFileHandle(photo), needsAnswer: true })).toBeNull();

  let finish: (text: string) => void = () => undefined;
  // `fetch` runs up to this call without waiting, so `finish` is set before the next lines abort
  // and answer.
  ajax.mockImplementationOnce((_parameters, succeeded) => (finish = succeeded));
  const life = new AbortController();
  const upload = ContainerRuntime.fetch({ url, body: new ContainerFileHandle(photo), signal: life.signal });
  life.abort();
  // The shell reports success, and still the promise must reject, because the signal was aborted
  // before.
  finish("");
  await expect(upload).rejects.toMatchObject({ name: "AbortError" });
});

// With the newer module the extension decides, with the older one `type` and the ending of `uri`.
// "image/webp" passes as a type but has no name there.
test.each([
  [true, { resource: "a/IMG_1.HEIC" }, "image/heic", "image.heic"],
  [true, { resource: "clip.MOV" }, "video/quicktime", "video.mov"],
  [false, { type: "image" }, "image/jpeg", "image.jpg"],
  [false, { type: "video", uri: "asset?ext=MOV" }, "video/quicktime", "video.mov"],
  [false, { type: "image/webp" }, "image/webp", null],
])("newer module %s: %j", (isNewer, file, type, name) => {
  startShell({ isNewer });
  const handle = new ContainerFileHandle(file);
  expect([handle.mimeType(), handle.fileName()]).toEqual([type, name]);
});

test("a kind of file that nobody knows", () => {
  // "constructor" is a property that every plain object inherits. A lookup without `hasOwn` would
  // find it.
  const file = new ContainerFileHandle({ resource: "/a/b.constructor" });
  expect(() => file.mimeType()).toThrow("/a/b.constructor extension not supported");
});

test("picking", async () => {
  expect(await getContainerFile({ type: "other" })).toBeNull();
  // With the older module and a known type, no sheet comes first: `getImage` is called directly.
  startShell({ isNewer: false });
  getImage.mockImplementationOnce((_parameters, succeeded) => succeeded({ type: "image" }));
  expect(await getContainerFile({ type: "image" })).toBeInstanceOf(ContainerFileHandle);
  getImage.mockImplementationOnce((_parameters, _succeeded, failed) => failed({ type: "EXPECTED_FAILURE" }));
  expect(await getContainerFile({ type: "image" })).toBeNull();
  // Neither a cancelled pick nor a missing permission, so the very same object must reach the
  // caller.
  const failure = { message: "Out of memory" };
  getImage.mockImplementationOnce((_parameters, _succeeded, failed) => failed(failure));
  await expect(getContainerFile({ type: "image" })).rejects.toBe(failure);
});

test("a plugin does not get the photo that the user is choosing for somebody else", async () => {
  startShell({ isNewer: false });
  let finish: (file: ContainerFile) => void = () => undefined;
  getImage.mockImplementation((_parameters, succeeded) => (finish = succeeded));
  const own = getContainerFile({ type: "image" });
  // The first picker is still open here, so the plugin gets null and no second picker starts.
  expect(await getFileForPlugin({ type: "image" })).toBeNull();
  finish({ type: "image" });
  // The count of open pickers falls only when the first call has ended. Without this wait, the
  // plugin's next request could be refused as well.
  await own;
  const plugins = getFileForPlugin({ type: "image" });
  // By now `finish` is the callback of the plugin's own picker, since `getImage` has been called
  // again.
  finish({ type: "image" });
  expect(await plugins).toBeInstanceOf(ContainerFileHandle);
});

test("colours", () => {
  // Three digits are doubled, "FFF" to "FFFFFF".
  expect(ColorUtil.hexToRgba("#FFF")).toEqual([255, 255, 255, 255]);
  // "5f" is 5 × 16 + 15 = 95, and an alpha below 0 counts as 0.
  expect(ColorUtil.hexToRgba("00005f", -1)).toEqual([0, 0, 95, 0]);
  expect(ColorUtil.hexToRgba("#12345")).toBeUndefined();
  // 128 / 255 is about 0.502, rounded to two places 0.5.
  expect(ColorUtil.rgbaToCssColor([0, 0, 0, 128])).toBe("rgba(0, 0, 0, 0.5)");
});

test("older request builders take the body by its former name", () => {
  // Answers the address beside the request, the older shape, which the adapter must merge into one
  // object.
  const buildRequest = vi.fn((_options: object) => ({
    url,
    request: { method: "POST", headers: new Headers() },
  }));
  const builder = new LegacyRequestBuilderAdapter({ buildRequest } as never);
  const body = new RuntimeFormData();
  expect(builder.buildRequest({ method: "POST", body })).toMatchObject({ url, method: "POST", body });
  // The builder sees only an empty form, while the result above carries the real body.
  expect(buildRequest.mock.calls[0]?.[0]).toMatchObject({ content: expect.any(FormData) as FormData });
});
