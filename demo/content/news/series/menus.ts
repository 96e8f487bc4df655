/** The menu of the staff restaurant, every Monday, with a word from the chef. */
import { seededChoice } from "../../../media/seededChoice";
import type { WrittenText } from "../../writing/texts";
import { issue, remark } from "./issue";

/**
 * A pair of the same words in both languages. The positions matter beyond this type: the list
 * function in createMenus uses 0 and 1 as the language and reads them straight from the pair. The
 * weekdays have the same shape and share the type.
 */
type Dish = [en: string, de: string];

/**
 * The dishes offered before the "or" of each day. Five are drawn per week, so the list must not
 * shrink below five, or a day would be left without a dish.
 */
const hearty: Dish[] = [
  ["Goulash with bread dumplings", "Gulasch mit Semmelknödeln"],
  ["Roast chicken with lemon potatoes", "Brathuhn mit Zitronenkartoffeln"],
  ["Svíčková with cranberries", "Svíčková mit Preiselbeeren"],
  ["Pike-perch on leek", "Zander auf Lauch"],
  ["Boiled beef with apple horseradish", "Tafelspitz mit Apfelkren"],
  ["Stuffed peppers in tomato sauce", "Gefüllte Paprika in Tomatensauce"],
  ["Schnitzel with potato salad", "Schnitzel mit Erdäpfelsalat"],
  ["Bigos, cooked for three days", "Bigos, drei Tage gekocht"],
  ["Turkey with red cabbage", "Pute mit Rotkraut"],
  ["Meatballs like at grandma's", "Fleischlaberl wie bei der Oma"],
  ["Trout with parsley potatoes", "Forelle mit Petersilerdäpfeln"],
  ["Chicken paprikash with nokedli", "Paprikahendl mit Nockerln"],
  ["Pasta with bolognese sauce", "Pasta mit Sauce Bolognese"],
  ["Braised lamb with beans", "Geschmortes Lamm mit Bohnen"],
];

/**
 * The counterpart after the "or", drawn separately from hearty. The two lists need not have the
 * same length, because a day joins the two draws by position and not the two lists.
 */
const green: Dish[] = [
  ["Spinach strudel with yoghurt", "Spinatstrudel mit Joghurt"],
  ["Lentils with roasted carrots", "Linsen mit gerösteten Karotten"],
  ["Mushroom ragout with polenta", "Pilzragout mit Polenta"],
  ["Cheese noodles with onions", "Käsespätzle mit Zwiebeln"],
  ["Chickpea curry with rice", "Kichererbsencurry mit Reis"],
  ["Pierogi with potato and dill", "Pierogi mit Kartoffeln und Dill"],
  ["Baked cauliflower with almonds", "Gebackener Karfiol mit Mandeln"],
  ["Pumpkin risotto", "Kürbisrisotto"],
  ["Potato pancakes with apple sauce", "Reibekuchen mit Apfelmus"],
  ["Shakshuka with flatbread", "Schakschuka mit Fladenbrot"],
  ["Beetroot burger", "Rote-Rüben-Burger"],
  ["Courgette fritters", "Zucchinipuffer"],
  ["Tomato and bread salad", "Tomaten-Brot-Salat"],
  ["Plum dumplings with buttered crumbs", "Zwetschkenknödel mit Butterbröseln"],
];

/**
 * This list decides how many menus there are: 26 remarks make 26 weeks, the first being the
 * latest. The optional third string is a reader's comment in the form "author: text", which remark
 * cuts at the first colon followed by a space; later ones stay in the text. It has no translation.
 */
