/*
 * Checks both ways a directory filter travels: out of an address into lists of values, and from
 * those lists into the condition for the server. The line below a name is checked as well.
 * `readFilter` and `getUserInfo` share the `fields` list, in which position and desk are primary
 * and skills is not.
 */
import { expect, test } from "vitest";
import type { ProfileField, UserRecord } from "../../core/api/records";
import { buildProfileFieldFilter, readFilter, toggleValue } from "./directoryFilter";
import { getUserInfo } from "./getUserInfo";

test("values of one field are alternatives, different fields must all match", () => {
  // The empty location yields no group, so no "()" stands between the two others. Quotes and
  // backslashes in a value each get a backslash before them.
  const filter = { department: ["Sales", "HR"], location: [], site: ['The "Tower" \\ North'] };
  expect(buildProfileFieldFilter(filter).filter).toBe(
    String.raw`(profile.department eq "Sales" or profile.department eq "HR") and (profile.site eq "The \"Tower\" \\ North")`,
  );
  expect(buildProfileFieldFilter({ department: [] }).filter).toBe("");
});

test("a value is chosen and taken back", () => {
  // A blank is a value like others and is not trimmed.
  const chosen = toggleValue(toggleValue({}, "department", "HR"), "department", " ");
  expect(chosen).toEqual({ department: ["HR", " "] });
  // Taking back the last value drops the key too, hence {} and not { department: [] }.
  expect(toggleValue(toggleValue(chosen, "department", " "), "department", "HR")).toEqual({});
});

const fields = [
  { slug: "position", type: "string", primary: true },
  { slug: "desk", type: "string", primary: true },
  { slug: "skills", type: "string" },
] satisfies ProfileField[];

// Slugs go into the condition as they are, so a key has to equal a known one. The text under
// skills is no list and falls away; the nested array has only the key "0".
test.each([
  [{ position: ["Florist", 1, null], 'x eq "" or profile.y': ["z"], skills: "x" }, { position: ["Florist"] }],
  ["position", {}],
  [undefined, {}],
  [[["position"]], {}],
])("of what an address asks for, %o, only known fields and texts count", (asked, expected) => {
  expect(readFilter(asked, fields)).toEqual(expected);
});

test("below a name stands what the tenant wants to be seen first", () => {
  const profile = { desk: "<b>4</b>2", skills: "Herbs" };
  const user = { id: "u", position: "Florist & more", profile } as unknown as UserRecord;
  expect(getUserInfo(user, fields)).toBe("Florist & more \u00b7 42");
});
