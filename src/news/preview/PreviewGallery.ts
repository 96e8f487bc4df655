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
  imageData: PreviewImage[];
  imagesBySrc: Record<string, PreviewImage> = {};

  constructor(images: PreviewImage[] = []) {
    this.imageData = images;
    this.#index();
  }

  addImage(image: PreviewImage): void {
    this.imageData.push(image);
    this.#index();
  }

  removeImage(src: string): void {
    this.imageData = this.imageData.filter((image) => image.src !== src);
    this.#index();
  }

  /** Takes the place of the image with the same `src`, or comes last. */
  updateImage(image: PreviewImage): void {
    if (!this.imagesBySrc[image.src]) return this.addImage(image);
    this.imageData = this.imageData.map((other) => (other.src === image.src ? image : other));
    this.#index();
  }

  cleanCache(): void {
    this.imageData = [];
    this.#index();
  }

  /** Opens at the image, or at the first one when there is none of that `src`. */
  show(src?: string): Promise<void> {
    const position = this.imageData.findLastIndex((image) => image.src === src);
    return containerBridge().openGallery(this.imageData, Math.max(position, 0));
  }

  #index(): void {
    this.imagesBySrc = Object.fromEntries(this.imageData.map((image) => [image.src, image]));
  }
}
