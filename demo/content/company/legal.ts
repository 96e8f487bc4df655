/** Terms, privacy, imprint: the documents of the folder `legal`. */
import type { LegalConfig } from "../../../src/core/api/records";
import { idOf } from "../ids";
import { type Language, writeBlocks } from "../writing/manuscript";
import { type Newsroom, locales, readTexts } from "../writing/texts";

/**
 * Turns the texts under `company/documents` into versioned legal items, each with its content in
 * every language the text has. The text's key becomes both the slug and the seed of the id, so
 * renaming a text changes both.
 */
export function createLegalConfig({ media, now, resolveLink }: Newsroom): LegalConfig {
  // The version is split at the dot: "2.3" gives 2 and 3, "2" gives 2 and 0, and a missing version
  // counts as 1.0. Only the exact word "true" makes a document confirmable.
  const items = readTexts("company/documents").map(({ key, head, texts }) => ({
    id: idOf("legal", key),
    slug: key,
    majorVersion: Number(head.version?.split(".")[0] ?? 1),
    minorVersion: Number(head.version?.split(".")[1] ?? 0),
    confirmable: head.confirmable === "true",
    showInPublic: true,
    localization: Object.fromEntries(
      Object.entries(texts).map(([language, { title, blocks }]) => {
        const context = { media, language: language as Language, published: now, resolveLink };
        // The result is keyed by locale, not by the language code that the texts use, so a
        // language needs its entry in `locales`.
        return [locales[language as Language], { title, content: writeBlocks(blocks, context) }];
      }),
    ),
  }));
  return {
    items,
    confirmation: {
      enabled: false,
      localization: {
        en_US: {
          content:
            "Tarvolina works by a few rules that protect everybody. Please read the {terms} and the {privacy} and confirm them.",
        },
        de_DE: {
          content:
            "In Tarvolina gelten ein paar Regeln, die alle schützen. Bitte lesen Sie die {terms} und die {privacy} und bestätigen Sie sie.",
        },
      },
    },
  };
}
