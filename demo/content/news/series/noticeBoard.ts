/** The notice board: what colleagues look for, give away and want to do together. */
import type { WrittenText } from "../../writing/texts";
import { issue, remark } from "./issue";

/**
 * Apart from the author everything is optional, because notices differ: some have no picture, some
 * have no replies, and two are in German alone. createNotices leaves an absent picture or language
 * out of the object that it hands to issue, and turns absent comments into an empty list. There is
 * no field for a key or a time, since both are worked out from the position in the array. The type
 * also accepts an entry with neither language, and the compiler will not complain: such a notice
 * would reach issue without any text.
 */
interface Notice {
  /**
   * Spelled in lower case with hyphens, in the same way as the names in front of the replies, and
   * passed to issue unchanged. It is a plain string, so the compiler does not notice a misspelt
   * name. The same author may stand in several entries without a clash, because the key of a
   * notice comes from its position and not from its author.
   */
  author: string;
  /** Names of pictures, with blanks between them. */
  picture?: string;
  /**
   * The whole English notice in one string, which becomes the single block of the English version.
   * Marks such as **piano** and blanks such as {+2} or {month} pass through here as they are;
   * nothing in createNotices fills them in. Without this field the result has no en property at
   * all, as with the search for a room in Linz, so German text is not copied into its place.
   */
  en?: string;
  /**
   * The German counterpart of en, treated in the same way and independently of it. The two need
   * not match word for word: the birth notice uses {month} in English and asks a question instead
   * in German. Where a notice has a blank like {+5} in both languages, though, the number is the
   * same in both, and it has to stay so, or readers of the two versions would be told different
   * days.
   */
  de?: string;
  /**
   * Replies in the order in which they are handed on, each written as the author, a colon, a blank
   * and the text. The list belongs to the notice and not to one of its languages, so the same
   * replies go with the English and the German version. That is why the tuba notice, which has
   * both texts, still has replies in German only. Each string goes through remark on its own;
   * leaving the field out is the same as giving an empty list.
   */
  comments?: string[];
}

/**
 * The order matters, because key, age and time of day all follow from the position. The first
 * entry gets the highest key number and the lowest age, the last one gets notice-1 and the highest
 * age. Put a new notice at the top: with 30 entries the piano is notice-30, and after an addition
 * in front of it the newcomer is notice-31 while the piano keeps its key. Adding at the end, or
 * removing an entry, changes the keys of all entries before that place. An addition at the top
 * still moves the ages and times of the others by one step.
 */
