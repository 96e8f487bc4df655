/** Messages that newcomers get one by one during their first weeks. */
import type { StoredJourney } from "../../state";
import { idOf } from "../ids";
import { day } from "../news/times";

/**
 * Holds the messages of a newcomer's first weeks in both languages and dates them backwards from
 * the start of the demo. Each step says how many days ago it arrived, so the journey always looks
 * under way: one message is four weeks old and the latest came yesterday. The key is only the seed
 * of the id; the texts can change without the message becoming another one.
 */
interface Step {
  key: string;
  daysAgo: number;
  en: [title: string, content: string];
  de: [title: string, content: string];
}

/**
 * Listed from oldest to newest, and `createJourneys` keeps this order without sorting, so a new
 * step belongs where its age puts it. The contents are HTML and go out unchanged, which means tags
 * must be closed and special characters written as entities.
 */
const steps: Step[] = [
  {
    key: "first-day",
    daysAgo: 28,
    en: [
      "Your first day",
      "<p>Welcome to Zavik! Your buddy waits for you at the staff entrance at a quarter to nine. You do not need to bring anything but comfortable socks: the shoes are from us.</p><p>There is lunch at half past eleven. Sit wherever there is a free chair. That is how friendships begin here.</p>",
    ],
    de: [
      "Ihr erster Tag",
      "<p>Willkommen bei Zavik! Ihre Patin oder Ihr Pate wartet um Viertel vor neun am Personaleingang. Mitbringen müssen Sie nur bequeme Socken: Die Schuhe sind von uns.</p><p>Um halb zwölf gibt es Mittagessen. Setzen Sie sich hin, wo ein Platz frei ist. So beginnen hier Freundschaften.</p>",
    ],
  },
  {
    key: "first-week",
    daysAgo: 21,
    en: [
      "One week already",
      "<p>You have survived the compost tour! Three small things for this week:</p><ul><li>Learn the names of two colleagues from another department.</li><li>Find the first-aid box without looking at the plan.</li><li>Ask one question you consider silly. It is not.</li></ul>",
    ],
    de: [
      "Schon eine Woche",
      "<p>Sie haben den Kompostrundgang überstanden! Drei Kleinigkeiten für diese Woche:</p><ul><li>Lernen Sie die Namen von zwei Menschen aus einer anderen Abteilung.</li><li>Finden Sie den Verbandskasten, ohne auf den Plan zu schauen.</li><li>Stellen Sie eine Frage, die Sie für dumm halten. Sie ist es nicht.</li></ul>",
    ],
  },
  {
    key: "first-month",
    daysAgo: 1,
    en: [
      "Half an hour, just for you",
      "<p>This week your team lead invites you to a talk. No notes, no marks. Three questions: what is going well, what is missing, what surprised you?</p><p>Most people say: the amount of cake.</p>",
    ],
    de: [
      "Eine halbe Stunde, nur für Sie",
      "<p>Diese Woche lädt Ihre Teamleitung Sie zu einem Gespräch ein. Kein Protokoll, keine Noten. Drei Fragen: Was läuft gut, was fehlt, was hat Sie überrascht?</p><p>Die meisten sagen: die Menge an Kuchen.</p>",
    ],
  },
];

export function createJourneys(now: Date): StoredJourney[] {
  // English appears twice: as the title and content of the message itself, and again beside German
  // under `localization`. Both come from the same tuple and can't drift apart. The age is
  // multiplied by `day` in milliseconds and taken from `now`, so 21 gives a time exactly three
  // weeks earlier, at the same time of day in UTC.
  return steps.map(({ key, daysAgo, en, de }) => ({
    id: idOf("journey", key),
    title: en[0],
    content: en[1],
    localization: { en_US: { title: en[0], content: en[1] }, de_DE: { title: de[0], content: de[1] } },
    receivedAt: new Date(now.getTime() - daysAgo * day).toISOString(),
  }));
}
