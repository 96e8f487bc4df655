/** The launchpad: the other tools that people open from here. */
import type { StoredApp } from "../../state";
import { idOf } from "../ids";
import type { MediaLibrary } from "../writing/mediaLibrary";

/**
 * Both languages use this order. The two strings have the same type, so the compiler does not
 * notice when they are swapped.
 */
type Texts = [label: string, description: string];

const apps: [key: string, usageCount: number, english: Texts, german: Texts][] = [
  [
    "shifts",
    412,
    ["Shift planner", "Your week, wishes and swaps"],
    ["Schichtplaner", "Ihre Woche, Wünsche und Tausch"],
  ],
  [
    "payslip",
    188,
    ["Payslip", "Download, ask, correct"],
    ["Gehaltszettel", "Herunterladen, nachfragen, berichtigen"],
  ],
  [
    "academy",
    96,
    ["Zavik Academy", "Courses for the sofa and the shop floor"],
    ["Zavik-Akademie", "Kurse für das Sofa und den Markt"],
  ],
  [
    "stock",
    377,
    ["Stock finder", "What lies where, in every store"],
    ["Bestandssuche", "Was wo liegt, in jedem Markt"],
  ],
  [
    "workwear",
    31,
    ["Workwear", "Aprons, shoes, gloves"],
    ["Arbeitskleidung", "Schürzen, Schuhe, Handschuhe"],
  ],
  ["travel", 44, ["Travel", "Trains, hotels, expenses"], ["Dienstreisen", "Züge, Hotels, Spesen"]],
  [
    "ideas",
    73,
    ["Idea box", "Small things that make work easier"],
    ["Ideenbox", "Kleinigkeiten, die die Arbeit leichter machen"],
  ],
  [
    "service-desk",
    120,
    ["Service desk", "When something beeps, blinks or does not"],
    ["IT-Hilfe", "Wenn etwas piept, blinkt oder eben nicht"],
  ],
  [
    "lunch",
    265,
    ["Lunch pre-order", "Before ten, ready at noon"],
    ["Essen vorbestellen", "Bis zehn Uhr, fertig um zwölf"],
  ],
  [
    "meters",
    18,
    ["Energy meters", "What your store uses today"],
    ["Energiezähler", "Was Ihr Markt heute verbraucht"],
  ],
  [
    "bikes",
    27,
    ["Job bikes", "Choose, ride, pay monthly"],
    ["Jobräder", "Aussuchen, fahren, monatlich zahlen"],
  ],
  [
    "photos",
    59,
    ["Photo library", "Pictures for posters and posts"],
    ["Bildarchiv", "Bilder für Plakate und Beiträge"],
  ],
];

/**
 * Keeps the order of the table and does not sort by usage. English texts become the app's own
 * label and description, while the German ones sit in the same shape under "german".
 */
export function createApps(media: MediaLibrary): StoredApp[] {
  // Turns a pair into named fields, so that one result can be spread into the app and the other
  // nested: ["Travel", "Trains, hotels, expenses"] becomes a label "Travel" with its description.
  const textsOf = ([label, description]: Texts) => ({ label, description });
  return apps.map(([key, usageCount, english, german]) => ({
    id: idOf("app", key),
    ...textsOf(english),
    german: textsOf(german),
    url: `https://${key}.zavik.example`,
    image: media.appIcon(key),
    enforceNewWindow: true,
    usageCount,
  }));
}
