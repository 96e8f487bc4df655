/*
 * Checks which service an upload goes to, how a video travels there in parts, and how addresses of
 * the video platform are told from others. Two channels are kept apart: `testServer` takes the
 * requests to the app's own `/api` paths, while the stubbed global `fetch` receives the parts.
 * Retries and waiting run on fake timers, so elapsed times can be compared exactly.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { BrowserFileHandle } from "../adapters/BrowserFileHandle";
import { App } from "../config/App";
import { FlagMgr } from "../config/FlagMgr";
import { MediaClient } from "./MediaClient";
import { MovingimageClient } from "./MovingimageClient";
import { testServer } from "./testServer";

const file = (size: number, type = "video/mp4", name = "a.mp4") =>
  new BrowserFileHandle(new Blob([new Uint8Array(size)], { type }), name);

describe("a video for the video platform", () => {
  const parts = vi.fn<typeof fetch>();
  const offline = () => vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  // Answers the first request of an upload. The id comes back in the path of the closing request,
  // `/api/movingimage/upload/u1`.
  const start = { body: { uploadId: "u1", uploadUrl: "https://videos.example/up" } };

  beforeEach(() => {
    vi.useFakeTimers();
    // The reset also drops one-time answers and counted calls, so the numbers of attempts below
    // belong to one test alone.
    parts.mockReset().mockImplementation(async () => new Response(null, { status: 201 }));
    vi.stubGlobal("fetch", parts);
  });
  afterEach(() => vi.useRealTimers());

  /** Answers the upload's end and how long it took. */
  async function upload(video = file(10), onProgress?: (progress: object) => void) {
    const begin = Date.now();
    // Both outcomes become plain values at once. A failure is thus handled before the timers run,
    // and the time is taken when the upload settles, not when the last timer has fired.
    const end = new MovingimageClient().upload(video, undefined, onProgress).then(
      (answer) => ({ answer, time: Date.now() - begin }),
      (error: Error) => ({ error: error.message, time: Date.now() - begin }),
    );
    // Has to come before `end` is awaited: the pauses between attempts pass only while the fake
    // clock is being moved.
    await vi.runAllTimersAsync();
    return end;
  }

  test("travels in parts and is registered at the end", async () => {
    const { requests, targets } = testServer([start, { body: { publicID: "movingimage:v1" } }]);
    const progress: object[] = [];
    // 5 MiB make two parts of 2 MiB and a last one of 1 MiB, so `loaded` grows to 2,097,152, then
    // 4,194,304, then 5,242,880. The empty name is registered as "unnamed".
    const result = await upload(file(5 * 1_048_576, "video/mp4", ""), (step) => progress.push(step));
    expect(result).toMatchObject({ answer: { publicID: "movingimage:v1" } });
    expect(targets()).toEqual(["POST /api/movingimage/upload", "POST /api/movingimage/upload/u1"]);
    expect(requests[1]?.body).toBe('{"fileName":"unnamed"}');
    expect(progress.map((step) => (step as { loaded: number }).loaded)).toEqual([
      2_097_152, 4_194_304, 5_242_880,
    ]);
    const sent = parts.mock.calls.map(([, request]) => request?.body as Blob);
    expect(sent.map(({ size }) => size)).toEqual([2_097_152, 2_097_152, 1_048_576]);
    expect(parts.mock.calls[2]?.[1]?.headers).toMatchObject({
      "Mi24-Upload-Total-Chunks": "3",
      "Mi24-Upload-Current-Chunk": "3",
    });
  });

  test("tries a part again after growing pauses", async () => {
    testServer([start]);
    // One-time answers are used up in order: a 503, a broken connection, then the 201 from
    // `beforeEach`. That makes three calls, with pauses of 300 ms in all.
    parts.mockResolvedValueOnce(new Response(null, { status: 503 }));
    parts.mockRejectedValueOnce(new TypeError("cut off"));
    expect(await upload()).toMatchObject({ answer: {}, time: 300 });
    expect(parts).toHaveBeenCalledTimes(3);
  });

  // A 413 ends the upload at the first attempt, whereas a 500 or a lost connection is tried eight
  // times. Only the lost connection keeps its own message at the end.
  test.each([
    ["a refusal", 1, () => new Response(null, { status: 413 }), "Failed to upload video with status 413"],
    ["eight bad answers", 8, () => new Response(null, { status: 500 }), "Upload failed"],
    ["eight broken connections", 8, () => Promise.reject(new TypeError("cut off")), "cut off"],
  ])("ends after %s", async (_, attempts, answer, error) => {
    testServer([start]);
    // Builds the answer anew for each attempt. A rejected promise made in the table itself would
    // count as unhandled before its test began.
    parts.mockImplementation(async () => answer());
    expect(await upload()).toMatchObject({ error });
    expect(parts).toHaveBeenCalledTimes(attempts);
  });

  test("waits for the connection, but not for ever", async () => {
    testServer([start]);
    parts.mockRejectedValueOnce(new TypeError("cut off"));
    offline();
    // The single failure leads to waiting for the connection, which is given up after exactly two
    // minutes.
    expect(await upload()).toEqual({ error: "Upload failed - network is offline", time: 120_000 });

    testServer([start]);
    parts.mockRejectedValueOnce(new TypeError("cut off"));
    // Set before the upload starts, so both count from the same moment. `onLine` still answers
    // false here: the event alone lets the upload go on, and no further pause is added to the 5000
    // ms.
    setTimeout(() => window.dispatchEvent(new Event("online")), 5000);
    expect(await upload()).toMatchObject({ answer: {}, time: 5000 });
  });
});

