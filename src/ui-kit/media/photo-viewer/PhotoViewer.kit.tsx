/*
 * Shows a row of drawn sample photos, each in a button that hands the whole list and its own
 * position to the container bridge's gallery. The photos are made in the code, so no image files
 * are needed.
 */
import { containerBridge } from "../../../core/adapters/containerBridge";

export const title = "Photos full screen";

const draw = (width: number, height: number, sky: string, ground: string) => {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="${sky}"/><rect y="70%" width="100%" height="30%" fill="${ground}"/>
    <circle cx="70%" cy="35%" r="12%" fill="#fff3c4"/></svg>`;
  // Encoding is needed because the colours contain `#`, which would else begin the fragment and
  // cut the drawing off.
  return { src: `data:image/svg+xml,${encodeURIComponent(drawing)}`, w: width, h: height };
};

/**
 * Landscape, portrait and square, with captions that hold markup, nothing, and 168 characters of
 * text.
 */
const photos = [
  { ...draw(1600, 900, "#cfe3ea", "#5c8a4f"), title: "Morning over the <strong>garden centre</strong>" },
  { ...draw(900, 1600, "#f3d9c1", "#a8583c"), title: "" },
  { ...draw(1200, 1200, "#1d2b44", "#3c5a7a"), title: "Nachtschicht, ".repeat(12) },
];

export default function Photos() {
  return (
    <div className="kit-row">
      {photos.map(({ src, w, h }, index) => (
        <button
          key={src}
          type="button"
          aria-label={`Photo ${index + 1}`}
          onClick={() => void containerBridge().openGallery(photos, index)}
        >
          <img src={src} alt="" height="120" width={(120 * w) / h} />
        </button>
      ))}
    </div>
  );
}
