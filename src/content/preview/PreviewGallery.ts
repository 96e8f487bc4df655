/** Images that open full screen together. */
import { containerBridge } from "../../core/adapters/containerBridge";

export interface PreviewImage {
  /** Also the image's identity. */
  src: string;
  w: number;
  h: number;
  /** Markup. */
  title: string;
}

export class PreviewGallery {
  constructor(public imageData: PreviewImage[] = []) {}

  /** Of several images with one `src`, the last. */
  get imagesBySrc(): Record<string, PreviewImage> {
    return Object.fromEntries(this.imageData.map((image) => [image.src, image]));
  }

  addImage(image: PreviewImage): void {
    this.imageData = [...this.imageData, image];
  }

  removeImage(src: string): void {
    this.imageData = this.imageData.filter((image) => image.src !== src);
  }

  /** Takes the place of the image with the same `src`, or comes last. */
  updateImage(image: PreviewImage): void {
    const isKnown = this.imageData.some(({ src }) => src === image.src);
    if (isKnown) this.imageData = this.imageData.map((other) => (other.src === image.src ? image : other));
    else this.addImage(image);
  }

  cleanCache(): void {
    this.imageData = [];
  }

  /** Opens at the image, or at the first one when there is none of that `src`. */
  show(src?: string): Promise<void> {
    const position = this.imageData.findLastIndex((image) => image.src === src);
    return containerBridge().openGallery(this.imageData, Math.max(position, 0));
  }
}
