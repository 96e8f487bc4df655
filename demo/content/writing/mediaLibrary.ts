/** Addresses of the pictures, recordings and documents that `demo/media` draws and writes. */
import type { Image, Images, PostImage, PostVideo } from "../../../src/core/api/records";
import { recordingLength } from "../../media/recordings";
import { pictureSize } from "../../media/pictureSize";

/** A changed drawing needs a new number: clients may keep a picture for ever. */
const version = "v1767225600";

export type MediaLibrary = ReturnType<typeof mediaLibrary>;

export function mediaLibrary(origin: string) {
  const address = (kind: "image" | "video" | "raw", file: string, transformation = "") =>
    `${origin}/files/${kind}/upload/${transformation && `${transformation}/`}${version}/${file}`;

  function picture(name: string, transformation?: string): string {
    return address("image", `scenes/${name}.jpg`, transformation);
  }

  function image(name: string): Image {
    return { url: picture(name), ...pictureSize(name) };
  }

  function limited(name: string, width: number): Image {
    const full = pictureSize(name);
    return {
      url: picture(name, `c_limit,w_${width}`),
      width,
      height: Math.round((full.height / full.width) * width),
    };
  }

  return {
    image,
    /** The renditions of a post's main picture. */
    postImage: (name: string): PostImage => ({
      compact: limited(name, 1000),
      compact_first: limited(name, 1600),
      wide: limited(name, 1200),
      wide_first: limited(name, 2000),
      original: image(name),
    }),
    /** Renditions by the names that menus, groups and the tenant use. */
    images: (name: string): Images => ({
      icon: { url: picture(name, "c_fill,w_96,h_96"), width: 96, height: 96 },
      compact: limited(name, 600),
      compact_first: limited(name, 1000),
      wide_first: limited(name, 1600),
      original: image(name),
    }),
    portrait: (look: string): Images => {
      const portrait = (size: number) => ({
        url: address("image", `people/${look}.jpg`, size < 800 ? `c_thumb,w_${size},h_${size}` : ""),
        width: size,
        height: size,
      });
      return { original: portrait(800), thumb: portrait(200), icon: portrait(48) };
    },
    appIcon: (name: string): string => address("image", `apps/${name}.png`),
    document: (name: string): string => address("raw", `documents/${name}`),
    /** A page of another server of the company. */
    site: (name: string): string => `${origin}/sites/${name}`,
    /** A short film as the main content of a post. */
    film: (name: string, title: string): PostVideo => ({
      url: address("video", `recordings/${name}.mp4`),
      title,
      format: "mp4",
      duration: recordingLength(name),
      publicId: `recordings/${name}`,
      width: 854,
      height: 480,
      thumbnail: { url: address("video", `recordings/${name}.jpg`, "so_10p"), width: 1280, height: 720 },
    }),
  };
}
