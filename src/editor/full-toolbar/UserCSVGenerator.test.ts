/*
 * Checks the files that UserCSVGenerator makes, cell by cell: which columns appear and in what
 * order, how awkward text is quoted, which values count as formulas, and what an empty list gives.
 * The profile fields are mocked, so each expected row follows from the three slugs below and the
 * options of the test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ProfileField } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { type ListedUser, UserCSVGenerator } from "./UserCSVGenerator";

const fields = ["firstName", "avatar", "note"].map((slug) => ({ slug, type: "string" }) as ProfileField);
beforeEach(() => void vi.spyOn(authMgr, "getSortedBranchProfileFields").mockReturnValue(fields));

/**
 * The note holds quotes, a comma and a line break at once, and one of the tags has a prefix that
 * keeps it from getting a column.
 */
const anna = {
  id: "1",
  status: "activated",
  created: "2026-01-01",
  tags: ["north", "tag:x"],
  secret: { plain: "4711" },
  profile: { firstName: "Anna", note: 'Says "hi", often\nand loud' },
} as unknown as ListedUser;
const ben = { id: "2", status: "pending", profile: { firstName: "Ben & Co" } } as unknown as ListedUser;

test("one row a user; what would tear a row apart is quoted", () => {
  const generator = new UserCSVGenerator({ renderUserTags: true, renderInviteCode: true });
  const [titles, ...rows] = generator.getCSV([anna, ben])?.split("\n") ?? [];
  // Only the last part of each title is compared. The first "title" belongs to firstName and the
  // last to avatar, which is moved to the end.
  expect(titles?.split(",").map((title) => title.split(".").at(-1))).toEqual([
    "title",
    "note",
    "inviteCode",
    "created",
    "status",
    "id",
    "prefixnorth",
    "title",
  ]);
  // The empty string at the end comes from the line break that closes the last row.
  expect(rows).toEqual([
    'Anna,"Says ""hi"", often and loud",4711,2026-01-01,activated,1,true,',
    "Ben & Co,,,,pending,2,,",
    "",
  ]);
});

// The first three would run as formulas and get an apostrophe and quotes; a phone number and a
// negative number stay as they are.
test.each([
  ['=HYPERLINK("https://x.example")', `"'=HYPERLINK(""https://x.example"")"`],
  ["@SUM(A1)", `"'@SUM(A1)"`],
  ["+1+cmd|' /C calc'!A0", `"'+1+cmd|' /C calc'!A0"`],
  ["+43 (1) 22-33", "+43 (1) 22-33"],
  ["-5", "-5"],
])("%s runs in no spreadsheet", (note, cell) => {
  const csv = new UserCSVGenerator().getCSV([{ id: "1", profile: { note } } as unknown as ListedUser]);
  // The cells are first name, note, created, status, id and avatar, which explains the empty
  // places.
  expect(csv?.split("\n")[1]).toBe(`,${cell},,,1,`);
});

// A date may come as ISO text or in milliseconds; -1 and a missing value both leave the cell
// empty.
test.each([
  ["2026-03-05T10:00:00Z", "2026-03-05T10:00:00.000Z"],
  [Date.UTC(2026, 2, 5, 10), "2026-03-05T10:00:00.000Z"],
  [-1, ""],
  [undefined, ""],
])("a code that expires at %s", (expires, cell) => {
  const generator = new UserCSVGenerator({ renderRecoveryCodeExpiration: true });
  const csv = generator.getCSV([{ id: "1", recoveryCode: { expires } } as ListedUser]);
  expect(csv?.split("\n")[1]).toBe(`,,${cell},,,1,`);
});

test("without users there is no file", () => {
  const generator = new UserCSVGenerator();
  expect([generator.getCSV([]), generator.getLink([])]).toEqual([undefined, ""]);
  // Text that is passed in ready is only encoded: first the byte order mark, then the two UTF-8
  // bytes of the letter.
  expect(generator.getLink("ä")).toBe("data:text/csv;charset=utf-8,%EF%BB%BF%C3%A4");
});
