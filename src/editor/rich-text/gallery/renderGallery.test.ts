/*
 * Checks the markup of galleries both ways: entries are rendered to figures, and figures are read
 * back to entries. The cases cover the class that depends on the number of pictures, the mark for
 * pictures narrower than their place, adding to an existing gallery, and the escaping of addresses
 * in styles.
 */
import { expect, test } from "vitest";
import { yq } from "../../../core/yq";
import { readGallery, renderGallery } from "./renderGallery";

yq._test = true;

/**
 * The title has quotes and an angle bracket, to show that such signs come back unchanged when a
 * gallery is read.
 */
const image = (width: number, src = "https://zavik.example/a.png", alt?: string) => ({
  src,
  alt,
  title: `"A" <b>`,
  label: "a.png",
  width,
  height: 100,
});
const classes = (gallery: Element) => Array.from(gallery.children, ({ className }) => className);

// The widths decide about "small": of five pictures the one of 120 gets it and the one of 130 does
// not. A width of 0 is unknown and never small.
test.each([
  [[400], "single", ["gallery-image small"]],
  [[600], "single", ["gallery-image"]],
  [[600, 200], "one", ["gallery-image", "gallery-image small"]],
  [[600, 120, 130, 0, 600], "multiple", ["", " small", "", "", ""].map((small) => `gallery-image${small}`)],
])("a gallery of images %j wide", (widths, countClass, expected) => {
  const gallery = renderGallery(widths.map((width) => image(width)));
  expect(gallery.className).toBe(`picture-gallery plugin mceNonEditable ${countClass}`);
  expect(classes(gallery)).toEqual(expected);
});

test("an existing gallery keeps its images and type, and counts anew", () => {
  const described = image(600, undefined, "A meadow");
  const gallery = renderGallery([described, image(600), image(600)], null, "slideshow");
  // Three pictures and two more make five, hence "multiple". The same element comes back, not a
  // copy.
  expect(renderGallery([image(50), image(50)], gallery)).toBe(gallery);
  expect(gallery.dataset.type).toBe("slideshow");
  expect(gallery.className).toContain("multiple");
  expect(gallery.className).not.toContain("two");
  // Both added pictures are 50 wide, yet only the second is small: the first one added to an
  // existing gallery is exempt.
  expect(classes(gallery).slice(3)).toEqual(["gallery-image", "gallery-image small"]);
  expect(readGallery(gallery)).toHaveLength(5);
  expect(readGallery(gallery)[0]).toEqual(described);
});

test("an address cannot add styles", () => {
  const figure = renderGallery([image(600, "https://zavik.example/it's (1);x.png")]).firstElementChild;
  // Quote, blank and brackets are encoded, as they could end the address within the style. The
  // semicolon may stay, since it is inside the quotes.
  expect(figure?.getAttribute("style")).toBe(
    "background-image: url('https://zavik.example/it%27s%20%281%29;x.png');",
  );
});
