/** The week in figures: what the stores sold, and the one number behind which there is a story. */
import { seededChoice } from "../../../media/seededChoice";
import type { WrittenText } from "../../writing/texts";
import { issue } from "./issue";

/**
 * A story is read by position: index 0 becomes the title and index 1 the opening block of the
 * text. The labels in the tuple are only for the reader. Both parts are strings, so the compiler
 * does not notice when they are swapped.
 */
type Story = [title: string, text: string];

/**
 * The order is the calendar: the index of an entry is the number of weeks it lies back, so the
 * first one belongs to the current week. Put a new story at the front. Its neighbours then keep
 * their keys, because the index and the length grow together: the first of 26 has the key
 * figures-26, and as the second of 27 it still has 27 - 1 = 26. A story added at the end would
 * move every key by one. The seed of the figures and the age follow the position, not the story.
 */
const stories: { picture: string; en: Story; de: Story }[] = [
  {
    picture: "greenhouse-41",
    en: [
      "214 lemon trees",
      "A cookery programme on Austrian television used the peel, not the juice. By Tuesday noon there was not a single lemon tree left between Vienna and Linz.",
    ],
    de: [
      "214 Zitronenbäume",
      "Eine Kochsendung im Fernsehen verwendete die Schale statt des Saftes. Dienstagmittag gab es zwischen Wien und Linz keinen Zitronenbaum mehr.",
    ],
  },
  {
    picture: "living-41",
    en: [
      "1 sofa, 4 times",
      "The red sofa in Leipzig was sold four times on the same Saturday. Three customers waited patiently for the next truck, the fourth took the display piece, with cushions and cat hair.",
    ],
    de: [
      "1 Sofa, 4-mal",
      "Das rote Sofa in Leipzig wurde an einem Samstag viermal verkauft. Drei Leute warteten geduldig auf den nächsten Lkw, der vierte nahm das Ausstellungsstück, samt Pölstern und Katzenhaaren.",
    ],
  },
  {
    picture: "parcels-21",
    en: [
      "17 minutes",
      "That is the time from order to collection in Győr, a new record. The customer had only just parked.",
    ],
    de: [
      "17 Minuten",
      "So lange dauerte es in Győr von der Bestellung bis zur Abholung, ein neuer Rekord. Der Kunde hatte gerade erst eingeparkt.",
    ],
  },
  {
    picture: "lamps-31",
    en: [
      "6,300 light bulbs",
      "A power company had written to its customers about saving. Yusuf Demir answered 90 times what a lumen is, and did not get tired of it.",
    ],
    de: [
      "6.300 Glühbirnen",
      "Ein Stromversorger hatte seine Kundschaft ans Sparen erinnert. Yusuf Demir erklärte 90-mal, was ein Lumen ist, und wurde nicht müde dabei.",
    ],
  },
  {
    picture: "town-21",
    en: [
      "0 umbrellas",
      "It rained for six days in Kraków. On the seventh day somebody found 400 umbrellas in the warehouse, behind the sun loungers.",
    ],
    de: [
      "0 Regenschirme",
      "In Krakau regnete es sechs Tage lang. Am siebten fand jemand 400 Schirme im Lager, hinter den Sonnenliegen.",
    ],
  },
  {
    picture: "aisle-21",
    en: [
      "98 per cent",
      "So many shelves in Ljubljana were full at opening time. The two per cent were tea lights, and we all know who uses them.",
    ],
    de: [
      "98 Prozent",
      "So viele Regale waren in Ljubljana beim Aufsperren gefüllt. Die fehlenden zwei Prozent waren Teelichter, und wir alle wissen, wer die verbraucht.",
    ],
  },
  {
    picture: "vegetables-21",
    en: [
      "43 wedding lists",
      "More couples than ever want a raised bed instead of a dinner service. The first divorce garden has also been planned; both sides get tomatoes.",
    ],
    de: [
      "43 Hochzeitslisten",
      "Mehr Paare denn je wünschen sich ein Hochbeet statt eines Services. Auch der erste Scheidungsgarten ist geplant, beide Seiten bekommen Tomaten.",
    ],
  },
  {
    picture: "bees-21",
    en: [
      "12 tonnes of bird seed",
      "Winter or not: people in Prague love their tits. Ask Ondřej, he fills the bags and is followed home.",
    ],
    de: [
      "12 Tonnen Vogelfutter",
      "Kälte hin oder her: Prag liebt seine Meisen. Fragen Sie Ondřej, er füllt die Säcke ab und wird bis nach Hause verfolgt.",
    ],
  },
  {
    picture: "party-41",
    en: [
      "1 complaint about music",
      "Only one! It came from a customer who would like more of it. We have passed this on to the choir.",
    ],
    de: [
      "1 Beschwerde über Musik",
      "Nur eine! Sie kam von einer Kundin, die gern mehr davon hätte. Wir haben es an den Chor weitergeleitet.",
    ],
  },
  {
    picture: "living-44",
    en: [
      "2,900 metres of curtain",
      "An entire retirement home in Wrocław wanted something new. The residents chose the fabric themselves. It has parrots on it.",
    ],
    de: [
      "2.900 Meter Vorhang",
      "Ein ganzes Seniorenheim in Breslau wollte etwas Neues. Den Stoff suchten die Bewohnerinnen und Bewohner selbst aus. Er hat Papageien.",
    ],
  },
  {
    picture: "cycling-21",
    en: [
      "83 repaired bicycles",
      "In Bratislava the workshop opened an hour earlier, and the queue was there before it. Martin brought rolls.",
    ],
    de: [
      "83 reparierte Fahrräder",
      "In Bratislava öffnete die Werkstatt eine Stunde früher, und die Schlange war noch früher da. Martin brachte Semmeln.",
    ],
  },
  {
    picture: "living-47",
    en: [
      "Minus 31 per cent returns",
      "In Linz, customers may now borrow cushions for a weekend before they buy. Most of them cannot part with them.",
    ],
    de: [
      "Minus 31 Prozent Rückgaben",
      "In Linz darf man Pölster jetzt übers Wochenende ausborgen, bevor man sie kauft. Die meisten Leute können sich nicht mehr trennen.",
    ],
  },
  {
    picture: "lamps-34",
    en: [
      "5 o'clock",
      "The strongest hour of the week was not on Saturday but on Thursday at five. Ljubljana's lamp concert had 300 guests.",
    ],
    de: [
      "17 Uhr",
      "Die stärkste Stunde der Woche war nicht am Samstag, sondern am Donnerstag um fünf. Das Lampenkonzert in Ljubljana hatte 300 Gäste.",
    ],
  },
  {
    picture: "paint-21",
    en: [
      '1,000 tins of "Almost"',
      "The second-whitest white overtook the whitest one. Bence Tóth feels confirmed.",
    ],
    de: [
      "1.000 Dosen „Beinahe“",
      "Das zweitweißeste Weiß hat das weißeste überholt. Bence Tóth fühlt sich bestätigt.",
    ],
  },
  {
    picture: "greenhouse-44",
    en: [
      "64 school classes",
      "They came to the garden centres to sow beans. 1,412 children, 1,411 pots. One bean now lives in a shoe.",
    ],
    de: [
      "64 Schulklassen",
      "Sie kamen zum Bohnensäen in die Gartencenter. 1.412 Kinder, 1.411 Töpfe. Eine Bohne wohnt jetzt in einem Schuh.",
    ],
  },
  {
    picture: "checkout-21",
    en: [
      "24 hours without the till",
      "When the data line in Maribor was cut by a digger, the team wrote 380 receipts by hand. The sum was right to the cent.",
    ],
    de: [
      "24 Stunden ohne Kasse",
      "Als in Maribor ein Bagger die Datenleitung kappte, schrieb das Team 380 Bons mit der Hand. Die Summe stimmte auf den Cent.",
    ],
  },
  {
    picture: "checkout-24",
    en: [
      "7 languages at one counter",
      "A Saturday in Vienna North, information desk, one hour. Lena counted along. The seventh was sign language.",
    ],
    de: [
      "7 Sprachen an einem Pult",
      "Ein Samstag in Wien Nord, Information, eine Stunde. Lena hat mitgezählt. Die siebte war Gebärdensprache.",
    ],
  },
  {
    picture: "bees-24",
    en: [
      "3,400 hedgehog holes",
      "So many sawing templates have been taken home. That makes 442 metres of new hedgehog motorway.",
    ],
    de: [
      "3.400 Igellöcher",
      "So viele Sägeschablonen wurden mitgenommen. Das macht 442 Meter neue Igelautobahn.",
    ],
  },
  {
    picture: "store-31",
    en: [
      "91 years old",
      "That is the age of our most loyal customer in Győr. She came on Monday, as every Monday since 1998, and bought one candle.",
    ],
    de: [
      "91 Jahre alt",
      "So alt ist unsere treueste Kundin in Győr. Sie kam am Montag, wie jeden Montag seit 1998, und kaufte eine Kerze.",
    ],
  },
  {
    picture: "paint-24",
    en: [
      "150 kilos of paint, rescued",
      'Wrongly mixed colours are now sold for half the price under the name "Surprise". Schools love it.',
    ],
    de: [
      "150 Kilo gerettete Farbe",
      "Falsch gemischte Töne gibt es jetzt zum halben Preis unter dem Namen „Überraschung“. Schulen lieben sie.",
    ],
  },
  {
    picture: "terrace-21",
    en: [
      "2 marriage proposals",
      "One in the garden centre in Graz, one in front of the mattresses in Prague. Both said yes. We recommended the garden.",
    ],
    de: [
      "2 Heiratsanträge",
      "Einer im Gartencenter Graz, einer vor den Matratzen in Prag. Beide Male Ja. Wir hätten beide Male den Garten empfohlen.",
    ],
  },
  {
    picture: "figures-21",
    en: [
      "11 per cent more doormats",
      "Nobody can explain it. Nora Bauer has a theory about new dogs. We are waiting for her chart.",
    ],
    de: [
      "11 Prozent mehr Fußmatten",
      "Niemand kann es erklären. Nora Bauer hat eine Theorie über neue Hunde. Wir warten auf ihr Diagramm.",
    ],
  },
  {
    picture: "kitchen-21",
    en: [
      "400 pancakes",
      "Apprentices' day in Linz: first the customers were served, then the colleagues, then the fire brigade, which fortunately had only come because of the smell.",
    ],
    de: [
      "400 Palatschinken",
      "Lehrlingstag in Linz: Zuerst bekam die Kundschaft, dann das Team und dann die Feuerwehr, die zum Glück nur wegen des Duftes gekommen war.",
    ],
  },
  {
    picture: "delivery-21",
    en: [
      "36 hours",
      "A kitchen from Wrocław travelled to an island in Croatia. It took 36 hours, two ferries and one donkey. Everything arrived, including the donkey.",
    ],
    de: [
      "36 Stunden",
      "Eine Küche aus Breslau reiste auf eine kroatische Insel. Es brauchte 36 Stunden, zwei Fähren und einen Esel. Alles kam an, auch der Esel.",
    ],
  },
  {
    picture: "checkout-27",
    en: [
      "1 till roll, 82 metres",
      "The longest receipt of the year came from Ostrava: a kindergarten furnished all its rooms. The children drew on the back.",
    ],
    de: [
      "1 Kassenrolle, 82 Meter",
      "Der längste Bon des Jahres kam aus Ostrava: Ein Kindergarten richtete alle Räume ein. Die Kinder bemalten die Rückseite.",
    ],
  },
  {
    picture: "terrace-24",
    en: [
      "25 degrees",
      "When the first warm Saturday came, we sold in six hours what is usually a week's turnover in garden furniture. Thank you to everybody who spontaneously stayed longer.",
    ],
    de: [
      "25 Grad",
      "Am ersten warmen Samstag verkauften wir in sechs Stunden so viele Gartenmöbel wie sonst in einer Woche. Danke an alle, die spontan länger geblieben sind.",
    ],
  },
];

