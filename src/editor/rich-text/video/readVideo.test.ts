/*
 * Checks that a video is found from a node inside it and that its data reads alike from each
 * supported markup. Each case gives an opening tag, into which a span is placed; the search starts
 * at that span, and the element found goes through `readVideo`.
 */
import { expect, test } from "vitest";
import { encodeWidgetValues } from "../../../content/widgets/placeholder";
import { readVideo, videoAround } from "./readVideo";

const url = "https://video.example/1";
const thumbnail = { url: "https://video.example/1.jpg" };
const values = encodeWidgetValues({ url, thumbnailUrl: thumbnail.url } as object);

test.each([
  [
    `<div class="video" data-url="${url}" style="background-image: url('${thumbnail.url}')">`,
    { url, thumbnail },
  ],
  [`<div class="type-video" data-url="${url}">`, { url }],
  [
    `<div data-react-src="quillmere.content.video.VideoBlock" data-react-values="${values}">`,
    { url, thumbnail },
  ],
  [`<div class="video">`, undefined],
  ["<div>", undefined],
])("%s", (video, data) => {
  document.body.innerHTML = `${video}<span class="blocker"></span></div>`;
  const element = videoAround(document.querySelector(".blocker")!);
  // The last two cases both expect undefined, for different reasons: one video is found but has no
  // address, and the plain div is not found at all.
  expect(element && readVideo(element)).toEqual(data);
});
