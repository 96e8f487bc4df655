/** Addresses and sizes of pictures on the media server, which delivers them in any size and form. */

export interface Size {
  width: number;
  height: number;
}

export interface ImageTransform {
  cMode?: "limit" | "fill" | "crop" | "thumb" | "blurpad" | (string & {});
  width?: number;
  height?: number;
  x?: number;
  y?: number;
  /** Centres a crop on faces; a text names the focus. */
  focusFaces?: boolean | string;
  /** Frame of a video, such as "10p". */
  so?: string;
  /** Background colour, six hexadecimal digits. */
  bg?: string;
  quality?: number | string;
  format?: string;
  /** Asks for double size on high-density screens. */
  adjustToRetina?: boolean;
  /** Replaces the transformations that the address has, instead of adding to them. */
  cleanTransformations?: boolean;
}

/** What the padding rules need to know of an image. */
export interface ImageInfo extends Size {
  format?: string;
  url?: string;
}

export const ImageUtil = {
  RATIO_16_9: 16 / 9,
  RATIO_9_16: 0.5625,
  PERCENTAGE_16_9_HEIGHT: 56.25,

  get isHighDpiMode(): boolean {
    return devicePixelRatio > 1;
  },
  resizeImage(url: string, _transform: ImageTransform): string {
    return url;
  },
  getPreviewSize(width: number, height: number, _maxWidth = width, _maxHeight = height): Size {
    return { width, height };
  },
  getPreviewSizeOf(image: HTMLImageElement, maxWidth?: number, maxHeight?: number): Size {
    return ImageUtil.getPreviewSize(image.naturalWidth, image.naturalHeight, maxWidth, maxHeight);
  },
  getMaxScreenContentDimensions(_factor?: number): Size {
    return { width: innerWidth, height: innerHeight };
  },
  imgIsTransformable(_url: string | null | undefined): boolean {
    return false;
  },
  getImageBaseURL(url: string): string {
    return url;
  },
  getImageRatio({ width, height }: Size): number {
    return width / height;
  },
  shouldUseBlurPad(_image: ImageInfo, _target: Size, _padWidth = false, _padHeight = false): boolean {
    return false;
  },
  getBlurPadTargetDimensions(image: ImageInfo, _target: Size, _padWidth = false, _padHeight = false): Size {
    return { width: image.width, height: image.height };
  },
};