const remarks: [en: string, de: string, comment?: string][] = [
  [
    "The roof in Kraków has sent courgettes. You have been warned.",
    "Das Dach in Krakau hat Zucchini geschickt. Sie sind gewarnt.",
    "pawel-kaminski: You are welcome!",
  ],
  [
    "On Wednesday there is cake, because it is Wednesday.",
    "Am Mittwoch gibt es Kuchen, weil Mittwoch ist.",
    "emil-kratochvil: Best reason so far.",
  ],
  ["New in the soup: nothing. It was perfect.", "Neu in der Suppe: nichts. Sie war vollkommen."],
  [
    "Whoever finds the bay leaf may keep it.",
    "Wer das Lorbeerblatt findet, darf es behalten.",
    "nora-bauer: I have eleven now.",
  ],
  [
    "Please bring the small spoons back. All of them. I have counted.",
    "Bitte bringen Sie die kleinen Löffel zurück. Alle. Ich habe gezählt.",
    "david-klein: This is not a phishing message. I checked.",
  ],
  [
    "The dumplings are from Jitka, who turned 60 on Sunday. Eat them with respect.",
    "Die Knödel sind von Jitka, die am Sonntag 60 wurde. Essen Sie sie mit Respekt.",
  ],
  [
    "Pre-order until ten and I will have a better day. So will you.",
    "Wenn Sie bis zehn vorbestellen, habe ich einen besseren Tag. Sie auch.",
  ],
  [
    "The vegetarian dish won again last week. I say nothing. I only count.",
    "Letzte Woche hat wieder das vegetarische Gericht gewonnen. Ich sage nichts. Ich zähle nur.",
    "jonas-lindner: I have been saying it for years.",
  ],
  [
    "On Friday the choir sings at the salad bar. I was told it would be short.",
    "Am Freitag singt der Chor an der Salatbar. Man sagte mir, es werde kurz.",
  ],
  [
    "Somebody asked for less salt. Somebody asked for more. There is now salt on the tables.",
    "Jemand wollte weniger Salz. Jemand wollte mehr. Jetzt steht Salz auf den Tischen.",
  ],
  [
    "The coffee machine is new. It speaks Italian. Press the big button.",
    "Die Kaffeemaschine ist neu. Sie spricht Italienisch. Drücken Sie den großen Knopf.",
    "filip-urban: It has a network connection. Why does it have a network connection?",
  ],
  [
    "My apprentice cooks on Thursday. I sit at table four and smile.",
    "Am Donnerstag kocht mein Lehrling. Ich sitze an Tisch vier und lächle.",
  ],
  [
    "Yes, there will be a second helping. No, not of the cake.",
    "Ja, es gibt Nachschlag. Nein, nicht vom Kuchen.",
  ],
  [
    "We have a guest from Ljubljana this week. She brings her own pan.",
    "Diese Woche haben wir einen Gast aus Ljubljana. Sie bringt ihre eigene Pfanne mit.",
  ],
  [
    "The herbs are from the terrace, so they had a nice view.",
    "Die Kräuter sind von der Terrasse. Sie hatten also eine schöne Aussicht.",
  ],
  [
    "Svíčková day. Put on a dark shirt.",
    "Svíčková-Tag. Ziehen Sie ein dunkles Hemd an.",
    "peter-szabo: Too late.",
  ],
  [
    "Mr Szabó has asked what the trout costs. It costs what it costs.",
    "Herr Szabó hat gefragt, was die Forelle kostet. Sie kostet, was sie kostet.",
  ],
  [
    "Those who come at half past one get the sunny table.",
    "Wer um halb zwei kommt, bekommt den Tisch in der Sonne.",
  ],
  [
    "This week without plastic. The yoghurt is in glasses, and the glasses want to come back.",
    "Diese Woche ohne Plastik. Der Joghurt ist in Gläsern, und die Gläser möchten zurückkommen.",
  ],
  [
    "A customer sent me her recipe for plum dumplings. I have to admit: hers is better.",
    "Eine Kundin hat mir ihr Rezept für Zwetschkenknödel geschickt. Ich muss zugeben: Ihres ist besser.",
    "hana-markova: Rosa admits something! Where can I frame this?",
  ],
  [
    "The lentil stew is back. It has changed. Give it a chance.",
    "Der Linseneintopf ist zurück. Er hat sich verändert. Geben Sie ihm eine Chance.",
  ],
  [
    "Tuesday is soup day: three pots, one ladle, no arguments.",
    "Dienstag ist Suppentag: drei Töpfe, ein Schöpfer, keine Diskussion.",
  ],
  [
    "Carrots from Mr Dolezal, who calls every one of them by name.",
    "Karotten von Herrn Doležal, der jede beim Namen nennt.",
  ],
  [
    "The fryer is being repaired. Discover potatoes in all their other forms.",
    "Die Fritteuse wird repariert. Entdecken Sie Kartoffeln in allen anderen Formen.",
  ],
  [
    "On Thursday we eat outside if it is dry. If not, we open the windows and imagine it.",
    "Am Donnerstag essen wir draußen, wenn es trocken ist. Wenn nicht, öffnen wir die Fenster und stellen es uns vor.",
  ],
  [
    "Thank you for the drawing on the back of the bill. It hangs over the stove.",
    "Danke für die Zeichnung auf der Rückseite der Rechnung. Sie hängt über dem Herd.",
  ],
];

/**
 * The position links a weekday to the draws: Monday takes the dishes at 0, Friday those at 4. A
 * sixth day would also need a higher number in both draws in createMenus.
 */
const days: Dish[] = [
  ["Monday", "Montag"],
  ["Tuesday", "Dienstag"],
  ["Wednesday", "Mittwoch"],
  ["Thursday", "Donnerstag"],
  ["Friday", "Freitag"],
];

/**
 * Builds one menu per remark and leaves the remarks in their order. Dishes, date, key and picture
 * all follow from the position of the remark, so moving a remark gives it another week.
 */
export function createMenus(): WrittenText[] {
  return remarks.map(([en, de, comment], week) => {
    // The seed is made from the position, "menu 0" for the latest week, and so differs from week
    // to week. It does not follow the key: after a new remark at the top, an older one keeps its
    // key but gets the next seed.
    const choice = seededChoice(`menu ${week}`);
    // Drawn once per week and before the lists are written, so the English and the German menu
    // offer the same dishes. The 5 stands for the five entries in days.
    const [meat, vegetables] = [choice.some(hearty, 5), choice.some(green, 5)];
    // Writes the week in one language as a single string with one Markdown list item per day, for
    // example "- **Monday:** Pumpkin risotto" with the hearty dish and "or" in front of the
    // risotto. The joined lines form one block, so the list is not torn into five paragraphs. The
    // ?. satisfies the compiler where an index might find nothing; a missing dish would not be
    // left out but printed as the word "undefined".
    const list = (language: 0 | 1, or: string) =>
      days
        .map(
          (day, index) =>
            `- **${day[language]}:** ${meat[index]?.[language]} ${or} ${vegetables[index]?.[language]}`,
        )
        .join("\n");
    // The latest menu is dated "week 0 day 1 07:01", and each further one a week earlier. The key
    // counts down from 26 to 1, so a new remark at the top gets 27 and the older keys stay. The
    // picture counts the other way, from lunch-31 up to lunch-56, and so shifts with the position.
    // A remark without a comment gives an empty list, because remark needs a string to split.
    return issue({
      key: `menu-${remarks.length - week}`,
      channel: "canteen",
      author: "rosa-lakatos",
      age: [`week ${week} day 1`, "07:01"],
      picture: `lunch-${week + 31}`,
      en: { title: "", blocks: [en, list(0, "or")] },
      de: { title: "", blocks: [de, list(1, "oder")] },
      comments: comment ? [remark(comment)] : [],
    });
  });
}
