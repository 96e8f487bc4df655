/*
 * Checks which ids `resolveMovingimageUrl` reads from an address. The settings name the platform's
 * host, and the company's own video host goes in as the second argument, so no query has to run.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { App } from "../../../core/config/App";
import { yq } from "../../../core/yq";
import { resolveMovingimageUrl } from "./movingimageQueries";

beforeEach(() => {
  yq._test = true;
  const settings = { videoEmbedURL: "https://embed.example", mediaHosts: ["media.example"] };
  vi.spyOn(App, "appConfig", "get").mockReturnValue({ ...App.appConfig, settings });
});

test.each([
  ["https://embed.example/video?video-id=v1&player-id=p1", { videoId: "v1", playerId: "p1" }],
  ["https://embed.example/video?video-id=v1&player-id=", { videoId: "v1" }],
  ["https://embed.example/video", {}],
  ["https://embed.example/video?video-id=..", {}],
  ["https://films.company.example/watch/v2?t=5#start", { videoId: "v2" }],
  ["https://films.company.example/", {}],
  ["https://elsewhere.example/video?video-id=v1", {}],
  ["film", {}],
  [undefined, {}],
])("%s", (url, expected) => {
  // On this host the id is the last part of the path: `/watch/v2?t=5#start` gives `v2`, and `/`
  // gives an empty part, which counts as no id.
  const found = resolveMovingimageUrl(url, "films.company.example");
  // JSON leaves out keys that are undefined, so the empty `player-id=` leaves just `videoId`.
  expect(JSON.parse(JSON.stringify(found))).toEqual(expected);
});

test("films of the media server play by themselves, even on the company's video host", () => {
  const film = "https://media.example/a/video/upload/v1767225600/film.mp4";
  // The film's own host is passed as the company's. Without the earlier check for media server
  // addresses, `film.mp4` would be taken for a video id.
  expect(resolveMovingimageUrl(film, "media.example")).toEqual({});
});