const notices: Notice[] = [
  {
    author: "lucie-pokorna",
    en: "**Giving away:** a piano. It is out of tune, weighs as much as a pony and has made three generations happy. Whoever carries it down from the second floor in Břeclav may keep it.",
    de: "**Zu verschenken:** ein Klavier. Es ist verstimmt, wiegt so viel wie ein Pony und hat drei Generationen glücklich gemacht. Wer es in Břeclav aus dem zweiten Stock trägt, darf es behalten.",
    comments: [
      "michael-auer: The choir would like to have it. We are 41 people. We can carry it.",
      "grzegorz-mazur: Close to the load, bend your knees.",
    ],
  },
  {
    author: "bence-toth",
    en: "Looking for a lift from Győr to Vienna and back, Tuesdays and Thursdays, early shift. I bring coffee and know all the petrol stations.",
    de: "Suche Mitfahrgelegenheit von Győr nach Wien und zurück, dienstags und donnerstags zur Frühschicht. Ich bringe Kaffee mit und kenne alle Tankstellen.",
    comments: [
      "yusuf-demir: I live in Bruck and drive past. Tuesday at half past five?",
      "bence-toth: Perfect! Milk or no milk?",
    ],
  },
  {
    author: "adam-kubik",
    en: "Has anybody seen my green **watering can**? It has a sticker of a duck. I do not want to accuse anybody. But it has a sticker of a duck.",
    de: "Hat jemand meine grüne **Gießkanne** gesehen? Auf ihr klebt eine Ente. Ich will niemanden beschuldigen. Aber auf ihr klebt eine Ente.",
    comments: [
      "marek-novotny: There is a duck in my office. I had been wondering.",
      "adam-kubik: I am coming.",
    ],
  },
  {
    author: "jonas-lindner",
    picture: "cycling-14",
    en: "The **running group** meets on {+2} at a quarter past five behind the head office. Three speeds: fast, friendly, and with dog. The dog is called Watt.",
    de: "Die **Laufgruppe** trifft sich am {+2} um Viertel nach fünf hinter der Zentrale. Drei Geschwindigkeiten: schnell, freundlich und mit Hund. Der Hund heißt Watt.",
    comments: ['nora-bauer: I am "friendly".', "peter-szabo: I am with dog. I do not have a dog."],
  },
  {
    author: "samuel-okafor",
    en: "Our daughter Ada was born on Sunday, 3.4 kilos, punctual to the minute. Transport planning runs in the family. I am back in {month}, I think. Ask Ada.",
    de: "Unsere Tochter Ada ist am Sonntag geboren, 3,4 Kilo, auf die Minute pünktlich. Transportplanung liegt in der Familie. Wann ich zurück bin? Fragen Sie Ada.",
    comments: [
      "viktor-ruzicka: Congratulations from the whole centre! The forklifts have ribbons on.",
      "ivana-krajcirova: Welcome, Ada!",
      "stefan-wagner: I bring a hydrangea.",
    ],
  },
  {
    author: "petra-novak",
    en: 'Three **kittens** are looking for a home: one black, one grey, one that cannot decide. They were born in a box marked "fragile", and they are not.',
    de: "Drei **Kätzchen** suchen ein Zuhause: ein schwarzes, ein graues und eines, das sich nicht entscheiden kann. Geboren in einer Schachtel mit der Aufschrift „zerbrechlich“. Sie sind es nicht.",
    comments: ["mira-kranjc: The undecided one, please!", "petra-novak: She says maybe."],
  },
  {
    author: "gabor-farkas",
    en: "**Chess** in the staff restaurant, Wednesdays after work. Beginners welcome. I have lost to all of them so far.",
    de: "**Schach** im Betriebsrestaurant, mittwochs nach der Arbeit. Anfänger willkommen. Ich habe bisher gegen alle verloren.",
  },
  {
    author: "julia-weiss",
    de: "Suche **WG-Zimmer in Linz**, ruhig, mit Fensterbrett für elf Pflanzen. Kann kochen (vier Gerichte) und Regale gerade aufhängen.",
    comments: [
      "florian-egger: Meine Tante in Urfahr vermietet. Sie mag Pflanzen und mag es, wenn Regale gerade hängen.",
      "julia-weiss: Wann kann ich kommen?",
    ],
  },
  {
    author: "ondrej-benes",
    picture: "workshop-14",
    en: "The **repair café** needs a second soldering iron and somebody who is not afraid of music boxes.",
    de: "Das **Repair-Café** braucht einen zweiten Lötkolben und jemanden, der sich vor Spieluhren nicht fürchtet.",
    comments: ["eszter-molnar: I am not afraid of anything that ticks."],
  },
  {
    author: "karolina-vesela",
    en: "Found in the lift of the head office: one mitten, red, left. If you are the right one, please get in touch.",
    de: "Gefunden im Aufzug der Zentrale: ein Fäustling, rot, links. Wenn Sie der rechte sind, melden Sie sich bitte.",
  },
  {
    author: "florian-egger",
    en: "Who plays **the tuba**? The brass band in Linz has a gap, and you can hear it.",
    de: "Wer spielt **Tuba**? Die Linzer Blasmusik hat eine Lücke, und man hört sie.",
    comments: ["daniel-pichler: Ich. Aber nur auf Hochzeiten.", "florian-egger: Das lässt sich einrichten."],
  },
  {
    author: "olena-shevchenko",
    picture: "lunch-21 kitchen-17",
    en: "On {+9} I cook **borscht** for everybody in the kitchen of Prague East. My grandmother's recipe, and she is watching by video.",
    de: "Am {+9} koche ich in der Küche von Prag Ost **Borschtsch** für alle. Nach dem Rezept meiner Großmutter, und sie schaut per Video zu.",
    comments: [
      "rosa-lakatos: I am coming to learn.",
      "ondrej-benes: Two plates, please.",
      "olena-shevchenko: She says three.",
    ],
  },
  {
    author: "viktor-ruzicka",
    picture: "country-16",
    en: "**Football:** Logistics against Head office on {+5}, six o'clock, sports ground in Břeclav. Last year it was 11:2. We do not want to say for whom.",
    de: "**Fußball:** Logistik gegen Zentrale am {+5} um sechs, Sportplatz Břeclav. Im letzten Jahr ging es 11:2 aus. Für wen, wollen wir nicht sagen.",
    comments: ["peter-szabo: We have been training.", "grzegorz-mazur: So have the forklifts."],
  },
  {
    author: "simon-fuchs",
    picture: "plants-27-photo greenhouse-34-photo vegetables-14-photo",
    en: "**Seed swap** in the canteen on {+12}. I am bringing 14 kinds of beans, among them one that looks like a panda. Bring something that grows.",
    de: "**Samentausch** in der Kantine am {+12}. Ich bringe 14 Sorten Bohnen mit, darunter eine, die aussieht wie ein Panda. Bringen Sie etwas mit, das wächst.",
  },
  {
    author: "dora-varga",
    en: "I need 200 egg cartons for a shop window. Please do not ask. You will see.",
    de: "Ich brauche 200 Eierkartons für ein Schaufenster. Bitte nicht fragen. Sie werden sehen.",
    comments: ["rosa-lakatos: 160 are waiting for you.", "lukas-steiner: I am asking.", "dora-varga: No."],
  },
  {
    author: "sabine-gruber",
    en: "Thank you to the unknown person who left a box of apricots in our staff room in Vienna North. There are now eleven jars of jam, and one is for you.",
    de: "Danke an die unbekannte Person, die in Wien Nord eine Kiste Marillen in den Personalraum gestellt hat. Es gibt jetzt elf Gläser Marmelade, und eines gehört Ihnen.",
  },
  {
    author: "linh-tran",
    en: "Board games on the fourth floor, {+4} after six. Somebody please bring a game I can win.",
    de: "Spieleabend im vierten Stock, am {+4} nach sechs. Bitte bringt jemand ein Spiel mit, das ich gewinnen kann.",
    comments: ["david-klein: I bring a game about passwords.", "linh-tran: No, David."],
  },
  {
    author: "pawel-kaminski",
    picture: "town-15",
    en: "Selling a **rowing boat**, seats four, or two and a picnic. It has a name, but you may change it. It would hurt me a little.",
    de: "Verkaufe ein **Ruderboot** für vier Personen oder für zwei mit Picknick. Es hat einen Namen. Sie dürfen ihn ändern. Es täte mir ein bisschen weh.",
  },
  {
    author: "amina-yusuf",
    en: "I am looking for somebody who can explain the offside rule to me before my niece's first match on {+3}. She is the goalkeeper.",
    de: "Ich suche jemanden, der mir vor dem ersten Spiel meiner Nichte am {+3} Abseits erklärt. Sie steht im Tor.",
    comments: ["martin-hruska: Salt shaker, pepper mill, two napkins. Ten minutes. Call me."],
  },
  {
    author: "ulrike-sommer",
    de: "Unser Lastenrad ist wieder da! Es stand drei Tage lang vor der Eisdiele. **Niemand** will es dort abgestellt haben.",
    comments: ["amina-yusuf: Interessant."],
  },
  {
    author: "andrej-zupan",
    en: "Two tickets for the puppet theatre in Ljubljana, {+6}. I bought them for my son. He is 17 now. Time flies.",
    de: "Zwei Karten für das Puppentheater in Ljubljana am {+6}. Ich hatte sie für meinen Sohn gekauft. Er ist jetzt 17. Die Zeit vergeht.",
  },
  {
    author: "teodora-ilic",
    en: "The customer service bakes on Fridays. This week: something with plums. Next week: whatever is written here first.",
    de: "Der Kundendienst bäckt freitags. Diese Woche: etwas mit Zwetschken. Nächste Woche: was hier als Erstes steht.",
    comments: [
      "filip-urban: Poppy seed!",
      "karolina-vesela: Poppy seed!!",
      "teodora-ilic: Poppy seed it is.",
    ],
  },
  {
    author: "emil-kratochvil",
    en: "The lift is being serviced on {+1} between ten and twelve. The stairs are beautiful. Hardly anybody knows them.",
    de: "Der Aufzug wird am {+1} zwischen zehn und zwölf gewartet. Das Stiegenhaus ist wunderschön. Kaum jemand kennt es.",
  },
  {
    author: "stefan-wagner",
    picture: "delivery-17",
    en: "Who would like to come along for a day in the truck? Departure at four. I provide Mozart, you provide sandwiches.",
    de: "Wer möchte einen Tag im Lkw mitfahren? Abfahrt um vier. Ich sorge für Mozart, Sie für belegte Brote.",
    comments: ["adam-kubik: ME!", "nguyen-thi-lan: Me too, with a camera."],
  },
  {
    author: "martin-hruska",
    picture: "store-21",
    en: "Blood donation bus in front of the Bratislava store on {+8}, from nine to three. There are biscuits. There is also the good feeling.",
    de: "Der Blutspendebus steht am {+8} von neun bis drei vor dem Markt Bratislava. Es gibt Kekse. Und das gute Gefühl.",
  },
  {
    author: "monika-jankowska",
    picture: "living-33 living-34-photo living-35-square pattern-15-square aisle-14",
    en: "I am giving away 31 single chairs, all prototypes. Each of them is nearly perfect. Pick-up in the purchasing corridor, please before anyone falls over them.",
    de: "Ich verschenke 31 einzelne Stühle, alles Prototypen. Jeder ist beinahe vollkommen. Abzuholen im Gang des Einkaufs, bitte bevor jemand darüber stolpert.",
    comments: ["katerina-holubova: In the CORRIDOR?", "monika-jankowska: They are gone now. Almost."],
  },
  {
    author: "nora-bauer",
    en: "I made a chart of all lost gloves since October. They are mostly left ones. Does anybody have a theory?",
    de: "Ich habe ein Diagramm aller verlorenen Handschuhe gemacht. Es sind meistens linke. Hat jemand eine Theorie?",
    comments: [
      "emil-kratochvil: You take off the left one to use the phone.",
      "nora-bauer: Emil. That is it.",
    ],
  },
  {
    author: "hana-markova",
    en: "My grandson is collecting **old keys** for a school project. He needs 300. He has four.",
    de: "Mein Enkel sammelt für ein Schulprojekt **alte Schlüssel**. Er braucht 300. Er hat vier.",
    comments: ["emil-kratochvil: I have a drawer.", "ondrej-benes: I have TWO drawers."],
  },
  {
    author: "jiri-maly",
    en: "Theatre group: we are doing a crime comedy, and the data protection officer is the murderer. (Me. I asked for it.) Premiere on {+20}.",
    de: "Theatergruppe: Wir spielen eine Kriminalkomödie, und der Datenschutzbeauftragte ist der Mörder. (Ich. Ich habe darum gebeten.) Premiere am {+20}.",
  },
  {
    author: "ivana-krajcirova",
    en: "Thank you for the 1,140 euros for Marek from the night shift and his family after the fire in their house. The roof is back on. He cried, we cried, then we had cake.",
    de: "Danke für die 1.140 Euro für Marek aus der Nachtschicht und seine Familie nach dem Brand in ihrem Haus. Das Dach ist wieder drauf. Er hat geweint, wir haben geweint, dann gab es Kuchen.",
    comments: ["jana-zavikova: The foundation doubles it.", "anna-kowalczyk: This is who we are."],
  },
];

