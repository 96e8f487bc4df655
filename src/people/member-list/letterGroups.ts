/** Lists of people stand in the order of their last names, under the first letter of each. */
import type { UserRecord } from "../../core/api/records";
import { firstLetter } from "../../ui-kit/people/userNames";

type Named = Pick<UserRecord, "firstName" | "lastName">;

const { compare } = new Intl.Collator();
const sortName = ({ lastName }: Named) => String(lastName ?? "").toUpperCase();

export function sortAlphabetically<User extends Named>(users: readonly User[] = []): User[] {
  return users.toSorted((a, b) => compare(sortName(a), sortName(b)));
}

/** Without a last name the first name counts. Digits come before all letters. */
export function usersByFirstLetterMap<User extends Named>(users?: readonly User[]): Map<string, User[]> {
  const groups = new Map<string, User[]>();
  for (const user of sortAlphabetically(users)) {
    const letter = (firstLetter(user.lastName) || firstLetter(user.firstName) || "?").toUpperCase();
    const group = groups.get(letter);
    if (group) group.push(user);
    else groups.set(letter, [user]);
  }
  const digits = [...groups].filter(([letter]) => /\d/.test(letter)).sort(([a], [b]) => compare(a, b));
  return new Map([...digits, ...groups]);
}
