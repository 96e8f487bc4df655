/** For the kit's page, which has no server. */
import type { Post } from "../../core/api/records";
import { examplePicture } from "../rich-text/StoredContent";

/**
 * Each entry is read by position as kicker, title and teaser, so the order within it matters. The
 * last one has an empty kicker.
 */
const texts = [
  [
    "Energy",
    "Brno Centre now runs on its own sun",
    "1,140 solar panels produce more than the building needs.",
  ],
  [
    "Anniversaries",
    "Thirty years, one till: Věra says goodbye",
    "She has counted everything except the hours.",
  ],
  ["", "Arbeitssicherheitsunterweisungen gibt es jetzt auch als kurze Filme", "Fünf Minuten, ohne Prüfung."],
];

export function createSamplePosts(): Post[] {
  const picture = { url: examplePicture(), width: 960, height: 540 };
  const image = { compact: picture, compact_first: picture, wide: picture, wide_first: picture };
  // Spreading `false` adds nothing, so indexes 0 and 1 get an `image` and the third post has none.
  // The cast through `unknown` means the compiler does not notice fields that `Post` has and these
  // lack.
  return texts.map(([kicker, title, teaser], index) => ({
    id: `sample-${index}`,
    entityType: "post",
    contentType: "articles",
    published: "2026-03-09T08:40:00.000Z",
    contents: { en_US: { kicker, title, teaser, ...(index < 2 && { image }) } },
  })) as unknown as Post[];
}
