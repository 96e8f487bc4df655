/** A word from one of the languages that are spoken at Zavik, and when to use it. */
import type { WrittenText } from "../../writing/texts";
import { issue, remark } from "./issue";

/**
 * One entry carries everything for both languages. Only the explanation and the name of the
 * language are translated; the word, its author and the comment are shared.
 */
type Word = {
  /**
   * Becomes the title in English and in German alike, so it is written in its own spelling and
   * script. A reading aid such as "Zatyshok" belongs in the explanations.
   */
  word: string;
  /**
   * Both names are set into the middle of a kicker, "A word in …" and "Ein Wort auf …", and must
   * fit there grammatically. That is why the German name of the Pidgin starts with a small letter.
   */
  language: [en: string, de: string];
  author: string;
  /**
   * The whole explanation is a single block in each language. It may contain quotation marks, so
   * the surrounding quotes of the string vary from entry to entry.
   */
  en: string;
  de: string;
  /**
   * Holds the key of the commenting colleague and the remark in one string, separated by a colon
   * and a space, as in "ewa-lewandowska: Załatwione!". The string goes to remark as a whole. There
   * is only one version of it, which is attached to the text and not to a language.
   */
  comment?: string;
};

/**
 * The first word is the most recent one, and each further entry lies one week further back. New
 * words belong at the front: the keys are counted from the end, so Pohoda, the first of 16, is
 * word-16 and would still be word-16 as the second of 17. Its age, however, would grow by a week.
 */
