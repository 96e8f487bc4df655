/** Finds words whatever their accents, case and endings, in English and German, and while they are still typed. */
import { normalize } from "../texts/normalize";
import { escapeHtml } from "../texts/plainText";

export interface Word {
  /** As it is compared. */
  folded: string;
  start: number;
  end: number;
}

/** Two words that differ only in these are the same: store, stores; opened, opening; Markt, Märkte; Filialen. */
const endings = new Set(
  " e s es ed ing ings y ies ly n en end er ern ers em t st te ten ung ungen".split(" "),
);

/** "Mueller" is another way to write "Müller". */
const fold = (word: string) =>
  normalize(word)
    .replaceAll("ß", "ss")
    .replace(/([aou])e/g, "$1");

const known = new Map<string, Word[]>();

export function wordsOf(text: string): Word[] {
  const words =
    known.get(text) ??
    Array.from(text.matchAll(/[\p{L}\p{N}]+/gu), ({ 0: word, index }) => ({
      folded: fold(word),
      start: index,
      end: index + word.length,
    }));
  if (known.size > 5000) known.clear();
  known.set(text, words);
  return words;
}

/** 3: the word itself, 2: with another ending, 1: its beginning, 0: another word. */
function likeness(sought: string, word: string): number {
  if (word === sought) return 3;
  let common = 0;
  while (common < sought.length && sought[common] === word[common]) common++;
  const areEndings = endings.has(sought.slice(common)) && endings.has(word.slice(common));
  if (common > 2 && areEndings) return 2;
  return common === sought.length ? 1 : 0;
}

/** How well a text fits: every word has to be in it. Titles weigh more. */
export function scoreOf(sought: Word[], title: string, text: string): number {
  const best = (word: Word, where: string) =>
    Math.max(0, ...wordsOf(where).map(({ folded }) => likeness(word.folded, folded)));
  const scores = sought.map((word) => 10 * best(word, title) + best(word, text));
  return scores.every(Boolean) ? scores.reduce((sum, score) => sum + score, 0) : 0;
}

/** The text around the first word that was found, as markup with all such words marked. */
export function snippet(sought: Word[], text: string): string {
  const found = wordsOf(text).filter(({ folded }) =>
    sought.some((word) => likeness(word.folded, folded) > 0),
  );
  const first = found[0]?.start ?? 0;
  const start = first < 60 ? 0 : text.indexOf(" ", first - 40) + 1;
  let markup = start > 0 ? "… " : "";
  let position = start;
  for (const word of found.filter((candidate) => candidate.end < start + 200)) {
    markup += `${escapeHtml(text.slice(position, word.start))}<mark>${escapeHtml(text.slice(word.start, word.end))}</mark>`;
    position = word.end;
  }
  return markup + escapeHtml(text.slice(position, start + 200)) + (text.length > start + 200 ? " …" : "");
}
