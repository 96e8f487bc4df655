/** The way to the photo viewer, which enters and removes itself while it is open. There is at most one. */
import type { GalleryItem } from "../adapters/containerBridge";

interface PhotoViewerPlace {
  /** Provided by the app's start: its code comes with the first picture. */
  show?(items: GalleryItem[], options: { index: number }): Promise<unknown>;
  current?: { close(): unknown };
}

export const photoViewer: PhotoViewerPlace = {};
