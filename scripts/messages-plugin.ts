/**
 * Merges the message files of all rooms into the files that the app loads. A folder keeps its texts in
 * `messages/<locale>.json`; a locale without a text of its own gets the English one.
 */
import { readFileSync, readdirSync } from "node:fs";
import { basename, join, resolve } from "node:path";
import type { Plugin } from "vite";
import { supportedLocales } from "../src/core/i18n/supportedLocales";

type Messages = Record<string, string>;

const sourceRoot = resolve(import.meta.dirname, "../src");
const servedPath = /^\/(?:src\/)?resources\/quz\.([\w-]+)\.json$/;

/** Every message file below `src`, by locale. */
export function readMessages(): Map<string, Messages> {
  const byLocale = new Map<string, Messages>();
  for (const entry of readdirSync(sourceRoot, { withFileTypes: true, recursive: true })) {
    if (!entry.isFile() || !entry.name.endsWith(".json") || basename(entry.parentPath) !== "messages")
      continue;
    const locale = entry.name.slice(0, -".json".length);
    const file = join(entry.parentPath, entry.name);
    const texts = JSON.parse(readFileSync(file, "utf8")) as Messages;
    byLocale.set(locale, { ...byLocale.get(locale), ...texts });
  }
  return byLocale;
}

function messagesFor(locale: string, all: Map<string, Messages>): Messages {
  const base = locale.endsWith("_informal") ? {} : all.get("en_US");
  return { ...base, ...all.get(locale) };
}

export function messages(): Plugin {
  return {
    name: "messages",
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const locale = servedPath.exec((request.url ?? "").split("?")[0] ?? "")?.[1];
        if (!locale) return next();
        response.setHeader("Content-Type", "application/json; charset=utf-8");
        response.end(JSON.stringify(messagesFor(locale, readMessages())));
      });
    },
    generateBundle() {
      const all = readMessages();
      for (const locale of [...supportedLocales, "de_DE_informal"]) {
        this.emitFile({
          type: "asset",
          fileName: `resources/quz.${locale}.json`,
          source: JSON.stringify(messagesFor(locale, all)),
        });
      }
    },
  };
}
