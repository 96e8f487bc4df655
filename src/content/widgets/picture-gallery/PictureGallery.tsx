/** The pictures of a gallery, one at a time. The text around it has written the placeholder, and opens pictures full screen. */
import type { CSSProperties, ReactNode } from "react";
import { i18n } from "../../../core/i18n/i18n";
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { getArticleImageSize } from "../../../ui-kit/images/imageSizes";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import { frameRatio } from "../../gallery/frameRatio";
import { Slider } from "../../slider/Slider";
import type { LegacyWidget, WidgetConfig } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import "./picture-gallery.css";

/**
 * One entry of the JSON list in the widget's data. Title and alt may be empty but must be there;
 * null for width or height means that the size is unknown.
 */
interface GalleryPicture {
  title: string;
  alt: string;
  url: string;
  width: number | null;
  height: number | null;
}

export default class PictureGallery implements LegacyWidget {
  static version = "1.0.0";
  readonly wrapperClassName = "picture-gallery-widget-wrapper";
  widget?: HTMLElement;

  constructor(readonly config: WidgetConfig) {}

  getWidget(): HTMLElement {
    // The element is built once and then handed out again, so repeated calls don't render a second
    // slider.
    if (this.widget) return this.widget;
    this.widget = createElement("div", "picture-gallery-widget");
    const pictures = readPictures(this.config.data);
    // One ratio, worked out from the whole list, is set on the container and so holds for every
    // slide.
    this.widget.style.setProperty("--ratio", String(frameRatio(pictures)));
    renderInto(this.widget, this.#render(pictures));
    return this.widget;
  }

  #render(pictures: GalleryPicture[]): ReactNode {
    const text = (name: string) => i18n.get(`startpage.widget.PictureGallery.${name}`);
    const [first] = pictures;
    // Unreadable data and an empty list both end here, because readPictures returns an empty list
    // for either.
    if (!first) return <p className="blank-slate">{text("pictures-error")}</p>;
    const stage = (name: string) => i18n.get(`startpage.widget.NewsStage.${name}`);
    // The slider is named after the gallery and its first picture: the name "Gallery" and the
    // title "Morning" give "Gallery: Morning". Without title and alt, the filter drops the empty
    // part and no colon is left over.
    return (
      <Slider
        texts={{
          carousel: [text("name"), first.title || first.alt].filter(Boolean).join(": "),
          slide: stage("slide"),
          of: stage("of"),
          previous: text("prev"),
          next: text("next"),
        }}
        autoplay={this.config.autoplay === "true"}
        isLight
      >
        {pictures.map((picture, index) => (
          <GalleryFigure key={index} picture={picture} />
        ))}
      </Slider>
    );
  }

  /**
   * The same background as in GalleryFigure, but as CSS text instead of a style object.
   */
  getImageStyle = (picture: GalleryPicture): string => `background-image: url("${shownAddress(picture)}");`;

  dispose(): void {
    unmountSafely(this.widget);
  }
}

/**
 * The background shows the scaled picture, while data-src keeps the address as it was stored.
 */
function GalleryFigure({ picture }: { picture: GalleryPicture }): ReactNode {
  const { url, title, alt, width, height } = picture;
  /** As the full-screen view reads them. */
  const size = { width: width ?? undefined, height: height ?? undefined } as object;
  const style: CSSProperties = { backgroundImage: `url("${shownAddress(picture)}")` };
  return (
    <>
      <figure
        role="button"
        tabIndex={0}
        aria-label={alt || title}
        title={title}
        data-src={url}
        style={style}
        {...size}
      />
      {title && <p className="picture-gallery-title">{title}</p>}
    </>
  );
}

/**
 * An address that can't be transformed is returned unchanged. For the others, an unknown width or
 * height is replaced by the article limit before the preview size is worked out.
 */
function shownAddress({ url, width, height }: GalleryPicture): string {
  if (!ImageUtil.imgIsTransformable(url)) return url;
  const limits = getArticleImageSize("article");
  const size = ImageUtil.getPreviewSize(
    width ?? limits.width,
    height ?? limits.height,
    limits.width,
    limits.height,
  );
  return ImageUtil.resizeImage(url, { cMode: "limit", ...size, adjustToRetina: true });
}

/** What stands in a placeholder may be anything. */
function readPictures(text: unknown): GalleryPicture[] {
  try {
    // Missing data becomes the text "undefined", which is no JSON, so it throws and ends in the
    // empty list.
    const pictures: unknown = JSON.parse(String(text));
    return Array.isArray(pictures) ? pictures.filter(isPicture) : [];
  } catch {
    return [];
  }
}

/**
 * Entries without all three texts are dropped, null entries too. Width and height are not checked:
 * shownAddress and GalleryFigure treat a missing one like null.
 */
const isPicture = (picture: Partial<GalleryPicture> | null): picture is GalleryPicture =>
  [picture?.url, picture?.title, picture?.alt].every((text) => typeof text === "string");

registerWidget("quillmere.content.widgets.PictureGallery", PictureGallery);
