/*
 * Shows both ways of cropping on one drawn picture of 1600 by 900 pixels. An effect puts a Cropbox
 * with a part already chosen into the empty place, while the button opens a CropView with none.
 * Saving there changes the button's label and then closes the view.
 */
import { useEffect, useRef, useState } from "react";
import { Cropbox } from "./Cropbox";
import { CropView } from "./CropView";

export const title = "Cropping pictures";

/** A room with a window, as a picture that needs no server. */
const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1600" height="900">
  <rect width="1600" height="900" fill="#cfe3ea"/><rect y="640" width="1600" height="260" fill="#b98b5e"/>
  <circle cx="1180" cy="260" r="140" fill="#fff3c4"/><rect x="240" y="320" width="420" height="340" fill="#1c5c4a"/>
</svg>`;
const picture = `data:image/svg+xml,${encodeURIComponent(drawing)}`;

export default function Crop() {
  const place = useRef<HTMLDivElement>(null);
  const [area, setArea] = useState("");
  useEffect(() => {
    // Renders a tree of its own, which has to wait for this one.
    queueMicrotask(() => {
      // In pixels of the picture, x from 240 to 660 and y from 300 to 720: the whole green
      // rectangle.
      const region = { pos: { x: 240, y: 300 }, size: { width: 420, height: 420 } };
      const box = new Cropbox(picture, { ratio: 1, shape: "circle", ...region });
      place.current?.replaceChildren(box.getWidget());
    });
  }, []);
  const open = () =>
    new CropView({
      src: picture,
      type: "circle",
      ratio: 1,
      onDone: (_crop, view) => {
        setArea("Saved");
        // The view stays open after saving until its receiver hides it.
        setTimeout(() => view.hide(), 800);
      },
    });
  return (
    <div className="kit-row">
      <div ref={place} style={{ width: "min(400px, 100%)" }} />
      <button type="button" className="button" onClick={open}>
        On phones {area}
      </button>
    </div>
  );
}
