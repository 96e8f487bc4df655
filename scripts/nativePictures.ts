/** Draws the pictures that the native app's configuration names from the app's own icon. */
import { readFileSync } from "node:fs";
import sharp from "sharp";
import type { ContainerConfiguration } from "../src/container/configuration";

type Files = Record<string, string | boolean>;

/** In pixels, by the size classes of the devices. Wider or higher screens cut nothing of the sign in the middle. */
const launchSizes: Record<string, [number, number]> = {
  portrait: [1280, 1280],
  wC_hC: [2532, 1170],
  wC_hR: [1290, 2796],
  wR_hC: [2796, 1290],
  wR_hR: [2732, 2048],
};

const icon = readFileSync(new URL("../public/img/app-icon.svg", import.meta.url), "utf8");
/** The sign alone, without the area behind it. */
const sign = icon.replace(/<rect [^>]*>/, "");
const [, ground = ""] = /<rect [^>]*fill="([^"]+)"/.exec(icon) ?? [];

const draw = (svg: string, size: number) =>
  sharp(Buffer.from(svg), { density: Math.max(72, (size / 512) * 72) }).resize(size, size);

/** The sign in the middle of a larger area. */
async function onArea(width: number, height: number, size: number, background: string): Promise<Buffer> {
  const input = await draw(sign, size).png().toBuffer();
  const area = sharp({ create: { width, height, channels: 4, background } });
  return area.composite([{ input }]).png({ palette: true }).toBuffer();
}

/** Android colours notification icons itself: they are white, and transparent where the sign has colours. */
async function stencil(size: number): Promise<Buffer> {
  const outline = sign.replaceAll(/"#(?!ffffff)[\da-f]{6}"/g, '"#000000"');
  const shape = await draw(outline, size).flatten({ background: "#000000" }).greyscale().raw().toBuffer();
  const white = sharp({ create: { width: size, height: size, channels: 3, background: "#ffffff" } });
  return white
    .joinChannel(shape, { raw: { width: size, height: size, channels: 1 } })
    .png()
    .toBuffer();
}

/** By file name. */
export async function nativePictures(configuration: ContainerConfiguration): Promise<Map<string, Buffer>> {
  const { icons, launchimage, qx_parse: push } = configuration.modules;
  const { android, ios } = icons.config;
  const launch = { ...launchimage.config.android, ...launchimage.config.ios };
  const background = launch["background-color"];
  const pictures = new Map<string, Buffer>();
  const bySize = async (files: Files, drawn: (size: number) => Promise<Buffer>) => {
    for (const [size, file] of Object.entries(files)) {
      if (/^\d+$/.test(size)) pictures.set(String(file), await drawn(Number(size)));
    }
  };

  const { adaptive, ...plain } = android;
  await bySize(plain, (size) => draw(icon, size).png().toBuffer());
  // The system cuts the area to its own shape and leaves two thirds of it in sight.
  await bySize(adaptive, (size) => onArea(size, size, Math.round(size * 0.55), "#00000000"));
  // iOS rounds the corners itself, and takes no transparent ones.
  await bySize(ios, (size) => draw(icon, size).flatten({ background: ground }).png().toBuffer());
  await bySize(push.config.android as Files, stencil);
  for (const [name, [width, height]] of Object.entries(launchSizes)) {
    const size = Math.round(Math.min(width, height) * 0.4);
    pictures.set(String(launch[name as keyof typeof launch]), await onArea(width, height, size, background));
  }
  return pictures;
}
