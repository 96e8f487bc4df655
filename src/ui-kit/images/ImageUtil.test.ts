/*
 * Pins down how image addresses are rewritten, which hosts count as media servers, and how sizes
 * are fitted to limits, windows and padded frames. The address cases share one server part and one
 * stored part, and a transformation is expected exactly between them. Settings, the mobile flag
 * and the pixel ratio are globals that the setup puts back before each test, so a test may change
 * them freely.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { App } from "../../core/config/App";
import { ClientErrorHandler } from "../../core/reporting/ClientErrorHandler";
import { yq } from "../../core/yq";
import { getArticleImageSize } from "./imageSizes";
import { type ImageTransform, ImageUtil, secureMediaUrlRegex } from "./ImageUtil";

const server = "https://media.zavik.example/cloud/image/upload/";
const stored = "v1712000000/my_folder/pic.jpg";

// One host is exact and one has a wildcard, and the host cases below need both. With a pixel ratio
// of 1, doubled sizes appear only where a test stubs 2.
beforeEach(() => {
  yq._test = true;
  yq.mobile = false;
  App.appConfig.settings = { mediaHosts: ["media.zavik.example", "*-cdn.zavik.example"] };
  vi.stubGlobal("devicePixelRatio", 1);
});

// Fractions are cut off, not rounded: 50.9 gives h_50, and 0.4 leaves no width at all, as do
// offsets of 0. `focusFaces` shows up with "fill" but not with "limit", and a width given as text
// is ignored.
test.each<[transform: ImageTransform, transformation: string]>([
  [{ cMode: "limit", width: 300, height: 200 }, "c_limit,w_300,h_200/"],
  [{ cMode: "crop", x: 0, y: 0, width: 0.4, height: 50.9 }, "c_crop,h_50/"],
  [{ cMode: "fill", focusFaces: true, bg: "#ff0000" }, "g_faces:center,c_fill,b_rgb:ff0000/"],
  [{ cMode: "limit", focusFaces: true, so: "10p" }, "c_limit,so_10p/"],
  [{ width: "300" as unknown as number }, ""],
  [{}, ""],
])("%j puts %j before the version", (transform, transformation) => {
  expect(ImageUtil.resizeImage(server + stored, transform)).toBe(server + transformation + stored);
});

test("transformations add up, unless the new one replaces them", () => {
  const url = `${server}c_fill,w_100/t_mp4/${stored}`;
  const transform = { width: 50 };
  // The new step goes behind the existing ones, next to the version, so w_50 follows t_mp4.
  expect(ImageUtil.resizeImage(url, transform)).toBe(`${server}c_fill,w_100/t_mp4/w_50/${stored}`);
  expect(ImageUtil.resizeImage(url, { ...transform, cleanTransformations: true })).toBe(
    `${server}w_50/${stored}`,
  );
  expect(ImageUtil.getImageBaseURL(url)).toBe(server + stored);
});

test("high-density screens ask for twice the size, before it is rounded", () => {
  vi.stubGlobal("devicePixelRatio", 2);
  const report = vi.spyOn(ClientErrorHandler, "handleError").mockResolvedValue();
  // 300.7 doubled is 601.4, cut to 601; cutting first would give 600.
  expect(ImageUtil.resizeImage(server + stored, { width: 300.7, adjustToRetina: true })).toContain("/w_601/");
  expect(report).not.toHaveBeenCalled();
  // A size this large is reported, but the address is still made with it.
  expect(ImageUtil.resizeImage(server + stored, { width: 16_000, adjustToRetina: true })).toContain(
    "/w_32000/",
  );
  expect(report).toHaveBeenCalledOnce();
});

test("a format changes the file's extension only", () => {
  expect(ImageUtil.resizeImage(server + stored, { format: "png" })).toBe(
    server + stored.replace("jpg", "png"),
  );
});

// The refused addresses carry a media host as the start of a longer host, inside the query or in
// front of an "@", so finding its name somewhere in the text is not enough. The ending counts in
// capitals too.
test.each([
  ["https://eu-cdn.zavik.example/a/image/upload/v1/x.jpg", true],
  ["https://media.zavik.example/a/image/upload/v1/x.SVG", false],
  ["https://media.zavik.example.evil.example/a/image/upload/v1/x.jpg", false],
  ["https://evil.example/?media.zavik.example/a/image/upload/v1/x.jpg", false],
  ["https://evil.example/?-cdn.zavik.example/a/image/upload/v1/x.jpg", false],
  ["https://media.zavik.example@evil.example/a/image/upload/v1/x.jpg", false],
  [null, false],
])("%s belongs to the media server: %s", (url, expected) => {
  expect(ImageUtil.imgIsTransformable(url)).toBe(expected);
});

test("local media servers count while developing, the tenant's own host always", () => {
  const local = "http://localhost:4600/a/image/upload/v1/x.jpg";
  const own = "https://media.own.example:8443/a/image/upload/v1/x.jpg";
  App.whitelabelConfig = { secureCdnURL: "https://media.own.example:8443/" };
  // `map` calls the method without its object and with an index as second argument, so it must
  // need neither `this` nor a further parameter.
  expect([local, own].map(ImageUtil.imgIsTransformable)).toEqual([true, true]);
  vi.spyOn(App, "isProduction", "get").mockReturnValue(true);
  expect([local, own].map(ImageUtil.imgIsTransformable)).toEqual([false, true]);
  // The setup does not reset this one, and the tests below would keep the tenant's host.
  App.whitelabelConfig = undefined;
});

test("secured media are told by their address", () => {
  expect(secureMediaUrlRegex.test(`${server}w_1/v1712000000/sec_abc/x.pdf`)).toBe(true);
  expect(secureMediaUrlRegex.test(`${server}v17/sec_abc/x.pdf`)).toBe(false);
});

// The tighter limit sets the scale for both sides: 1000 by 4000 within 800 by 1000 allows 0.8 and
// 0.25, so 0.25 gives 250 by 1000. Smaller pictures are not enlarged, and 0 by 0, here without
// limits, stays 0.
test.each([
  [
    [4000, 3000, 1000, 1000],
    [1000, 750],
  ],
  [
    [500, 300, 1000, 1000],
    [500, 300],
  ],
  [
    [1000, 4000, 800, 1000],
    [250, 1000],
  ],
  [
    [0, 0],
    [0, 0],
  ],
] as const)("%j fits as %j", ([width, height, ...limits], [fittedWidth, fittedHeight]) => {
  expect(ImageUtil.getPreviewSize(width, height, ...limits)).toEqual({
    width: fittedWidth,
    height: fittedHeight,
  });
});

test("the size worth loading follows the window", () => {
  vi.stubGlobal("innerWidth", 1200);
  vi.stubGlobal("innerHeight", 800);
  // The width is tripled, but 800 times 3 would be 2400, so the height does not follow the same
  // plain factor.
  expect(ImageUtil.getMaxScreenContentDimensions()).toEqual({ width: 3600, height: 3000 });
  yq.mobile = true;
  expect(ImageUtil.getMaxScreenContentDimensions()).toEqual({ width: 1000, height: 1000 });
});

test("photos are padded when they are higher than a wide screen, or too small", () => {
  const target = { width: 800, height: 450 };
  const pad = (width: number, height: number, url: string, padWidth = false) =>
    ImageUtil.shouldUseBlurPad({ width, height, url }, target, padWidth);
  // 1200 by 900 is 1.33 wide for each unit of height, below the target's 1.78; 2100 by 900 is 2.33
  // and needs no padding.
  expect(pad(1200, 900, "x.jpg")).toBe(true);
  expect(pad(2100, 900, "x.png")).toBe(false);
  expect(pad(400, 200, "x.png", true)).toBe(true);
  expect(pad(1200, 900, "x.gif", true)).toBe(false);
  const tall = { width: 600, height: 900 };
  expect(ImageUtil.getBlurPadTargetDimensions(tall, target, true)).toEqual(target);
  // Only the width grows to the target's 800; the height stays at 300, which is below 450.
  expect(ImageUtil.getBlurPadTargetDimensions({ width: 600, height: 300 }, target, true)).toEqual({
    width: 800,
    height: 300,
  });
});

test("a picture beside its text is small", () => {
  expect(getArticleImageSize("articles")).toEqual({ width: 178, height: 100 });
  // Only the equality of both layouts is checked here, so their common size may change without
  // breaking this line.
  expect(getArticleImageSize("article")).toEqual(getArticleImageSize("articles", false, true));
});
