/**
 * Addresses and sizes of pictures on the media server. It delivers a picture in any size and form when the address
 * says so between "/upload/" and the version: ".../upload/c_limit,w_600/v1712000000/folder/picture.jpg".
 */
import { App } from "../../core/config/App";
import { ClientErrorHandler } from "../../core/reporting/ClientErrorHandler";
import { mediaHostPattern } from "../links/settings";

export interface Size {
  width: number;
  height: number;
}

export interface ImageTransform {
  /** "limit" fits inside and never enlarges, "blurpad" fits and pads with a blurred copy. */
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
  /** File extension of the wanted format. */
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

/** Media that only signed-in people may see. */
export const secureMediaUrlRegex =
  /^https?:\/\/[^/]+\/[^/]+\/[^/]+\/upload\/(?:[^/]+\/)*?v\d{10}\/sec_[^/]+\//;

const largestDimension = 30_720;
const contentBase = 1000;
const focusModes = ["fill", "crop", "thumb"];

/** Plain functions: they are also passed around on their own. */
export const ImageUtil = {
  RATIO_16_9: 16 / 9,
  RATIO_9_16: 0.5625,
  PERCENTAGE_16_9_HEIGHT: 56.25,
  BLUR_PAD_ALLOWED_IMAGE_FORMATS: /(?:png|jpe?g)$/i,

  get isHighDpiMode(): boolean {
    return devicePixelRatio > 1;
  },

  /** The beginning of an address on the media server, up to and with "/upload/". */
  get mediaServerUrlRegex(): RegExp {
    return new RegExp(`^https?://${mediaHostPattern()}/.*/\\w*/upload/`);
  },

  imgIsTransformable: (url: string | null | undefined): boolean => {
    return Boolean(url) && !/\.svg$/i.test(url ?? "") && ImageUtil.mediaServerUrlRegex.test(url ?? "");
  },

  /** The address of the picture in another size or form. Addresses of other servers come back unchanged. */
  resizeImage: (url: string, transform: ImageTransform): string => {
    const numbers = [transform.width, transform.height, transform.x, transform.y];
    if (!ImageUtil.imgIsTransformable(url) || numbers.some((value) => value != null && !isNumber(value))) {
      return url;
    }
    const [width, height] = transform.adjustToRetina
      ? ImageUtil.adjustToRetina(transform.width, transform.height)
      : [transform.width, transform.height];
    const start = transform.cleanTransformations ? ImageUtil.getImageBaseURL(url) : url;
    const resized = addTransformation(start, describe({ ...transform, width, height }));
    ImageUtil.checkForResizeError(width, height);
    return transform.format ? ImageUtil.replaceFileFormat(new URL(resized), transform.format).href : resized;
  },

  /** `prefix` ends after the transformations that the address has, where a further one belongs. */
  splitMediaServerUrl: (url: string): { prefix: string; suffix: string } => {
    const server = ImageUtil.mediaServerUrlRegex.exec(url)?.[0] ?? "";
    const transformations = /^(?:(?!sec_)[^/]*[_,][^/]*\/)*/.exec(url.slice(server.length))?.[0] ?? "";
    const prefix = server + transformations;
    return { prefix, suffix: url.slice(prefix.length) };
  },

  /** The parts of the first transformation that the address has, by their letters: {c: "crop", w: "400", ...}. */
  getImageTransformationData: (url: string): Record<string, string> => {
    const server = ImageUtil.mediaServerUrlRegex.exec(url)?.[0];
    const transformation = server ? (url.slice(server.length).split("/")[0] ?? "") : "";
    const parts = transformation.split(",").map((part) => part.split("_"));
    return Object.fromEntries(parts.map(([key = "", value = ""]) => [key, value]).filter(([key]) => key));
  },

  /** The address of the picture as it was uploaded. */
  getImageBaseURL: (url: string): string => {
    const server = ImageUtil.mediaServerUrlRegex.exec(url)?.[0];
    const version = server && /(?:^|\/)(v\d+\/.*)$/.exec(url.slice(server.length))?.[1];
    return version ? server + version : url;
  },

  replaceFileFormat: (url: URL, format: string): URL => {
    const replaced = new URL(url);
    replaced.pathname = url.pathname.replace(/\.[^./]+$/, `.${format}`);
    return replaced;
  },

  adjustToRetina: (width?: number, height?: number): [width?: number, height?: number] => {
    const factor = ImageUtil.isHighDpiMode ? 2 : 1;
    return [width && width * factor, height && height * factor];
  },

  isFocusFaceAllowed: (cropMode: string | undefined): boolean => {
    return focusModes.includes(cropMode ?? "");
  },

  /** Reports a size that no picture can have. */
  checkForResizeError: (width = 0, height = 0): void => {
    if (width <= largestDimension && height <= largestDimension) return;
    const size = `w_${Math.trunc(width)},h_${Math.trunc(height)}`;
    void ClientErrorHandler.handleError(new Error(`Too big image dimensions! ${size}`));
  },

  /** The whole part of a number, or nothing for 0. */
  getIntegerValue: (value?: number): number | undefined => {
    return (value && Math.trunc(value)) || undefined;
  },

  getImageRatio: ({ width, height }: Size): number => {
    return width / height;
  },

  /** Fits a size into a box, never enlarging it. */
  getPreviewSize: (width: number, height: number, maxWidth = width, maxHeight = height): Size => {
    const scale = Math.min(1, maxWidth / width, maxHeight / height);
    return { width: Math.round(width * scale) || 0, height: Math.round(height * scale) || 0 };
  },

  getPreviewSizeOf: (image: HTMLImageElement, maxWidth?: number, maxHeight?: number): Size => {
    return ImageUtil.getPreviewSize(image.naturalWidth, image.naturalHeight, maxWidth, maxHeight);
  },

  /** The size at which content is worth loading for this screen. */
  getMaxScreenContentDimensions: (factor = 3): Size => {
    if (App.isMobile) {
      const side = Math.round(Math.min(Math.max(innerWidth, innerHeight), contentBase));
      return { width: side, height: side };
    }
    const times = Number.isNaN(factor) ? 3 : Math.abs(factor);
    const scaled = (length: number) => Math.round(Math.max(length, contentBase) * times);
    return { width: scaled(innerWidth), height: scaled(innerHeight) };
  },

  /** Whether an image looks better padded with its own blurred copy than with empty sides. */
  shouldUseBlurPad: (image: ImageInfo, target: Size, padWidth = false, padHeight = false): boolean => {
    if (!ImageUtil.BLUR_PAD_ALLOWED_IMAGE_FORMATS.test(image.format || image.url || "")) return false;
    return (
      (padWidth && target.width > image.width) ||
      (padHeight && target.height > image.height) ||
      ImageUtil.getImageRatio(image) < ImageUtil.RATIO_16_9
    );
  },

  getBlurPadTargetDimensions: (image: ImageInfo, target: Size, padWidth = false, padHeight = false): Size => {
    if (!padWidth && !padHeight) return { width: image.width, height: image.height };
    if (ImageUtil.getImageRatio(image) < ImageUtil.RATIO_16_9 && image.height >= target.height) return target;
    return { width: target.width, height: padHeight ? target.height : image.height };
  },
};

const isNumber = (value: unknown): value is number => typeof value === "number" && !Number.isNaN(value);

function addTransformation(url: string, transformation: string): string {
  if (!transformation) return url;
  const { prefix, suffix } = ImageUtil.splitMediaServerUrl(url);
  return `${prefix}${transformation}/${suffix}`;
}

function describe({ cMode, focusFaces, so, bg, quality, ...numbers }: ImageTransform): string {
  const focus = focusFaces && ImageUtil.isFocusFaceAllowed(cMode) ? focusFaces : undefined;
  const parts = {
    "g_faces:": focus === true ? "center" : focus,
    c_: cMode,
    w_: ImageUtil.getIntegerValue(numbers.width),
    h_: ImageUtil.getIntegerValue(numbers.height),
    x_: ImageUtil.getIntegerValue(numbers.x),
    y_: ImageUtil.getIntegerValue(numbers.y),
    so_: so,
    "b_rgb:": bg?.replace("#", ""),
    q_: quality,
  };
  return Object.entries(parts)
    .filter(([, value]) => value)
    .map(([name, value]) => name + String(value))
    .join(",");
}
