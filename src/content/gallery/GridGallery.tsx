/** Pictures, files and videos of a post or comment as rows of tiles. */
import { type ReactNode, useMemo, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { App } from "../../core/config/App";
import type { GalleryItem } from "./GalleryItem";
import { GalleryTile } from "./GalleryTile";
import "./grid-gallery.css";
import { openPhotos } from "./openPhotos";
import { packRows } from "./packRows";
import { tilePicture } from "./tilePicture";
import { toTiles } from "./toTiles";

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

export function GridGallery({ data, collapsible, collapsed, ...options }: GridGalleryProps): ReactNode {
  const startsClosed = collapsible === true && collapsed !== false;
  // A toggle counts for the state that it was made in: when the caller changes that, it is over.
  const [toggledFrom, setToggledFrom] = useState<boolean>();
  const isToggled = toggledFrom === startsClosed;
  const isClosed = startsClosed !== isToggled;

  const gallery = useRef<HTMLDivElement>(null);
  const toggle = () => {
    const tilesOf = () =>
      Array.from(gallery.current?.querySelectorAll<HTMLElement>(".grid-gallery-item") ?? []);
    const position = isClosed ? tilesOf().length - 1 : -1;
    flushSync(() => setToggledFrom(isToggled ? undefined : startsClosed));
    // The pressed tile is gone: people go on with what stands in its place, or with the tile that opens again.
    tilesOf().at(position)?.focus();
  };

  const rowLimit = App.isCompact ? 3 : 4;
  const tiles = useMemo(() => toTiles(data, rowLimit), [data, rowLimit]);
  const rows = packRows(tiles, { ...options, rowLimit, collapsible, collapsed: isClosed });
  if (rows.length === 0) return null;
  return (
    <div ref={gallery} className="grid-gallery">
      {rows.map((row, rowIndex) => (
        <div key={rowIndex} className="grid-gallery-row">
          {row.tiles.map((tile, index) => (
            <GalleryTile
              key={index}
              tile={tile}
              picture={tilePicture(tile, row, rowIndex)}
              style={{
                flex: `${tile.aspectRatio / row.aspectRatio} 1 0%`,
                paddingBottom: `${100 / row.aspectRatio}%`,
              }}
              moreURL={options.moreURL}
              isClosed={isClosed}
              onToggle={toggle}
              onOpen={(item) => openPhotos(data, item)}
              onPlayVideo={options.onPlayVideo}
            />
          ))}
        </div>
      ))}
    </div>
  );
}
