/** The pages of the navigation, written in the folder `pages`. */
import type { StoredInstallation } from "../../state";
import { type MenuEntry, installationID } from "./menu";
import { type Newsroom, locales, readTexts } from "../writing/texts";
import { type Language, writeBlocks } from "../writing/manuscript";
import { accounts, userID } from "../company/colleagues";
import { day } from "../news/times";

export function createPages(
  entries: MenuEntry[],
  { media, now, resolveLink }: Newsroom,
): StoredInstallation[] {
  // Indexed by key, so that each menu entry finds its text directly; the result follows the order
  // of the entries, not that of the texts.
  const texts = new Map(readTexts("navigation/pages").map((text) => [text.key, text]));
  // All pages share one date, sixty days before now, also as the date that writeBlocks works with.
  const published = new Date(now.getTime() - 60 * day);
  // What remains in entry includes public, a reserved word that cannot be destructured under its
  // own name.
  return entries.map(({ key, en, de, icon, groupIDs, ...entry }) => {
    const text = texts.get(key);
    // Stops at once, so that no menu entry leads to a page without contents.
    if (!text) throw new Error(`The page "${key}" has no text`);
    const contents = Object.entries(text.texts).map(([language, { blocks }]) => {
      const context = { media, language: language as Language, published, resolveLink };
      // The title comes from the menu entry, so page and menu have the same one.
      const title = { en, de }[language as Language];
      return [locales[language as Language], { title, content: writeBlocks(blocks, context) }];
    });
    return {
      id: installationID(key),
      entityType: "installation",
      pluginID: "page",
      published: published.toISOString(),
      updated: published.toISOString(),
      config: {
        ...(icon && { icon }),
        localization: { en_US: { title: en }, de_DE: { title: de } },
        showPageBackground: text.head.background !== "none",
        wideMode: text.head.width === "wide",
        showAdminActions: true,
      },
      contents: Object.fromEntries(contents),
      visibleInPublicArea: entry.public === true,
      ...(groupIDs && { groupIDs }),
      adminIDs: [userID(accounts.editor)],
    };
  });
}
