/*
 * Checks the groups as one line of text, such as "A:Auer B:Bauer,berg", so that the order of the
 * letters and that of the people under each both count.
 */
import { expect, test } from "vitest";
import { usersByFirstLetterMap } from "./letterGroups";

const person = (lastName?: string, firstName?: string) => ({ lastName, firstName });

test.each([
  [
    "by last names, whatever their case",
    [person("berg"), person("Auer"), person("Bauer")],
    "A:Auer B:Bauer,berg",
  ],
  [
    "by the first name where there is no other",
    [person("Auer"), person("", "Zoe"), person()],
    "A:Auer Z: ?:",
  ],
  ["digits before letters", [person("Auer"), person(undefined, "Zoe"), person("3M")], "3:3M A:Auer Z:"],
])("people stand %s", (_order, users, expected) => {
  const groups = [...usersByFirstLetterMap(users)];
  // `join` writes a missing last name as nothing, which is why somebody without any name shows up
  // as "?:".
  const shown = groups.map(([letter, group]) => `${letter}:${group.map(({ lastName }) => lastName).join()}`);
  expect(shown.join(" ")).toBe(expected);
});
