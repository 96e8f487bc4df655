/** Three questions for somebody you meet in the lift, at the till or on the road. */
import { colleagues } from "../../company/colleagues";
import type { WrittenText } from "../../writing/texts";
import { issue } from "./issue";

/**
 * One question with its answer, in one language. The labels only document the positions; nothing
 * at run time tells the two strings apart, so a swapped pair compiles and would print the answer
 * in bold as if it were the question. In createInterviews a pair becomes two neighbouring
 * paragraphs: ["Why?", "Because then they are beautiful."] turns into the blocks "**Why?**" and
 * "Because then they are beautiful."
 */
type Exchange = [question: string, answer: string];

/**
 * One interview with both languages side by side. Each language is a complete sequence of its own,
 * so the translations are not paired line by line: nothing checks that the third German question
 * belongs to the third English one. Whoever adds, removes or moves a question has to do it in both
 * sequences. Both languages are required here, although issue would also accept a text in just
 * one.
 */
interface Interview {
  /**
   * Has to equal the key of a colleague exactly, since the lookup in createInterviews compares
   * with ===. The type is a plain string, so a misspelt key compiles and fails only when
   * createInterviews runs. The same string also ends up in the key of the text and in the name of
   * the picture, so a second interview with the same person would get the same key as the first.
   */
  person: string;
  /** The sentence that becomes the title. */
  en: [quote: string, ...Exchange[]];
  /**
   * Built like the English sequence: the quote comes first, then the pairs. The rest element
   * allows any number of pairs, even none, so the compiler does not hold anyone to three. The data
   * does: each interview here has three pairs per language, and the kicker "Three questions" and
   * the introduction rely on that, because both are fixed wording and do not count.
   */
  de: [quote: string, ...Exchange[]];
}

/**
 * The order is part of the data, because the position decides both the week and the author. The
 * first entry is dated one week back, the second two weeks back, and the last of the 22 entries 22
 * weeks back. A new entry at the top therefore moves the others back by a week and can change
 * their authors, while one at the end leaves the rest as they are. German quotation marks inside
 * the strings are „ and “, which do not end a string in straight double quotes; English answers
 * with straight quotes stand in single quotes instead.
 */