describe("an attached file", () => {
  // Without a name, the kind serves as one. Names are percent-encoded because they travel in a
  // header, where "ä" becomes its two UTF-8 bytes, `%C3%A4`.
  test.each([
    [file(1, "image/png", ""), "image", "image"],
    [file(1, "video/mp4", "ä.mp4"), "video", "%C3%A4.mp4"],
    [file(1, "application/pdf", "a.pdf"), "raw", "a.pdf"],
  ])("goes to the media service with its kind and name", async (handle, type, fileName) => {
    const { requests, targets } = testServer();
    await new MediaClient().upload(handle);
    expect(targets()).toEqual(["POST /api/media"]);
    expect(JSON.parse(requests[0]?.headers?.get("Quillmere-Media-Meta") ?? "")).toEqual({ type, fileName });
  });

  // Only the boolean `true` enables the platform; "yes" is truthy, yet the file goes to the media
  // service.
  test.each([
    [true, "POST /api/movingimage/upload"],
    ["yes", "POST /api/media"],
  ])("goes to the video platform only where uploads are enabled (%s)", async (uploadEnabled, target) => {
    vi.spyOn(FlagMgr, "has").mockReturnValue(true);
    vi.stubGlobal("fetch", async () => new Response());
    const { targets } = testServer([
      { body: { uploadEnabled } },
      { body: { uploadId: "u", uploadUrl: "x:" } },
    ]);
    await new MediaClient().upload(file(1));
    // Only the first two requests matter: the configuration is read before the target is chosen,
    // and the platform's way has a closing request as well.
    expect(targets().slice(0, 2)).toEqual(["GET /api/movingimage/config", target]);
  });
});

test("addresses of the video platform are recognised by their host", () => {
  const settings = { videoEmbedURL: "https://play.example/", videoImageHosts: ["pictures.example"] };
  vi.spyOn(App, "appConfig", "get").mockReturnValue({ settings } as never);
  const client = new MovingimageClient();
  const config = { whitelabelDomain: "tv.example" };
  // The embed host carries the id in the `video-id` parameter, the whitelabel domain in its path,
  // without the fragment. The same path on another host gives null, as does text that is no
  // address.
  const videoId = (url: string) => client.getVideoIdFromVideoUrl(url, config);
  expect(videoId("https://play.example/?video-id=v1&player-id=p")).toBe("v1");
  expect(videoId("https://tv.example/videos/abc123#start")).toBe("abc123");
  expect(videoId("https://else.example/videos/abc123")).toBeNull();
  expect(videoId("no address")).toBeNull();
  expect(client.isMovingimageThumbnail("https://pictures.example/1.jpg", config)).toBe(true);
  expect(client.isMovingimageThumbnail("https://else.example/1.jpg", config)).toBe(false);
});
