/** One plant a week, with the question that customers ask about it most. */
import type { WrittenText } from "../../writing/texts";
import { issue, remark } from "./issue";

/**
 * Unlike a notice on the board, a plant must have both languages, so createPlantsOfTheWeek can
 * read them without a check. Only the reply is optional. The week is not stored here, because it
 * follows from the position in the array.
 */
interface Plant {
  /**
   * The two parts are told apart by position: the first goes into the title, the second becomes
   * the first block. Both are strings, so the compiler does not notice when they are swapped.
   */
  en: [name: string, text: string];
  /**
   * Has the same order as en. The name carries its German article, which ends up in the title as
   * written.
   */
  de: [name: string, text: string];
  /**
   * Shared by both languages and put in brackets behind the name, which gives "Lavender (Lavandula
   * angustifolia)" and "Der Lavendel (Lavandula angustifolia)".
   */
  latin: string;
  /** The kind of plant that its picture shows. */
  drawing: string;
  /** Needs light, water and patience, from 1 to 3. */
  needs: [number, number, number];
  /**
   * At most one reply, in the form of author, colon and text, where the notice board has a list.
   * It is wrapped in an array of one when the issue is built.
   */
  comment?: string;
}

/**
 * The position decides the week, the key, the author and the number in the picture's name. With 18
 * plants the first is week 1 and plant-18, the last is week 18 and plant-1. A plant added at the
 * top leaves the existing keys alone but moves the other plants on by one week, which also changes
 * the names of their pictures.
 */
