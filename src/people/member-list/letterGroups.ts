/** Lists of people stand in the order of their last names, under the first letter of each. */
import type { UserRecord } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { firstLetter } from "../../ui-kit/people/userNames";

type Named = Pick<UserRecord, "firstName" | "lastName">;

const nameless = "?";
const { compare } = new Intl.Collator();

/** Without a last name the first name counts. */
const sortName = ({ lastName, firstName }: Named) =>
  (lastName?.trim() || firstName?.trim() || "").toLocaleUpperCase(i18n.getClientTag());

export function sortAlphabetically<User extends Named>(users: readonly User[] = []): User[] {
  return users.toSorted((a, b) => compare(sortName(a), sortName(b)));
}

/** Digits come before all letters, and who has no name at the end. */
export function usersByFirstLetterMap<User extends Named>(users?: readonly User[]): Map<string, User[]> {
  const groups = new Map<string, User[]>();
  for (const user of sortAlphabetically(users)) {
    const letter = firstLetter(sortName(user)) || nameless;
    const group = groups.get(letter);
    if (group) group.push(user);
    else groups.set(letter, [user]);
  }
  const isLast = (letter: string) => Number(letter === nameless);
  return new Map([...groups].sort(([a], [b]) => isLast(a) - isLast(b) || compare(a, b)));
}
