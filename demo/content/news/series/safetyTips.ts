/** One small habit a week that keeps hands, backs and passwords whole. */
import type { WrittenText } from "../../writing/texts";
import { issue } from "./issue";

/**
 * Both languages are required, each as a pair with the title first and the text second; swapping
 * the two would still compile. The field about decides the author and the kind of picture. The
 * code below compares it with "body" only and treats the rest as "data", so a third kind added to
 * the union would quietly get the author and the picture of the data tips until both conditions
 * are extended.
 */
type Tip = { about: "body" | "data"; en: [title: string, text: string]; de: [title: string, text: string] };

/**
 * The order fixes the week, the key and the picture of each tip. There are 22, so the one about
 * shoelaces is week 1 and tip-22, and the one about the first-aid box is week 22 and tip-1. A new
 * tip at the top becomes tip-23 and leaves the other keys as they are, but it moves the other tips
 * on by one week, so some gain a picture, some lose theirs and the rest get a different name. The
 * two kinds need not alternate: nothing here relies on their sequence.
 */
const tips: Tip[] = [
  {
    about: "body",
    en: [
      "Shoes have laces for a reason",
      "A third of all falls begin below the ankle. Tie a double knot in the morning, and look at your soles once a month. If you can no longer feel a pattern, order new ones; they are free.",
    ],
    de: [
      "Schuhbänder haben einen Grund",
      "Ein Drittel aller Stürze beginnt unter dem Knöchel. Morgens ein Doppelknoten, einmal im Monat ein Blick auf die Sohle. Spüren Sie kein Profil mehr, bestellen Sie neue, sie kosten nichts.",
    ],
  },
  {
    about: "data",
    en: [
      "Lock your screen, even for a coffee",
      "Windows key and L, or simply close the lid. Whoever forgets it brings cake. This rule was not made by us, but by the third floor.",
    ],
    de: [
      "Bildschirm sperren, auch für einen Kaffee",
      "Windows-Taste und L, oder einfach zuklappen. Wer es vergisst, bringt Kuchen. Diese Regel stammt nicht von uns, sondern vom dritten Stock.",
    ],
  },
  {
    about: "body",
    en: [
      "Cut away from yourself",
      "The new knives close by themselves when you let go. The old ones do not. Swap yours at the tool counter; nobody asks how many years you have had it.",
    ],
    de: [
      "Vom Körper weg schneiden",
      "Die neuen Messer schließen sich, wenn man sie loslässt. Die alten nicht. Tauschen Sie Ihres an der Werkzeugtheke um. Niemand fragt, wie viele Jahre Sie es schon haben.",
    ],
  },
  {
    about: "data",
    en: [
      "The stranger with the ladder",
      'Nobody stops a man with a ladder. Do it anyway, friendly: "Who are you looking for?" Real technicians are pleased. The others have to be going.',
    ],
    de: [
      "Der Fremde mit der Leiter",
      "Einen Mann mit Leiter hält niemand auf. Tun Sie es trotzdem, freundlich: „Wen suchen Sie?“ Echte Techniker freuen sich. Die anderen müssen plötzlich weiter.",
    ],
  },
  {
    about: "body",
    en: [
      "Push, do not pull",
      "A pallet truck that you push can be let go. One that you pull runs into your heels. There is now also a song about it, in four parts.",
    ],
    de: [
      "Schieben, nicht ziehen",
      "Einen Hubwagen, den man schiebt, kann man loslassen. Einer, den man zieht, fährt einem in die Fersen. Dazu gibt es jetzt auch ein Lied, vierstimmig.",
    ],
  },
  {
    about: "body",
    en: [
      "Your eyes want to look into the distance",
      "Every twenty minutes, for twenty seconds, at something twenty steps away. The lime tree in the yard is available for this.",
    ],
    de: [
      "Ihre Augen möchten in die Ferne schauen",
      "Alle zwanzig Minuten zwanzig Sekunden lang auf etwas, das zwanzig Schritte entfernt ist. Die Linde im Hof steht dafür zur Verfügung.",
    ],
  },
  {
    about: "data",
    en: [
      "Found a USB stick? It has found you",
      "Never plug it in to see whose it is. Bring it to the service desk. There is a special computer there that is allowed to get ill.",
    ],
    de: [
      "USB-Stick gefunden? Er hat Sie gefunden",
      "Nie einstecken, um zu sehen, wem er gehört. Bringen Sie ihn zur IT-Hilfe. Dort steht ein eigener Computer, der krank werden darf.",
    ],
  },
  {
    about: "body",
    en: [
      "Drink before you are thirsty",
      'One glass per hour, two under glass roofs. The bottles with the leaf on them are for everybody. Please write your name on yours; there are nine "Peter"s in Břeclav.',
    ],
    de: [
      "Trinken, bevor Sie Durst haben",
      "Ein Glas pro Stunde, unter Glasdächern zwei. Die Flaschen mit dem Blatt sind für alle da. Bitte schreiben Sie Ihren Namen drauf, in Břeclav gibt es neun „Peter“.",
    ],
  },
  {
    about: "body",
    en: [
      "Cones are cheaper than knees",
      "If something is wet, broken or being moved: two cones, one in front, one behind. They stand at the end of every third aisle and are bored.",
    ],
    de: [
      "Kegel sind billiger als Knie",
      "Ist etwas nass, kaputt oder in Bewegung: zwei Kegel, einer davor, einer dahinter. Sie stehen am Ende jedes dritten Ganges und langweilen sich.",
    ],
  },
  {
    about: "data",
    en: [
      "Customers' names do not belong on slips of paper",
      "Orders, phone numbers, addresses: into the system, then into the shredder. The bin behind the information desk is read by more people than you think.",
    ],
    de: [
      "Kundennamen gehören nicht auf Zettel",
      "Bestellungen, Telefonnummern, Adressen: ins System und dann in den Aktenvernichter. Den Papierkorb hinter der Information lesen mehr Leute, als Sie glauben.",
    ],
  },
  {
    about: "body",
    en: [
      "Two people, one sofa",
      "From 25 kilos, you are two. From 50 kilos, you are a trolley. Heroes end up at the physiotherapist, who has also told us so.",
    ],
    de: [
      "Zwei Leute, ein Sofa",
      "Ab 25 Kilo sind Sie zu zweit. Ab 50 Kilo sind Sie ein Rollwagen. Helden landen bei der Physiotherapeutin. Das hat sie uns selbst erzählt.",
    ],
  },
  {
    about: "data",
    en: [
      "The boss never needs vouchers",
      'If "Jana" writes that she urgently needs gift cards: it is not Jana. Jana pays for her presents herself and prefers seeds.',
    ],
    de: [
      "Die Chefin braucht nie Gutscheine",
      "Schreibt „Jana“, sie brauche dringend Geschenkkarten, ist es nicht Jana. Jana zahlt ihre Geschenke selbst und schenkt am liebsten Samen.",
    ],
  },
  {
    about: "body",
    en: [
      "Gloves have sizes",
      "A glove that is too large catches on things. A glove that is too small stays in the drawer. We have sizes 6 to 12. Try them on like shoes.",
    ],
    de: [
      "Handschuhe haben Größen",
      "Ein zu großer Handschuh bleibt hängen. Ein zu kleiner bleibt in der Lade. Es gibt die Größen 6 bis 12. Probieren Sie wie bei Schuhen.",
    ],
  },
  {
    about: "body",
    en: [
      "The emergency exit is not a shelf",
      "Not for a minute, not for the Christmas trees, not for the nice display from last week. We check on Fridays. We really do.",
    ],
    de: [
      "Der Notausgang ist kein Regal",
      "Nicht für eine Minute, nicht für die Aktionsware, nicht für die schöne Deko von letzter Woche. Freitags schauen wir nach. Wirklich.",
    ],
  },
  {
    about: "data",
    en: [
      "Updates at night, please",
      "Your phone asks whether it may restart. Say yes in the evening. It closes doors that others have already found.",
    ],
    de: [
      "Updates bitte in der Nacht",
      "Ihr Telefon fragt, ob es neu starten darf. Sagen Sie am Abend Ja. Es schließt Türen, die andere schon gefunden haben.",
    ],
  },
  {
    about: "body",
    en: [
      "Loud is not only what hurts",
      "If you have to raise your voice to be understood at arm's length, you need ear protection. The yellow ones are comfortable. The orange ones are for concerts by the choir.",
    ],
    de: [
      "Laut ist nicht erst, was wehtut",
      "Müssen Sie auf Armlänge die Stimme heben, brauchen Sie Gehörschutz. Die gelben sind bequem. Die orangen sind für Konzerte des Chors.",
    ],
  },
  {
    about: "body",
    en: [
      "A near miss is a present",
      "Nothing happened, but almost? Write it down, three sentences are enough. 212 of you did it last year. We removed 190 reasons.",
    ],
    de: [
      "Ein Beinahe-Unfall ist ein Geschenk",
      "Es ist nichts passiert, aber fast? Schreiben Sie es auf, drei Sätze genügen. 212 von Ihnen haben das im letzten Jahr getan. 190 Ursachen haben wir beseitigt.",
    ],
  },
  {
    about: "data",
    en: [
      "Who is listening on the train?",
      "Figures, names, plans: half the carriage hears them. Talk about the weather, or about Rosa's dumplings. These are no secret.",
    ],
    de: [
      "Wer hört im Zug mit?",
      "Zahlen, Namen, Pläne: Der halbe Waggon hört zu. Reden Sie über das Wetter oder über Rosas Knödel. Die sind kein Geheimnis.",
    ],
  },
  {
    about: "body",
    en: [
      "Your back likes to be asked",
      "Stand up, arms overhead, breathe out, once an hour. It looks silly. If everybody does it, it looks like a company with good backs.",
    ],
    de: [
      "Ihr Rücken wird gern gefragt",
      "Aufstehen, Arme über den Kopf, ausatmen, einmal pro Stunde. Es sieht albern aus. Wenn alle es tun, sieht es aus wie eine Firma mit gesunden Rücken.",
    ],
  },
  {
    about: "body",
    en: [
      "Batteries do not belong in the bin",
      "They burn, quietly at first. The green tubes are at every exit. We also take the ones from home, from your uncle and from the singing birthday card.",
    ],
    de: [
      "Akkus gehören nicht in den Müll",
      "Sie brennen, anfangs ganz leise. Die grünen Röhren stehen an jedem Ausgang. Wir nehmen auch die von zu Hause, vom Onkel und aus der singenden Geburtstagskarte.",
    ],
  },
  {
    about: "data",
    en: [
      "A photo tells more than you think",
      "Before you post a picture from the store: is there a customer in it, a name badge, a screen? Crop, ask, or take the cat.",
    ],
    de: [
      "Ein Foto erzählt mehr, als Sie denken",
      "Bevor Sie ein Bild aus dem Markt teilen: Ist eine Kundin drauf, ein Namensschild, ein Bildschirm? Zuschneiden, fragen oder die Katze nehmen.",
    ],
  },
  {
    about: "body",
    en: [
      "Do you know where the first-aid box is?",
      "Do not look now. Point. If your finger hesitated, take a walk there today. It has plasters with dinosaurs.",
    ],
    de: [
      "Wissen Sie, wo der Verbandskasten ist?",
      "Nicht schauen. Zeigen. Hat Ihr Finger gezögert, gehen Sie heute einmal hin. Es gibt Pflaster mit Dinosauriern.",
    ],
  },
];