const words: Word[] = [
  {
    word: "Pohoda",
    language: ["Czech", "Tschechisch"],
    author: "marek-novotny",
    en: 'The state in which nothing is urgent and there is something in the oven. "Is everything ready for the inspection?" "Pohoda."',
    de: "Der Zustand, in dem nichts eilt und etwas im Ofen steht. „Ist alles bereit für die Kontrolle?“ „Pohoda.“",
    comment: "hana-markova: My whole life is Pohoda. Except Saturdays.",
  },
  {
    word: "Geht sich aus",
    language: ["Austrian", "Österreichisch"],
    author: "lena-hofer",
    en: "It fits, it will do, we will make it. Says everything about space, time, money and sofas in lifts.",
    de: "Passt, reicht, schaffen wir. Sagt alles über Platz, Zeit, Geld und Sofas in Aufzügen.",
    comment: "jonas-lindner: I moved here from Leipzig and it took me two years to understand this.",
  },
  {
    word: "Kombinować",
    language: ["Polish", "Polnisch"],
    author: "jakub-wisniewski",
    en: 'To find a way where there is none, with wire, charm or a cousin. Do not confuse it with "cheating". It is close by, though.',
    de: "Einen Weg finden, wo keiner ist, mit Draht, Charme oder einem Cousin. Nicht zu verwechseln mit „schwindeln“. Es wohnt allerdings nebenan.",
  },
  {
    word: "Szépség",
    language: ["Hungarian", "Ungarisch"],
    author: "dora-varga",
    en: "Beauty. I say it when the window is finished, and nobody is allowed to touch anything any more.",
    de: "Schönheit. Sage ich, wenn das Schaufenster fertig ist und niemand mehr etwas anfassen darf.",
  },
  {
    word: "Pogačica",
    language: ["Slovenian", "Slowenisch"],
    author: "andrej-zupan",
    en: "A small round pastry that turns any meeting into a good one. Plural, always plural.",
    de: "Ein kleines rundes Gebäck, das aus jeder Besprechung eine gute macht. Mehrzahl, immer Mehrzahl.",
    comment: "michael-auer: Which meeting? I am coming.",
  },
  {
    word: "Затишок",
    language: ["Ukrainian", "Ukrainisch"],
    author: "olena-shevchenko",
    en: '"Zatyshok": the calm corner out of the wind, and the feeling of sitting in it. It is what we sell, actually.',
    de: "„Satyschok“: die windstille Ecke und das Gefühl, darin zu sitzen. Eigentlich verkaufen wir genau das.",
    comment: "lukas-steiner: Can I have this for the next campaign? Please?",
  },
  {
    word: "Feierabend",
    language: ["German", "Deutsch"],
    author: "ulrike-sommer",
    en: "Not just the end of work. It is a festival that takes place every day, at six.",
    de: "Nicht nur das Ende der Arbeit. Ein Fest, das jeden Tag stattfindet, um sechs.",
  },
  {
    word: "Kolay gelsin",
    language: ["Turkish", "Türkisch"],
    author: "yusuf-demir",
    en: '"May it come easily to you." You say it to anybody who is working. Try it on the person with the pallet truck.',
    de: "„Möge es dir leichtfallen.“ Sagt man zu allen, die gerade arbeiten. Probieren Sie es bei dem Menschen mit dem Hubwagen.",
    comment: "grzegorz-mazur: It worked. I smiled the whole shift.",
  },
  {
    word: "Litovať",
    language: ["Slovak", "Slowakisch"],
    author: "martin-hruska",
    en: "To regret, to pity, and to be sorry, all in one. Useful when the last parasol has just been sold.",
    de: "Bereuen, bedauern und leidtun in einem. Praktisch, wenn der letzte Sonnenschirm gerade weg ist.",
  },
  {
    word: "Thương",
    language: ["Vietnamese", "Vietnamesisch"],
    author: "linh-tran",
    en: "Quieter than love, longer than liking. My grandmother says it about people and about soup.",
    de: "Leiser als lieben, länger als mögen. Meine Großmutter sagt es über Menschen und über Suppe.",
  },
  {
    word: "Merak",
    language: ["Serbian", "Serbisch"],
    author: "teodora-ilic",
    en: "The small pleasure that makes you one with the world: coffee, sun, and a phone that is silent.",
    de: "Das kleine Vergnügen, das einen mit der Welt versöhnt: Kaffee, Sonne und ein Telefon, das schweigt.",
    comment: "philipp-moser: I had four minutes of this on Tuesday.",
  },
  {
    word: "Wahala",
    language: ["Nigerian Pidgin", "nigerianisches Pidgin"],
    author: "samuel-okafor",
    en: 'Trouble. "No wahala" is the answer to everything, including a closed motorway.',
    de: "Ärger. „No wahala“ ist die Antwort auf alles, auch auf eine gesperrte Autobahn.",
  },
  {
    word: "Zmrzlina",
    language: ["Czech", "Tschechisch"],
    author: "karolina-vesela",
    en: "Ice cream. Seven consonants before the first spoon. If you can say it without laughing, you get a second scoop.",
    de: "Eis. Sieben Konsonanten vor dem ersten Löffel. Wer es sagen kann, ohne zu lachen, bekommt eine zweite Kugel.",
  },
  {
    word: "Jause",
    language: ["Austrian", "Österreichisch"],
    author: "florian-egger",
    en: "A meal between two meals. It has no fixed time, which is why it is always time for it.",
    de: "Eine Mahlzeit zwischen zwei Mahlzeiten. Sie hat keine feste Zeit, deshalb ist es immer Zeit dafür.",
  },
  {
    word: "Elmosódott",
    language: ["Hungarian", "Ungarisch"],
    author: "bence-toth",
    en: "Blurred, washed out at the edges. Also the name of my favourite grey.",
    de: "Verschwommen, an den Rändern ausgewaschen. Außerdem der Name meines liebsten Grautons.",
  },
  {
    word: "Załatwione",
    language: ["Polish", "Polnisch"],
    author: "agnieszka-zielinska",
    en: "Done, sorted, off the table. The most beautiful word on a Friday afternoon.",
    de: "Erledigt, geregelt, vom Tisch. Das schönste Wort an einem Freitagnachmittag.",
    comment: "ewa-lewandowska: Załatwione!",
  },
];

/**
 * Turns each word into one text without drawing anything by chance: everything in the result comes
 * from the entry, its position and the length of the list.
 */
export function createWordsOfTheWeek(): WrittenText[] {
  // The weeks start at 1 here, since day 2 of the current week would still lie ahead on a Monday.
  // With an offset of one week the newest word is 7 + 1 - 2 = 6 days old on a Monday and 7 + 7 - 2
  // = 12 days old on a Sunday, so its date has always passed. An entry without a comment gets an
  // empty list.
  return words.map(({ word, language, author, en, de, comment }, index) =>
    issue({
      key: `word-${words.length - index}`,
      channel: "people",
      author,
      age: [`week ${index + 1} day 2`, "09:45"],
      kicker: [`A word in ${language[0]}`, `Ein Wort auf ${language[1]}`],
      en: { title: word, blocks: [en] },
      de: { title: word, blocks: [de] },
      comments: comment ? [remark(comment)] : [],
    }),
  );
}
