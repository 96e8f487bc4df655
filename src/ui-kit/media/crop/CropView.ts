/** The screen of phones on which people cut a part out of a picture. */
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { razo } from "../../../core/razo";
import { Dialog } from "../../dialog/Dialog";
import { setBtnLoading } from "../../dom/buttonState";
import { defaultOnError } from "../../errors/defaultOnError";
import { getMaxMobileCroppingDimensions } from "../../images/imageSizes";
import { ImageUtil, type Size } from "../../images/ImageUtil";
import { preloadImg } from "../../images/preloadImg";
import type { CropData } from "./cropAddress";
import { Cropbox } from "./Cropbox";

export interface CropViewOptions {
  type?: "square" | "circle";
  /** Width by height of the frame. */
  ratio?: number;
  /** The picture's address without transformations. */
  src: string;
  /** Of the full-size picture. */
  width?: number;
  height?: number;
  /** The part that was cut out before, in pixels of the full-size picture. */
  cropArea?: { pos?: { x: number; y: number }; size?: Size };
  /** Size of the frame on the screen. */
  viewport?: Partial<Size>;
  /** Largest size of the area around the frame. Default: that of the screen. */
  boundary?: Partial<Size>;
  /** The picture may take its time. Default: the view opens whenever it arrives. */
  isWanted?: () => boolean;
  /** The confirm button, of class "ok-button", shows that it works until the receiver ends that or hides the view. */
  onDone?: (crop: CropData, view: CropView) => unknown;
}

export class CropView {
  /** These are empty until the view is shown. */
  widget?: HTMLElement;
  header?: HTMLElement | null;
  content?: HTMLElement | null;
  scroller?: HTMLElement | null;
  scaleFactor = 1;
  title = i18n.get("CropView.title");
  /** The picture shown: on phones no larger than the screen. */
  src: string;
  options: CropViewOptions & { viewport: Size };
  #dialog?: Dialog;

  constructor(options: CropViewOptions) {
    const side = 0.8 * smallerScreenSide();
    this.options = { ...options, viewport: { width: side, height: side, ...options.viewport } };
    this.src = options.src;
    const { width, height } = options;
    if (!App.isMobile || !width || !height) this.show();
    else {
      this.#fitToScreen({ width, height });
      preloadImg(this.src, ({ naturalWidth }) => {
        if (options.isWanted?.() === false) return;
        if (naturalWidth > 0) this.show();
        else defaultOnError({ type: "unknown-error" });
      });
    }
  }

  #fitToScreen({ width, height }: Size): void {
    const screen = getMaxMobileCroppingDimensions();
    const fitted = ImageUtil.getPreviewSize(width, height, screen.width, screen.height);
    this.scaleFactor = fitted.width / width;
    this.src = ImageUtil.resizeImage(this.options.src, fitted);
  }

  show(): void {
    const { type, viewport, boundary, src, cropArea } = this.options;
    const { ratio = viewport.width / viewport.height } = this.options;
    const box = new Cropbox(src, {
      ratio,
      shape: type,
      frameWidth: Math.min(viewport.width, viewport.height * ratio),
      boundary,
      ...cropArea,
      preview: { src: this.src, scale: this.scaleFactor },
    });
    this.#dialog = new Dialog(
      {
        type: "confirm",
        cssClass: "crop-view",
        headline: this.title,
        content: box.getWidget(),
        okButtonText: i18n.get("CropView.save"),
        autoHide: false,
      },
      () => this.#finish(box.getCropData()),
      () => this.hide(),
    );
    const { widget } = this.#dialog;
    this.widget = widget;
    this.header = widget.querySelector<HTMLElement>(".dialog-headline");
    this.content = widget.querySelector<HTMLElement>(".dialog-content");
    this.scroller = widget.querySelector<HTMLElement>(".dialog-inner");
  }

  hide(): void {
    this.#dialog?.hide();
  }

  #finish(crop: CropData | undefined): void {
    if (!crop) return;
    setBtnLoading(this.widget?.querySelector<HTMLButtonElement>(".ok-button"), true);
    this.options.onDone?.(crop, this);
  }
}

/** Browsers on Android report the window without the keyboard's part of the screen. */
function smallerScreenSide(): number {
  const inBrowser = App.isAndroid && !App.isNative;
  return inBrowser ? Math.min(screen.availWidth, screen.availHeight) : Math.min(innerWidth, innerHeight);
}

razo.setModule("yq.ui.widget.CropView", CropView);
