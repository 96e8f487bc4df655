/** How uploaded files stand in a text. */
import type { MediaRecord } from "../../../core/api/records";
import { createElement } from "../../../ui-kit/dom/createElement";
import { preloadImg } from "../../../ui-kit/images/preloadImg";
import { renderAttachment } from "./renderAttachment";
import { renderGallery, toEntry } from "../gallery/renderGallery";

/** One picture stands alone, several become a gallery or join the given one; other files follow. */
export async function renderMedia(
  records: MediaRecord[],
  gallery?: HTMLElement | null,
): Promise<HTMLElement[]> {
  const images = records.filter(({ resourceInfo }) => resourceInfo.type === "image");
  const files = records.filter((record) => !images.includes(record)).map(renderAttachment);
  const [first] = images;
  if (!first) return files;
  const pictures =
    gallery || images.length > 1 ? renderGallery(images.map(toEntry), gallery) : await renderImage(first);
  return [pictures, ...files];
}

async function renderImage({ resourceInfo }: MediaRecord): Promise<HTMLElement> {
  const { url, width = 0, height = 0 } = resourceInfo;
  // Loaded already when it takes the place of its preview.
  await new Promise((resolve) => preloadImg(url, resolve));
  const image = new Image(width, height);
  image.src = url;
  return createElement("p", "", image);
}
