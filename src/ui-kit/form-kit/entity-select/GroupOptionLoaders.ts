/*
 * Turns groups into options for entity selects and offers two sources of them, the managed and the
 * public groups. Both run through the same steps: build the query from the typed text and the
 * groups already selected, ask the API, and label what comes back. A request that fails ends as an
 * empty list, so callers need not catch anything.
 */
import { api } from "../../../core/api/api";
import type { Group } from "../../../core/api/records";
import { hasMoreResults } from "../../../core/api/resultPage";
import { i18n } from "../../../core/i18n/i18n";
import { countedText } from "../../../core/i18n/numbers";
import { decodeHTML } from "../../html/sanitize";
import { groupName } from "../../people/userNames";
import {
  ENTITY_SELECT_PAGE_SIZE,
  type EntityOption,
  type EntitySource,
  buildOptionQuery,
  isGroupOption,
  orNoOptions,
} from "./EntityOption";

/** "Sales (Conditional) (12 users)" */
function groupLabel(group: Group): string {
  // Without `users` the count is left out, but `users` without a total counts as 0. The parts that
  // are missing are filtered away before joining.
  const { type, users } = group;
  return [
    decodeHTML(groupName(group, true, "flat")),
    type === "conditional" && ` (${i18n.get("users.groups.type.conditional")})`,
    users && countedText("plugin.add.add-user.groupcount", users.total ?? 0),
  ]
    .filter(Boolean)
    .join("");
}

export const toGroupOption = (group: Group): EntityOption => ({
  value: group.id,
  label: groupLabel(group),
  type: "group",
});

/**
 * The label is a getter because both sources are made while the module loads: the heading is
 * looked up whenever it is read, not once at that time.
 */
const groupSource = (isPublic: boolean): EntitySource => ({
  get label() {
    return i18n.get("selects.entity-select.groups.label");
  },
  loadOptions: (searchTerm, selected = []) =>
    orNoOptions(async () => {
      const query = buildOptionQuery(selected.filter(isGroupOption), searchTerm);
      const page = await (isPublic ? api.getGroups({ ...query, public: true }) : api.getManagedGroups(query));
      const groups = page.data?.slice(0, ENTITY_SELECT_PAGE_SIZE) ?? [];
      return { options: groups.map(toGroupOption), moreOptionsAvailable: hasMoreResults(page) };
    }),
});

export const managedGroupsSource = groupSource(false);
export const publicGroupsSource = groupSource(true);
