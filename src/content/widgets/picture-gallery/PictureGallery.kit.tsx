/*
 * Shows a stored slideshow of three figures, each 960 by 540. The last has an empty title, which
 * covers the case without a caption.
 */
import { StoredContent, examplePicture } from "../../rich-text/StoredContent";

export const title = "Content: slideshow";

export default function PictureGalleries() {
  const figure = (title: string) =>
    `<figure data-src="${examplePicture()}" width="960" height="540" title="${title}"></figure>`;
  const figures = figure("In the morning") + figure("The same mountains, an hour later") + figure("");
  return <StoredContent html={`<div class="picture-gallery" data-type="slideshow">${figures}</div>`} />;
}