const plants: Plant[] = [
  {
    latin: "Monstera deliciosa",
    drawing: "monstera",
    needs: [2, 2, 1],
    en: [
      "The Swiss cheese plant",
      '"Why has mine got no holes?" Because it is young or stands in the dark. Move it closer to the window, and it will begin to cut its own paper.',
    ],
    de: [
      "Das Fensterblatt",
      "„Warum hat meines keine Löcher?“ Weil es jung ist oder im Dunkeln steht. Näher ans Fenster damit, dann fängt es zu schneidern an.",
    ],
    comment: "lena-hofer: Mine has holes AND opinions.",
  },
  {
    latin: "Zamioculcas zamiifolia",
    drawing: "fern",
    needs: [1, 1, 1],
    en: [
      "The lucky feather",
      '"Is it real?" It is. It survives holidays, changes of government and open-plan offices. The only way to kill it is love, in the form of water.',
    ],
    de: [
      "Die Glücksfeder",
      "„Ist die echt?“ Ja. Sie übersteht Urlaube, Regierungswechsel und Großraumbüros. Umbringen kann man sie nur mit Liebe, in Form von Wasser.",
    ],
  },
  {
    latin: "Citrus × limon",
    drawing: "citrus",
    needs: [3, 2, 3],
    en: [
      "The lemon tree",
      '"It is losing all its leaves!" It has warm feet and a cold head. In winter it wants ten degrees and light, not the place next to the heater.',
    ],
    de: [
      "Der Zitronenbaum",
      "„Er verliert alle Blätter!“ Er hat warme Füße und einen kalten Kopf. Im Winter will er zehn Grad und Licht, nicht den Platz an der Heizung.",
    ],
  },
  {
    latin: "Lavandula angustifolia",
    drawing: "lavender",
    needs: [3, 1, 1],
    en: [
      "Lavender",
      '"How often do I fertilise it?" Never. Lavender likes hunger, stones and sun. Cut it back after flowering, braver than you think.',
    ],
    de: [
      "Der Lavendel",
      "„Wie oft muss ich ihn düngen?“ Nie. Lavendel mag Hunger, Steine und Sonne. Nach der Blüte schneiden, mutiger, als Sie denken.",
    ],
  },
  {
    latin: "Phalaenopsis",
    drawing: "orchid",
    needs: [2, 1, 2],
    en: [
      "The moth orchid",
      '"Is it dead now?" No, it is resting. Cut the stem above the second eye, wait for three months, say nothing.',
    ],
    de: [
      "Die Schmetterlingsorchidee",
      "„Ist sie jetzt tot?“ Nein, sie ruht sich aus. Stiel über dem zweiten Auge kappen, drei Monate warten, nichts sagen.",
    ],
    comment: 'simon-fuchs: The "say nothing" part is scientifically proven.',
  },
  {
    latin: "Solanum lycopersicum",
    drawing: "tomato",
    needs: [3, 3, 2],
    en: [
      "The tomato",
      '"Why are the leaves curling?" Too much sun at noon or too much water in the evening. Water the soil, not the plant, and always in the morning.',
    ],
    de: [
      "Die Tomate",
      "„Warum rollen sich die Blätter?“ Zu viel Mittagssonne oder zu viel Abendwasser. Gießen Sie die Erde, nicht die Pflanze, und immer am Morgen.",
    ],
  },
  {
    latin: "Sansevieria trifasciata",
    drawing: "snake",
    needs: [1, 1, 1],
    en: [
      "The bow hemp",
      '"It has been growing crookedly for ten years." It is looking for the window. Give it a quarter turn every Sunday, then it will stand to attention.',
    ],
    de: [
      "Der Bogenhanf",
      "„Er wächst seit zehn Jahren schief.“ Er sucht das Fenster. Jeden Sonntag eine Vierteldrehung, dann steht er stramm.",
    ],
  },
  {
    latin: "Hydrangea macrophylla",
    drawing: "hydrangea",
    needs: [2, 3, 2],
    en: [
      "The hydrangea",
      '"I bought it blue, now it is pink!" That is the soil: acid makes blue, lime makes pink. Coffee grounds help, and so does accepting pink.',
    ],
    de: [
      "Die Hortensie",
      "„Ich habe sie blau gekauft, jetzt ist sie rosa!“ Das ist die Erde: Säure macht blau, Kalk macht rosa. Kaffeesatz hilft, oder man mag eben Rosa.",
    ],
    comment: "stefan-wagner: Or Mozart.",
  },
  {
    latin: "Ocimum basilicum",
    drawing: "herbs",
    needs: [3, 2, 1],
    en: [
      "Basil",
      '"Why does it always die?" Because twenty plants live in one pot. Divide it into four, and never pick single leaves: cut whole stems.',
    ],
    de: [
      "Das Basilikum",
      "„Warum stirbt es immer?“ Weil in einem Topf zwanzig Pflanzen wohnen. Teilen Sie es in vier, und zupfen Sie keine Blätter, sondern schneiden Sie ganze Triebe.",
    ],
    comment: "rosa-lakatos: THANK you.",
  },
  {
    latin: "Olea europaea",
    drawing: "olive",
    needs: [3, 1, 3],
    en: [
      "The olive tree",
      '"Can it stay outside?" Down to minus five degrees, yes, with a blanket around the pot. It has seen the Romans leave. It will cope with your balcony.',
    ],
    de: [
      "Der Olivenbaum",
      "„Kann er draußen bleiben?“ Bis minus fünf Grad ja, mit einer Decke um den Topf. Er hat die Römer gehen sehen. Er schafft auch Ihren Balkon.",
    ],
  },
  {
    latin: "Crassula ovata",
    drawing: "tree",
    needs: [2, 1, 2],
    en: [
      "The money tree",
      '"When does the money come?" We have asked Péter Szabó. He has one, too, and is also waiting.',
    ],
    de: [
      "Der Geldbaum",
      "„Wann kommt das Geld?“ Wir haben Péter Szabó gefragt. Er hat auch einen und wartet ebenfalls.",
    ],
  },
  {
    latin: "Rosmarinus officinalis",
    drawing: "herbs",
    needs: [3, 1, 2],
    en: [
      "Rosemary",
      '"The tips are brown." Thirst or frost. Rosemary dies quietly and smells wonderful while doing so. Cut off the brown, water once a week, into the saucer.',
    ],
    de: [
      "Der Rosmarin",
      "„Die Spitzen sind braun.“ Durst oder Frost. Rosmarin stirbt leise und duftet dabei wunderbar. Braunes wegschneiden, einmal pro Woche gießen, in den Untersetzer.",
    ],
  },
  {
    latin: "Dahlia × hortensis",
    drawing: "flowers",
    needs: [3, 2, 2],
    en: [
      "The dahlia",
      '"Do I have to dig it up?" If the ground freezes, yes. Shake it, let it dry, put it in sand next to the potatoes. Write the colour on it. You will not remember.',
    ],
    de: [
      "Die Dahlie",
      "„Muss ich sie ausgraben?“ Wenn der Boden friert, ja. Ausschütteln, trocknen, in Sand neben die Kartoffeln. Schreiben Sie die Farbe drauf. Sie merken es sich nicht.",
    ],
  },
  {
    latin: "Nephrolepis exaltata",
    drawing: "fern",
    needs: [1, 3, 2],
    en: [
      "The sword fern",
      '"It sheds everywhere!" The air is too dry. Put it in the bathroom. It loves your singing, or at least the steam.',
    ],
    de: [
      "Der Schwertfarn",
      "„Er haart überall!“ Die Luft ist zu trocken. Stellen Sie ihn ins Bad. Er liebt Ihren Gesang, zumindest den Dampf.",
    ],
    comment: "clara-winter: Ours has a contract and sheds anyway.",
  },
  {
    latin: "Capsicum annuum",
    drawing: "tomato",
    needs: [3, 2, 2],
    en: [
      "The chilli",
      '"Which one is the hottest?" The one on which you see no warning. Gloves on when cutting, and never rub your eyes. Ask Adam.',
    ],
    de: [
      "Die Chili",
      "„Welche ist die schärfste?“ Die ohne Warnschild. Beim Schneiden Handschuhe an und nie die Augen reiben. Fragen Sie Adam.",
    ],
    comment: "adam-kubik: I do not want to talk about it.",
  },
  {
    latin: "Hedera helix",
    drawing: "herbs",
    needs: [1, 2, 1],
    en: [
      "Ivy",
      '"Does it ruin the wall?" A sound wall, no. A cracked one, yes. First look, then plant. And cut it every year, or one day you will live inside it.',
    ],
    de: [
      "Der Efeu",
      "„Macht er die Mauer kaputt?“ Eine gesunde nicht, eine rissige schon. Erst schauen, dann pflanzen. Und jedes Jahr schneiden, sonst wohnen Sie eines Tages darin.",
    ],
  },
  {
    latin: "Fragaria × ananassa",
    drawing: "strawberry",
    needs: [3, 2, 1],
    en: [
      "The strawberry",
      '"Something eats them before I do." Blackbirds get up earlier than you. A net helps. So does a second row, just for the blackbirds.',
    ],
    de: [
      "Die Erdbeere",
      "„Irgendwer isst sie vor mir.“ Amseln stehen früher auf als Sie. Ein Netz hilft. Oder eine zweite Reihe, nur für die Amseln.",
    ],
  },
  {
    latin: "Ficus lyrata",
    drawing: "fiddle",
    needs: [2, 2, 3],
    en: [
      "The fiddle-leaf fig",
      '"It hates me." It hates moving. Choose a bright place, put it down, leave it there for a year. It is a tree, not a suitcase.',
    ],
    de: [
      "Die Geigenfeige",
      "„Sie hasst mich.“ Sie hasst Umzüge. Suchen Sie einen hellen Platz, stellen Sie sie hin und lassen Sie sie ein Jahr dort. Sie ist ein Baum, kein Koffer.",
    ],
  },
];

