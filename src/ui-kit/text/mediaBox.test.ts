/*
 * Sends pieces of post markup through `getMediaBoxFragments` and then `getMediaBoxData`, and
 * checks the tiles and photo viewer entries that come out. Settings, window size and pixel ratio
 * are set before each test, so that the expected sizes don't hang on the machine.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { App } from "../../core/config/App";
import { yq } from "../../core/yq";
import { getMediaBoxData, getMediaBoxFragments } from "./mediaBox";

beforeEach(() => {
  yq._test = true;
  yq.mobile = true;
  App.appConfig.settings = { mediaHosts: ["media.zavik.example"] };
  vi.stubGlobal("innerWidth", 390);
  vi.stubGlobal("innerHeight", 800);
  vi.stubGlobal("devicePixelRatio", 1);
});

/**
 * The two addresses differ to show where each one goes: the viewer gets `data-original-src`, the
 * tile `data-base-src`.
 */
const image = (name: string) =>
  `<img data-original-src="/${name}-screen.jpg" data-base-src="/${name}.jpg" width="1600" height="800" title="${name}">`;

test("an image becomes a tile and an entry of the photo viewer", () => {
  const { imageData, forPreview } = getMediaBoxData(getMediaBoxFragments(`<p>Text ${image("a")}</p>`));
  expect(imageData).toMatchObject([
    { type: "image", filename: "/a.jpg", aspectRatio: 2, width: 800, height: 400, dataId: 0 },
  ]);
  expect(forPreview).toEqual([{ src: "/a-screen.jpg", w: 800, h: 400, dataId: 0, title: "a" }]);
});

test("a gallery's figures are images too", () => {
  // `data-src` makes the figure an image; with neither it nor `data-original-src`, it would be
  // treated as an attachment.
  const gallery = `<div class="picture-gallery"><figure class="gallery-image" data-src="/a.jpg" title="A"></figure></div>`;
  expect(getMediaBoxData(getMediaBoxFragments(gallery)).forPreview).toMatchObject([
    { src: "/a.jpg", title: "A" },
  ]);
});

test("more than six media end with a tile that counts the others", () => {
  // Parsed anew for each call, because `getMediaBoxData` takes the elements out of their document.
  const fragments = () => getMediaBoxFragments(Array.from("abcdefgh").map(image).join(""));
  const more = document.createElement("a");
  expect(getMediaBoxData(fragments(), more).imageData).toHaveLength(6);
  // Eight images become five tiles and this one, which counts 8 - 5 = 3. Without an element for
  // the count, six images are shown.
  expect(more.textContent).toMatch(/^\+3/);
  expect(getMediaBoxData(fragments()).imageData).toHaveLength(6);
  expect(getMediaBoxData(fragments(), more, true).imageData).toHaveLength(8);
});

test("files and videos bring an element of their own", () => {
  const html =
    `<a class="attachment pdf" href="/f/plan.PDF?x"><span class="inner"><span class="title">a/Plan</span></span></a>` +
    `<div class="video" title="V" data-url="/v" data-html="%3Cvideo%3E" style="background-image:url('https://x.example/p.png')"></div>` +
    `<div class="video" style="background-image:url(https://x.example/page)"></div>`;
  const [file, video, plain] = getMediaBoxData(getMediaBoxFragments(html)).imageData;
  // The title is what follows the slash in `a/Plan`; the class `pdf` is the extension in small
  // letters, without the query.
  expect(file?.el?.outerHTML).toBe(
    `<a class="clickable pdf no-bg" href="/f/plan.PDF?x" title="Plan" target="_blank"><span class="label">Plan</span></a>`,
  );
  expect(file?.classExtensions).toEqual(["item", "attachment", "clickable", "pdf", "no-bg"]);
  expect(video?.el?.dataset).toMatchObject({
    url: "/v",
    html: "%3Cvideo%3E",
    preview: "https://x.example/p.png",
  });
  // The address of a page is no picture, so there is no preview and `no-bg` is set.
  expect(plain?.el?.className).toBe("item video clickable no-bg");
});
