/** Once a month: who has been with us for how long, taken from the list of colleagues. */
import { type Colleague, colleagues, joinedMonth } from "../../company/colleagues";
import type { WrittenText } from "../../writing/texts";
import { day } from "../times";
import { issue } from "./issue";

/**
 * The number of greetings sets the number of months. Twelve is also the limit: a thirteenth would
 * repeat a month, and with it a key, in createAnniversaries.
 */
const greetings: [en: string, de: string][] = [
  [
    "Some of them still have their first name badge. One has it on.",
    "Manche haben noch ihr erstes Namensschild. Eine trägt es gerade.",
  ],
  [
    "Together that makes more years than our oldest apple tree has.",
    "Zusammen macht das mehr Jahre, als unser ältester Apfelbaum hat.",
  ],
  [
    "There is cake, there are speeches, and the speeches are short.",
    "Es gibt Kuchen, es gibt Reden, und die Reden sind kurz.",
  ],
  [
    "We asked what they remember from the first day. Most answers: the shoes.",
    "Wir haben gefragt, was vom ersten Tag geblieben ist. Die häufigste Antwort: die Schuhe.",
  ],
  [
    "Thank you for every early shift, every late one, and for the jokes in between.",
    "Danke für jede Frühschicht, jede Spätschicht und für die Witze dazwischen.",
  ],
  [
    "If you meet one of them today: applause is allowed, also at the till.",
    "Wenn Sie heute jemanden davon treffen: Applaus ist erlaubt, auch an der Kasse.",
  ],
  [
    "They have seen four logos, three tills and one flood, and they are still here.",
    "Sie haben vier Logos, drei Kassensysteme und ein Hochwasser gesehen, und sie sind immer noch da.",
  ],
  [
    "The seedlings from the founder's garden are ready for collection.",
    "Die Setzlinge aus dem Garten des Gründers liegen zum Abholen bereit.",
  ],
  [
    "Jana writes every card by hand. It takes her a whole Sunday, and she likes it.",
    "Jana schreibt jede Karte mit der Hand. Das kostet sie einen ganzen Sonntag, und sie tut es gern.",
  ],
  [
    'What keeps people for so long? "The others," they say.',
    "Was hält Menschen so lange? „Die anderen“, sagen sie.",
  ],
  ["One of them wanted to stay for just one summer.", "Jemand davon wollte nur einen Sommer bleiben."],
  [
    "We wish you many more Mondays. The good kind.",
    "Wir wünschen Ihnen noch viele Montage. Von der guten Sorte.",
  ],
];

/** Twelve months back from the last full one; `now` decides whose turn it is. */
export function createAnniversaries(now: Date): WrittenText[] {
  return greetings.map(([en, de], index) => {
    // Date.UTC accepts negative months and moves into the year before: with now in March, index 0
    // is March and index 3 gives month -1, which is December of the previous year. UTC throughout
    // keeps the first of the month from slipping into the month before in other time zones.
    const first = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - index, 1));
    // JavaScript counts months from 0, while the comparison with joinedMonth and the key use 1 to
    // 12.
    const month = first.getUTCMonth() + 1;
    // Whoever joined in the same year is left out, so everybody listed has at least one full year.
    // filter returns a new array, so sorting does not disturb the shared list; the longest-serving
    // come first.
    const people = colleagues
      .filter((colleague) => joinedMonth(colleague) === month && colleague.since < first.getUTCFullYear())
      .sort((one, other) => one.since - other.since);
    // Called once per language with its own wording for the years, so both texts list the same
    // people in the same order. If nobody celebrates, the block is empty.
    const list = (unit: (years: number) => string) =>
      people
        .map((person) => `- ${linked(person)}, ${unit(first.getUTCFullYear() - person.since)}`)
        .join("\n");
    // The age is the number of whole days since the first of the month: nine on the tenth.
    // Pictures rotate through three motifs while their number keeps rising: party-21, team-22,
    // terrace-23, party-24.
    return issue({
      key: `anniversaries-${month}`,
      channel: "people",
      author: "ewa-lewandowska",
      age: [Math.floor((now.getTime() - first.getTime()) / day), "00:01"],
      picture: `${["party", "team", "terrace"][index % 3]}-${index + 21}`,
      kicker: ["Anniversaries", "Jubiläen"],
      en: {
        title: "Congratulations! Who celebrates in {month}",
        blocks: [en, list((years) => (years === 1 ? "one year" : `${years} years`))],
      },
      de: {
        title: "Wir gratulieren! Wer im {month} feiert",
        blocks: [de, list((years) => (years === 1 ? "ein Jahr" : `${years} Jahre`))],
      },
    });
  });
}

/**
 * Defined below its use, which works because it is called only when createAnniversaries runs,
 * after the module has loaded. The person: target carries the colleague's key.
 */
const linked = ({ key, firstName, lastName }: Colleague) => `[${firstName} ${lastName}](person:${key})`;
