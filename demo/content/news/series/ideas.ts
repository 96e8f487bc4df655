/** Ideas from the idea box that became real. */
import type { WrittenText } from "../../writing/texts";
import { issue } from "./issue";

/**
 * One entry holds only what differs between ideas. Channel, kicker, date and the sentence about
 * the prize are added in createIdeas and are the same for all.
 */
type Idea = {
  /**
   * Key of a colleague; it becomes the author of the news, so the text may speak in the first
   * person.
   */
  by: string;
  /**
   * Name of a single picture. createContent splits this field of the head at spaces and uses only
   * the first name for an article, so a second one would have no effect.
   */
  picture: string;
  /**
   * The text becomes a block of its own, with the sentence about the jury after it. The amount
   * therefore does not belong in the text, where it would appear twice.
   */
  en: [title: string, text: string];
  /**
   * Has to tell the same story as the English pair: both go into one news item and share author,
   * picture and prize.
   */
  de: [title: string, text: string];
  /**
   * Whole euros, written into both languages just as the number stands, without a thousands
   * separator: 1000 appears as "1000 euros" and "1000 Euro".
   */
  prize: number;
};

/**
 * New ideas belong at the top. Position decides date and key: the first entry has week 1 and the
 * highest number, the last one the highest week and number 1. An idea added at the top becomes
 * idea-15, and the fourteen below keep their keys while their dates move by two weeks. Added at
 * the end, it would become idea-1 and raise the number of all others. Since post ids and the
 * random likes are derived from a text's key, each of those ideas would then get the id and likes
 * of a different one.
 */
