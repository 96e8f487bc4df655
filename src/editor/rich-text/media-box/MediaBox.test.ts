/*
 * Checks that whatever add or replace puts into the box comes out in stored form: without the
 * editing attribute, a picture freed from its paragraph, an attachment turned from a div into a
 * link.
 */
import { expect, test, vi } from "vitest";
import { yq } from "../../../core/yq";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { MediaBox } from "./MediaBox";

yq._test = true;

const element = (html: string) => parseInert(html).firstElementChild as HTMLElement;

test("media are kept as they are stored, however the editor holds them", () => {
  const box = new MediaBox(vi.fn(), vi.fn());
  box.add(
    element(`<p><img src="/a.png"></p>`),
    element(`<div class="attachment" href="/a.pdf" contenteditable="false"></div>`),
  );
  const [picture] = box.items;
  // The item comes from the box, as replace compares objects, not markup.
  box.replace(picture!, element(`<div class="picture-gallery" contenteditable="false"></div>`));
  expect(box.items.map(({ outerHTML }) => outerHTML)).toEqual([
    `<div class="picture-gallery"></div>`,
    `<a class="attachment" href="/a.pdf" target="_blank"></a>`,
  ]);
});