/**
 * Builds one text per notice and keeps the order of the array. It takes no date and uses no random
 * numbers, so the keys, ages and times that it passes to issue are the same on each call as long
 * as the array is. The array itself is only read. What varies between notices is limited to which
 * of picture, en and de are present, and callers can count on as many results as there are
 * notices.
 */
export function createNotices(): WrittenText[] {
  // The first part of age grows faster towards the end, so notices lie closer together at the top:
  // positions 0 to 4 give 0, 1, 3, 5 and 7, and position 29 gives 128. Each step is larger than
  // one before rounding, so no two notices share a number. The time only looks irregular: hours
  // stay between 8 and 18, minutes below 60, and position 3 gives 18:09, where padStart supplies
  // the zero. Spreading the result of && adds nothing when the value is missing, so the property
  // is absent rather than undefined.
  return notices.map(({ author, picture, en, de, comments = [] }, index) =>
    issue({
      key: `notice-${notices.length - index}`,
      channel: "board",
      author,
      age: [
        Math.round(index * 1.2 + (index * index) / 9),
        `${String(8 + ((index * 7) % 11)).padStart(2, "0")}:${String((index * 23) % 60).padStart(2, "0")}`,
      ],
      ...(picture && { picture }),
      ...(en && { en: { title: "", blocks: [en] } }),
      ...(de && { de: { title: "", blocks: [de] } }),
      comments: comments.map((comment) => remark(comment)),
    }),
  );
}