const interviews: Interview[] = [
  {
    person: "yusuf-demir",
    en: [
      "People buy lamps when something in their life changes",
      [
        "How do you notice?",
        "They do not ask about watts. They ask whether it would look nice next to an empty chair.",
      ],
      ["Which lamp do you have at home?", "Eleven. My wife has hidden the switch of two of them."],
      ["What should every store have?", "A dark corner, so that you can see what light does."],
    ],
    de: [
      "Die Leute kaufen Lampen, wenn sich in ihrem Leben etwas ändert",
      [
        "Woran merken Sie das?",
        "Sie fragen nicht nach Watt. Sie fragen, ob sie neben einem leeren Sessel gut aussieht.",
      ],
      ["Welche Lampe haben Sie zu Hause?", "Elf. Bei zweien hat meine Frau den Schalter versteckt."],
      ["Was braucht jeder Markt?", "Eine dunkle Ecke, damit man sieht, was Licht kann."],
    ],
  },
  {
    person: "ivana-krajcirova",
    en: [
      "I know the truck by the way it brakes",
      [
        "What does an early shift begin with?",
        "With silence. Then with the first gate, and it still needs oil.",
      ],
      ["What was the strangest delivery?", "A pallet of garden gnomes, all of them looking in my direction."],
      [
        "And what do you do when it gets too much?",
        "I walk once around the hall. 900 metres. Most problems are shorter.",
      ],
    ],
    de: [
      "Ich erkenne den Lkw daran, wie er bremst",
      [
        "Womit beginnt eine Frühschicht?",
        "Mit Stille. Dann mit dem ersten Tor, und das gehört immer noch geölt.",
      ],
      [
        "Was war die seltsamste Lieferung?",
        "Eine Palette Gartenzwerge, und alle schauten in meine Richtung.",
      ],
      [
        "Und wenn es zu viel wird?",
        "Dann gehe ich einmal um die Halle. 900 Meter. Die meisten Probleme sind kürzer.",
      ],
    ],
  },
  {
    person: "florian-egger",
    en: [
      "A good kitchen begins with an argument",
      ["Why?", "Because otherwise it begins after the installation."],
      ["What is the most common mistake?", "The bin. Everybody plans the oven, nobody plans the bin."],
      ["What do you cook when you are alone?", "Toast. Please do not write that."],
    ],
    de: [
      "Eine gute Küche beginnt mit einem Streit",
      ["Warum?", "Weil er sonst nach dem Einbau kommt."],
      ["Was ist der häufigste Fehler?", "Der Mistkübel. Alle planen den Ofen, niemand plant den Mistkübel."],
      ["Was kochen Sie, wenn Sie allein sind?", "Toast. Bitte schreiben Sie das nicht."],
    ],
  },
  {
    person: "eszter-molnar",
    en: [
      "I am paid for jumping on beds",
      ["Is that true?", "On Thursdays. On the other days I read contracts."],
      ["What fails most often?", "Hinges, and people who say that nobody will ever sit on it."],
      [
        "Which product are you proud of?",
        "A step stool. It looks like nothing and has held 210 kilos for three years.",
      ],
    ],
    de: [
      "Ich werde dafür bezahlt, auf Betten zu springen",
      ["Stimmt das?", "Donnerstags. An den anderen Tagen lese ich Verträge."],
      [
        "Was fällt am häufigsten durch?",
        "Scharniere und Leute, die sagen, darauf werde sich nie jemand setzen.",
      ],
      [
        "Auf welches Produkt sind Sie stolz?",
        "Auf einen Tritthocker. Er sieht nach nichts aus und hält seit drei Jahren 210 Kilo.",
      ],
    ],
  },
  {
    person: "stefan-wagner",
    en: [
      "The best office has twelve wheels",
      ["What do you see that we do not?", "Every season two weeks before you, because I drive south."],
      ["What do you listen to?", "Depends on the load. Hydrangeas: Mozart. Furniture: the football."],
      ["What do you wish for?", "That somebody would wave back. Children do. Adults have forgotten how."],
    ],
    de: [
      "Das beste Büro hat zwölf Räder",
      [
        "Was sehen Sie, was wir nicht sehen?",
        "Jede Jahreszeit zwei Wochen früher, weil ich nach Süden fahre.",
      ],
      ["Was hören Sie?", "Kommt auf die Ladung an. Hortensien: Mozart. Möbel: Fußball."],
      ["Was wünschen Sie sich?", "Dass jemand zurückwinkt. Kinder tun es. Erwachsene haben es verlernt."],
    ],
  },
  {
    person: "linh-tran",
    en: [
      "My grandmother tests every version",
      ["And what does she say?", '"Bigger." She is right nine times out of ten.'],
      [
        "What do you fix first?",
        "Whatever annoys the night shift. Nobody should be annoyed at four in the morning.",
      ],
      [
        "What is your favourite comment in the app?",
        '"Where is the duck?" I will never understand it, and I never want to.',
      ],
    ],
    de: [
      "Meine Großmutter testet jede Version",
      ["Und was sagt sie?", "„Größer.“ In neun von zehn Fällen hat sie recht."],
      [
        "Was reparieren Sie zuerst?",
        "Was die Nachtschicht ärgert. Niemand sollte sich um vier Uhr früh ärgern.",
      ],
      [
        "Ihr Lieblingskommentar in der App?",
        "„Wo ist die Ente?“ Ich werde ihn nie verstehen, und ich will es auch nicht.",
      ],
    ],
  },
  {
    person: "hana-markova",
    en: [
      "I can hear from the footsteps whether somebody has found what they wanted",
      ["How does it sound?", "Faster. Those who have not found it walk around the till in a circle."],
      ["What has changed since 2001?", "The money. The people are exactly the same, only with phones."],
      ["What do you tell new colleagues?", "Look up first, then say hello, then scan. In this order."],
    ],
    de: [
      "Ich höre an den Schritten, ob jemand gefunden hat, was er wollte",
      ["Wie klingt das?", "Schneller. Wer nichts gefunden hat, geht im Kreis um die Kasse."],
      ["Was hat sich seit 2001 geändert?", "Das Geld. Die Leute sind genau gleich, nur mit Telefon."],
      [
        "Was sagen Sie neuen Kollegen?",
        "Zuerst aufschauen, dann grüßen, dann scannen. In dieser Reihenfolge.",
      ],
    ],
  },
  {
    person: "simon-fuchs",
    en: [
      "A tulip has more passports than I have",
      [
        "Where do our plants come from?",
        "Two thirds from less than 300 kilometres away. I know the nurseries by the dogs.",
      ],
      ["What would you never buy?", "Blue orchids. That is ink, and an insult."],
      ["What grows at your place?", "Weeds. I call it research."],
    ],
    de: [
      "Eine Tulpe hat mehr Pässe als ich",
      [
        "Woher kommen unsere Pflanzen?",
        "Zwei Drittel aus weniger als 300 Kilometern. Ich erkenne die Gärtnereien an den Hunden.",
      ],
      ["Was würden Sie nie einkaufen?", "Blaue Orchideen. Das ist Tinte und eine Beleidigung."],
      ["Was wächst bei Ihnen zu Hause?", "Unkraut. Ich nenne es Forschung."],
    ],
  },
  {
    person: "zsofia-kiss",
    en: [
      "On Mondays I do nothing but walk",
      [
        "Nothing else?",
        "Two hours, without a phone, through every aisle. It is the most useful thing I do all week.",
      ],
      ["What do you see there?", "Who is tired. And which light bulb will go next."],
      ["What did you learn last?", "That a grandmother in a shop window replaces a marketing department."],
    ],
    de: [
      "Montags gehe ich nur spazieren",
      [
        "Sonst nichts?",
        "Zwei Stunden, ohne Telefon, durch jeden Gang. Es ist das Nützlichste, was ich die ganze Woche tue.",
      ],
      ["Was sehen Sie dabei?", "Wer müde ist. Und welche Glühbirne als nächste geht."],
      [
        "Was haben Sie zuletzt gelernt?",
        "Dass eine Großmutter im Schaufenster eine Marketingabteilung ersetzt.",
      ],
    ],
  },
  {
    person: "gabor-farkas",
    en: [
      "I know what you all earn, and I still like you",
      ["How do you cope with that?", "I forget it in the lift. That is a condition of employment."],
      ["What is the most common question?", '"Why is it less this time?" Because last time it was more.'],
      ["What makes you happy?", "The 28th of the month, 10:04. Then everything has gone out."],
    ],
    de: [
      "Ich weiß, was Sie alle verdienen, und ich mag Sie trotzdem",
      ["Wie halten Sie das aus?", "Ich vergesse es im Aufzug. Das ist eine Anstellungsbedingung."],
      ["Die häufigste Frage?", "„Warum ist es diesmal weniger?“ Weil es letztes Mal mehr war."],
      ["Was macht Sie glücklich?", "Der 28. des Monats, 10:04 Uhr. Dann ist alles draußen."],
    ],
  },
  {
    person: "nguyen-thi-lan",
    en: [
      "I wait until everybody has stopped smiling",
      ["Why?", "Because then they are beautiful."],
      ["What do you always carry with you?", "A folding stool, gaffer tape, peanuts."],
      [
        "Which picture would you like to take?",
        "Jana at the till, from behind, with the queue laughing. I missed it by two seconds.",
      ],
    ],
    de: [
      "Ich warte, bis alle aufgehört haben zu lächeln",
      ["Warum?", "Weil sie dann schön sind."],
      ["Was haben Sie immer dabei?", "Einen Klapphocker, Klebeband, Erdnüsse."],
      [
        "Welches Bild möchten Sie noch machen?",
        "Jana an der Kasse, von hinten, und die Schlange lacht. Ich kam zwei Sekunden zu spät.",
      ],
    ],
  },
  {
    person: "emil-kratochvil",
    en: [
      "If it hums, it lives",
      ["How many keys do you have?", "214. Three of them open nothing. I keep them out of respect."],
      ["What breaks most often?", "Doors. People pull although it says push. In every language."],
      ["And when do you go home?", "When the building is asleep."],
    ],
    de: [
      "Wenn es summt, lebt es",
      ["Wie viele Schlüssel haben Sie?", "214. Drei davon sperren nichts. Ich behalte sie aus Respekt."],
      [
        "Was geht am häufigsten kaputt?",
        "Türen. Die Leute ziehen, obwohl „Drücken“ draufsteht. In jeder Sprache.",
      ],
      ["Und wann gehen Sie nach Hause?", "Wenn das Haus schläft."],
    ],
  },
  {
    person: "olena-shevchenko",
    en: [
      "Flowers do not ask where you are from",
      ["How was the beginning?", "I knew twenty words of Czech, eighteen of them were flowers."],
      ["Who helped you?", "Ondřej. He put a note on every shelf, with drawings. I have kept them all."],
      ["What do you wish for?", "Peace. And longer ribbons."],
    ],
    de: [
      "Blumen fragen nicht, woher man kommt",
      ["Wie war der Anfang?", "Ich konnte zwanzig Wörter Tschechisch, achtzehn davon waren Blumen."],
      [
        "Wer hat Ihnen geholfen?",
        "Ondřej. Er klebte an jedes Regal einen Zettel, mit Zeichnung. Ich habe sie alle aufgehoben.",
      ],
      ["Was wünschen Sie sich?", "Frieden. Und längere Bänder."],
    ],
  },
  {
    person: "david-klein",
    en: [
      "My best day is one on which nobody calls",
      ["What is your own password like?", "Long, boring and not in this interview."],
      ["What are you afraid of?", "Of Fridays, ten to five."],
      [
        "What would you like to say to everybody?",
        "If you have clicked: call. I will never be angry. I bring chocolate.",
      ],
    ],
    de: [
      "Mein bester Tag ist einer, an dem niemand anruft",
      ["Wie ist Ihr eigenes Passwort?", "Lang, langweilig und nicht in diesem Interview."],
      ["Wovor fürchten Sie sich?", "Vor Freitag, zehn vor fünf."],
      [
        "Was möchten Sie allen sagen?",
        "Wenn Sie geklickt haben: anrufen. Ich bin nie böse. Ich bringe Schokolade mit.",
      ],
    ],
  },
  {
    person: "daniel-pichler",
    en: [
      "Plants are honest team members",
      ["In what way?", "They say at once if something is wrong. Humans need a cup of coffee first."],
      ["What did the opening teach you?", "That you can sleep on a sofa between two orders of soil."],
      ["What is next?", "A lemon tree that outlives me."],
    ],
    de: [
      "Pflanzen sind ehrliche Teammitglieder",
      ["Inwiefern?", "Sie sagen sofort, wenn etwas nicht passt. Menschen brauchen zuerst einen Kaffee."],
      [
        "Was haben Sie bei der Eröffnung gelernt?",
        "Dass man zwischen zwei Erdlieferungen auf einem Sofa schlafen kann.",
      ],
      ["Was kommt als Nächstes?", "Ein Zitronenbaum, der mich überlebt."],
    ],
  },
  {
    person: "mira-kranjc",
    en: [
      "Most flats have one chair too many",
      [
        "What do you do when you visit customers?",
        "I sit down on the floor. From there you see how somebody lives.",
      ],
      ["What is the first thing you change?", "The lamp. Always the lamp."],
      ["And at your own place?", "One chair too many."],
    ],
    de: [
      "Die meisten Wohnungen haben einen Sessel zu viel",
      [
        "Was tun Sie, wenn Sie Kunden besuchen?",
        "Ich setze mich auf den Boden. Von dort sieht man, wie jemand lebt.",
      ],
      ["Was ändern Sie zuerst?", "Die Lampe. Immer die Lampe."],
      ["Und bei Ihnen zu Hause?", "Ein Sessel zu viel."],
    ],
  },
  {
    person: "grzegorz-mazur",
    en: [
      "I am the slowest forklift driver in Břeclav, and the one with the fewest dents",
      ["How many dents?", "None. Since 2012."],
      ["Why do you sing at work?", "So that people hear me before they see me."],
      ["What annoys you?", 'The word "quickly".'],
    ],
    de: [
      "Ich bin der langsamste Staplerfahrer in Břeclav und der mit den wenigsten Dellen",
      ["Wie viele Dellen?", "Keine. Seit 2012."],
      ["Warum singen Sie bei der Arbeit?", "Damit man mich hört, bevor man mich sieht."],
      ["Was ärgert Sie?", "Das Wort „schnell“."],
    ],
  },
  {
    person: "teodora-ilic",
    en: [
      "Angry people are usually just tired",
      ["What do you say first?", '"Tell me." And then nothing for one minute. It feels like an hour.'],
      ["What was the nicest call?", "A man who only wanted to know whether the blue sofa had found a home."],
      ["What do you do after a bad one?", "I water the plants. They are very well watered."],
    ],
    de: [
      "Zornige Menschen sind meistens nur müde",
      [
        "Was sagen Sie als Erstes?",
        "„Erzählen Sie.“ Und dann eine Minute lang nichts. Es fühlt sich an wie eine Stunde.",
      ],
      ["Der schönste Anruf?", "Ein Mann, der nur wissen wollte, ob das blaue Sofa ein Zuhause gefunden hat."],
      ["Was machen Sie nach einem schlimmen?", "Blumen gießen. Sie sind sehr gut gegossen."],
    ],
  },
  {
    person: "adam-kubik",
    en: [
      "I failed biology, and now I know 212 Latin names",
      ["How did that happen?", "In school it was a book. Here it bites."],
      ["What is the hardest part of the apprenticeship?", "Getting up. Then it is easy."],
      [
        "Where do you see yourself in ten years?",
        "In a greenhouse, with an apprentice who knows more than I do.",
      ],
    ],
    de: [
      "In Biologie bin ich durchgefallen, und jetzt kann ich 212 lateinische Namen",
      ["Wie kam das?", "In der Schule war es ein Buch. Hier beißt es."],
      ["Was ist das Schwerste an der Lehre?", "Aufstehen. Danach geht es leicht."],
      [
        "Wo sehen Sie sich in zehn Jahren?",
        "In einem Gewächshaus, mit einem Lehrling, der mehr weiß als ich.",
      ],
    ],
  },
  {
    person: "anna-kowalczyk",
    en: [
      "I have read the collective agreement aloud to my children, and they fell asleep at once",
      ["What does a works council do all day?", "Listen. Then write. Then wait. Then win, sometimes."],
      ["When did you last lose?", "On Tuesday. On Wednesday I asked again."],
      ["What can everybody do?", "Come to us before you are angry. And afterwards, too."],
    ],
    de: [
      "Ich habe meinen Kindern den Kollektivvertrag vorgelesen, und sie sind sofort eingeschlafen",
      [
        "Was macht ein Betriebsrat den ganzen Tag?",
        "Zuhören. Dann schreiben. Dann warten. Dann gewinnen, manchmal.",
      ],
      ["Wann haben Sie zuletzt verloren?", "Am Dienstag. Am Mittwoch habe ich wieder gefragt."],
      ["Was kann jeder tun?", "Zu uns kommen, bevor man zornig ist. Und danach auch."],
    ],
  },
  {
    person: "richard-balaz",
    en: [
      "A good price is one that both sides can look at the next day",
      ["How do you negotiate?", "After lunch, never before."],
      [
        "Which supplier has been with us the longest?",
        "The candle maker from Liberec, since 1993. We still shake hands on it. Then come the lawyers.",
      ],
      ["What do you collect?", "Excuses for too much packaging. I have 300."],
    ],
    de: [
      "Ein guter Preis ist einer, den beide am nächsten Tag noch anschauen können",
      ["Wie verhandeln Sie?", "Nach dem Mittagessen, nie davor."],
      [
        "Wer beliefert uns am längsten?",
        "Der Kerzenmacher aus Liberec, seit 1993. Wir geben einander immer noch die Hand. Dann kommen die Anwälte.",
      ],
      ["Was sammeln Sie?", "Ausreden für zu viel Verpackung. Ich habe 300."],
    ],
  },
  {
    person: "martin-hruska",
    en: [
      'I was the youngest store manager, and everybody called me "boy"',
      ["And today?", 'Today they say "boss", and it sounds exactly the same.'],
      [
        "What do you do differently from others?",
        "I take the worst shift myself. Then I know what to change.",
      ],
      ["Your tip for Bratislava?", "The castle at six in the morning. Bring rolls."],
    ],
    de: [
      "Ich war der jüngste Marktleiter, und alle nannten mich „Bub“",
      ["Und heute?", "Heute sagen sie „Chef“, und es klingt genau gleich."],
      [
        "Was machen Sie anders?",
        "Die schlimmste Schicht übernehme ich selbst. Dann weiß ich, was zu ändern ist.",
      ],
      ["Ihr Tipp für Bratislava?", "Die Burg um sechs Uhr früh. Semmeln mitbringen."],
    ],
  },
];

