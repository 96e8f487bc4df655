/** Announcements of the service desk: what rests, from when to when, and what works meanwhile. */
import type { WrittenText } from "../../writing/texts";
import { issue } from "./issue";

/**
 * One planned break. The name is also that of a browser type, but the imports make this file a
 * module, so the declaration here is local and hides the global one within the file. from and to
 * are plain strings that go into the sentence as they stand: nothing parses them or checks that
 * the end lies after the start. service holds the name in both languages, English at 0 and German
 * at 1, while en and de hold the sentence that follows the times.
 */
type Window = {
  service: [en: string, de: string];
  from: string;
  to: string;
  inDays: number;
  en: string;
  de: string;
};

/**
 * The position sets the date of the announcement and its number, so the order matters. The ten
 * entries get the keys maintenance-10 down to maintenance-1. Because the number counts from the
 * end, a new entry at the top takes 11 and the others keep their keys, though they move three
 * weeks further back; an entry added at the end would renumber all those before it.
 */
const windows: Window[] = [
  {
    service: ["Shift planner", "Schichtplaner"],
    from: "22:00",
    to: "23:30",
    inDays: 3,
    en: "You can read your plan meanwhile, but not swap. The new version finally remembers your favourite view.",
    de: "Ihren Plan können Sie währenddessen lesen, aber nicht tauschen. Die neue Version merkt sich endlich Ihre Lieblingsansicht.",
  },
  {
    service: ["Tills, stores in Austria", "Kassen, Märkte in Österreich"],
    from: "04:00",
    to: "05:00",
    inDays: 5,
    en: "Card payment is back before the first customer. If not, you will find the emergency number on the red card under the drawer.",
    de: "Kartenzahlung geht wieder, bevor die erste Kundin kommt. Wenn nicht: Die Notfallnummer steht auf der roten Karte unter der Lade.",
  },
  {
    service: ["Email", "E-Mail"],
    from: "20:00",
    to: "21:00",
    inDays: 2,
    en: "Nothing gets lost, it only arrives later. Enjoy the hour.",
    de: "Es geht nichts verloren, es kommt nur später an. Genießen Sie die Stunde.",
  },
  {
    service: ["Stock finder", "Bestandssuche"],
    from: "21:30",
    to: "22:15",
    inDays: 4,
    en: "Afterwards you can also search by colour. Bence has named them all.",
    de: "Danach können Sie auch nach Farben suchen. Bence hat ihnen allen Namen gegeben.",
  },
  {
    service: ["Wi-Fi in Břeclav", "WLAN in Břeclav"],
    from: "02:00",
    to: "04:00",
    inDays: 6,
    en: "Scanners keep what you scan and send it afterwards. Please do not switch them off.",
    de: "Die Scanner merken sich, was Sie scannen, und schicken es danach. Bitte nicht ausschalten.",
  },
  {
    service: ["Payslips", "Gehaltsabrechnungen"],
    from: "18:00",
    to: "19:00",
    inDays: 1,
    en: "No, this does not mean that there is less on them.",
    de: "Nein, das heißt nicht, dass weniger draufsteht.",
  },
  {
    service: ["Printers, head office", "Drucker, Zentrale"],
    from: "12:00",
    to: "13:00",
    inDays: 2,
    en: "All eleven get new drivers. Filip asks for good thoughts.",
    de: "Alle elf bekommen neue Treiber. Filip bittet um gute Gedanken.",
  },
  {
    service: ["Kitchen planner", "Küchenplaner"],
    from: "19:00",
    to: "22:00",
    inDays: 8,
    en: "Please save open plans before seven. The new version knows sloping ceilings.",
    de: "Bitte speichern Sie offene Pläne vor sieben. Die neue Version kennt Dachschrägen.",
  },
  {
    service: ["Zavik Academy", "Zavik-Akademie"],
    from: "06:00",
    to: "07:30",
    inDays: 3,
    en: "Courses you have begun stay exactly where you were. So does your coffee.",
    de: "Begonnene Kurse bleiben genau dort, wo Sie waren. Ihr Kaffee auch.",
  },
  {
    service: ["Telephone system", "Telefonanlage"],
    from: "23:00",
    to: "23:20",
    inDays: 4,
    en: "The waiting music is being replaced. We can hardly believe it ourselves.",
    de: "Die Wartemusik wird ausgetauscht. Wir können es selbst kaum glauben.",
  },
];

/**
 * One announcement per window, three weeks apart: the positions 0, 1 and 2 give week 1, 4 and 7,
 * and the last one, position 9, gives week 28. The likes run through 2, 3, 4, 5 and start again;
 * String is needed because settings takes only strings. The braces in the title are literal text
 * around the inserted number, so inDays 3 yields "{+3}", which issue passes on unchanged. The
 * German sentence puts "Uhr" after the times, so from and to must not contain it.
 */
export function createMaintenanceNotes(): WrittenText[] {
  return windows.map(({ service, from, to, inDays, en, de }, index) =>
    issue({
      key: `maintenance-${windows.length - index}`,
      channel: "safety",
      author: "filip-urban",
      age: [`week ${index * 3 + 1} day 2`, "15:30"],
      kicker: ["Service desk", "IT-Hilfe"],
      settings: { likes: String(2 + (index % 4)) },
      en: {
        title: `${service[0]}: short break on {+${inDays}}`,
        blocks: [`From ${from} until ${to}. ${en}`],
      },
      de: {
        title: `${service[1]}: kurze Pause am {+${inDays}}`,
        blocks: [`Von ${from} bis ${to} Uhr. ${de}`],
      },
    }),
  );
}
