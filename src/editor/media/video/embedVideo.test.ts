/*
 * Feeds describeVideo with fixed answers, so no request is made, and reads the written markup back
 * through a parser. The cases are a player from a video site, a plain file and an address that is
 * refused.
 */
import { expect, test } from "vitest";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { describeVideo } from "./embedVideo";

const url = "https://video.example/1";
const frame = `<iframe src="//player.example/1"></iframe>`;
const read = (html = "") => parseInert(html).firstElementChild as HTMLElement;
/**
 * Undoes the encodeURIComponent with which the player was packed into data-html.
 */
const player = (html?: string) => decodeURIComponent(read(html).dataset.html ?? "");

test("a video of a video site stands in the text with its player", () => {
  const answer = {
    type: "video",
    title: "Fish &amp; chips",
    html: frame,
    height: 360,
    provider_name: "Vimeo",
  };
  // The apostrophe would end the quoted address in the style. It has to become %27 there, yet stay
  // as it is in the thumbnail.
  const video = describeVideo({ url }, { ...answer, thumbnail_url: "https://a.example/it's.jpg" });
  expect(video).toMatchObject({ title: "Fish & chips", thumbnail: { url: "https://a.example/it's.jpg" } });
  const element = read(video.html);
  expect([element.className, element.title, element.dataset.url]).toEqual([
    "mceNonEditable video vimeo",
    "Fish & chips",
    url,
  ]);
  expect(element.getAttribute("style")).toBe(
    "height: 360px; background-image:url('https://a.example/it%27s.jpg'); ",
  );
  expect(player(video.html)).toBe(`<iframe class="video" src="https://player.example/1"></iframe>`);
});

test("a file plays by itself, with the picture that was chosen for it", () => {
  const thumbnail = { url: "https://a.example/1.jpg" };
  const answer = { type: "link", title: "Film", thumbnail_url: "https://a.example/2.jpg", width: 640 };
  // The answer is no video, so the ending decides, and upper case must do. The answer's picture
  // must not replace the chosen one.
  const video = describeVideo({ url: "https://a.example/Film.MP4", thumbnail }, answer);
  expect(video).toMatchObject({ thumbnail, width: 640 });
  expect(player(video.html)).toBe(
    `<video poster="https://a.example/1.jpg" class="video" controls src="https://a.example/Film.MP4" />`,
  );
});

test("any other address is refused", () => {
  expect(() => describeVideo({ url }, { type: "link", title: "News" })).toThrow(url);
});
