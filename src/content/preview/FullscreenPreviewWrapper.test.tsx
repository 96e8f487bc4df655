/*
 * Renders markup in an area with a second area inside it, clicks an element and looks at what the
 * gallery is asked to open. `openGallery` is a mock, so its arguments, the images and the
 * position, are the result. `open` draws, clicks and returns them in short form. The tests share
 * one host element, which is unmounted after each of them.
 */
import "../../ui-kit/html/testDocument";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { containerBridge, provideContainerBridge } from "../../core/adapters/containerBridge";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { sanitize } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { FullscreenPreviewWrapper } from "./FullscreenPreviewWrapper";

const openGallery = vi.fn(() => Promise.resolve());
const host = document.createElement("div");

beforeEach(() => {
  document.body.replaceChildren(host);
  provideContainerBridge({ ...containerBridge(), openGallery });
  // `open` reads the last call, so one left from an earlier test would pass for its own. Within a
  // test this still applies: a click without effect answers the call before it.
  openGallery.mockClear();
});

afterEach(() => unmountSafely(host));

const image = (name: string, more = "") =>
  `<img id="${name}" src="${name}.jpg" width="30" height="20" ${more}>`;

/** Clicks the element and answers the names of the images that open, and the position of the first one shown. */
function open(html: string, id: string): [names: string[], position: number] | undefined {
  renderInto(
    host,
    <FullscreenPreviewWrapper>
      <Html html={sanitize(html)} />
      <FullscreenPreviewWrapper>
        <Html html={sanitize(image("inner"))} />
      </FullscreenPreviewWrapper>
    </FullscreenPreviewWrapper>,
  );
  document.getElementById(id)?.click();
  const [images, position] = (openGallery.mock.lastCall ?? []) as unknown as [{ src: string }[], number];
  return images && [images.map(({ src }) => src.replace(".jpg", "")), position];
}

test("the images of an area open together, at the chosen one", () => {
  const figure = `<div class="picture-gallery"><figure id="f" data-src="f.jpg" width="3" height="2"></figure></div>`;
  // None of these three may be listed: the first is excluded by its class, the second sits in a
  // link, and the third has no size.
  const others =
    image("me", 'class="user-pic"') + `<a href="/x">${image("linked")}</a>` + `<img src="sizeless.jpg">`;
  // In document order the list is a, f, b, which puts b at position 2. The image of the inner area
  // is not among them.
  expect(open(image("a") + figure + others + image("b"), "b")).toEqual([["a", "f", "b"], 2]);
  expect(open(image("a"), "inner")).toEqual([["inner"], 0]);
});

test("images that lead elsewhere or are marked open nothing", () => {
  expect(open(`<a href="#x">${image("linked")}</a>`, "linked")).toBeUndefined();
  expect(open(image("plain", 'class="no-fullscreen-preview"'), "plain")).toBeUndefined();
});

test("the second press of a double click opens nothing", () => {
  // No element has the id "none", so this only renders.
  open(image("a"), "none");
  // `detail` is the number of the press within a series. The event has to bubble, because React
  // listens further up.
  const press = (detail: number) =>
    document.getElementById("a")?.dispatchEvent(new MouseEvent("click", { bubbles: true, detail }));
  press(2);
  expect(openGallery).not.toHaveBeenCalled();
  // Shows that only `detail` held the other press back.
  press(1);
  expect(openGallery).toHaveBeenCalledOnce();
});

test("an image may name a larger version of itself, and its blurred backdrop stands for it", () => {
  const larger = `data-preview-src="large.jpg" data-preview-width="300" data-preview-height="200"`;
  const html = `<div><div id="backdrop" class="blurry"></div>${image("small", larger)}</div>`;
  // The backdrop is no image itself, so the first `img` in its parent is taken. It is listed under
  // its larger version, behind "a", hence position 1.
  expect(open(image("a") + html, "backdrop")).toEqual([["a", "large"], 1]);
  expect(openGallery).toHaveBeenLastCalledWith(
    expect.arrayContaining([{ src: "large.jpg", w: 300, h: 200, title: "" }]),
    1,
  );
});
