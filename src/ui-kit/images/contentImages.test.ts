/*
 * Checks the path of a stored picture from markup to screen: `optimizeImages` rewrites the
 * address, `loadImages` sizes and shows the picture, `restoreImages` leads back to the stored
 * markup. The expected numbers follow from a faked mobile screen of 390 x 844, set up again before
 * each test. One table at the end covers `checkMimeType`, which needs neither screen nor pictures.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { App } from "../../core/config/App";
import { yq } from "../../core/yq";
import { parseInert } from "../html/inertDocument";
import { loadImages, optimizeImages, restoreImages } from "./contentImages";
import { checkMimeType } from "./fileInputs";

const server = "https://media.zavik.example/cloud/image/upload/";
/**
 * The address already has a transformation, `w_9`: resizing must add behind it, while the base
 * address must lose it.
 */
const picture = `${server}w_9/v1712000000/a.jpg`;

beforeEach(() => {
  yq._test = true;
  yq.mobile = true;
  App.appConfig.settings = { mediaHosts: ["media.zavik.example"] };
  // On mobile both limits are the longer side, capped at 1000: max(390, 844) gives 844 x 844.
  vi.stubGlobal("innerWidth", 390);
  vi.stubGlobal("innerHeight", 844);
  vi.stubGlobal("devicePixelRatio", 1);
});

function render(html: string): HTMLElement {
  const root = document.createElement("div");
  root.append(...parseInert(optimizeImages(html)).childNodes);
  return root;
}

test("pictures wait in the markup until they are loaded in the screen's size", () => {
  const root = render(`<p>A</p><img src="${picture}" width="2000" height="1000" title="Harvest">`);
  const image = root.querySelector("img") as HTMLImageElement;
  expect(image.hasAttribute("src")).toBe(false);
  expect(image.dataset.baseSrc).toBe(`${server}v1712000000/a.jpg`);
  loadImages(root);
  // 2000 x 1000 shrinks by 844 / 2000 to 844 x 422; the missing `alt` is taken from `title`.
  expect(image.getAttribute("src")).toBe(`${server}w_9/c_limit,w_844,h_844/v1712000000/a.jpg`);
  expect([image.width, image.height, image.alt]).toEqual([844, 422, "Harvest"]);
});

test.each([
  ['width="200"', [200, 100]],
  ['height="50"', [100, 50]],
  ['width="50%" height="100%"', [800, 400]],
  ['width="9999"', [800, 400]],
])("a picture of 800 x 400 that is stored with %s is %j", async (stored, size) => {
  // Fires "load" inside the `src` setter, so the sizes are there as soon as `loadImages` returns.
  // This works because `preloadImg` adds its listeners before it sets `src`.
  class LoadedImage extends EventTarget {
    naturalWidth = 800;
    naturalHeight = 400;
    set src(_url: string) {
      this.dispatchEvent(new Event("load"));
    }
  }
  vi.stubGlobal("Image", LoadedImage);
  // Without two sides in pixels the natural size decides: `width="200"` scales by 200 / 800 to 200
  // x 100, percentages count as absent, and 9999 is capped at scale 1.
  const root = render(`<img src="${picture}" ${stored}>`);
  loadImages(root);
  const { width, height } = root.querySelector("img") as HTMLImageElement;
  expect([width, height]).toEqual(size);
});

test("what is copied names the stored pictures", () => {
  const gallery = `<div class="picture-gallery"><figure data-src="${picture}"></figure></div>`;
  const widget = `<div data-widget-src="x"><img src="${picture}"></div>`;
  const stored = `<img class="wide" src="${picture}" width="20">${gallery}${widget}<img src="/own.png">`;
  const root = parseInert(optimizeImages(stored));
  restoreImages(root);
  // `isEqualNode` ignores the order of attributes, which matters because `src` is removed and set
  // anew.
  expect(root.isEqualNode(parseInert(stored))).toBe(true);
});

test("high-density screens get twice the size, but no more than there is", () => {
  vi.stubGlobal("devicePixelRatio", 3);
  const root = render(`<img src="${picture}" width="1000" height="500">`);
  loadImages(root);
  // The preview of 844 is doubled to 1688, then cut to the stored 1000.
  expect(root.querySelector("img")?.width).toBe(1000);
});

test("a picture far higher than wide keeps its width", () => {
  const root = render(`<img src="${picture}" width="800" height="4000">`);
  loadImages(root);
  // 4000 is more than twice 800, so the height limit is dropped; with it the width would shrink to
  // 169.
  expect(root.querySelector("img")?.width).toBe(800);
});

test("widgets show their pictures themselves", () => {
  const root = render(`<div data-widget-src="x"><img src="${picture}" width="9" height="9"></div>`);
  expect(root.querySelector("img")?.getAttribute("src")).toContain("c_limit,w_844,h_844");
  root.innerHTML = `<div class="content-widget"><img class="optimized" data-original-src="/a.jpg" width="9" height="9"></div>`;
  loadImages(root);
  expect(root.querySelector("img")?.hasAttribute("src")).toBe(false);
  loadImages(root, true);
  expect(root.querySelector("img")?.getAttribute("src")).toBe("/a.jpg");
});

test.each([
  ["image/*", "image/png", true],
  ["image", "image/png", false],
  ["image/png, application/pdf", "application/pdf", true],
  ["image/png, application/pdf", "image/pdf", false],
  ["*", "video/mp4", true],
  ["image/*", "", false],
])("an input for %s takes %s: %s", (accept, type, expected) => {
  // Both halves of a kind must match together, hence no "image/pdf" from a list with "image/png"
  // and "application/pdf".
  expect(checkMimeType({ type }, accept)).toBe(expected);
});
