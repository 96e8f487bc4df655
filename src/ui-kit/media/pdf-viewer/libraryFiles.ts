/**
 * Addresses of the files that the PDF library needs only for some documents: character tables of Asian scripts,
 * fonts that a document leaves to the reader, decoders for scanned pages.
 */
const files = import.meta.glob<string>(
  [
    "/node_modules/pdfjs-dist/cmaps/*.bcmap",
    "/node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}",
    "/node_modules/pdfjs-dist/wasm/*.wasm",
  ],
  { query: "?url&no-inline", import: "default", eager: true },
);

export const libraryFiles = new Map(
  Object.entries(files).map(([path, url]) => [path.split("/").at(-1), url]),
);
