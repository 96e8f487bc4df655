/** The written texts of this folder, and what every writer needs to turn one into content. */
import { readFileSync, readdirSync } from "node:fs";
import { join } from "node:path";
import type { Locale } from "../../../src/core/api/records";
import { type Language, type Manuscript, readManuscript } from "./manuscript";
import type { MediaLibrary } from "./mediaLibrary";

/** `key` names the text in links: "page:benefits", "post:solar-brno". */
export interface WrittenText extends Manuscript {
  key: string;
}

export interface Newsroom {
  media: MediaLibrary;
  now: Date;
  resolveLink: (target: string) => string;
}

export const locales: Record<Language, Locale> = { en: "en_US", de: "de_DE" };

/** All texts below a folder of the content. */
export function readTexts(folder: string): WrittenText[] {
  const directory = join(import.meta.dirname, "..", folder);
  return readdirSync(directory, { recursive: true, encoding: "utf8" })
    .filter((file) => file.endsWith(".md"))
    .sort()
    .map((file) => ({
      key: file.replace(/^.*[\\/]/, "").replace(".md", ""),
      ...readManuscript(readFileSync(join(directory, file), "utf8")),
    }));
}
