/** Pictures, files and videos of a post or comment as rows of tiles. */
import type { ReactNode } from "react";
import type { MediaBoxItem } from "../../ui-kit/text/mediaBox";

export interface GalleryItem extends Omit<Partial<MediaBoxItem>, "type"> {
  /** "more" leads to `moreURL`. */
  type?: MediaBoxItem["type"] | "more";
  alt?: string;
}

export interface GridGalleryProps {
  data: GalleryItem[];
  /** People can open and close what goes beyond two rows. */
  collapsible?: boolean;
  /** Whether a collapsible gallery starts closed, as it does unless this is false. */
  collapsed?: boolean;
  /** Once open, it stays open. */
  preventCollapse?: boolean;
  /** Shows every item at once. */
  full?: boolean;
  /** Where the items are that find no room. */
  moreURL?: string;
  onPlayVideo?: () => unknown;
}

export function GridGallery({ data }: GridGalleryProps): ReactNode {
  return data.length > 0 ? <div className="grid-gallery" /> : null;
}
