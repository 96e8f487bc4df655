// Draws the icon font from the SVG set @phosphor-icons/core and writes its five formats into public/.
// To be run after a change of the icons: npx tsx scripts/icon-font/build.mjs
import { createReadStream, readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import svg2ttf from "svg2ttf";
import { SVGIcons2SVGFontStream } from "svgicons2svgfont";
import ttf2eot from "ttf2eot";
import ttf2woff from "ttf2woff";
import ttf2woff2 from "ttf2woff2";
import { IconName } from "../../src/ui-kit/icons/IconName.ts";
import { drawings, unnamedDrawings } from "./drawings.mjs";

const fontName = "quillmere-icons";
const iconSet = new URL("../../node_modules/@phosphor-icons/core/", import.meta.url);
const output = new URL("../../public/", import.meta.url);

/** "fill/star" -> .../assets/fill/star-fill.svg */
function drawingFile(drawing) {
  if (drawing.startsWith("own/")) return new URL(`${drawing}.svg`, import.meta.url);
  const [name, weight] = drawing.split("/").toReversed();
  return new URL(weight ? `assets/${weight}/${name}-${weight}.svg` : `assets/regular/${name}.svg`, iconSet);
}

/** One glyph a character, named after the first icon that uses it. */
function glyphs() {
  const found = new Map();
  for (const [name, character] of Object.entries(IconName)) {
    const drawing = drawings[name];
    if (drawing) found.set(character, { name, character, drawing });
  }
  for (const [name, character] of Object.entries(IconName)) {
    if (!found.has(character)) throw new Error(`There is no drawing for the icon "${name}"`);
  }
  for (const [character, drawing] of Object.entries(unnamedDrawings)) {
    found.set(character, { name: drawing, character, drawing });
  }
  return [...found.values()];
}

/** The box of 256 units becomes the line's height; its middle lies in the middle of the capitals beside it. */
async function svgFont() {
  const font = new SVGIcons2SVGFontStream({ fontName, fontHeight: 1024, descent: 144, log: () => {} });
  const chunks = [];
  font.on("data", (chunk) => chunks.push(chunk));
  const finished = new Promise((resolve, reject) => font.on("end", resolve).on("error", reject));
  for (const { name, character, drawing } of glyphs()) {
    const file = createReadStream(fileURLToPath(drawingFile(drawing)));
    file.metadata = { name, unicode: [character] };
    font.write(file);
  }
  font.end();
  await finished;
  return Buffer.concat(chunks.map((chunk) => Buffer.from(chunk))).toString();
}

const licence = readFileSync(new URL("LICENSE", iconSet), "utf8").trim();
const svg = await svgFont();
const ttf = Buffer.from(svg2ttf(svg, { ts: 0, copyright: licence.match(/Copyright.*/)?.[0] }).buffer);

const formats = {
  svg,
  ttf,
  woff: Buffer.from(ttf2woff(ttf)),
  woff2: ttf2woff2(ttf),
  eot: Buffer.from(ttf2eot(ttf)),
};
for (const [extension, content] of Object.entries(formats)) {
  writeFileSync(new URL(`${fontName}.${extension}`, output), content);
}
writeFileSync(
  new URL(`${fontName}.LICENSE.txt`, output),
  `The icons of this font come from Phosphor Icons (https://phosphoricons.com).\n\n${licence}\n`,
);
