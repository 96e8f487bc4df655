/*
 * Turns user records into options and offers the administrators of a channel as a source. The
 * answer is first rid of users without a name, then cut to the limit and labelled. A failed
 * request ends as an empty list.
 */
import { api } from "../../../core/api/api";
import type { Id, UserRecord } from "../../../core/api/records";
import { hasMoreResults } from "../../../core/api/resultPage";
import { i18n } from "../../../core/i18n/i18n";
import { getNamePart, plainName } from "../../people/userNames";
import { type EntityOption, type EntitySource, orNoOptions, toSearchQuery } from "./EntityOption";

/**
 * Limits both the request and the list made from its answer.
 */
const maxAdmins = 100;

function userLabel(user: UserRecord): string {
  // Only an explicit false counts, so a record without `enabled` is not marked. Pending comes
  // first when both apply.
  const isInactive = user.enabled === false;
  const state = user.pending ? "pending" : isInactive ? "inactive" : undefined;
  return plainName(user) + (state ? i18n.get(`plugin.add.add-user.${state}`) : "");
}

export const toUserOption = (user: UserRecord): EntityOption => ({
  value: user.id,
  label: userLabel(user),
  type: "user",
  user,
});

/** The people who administer a channel. */
export const channelAdminsSource = (channelId: Id): EntitySource => ({
  label: i18n.get("selects.entity-select.users.label"),
  // The selection is not looked at, so the request is the same whatever is chosen.
  loadOptions: (searchTerm) =>
    orNoOptions(async () => {
      const query = { query: toSearchQuery(searchTerm), limit: maxAdmins };
      const page = await api.getChannelAdmins(channelId, query);
      // One part of the name is enough to stay in the list.
      const named = (page.data ?? []).filter(
        (user) => getNamePart(user, "firstName") || getNamePart(user, "lastName"),
      );
      return {
        options: named.slice(0, maxAdmins).map(toUserOption),
        moreOptionsAvailable: hasMoreResults(page),
      };
    }),
});
