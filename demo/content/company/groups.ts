/** The groups that people belong to by their work, and those they may join. */
import type { Id } from "../../../src/core/api/records";
import type { StoredGroup, StoredUser } from "../../state";
import { idOf } from "../ids";

/**
 * Keeps one list of group plans and derives two things from it: the stored groups and the
 * membership of a given person. Both build the id from the plan's key through this function, so
 * the ids in a user's list match the ids of the groups. Changing a key changes the id on both
 * sides, but breaks any reference stored elsewhere. Membership isn't saved with the group; it's
 * computed for each user from a rule in the plan.
 */
export const groupID = (key: string): Id => idOf("group", key);

interface GroupPlan {
  key: string;
  en: [name: string, description: string];
  de: [name: string, description: string];
  /**
   * The index is the user's position in the list the caller walks through. Rules for work groups
   * look at the user and ignore it; the hobby rules do the opposite.
   */
  members: (user: StoredUser, index: number) => boolean;
  open?: boolean;
}

/**
 * Spreads members evenly without random numbers, so each run gives the same result. With share 7
 * and offset 2, the people at 2, 9 and 16 belong. The offset must stay below the share, or nobody
 * matches.
 */
const hobby = (share: number, offset: number) => (_: StoredUser, index: number) => index % share === offset;

const plans: GroupPlan[] = [
  {
    key: "stores",
    en: ["Stores", "Everyone on the shop floor"],
    de: ["Märkte", "Alle, die im Markt arbeiten"],
    members: (user) => user.department === "Stores",
  },
  {
    key: "head-office",
    en: ["Head office", "Brno, floors one to four"],
    de: ["Zentrale", "Brünn, vom ersten bis zum vierten Stock"],
    members: (user) => user.location === "Brno, head office",
  },
  {
    key: "logistics",
    en: ["Logistics", "Břeclav logistics centre and the road"],
    de: ["Logistik", "Logistikzentrum Břeclav und alle, die unterwegs sind"],
    members: (user) => user.department === "Logistics",
  },
  {
    key: "team-leads",
    en: ["Team leads", "Everyone who plans and leads a team"],
    de: ["Teamleitungen", "Alle, die ein Team planen und leiten"],
    // Matches part of a word in any case, so "Team Leader" counts through "lead". A user without a
    // position is tested as an empty string and stays out.
    members: (user) => /manager|lead|head|chief/i.test(user.position ?? ""),
  },
  {
    key: "first-aiders",
    en: ["First aiders", "Trained and easy to find: green badge"],
    de: ["Ersthelferinnen und Ersthelfer", "Ausgebildet und leicht zu finden: grüne Plakette"],
    members: hobby(6, 0),
  },
  {
    key: "choir",
    en: ["Zavik choir", "Tuesdays at half past five. No audition, only courage."],
    de: ["Zavik-Chor", "Dienstags um halb sechs. Kein Vorsingen, nur Mut."],
    members: hobby(7, 2),
    open: true,
  },
  {
    key: "runners",
    en: ["Running group", "Three speeds: fast, friendly and with dog"],
    de: ["Laufgruppe", "Drei Tempi: schnell, gemütlich und mit Hund"],
    members: hobby(5, 1),
    open: true,
  },
  {
    key: "seed-swap",
    en: ["Seed swap", "Old varieties, new friends"],
    de: ["Samentausch", "Alte Sorten, neue Freunde"],
    members: hobby(4, 0),
    open: true,
  },
  {
    key: "repair-cafe",
    en: ["Repair café", "Every first Friday in the workshop of Prague East"],
    de: ["Repair-Café", "Jeden ersten Freitag in der Werkstatt von Prag Ost"],
    members: hobby(8, 3),
    open: true,
  },
  {
    key: "parents",
    en: ["Parents at Zavik", "Questions, hand-me-downs, short nights"],
    de: ["Eltern bei Zavik", "Fragen, Kleidertausch, kurze Nächte"],
    members: hobby(6, 4),
    open: true,
  },
];

export function createGroups(): StoredGroup[] {
  const texts = ([title, description]: GroupPlan["en"]) => ({ title, description });
  return plans.map(({ key, en, de, open }) => ({
    id: groupID(key),
    lastName: en[0],
    name: en[0],
    config: { localization: { en_US: texts(en), de_DE: texts(de) } },
    open: open ?? false,
  }));
}

/**
 * The caller must pass the same index for the same person each time, since reordering users
 * changes their hobby groups. Index 12, for example, lands in first-aiders (12 % 6 = 0) and
 * seed-swap (12 % 4 = 0), but in no other hobby group. The ids come back in the order of the
 * plans.
 */
export function groupsOf(user: StoredUser, index: number): Id[] {
  return plans.filter((plan) => plan.members(user, index)).map((plan) => groupID(plan.key));
}
