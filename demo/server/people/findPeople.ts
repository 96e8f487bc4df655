/** Finding people: by the words typed, by profile fields, in an order. */
import type { StoredUser } from "../../state";
import { invalid } from "../platform/Refusal";
import { normalize } from "../texts/normalize";
import type { Call } from "../transport/Call";
import { isActive } from "./isActive";
import { type Filter, parseFilter } from "./parseFilter";
import { systemFields } from "./userRecord";

/** Those whose names, position, department or place begin with every word typed. */
export function matchesPerson(user: StoredUser, query: string): boolean {
  const words = normalize(query).split(/\s+/).filter(Boolean);
  const texts = [...systemFields.map((slug) => user[slug]), user.emails?.primary, user.userName];
  const starts = normalize(texts.filter(Boolean).join(" ")).split(/[\s,]+/);
  return words.every((word) => starts.some((start) => start.startsWith(word)));
}

/** A filter on people: `quillmere.status` and the profile fields. */
export function personFilter(text: string | undefined): (user: StoredUser) => boolean {
  const filter: Filter = parseFilter(text ?? "");
  return (user) =>
    filter((field) => {
      if (field === "quillmere.status") return user.status;
      if (!field.startsWith("profile.")) throw invalid("filter");
      return profileValue(user, field.slice("profile.".length));
    });
}

export function profileValue(user: StoredUser, slug: string): string | undefined {
  const value = systemFields.some((field) => field === slug) ? user[slug as "position"] : user.profile[slug];
  return typeof value === "string" ? value : undefined;
}

const orders: Record<string, (a: StoredUser, b: StoredUser) => number> = {
  updated_DESC: (a, b) => (b.updated ?? b.created ?? "").localeCompare(a.updated ?? a.created ?? ""),
  created_DESC: (a, b) => (b.created ?? "").localeCompare(a.created ?? ""),
  lastName_ASC_firstName_ASC: (a, b) =>
    (a.lastName ?? "").localeCompare(b.lastName ?? "") ||
    (a.firstName ?? "").localeCompare(b.firstName ?? ""),
};

/** The people that a list call asks for, by its `query`, `filter`, `pending`, `enabled`, `groupID` and `sort`. */
export function listPeople(c: Call, people: StoredUser[]): StoredUser[] {
  const { query = "", filter, groupID, pending, sort = "lastName_ASC_firstName_ASC" } = c.req.query();
  const order = orders[sort];
  if (!order) throw invalid("sort");
  const matches = personFilter(filter);
  const withPending = pending === "true" || filter?.includes("quillmere.status");
  return people
    .filter(isActive)
    .filter((user) => withPending || user.status === "activated")
    .filter((user) => !groupID || user.groupIDs?.includes(groupID))
    .filter((user) => matchesPerson(user, query) && matches(user))
    .sort(order);
}