/** Where hands and backs are at work. */
const places = ["safety", "workshop", "warehouse", "aisle"];

/**
 * Makes one text per tip, in the order of the array and without looking at the date. Author and
 * subject belong together: the kind of tip picks the author, whereas the plants change theirs by
 * counting weeks. Title and text go into the result as they stand, with one block per language. No
 * comments are passed at all, not even an empty list as in the other two series that are built in
 * this way, so issue has to accept an object without that property.
 */
export function createSafetyTips(): WrittenText[] {
  // Every third tip goes without a picture, starting with week 3: the condition is then false, and
  // spreading false adds no property. Data tips use the same kind of picture each time, body tips
  // go through the places by week. So week 1 gets safety-51, week 2 locked-52, week 3 nothing,
  // week 5 safety-55 and week 8 aisle-58. The place is picked by the week and not by counting body
  // tips, so data tips use up a turn and the places do not come up equally often. The number at
  // the end rises with the week, which keeps the names distinct when a place repeats.
  return tips.map(({ about, en, de }, week) =>
    issue({
      key: `tip-${tips.length - week}`,
      channel: "safety",
      author: about === "body" ? "katerina-holubova" : "david-klein",
      age: [`week ${week + 1} day 5`, "07:30"],
      ...(week % 3 !== 2 && {
        picture: `${about === "body" ? places[week % places.length] : "locked"}-${week + 51}`,
      }),
      kicker: ["Tip of the week", "Tipp der Woche"],
      en: { title: en[0], blocks: [en[1]] },
      de: { title: de[0], blocks: [de[1]] },
    }),
  );
}
