/** What a gallery shows: an item of a post's media box, or a record of the same shape. */
import type { MediaBoxItem } from "../../ui-kit/text/mediaBox";

export interface GalleryItem extends Omit<Partial<MediaBoxItem>, "type"> {
  /** "more" leads to where the other items are. */
  type?: MediaBoxItem["type"] | "more";
  alt?: string;
}
