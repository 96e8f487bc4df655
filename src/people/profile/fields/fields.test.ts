/*
 * Runs the three steps between a user record and a saved profile as plain functions, without
 * rendering anything. Small made-up fields go through arrangeFields, fieldLink and collectChanges,
 * and the results are compared as short lists, addresses or change objects. Flags and automatic
 * login are replaced by spies, so the read-only rules behind arrangeFields take part for real. The
 * order of the fields matters throughout, since it decides both the places on the card and which
 * error comes first.
 */
import { FlagMgr } from "../../../core/config/FlagMgr";
import { beforeEach, describe, expect, test, vi } from "vitest";
import type { ProfileField, UserRecord } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { yq } from "../../../core/yq";
import { arrangeFields } from "./arrangeFields";
import { collectChanges } from "./collectChanges";
import { fieldLink } from "./fieldLink";

/**
 * A visible text field without a format, unless the settings say otherwise.
 */
const field = (slug: string, settings: Partial<ProfileField> = {}): ProfileField => ({
  slug,
  type: "string",
  visible: true,
  ...settings,
});

beforeEach(() => {
  yq._test = true;
  yq.platform = "web";
});

describe("which fields show", () => {
  // Some entries are there to be left out: "logo" is an image but no avatar, "hidden" has a value
  // but is not visible, and the markup in "aboutMe" holds only a blank, which counts as empty.
  const fields = [
    field("avatar", { type: "image", format: "userAvatar" }),
    field("logo", { type: "image", format: "simpleImage" }),
    field("firstName"),
    field("lastName"),
    field("position", { readOnly: true }),
    field("department", { readOnly: true }),
    field("hidden", { visible: false }),
    field("skills", { optional: true }),
    field("aboutMe"),
  ];
  const profile = { position: "Florist", department: "Stores", aboutMe: "<b> </b>", hidden: "x" };
  const user = { id: "u1", profile } as unknown as UserRecord;
  // Gives whether the picture can be changed, then the slugs beside it and below it. An asterisk
  // marks what is editable.
  const describeFields = (isMyself: boolean) => {
    const { picture, besidePicture, below } = arrangeFields(fields, user, isMyself);
    const names = (list: typeof below) =>
      list.map(({ field: { slug }, isEditable }) => slug + (isEditable ? "*" : "")).join(" ");
    return [picture?.isEditable, names(besidePicture), names(below)];
  };

  // firstName takes position 0 and the field "position" takes 1, so both stand beside the picture;
  // "department" is at 2 and goes below. lastName is never shown on its own here.
  test("of somebody else: the name, and what is filled in", () => {
    expect(describeFields(false)).toEqual([false, "firstName position", "department"]);
  });

  // An editable firstName does not move the count on, so lastName is at 0 and "position" at 1,
  // still beside the picture. Empty fields show because they can be filled in.
  test("of oneself: also what can be filled in", () => {
    expect(describeFields(true)).toEqual([
      true,
      "firstName* lastName* position",
      "department skills* aboutMe*",
    ]);
  });

  // Where the texts are read-only, lastName and the empty aboutMe vanish even from one's own
  // profile, while "skills" stays because it is optional. The avatar flag changes the picture
  // alone.
  test.each([
    ["preview_profile_readonly", [false, "firstName position", "department skills*"]],
    ["preview_profile_texts_readonly", [true, "firstName position", "department skills*"]],
    [
      "preview_profile_avatar_readonly",
      [false, "firstName* lastName* position", "department skills* aboutMe*"],
    ],
  ])("with %s, optional fields can still be changed", (flag, expected) => {
    vi.spyOn(FlagMgr, "has").mockImplementation((asked) => asked === flag);
    expect(describeFields(true)).toEqual(expected);
  });

  test("who is signed in by the app itself changes nothing but optional fields", () => {
    vi.spyOn(App, "autoLoginEnabled", "get").mockReturnValue(true);
    expect(describeFields(true)).toEqual([false, "firstName position", "department skills*"]);
  });
});

// The lone surrogate in the second address must come out as the replacement character, because
// encodeURIComponent throws on it. Values without a scheme get https, and the javascript ones must
// give no link, with or without slashes.
test.each([
  ["email", "lena@zavik.example", "mailto:lena@zavik.example"],
  ["phone", "+43 (0) 1 / 22", "tel:+430122"],
  ["address", "Ring 1, Wien", "https://maps.google.com/?q=Ring%201%2C%20Wien"],
  ["address", "Ring 1 \uD83C", "https://maps.google.com/?q=Ring%201%20%EF%BF%BD"],
  ["slack", "lena", "https://slack.com/team/lena"],
  ["slack", "https://zavik.slack.example/lena", "https://zavik.slack.example/lena"],
  ["linkedin", "lena hofer", "https://www.linkedin.com/in/lena%20hofer"],
  ["uri", "zavik.example/lena", "https://zavik.example/lena"],
  ["uri", "javascript:alert(1)", undefined],
  ["uri", "javascript://zavik.example/%0aalert(1)", undefined],
  ["slack", "javascript://x.com/%0aalert(1)", undefined],
  [undefined, "zavik.example", undefined],
])("a field of format %s with %s leads to %s", (format, value, href) => {
  expect(fieldLink(field("x", { format }), value)?.href).toBe(href);
});

describe("what is saved", () => {
  const fields = [
    field("firstName"),
    field("lastName"),
    field("mail", { format: "email" }),
    field("site", { format: "uri" }),
    field("aboutMe"),
  ];
  // "site" is missing on purpose and counts as empty. The line break in aboutMe shows that saved
  // texts are flattened too before they are compared.
  const saved = {
    firstName: "Lena",
    lastName: "Hofer",
    mail: "lena@zavik.example",
    aboutMe: "I talk\nto plants",
  };

  // The break \r\n becomes one space, the double space inside stays, and the end is trimmed. Empty
  // names are collected together, but a malformed address ends the check at once, so "site" is not
  // reported after "mail".
  test.each([
    ["nothing", {}, {}, {}],
    ["one line of several", { aboutMe: "I talk\r\nto  trees \n" }, { aboutMe: "I talk to  trees" }, {}],
    ["nothing that only looks different", { aboutMe: " I talk to plants" }, {}, {}],
    ["null for an emptied field", { mail: "  " }, { mail: null }, {}],
    [
      "an empty name and what else is wrong",
      { firstName: "", lastName: " " },
      null,
      ["firstName", "lastName"],
    ],
    ["no address but the first that is wrong", { mail: "lena", site: "no site" }, null, ["mail"]],
  ])("%s", (_what, typed, changes, errors) => {
    // Null in the column of changes means that only the slugs with errors are compared, in their
    // order.
    const result = collectChanges(fields, saved, typed as Record<string, string>);
    if (changes) expect(result).toEqual({ changes, errors });
    else expect(Object.keys(result.errors)).toEqual(errors);
  });
});
