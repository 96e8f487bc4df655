/**
 * Merges the texts of all rooms into the files that the app loads. A folder keeps its English and German texts in
 * `messages/<locale>.json`; every other language has one file in `src/languages/`. English stands in for what is missing.
 */
import { existsSync, readFileSync, readdirSync } from "node:fs";
import { basename, join, relative, resolve, sep } from "node:path";
import type { Plugin } from "vite";
import { supportedLocales } from "../src/core/i18n/supportedLocales.ts";

export type Messages = Record<string, string>;

/** `shared/resources` holds what every front end of the platform says, `resources` the client's own texts. */
type Place = "resources" | "shared/resources";
const places: Place[] = ["resources", "shared/resources"];
const sharedRooms = ["core", "ui-kit"];

/** The locale whose texts stand in for missing ones. */
const base: Record<string, string | undefined> = { en_US: undefined, de_DE_informal: "de_DE" };
const servedLocales = [...supportedLocales, "de_DE_informal"];

const sourceRoot = resolve(import.meta.dirname, "../src");
const servedPath = /^\/(?:src\/)?((?:shared\/)?resources)\/quz\.(\w+)\.json$/;

/** The English key of a text. Where a language has more forms beside a number than English, they have keys of their own. */
export const englishKey = (key: string) => key.replace(/\.(zero|two|few|many)$/, "");

const readJson = (file: string) => JSON.parse(readFileSync(file, "utf8")) as Messages;

/** The texts that the sources hold for a locale. */
export function readMessages(locale: string, place?: Place): Messages {
  const file = join(sourceRoot, "languages", `${locale}.json`);
  if (!existsSync(file)) return readRooms(locale, place);
  const texts = Object.entries(readJson(file));
  if (!place) return Object.fromEntries(texts);
  const english = readRooms("en_US", place);
  return Object.fromEntries(texts.filter(([key]) => englishKey(key) in english));
}

function readRooms(locale: string, place?: Place): Messages {
  const texts: Messages = {};
  for (const entry of readdirSync(sourceRoot, { withFileTypes: true, recursive: true })) {
    if (entry.name !== `${locale}.json` || basename(entry.parentPath) !== "messages") continue;
    const isShared = sharedRooms.includes(relative(sourceRoot, entry.parentPath).split(sep)[0] ?? "");
    if (place && isShared !== (place === "shared/resources")) continue;
    Object.assign(texts, readJson(join(entry.parentPath, entry.name)));
  }
  return texts;
}

/** As the app loads them. */
export function completeMessages(locale: string, place: Place): Messages {
  const fallback = locale in base ? base[locale] : "en_US";
  const own = readMessages(locale, place);
  const texts = { ...(fallback && completeMessages(fallback, place)), ...own };
  if (fallback === "en_US") keepOwnForms(texts, own);
  return Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, withDirection(text)]));
}

/** Where a language says a number without a form for one ("Results: {0}"), the English form must not stand in. */
function keepOwnForms(texts: Messages, own: Messages): void {
  for (const key in texts) {
    const counted = own[key.replace(/\.single$/, "")];
    if (counted && !(key in own)) texts[key] = counted;
  }
}

/** Browsers take a text's direction from its first letter. Where a name or a number stands first, a mark tells it. */
function withDirection(text: string): string {
  const isRightToLeft = /\p{Script=Arabic}/u;
  const at = text.search(isRightToLeft);
  return at > 0 ? `\u200f${text}` : text;
}

export function messages(): Plugin {
  return {
    name: "messages",
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const [, place, locale] = servedPath.exec((request.url ?? "").split("?")[0] ?? "") ?? [];
        if (!locale) return next();
        response.setHeader("Content-Type", "application/json; charset=utf-8");
        response.end(JSON.stringify(completeMessages(locale, place as Place)));
      });
    },
    generateBundle() {
      for (const place of places) {
        for (const locale of servedLocales) {
          const source = JSON.stringify(completeMessages(locale, place));
          this.emitFile({ type: "asset", fileName: `${place}/quz.${locale}.json`, source });
        }
      }
    },
  };
}