/**
 * Turns the list into written texts, one per interview and in the same order, so the smallest week
 * number comes first. Nothing is sorted or cached: each call builds new objects from the constant
 * list and the colleagues. It either returns all interviews or throws, because an error for one
 * person ends the whole map and no partial list comes back.
 */
export function createInterviews(): WrittenText[] {
  // The second parameter is the position in the array, counted from 0, and not yet the week that
  // appears in the date. It is used in two ways below: as it is for the choice of the author, and
  // plus 1 for the age, so that the first interview lies one week back and not in week 0.
  return interviews.map(({ person, en, de }, week) => {
    // Name, position, location, look and the year of joining are not repeated in the interviews
    // but taken from the colleague, so a change there shows up in the introduction without
    // touching this list. The search stops at the first match. It runs through the colleagues once
    // per interview, which costs little for a list of 22.
    const colleague = colleagues.find(({ key }) => key === person);
    // find gives undefined when no key matches. Stopping here names the misspelt key in the
    // message; without this line the destructuring below would fail with a TypeError that does not
    // say which interview is meant. The check also narrows the type, so that the compiler accepts
    // the access to the fields from here on.
    if (!colleague) throw new Error(`Nobody is called "${person}"`);
    // The look is needed for the picture, the names for both introductions, and position and
    // location for the English one. The year stays on the colleague and is read from there in both
    // sentences.
    const { firstName, lastName, position, location, look } = colleague;
    // Splits one language into title and paragraphs. The quote is used as the title and does not
    // come back in the blocks. flatMap removes one level of nesting, so the pairs become a flat
    // list of strings, which is what issue expects; a plain map would leave arrays inside it. With
    // three pairs the result has 1 + 3 × 2 = 7 blocks: the introduction, then question and answer
    // in turn. The parameter borrows the type of the English sequence, and the German one fits
    // because both have the same shape.
    const text = ([quote, ...exchanges]: Interview["en"], introduction: string) => ({
      title: quote,
      blocks: [introduction, ...exchanges.flatMap(([question, answer]) => [`**${question}**`, answer])],
    });
    // The remainder is 0 at the positions 0, 4, 8 and so on, and 0 counts as false, so those
    // interviews get the second author and the three after each of them the first. issue joins the
    // age with a space: position 0 gives "week 1 day 4 11:00", a Thursday by the counting
    // described in Issue, and position 21 gives week 22. The kicker is split into one head entry
    // per language. No comments are passed, so the text gets an empty list. The introductions
    // differ on purpose of the data they use: English adds position and location, German has just
    // the name and the year.
    return issue({
      key: `interview-${person}`,
      channel: "people",
      author: week % 4 ? "tomas-dvorak" : "eva-horvathova",
      age: [`week ${week + 1} day 4`, "11:00"],
      picture: `meet-${look}-${person}`,
      kicker: ["Three questions", "Drei Fragen"],
      en: text(
        en,
        `Three questions for ${firstName} ${lastName}, ${position.toLowerCase()}, ${location}, with us since ${colleague.since}.`,
      ),
      de: text(de, `Drei Fragen an ${firstName} ${lastName}, seit ${colleague.since} bei uns.`),
    });
  });
}
