/** The groups that people belong to by their work, and those they may join. */
import type { Id } from "../../../src/core/api/records";
import type { StoredGroup, StoredUser } from "../../state";
import { idOf } from "../ids";

export const groupID = (key: string): Id => idOf("group", key);

interface GroupPlan {
  key: string;
  name: string;
  description: string;
  members: (user: StoredUser, index: number) => boolean;
  open?: boolean;
}

const hobby = (share: number, offset: number) => (_: StoredUser, index: number) => index % share === offset;

const plans: GroupPlan[] = [
  {
    key: "stores",
    name: "Stores",
    description: "Everyone on the shop floor",
    members: (user) => user.department === "Stores",
  },
  {
    key: "head-office",
    name: "Head office",
    description: "Brno, floors one to four",
    members: (user) => user.location === "Brno, head office",
  },
  {
    key: "logistics",
    name: "Logistics",
    description: "Břeclav logistics centre and the road",
    members: (user) => user.department === "Logistics",
  },
  {
    key: "team-leads",
    name: "Team leads",
    description: "Everyone who plans and leads a team",
    members: (user) => /manager|lead|head|chief/i.test(user.position ?? ""),
  },
  {
    key: "first-aiders",
    name: "First aiders",
    description: "Trained and easy to find: green badge",
    members: hobby(6, 0),
  },
  {
    key: "choir",
    name: "Zavik choir",
    description: "Tuesdays at half past five. No audition, only courage.",
    members: hobby(7, 2),
    open: true,
  },
  {
    key: "runners",
    name: "Running group",
    description: "Three speeds: fast, friendly and with dog",
    members: hobby(5, 1),
    open: true,
  },
  {
    key: "seed-swap",
    name: "Seed swap",
    description: "Old varieties, new friends",
    members: hobby(4, 0),
    open: true,
  },
  {
    key: "repair-cafe",
    name: "Repair café",
    description: "Every first Friday in the workshop of Prague East",
    members: hobby(8, 3),
    open: true,
  },
  {
    key: "parents",
    name: "Parents at Zavik",
    description: "Questions, hand-me-downs, short nights",
    members: hobby(6, 4),
    open: true,
  },
];

export function createGroups(): StoredGroup[] {
  return plans.map(({ key, name, description, open }) => ({
    id: groupID(key),
    lastName: name,
    name,
    config: { localization: { en_US: { title: name, description }, de_DE: { title: name, description } } },
    open: open ?? false,
  }));
}

export function groupsOf(user: StoredUser, index: number): Id[] {
  return plans.filter((plan) => plan.members(user, index)).map((plan) => groupID(plan.key));
}
