/** The galleries that the editor stores in rich content: a block of figures, each naming its picture. */
import type { CSSProperties, ReactNode } from "react";
import { frameRatio } from "../gallery/frameRatio";
import { GridGallery } from "../gallery/GridGallery";
import { FullscreenPreviewWrapper } from "../preview/FullscreenPreviewWrapper";
import { type LivePart, replaceByPlace } from "./LivePart";

/** "slideshow" shows one picture at a time, "thumbnails" all of them as tiles. */
export type StoredGalleryType = "slideshow" | "thumbnails";

interface StoredPicture {
  title: string;
  alt: string;
  url: string;
  height: number;
  width: number;
}

/** A gallery without pictures stays as it is stored. */
export function replaceGalleries(root: Element, type: StoredGalleryType, collapsed = true): LivePart[] {
  return Array.from(root.querySelectorAll(`.picture-gallery[data-type="${type}"]`)).flatMap((gallery) => {
    const pictures = readPictures(gallery);
    if (pictures.length === 0) return [];
    const content = type === "slideshow" ? slideshow(pictures) : thumbnails(pictures, collapsed);
    return [
      {
        place: replaceByPlace(gallery, "picture-gallery-wrapper"),
        component: <FullscreenPreviewWrapper>{content}</FullscreenPreviewWrapper>,
      },
    ];
  });
}

function readPictures(gallery: Element): StoredPicture[] {
  const attribute = (figure: Element, name: string) => figure.getAttribute(name) ?? "";
  return Array.from(gallery.querySelectorAll("figure"), (figure) => ({
    title: attribute(figure, "title"),
    alt: attribute(figure, "alt"),
    url: attribute(figure, "data-src").replace(/\s/g, ""),
    height: Number.parseInt(attribute(figure, "height"), 10),
    width: Number.parseInt(attribute(figure, "width"), 10),
  })).filter(({ url }) => url);
}

function thumbnails(pictures: StoredPicture[], collapsed: boolean): ReactNode {
  const items = pictures.map(({ url, width, height, alt, title }) => ({
    type: "image" as const,
    filename: url,
    aspectRatio: width / height,
    width,
    height,
    alt,
    title,
  }));
  return <GridGallery data={items} collapsible collapsed={collapsed} />;
}

/** The widget that takes this place leaves opening its pictures to the area around it. */
function slideshow(pictures: StoredPicture[]): ReactNode {
  const dots = pictures.length > 1 ? 44 : 0;
  const room = { "--pictures": 16 / 9 / frameRatio(pictures), "--room": `${dots}px` };
  const [longestTitle] = pictures.map(({ title }) => title).sort((a, b) => b.length - a.length);
  return (
    <div
      style={room as CSSProperties}
      data-widget-src="internal://quillmere.content.widgets.PictureGallery"
      data-widget-type="PictureGallery"
      data-widget-version="1.0.0"
      data-longest-title={longestTitle || undefined}
      data-widget-conf-disable-preview="true"
      data-widget-conf-data={JSON.stringify(pictures)}
      data-widget-conf-autoplay="false"
    />
  );
}
