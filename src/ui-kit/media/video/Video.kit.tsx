import { LoadingPlaceholder } from "./LoadingPlaceholder";
import { VideoPlaceholder } from "./VideoPlaceholder";

export const title = "Videos before they play";

/** A meadow of 16 by 9 pixels. */
const picture =
  "data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAABAAAAAJAQMAAAAB5D5xAAAABlBMVEVcik/P4+pJdesvAAAACXBIWXMAAAsTAAALEwEAmpwYAAAAD0lEQVQI12P4/58BDcEAANdDC/XqmeFoAAAAAElFTkSuQmCC";
/**
 * The normal placeholder is `absolute` with `inset: 0`, so the box must be positioned and bring
 * its own height: 320px wide gives 180px.
 */
const box = { position: "relative", width: "min(320px, 100%)", aspectRatio: "16 / 9" } as const;
/**
 * Does nothing, but has to be passed: the button is rendered only when there is a handler.
 */
const play = () => undefined;

export default function Videos() {
  return (
    <div className="kit-row">
      <div style={box}>
        <VideoPlaceholder thumbnailUrl={picture} onPlayVideo={play} />
      </div>
      <div style={{ ...box, width: 178 }}>
        <VideoPlaceholder small thumbnailUrl={picture} onPlayVideo={play} />
      </div>
      <div style={box}>
        <VideoPlaceholder thumbnailUrl={picture} />
      </div>
      <div style={box}>
        <LoadingPlaceholder />
      </div>
    </div>
  );
}
