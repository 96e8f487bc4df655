/** What the three accounts have written to colleagues, and they to them. */
import type { StoredMessage } from "../../state";
import { accounts, userID } from "../company/colleagues";
import { idOf } from "../ids";

/**
 * Turns a short script of chat lines into stored messages with sender, recipient, time and read
 * state. Ages count in minutes before `now`, and `day` here is 1440 minutes, unlike the `day` in
 * milliseconds that other content uses.
 */
type Line = [minutesAgo: number, from: string, to: string, text: string];

const { employee, editor, admin } = accounts;
const day = 24 * 60;

const lines: Line[] = [
  [2 * day + 50, employee, editor, "Hi! May I put a photo of our new herb wall into the news?"],
  [2 * day + 41, editor, employee, "Please do! Landscape format, and ask whoever is in it."],
  [2 * day + 38, employee, editor, "Only basil is in it. It agreed."],
  [day + 95, "eva-horvathova", employee, "Could you take my early shift on Friday? I'd do your Saturday."],
  [day + 80, employee, "eva-horvathova", "Saturday for Friday? Gladly."],
  [35, "eva-horvathova", employee, "You are a star. It is in the shift planner now."],
  [200, admin, editor, "The new page for team leads is online. Would you read it once more?"],
];

export function createChats(now: Date): StoredMessage[] {
  // The id comes from the position in the list, so a line inserted in the middle shifts the ids of
  // all that follow; append instead. Messages older than a day are read: 1520 minutes is, 200
  // isn't.
  return lines.map(([minutesAgo, from, to, text], index) => ({
    id: idOf("message", String(index)),
    from: userID(from),
    to: userID(to),
    text,
    created: new Date(now.getTime() - minutesAgo * 60_000).toISOString(),
    read: minutesAgo > day,
  }));
}
