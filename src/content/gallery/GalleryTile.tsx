/** One tile of a gallery. */
import { useTranslate } from "../../core/adapters/i18n";
import type { CSSProperties, ReactNode, SyntheticEvent } from "react";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import { MediaStyling } from "../media/MediaStyling";
import { PostVideo } from "../media/PostVideo";
import { getUrlFileParts } from "../../ui-kit/text/urls";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import { goToWithReferrer } from "../../navigation/referrer/goToWithReferrer";
import type { GalleryItem } from "./GalleryItem";
import type { Tile } from "./packRows";

export interface GalleryTileProps {
  tile: Tile;
  /** Address of the picture in the tile's size. */
  picture?: string;
  style: CSSProperties;
  /**
   * Used by the "more" tile alone. Without it that tile is a link with no target, and its click is
   * left alone.
   */
  moreURL?: string;
  isClosed: boolean;
  onToggle: () => void;
  onOpen: (item: GalleryItem) => void;
  onPlayVideo?: () => unknown;
}

/**
 * Chooses the component by the tile's type and hands on all props; each component picks those it
 * needs. An unknown type renders nothing.
 */
export function GalleryTile(props: GalleryTileProps): ReactNode {
  switch (props.tile.type) {
    case "image":
      return <ImageTile {...props} />;
    case "attachment":
      return <AttachmentTile {...props} />;
    case "video":
      return <VideoTile {...props} />;
    case "more":
      return <MoreTile {...props} />;
    case "collapse":
      return <CollapseTile {...props} />;
    default:
      return null;
  }
}

/**
 * An attachment with the extension "no-bg" gets "grid-gallery-item type-attachment no-bg". Tiles
 * that pass no item get only the first two classes.
 */
const classNames = (type: string, item?: GalleryItem) =>
  ["grid-gallery-item", `type-${type}`, ...(item?.classExtensions ?? [])].join(" ");

/** The card around the gallery, and the area that shows its images full screen, stay out of it. */
const handle = (action: () => void) => (event: SyntheticEvent) => {
  event.preventDefault();
  event.stopPropagation();
  action();
};

function ImageTile({ tile: { item }, picture, style, onOpen }: GalleryTileProps): ReactNode {
  // The hook stands before the early return because React needs the same hooks in each render.
  const t = useTranslate();
  if (!item) return null;
  return (
    <button
      type="button"
      className={classNames("image")}
      style={style}
      title={item.title || undefined}
      onClick={handle(() => onOpen(item))}
    >
      <img src={picture} alt={item.alt || item.title || t("media.image")} loading="lazy" />
    </button>
  );
}

/**
 * Shows a picture as background or, for items marked "no-bg", a file icon with the kind of file.
 * The label falls back to the kind: a PDF titled "Menu" without preview reads "Menu" and "PDF", an
 * untitled one only "PDF", so the kind is not shown twice.
 */
function AttachmentTile({ tile: { item }, picture, style }: GalleryTileProps): ReactNode {
  const href = item?.el?.getAttribute("href") ?? undefined;
  if (!item?.el) return null;
  const hasPreview = !item.classExtensions?.includes("no-bg");
  const kind = getUrlFileParts(href, "extension");
  return (
    <div
      className={classNames("attachment", item)}
      style={{ ...style, ...background(hasPreview ? picture : undefined) }}
    >
      <a href={href} title={item.title} target="_blank" rel="noopener">
        {!hasPreview && <Icon name="file" />}
        <span className="label">{item.title || kind.toUpperCase()}</span>
        {!hasPreview && item.title && <small>{kind.toUpperCase()}</small>}
      </a>
    </div>
  );
}

function VideoTile({ tile: { item }, style, onPlayVideo }: GalleryTileProps): ReactNode {
  // Reads the `data-url` and `data-preview` attributes of the item's element. The empty object
  // lets a tile without an element reach the check below, which renders nothing.
  const { url, preview } = item?.el?.dataset ?? {};
  if (!url) return null;
  return (
    <div className={classNames("video", item)} style={style}>
      <PostVideo
        video={{ url, thumbnail: preview ? { url: preview } : undefined }}
        styling={MediaStyling.NAKED}
        onPlayVideo={onPlayVideo}
      />
    </div>
  );
}

function MoreTile({ tile, picture, style, moreURL }: GalleryTileProps): ReactNode {
  const t = useTranslate();
  // A count of 0 is kept; only a missing one falls back to the item's title, which then serves as
  // the number in both texts.
  const count = tile.hiddenCount ?? tile.item?.title;
  return (
    <a
      className={classNames("more")}
      style={{ ...style, ...background(picture) }}
      href={moreURL}
      aria-label={t("feed.more-media-items.label", count)}
      onClick={(event) => {
        // `handle` builds a handler that is called at once with this event. A click that opens a
        // new tab must not pass through it, since preventing the default would stop the browser
        // from following `href`.
        if (moreURL && !opensNewTab(event)) handle(() => goToWithReferrer(moreURL, event))(event);
      }}
    >
      <span className="grid-gallery-count">{t("feed.more-media-items.title", count)}</span>
    </a>
  );
}

/**
 * Holds no state: `isClosed` comes from the parent, and a click only reports through `onToggle`.
 * Closed, it shows the number of hidden items; open, an arrow.
 */
function CollapseTile({ tile, picture, style, isClosed, onToggle }: GalleryTileProps): ReactNode {
  const t = useTranslate();
  return (
    <button
      type="button"
      className={classNames("collapse")}
      style={{ ...style, ...background(picture) }}
      aria-label={t(`feed.collapse-media-items.${isClosed}`, tile.hiddenCount)}
      aria-expanded={!isClosed}
      onClick={handle(onToggle)}
    >
      <span className="grid-gallery-count">
        {isClosed ? t("feed.more-media-items.title", tile.hiddenCount) : <Icon name="upArrow" />}
      </span>
    </button>
  );
}

/**
 * Callers spread the result over the tile's style. For an address that is missing or refused by
 * `sanitizeURL` it is an empty object, which leaves that style unchanged.
 */
function background(url?: string): CSSProperties {
  const address = sanitizeURL(url);
  return address ? { backgroundImage: `url("${address}")` } : {};
}