/**
 * The order inside a pair is fixed, since the table picks the name with 0 for English and 1 for
 * German. The order of the pairs is the order of the rows. Each department takes two draws from
 * the week's choice before the author is picked, so a new department changes how many draws come
 * before that pick.
 */
const departments: [en: string, de: string][] = [
  ["Garden", "Garten"],
  ["Furniture", "Möbel"],
  ["Kitchens", "Küchen"],
  ["Lighting", "Licht"],
  ["Tools and paint", "Werkzeug und Farbe"],
];

/**
 * Makes one text for each story, in the order of the list. It takes no clock: the ages stay
 * relative, such as "week 3 day 1", and become real dates only when somebody reads them together
 * with a "now".
 */
export function createWeeklyFigures(): WrittenText[] {
  // The second argument of the callback is the array index, used directly as the age in weeks.
  // With 26 stories it runs from 0, the current week, to 25.
  return stories.map(({ picture, en, de }, week) => {
    // One choice serves the whole issue, and its seed holds the week, so no two issues share a
    // seed string. The draws come in a fixed order: turnover and change for each of the five
    // departments, which makes ten, and then the author.
    const choice = seededChoice(`figures ${week}`);
    // The rows are drawn once, before any table is written, so that the English and the German
    // table show the same figures. Drawing inside the table function would take new numbers for
    // the second language. The turnover is already rounded to text here, for example "3.8", while
    // the change stays a number because its sign is still needed.
    const rows = departments.map((names) => ({
      names,
      turnover: choice.between(1.1, 6.4).toFixed(1),
      change: choice.between(-3.4, 8.9),
    }));
    // Joins the head, the separator and the five rows into one string of seven lines. It has to
    // stay a single string, as it goes into the blocks as one block next to the story. The
    // separator has three columns, so a fourth column must be added in three places: in both
    // heads, in the separator and in the cells.
    const table = (language: 0 | 1, head: string) =>
      [
        head,
        "| --- | --- | --- |",
        ...rows.map(({ names, turnover, change }) => {
          // The sign is written by hand and the number follows without its own, so a loss gets a
          // proper dash and a gain a visible plus. A change of -2.34 becomes "–2.3 %" and 5.27
          // becomes "+5.3 %". Exactly zero counts as a gain.
          const cells = [turnover, `${change < 0 ? "–" : "+"}${Math.abs(change).toFixed(1)} %`];
          // Here the language is both an index and a condition: 0 takes the English name and
          // leaves the cells alone, 1 takes the German name and turns the point into a comma. Only
          // the first point of a cell is replaced, which is enough because each holds one number
          // with one decimal. With "3.8" and "–2.3 %" the German row for the garden reads "|
          // Garten | 3,8 | –2,3 % |".
          return `| ${names[language]} | ${cells.map((cell) => (language ? cell.replace(".", ",") : cell)).join(" | ")} |`;
        }),
      ].join("\n");
    // The keys count down while the weeks go back, from figures-26 for week 0 to figures-1 for
    // week 25. Day 1 is the Monday, so the newest issue is never dated later in the week than
    // today. The {week} in the kicker stands in ordinary quotes and is therefore passed on
    // literally; it is not the variable of this callback. The story goes in front of the table so
    // that the text opens the post and the figures follow it.
    return issue({
      key: `figures-${stories.length - week}`,
      channel: "stores",
      author: choice.pick(["nora-bauer", "radek-vlcek"]),
      age: [`week ${week} day 1`, "06:30"],
      picture,
      kicker: ["Week {week} in figures", "Woche {week} in Zahlen"],
      en: { title: en[0], blocks: [en[1], table(0, "| Department | € million | Compared with last year |")] },
      de: { title: de[0], blocks: [de[1], table(1, "| Abteilung | Mio. € | zum Vorjahr |")] },
    });
  });
}