const ideas: Idea[] = [
  {
    by: "julia-weiss",
    picture: "checkout-12",
    prize: 200,
    en: [
      "A magnifying glass at every shelf edge",
      "Price tags are small, and reading glasses are in the other bag. The magnifying glasses hang on a string. So far 43 have been bought by accident.",
    ],
    de: [
      "Eine Lupe an jedem Regal",
      "Preisschilder sind klein, und die Lesebrille ist in der anderen Tasche. Die Lupen hängen an einer Schnur. 43 wurden schon versehentlich gekauft.",
    ],
  },
  {
    by: "grzegorz-mazur",
    picture: "warehouse-16",
    prize: 800,
    en: [
      "Tape measures on the floor",
      "Painted lines show how far a forklift needs to stop. Since then nobody has stepped in front of one. The line is longer than you think.",
    ],
    de: [
      "Maßbänder am Boden",
      "Gemalte Linien zeigen, wie weit ein Stapler zum Anhalten braucht. Seither ist niemand mehr vor einen gelaufen. Die Linie ist länger, als man glaubt.",
    ],
  },
  {
    by: "petra-novak",
    picture: "living-21",
    prize: 300,
    en: [
      "Curtains to take home for a night",
      "Fabric looks different in your own light. Samples one metre long may now travel. 80 per cent come back with an order.",
    ],
    de: [
      "Vorhänge für eine Nacht",
      "Stoff sieht im eigenen Licht anders aus. Muster von einem Meter dürfen jetzt mit nach Hause. 80 Prozent kommen mit einer Bestellung zurück.",
    ],
  },
  {
    by: "lucie-pokorna",
    picture: "parcels-16",
    prize: 1000,
    en: [
      "Boxes that are used eleven times",
      "Returns now travel in the box in which the goods came, with a label that turns over. That saves 190 tonnes of cardboard a year, and my fingernails.",
    ],
    de: [
      "Schachteln, die elfmal reisen",
      "Rücksendungen reisen jetzt in der Schachtel, in der die Ware kam, mit einem Etikett zum Umdrehen. Das spart 190 Tonnen Karton im Jahr. Und meine Fingernägel.",
    ],
  },
  {
    by: "hana-markova",
    picture: "checkout-15",
    prize: 250,
    en: [
      'The "no hurry" till',
      "One till where nobody pushes. There is a chair next to it. It was meant for older people; now half the queue consists of students.",
    ],
    de: [
      "Die Kasse „Ohne Eile“",
      "Eine Kasse, an der niemand drängt. Daneben steht ein Sessel. Gedacht war sie für ältere Leute, jetzt stehen dort lauter Studenten.",
    ],
  },
  {
    by: "adam-kubik",
    picture: "greenhouse-31",
    prize: 400,
    en: [
      "An ambulance for plants",
      "Plants that no longer look good go on a trolley with a red cross: half price, with care instructions. 600 were saved in the first month.",
    ],
    de: [
      "Ein Rettungswagen für Pflanzen",
      "Was nicht mehr schön aussieht, kommt auf einen Wagen mit rotem Kreuz: halber Preis, mit Pflegeanleitung. 600 wurden im ersten Monat gerettet.",
    ],
  },
  {
    by: "stefan-wagner",
    picture: "delivery-14",
    prize: 500,
    en: [
      "Ring twice",
      "The app now tells customers when the truck is two streets away. I stand in front of locked doors less often, and the dogs are prepared.",
    ],
    de: [
      "Zweimal läuten",
      "Die App sagt der Kundschaft jetzt, wenn der Lkw zwei Straßen entfernt ist. Ich stehe seltener vor verschlossenen Türen, und die Hunde sind vorbereitet.",
    ],
  },
  {
    by: "mira-kranjc",
    picture: "living-25",
    prize: 350,
    en: [
      "Furniture made of tape",
      "We stick the outline of a sofa on the customer's floor before they order it. It costs two euros and has saved eleven marriages.",
    ],
    de: [
      "Möbel aus Klebeband",
      "Wir kleben den Umriss des Sofas auf den Boden der Kundschaft, bevor sie bestellt. Das kostet zwei Euro und hat elf Ehen gerettet.",
    ],
  },
  {
    by: "rosa-lakatos",
    picture: "lunch-14",
    prize: 150,
    en: [
      "Recipes on the herb pots",
      "Nobody knows what lovage is for. Now it says so on the pot: soup. Sales of lovage have tripled, and so has the quality of soups.",
    ],
    de: [
      "Rezepte auf den Kräutertöpfen",
      "Niemand weiß, wozu Liebstöckel gut ist. Jetzt steht es auf dem Topf: Suppe. Der Absatz hat sich verdreifacht, die Qualität der Suppen auch.",
    ],
  },
  {
    by: "bence-toth",
    picture: "paint-14",
    prize: 300,
    en: [
      "Paint samples in the format of a door",
      "A small square tells you nothing. A1 sheets with real paint do. Customers carry them through the city like demonstrators.",
    ],
    de: [
      "Farbmuster im Türformat",
      "Ein kleines Quadrat sagt nichts. A1-Bögen mit echter Farbe schon. Die Leute tragen sie durch die Stadt wie Transparente.",
    ],
  },
  {
    by: "nora-bauer",
    picture: "figures-44",
    prize: 600,
    en: [
      "Ordering by weather",
      "The forecast now counts when we order umbrellas, fans and sledges. Kraków has umbrellas again.",
    ],
    de: [
      "Bestellen nach Wetter",
      "Bei Schirmen, Ventilatoren und Rodeln zählt jetzt die Vorhersage mit. Krakau hat wieder Regenschirme.",
    ],
  },
  {
    by: "ivana-krajcirova",
    picture: "warehouse-21",
    prize: 450,
    en: [
      "Handover with a good sentence",
      "Every shift begins with one thing that went well in the last one. It takes thirty seconds and has changed the whole hour.",
    ],
    de: [
      "Übergabe mit einem guten Satz",
      "Jede Schicht beginnt mit einer Sache, die in der letzten gut lief. Das dauert dreißig Sekunden und hat die ganze Stunde verändert.",
    ],
  },
  {
    by: "emil-kratochvil",
    picture: "workshop-17",
    prize: 700,
    en: [
      "Doors that say what they want",
      "Handles to pull, plates to push. No writing. Since then no visitor has walked into the glass. The bump on my head is healing.",
    ],
    de: [
      "Türen, die sagen, was sie wollen",
      "Griffe zum Ziehen, Platten zum Drücken. Keine Schrift. Seither ist kein Besuch mehr gegen das Glas gelaufen. Meine Beule heilt.",
    ],
  },
  {
    by: "yusuf-demir",
    picture: "lamps-22",
    prize: 300,
    en: [
      "A cabinet of darkness",
      "A small black room in which you can try bulbs with your own cushion, your own book, your own face.",
    ],
    de: [
      "Ein Kabinett der Dunkelheit",
      "Ein kleiner schwarzer Raum, in dem man Glühbirnen ausprobiert: mit dem eigenen Polster, dem eigenen Buch, dem eigenen Gesicht.",
    ],
  },
];

/**
 * Needs no now, unlike createAnniversaries, because the dates are given as weeks and days and not
 * computed from the calendar. Each call builds new texts from the fixed list, so the result is the
 * same every time as far as this function is concerned.
 */
export function createIdeas(): WrittenText[] {
  // Numbers run against the index: of fourteen ideas, index 0 is idea-14 and index 13 is idea-1.
  // Weeks run with it, two apart: index 0 has week 1, index 1 week 3, index 13 week 27, each on
  // day 2 at 13:00. The odd weeks leave every other week free of ideas. The channel stores carries
  // articles, for which createContent takes the first block as teaser and the rest as body; with
  // the blocks in this order, the idea itself is the teaser and the jury's sentence the body.
  // Swapping them would put the prize first.
  return ideas.map(({ by, picture, en, de, prize }, index) =>
    issue({
      key: `idea-${ideas.length - index}`,
      channel: "stores",
      author: by,
      age: [`week ${index * 2 + 1} day 2`, "13:00"],
      picture,
      kicker: ["Idea of the month", "Idee des Monats"],
      en: {
        title: en[0],
        blocks: [en[1], `The jury awarded **${prize} euros**. Your idea? The idea box is among the apps.`],
      },
      de: {
        title: de[0],
        blocks: [
          de[1],
          `Die Jury vergab dafür **${prize} Euro**. Ihre Idee? Die Ideenbox finden Sie bei den Apps.`,
        ],
      },
    }),
  );
}
