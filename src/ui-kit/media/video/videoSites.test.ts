/*
 * Compares addresses as users paste them with the frame address that `sitePlayer` builds, or with
 * `undefined` where no site's player applies.
 */
import { expect, test } from "vitest";
import { sitePlayer } from "./videoSites";

/**
 * Shared by the rows for one video. A start time is appended at the end: `1m30s` becomes 1 * 60 +
 * 30, so `&start=90`.
 */
const youtube = "https://www.youtube-nocookie.com/embed/aqz-KE-bpKQ?autoplay=1&playsinline=1&rel=0";

// The unlisted Vimeo row has a key that begins with digits: `8272103` is followed by `f`, so it
// cannot match as the id, and the pattern falls back to `76979871`. Host patterns are anchored at
// the end, which rules out `youtube.com.evil.example`. The `.mp4` under `player.vimeo.com` is
// turned down by its extension before any host is compared.
test.each([
  ["https://www.youtube.com/watch?app=desktop&v=aqz-KE-bpKQ", youtube],
  ["https://youtu.be/aqz-KE-bpKQ?t=1m30s", `${youtube}&start=90`],
  ["https://youtube.com/shorts/aqz-KE-bpKQ", youtube],
  ["https://vimeo.com/76979871", "https://player.vimeo.com/video/76979871?autoplay=1"],
  ["https://vimeo.com/channels/staffpicks/76979871", "https://player.vimeo.com/video/76979871?autoplay=1"],
  [
    "https://vimeo.com/76979871/8272103f6e",
    "https://player.vimeo.com/video/76979871?autoplay=1&h=8272103f6e",
  ],
  [
    "https://zavik.wistia.com/medias/e4a27b971d",
    "https://fast.wistia.net/embed/iframe/e4a27b971d?autoPlay=true",
  ],
  [
    "https://open.spotify.com/episode/7makk4oTQel546B0PZlDM5",
    "https://open.spotify.com/embed/episode/7makk4oTQel546B0PZlDM5",
  ],
  [
    "https://www.twitch.tv/videos/106400740",
    "https://player.twitch.tv/?video=106400740&parent=localhost&autoplay=true",
  ],
  ["https://youtube.com.evil.example/watch?v=aqz-KE-bpKQ", undefined],
  ["https://player.vimeo.com/external/76979871.hd.mp4?s=1", undefined],
  ["https://media.example/film.mp4", undefined],
  ["film", undefined],
])("%s", (address, player) => {
  expect(sitePlayer(address)).toBe(player);
});
