/*
 * Checks how groups and users are labelled and what the sources ask for and return. The API
 * methods are replaced by spies, so no request goes out, and texts are replaced by short marks
 * made from their keys, so the expected labels depend on no language.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { i18n } from "../../../core/i18n/i18n";
import { api } from "../../../core/api/api";
import type { Group } from "../../../core/api/records";
import type { EntityOption } from "./EntityOption";
import { managedGroupsSource, publicGroupsSource, toGroupOption } from "./GroupOptionLoaders";
import { channelAdminsSource } from "./UserOptionLoaders";

beforeEach(() => {
  // Gives the last part of the key and the values: "[groupcount,12]", or "[conditional,]" when
  // there are none. A third argument, if there is one, is returned instead.
  vi.spyOn(i18n, "get").mockImplementation(
    (key: string, values: unknown, other = `[${[key.split(".").at(-1), values].join()}]`) => other,
  );
});

// Covers an encoded name, a conditional group with its count, and `users` without a total, which
// counts as 0. The first group has no `users` and so no count.
test.each([
  [{ name: "R&amp;D" }, "R&D"],
  [{ name: "Sales", type: "conditional", users: { total: 12 } }, "Sales ([conditional,])[groupcount,12]"],
  [{ name: "Sales", users: {} }, "Sales[groupcount,0]"],
])("the group %o is called %o", (group, label) => {
  expect(toGroupOption({ id: "1", ...group } as unknown as Group)).toEqual({
    value: "1",
    label,
    type: "group",
  });
});

// Three selected groups raise the limit from 10 to 13, while the two users do not count. Of the 13
// groups that come back, 10 are offered.
test("groups are asked for beyond those already selected", async () => {
  const data = Array.from({ length: 13 }, (_, index) => ({ id: String(index), name: "G" }));
  const getManaged = vi.spyOn(api, "getManagedGroups").mockResolvedValue({ data, total: 20 } as never);
  const selected = ["group", "group", "group", "user", "user"].map(
    (type, index) => ({ type, value: `${index}`, label: "" }) as EntityOption,
  );
  const result = await managedGroupsSource.loadOptions("Sal", selected);
  expect(getManaged).toHaveBeenCalledWith({ limit: 13, offset: 0, query: "sal" });
  expect([result.options.length, result.moreOptionsAvailable]).toEqual([10, true]);
});

// The rejection must not leave the source. The call also goes without a selection, which then
// counts as empty.
test("a failed request offers nothing", async () => {
  vi.spyOn(api, "getGroups").mockRejectedValue(new Error("offline") as never);
  expect(await publicGroupsSource.loadOptions("")).toEqual({ options: [], moreOptionsAvailable: false });
});

// A first name alone is enough to be kept, and the pending state is added to it.
test("administrators without a name are left out", async () => {
  const data = [{ id: "1", firstName: "Anna", pending: true }, { id: "2" }];
  vi.spyOn(api, "getChannelAdmins").mockResolvedValue({ data } as never);
  const { options } = await channelAdminsSource("c").loadOptions("");
  expect(options.map(({ label }) => label)).toEqual(["Anna[pending,]"]);
});
