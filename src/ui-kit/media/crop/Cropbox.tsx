/** Lets people cut a part out of a picture. Dialogs take it as their content. */
import { razo } from "../../../core/razo";
import { renderInto } from "../../dom/renderToFragment";
import type { Size } from "../../images/ImageUtil";
import { type CropData, toCropData } from "./cropAddress";
import { type CropArea, scaleArea } from "./cropArea";
import { PictureCropper, type PictureCropperProps } from "./PictureCropper";

export interface CropboxOptions extends Pick<PictureCropperProps, "shape" | "boundary"> {
  /** Width by height. */
  ratio?: number;
  /** Holds where there is no `ratio`. */
  standardRatio?: number;
  /** The shape is the caller's to choose. */
  allowRatioSwitch?: false;
  /** The part that was cut out before, in pixels of the full-size picture. */
  pos?: { x: number; y: number };
  size?: Size;
  /** Width of the frame on the screen. */
  frameWidth?: number;
  /** The picture has taken its place. */
  onImageLoaded?: () => unknown;
  /** A smaller version to show in place of the picture, and its scale. */
  preview?: { src: string; scale: number };
}

export class Cropbox {
  #src: string;
  #scale: number;
  #widget = document.createElement("div");
  #area?: CropArea;

  /** `src` is the picture's address without transformations. */
  constructor(src: string, options: CropboxOptions = {}) {
    const { ratio = options.standardRatio ?? 1, pos, size, frameWidth = 240, preview } = options;
    this.#src = src;
    this.#scale = preview?.scale ?? 1;
    this.#widget.className = "crop-box";
    renderInto(
      this.#widget,
      <PictureCropper
        src={preview?.src ?? src}
        frame={{ width: frameWidth, height: frameWidth / ratio }}
        shape={options.shape}
        boundary={options.boundary}
        initialArea={pos && size && scaleArea({ ...pos, ...size }, this.#scale)}
        onLoad={options.onImageLoaded}
        onChange={(area) => {
          this.#area = area;
        }}
      />,
    );
  }

  getWidget(): HTMLElement {
    return this.#widget;
  }

  /** Nothing until the picture has loaded. */
  getCropData(): CropData | undefined {
    return this.#area && toCropData(this.#src, this.#area, this.#scale);
  }
}

razo.setModule("yq.ui.widget.Cropbox", Cropbox);