/**
 * The keys en and de must match the languages that care accepts. The levels have to run from
 * little to much, because a need of 1 picks the first, 2 the second and 3 the third. Both lists
 * need three entries, or a need of 3 would be printed as "undefined".
 */
const words = {
  en: { light: "Light", water: "Water", patience: "Patience", levels: ["a little", "medium", "a lot"] },
  de: { light: "Licht", water: "Wasser", patience: "Geduld", levels: ["wenig", "mittel", "viel"] },
};

/**
 * Combines the texts of each plant with a short care list that is worked out from its needs, so
 * the list cannot drift apart between the two languages. Nothing depends on the current date: the
 * age is given as a week and a day in words, and issue receives it in that form.
 */
export function createPlantsOfTheWeek(): WrittenText[] {
  // The second parameter is the array index and starts at 0, which is why 1 is added wherever a
  // week is shown or named.
  return plants.map(({ en, de, latin, drawing, needs, comment }, week) => {
    // Defined inside the callback so that it can read the needs of the current plant; only the
    // language has to be passed. It is called once for each version.
    const care = (language: "en" | "de") => {
      // Takes the labels and the levels from the same language, so a line cannot mix the two.
      const { light, water, patience, levels } = words[language];
      // This order must be the same as in needs, because the index of a label picks its number.
      // Subtracting 1 turns the range 1 to 3 into the positions 0 to 2. The Monstera with 2, 2, 1
      // gets medium light, medium water and a little patience. The fallback of 1 covers a gap in
      // needs, not a number out of range: 0 or 4 would print "undefined". The lines are joined
      // into one string, so the list forms a single block after the text.
      return [light, water, patience]
        .map((name, index) => `- **${name}:** ${levels[(needs[index] ?? 1) - 1]}`)
        .join("\n");
    };
    // The remainder is 0 for weeks 1, 4, 7 and so on, so every third plant has the second author
    // of the condition and the two between have the first. The picture's name ends in the week
    // because drawings repeat: the fern appears as plant-fern-2 and plant-fern-14, and without the
    // number both plants would ask for the same picture. A missing reply gives an empty list, so
    // remark is not called with undefined.
    return issue({
      key: `plant-${plants.length - week}`,
      channel: "green",
      author: week % 3 ? "simon-fuchs" : "lena-hofer",
      age: [`week ${week + 1} day 3`, "08:00"],
      picture: `plant-${drawing}-${week + 1}`,
      kicker: ["Plant of the week", "Pflanze der Woche"],
      en: { title: `${en[0]} (${latin})`, blocks: [en[1], care("en")] },
      de: { title: `${de[0]} (${latin})`, blocks: [de[1], care("de")] },
      comments: comment ? [remark(comment)] : [],
    });
  });
}
