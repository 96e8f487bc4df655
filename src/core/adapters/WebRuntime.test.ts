/*
 * Drives the browser runtime through the hidden file inputs it leaves in the document. A test
 * starts a pick, finds the input, fakes the user's choice and then watches the callback and the
 * input's removal. Because that removal waits for the callback to settle, tests wait for it
 * instead of checking at once.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { FileHandle } from "./FileHandle";
import { WebRuntime } from "./WebRuntime";

const inputs = () => [...document.querySelectorAll<HTMLInputElement>("input[type=file]")];

// A pick without a choice leaves its input in the document, where it would spoil the next test's
// count.
afterEach(() => inputs().forEach((input) => input.remove()));

function choose(input: HTMLInputElement, ...files: File[]): void {
  // The browser does not accept a plain array for files, so the property is redefined on this one
  // input; the change event then has to be sent by hand.
  Object.defineProperty(input, "files", { value: files });
  input.dispatchEvent(new Event("change"));
}

/**
 * The image, video and other lists joined in that order, as offered for a type that is none of the
 * three.
 */
const everything =
  "image/*,.heic,video/*,audio/*,application/*,text/*,.pdf,.doc,.docx,.xls,.xlsx,.ppt,.pptx,.ics,.txt,.csv";

// In the last case imageAccept has no effect, since it counts only together with the type "image".
test.each([
  [{ type: "video", videoAccept: "video/mp4" }, "video/mp4"],
  [{ type: "image" }, "image/*,.heic"],
  [{ type: "anything", imageAccept: "image/png" }, everything],
])("the picker for %o offers %s", (options, accept) => {
  new WebRuntime().requestFile(options, vi.fn());
  expect(inputs()[0]?.accept).toBe(accept);
});

test("a pick answers the chosen files and leaves nothing behind", async () => {
  const runtime = new WebRuntime();
  runtime.requestFile({}, vi.fn());
  const picked = vi.fn((_files: FileHandle[]) => undefined);
  runtime.requestFiles({}, picked);
  // Two picks were started, yet one input is left: the second pick removed the first one's.
  expect(inputs()).toHaveLength(1);
  choose(inputs()[0] as HTMLInputElement, new File(["a"], "a.txt"), new File(["b"], "b.txt"));
  expect(picked.mock.calls[0]?.[0].map((file) => file.fileName())).toEqual(["a.txt", "b.txt"]);
  await vi.waitFor(() => expect(inputs()).toHaveLength(0));
});

test("a file that is still in use leaves the next pick alone", async () => {
  const runtime = new WebRuntime();
  let finishUpload = () => {};
  // The callback's promise stays open until finishUpload is called, like an upload still running.
  runtime.requestFile({}, () => new Promise<void>((resolve) => (finishUpload = resolve)));
  choose(inputs()[0] as HTMLInputElement, new File(["a"], "a.txt"));
  runtime.requestFile({}, vi.fn());
  finishUpload();
  // A timer runs after the pending promise steps, so the first pick's clean-up is over before the
  // count.
  await new Promise((resolve) => setTimeout(resolve));
  expect(inputs()).toHaveLength(1);
});

test("a failing use of the picked file is reported", async () => {
  const report = vi.fn();
  vi.stubGlobal("reportError", report);
  const failure = new Error("upload");
  new WebRuntime().requestFile({}, () => Promise.reject(failure));
  choose(inputs()[0] as HTMLInputElement, new File(["a"], "a.txt"));
  await vi.waitFor(() => expect(report).toHaveBeenCalledWith(failure));
  // A failure must not keep the input in the document either.
  expect(inputs()).toHaveLength(0);
});

test("what a browser cannot do fails in the call", async () => {
  // openTab throws during the call itself, hence the wrapping function; share is async and rejects
  // instead.
  expect(() => new WebRuntime().openTab()).toThrow("WebRuntime.openTab is not available on Web");
  await expect(new WebRuntime().share({})).rejects.toThrow("Web Share API not available");
});
